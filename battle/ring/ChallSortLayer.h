#pragma once

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "battle/ring/ringRewards.h"

/** One ring at a time: who holds it and what that earns on the left, its challengers and their fights on the
 *  right. The server fights a challenge out of sight; the fights can be watched afterwards. */
class ChallSortLayer : public ModelView,
                       public CCTimerLabelDelegate,
                       public CSwitchButtonDelegate,
                       public ListViewDelegate {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;
    void leave() override;

private:
    void addRingSelector();
    void askFor(int index, int id);
    void reload() { askFor(ringIndex, ringId); }

    void showRing(const CClallengeSysData& ring);
    void initChallData(const CClallengeSysData& ring);
    void addCountdown(int timerId, Point place, int seconds, float lateBy = 0);
    void initBattleData(const CClallengeSysData& ring);
    void guide(const CClallengeSysData& ring);
    int rowCount(ListView*) override { return int(rewards.size()); }
    Node* rowNode(ListView*, int index) override;
    void answered(const StatusMessage& result);
    void timerEnd(CCTimerLabel*) override;

    void pageBtnEvent(int step);
    void btnCallback();
    void stateSwitch(Object*) override;
    void lookCallBack();
    void lookAtMaster();
    void listChallengers();
    void btnSelected(CSelectMenu*, int index) override;

    int ringIndex = 0, ringId = 0; // of the ring on show; id 0 leaves the choice to the server
    std::vector<RingReward> rewards;
    std::vector<CChallengePlayerInfo> listed;      // in the open chooser
    bool hasChallenged = false, hadMaster = false; // for the guide

    Ref<Label> title;
    Ref<Node> values; // all that an answer draws anew
    Ref<ListView> rewardList;
    Ref<CSwitchButton> autoSwitch;
    Ref<CSelectMenu> chooser; // of the challengers; only its window is seen
    Ref<CCButton> challengeButton, watchButton;
};
