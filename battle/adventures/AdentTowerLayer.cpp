/*
 * Shows the floors of the tower and plays the battles on them. reload asks 5101, and showFloors
 * turns the answer into the stage list that the base class lays out; the two offers end in reload
 * as well. A challenge and a look at someone else's win both come down to play, which starts a
 * series of battles. `backToTower` in the client state outlasts the battle, and init takes it to
 * tell a return from a fresh visit.
 */
#include "battle/adventures/AdentTowerLayer.h"

#include "GameUIs/goods/popups.h"
#include "GameUIs/guide/TaskTab.h"
#include "GameUIs/messages/Exchange.h"
#include "battle/adventures/challenges.h"
#include "core/findBy.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/CommerceRequests.h"

constexpr Point ResetPlace{383, 160}, SpeedPlace{383, 129}, PricePlace{14, 240};
constexpr Point TitlePlace{ModelView::PageSize.width / 2, 129};
constexpr int ButtonZ = 10, PriceZ = 120;
constexpr Color CaptionColor{50, 254, 30}, UnpassedColor{254, 30, 30};

constexpr int TowerGuide = 28, GuidedStep = 2;

bool AdentTowerLayer::init() {
    StagePage::init();
    CPublicData& state = *CPublicData::instance();
    // Reading the flag clears it, so that only the first tower page after a battle counts as a
    // return.
    comesBack = std::exchange(state.backToTower, false);
    const bool isTowerStory = state.getGuideStoryType() == HeldGuide::TowerStory;
    guide = HeldGuide::take(isTowerStory || state.getGuideIndex() == TowerGuide, {HeldGuide::TowerStory});
    if (guide.leads() || guide.tracks) target = state.getGuidAdentData();

    moveTitle(TitlePlace, TextColor::Green);
    const auto addOffer = [this](const char* title, Exchange::Request request, Point place) {
        const auto ask = [this, request] {
            exchange(this, request, [this] { reload(); }, {.anyStatus = true});
        };
        put(this, textButton(title, ask), place, ButtonZ);
    };
    addOffer("S_D_CZ", GameAction::Action5103, ResetPlace);
    addOffer("S_D_JSPT", GameAction::Action5105, SpeedPlace);
    price = put(this, CColorLabel::initColorLb(CCLocalizedString("S_MCTZXHTL"), CaptionColor), PricePlace,
                PriceZ);
    return true;
}

void AdentTowerLayer::startGameAction() {
    ModelView::startGameAction();
    showMap();
    reload();
}

void AdentTowerLayer::endGameAction() {
    CPublicData::instance()->setAdentMapId(0);
    // AdentUIModel::init takes this number as the tab to open, so a leftover would lead the next
    // window to the wrong one.
    CPublicData::instance()->setAdentNum(0);
    StagePage::endGameAction();
}

void AdentTowerLayer::reload() { GameAction::Action5101().then(this, &AdentTowerLayer::showFloors); }

// --- the floors

void AdentTowerLayer::showFloors(const CAdventTowerData& tower) {
    stages.clear();
    for (const CAdventTowerDetail& floor : tower.floors)
        stages.push_back({floor.floorId, floor.passed == 1, floor.name, floor.picture});
    price->removeColorLabelAtIndex(1);
    price->setColorLabel(std::to_string(tower.stamina), TextColor::Gold);
    if (guide.leads()) correctTarget();
    const StageEntry* goal = findBy(stages, &StageEntry::id, target);
    // A goal that is passed ends the guiding before the start page is chosen: by then `guide` is
    // empty and `target` is 0. The lesson is counted only on a fresh visit.
    if (goal && goal->passed) {
        // To be led there once more would look like a defeat.
        if (guide.leads() && !comesBack) countAsLearnt();
        guide = {};
        target = 0;
    }
    showStages(towerStartPage(stages, guide.leads() ? 0 : target));
}

_ItemBox AdentTowerLayer::cellOf(size_t index) {
    const int id = stages[index].id;
    const bool canFight = isOpen(stages, index);
    return {.extraLine = {.text = canFight ? stages[index].name : "", .color = TextColor::Gold},
            .buttons = {cellButton("M_O_TZHAN", canFight, [this, id] { challenge(id); }),
                        cellButton("M_O_GLUE", true, [this, id] { askHistory(id); })}};
}

void AdentTowerLayer::pointAtTarget(ItemBoxLayer* cell) {
    if (!guide.leads()) return;
    CPublicData::instance()->setGuideStepIndex(GuidedStep);
    // Button 1 is the history button, the second in cellOf; switching it off leaves the challenge
    // as the one choice.
    cell->setButtonState(1, false);
    StagePage::pointAtTarget(cell);
}

bool AdentTowerLayer::showDetail(size_t index, Node* picture) {
    const StageEntry& floor = stages[index];
    // isLocked counts a floor as locked until it is passed, so it can't serve here: a floor that
    // is open but not yet passed gets a popup too, with its own line in red.
    if (!floor.passed && !isOpen(stages, index)) return false;
    DetailLines lines;
    lines.addLabel(CCLocalizedString(floor.passed ? "E_TISHI802" : "E_TISHI803"),
                   floor.passed ? TextColor::Green : UnpassedColor);
    return showLinesPopup(floor.name, 0, lines, {.beside = picture, .list = true});
}

// --- battles

template <class Battle>
static std::vector<std::string> idsOf(const std::vector<Battle>& battles) {
    std::vector<std::string> ids;
    for (const Battle& battle : battles) ids.push_back(battle.battleId);
    return ids;
}

void AdentTowerLayer::challenge(int floorId) {
    GameAction::Action5102(floorId).then(this, [this, floorId](const TowerBattles& answer) {
        // The battles are played whatever the status says; one other than 1 adds the server's
        // message.
        play(idsOf(answer.battles), floorId, true);
        if (answer.status != 1) notify(resultText(false, answer.message));
    });
    TaskTab::freeInstance();
    // The beginners' guide ends here, while the handbook goes on.
    HeldGuide{.tracks = guide.tracks, .story = guide.story}.giveBack();
    // The guide may have been held for the story alone, so 3102 is sent only when the guide index
    // is the tower's too.
    if (guide.leads() && CPublicData::instance()->getGuideIndex() == TowerGuide)
        GameAction::Action3102(currentGuideId());
}

void AdentTowerLayer::play(const std::vector<std::string>& battleIds, int floorId, bool isOwn) {
    BattleFlags flags = challengeFlags(getIsAdentJump(floorId), guide.leads());
    flags.challenge = isOwn;
    flags.report = !isOwn;
    // The function from challengeFlags is kept in `begins` and runs first; the flag that init
    // looks for is set after it.
    flags.then = [begins = flags.then] {
        begins();
        CPublicData::instance()->backToTower = true;
    };
    startBattle(battleIds, flags);
}

// --- how others have won

void AdentTowerLayer::askHistory(int floorId) {
    GameAction::Action5104(floorId).then(this, [this, floorId](const CAdventTowerHisData& answer) {
        // btnSelected learns only the row of the menu, so the floor is remembered here.
        historyFloorId = floorId;
        showHistory(answer);
    });
}

void AdentTowerLayer::showHistory(const CAdventTowerHisData& answer) {
    history = answer;
    if (history.wins.empty()) {
        notify(CCLocalizedString("S_ZWTGTS"));
        return;
    }
    std::vector<std::string> winners;
    for (const CAdventTowerHisDetail& win : history.wins)
        winners.push_back(strFormat("%s Lv.%d", win.name, win.level));
    historyMenu = CSelectMenu::initCSelectMenu(winners);
    historyMenu->setTitle("M_O_GLUE");
    historyMenu->setDelegate(this);
    historyMenu->btnEvent();
}

// The menu lists the winners in the order of `history.wins`, so the row is also the index of the
// win.
void AdentTowerLayer::btnSelected(CSelectMenu*, int index) {
    if (index < std::ssize(history.wins)) play(idsOf(history.wins[index].battles), historyFloorId, false);
}
