#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "battle/fair/fairPopups.h"

/** The tournament of one fair arena: sixteen names, who has beaten whom, the champion, and the way in. */
class FairArenaLayer : public ModelView, public CCTimerLabelDelegate {
public:
    static FairArenaLayer* create() { return make<FairArenaLayer>(); }
    bool init() override;
    void startGameAction() override;
    void timerEnd(CCTimerLabel*) override;

    /** The arena: a row of table 9051. */
    PROPERTY(int, FATypeID, 0)

private:
    void reload();
    void show(const CFairArenaData& answer);
    void drawHead();
    void drawMatches();
    void drawName(const FairEntrant& entrant, int picture, Rect place);

    void nameClick(int userId);
    void viewClick(int match);
    void showOwnBattles();
    void showRules();
    void signUp();
    void openLineup();
    WatchBattle watcher() const;

    CFairArenaData tournament;
    Weak<Node> drawing; // all that an answer changes
};
