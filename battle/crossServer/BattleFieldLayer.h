#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "battle/crossServer/records.h"

/** The match table of one area of the contest between servers. Above stand the season and its champion or
 *  countdown; below one pairing of a round, with its battles to watch and its players to bet on. */
class BattleFieldLayer : public ModelView, public CCTimerLabelDelegate {
public:
    static BattleFieldLayer* create() { return make<BattleFieldLayer>(NoArea); }
    bool init(int area);
    void startGameAction() override;
    void endGameAction() override;

    /** Asks for this area's table. */
    void setCuIndex(int area);
    void timerEnd(CCTimerLabel*) override;
    void btnSelected(CSelectMenu* menu, int index) override;

private:
    static constexpr int NoArea = -1;

    void reload() { askFor(season); }
    void askFor(int wantedSeason);
    void initAreaData();
    void drawChampion();
    void drawCountdown();
    void drawChoosers();
    CSelectMenu* addChooser(const std::vector<std::string>& choices, const char* heading, Size titleBox);
    void showPairing(size_t index);
    void drawPlayer(const CServerPkCountInfo& pairing, int side);
    void drawBattles(const CServerPkCountInfo& pairing);

    void bet(const std::string& pairingId, int userId);
    void listOwnBattles(const OwnContestBattles& own);
    void showOwnBattles();
    void showBets();
    void showStandings();
    bool hasSeason() const;

    CServerPkData table;
    int area = NoArea, season = 0; // season 0 leaves the choice to the server
    size_t round = 0, pairingIndex = 0;
    bool hasChosenRound = false;
    std::vector<std::string> ownBattleIds;

    Weak<Node> head, foot; // what an answer changes, and what leafing does
    Weak<CSelectMenu> seasons, rounds, ownBattles;
};
