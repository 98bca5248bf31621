#pragma once

#include "GameUIs/windows/ModelView.h"
#include "heroes/lineup/LineupBoard.h"

struct CMatrixInfoDetail;

/** The lineup: the player chooses a formation, places heroes in it, enables it and upgrades it. The server
 *  keeps all of that; every change is a request, and the page shows what is answered. */
class FightGernal : public ModelView {
public:
    enum LineupType { Normal, FairArena };
    bool init() override { return init(Normal, 0); }
    bool init(LineupType type, int fairArenaType);
    void startGameAction() override;
    void endGameAction() override;

private:
    void gameAction();
    void askForLineup();
    void showLineup(const CMatrixSysData& reply);
    void showChooser();
    void reloadUI();
    void showDescription(const CMatrixInfoDetail* row);
    void guideOnwards();
    /** Null when the lineup, or the table, has none. */
    const CMatrixPlayInfo* formation() const;
    const CMatrixInfoDetail* row() const;

    void btnSelected(CSelectMenu* menu, int index) override;
    void move(const LineupBoard::Unit& unit);
    void showCard(const LineupBoard::Unit& unit);
    void showFormation();
    void change(FormationDeed deed);
    void submit();

    LineupType lineupType = Normal;
    int fairArenaType = 0;
    CMatrixSysData lineup;
    std::optional<size_t> chosen; // at first the formation in use
    bool hasPlaced = false;       // the guide needs to show no more

    Ref<LineupBoard> board;
    Ref<Label> description;
    Ref<CCButton> enableButton, upgradeButton;
    Weak<Node> rating;
};
