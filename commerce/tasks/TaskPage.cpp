/*
 * Shows task names beside the detail of one task, both for accepted tasks and for those to be had.
 * A request names a task, or 0, and its answer brings the list and the detail together; showTasks
 * stores the ids, sets the titles and rebuilds the right side. Choosing, accepting, handing in and
 * giving up therefore lead to a new request instead of edits to what is shown. The replies for
 * accepting and handing in reach the page through cmdHandle, as it doesn't send those requests
 * itself.
 */
#include "commerce/tasks/TaskPage.h"

#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/rewardNode.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/reenterHeroCity.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/TaskTalk.h"
#include "core/requests/CommerceRequests.h"

constexpr int AcceptReply = 1202, HandInReply = 1203;

constexpr Point TitlePlace{265, 244}, SummaryPlace{170, 226}, DescriptionPlace{170, 145};
constexpr Size SummarySize{230, 55};
constexpr float TitleFont = 20;
constexpr Point TargetHeaderPlace{140, 115}, RewardHeaderPlace{140, 45};
constexpr Color HeadingColor{250, 200, 10};

// The two rows of rewards, at the height of their middles. The lower one ends before the button.
constexpr struct {
    Point start;
    float width;
} RewardRows[] = {{{175, 52}, 250}, {{175, 22}, 192}};
constexpr float RewardGap = 10, FullRow = 180;

constexpr Point GiveUpPlace{390, 15}, ChainPlace{390, 38};
constexpr int ButtonZ = 2;

/** The features whose guide explains a task's targets, and its description. */
constexpr int TargetGuide = 9, DescriptionGuides[] = {10, 11};

static Label* putText(Node* parent, const std::string& text, Point lowerLeft, Size size = {}) {
    auto* label = put(parent, CCLabelExt::create(text, size), lowerLeft);
    label->setAnchor(0, 0);
    return label;
}

bool TaskPage::init() {
    ModelView::init();
    setContentSize(PageSize);
    names = put(this, make<TopicColumn>(on(this, &TaskPage::choose)), {}, 1);
    put(this, CCLabelExt::create(CCLocalizedString("T_DESCRIBE"), "Arial", TitleFont), TitlePlace)
        ->setColor(HeadingColor);
    summary = putText(this, CCLocalizedString(noTaskKey), SummaryPlace, SummarySize);
    // putText anchors a text at its lower left; the summary hangs from its upper left corner
    // instead.
    summary->setAnchor(0, 1);
    description = putText(this, "", DescriptionPlace, {SummarySize.width, 0});
    targetHeader = putText(this, CCLocalizedString("T_TARGET"), TargetHeaderPlace);
    targetHeader->setColor(HeadingColor);
    putText(this, CCLocalizedString("T_AWARD"), RewardHeaderPlace)->setColor(HeadingColor);
    return true;
}

void TaskPage::startGameAction() {
    ModelView::startGameAction();
    request(0);
}

void TaskPage::tell(const char* titleKey, const std::string& message) {
    CCAlertLayer::alert()->setAlertLayer(CCLocalizedString(titleKey), message);
}

// --- what the server answers

void TaskPage::showDetail(const TaskDetail& task) {
    // The id has to be set before markShown, which looks it up in taskIds. showTasks has filled
    // that list by then.
    shownId = task.taskId;
    markShown();
    summary->setText(task.summary.empty() ? CCLocalizedString(noTaskKey) : task.summary);
    description->setText(task.description);
    // Targets and rewards share one parent, so removing it clears both. There is none before the
    // first answer.
    if (lines) lines->removeFromParent();
    lines = put(this, Node::create(), {}, 1);
    showTargets(task.targets);
    showRewards(task.rewards);
}

void TaskPage::markShown() {
    // An id that isn't in the list gives -1 instead of a place.
    const auto shown = std::ranges::find(taskIds, shownId);
    names->mark(shown == taskIds.end() ? -1 : int(shown - taskIds.begin()));
}

void TaskPage::showTargets(const std::vector<CTaskProcessInfo>& targets) {
    // Kept for guidedLine, and stays null when a task has no targets.
    firstTarget = nullptr;
    // The lines start at the header's right edge and run downwards, each lowered by the height of
    // the one above. A line too long for the space up to the page's edge is shrunk.
    Point place{targetHeader->box().right(), TargetHeaderPlace.y};
    for (const auto& [text, required, reached] : targets) {
        Label* line = putText(lines.get(), strFormat("%s(%d/%d)", text, reached, required), place);
        shrinkToWidth(line, PageSize.width - place.x);
        place.y -= line->contentSize().height;
        if (!firstTarget) firstTarget = line;
    }
}

/** What is too long for its row shrinks. */
void TaskPage::showRewards(const std::vector<CTaskRewardInfo>& rewards) {
    std::vector<Node*> rows[2];
    float widths[2] = {};
    for (const CTaskRewardInfo& reward : rewards) {
        Node* node =
            rewardNode({reward.type, reward.amount, reward.RelevanceID, reward.pictureId}, RewardFor::Task);
        // A reward without a node is passed over and takes no room in its row.
        if (!node) continue;
        // The upper row takes rewards until its width has passed FullRow, so the one that crosses
        // the mark still belongs to it. With nodes 90 wide and gaps of 10, two bring it to 200 and
        // the third goes below.
        const int row = widths[0] > FullRow;
        rows[row].push_back(node);
        widths[row] += node->contentSize().width + RewardGap;
    }
    for (const int row : {0, 1}) {
        // A lower row 384 wide gets the scale 0.5 to fit into 192, while a row that fits keeps 1.
        // The inner maximum avoids a division by zero for an empty row.
        const float scale = std::min(1.f, RewardRows[row].width / std::max(1.f, widths[row]));
        Point next = RewardRows[row].start;
        for (Node* node : rows[row]) {
            const float width = node->contentSize().width * scale;
            node->setScale(scale);
            // Nodes are placed by their middles, hence the half width. The gap shrinks with them,
            // or a scaled row would still be too long.
            put(lines.get(), node, next + Point{width / 2, 0});
            next.x += width + RewardGap * scale;
        }
    }
}

void TaskPage::cmdHandle(ByteArray* packet) {
    if (packet->tag == AcceptReply) accepted(readReply<StatusMessage>(*packet));
    if (packet->tag == HandInReply) handedIn(readReply<TaskTalk>(*packet).message);
}

void TaskPage::accepted(const StatusMessage& result) {
    if (result.status != 1) return tell("ERROR", result.message);
    notify(result.message);
    // Asks for the task last given up here, or passes 0 if there was none.
    request(givenUpId);
}

// An empty message is skipped, but the rest still runs. The request goes with 0, since shownId may
// be the very task that was handed in.
void TaskPage::handedIn(const std::string& message) {
    if (!message.empty()) notify(message);
    names->restart();
    request(0);
    UIViewControll::updataAllData();
    reenterHeroCity();
}

// --- what the player does

/** Without an answer the mark goes back: it is always on the task that would be given up. */
void TaskPage::choose(int place) {
    // A place in the column is an index into taskIds, as showTasks fills titles and ids in one
    // loop. shownId names the old task until an answer comes, so markShown can put the mark back.
    request(taskIds[place]).orElse(this, [this] { markShown(); });
}

// --- the tasks to be had

Sent UndoTaskModal::request(int taskId) {
    // showTasks is a template, so a lambda settles the answer's type.
    return GameAction::Action1206(taskId).then(this,
                                               [this](const CTaskReciveInfo& answer) { showTasks(answer); });
}

// --- the accepted tasks

bool TaskModal::init() {
    TaskPage::init();
    giveUpButton = put(this, textButton("T_FQRWU", on(this, &TaskModal::giveUp)), GiveUpPlace, ButtonZ);
    chain = put(this, CCLabelExt::create(""), ChainPlace, ButtonZ);
    return true;
}

Sent TaskModal::request(int taskId) {
    return GameAction::Action1201(taskId).then(this, &TaskModal::showAccepted);
}

void TaskModal::showAccepted(const CTaskInfoData& answer) {
    // Has to come first, since guidedLine below may return the target label that this call
    // creates.
    showTasks(answer);
    // A task without targets counts as done, because all_of holds for an empty list. With 3 of 3
    // reached and canAlwaysGiveUp at 0, the button is disabled.
    const bool isDone = !answer.tasks.empty() &&
                        std::ranges::all_of(answer.shown.targets, [](const CTaskProcessInfo& target) {
                            return target.reached >= target.required;
                        });
    giveUpButton->setDisable(isDone && !answer.canAlwaysGiveUp);
    chain->setText(strFormat(CCLocalizedString("M_L_PHRWU"), answer.chain));
    chain->setVisible(answer.chain != 0);

    // The flag is cleared by the first answer whether or not there is a line to point at, so later
    // answers don't bring the guide up again.
    Node* line = std::exchange(isFirstAnswer, false) ? guidedLine() : nullptr;
    if (line) {
        BeginnersGuide& guide = *BeginnersGuide::instance();
        guide.setRectByNode(line);
        guide.initRectBtn();
        guide.setMainNode(closeButtonAround(this));
    }
}

// The label that the guide's current step is about, or null when the step belongs elsewhere. Step
// 9 also gives null if the task has no targets. endGameAction uses the same test to decide whether
// to remove the marks.
Node* TaskModal::guidedLine() const {
    const int index = BeginnersGuide::getGuideIndex();
    if (index == TargetGuide) return firstTarget.get();
    return std::ranges::count(DescriptionGuides, index) ? description.get() : nullptr;
}

void TaskModal::endGameAction() {
    if (guidedLine()) BeginnersGuide::removeFlagAndArrow();
    TaskPage::endGameAction();
}

void TaskModal::giveUp() {
    // The id is stored because shownId changes with the next answer, while accepted may ask for
    // this task later.
    givenUpId = shownId;
    GameAction::Action1207(givenUpId).then(this, &TaskModal::givenUp);
}

// After a success the button stays disabled until showAccepted sets it for the new task. Status 0
// with a message shows the reason and leaves the button usable; other results change nothing.
void TaskModal::givenUp(const StatusMessage& result) {
    if (result.status == 1) {
        giveUpButton->setDisable(true);
        request(0);
    } else if (result.status == 0 && !result.message.empty()) {
        tell("A_TSHI", result.message);
        giveUpButton->setDisable(false);
    }
}
