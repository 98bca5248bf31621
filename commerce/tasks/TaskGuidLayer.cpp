/*
 * Shows the guide's lessons in a paged table and acts on the button in each row. Request 3100
 * brings ids and states, filtered by the saved choice between all and current tasks; the texts and
 * the kind of a lesson come from the local guide table, matched by guideId. A press either takes a
 * reward through request 3101, after which the page is asked for again, or closes the window and
 * starts or tracks the lesson. The saved choice is read in init, before startGameAction loads the
 * first page.
 */
#include "commerce/tasks/TaskGuidLayer.h"

#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/TaskTab.h"
#include "GameUIs/lists/BarePager.h"
#include "GameUIs/messages/CTipsLayer.h"
#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "commerce/tasks/lessons.h"
#include "core/files/SavedFile.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/InterfaceTables.h"

using enum CTaskGuidInfoDetail::State;

constexpr const char* OptionFile = "GuideOptionType.bin";
constexpr uint8_t AllTasks = 0, CurrentTasks = 3;
// Five rows of 130 make 650, which scrolls inside a table 235 high.
constexpr int TasksPerPage = 5;
constexpr int ErrandTask = 3; // has no level to open it

// On the page.
constexpr Point BoxPlace{15, 283}, BoxCaptionPlace{42, 283};
constexpr Size BoxArea{86, 26}; // the caption counts too
constexpr Rect Table{-5, 25, 435, 235}, PagerPlace{160, -5, 130, 20};
// On a row.
constexpr Size RowSize{Table.width, 130}, RewardBoxSize{120, 94}, ButtonSize{70, 70};
constexpr Point GroundPlace{Table.width / 2, 65}, RewardBoxPlace{300, 57}, ButtonPlace{395, 57};
constexpr Point TitlePlace{117.5f, 116}, StatePlace{420, 116};
constexpr Point DescriptionPlace{16, 98}, RewardCaptionPlace{253, 57}, RewardPlace{265, 98};
constexpr float DescriptionWidth = 218, RewardCaptionWidth = 15, RewardWidth = 90;
constexpr float HeadingFont = 14, ButtonTitleScale = 1.5f, SpentTitleScale = 1.1f;
constexpr Color ButtonTitleColor{10, 250, 10}, SpentColor{160, 160, 160};

constexpr int BoxPicture = 60472, TickedPicture = 60471;
constexpr int GroundPicture = 60703, RewardBoxPicture = 60704, ButtonPicture = 60460;

// Null when the guide table has no such id. Both callers check this: the row then stays without
// texts and button, and a press does nothing.
static const CBeginGuidInfo* lessonOf(const CTaskGuidInfoDetail& task) {
    return findBy(CBeginGuidData::instance()->guides, &CBeginGuidInfo::guideId, task.guideId);
}

bool TaskGuidLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    addBox();
    table = put(this, CMTableView::create(this, Table.size()), Table.origin(), 1);
    // Reads showsAll at the moment a page is asked for, so a switch of the box counts from the
    // next request on.
    const auto ask = [this](int size, int page) {
        return GameAction::Action3100(size, page, showsAll ? AllTasks : CurrentTasks)
            .then(this, &TaskGuidLayer::showTasks);
    };
    pages = put(this, make<BarePager>(TasksPerPage, PagerPlace, ask), {}, 2);
    resetLessons();
    return true;
}

void TaskGuidLayer::addBox() {
    // A saved byte other than AllTasks means current tasks. The same two values are sent with
    // request 3100.
    showsAll = load<uint8_t>(OptionFile) == AllTasks;
    const auto toggle = on(this, &TaskGuidLayer::toggleAll);
    allBox = put(this, CCButton::buttonWithFiles(toggle, BoxPicture, TickedPicture), BoxPlace);
    allBox->setIsToggle(true);
    allBox->setContentSize(BoxArea);
    allBox->setState(showsAll ? CCButton::Selected : CCButton::Normal);
    put(this, CCLabelExt::create("全部", "Arial", 15), BoxCaptionPlace);
}

void TaskGuidLayer::startGameAction() {
    ModelView::startGameAction();
    pages->reload();
}

void TaskGuidLayer::endGameAction() {
    TaskTab::freeInstance();
    setVisible(false);
    ModelView::endGameAction();
}

// --- the rows

float TaskGuidLayer::cellSizeForTable(CMTableView*, unsigned) { return RowSize.height; }

CMTableViewCell* TaskGuidLayer::tableCellAtIndex(CMTableView*, unsigned row) {
    CMTableViewCell* cell = table->emptyCell();
    cell->setContentSize(RowSize);
    // With five tasks, row 4 shows tasks[0] and row 0 shows tasks[4], so the server's order reads
    // from top to bottom. A row past the list stays an empty cell.
    if (row < tasks.size()) fillRow(cell, tasks[tasks.size() - 1 - row]); // rows count from below
    return cell;
}

// An errand is described by its state alone, and tells Open from Unfinished. For other lessons the
// text begins with guideExtra1 and ends with the state in brackets, where those two states share
// one wording.
static std::string stateText(const CBeginGuidInfo& lesson, int state) {
    if (lesson.guideTaskType == ErrandTask)
        return CCLocalizedString(state == Open          ? "GUIDE_LILIAN"
                                 : state == RewardWaits ? "GUIDE_TAKEREWARD"
                                 : state == Unfinished  ? "GUIDE_NOWANCHENG"
                                                        : "GUIDE_HAVETAKE");
    const char* key = state == RewardWaits   ? "GUIDE_TAKEREWARD"
                      : state == RewardTaken ? "GUIDE_HLQ"
                                             : "GUIDE_WWC";
    return strFormat(CCLocalizedString("GUIDE_KLV"), lesson.guideExtra1) +
           strFormat("(%s)", CCLocalizedString(key));
}

// The state decides the title before the kind of lesson does, so a waiting reward shows even on a
// tracked lesson. Once the reward is taken the button is disabled, with a grey and smaller title.
static CCButton* rowButton(const CBeginGuidInfo& lesson, int state, Handler<CCButton> handler) {
    const char* key = state == RewardWaits   ? "GUIDE_LINGQU"
                      : state == RewardTaken ? "GUIDE_HLQ"
                      : isTracked(lesson)    ? "GUIDE_ZZONG"
                                             : "GUIDE_YINDAO";
    auto* button = CCButton::buttonWithFiles(std::move(handler), ButtonPicture);
    // Sets the picture again at ButtonSize, since buttonWithFiles is given no size.
    button->setImageForState(getCCSpriteByID(ButtonPicture, ButtonSize), CCButton::Normal);
    button->setTitleForState(CCLocalizedString(key), CCButton::Normal);
    button->setTitleColorForState(ButtonTitleColor, CCButton::Normal);
    button->setTitleColorForState(SpentColor, CCButton::Disabled);
    button->setTitleScale(state == RewardTaken ? SpentTitleScale : ButtonTitleScale);
    button->setDisable(state == RewardTaken);
    return button;
}

/** Without a width it is a heading. */
static void putMarkup(Node* row, const std::string& markup, Point place, Point anchor, float width = 0) {
    auto* label = width
                      ? CCLabelExtHTML::create(markup, {width, 0}, Align::left, "Arial", 12, TextColor::White)
                      : CCLabelExtHTML::create(markup, "Arial", HeadingFont, TextColor::Gold);
    put(row, label, place)->setAnchor(anchor.x, anchor.y);
    label->setTouchEnabled(false); // the finger scrolls the table
}

void TaskGuidLayer::fillRow(Node* row, const CTaskGuidInfoDetail& task) {
    for (const auto& [picture, size, place] :
         {std::tuple{GroundPicture, RowSize, GroundPlace}, {RewardBoxPicture, RewardBoxSize, RewardBoxPlace}})
        if (auto* box = NineSlice::create(FIT_STR(std::to_string(picture), "png"), size))
            put(row, box, place);
    // The boxes are already in place here, so a task that the guide table doesn't know still takes
    // up a full row, with just its background.
    const CBeginGuidInfo* lesson = lessonOf(task);
    if (!lesson) return;

    putMarkup(row, lesson->guideName, TitlePlace, {0, 0.5f});
    putMarkup(row, stateText(*lesson, task.state), StatePlace, {1, 0.5f});
    putMarkup(row, lesson->guideText, DescriptionPlace, {0, 1}, DescriptionWidth);
    put(row, CCLabelExt::create("奖励", {RewardCaptionWidth, 0}, Align::center, "Arial", HeadingFont),
        RewardCaptionPlace)
        ->setColor(TextColor::Gold);
    putMarkup(row, lesson->guideText2, RewardPlace, {0, 1}, RewardWidth);
    // The handler holds its own copy of the task, because showTasks replaces the list that the
    // reference points into.
    put(row, rowButton(*lesson, task.state, on(this, [this, task] { press(task); })), ButtonPlace);
}

// --- what the server answers

void TaskGuidLayer::showTasks(const CTaskGuidInfoData& page) {
    // The list has to change before reloadData, since the table takes its row count and cells from
    // it. The last row is the top one, so scrolling there brings tasks[0] into view.
    tasks = page.tasks;
    table->reloadData();
    table->scrollToLasttIndex();
    pages->setPageCount(page.pageCount);
}

// Status 1 means success. A message from the server takes the place of the general result text. A
// failure removes the guide's marks and leaves the rows alone; success refreshes the player's data
// and asks for the page again, so that the row gets its new state.
void TaskGuidLayer::rewarded(const StatusMessage& result) {
    const bool isDone = result.status == 1;
    if (result.message.empty())
        showResult(isDone, "");
    else
        CTipsLayer::initTipsLayer(result.message);
    if (!isDone) return BeginnersGuide::removeFlagAndArrow();
    UIViewControll::updataAllData();
    pages->reload();
}

// --- what the player does

void TaskGuidLayer::toggleAll() {
    // The switch comes before the request, which reads showsAll. Without an answer the same switch
    // runs again: from current to all, then back to current, in the box and the file as well.
    setShowsAll(!showsAll);
    pages->restart().orElse(this, [this] { setShowsAll(!showsAll); });
}

// Keeps the field, the box and the file in step, which is what lets toggleAll undo itself with a
// second call.
void TaskGuidLayer::setShowsAll(bool on) {
    showsAll = on;
    allBox->setState(showsAll ? CCButton::Selected : CCButton::Normal);
    save(OptionFile, showsAll ? AllTasks : CurrentTasks);
}

// A waiting reward is taken before anything else is considered. Otherwise a tracked lesson goes on
// in whatever state it is, while one that isn't tracked has to be Open or Unfinished.
void TaskGuidLayer::press(const CTaskGuidInfoDetail& task) {
    const CBeginGuidInfo* lesson = lessonOf(task);
    if (!lesson) return;
    // The index counts from FirstGuideId, so the id FirstGuideId + 3 gives 3. It is set for a
    // reward as well as for a lesson.
    CPublicData::instance()->setGuideIndex(task.guideId - FirstGuideId);
    if (task.state == RewardWaits) {
        GameAction::Action3101(task.guideId).then(this, &TaskGuidLayer::rewarded);
    } else if (isTracked(*lesson) || task.state == Open || task.state == Unfinished) {
        closeWindow(); // first, since the page's end takes marks away
        // Uses nothing but the lesson, which lives in the guide table. The task belongs to the
        // button's handler, which may be gone with the window.
        isTracked(*lesson) ? trackLesson(*lesson) : beginGuiderLayer(*lesson);
    } else {
        CCAlertLayer::showTips(CCLocalizedString("对不起，您已经领过奖励"));
    }
}
