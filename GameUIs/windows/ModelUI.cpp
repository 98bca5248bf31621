/*
 * Fills a window with tabs from the page table and shows the page that the player chooses. `init`
 * gathers the tabs, finds the one to begin with, builds the strip and selects that tab. Presses
 * arrive in `btnEvent`, choices from a tab's list in `listItemEvent`, and both go on to `showRow`,
 * which notes the page in `place` and in the client state before it is shown, so that it can be
 * reopened later. One index serves `tabs`, the strip's items and the buttons' tags, so their order
 * must stay the same.
 */
#include "GameUIs/windows/ModelUI.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/WayBack.h"
#include "core/data/CPublicData.h"
#include "core/text/CCLocalizedString.h"

#include <span>

constexpr int AdventureMaps = 74, EliteMaps = 75, TeamMaps = 76; // interface ids

constexpr int TabsInSight = 4;
constexpr float TabWidth = 75;
constexpr Rect LongStrip{50, 267, 300, 25};
constexpr Point ShortStrip{20, 267};
constexpr int ArrowPicture = 60366, PressedArrowPicture = 60367;
constexpr Point BackArrow{30, 277}, ForthArrow{370, 277};
constexpr float ArrowScale = 0.9f;

// --- which tabs there are

std::vector<_PageFun> getPageFun(int type, int page, int level, int vip, bool open) {
    std::vector<CPageInfo> rows;
    for (const CPageInfo& row : CPageData::instance()->pages)
        if (row.windowType == type && row.windowPage == page) rows.push_back(row);
    // Brings the rows of a tab together, which the grouping below relies on: it compares a row
    // with the one before it alone.
    std::ranges::stable_sort(rows, {},
                             [](const CPageInfo& row) { return std::pair(row.tabNo, row.tabOrder); });

    std::vector<_PageFun> tabs;
    std::vector<int> locked;
    for (const CPageInfo& row : rows) {
        // The maps lock their areas themselves, and open all that follows.
        open = open || row.interfaceId == AdventureMaps || row.interfaceId == EliteMaps;
        if (!open && (row.minLevel > level || row.minVip > vip)) {
            // Say tab 1 has pages A and B, and B is locked. If B is the window's last row, A
            // stays; if tab 2 follows, the whole of tab 1 goes.
            if (&row == &rows.back()) break; // the window's last page: those before it in its tab stay
            locked.push_back(row.tabNo);
        }
        if (tabs.empty() || tabs.back().pages.back().tabNo != row.tabNo) tabs.emplace_back();
        // Both lists grow together, so that one index finds a page's row and its interface.
        tabs.back().interfaceIds.push_back(row.interfaceId);
        tabs.back().pages.push_back(row);
    }
    // Waits until all rows are read, because a locked row can follow others of its tab that were
    // already added.
    std::erase_if(tabs, [&](const _PageFun& tab) {
        return std::ranges::find(locked, tab.pages.front().tabNo) != locked.end();
    });
    return tabs;
}

/** The account's page is the last of the mail window, though the server's table has no number for it. */
static void addAccountTab(std::vector<_PageFun>& tabs) {
    if (tabs.empty() || !findPage(OwnPage::Account)) return;
    // One above the highest number among the tabs, so that it is shared with none of them.
    const int tabNo = tabs.back().pages.back().tabNo + 1;
    tabs.push_back(
        {.interfaceIds = {OwnPage::Account},
         .pages = {{.title = CCLocalizedString("S_ZHBD"), .interfaceId = OwnPage::Account, .tabNo = tabNo}}});
}

// --- opening

bool ModelUI::init(int type, int page, int interfaceId, bool restore, const std::string& name) {
    place = {type, page, interfaceId, 0, false, name};
    const CMainSceneInfo& player = *CMainSceneInfo::instance();
    tabs = getPageFun(type, page, player.level, player.vipLevel);
    // Comes before the restored tab is looked up, so that this tab can be restored too.
    if (type == 2 && page == MenuWindow::Mail) addAccountTab(tabs);
    // Must precede `addStrip`, which takes each title from the tab's selected page.
    const int first = takeRestoredTab(restore);
    addStrip();
    show();
    if (tabs.empty())
        turnTo(NoTag, nullptr);
    else
        setMenuItemSelectedIndex(first, true);
    return true;
}

ModelUI* ModelUI::reopen(_InterFaceValue place) {
    // The mark lets `takeRestoredTab` go by `tabIndex` instead of searching all tabs for the page.
    place.restore = true;
    CPublicData::instance()->setCurInterface(place);
    return make<ModelUI>(place.type, place.page, place.interfaceId, true, place.name);
}

/** Chooses the page that the player had, in whichever of these tabs has it; -1 when none has. Several pages
 *  may share an interface, so its title counts first. */
static int choose(std::span<_PageFun> tabs, int interfaceId, const std::string& title) {
    // The second round takes the first page with that interface, whatever its title.
    for (const bool byTitle : {true, false})
        for (_PageFun& tab : tabs)
            for (size_t i = 0; i < tab.pages.size(); ++i)
                if (tab.interfaceIds[i] == interfaceId && (!byTitle || tab.pages[i].title == title)) {
                    tab.selected = int(i);
                    return int(&tab - tabs.data());
                }
    return -1;
}

/** The mark in the client state is for the next window alone, and names the tab. */
int ModelUI::takeRestoredTab(bool restore) {
    CPublicData& state = *CPublicData::instance();
    _InterFaceValue last = state.getCurInterface();
    const bool isMarked = std::exchange(last.restore, false);
    // Stored before any return, so that the mark is used up even when its tab no longer exists.
    state.setCurInterface(last);
    // Without a mark all tabs are searched, and the -1 for a page not found becomes the first tab.
    if (!isMarked) return restore ? std::max(0, choose(tabs, place.interfaceId, place.name)) : 0;
    if (last.tabIndex < 0 || last.tabIndex >= int(tabs.size())) return 0;
    // Searches the marked tab alone. The result isn't needed: what counts is that `choose` sets
    // the tab's selected page.
    if (restore) choose({&tabs[last.tabIndex], 1}, place.interfaceId, place.name);
    return last.tabIndex;
}

// --- the strip

void ModelUI::addStrip() {
    std::vector<std::string> titles;
    for (const _PageFun& tab : tabs) titles.push_back(tab.pages[tab.selected].title);
    const bool isLong = tabs.size() > TabsInSight;
    // Up to four tabs get a strip of their own length: three make it 225 wide. Four fill 300, the
    // width of the long one.
    const Rect strip(ShortStrip, {TabWidth * float(tabs.size()), LongStrip.height});
    initWithTitles(titles, isLong ? LongStrip : strip);
    getTabMenu()->setCanClickRepeat(true);
    getTabMenu()->setListSelector(on(this, &ModelUI::listItemEvent));
    if (!isLong) return;
    // The tabs in sight fill the strip, so that none is cut.
    const float room = LongStrip.width - TabsInSight * getTabMenu()->getItemSize().width;
    // Four tabs have five gaps, counting both ends. Items 60 wide would leave 60, so 12 for each
    // gap.
    getTabMenu()->setPadding(std::max(0.f, room / (TabsInSight + 1)));
    addArrow(false);
    addArrow(true);
}

void ModelUI::addArrow(bool ahead) {
    const auto step = [this, ahead] {
        const int count = int(tabs.size());
        // Goes round at both ends. Adding `count - 1` steps back without a negative number: of six
        // tabs, 0 leads to 5.
        setMenuItemSelectedIndex((getTabMenu()->getMenuItemSelected() + (ahead ? 1 : count - 1)) % count,
                                 true);
    };
    auto* arrow = CCButton::buttonWithFiles(on(this, step), ArrowPicture, PressedArrowPicture);
    // The negative scale mirrors the picture, so one pair serves both directions.
    arrow->setScale(ahead ? -ArrowScale : ArrowScale, ArrowScale);
    arrow->setPosition(ahead ? ForthArrow : BackArrow);
    addChild(arrow, 100);
}

void ModelUI::setMenuItemSelectedIndex(int index, bool notify) {
    if (index >= 0 && index < int(tabs.size())) {
        scrollTo(index);
        getTabMenu()->setMenuItemSelected(index, notify);
    } else if (CPublicData::instance()->getIsBeginGuider()) {
        BeginnersGuide::removeFlagAndArrow(); // it points at a tab that isn't there
    }
}

CCScrollMenu* ModelUI::getScrolMenu(int index, bool) {
    setMenuItemSelectedIndex(index, false);
    return getTabMenu();
}

/** The first tabs stand at the strip's start; from the fifth on, the next one is in sight too. */
void ModelUI::scrollTo(int tab) {
    CCScrollMenu* strip = getTabMenu();
    // Of seven tabs, index 3 gives 0, index 4 gives 5, and index 6 gives 6, as nothing follows it.
    const int last = tab < TabsInSight ? 0 : std::min(tab + 1, int(tabs.size()) - 1);
    const float end = strip->getMenuItemAtIndex(last)->box().right() + strip->getPadding();
    const Point start{strip->getContentLayer()->contentSize().width / 2,
                      strip->getContentLayer()->position().y};
    // Shifts by as much as the chosen item's end lies beyond the strip, or not at all if it fits.
    strip->setContentOffset(start - Point{std::max(0.f, end - strip->contentSize().width), 0}, false);
}

// --- what the player chooses

void ModelUI::btnEvent(CCScrollButton* button) {
    const int index = button->tag();
    if (index < 0 || index >= int(tabs.size())) return;
    place.tabIndex = index;
    // A false holds for one press only, as it is set to true again here.
    const bool opensList = std::exchange(opensLists, true);
    const _PageFun& tab = tabs[index];
    const PageEntry* entry = findPage(tab.interfaceIds[tab.selected]);
    // Such an entry handles the press itself: the page in `place` stays as it was, though
    // `tabIndex` has changed already.
    if (entry && entry->press) return entry->press(*this, index);
    showRow(tab.pages[tab.selected]);
    if (!opensList || tab.pages.size() < 2) return;
    std::vector<std::string> titles;
    for (const CPageInfo& row : tab.pages) titles.push_back(row.title);
    getTabMenu()->addItemListView(titles);
}

void ModelUI::listItemEvent(CCScrollButton* button) {
    const int index = button->tag(), chosen = getTabMenu()->getListItemSelected();
    if (index < 0 || index >= int(tabs.size())) return;
    _PageFun& tab = tabs[index];
    if (chosen < 0 || chosen >= int(tab.pages.size())) return;
    // Kept, so that the next press on the tab shows this page again.
    tab.selected = chosen;
    showRow(tab.pages[chosen]);
}

// --- pages

void ModelUI::setMenuItemView(int interfaceId, int tabNo, int order) {
    // The first row that fits is shown; an `order` of 0 fits any.
    for (const _PageFun& tab : tabs)
        for (const CPageInfo& row : tab.pages)
            if (row.interfaceId == interfaceId && row.tabNo == tabNo && (order == 0 || row.tabOrder == order))
                return showRow(row);
    // An interface without a row is shown under the present page's title, but not in a window
    // without tabs.
    if (!tabs.empty()) showRow({.title = place.name, .interfaceId = interfaceId});
}

void ModelUI::showRow(const CPageInfo& row) {
    place.interfaceId = row.interfaceId;
    place.name = row.title;
    remember();
    showPage(row);
}

/** For the way back from a battle. What belonged to the last one is over. */
void ModelUI::remember() const {
    CPublicData& state = *CPublicData::instance();
    state.setCurInterface(place);
    state.setAdentMapId(0);
    state.setAdentMapLookface(0);
    state.setIsChallengeOthers(false);
    state.setLookZhanKuang(false);
    // The three map pages keep their battle positions; for other pages these are set back to 0.
    if (place.interfaceId >= AdventureMaps && place.interfaceId <= TeamMaps) return;
    state.setBattleTierIndex(0);
    state.setBattleNormalMenuIndex(0);
    state.setBattleFuBenTierIndex(0);
}

// --- closing

void ModelUI::notifyCCModalLayerWillDimiss(CCModalLayer*) {
    if (getPage()) getPage()->endGameAction(); // hidden ones have stopped listening already
}

void ModelUI::notifyCCModalLayerDidDimiss(CCModalLayer* layer) {
    ModelUIView::notifyCCModalLayerDidDimiss(layer);
    comeBack();
}
