#pragma once

#include "GameUIs/lists/Grid.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "battle/ranking/RankingPage.h"

class CScrollTextLabel;

/** The player's own standing, tries and awards on the left, and on the right those whom they may challenge
 *  for their rank. */
class ChallengeView : public RankingPage, public CCTimerLabelDelegate {
public:
    bool init() override;
    void endGameAction() override;

    /** Asks what a rank earns, and tells it at one side of the page. */
    void describeRank(int rank, bool atLeft);
    /** For a cell whose text is a user id: its first button challenges, any other looks. */
    void ItemBoxLayerDele(int, int button, const std::string& userId) override;

private:
    void addOwnColumn();
    StandingLayout standingLayout() const override;

    void show(const CThreeSortSysData& arena) override;
    void showCoolDown(int seconds);
    void fillRow(const CThreeMemData& opponent, Node* row);
    void guide();
    void challenged(const RankingChallenge& answer);

    void tiaozhanBtnEvent(int userId);
    void itemClick(int userId);
    void buyTries();
    void addSpeed(CCTimerLabel*) override;
    void takeAward(int type);
    void selectGoods() override;

    Ref<SlotGrid> list;
    Ref<CCButton> buyButton, awardButton;
    Weak<CScrollTextLabel> notice;
    Ref<CCTimerLabel> countdown;
};
