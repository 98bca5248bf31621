#pragma once

#include "GameUIs/Page.h"
#include "commerce/rewards/SignCalendar.h"
#include "commerce/rewards/parts.h"
#include "commerce/shops/ScrollingRows.h"
#include "core/net/Sent.h"

/** The daily sign-in: the month's calendar with the button for today, three goals at its left, and below it a
 *  strip of what each day and so many days bring. */
class SignModel : public ModelView {
public:
    static SignModel* create() { return make<SignModel>(); }
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    void askForState();
    void showState(const RewardSignData& answer);
    Node* goalRow(size_t index);
    void fillStripCell(size_t index, Node* cell);
    void answered(const StatusMessage& result);

    void signIn();
    Sent request(SignRequest::Type type, int param);

    std::vector<SignRewardNumDetail> dailyRewards, dayCountRewards, goalRewards;
    RewardSignData state;
    bool isFirstState = true;
    bool hasSigned = false; // today; for the guide

    Ref<SignCalendar> calendar;
    Ref<CCButton> signButton;
    Ref<Node> goals;
    Ref<ScrollingRows> strip;
};
