#pragma once

#include "GameUIs/Page.h"
#include "commerce/rewards/parts.h"
#include "commerce/shops/ScrollingRows.h"

/** One of the day's activities, and how far the player has come with it. */
struct _ActivityDetail {
    std::string name;
    int points = 0, progress = 0, target = 0;
    int pageRowId = 0; // where it is done; 0 for nowhere
};

/** The day's activity: what is still to do, with the way there, what is done, and the rewards that the points
 *  for it bring. */
class RewardModel : public ModelView {
public:
    static RewardModel* create() { return make<RewardModel>(); }
    bool init() override;
    void startGameAction() override;

private:
    void askForState();
    void showState(const SignData& answer);
    void sortActivities();
    void fillOpenRow(const _ActivityDetail& activity, Node* row) const;
    void fillRewardRow(size_t index, Node* row);
    void claimed(const StatusMessage& result);

    bool showsWays = false;
    std::vector<SignRewardNumDetail> rewards;
    SignData state;
    std::vector<_ActivityDetail> open, done;

    Weak<Node> pointsLabel;
    Ref<ScrollingRows> rewardRows, openRows, doneRows;
};
