/*
 * Fills three panels from one reply: activities still open, activities done and the rewards for
 * points. Action5202 brings the state, sortActivities joins it with the activity table into open
 * and done, and the three lists then build their rows by index into these vectors. So the vectors
 * have to be ready before show is called. Claiming sends Action5203, and a success asks for the
 * state again, which renews the points and the rows.
 */
#include "commerce/rewards/RewardModel.h"

#include "GameUIs/windows/WayBack.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/CommerceRequests.h"

// On the page.
constexpr struct {
    Rect place;
    const char* heading;
} Panels[] = {
    {{8, 121, 270, 137}, "Q_D_WWC"},
    {{8, 2, 270, 115}, "Q_D_YWC"},
    {{284, 2, 134, 256}, "Q_D_JL"},
};
constexpr float HeadingDrop = 14;
constexpr Point PointsPlace{351, 220};
constexpr Rect OpenPlace{13, 125, 260, 105}, DonePlace{13, 6, 260, 83}, RewardsPlace{290, 6, 122, 200};
// On an activity's row.
constexpr Size ActivitySize{260, 30};
// The count of an open activity stands further left, as the button takes the place at 231.
constexpr Point NamePlace{6, 15}, OpenCountPlace{184, 15}, DoneCountPlace{231, 15}, GoPlace{231, 15};
constexpr float NameRoom = 156;
// On a reward's row.
constexpr Size RewardSize{122, 50};
constexpr Point RewardPlace{23, 25}, NeededPlace{83, 39}, ClaimPlace{83, 18};
constexpr Point SealPlace{59, 18}, TakenPlace{93, 18};
constexpr float NeededRoom = 76;
constexpr int SealPicture = 60215;
constexpr Size SealSize{26, 26};

constexpr Color Cinnabar{254, 30, 30};
constexpr uint32_t WaysPrivilege = 0x800;

/** Its position is its centre. */
static Node* goldLabel(const std::string& text, float size = 12) {
    auto* label = CCLabelExt::create(text, "Arial", size);
    label->setColor(TextColor::Gold);
    return label;
}

static void fillActivityRow(const _ActivityDetail& activity, Node* row, Point countPlace) {
    auto* name = CColorLabel::initColorLb(activity.name, TextColor::Green, "Arial", 13);
    name->setColorLabel(CCLocalizedString("Q_D_QDHDHYD"), TextColor::Gold);
    name->setColorLabel(strFormat("+%d", activity.points), Cinnabar);
    name->setColorLabel(")", TextColor::Gold);
    put(row, shrinkToWidth(name, NameRoom), NamePlace)->setAnchor(0, 0.5f);
    put(row, CCLabelExt::create(strFormat("%d/%d", activity.progress, activity.target)), countPlace)
        ->setColor(activity.progress < activity.target ? TextColor::Gold : Cinnabar);
}

bool RewardModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    // Tests a single bit of the flags; without it the open rows get no button.
    showsWays = CMainSceneInfo::instance()->flags & WaysPrivilege;
    rewards = rewardsOf(RewardGroup::ForPoints);

    for (const auto& [place, heading] : Panels) {
        put(this, thinPanel(place.size()), place.center());
        // For the first panel: its top is 121 + 137 = 258, so the plate goes to 143, 244.
        put(this, headingPlate(heading), {place.center().x, place.top() - HeadingDrop});
    }
    const auto fillOpen = [this](size_t index, Node* row) { fillOpenRow(open[index], row); };
    const auto fillDone = [this](size_t index, Node* row) {
        fillActivityRow(done[index], row, DoneCountPlace);
    };
    openRows = put(this, make<ScrollingRows>(OpenPlace, ActivitySize, fillOpen), {});
    doneRows = put(this, make<ScrollingRows>(DonePlace, ActivitySize, fillDone), {});
    rewardRows =
        put(this, make<ScrollingRows>(RewardsPlace, RewardSize, on(this, &RewardModel::fillRewardRow)), {});
    return true;
}

void RewardModel::startGameAction() {
    ModelView::startGameAction();
    askForState();
}

// --- what the server answers

void RewardModel::askForState() { GameAction::Action5202().then(this, &RewardModel::showState); }

void RewardModel::showState(const SignData& answer) {
    state = answer;
    // Each reply brings a new label, so the earlier one has to go first, or the two would overlap.
    if (pointsLabel) pointsLabel->removeFromParent();
    auto* points = CColorLabel::initColorLb(CCLocalizedString("Q_D_DQHYD"), TextColor::Gold);
    points->setColorLabel(std::to_string(state.points), TextColor::Green);
    points->setAnchor(0.5f, 0.5f);
    pointsLabel = put(this, points, PointsPlace);

    sortActivities();
    openRows->show(open.size());
    doneRows->show(done.size());
    rewardRows->show(rewards.size());
}

/** The table's last activity stands on top. */
void RewardModel::sortActivities() {
    open.clear();
    done.clear();
    for (const SignAcviteDetail& row : SignAcviteData::instance()->activities) {
        const auto* record = findBy(state.progress, &SignCompleteDetail::activityId, row.activityId);
        // No record counts as 0 times, and the count stops at the target: 7 times with a target of
        // 5 give 5.
        const int target = row.activityShort1,
                  progress = std::min<int>(record ? record->timesDone : 0, target);
        // A negative count means done too. While the state holds no record at all, everything
        // stays open, even an activity with a target of 0.
        const bool isDone = !state.progress.empty() && (progress == target || progress < 0);
        auto& list = isDone ? done : open;
        list.insert(list.begin(),
                    {row.activityName, row.activityShort2, progress, target, row.activityValue});
    }
}

void RewardModel::fillOpenRow(const _ActivityDetail& activity, Node* row) const {
    fillActivityRow(activity, row, OpenCountPlace);
    if (!showsWays) return;
    // The id is copied into the callback, because activity is an element of open, which the next
    // reply clears.
    const auto go = [page = activity.pageRowId] { jumpToPage(page, WindowId::Rewards); };
    put(row, textButton("A_QWANG", go), GoPlace)->setDisable(activity.pageRowId == 0);
}

void RewardModel::fillRewardRow(size_t index, Node* row) {
    if (Node* node = rewardNode(rewards[index], RewardFor::Activity)) put(row, node, RewardPlace);
    const int16_t threshold = rewards[index].condition;
    const auto* needed =
        findBy(SignRewardTypeInfo::instance()->activityRewards, &SignActivityNumDetail::threshold, threshold);
    // Without a matching row in the table the reward gets neither text nor seal nor button.
    if (!needed) return;
    const std::string text = strFormat(CCLocalizedString("Q_D_HYDJL"), needed->points);
    put(row, shrinkToWidth(goldLabel(text, 10), NeededRoom), NeededPlace);

    // Goes by the state of the last reply, so a reward just claimed shows its seal once
    // askForState has been answered.
    if (state.isTaken(threshold)) {
        put(row, getCCSpriteByID(SealPicture, SealSize), SealPlace);
        put(row, goldLabel(CCLocalizedString("Q_D_YLQ")), TakenPlace);
        return;
    }
    const auto claim = [this, threshold] {
        GameAction::Action5203(SignRequest::TakeForPoints, threshold).then(this, &RewardModel::claimed);
    };
    put(row, textButton("Q_D_LQ", claim), ClaimPlace);
}

void RewardModel::claimed(const StatusMessage& result) {
    // The message shows whatever the status; only status 1 goes on to refresh the data.
    if (!result.message.empty()) CCAlertLayer::showTips(result.message);
    if (result.status != 1) return;
    UIViewControll::updataAllData();
    askForState();
}
