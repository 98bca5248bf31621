#include "commerce/rewards/SignModel.h"

#include "GameUIs/areas/GuideSteps.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/CommerceRequests.h"

// On the page.
constexpr Point GoalsHeading{72, 248}, MonthHeading{283, 248}, SignPlace{386, 223};
constexpr Point FirstGoal{72, 199};
constexpr float GoalStep = 77;
constexpr Rect StripPlace{149, 5, 268, 60};
// On a goal's row.
constexpr Size GoalSize{130, 72};
constexpr Point ProgressPlace{65, 57}, GoalRewardsPlace{35, 25}, ClaimPlace{97, 25};
constexpr float GoalRewardsRoom = 58;
// On a cell of the strip. One is cut at the strip's end, which tells that there is more.
constexpr Size CellSize{59, 60}, CellPanel{57, 60};
constexpr Point CaptionPlace{29.5f, 50}, RewardPlace{29.5f, 22};
constexpr float CellRoom = 50, StampAngle = 30;
constexpr int VeilPicture = 60195;
constexpr Size VeilSize{40, 40};
constexpr Color Cinnabar{254, 30, 30}, Rim{1, 1, 1};

enum Moment { ShownUnsigned, ShownSigned, Signed, Refused, Closed };
const GuideStep Steps[] = {
    {{8}, ShownUnsigned, 2, Guide::Control},
    {{8}, ShownSigned, 3, Guide::CloseButton, Guide::Report},
    {{8}, Signed, 3, Guide::CloseButton, Guide::Report},
    {{8}, Refused, Guide::SameStep, Guide::Nothing},
    {{8}, Closed, 4, Guide::Handbook, Guide::End},
};

bool SignModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    dailyRewards = rewardsOf(RewardGroup::Daily);
    dayCountRewards = rewardsOf(RewardGroup::ForDays);
    goalRewards = rewardsOf(RewardGroup::ForGoals);

    put(this, headingPlate("M_M_TSQD"), GoalsHeading);
    put(this, headingPlate("Q_D_MYQD"), MonthHeading);
    calendar = put(this, make<SignCalendar>(), {});
    signButton = put(this, textButton("Q_D_QD", on(this, &SignModel::signIn)), SignPlace);
    goals = put(this, make<Node>(), {});
    strip = put(this, make<ScrollingRows>(StripPlace, CellSize, on(this, &SignModel::fillStripCell)), {});
    return true;
}

void SignModel::startGameAction() {
    ModelView::startGameAction();
    askForState();
}

void SignModel::endGameAction() {
    ModelView::endGameAction();
    if (hasSigned) guideAt(this, Steps, Closed);
}

// --- what the server answers

void SignModel::askForState() { GameAction::Action5205().then(this, &SignModel::showState); }

void SignModel::showState(const RewardSignData& answer) {
    state = answer;
    const bool isSigned = state.signedToday == 1;
    signButton->setTitleForState(CCLocalizedString("Q_D_YQD"), CCButton::Disabled);
    signButton->setDisable(isSigned);
    calendar->show(state);
    goals->removeAllChildren();
    for (size_t goal = 0; goal < SignGoals.size(); ++goal)
        put(goals.get(), goalRow(goal), FirstGoal - Point{0, GoalStep * float(goal)});
    strip->show(dailyRewards.size() + dayCountRewards.size());
    const bool isNewlySigned = isSigned && !std::exchange(hasSigned, true); // its own answer may be lost
    if (std::exchange(isFirstState, false) || isNewlySigned)
        guideAt(this, Steps, isSigned ? ShownSigned : ShownUnsigned, signButton.get());
}

/** A caption, a green number and "天". Its position is its centre. */
static Node* daysLabel(const char* key, const std::string& days, Color color, float room) {
    auto* label = CColorLabel::initColorLb(CCLocalizedString(key), color);
    label->setColorLabel(days, TextColor::Green);
    label->setColorLabel(CCLocalizedString("Q_D_T"), color);
    label->setAnchor(0.5f, 0.5f);
    return shrinkToWidth(label, room);
}

Node* SignModel::goalRow(size_t index) {
    const int goal = SignGoals[index], count = state.goalCounts[index];
    Node* row = thinPanel(GoalSize);
    put(row, daysLabel("Q_D_DLD", strFormat("(%d/%d)", count, goal), TextColor::White, GoalSize.width - 8),
        ProgressPlace);

    std::vector<Node*> rewards;
    for (const SignRewardNumDetail& reward : goalRewards)
        if (Node* node = reward.condition == goal ? rewardNode(reward, RewardFor::SignIn) : nullptr)
            rewards.push_back(node);
    put(row, sideBySide(rewards, GoalRewardsRoom), GoalRewardsPlace);

    // The state doesn't tell what is taken: the server refuses a second claim.
    const auto claim = [this, index] { request(SignRequest::TakeForGoal, int(index) + 1); };
    put(row, textButton("Q_D_LQ", claim), ClaimPlace)->setDisable(count < goal);
    return row;
}

void SignModel::fillStripCell(size_t index, Node* cell) {
    const bool isDaily = index < dailyRewards.size();
    const SignRewardNumDetail& reward =
        isDaily ? dailyRewards[index] : dayCountRewards[index - dailyRewards.size()];
    put(cell, thinPanel(CellPanel), Rect({}, CellSize).center());
    if (isDaily)
        put(cell, CCLabelExt::create(CCLocalizedString("Q_D_MRJLI")), CaptionPlace)
            ->setColor(TextColor::Gold);
    else
        put(cell, daysLabel("Q_D_DLTS", std::to_string(reward.condition), TextColor::Gold, CellRoom),
            CaptionPlace);
    if (Node* node = rewardNode(reward, RewardFor::SignIn))
        put(cell, shrinkToWidth(node, CellRoom), RewardPlace);

    if (isDaily ? state.signedToday != 1 : state.daysSigned < reward.condition) return;
    put(cell, getCCSpriteByID(VeilPicture, VeilSize), RewardPlace);
    auto* stamp = put(cell, CCLabelExt::create(CCLocalizedString("Q_D_YLQ")), RewardPlace);
    stamp->setColor(isDaily ? Cinnabar : TextColor::Gold);
    stamp->setOutline(Rim);
    stamp->setRotation(StampAngle);
}

void SignModel::answered(const StatusMessage& result) {
    if (!result.message.empty()) CCAlertLayer::showTips(result.message);
    if (result.status != 1) return;
    UIViewControll::updataAllData();
    askForState();
}

// --- what the player does

void SignModel::signIn() {
    request(SignRequest::SignToday, 0).then(this, [this](const StatusMessage& result) {
        const bool isDone = result.status == 1;
        hasSigned |= isDone;
        guideAt(this, Steps, isDone ? Signed : Refused);
    });
}

Sent SignModel::request(SignRequest::Type type, int param) {
    return GameAction::Action5203(type, int16_t(param)).then(this, &SignModel::answered);
}
