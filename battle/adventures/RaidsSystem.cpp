/*
 * Shows and steers a sweep that runs on the server. The field sweep holds the last answer:
 * gameAction() asks for it, reloadUI() redraws the page from it and sets the next query 150
 * seconds ahead. Starting and stopping lead to a new query, while paying to finish fills sweep
 * from its own reply. setData() has to come before startGameAction(), since the requests and the
 * check for a guide rest on its two ids. While the window is open the guide's step is 0; closing
 * puts it back or moves it on.
 */
#include "battle/adventures/RaidsSystem.h"

#include "GameUIs/areas/endLesson.h"
#include "GameUIs/areas/reportTry.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/ViewControl.h"
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "battle/adventures/PopAdventLayer.h"
#include "battle/adventures/challenges.h"
#include "core/net/SecondLook.h"
#include "core/requests/BattleRequests.h"

constexpr Size WindowSize{435, 292};
constexpr Point TitlePlace{WindowSize.width / 2, 276}, StartPlace{50, 232};
constexpr Point RoundsPlace{85, 232}, PlacesPlace{85, 212}, DurationsPlace{300, 226},
    CountdownPlace{328, 226};
constexpr Rect MonstersFrame{190, 208, 115, 45};
constexpr Size MonsterSize{110, 20};
constexpr PagedList::Layout Rows{
    .firstRow = {198, 188}, .pageSize = 4, .pager = {WindowSize.width / 2 - 60, 18, 120, 20}};
constexpr float HeadFont = 14;
// On a row.
constexpr Point NumberPlace{45, 20}, TextPlace{70, 20};
constexpr float TextWidth = 330;
constexpr int NumberPicture = 60233;
constexpr Color NumberColor{1, 1, 1};
// In the box of a round's spoils.
constexpr Point FirstLine{25, 140}, LineStep{150, -20};
constexpr Color LineColor{1, 254, 254};
constexpr int LineZ = 555;

constexpr const char* Durations[] = {"S_D_30", "S_D_60", "S_D_XHWSYTL"};
constexpr int Start = 0, Stop = 1;
constexpr float RefreshTime = 150;
constexpr int CountdownId = 102007;

RaidsSystem* RaidsSystem::open(int areaId, int stageId) {
    RaidsSystem* page = initRaidsSystem();
    page->setData(areaId, stageId);
    page->startGameAction();
    return page;
}

static CColorLabel* caption(const char* key) {
    return CColorLabel::initColorLb(CCLocalizedString(key), TextColor::White, "Arial", HeadFont);
}

bool RaidsSystem::init() {
    Layer::init(); // it fills its window, and so keeps its full size
    setContentSize(WindowSize);
    window = CCModalLayer::create(WindowSize);
    window->initBgImageAndCloseButton();
    window->setDelegate(this);
    window->addChild(this, 1);
    window->show();

    put(this, CCLabelExt::create(CCLocalizedString("M_O_SDANG"), "Arial", 15), TitlePlace)
        ->setColor(TextColor::Gold);
    rounds = put(this, caption("S_D_CS"), RoundsPlace, 2);
    places = put(this, caption("S_D_BB"), PlacesPlace, 2);
    startButton = put(this, textButton("S_D_KSSD", on(this, &RaidsSystem::startOrStop)), StartPlace, 2);
    std::vector<std::string> choices;
    for (const char* key : Durations) choices.push_back(CCLocalizedString(key));
    durations = put(this, CSelectMenu::initCSelectMenu(choices), DurationsPlace, 5);
    durations->setTitle("S_D_SDSC");
    durations->setDelegate(this);
    list = put(this, make<PagedList>(Rows), {}, 100);
    onSecondLook(this, [this] { gameAction(); });
    return true;
}

void RaidsSystem::setData(int area, int stage) {
    areaId = area;
    stageId = stage;
    CPublicData& state = *CPublicData::instance();
    // Without a guide stepBefore stays 0. The real step must be read before the next line clears
    // it, as the closing of the window relies on it.
    if (state.getIsBeginGuider() || state.getGuideZHuiZong()) stepBefore = state.getGuideStepIndex();
    state.setGuideStepIndex(0);
    Action3103();
}

void RaidsSystem::startGameAction() {
    ModelView::startGameAction();
    gameAction();
}

// --- what the server answers

void RaidsSystem::gameAction(float) {
    schedule(&RaidsSystem::gameAction, RefreshTime); // also when this answer is lost
    GameAction::Action5006().then(this, [this](const CRaidsSysData& answer) {
        sweep = answer;
        reloadUI();
    });
}

void RaidsSystem::reloadUI() {
    // Each redraw starts the wait anew, also the one from finished() that had no query before it.
    // So the next query comes 150 seconds after the latest redraw.
    unschedule(&RaidsSystem::gameAction);
    schedule(&RaidsSystem::gameAction, RefreshTime);
    startButton->setTitleForState(CCLocalizedString(sweep.sweeping ? "S_D_TZSD" : "S_D_KSSD"),
                                  CCButton::Normal);
    for (const auto& [label, value] : {std::pair{rounds, sweep.roundsLeft}, {places, sweep.freePlaces}}) {
        // Part 0 is the caption from init(). The old number behind it has to go first, or every
        // refresh would add one more.
        label->removeColorLabelAtIndex(1);
        label->setColorLabel(std::to_string(value), TextColor::Gold, "Arial", HeadFont);
    }
    durations->setVisible(!sweep.sweeping);
    showCountdown();
    showMonsters();
    showRecords();
    if (isGuided()) pointAtClosing(this);
}

void RaidsSystem::showCountdown() {
    // The pointer is cleared along with the label, so that the next sweep builds a new countdown.
    if (!sweep.sweeping && countdown) std::exchange(countdown, nullptr)->removeFromParent();
    // A countdown that already runs is left alone at a refresh and goes on from the time it was
    // started with.
    if (!sweep.sweeping || countdown) return;
    countdown =
        put(this, CCTimerLabel::initTimerLabel(CountdownId, float(sweep.secondsLeft)), CountdownPlace, 2);
    countdown->setNeedClockSpAndBtn(true, false);
    countdown->setDelegate(this);
    countdown->startTimer();
}

void RaidsSystem::showMonsters() {
    if (monsters) monsters->removeFromParent();
    auto* menu = CCScrollMenu::CCScrollMenuWithFrame(CCScrollMenu::Vertical, MonstersFrame, false,
                                                     CCScrollMenu::FromTop);
    menu->setPadding(1);
    for (const CRaidsMonster& monster : sweep.monsters) {
        auto* button = CCScrollButton::buttonWithFiles({}, 0);
        button->setContentSize(MonsterSize);
        put(button, caption("S_D_GW"), {0, 2})
            ->setColorLabel(monster.name, TextColor::Gold, "Arial", HeadFont);
        menu->addMenuItems({button});
    }
    menu->setContentOffset({MonstersFrame.width / 2, MonstersFrame.height}, false); // to its upper end
    menu->setCanClickRepeat(true);
    // Whichever monster is tapped, the spoils of record 1 open, which is the newest round.
    menu->setSelector(on(this, [this](CCScrollButton*) { showPriceDetail(1); }));
    addChild(menu, 2);
    monsters = menu;
}

void RaidsSystem::showRecords() {
    using Round = std::pair<int, std::string>;
    std::vector<Round> numbered;
    // The size is read before the entry is added: of 3 records the first gets 3 - 0 = 3 and the
    // last 3 - 2 = 1. So the rounds count from the oldest, though the newest stands on top.
    for (const CRaidsExpress& record : sweep.records)
        numbered.emplace_back(int(sweep.records.size() - numbered.size()), record.text);
    list->showAll(std::move(numbered), [](const Round& round, TableCellLayer* row) {
        put(row, getCCSpriteByID(NumberPicture), NumberPlace);
        put(row, CCLabelExt::create(std::to_string(round.first), "Arial", 15), NumberPlace, 1)
            ->setColor(NumberColor);
        put(row, CCLabelExt::create(round.second, Size{TextWidth, 0}), TextPlace)->setAnchor(0, 0.5f);
    });
}

void RaidsSystem::switched(const SweepSwitched& result) {
    // The reply carries no state of the sweep, so after a start and a stop alike it is fetched
    // anew. A refusal leaves sweep and the page as they were.
    if (result.status == 1) {
        Action3103();
        gameAction();
    } else {
        notify(resultText(false, result.message));
    }
    UIViewControll::updataAllData();
}

void RaidsSystem::finished(const SweepFinished& result) {
    notify(resultText(result.status == 1, result.message));
    if (result.status == 1) {
        // Fields that aren't named fall back to their defaults: sweeping and secondsLeft become 0
        // and monsters is empty. That makes reloadUI() remove the countdown and bring back the
        // start button's title and the menu of durations. freePlaces is read from the old value
        // before the assignment replaces it.
        sweep = {
            .freePlaces = sweep.freePlaces, .durationType = uint8_t(durationType), .records = result.records};
        reloadUI();
    }
    UIViewControll::updataAllData();
    Action3103();
}

// --- what the player does

void RaidsSystem::startOrStop() {
    if (!sweep.sweeping) list->restart();
    // One request serves both ways, and the last answer decides which: Stop (1) if the sweep ran
    // then, otherwise Start (0).
    GameAction::Action5007(sweep.sweeping ? Stop : Start, stageId, durationType, areaId)
        .then(this, &RaidsSystem::switched);
}

void RaidsSystem::addSpeed(CCTimerLabel* label) {
    // The price counts one minute more than is left: at 2 a minute and 90 seconds, 2 * (90 / 60 +
    // 1) = 5. The time comes from the label, because sweep.secondsLeft is only as fresh as the
    // last answer. The request goes out from the question's callback, not before.
    ask(strFormat(CCLocalizedString("S_D_TIPS"), finishingPrice(sweep.price, label->getTime())),
        on(this, [this] { GameAction::Action5008().then(this, &RaidsSystem::finished); }));
}

void RaidsSystem::showPriceDetail(int position) {
    // A tap on a monster asks for record 1 even when there are no records yet, so the range is
    // checked here.
    if (position < 1 || position > std::ssize(sweep.records)) return;
    auto* box = CCAlertLayer::alert();
    box->setAlertLayer(CCLocalizedString("S_D_ZLP"), "");
    int index = 0;
    for (const CRaidExpDetail& line : sweep.records[position - 1].lines) {
        const Point place = FirstLine + Point{LineStep.x * (index % 2), LineStep.y * (index / 2)};
        put(box->getModalLayer(), CColorLabel::initColorLb(line.text, LineColor), place, LineZ);
        ++index;
    }
}

// --- the guide

bool RaidsSystem::isGuided() const {
    const CPublicData& state = *CPublicData::instance();
    // The guide must lead to this very area and stage, either as a story whose task is tracked or
    // as the beginners' guide.
    return ((state.getGuideStoryType() != 0 && state.getGuideZHuiZong()) || state.getIsBeginGuider()) &&
           state.getGuideBattleAreasID() == areaId && state.getGuidAdentData() == stageId;
}

// Runs on opening, after a successful start or stop, and after any reply to the request to finish.
// Without a guide to this stage it does nothing.
void RaidsSystem::Action3103() {
    if (isGuided()) reportTry(currentGuideId());
}

void RaidsSystem::notifyCCModalLayerWillDimiss(CCModalLayer*) {
    PopAdventLayer::setInstance(true);
    LeaveNetCommand();
    CPublicData& state = *CPublicData::instance();
    if (isGuided()) BeginnersGuide::removeFlagAndArrow(); // from the close button
    // With no guide to this stage, or one whose status isn't set, the step that setData() cleared
    // is put back and the rest is skipped.
    if (!isGuided() || !state.getGuideStatus()) return state.setGuideStepIndex(stepBefore);

    // Cleared only after the checks above, because isGuided() reads both values.
    state.setGuideZhuiZong(false);
    state.setGuideStoryType(0);
    // Steps 1 and 2 become 2 and 3. After any other step the index isn't touched here.
    if (stepBefore == 1 || stepBefore == 2) state.setGuideStepIndex(stepBefore + 1);
    ViewControl::instance()->closeModelLayer();
    pointAtReward();
}
