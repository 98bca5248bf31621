#pragma once

#include "GameUIs/Page.h"
#include "battle/ranking/records.h"

/** What the three pages of the ranking arena share: each asks for the same answer whenever it is shown, and
 *  tells how the player stands. */
class RankingPage : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

protected:
    /** The room of each figure; one without a width is left out. */
    struct StandingLayout {
        Rect rank, streak, points, title, tries;
    };
    /** Usually a line at the top. */
    virtual StandingLayout standingLayout() const;
    virtual void show(const CThreeSortSysData& arena) = 0;
    void gameAction();

private:
    void showStanding(const CThreeSortSysData& arena);
    Ref<Node> standing;
};
