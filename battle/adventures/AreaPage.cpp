/*
 * Keeps the chosen area, the strip of areas and the stages on show in step. A row from the window
 * goes through showRow and goTo to Action5004, and answered then shows the stages. The first
 * answer also builds the strip, which may pick another area and ask again by way of the window.
 * The chosen id and the strip move at once, but `area`, `stages` and `shownAreaId` only with an
 * answer; when one is lost, goBack takes the choice back to what is on show.
 */
#include "battle/adventures/AreaPage.h"

#include "GameUIs/goods/popups.h"
#include "GameUIs/windows/ModelUI.h"
#include "battle/adventures/AreaStrip.h"
#include "core/requests/BattleRequests.h"

constexpr Point StripPlace{ModelView::PageSize.width / 2, 129};
constexpr int StripZ = 1000;

constexpr size_t RowsBeforeAreas[] = {1, 1, 5}; // in the tab of each mode

// The client state keeps each mode's chosen area and the strip's first one. They count from 1 there, and other
// windows put a 0 into one of them.

static void rememberArea(AreaPage::Mode mode, int chosen, int first) {
    CPublicData& state = *CPublicData::instance();
    if (mode == AreaPage::Normal) {
        state.setBattleNormalMenuIndex(chosen + 1);
        state.setBattleNormalTierIndex(first + 1);
    } else if (mode == AreaPage::Elite) {
        state.setBattleMenuIndex(chosen + 1);
        state.setBattleTierIndex(first + 1);
    } else {
        state.setBattleFuBenMenuIndex(chosen + 1);
        state.setBattleFuBenTierIndex(first + 1);
    }
}

/** -1 for none. */
static int rememberedArea(AreaPage::Mode mode) {
    const CPublicData& state = *CPublicData::instance();
    // The pairs stand in the order of Mode. A stored pair of 4 and 3 gives index 3; a `first` of 0
    // means that nothing is remembered, whatever `chosen` holds.
    const std::pair<int, int> places[] = {
        {state.getBattleNormalMenuIndex(), state.getBattleNormalTierIndex()},
        {state.getBattleMenuIndex(), state.getBattleTierIndex()},
        {state.getBattleFuBenMenuIndex(), state.getBattleFuBenTierIndex()}};
    const auto [chosen, first] = places[mode];
    return first > 0 ? chosen - 1 : -1;
}

StageList stagesOf(const CAdventMaskData& area) {
    StageList stages;
    for (const CAdventMaskDetail& stage : area.stages)
        stages.push_back({stage.stageId, stage.passed == 1, stage.name, stage.picture});
    return stages;
}

// --- the areas of a function window

static std::vector<CPageInfo> areasOf(const ModelUI& window, int mode) {
    const size_t skipped = RowsBeforeAreas[mode];
    for (const _PageFun& tab : window.getTabs())
        if (tab.interfaceIds.front() == AreaPage::FirstInterface + mode && tab.pages.size() > skipped)
            return {tab.pages.begin() + skipped, tab.pages.end()};
    return {};
}

// Outside a function window the list is empty. Every area then has index -1, so no strip is made
// and Action5004 asks for the id as it was set.
std::vector<CPageInfo> AreaPage::areas() const {
    const auto* window = dynamic_cast<const ModelUI*>(parent());
    return window ? areasOf(*window, mode) : std::vector<CPageInfo>();
}

/** -1 for one that isn't listed. */
static int indexOf(const std::vector<CPageInfo>& areas, int areaId) {
    const CPageInfo* row = findBy(areas, &CPageInfo::pageRowId, areaId);
    return row ? int(row - areas.data()) : -1;
}

static int playerLevel() { return CMainSceneInfo::instance()->level; }

void AreaPage::pressTab(ModelUI& window, int index) {
    const _PageFun& tab = window.getTabs()[index];
    const int interfaceId = tab.interfaceIds[tab.selected], mode = interfaceId - FirstInterface;
    // A window that opens again has named the tab after its area.
    window.getScrolMenu(index)->resetSelectMenuItemTitle(tab.pages.front().title, index);

    const std::vector<CPageInfo> areas = areasOf(window, mode);
    if (mode == Normal) window.removeChildByTag(interfaceId); // how far the player has come may have changed
    // The front row of the normal tab isn't one of its areas, so goTo sets the area to 0 and the
    // server chooses. The other tabs open at the highest area for the player's level, or else at
    // the first.
    const CPageInfo& row = mode == Normal || areas.empty()
                               ? tab.pages.front()
                               : areas[std::max(0, highestArea(areas, playerLevel()))];
    window.setMenuItemView(interfaceId, row.tabNo, row.tabOrder);
}

void AreaPage::showRow(const CPageInfo& row) {
    goTo(row);
    startGameAction();
}

void AreaPage::goTo(const CPageInfo& row) {
    const int index = indexOf(areas(), row.pageRowId);
    enterRow(row);
    setMapId(row.pageRowId);
    setAdentId(index < 0 ? 0 : row.pageRowId);
    CPublicData::instance()->setAdentId(getAdenId());
    if (strip && index >= 0) markInStrip(index);
}

// --- asking

bool AreaPage::init(Mode value) {
    mode = value;
    return StagePage::init();
}

void AreaPage::setAdentSce(Mode value) {
    mode = value;
    startGameAction();
}

void AreaPage::startGameAction() {
    ModelView::startGameAction();
    Action5004();
}

void AreaPage::Action5004() {
    if (indexOf(areas(), guidedArea()) >= 0) setAdentId(guidedArea());
    // Answers and losses count only while the area they were asked for is still the chosen one; a
    // late one mustn't disturb a newer choice.
    const auto whenAnswered = [this, id = getAdenId()](const CAdventMaskData& answer) {
        if (id == getAdenId()) answered(answer, id);
    };
    const auto whenLost = [this, id = getAdenId()] {
        if (id == getAdenId()) goBack();
    };
    GameAction::Action5004(getAdenId()).then(this, whenAnswered).orElse(this, whenLost);
}

void AreaPage::goBack() {
    const std::vector<CPageInfo> rows = areas();
    const int shown = indexOf(rows, shownAreaId);
    if (shown >= 0) goTo(rows[shown]);
    slide = Still;
}

// --- what the server answers

void AreaPage::answered(const CAdventMaskData& answer, int askedId) {
    if (std::exchange(isFirstAnswer, false)) {
        firstAnswer();
        // When the strip asks for another area, this answer isn't shown; the next one is no longer
        // the first and goes straight on.
        if (addStrip(answer)) return;
    }
    area = answer;
    shownAreaId = askedId != 0 ? askedId : area.currentAreaId;
    stages = stagesOf(area);
    stagesChanged();
    showMap(std::exchange(slide, Still));
    showStages(startPage(stages, target));
    if (stages.empty()) CCAlertLayer::showTips(CCLocalizedString("S_MONSTERZERO"));
}

/** Where the server says the player is, or the next area when that one is finished. */
static int furthestArea(const std::vector<CPageInfo>& areas, const CAdventMaskData& answer) {
    // With five areas, a finished one at index 2 gives 3, and a finished one at index 4 stays at
    // 4. An unlisted area counts as index 0.
    const bool isFinished = !answer.stages.empty() && answer.stages.back().passed == 1;
    return std::min(std::max(0, indexOf(areas, answer.currentAreaId)) + isFinished, int(areas.size()) - 1);
}

/** True when the strip has gone on to another row of the table, and asked for its stages. */
bool AreaPage::addStrip(const CAdventMaskData& answer) {
    const std::vector<CPageInfo> rows = areas();
    const int guided = indexOf(rows, guidedArea());
    int chosen = guided >= 0      ? guided
                 : mode == Normal ? furthestArea(rows, answer)
                                  : highestArea(rows, playerLevel());
    // A negative choice survives for elite stages, and then no strip is made; teams get the first
    // area instead.
    if (mode == Team) chosen = std::max(chosen, 0);
    if (rows.empty() || chosen < 0) return false;
    const int reached = mode == Normal ? chosen : int(rows.size()) - 1;

    const int remembered = rememberedArea(mode);
    // A guide outweighs what is remembered, and so does the limit: an area past `reached` would be
    // a locked one.
    if (guided < 0 && remembered >= 0 && remembered <= reached) chosen = remembered;

    strip = put(this, make<AreaStrip>(rows, reached, on(this, &AreaPage::choose)), StripPlace, StripZ);
    markInStrip(chosen);
    // When the window is already on this row, the answer at hand can be shown; any other row has
    // to be asked for.
    if (rows[chosen].pageRowId == getMapId()) return false;
    choose(chosen);
    return true;
}

void AreaPage::markInStrip(int index) {
    // The direction is worked out before show overwrites the old index: a step from 1 to 3 gives
    // FromRight.
    if (index != strip->getChosen()) slide = index > strip->getChosen() ? FromRight : FromLeft;
    strip->show(index);
    if (guidedArea() == 0) rememberArea(mode, index, strip->getShown().first);
}

// --- what the player does

void AreaPage::choose(int index) {
    const std::vector<CPageInfo> rows = areas();
    const int guided = indexOf(rows, guidedArea());
    const CPageInfo& row = rows.at(guided >= 0 ? guided : index);
    // The cast holds because choose is reached only through a strip, and a strip is made only
    // where areas() has found a ModelUI as the parent.
    static_cast<ModelUI*>(parent())->setMenuItemView(row.interfaceId, row.tabNo, row.tabOrder);
}

bool AreaPage::showDetail(size_t index, Node* picture) {
    return !isLocked(index) && showStagePopup(area, stages[index].id, {.beside = picture, .list = true});
}
