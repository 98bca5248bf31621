/*
 * Tests windows and their pages: which tabs a player sees, how pages start, hide and end, jumps
 * between windows with a way back, and the many ways to close. The table rows say which interface
 * belongs to which tab, and Page notes in heard what its window does to it, so one string shows
 * the order of events across pages. CPublicData holds the current interface and ViewControl the
 * current window, and both are compared after taps and calls.
 */
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/ViewControl.h"
#include "GameUIs/windows/WayBack.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CPublicData.h"
#include "core/net/NetService.h"
#include "engine/MemoryScreen.h"
#include "tests/AssetFolders.h"
#include "tests/toolkit/TouchTest.h"

#include <filesystem>

namespace {

// Shared by the pages of a test, so the order of notes across pages is kept. take() reads and
// empties it, which lets a later check see just what is new.
std::string heard;

/** Notes what its window does to it. */
class Page : public ModelView {
public:
    // The base does its work first, so a note stands for a step that has been done.
    void startGameAction() override { ModelView::startGameAction(), note("start"); }
    void hideGameAction() override { ModelView::hideGameAction(), note("hide"); }
    void endGameAction() override { ModelView::endGameAction(), note("end"); }
    // Closes the window from within the page's own handling of a packet, while the service is
    // still passing it on.
    void cmdHandle(ByteArray* packet) override {
        if (packet->tag == ClosingReply) closeWindow();
    }
    static constexpr int ClosingReply = 77;
    // The tag tells the pages apart. It is the interface in windows built from rows, as in
    // "start1", and counts up from 100 in windows that are given their pages directly.
    void note(const std::string& what) { heard += what + std::to_string(tag()) + " "; }
};

// Row, window type and window, title, interface, extra, tab, order in the tab, least level, least VIP level.
const std::vector<CPageInfo> rows = {
    {1, 2, 1, "丙", 3, 0, 3, 1, 1, 0},    {2, 2, 1, "甲", 1, 0, 1, 1, 1, 0},
    {3, 2, 1, "乙二", 2, 22, 2, 2, 1, 0}, {4, 2, 1, "乙一", 2, 21, 2, 1, 1, 0},
    {5, 2, 1, "丁", 4, 0, 4, 1, 10, 0},   {6, 2, 1, "丁二", 1, 0, 4, 2, 1, 0},
    {7, 2, 1, "戊", 98, 0, 5, 1, 1, 2},   {8, 2, 2, "图", 74, 0, 2, 1, 99, 0},
    {9, 2, 2, "前", 1, 0, 1, 1, 99, 0},   {10, 2, 2, "后", 1, 0, 3, 1, 99, 9},
    {11, 2, 3, "旧", 1, 0, 1, 1, 1, 0},
};

class WindowTest : public TouchTest {
protected:
    void SetUp() override {
        TouchTest::SetUp();
        Files::instance().setSearchPath({ArtFolder + "/iphone", std::filesystem::absolute("assets")});
        // Set anew for each test, because some tests add rows of their own.
        CPageData::instance()->pages = rows;
        *CMainSceneInfo::instance() = {.vipLevel = 0, .level = 5};
        heard.clear();
        // Interface 2 has a function that receives the chosen row. Its page therefore notes
        // "row21-2" for the row with extra 21, where the others note a start. Interface 98 gets no
        // page here, so its tab shows the text for what is not open yet.
        addPages({
            {1, make<Page>},
            {2, make<Page>,
             [](Page& page, const CPageInfo& row) { page.note("row" + std::to_string(row.pageExtra) + "-"); },
             true},
            {3, make<Page>},
        });
    }
    // Joins the titles within a tab and puts a space behind it, so "甲 乙一乙二 丙 " means three tabs,
    // the second with two rows.
    static std::string titles(int window, int level, int vip = 0, bool open = false) {
        std::string all;
        for (const _PageFun& tab : getPageFun(2, window, level, vip, open)) {
            for (const CPageInfo& row : tab.pages) all += row.title;
            all += ' ';
        }
        return all;
    }
    static std::string take() { return std::exchange(heard, ""); }
    static const _InterFaceValue place() { return CPublicData::instance()->getCurInterface(); }
    void press(Node* node) { tap(node->windowPoint(Rect({}, node->contentSize()).center())); }
    // The index counts the tabs on show from 0. It is not the tab number of the table, which
    // differs as soon as a tab is hidden.
    void pressTab(ModelUIView* window, int index) {
        press(window->childByTag<CCScrollMenu>(1000)->getMenuItemAtIndex(index));
    }
    // Searches the whole tree below the node and compares complete texts, so a part of a longer
    // text does not count.
    bool reads(const std::string& text, const Node* below) const {
        if (below->shownText() == text) return true;
        return std::ranges::any_of(below->children(), [&](auto& child) { return reads(text, child.get()); });
    }

    MemoryScreen screen;
};

} // namespace

TEST_F(WindowTest, TabsFollowTheTableAndThePlayersLevels) {
    // The order comes from the tab and its order column: 丙 is the first row of the table but
    // stands third. Tab 4 stays hidden at level 5, because 丁 needs 10 although 丁二 needs just 1.
    EXPECT_EQ(titles(1, 5), "甲 乙一乙二 丙 ") << "one locked page hides its tab";
    EXPECT_EQ(titles(1, 10), "甲 乙一乙二 丙 丁丁二 ");
    EXPECT_EQ(titles(1, 10, 2), "甲 乙一乙二 丙 丁丁二 戊 ");
    // The last argument lifts both limits, so even level 1 without VIP sees all five tabs.
    EXPECT_EQ(titles(1, 1, 0, true), "甲 乙一乙二 丙 丁丁二 戊 ");
    EXPECT_EQ(titles(2, 5), "图 后 ") << "the maps open themselves and all that follows";
    EXPECT_EQ(titles(9, 5), "");
}

TEST_F(WindowTest, PagesAreMadeOnceAndChosenFromTheirTabsList) {
    auto* window = make<ModelUI>(2, 1);
    EXPECT_EQ(take(), "start1 ");
    // The first page is hidden before the next one gets its row. Choosing the second row of the
    // same tab passes just the new row, with no hide in between.
    pressTab(window, 1);
    EXPECT_EQ(take(), "hide1 row21-2 ");
    tap({190, 255}); // the second row of the list
    EXPECT_EQ(take(), "row22-2 ");
    EXPECT_EQ(place().name, "乙二");
    EXPECT_EQ(place().tabIndex, 1);
    pressTab(window, 0);
    EXPECT_EQ(take(), "hide2 start1 ");
    // Pressing the tab on show changes nothing.
    pressTab(window, 0);
    EXPECT_EQ(take(), "");
    // There are three tabs, 0 to 2, so 3 and -1 lie outside and are ignored.
    window->setMenuItemSelectedIndex(3, true);
    window->setMenuItemSelectedIndex(-1, true);
    EXPECT_EQ(take(), "");
    window->dimiss();
    EXPECT_EQ(take(), "end1 ");
    EXPECT_FALSE(CPublicData::instance()->getIsModalShow());
}

TEST_F(WindowTest, ATabMayDoSomethingElseThanShowItsPage) {
    // With VIP level 2 the tab of interface 98 is the fourth, index 3. The function takes the
    // place of showing the page and sends the window to interface 3, so the page made for 98 never
    // starts.
    addPages({{.interfaceId = 98, .create = make<Page>, .press = [](ModelUI& window, int tab) {
                   heard += "press" + std::to_string(tab) + " ";
                   window.setMenuItemView(3, 3, 0);
               }}});
    CMainSceneInfo::instance()->vipLevel = 2;
    auto* window = make<ModelUI>(2, 1);
    take();
    pressTab(window, 3);
    EXPECT_EQ(take(), "press3 hide1 start3 ");
}

TEST_F(WindowTest, APageIsShownWithTheRowOfItsTabAndOrder) {
    CMainSceneInfo::instance()->level = 10;
    auto* window = make<ModelUI>(2, 1);
    // Order 0 takes the first fitting row of the tab. The tab number matters too, since interface
    // 1 occurs in tabs 1 and 4; level 10 keeps tab 4 open. The last case stays on page 1 and
    // changes just the row, so it adds no note.
    const struct {
        int interfaceId, tabNo, order;
        std::string title;
    } cases[] = {{2, 2, 2, "乙二"}, {2, 2, 0, "乙一"}, {1, 4, 0, "丁二"}, {1, 1, 1, "甲"}};
    for (const auto& [interfaceId, tabNo, order, title] : cases) {
        window->setMenuItemView(interfaceId, tabNo, order);
        EXPECT_EQ(place().name, title);
    }
    EXPECT_EQ(take(), "start1 hide1 row22-2 row21-2 hide2 start1 ");
}

TEST_F(WindowTest, ANewPageEndsWhatBelongedToTheLastBattle) {
    CPublicData& state = *CPublicData::instance();
    auto* window = make<ModelUI>(2, 1);
    // The values are set to 7 before each page is shown. Interfaces 74 and 76 keep the three
    // indexes, 73 and 77 set them to 0, and the lookface and both flags are dropped in all four
    // cases.
    for (const auto& [interfaceId, kept] : {std::pair{73, 0}, {74, 7}, {76, 7}, {77, 0}}) {
        SCOPED_TRACE(interfaceId);
        state.setAdentMapLookface(7);
        state.setIsChallengeOthers(true);
        state.setLookZhanKuang(true);
        state.setBattleTierIndex(7);
        state.setBattleNormalMenuIndex(7);
        state.setBattleFuBenTierIndex(7);
        window->setMenuItemView(interfaceId, 1, 0);
        EXPECT_EQ(state.getAdentMapLookface(), 0);
        EXPECT_FALSE(state.getIsChallengeOthers() || state.getIsLookZhanKuang());
        // The maps open where the player has left them.
        EXPECT_EQ(state.getBattleTierIndex(), kept);
        EXPECT_EQ(state.getBattleNormalMenuIndex(), kept);
        EXPECT_EQ(state.getBattleFuBenTierIndex(), kept);
    }
}

TEST_F(WindowTest, TheCurrentLayerClosesOnlyIfItIsAWindow) {
    ViewControl& control = *ViewControl::instance();
    // With nothing open the call must simply do nothing.
    control.closeModelLayer();
    auto* below = make<ModelUI>(2, 1);
    Node* area = Layer::create();
    scene->addChild(area);
    // The area becomes the current layer between two windows. The first close takes the upper
    // window; the area is current again then and is no window, so the second close leaves it and
    // the window below alone.
    control.setModelLayer(area);
    make<ModelUI>(2, 3);
    take();
    control.closeModelLayer();
    EXPECT_EQ(take(), "end1 ");
    control.closeModelLayer();
    EXPECT_EQ(control.getModelLayer(), area);
    EXPECT_EQ(control.getModelUI(), below);
}

TEST_F(WindowTest, WindowsWithoutTheTableStartTheirPagesToo) {
    // The rows are given by hand, so neither levels nor the table play a part. The first page
    // still gets its row, with the extra 7.
    auto* window = make<OtherUIModel>(std::vector<CPageInfo>{
        {.title = "甲", .interfaceId = 2, .pageExtra = 7}, {.title = "乙", .interfaceId = 1}});
    EXPECT_EQ(take(), "row7-2 ");
    pressTab(window, 1);
    pressTab(window, 1);
    EXPECT_EQ(take(), "hide2 start1 ");
    window->dimiss();
    // This window ends both pages that it has made, the hidden one included.
    EXPECT_EQ(take(), "end2 end1 ");
    OtherUIModel::showCityerLayer();
    EXPECT_TRUE(reads(NotOpenYet, scene.get()));
}

TEST_F(WindowTest, WhatIsNotOpenYetSaysSo) {
    CMainSceneInfo::instance()->vipLevel = 2;
    auto* window = make<ModelUI>(2, 1);
    EXPECT_FALSE(reads(NotOpenYet, window));
    // Index 3 is interface 98, which has no page. The text belongs to that tab and goes when
    // another is chosen.
    pressTab(window, 3);
    EXPECT_TRUE(reads(NotOpenYet, window));
    pressTab(window, 0);
    EXPECT_FALSE(reads(NotOpenYet, window));
    // The table has no rows for window 9, so the window itself says so.
    EXPECT_TRUE(reads(NotOpenYet, make<ModelUI>(2, 9)));
    ModelUIView::closeAllModelUI();
    EXPECT_FALSE(reads(NotOpenYet, scene.get()));
    openWindow("a window that nobody has added");
    EXPECT_TRUE(reads(NotOpenYet, scene.get()));
}

TEST_F(WindowTest, WindowThatWasLeftForAnotherComesBackOnce) {
    CPublicData& state = *CPublicData::instance();
    auto* left = make<ModelUI>(2, 1);
    pressTab(left, 1);
    tap({190, 255});
    state.setWindowsID(WindowId::Rewards); // it was opened on such a way itself
    // Takes the window out of the scene and remembers its page. Closing the other window then
    // opens a new one at 乙二 instead of the first tab.
    leaveFor(2, 3, WindowId::GuildMembers);
    auto* other = ViewControl::instance()->getModelUI();
    ASSERT_EQ(other->getTabs().size(), 1u);
    EXPECT_FALSE(left->parent());
    take();

    other->dimiss();
    EXPECT_EQ(take(), "end1 row22-2 ");
    // The way back is used up: neither Rewards nor GuildMembers is left, so closing the returned
    // window leads nowhere and a new one starts at its first tab.
    EXPECT_EQ(state.getWindowsID(), 100);
    auto* back = ViewControl::instance()->getModelUI();
    ASSERT_TRUE(back);
    EXPECT_EQ(back->getTabs().size(), 3u);
    EXPECT_TRUE(reads("乙二", back));
    pressTab(back, 2);
    EXPECT_EQ(take(), "hide2 start3 ");
    back->dimiss();
    EXPECT_FALSE(ViewControl::instance()->getModelUI());
    take();
    make<ModelUI>(2, 1);
    EXPECT_EQ(take(), "start1 ");

    // Tab 7 is beyond the three that exist, so the window opens at its first page. That sets the
    // current interface anew, and the same call then finds 乙二.
    state.setCurInterface({2, 1, 2, 7, true, "乙二"});
    make<ModelUI>(2, 1, 2, true, "乙二");
    EXPECT_EQ(take(), "start1 ") << "a tab that isn't there any more";
    make<ModelUI>(2, 1, 2, true, "乙二");
    EXPECT_EQ(take(), "row22-2 ");
}

TEST_F(WindowTest, AJumpFindsItsPageAndLeadsBackOnlyIfAsked) {
    // In window 4 the first tab is locked, and the next two show the same interface.
    auto& pages = CPageData::instance()->pages;
    pages.insert(pages.end(), {{20, 2, 4, "锁", 3, 0, 1, 1, 99, 0},
                               {21, 2, 4, "左", 2, 41, 2, 1, 1, 0},
                               {22, 2, 4, "右", 2, 42, 3, 1, 1, 0},
                               {23, 2, 10, "帮助", 1, 0, 1, 1, 1, 0}});
    // Row 22 must show 右 and not 左, though both use interface 2. Row 20 is locked at level 5, so
    // its window opens at the first tab that is free. Row 3 comes without a window to return to,
    // and window 10 does not lead back even when one is given.
    const struct {
        int row;
        WindowId::Id from;
        std::string shown;
        bool comesBack;
    } jumps[] = {{22, WindowId::Rewards, "右", true},
                 {3, WindowId::None, "乙二", false},
                 {20, WindowId::Rewards, "左", true},
                 {23, WindowId::Rewards, "帮助", false}};
    for (const auto& jump : jumps) {
        make<ModelUI>(2, 3);
        // No row has the number 99, so the jump is refused and the open window stays for the jump
        // that follows.
        EXPECT_FALSE(jumpToPage(99, jump.from));
        EXPECT_TRUE(jumpToPage(jump.row, jump.from));
        EXPECT_EQ(place().name, jump.shown);
        ViewControl::instance()->closeModelLayer();
        EXPECT_EQ(bool(ViewControl::instance()->getModelUI()), jump.comesBack) << jump.shown;
        // Coming back shows 旧, the page of window 3 that was open before the jump. Otherwise the
        // place is still the page jumped to.
        EXPECT_EQ(place().name, jump.comesBack ? "旧" : jump.shown);
        ModelUIView::closeAllModelUI();
    }
}

TEST_F(WindowTest, WindowsCloseFromEverywhere) {
    /** Takes its partner along. */
    struct Pair : ModelUIView {
        bool init() override { return openWith({{"甲", make<Page>}, {"乙", make<Page>}}); }
        // The base finishes its own closing first; the partner is closed from within that notice,
        // so two windows go down in one call.
        void notifyCCModalLayerDidDimiss(CCModalLayer* layer) override {
            ModelUIView::notifyCCModalLayerDidDimiss(layer);
            if (partner) partner->dimiss();
        }
        // Weak, because the partner may be closed and gone before this window hears of its own
        // end.
        Weak<Pair> partner;
    };
    Pair* window = nullptr;
    // The ways refer to the variable window, so they act on the pair that the current round has
    // made.
    const std::function<void()> ways[] = {
        [&] { press(window->getCloseButton().get()); },
        [&] { ModelUIView::closeModelUIByModelID(35); },
        [&] { ModelUIView::closeAllModelUI(); },
        [&] { // a page's answer closes its window
            ByteArray answer;
            answer.write_int16(Page::ClosingReply);
            answer.write_int16(0);
            NetService::Instance()->pushCmd(&answer);
            NetService::Instance()->handleLoop(0);
        },
        [&] {
            // The page is looked up before the question opens, and pressing its yes closes the
            // window lying below the question.
            const auto close = [page = window->childByTag<ModelView>(100)] { page->closeWindow(); };
            press(ask("?", close)->getSureBtn());
        },
    };
    // Many rounds in one scene, so whatever a close leaves behind would reach the next round or
    // the count of children at the end.
    for (int i = 0; i < 50; ++i)
        for (const auto& close : ways) {
            SCOPED_TRACE(&close - ways);
            auto* below = make<Pair>();
            window = make<Pair>();
            window->partner = below;
            window->setModelID(35);
            // A window has the id 29 until it is given another. The upper one now has 35, so the
            // lookup must find the lower one.
            EXPECT_EQ(ModelUIView::getModelUIViewByID(29), below);
            pressTab(window, 1);
            pressTab(window, 0);
            // The first start is the lower window's page, the second the upper one's. The two tab
            // presses then hide 100 and start 101, and go back again.
            EXPECT_EQ(take(), "start100 start100 hide100 start101 hide101 start100 ");
            EXPECT_TRUE(CPublicData::instance()->getIsModalShow());
            close();
            EXPECT_FALSE(CPublicData::instance()->getIsModalShow());
            take();
        }
    EXPECT_EQ(scene->children().size(), 1u); // the rings under the finger
}

TEST_F(WindowTest, KeyboardLiftsTheTopmostWindowAndPutsItBack) {
    auto* window = make<ModelUI>(2, 1);
    const Point place = window->position(), above = place + Point{0, 110};
    // Waits a frame first, because a second call within the same frame is ignored.
    const auto move = [&](bool lift) {
        frames(1);
        ViewControl::instance()->showAnimation(lift, lift ? 110 : 0);
    };
    move(false);
    EXPECT_EQ(window->position(), place);
    move(true);
    ViewControl::instance()->showAnimation(false);
    EXPECT_EQ(window->position(), above) << "two calls in one frame";
    // A window that is already up stays at 110 above its place and is not lifted to 220.
    move(true);
    EXPECT_EQ(window->position(), above);
    // Opened while the first one is up. Lowering must put the lifted window back and not move this
    // one, although it is now the topmost.
    auto* other = make<ModelUI>(2, 3);
    move(false);
    EXPECT_EQ(window->position(), place);
    EXPECT_EQ(other->position(), place);
}
