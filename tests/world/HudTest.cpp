/*
 * Runs the display over a city against the sample server and looks at it as a player would, by
 * texts, pixels and taps. A test changes me.main, the player as the server knows it, and refresh()
 * brings that to the client, whose own copy is CMainSceneInfo. press() taps and waits for the
 * replies, and window() tells which page opened and closes it again. Some tests write to the
 * client's data directly, to set up a case without asking the server.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/guide/TaskTab.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CPublicData.h"
#include "sample/server/display.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"
#include "tests/toolkit/ServerStage.h"
#include "world/World.h"
#include "world/hud/MainSceneView.h"

using namespace sample;

namespace {

constexpr int City = 2014, OtherCity = 2015, HeroCity = 1001;
const DisplayFlags all{1, 1, 1, 1, 1, 1, 1, 1, 1, 1};

/** A player of the sample world in a bare city, under the whole display. */
class HudTest : public ServerStage {
protected:
    void SetUp() override {
        ServerStage::SetUp();
        MainSceneController::purgeInstance();
        CPublicData::freeInstance();
        addWorld();
        // The areas registered so far give way to bare layers. That leaves the city black where
        // the display draws nothing, which the pixel checks rely on.
        clearAreas();
        addAreas({{.sceneType = 2, .create = make<ModelLayer>, .display = all},
                  {.sceneType = 0, .create = make<ModelLayer>, .display = all}});
        CSmallSceneData::instance()->scenes = tables::scenes;
        CCutScreenData::instance()->exits = tables::exits;
        CStatusData::instance()->statuses = tables::statuses;
        CButtonCfgData::instance()->buttons = tables::buttons;
        CPageData::instance()->pages = tables::pages;
        *CMainSceneInfo::instance() = me.main;
        go(City);
    }
    void TearDown() override {
        MainSceneController::purgeInstance();
        ServerStage::TearDown();
    }
    void go(int scene) {
        MainSceneController::instance()->replaceMainScene(scene, false);
        settle();
    }
    /** Until all requests are answered. */
    void settle() {
        // Frames run before busy() is first asked and again after each round, so a request sent in
        // answer to a reply is waited for as well.
        for (frames(2); NetService::Instance()->busy(); frames(1)) {
            while (NetService::Instance()->isTransferring()) // no game time passes, however slow the machine
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            NetService::Instance()->handleLoop(0);
        }
    }
    /** The display hears how the player is now. */
    void refresh() {
        UIViewControll::updataAllData();
        settle();
    }
    void press(Point place) {
        tap(place);
        settle();
    }
    void press(const std::string& text) {
        const Node* node = find(text, scene);
        // A failed assertion leaves only this helper. The test itself goes on without the press,
        // so later failures may just be a result of this one.
        ASSERT_TRUE(node) << text;
        press(node->windowPoint(Rect({}, node->contentSize()).center()));
    }
    bool reads(const std::string& text) const { return find(text, scene); }
    /** The topmost visible node with this text. */
    static const Node* find(const std::string& text, const Node* below) {
        // A hidden node hides all below it, so a text in a closed menu does not count as read.
        if (!below->isVisible()) return nullptr;
        // Later children lie on top, so they are searched first, and a node's own text comes after
        // those of its children.
        for (auto child = below->children().rbegin(); child != below->children().rend(); ++child)
            if (const Node* found = find(text, child->get())) return found;
        // A part of the text is enough: a long notice is found by a few of its words, and a text
        // expected to be absent must not occur inside any other.
        return below->shownText().find(text) != std::string::npos ? below : nullptr;
    }
    Color colorAt(Point place) {
        screen.draw();
        return screen.at(place);
    }
    /** The page of the window that has opened, which is closed; 0 without one. */
    static int window() {
        // The page and the flag are read before closing. The page alone would not do, as it is
        // returned only when a window is really shown.
        const auto place = CPublicData::instance()->getCurInterface();
        const bool isOpen = CPublicData::instance()->getIsModalShow();
        ModelUIView::closeAllModelUI();
        return isOpen ? place.page : 0;
    }

    // A reference to the server's player, so what a test assigns here is what the next reply
    // contains.
    sample::Player& me = enter("one");
};

} // namespace

TEST_F(HudTest, NoNumberFromTheServerOverflows) {
    me.main.lookFace = INT_MIN; // the header subtracts from it, which the sanitizer would not survive
    me.main.roleName = "无面";
    refresh();
    EXPECT_TRUE(reads("无面"));
}

TEST_F(HudTest, HeaderAndMoneyFollowThePlayer) {
    const struct {
        int gold;
        const char* shown;
    } sums[] = {{99999, "99999"}, {100000, "10万"}, {109999, "10万"}, {110000, "11万"}};
    // Gold is written in full up to 99999 and from then on in units of 10000, rounded down: 109999
    // / 10000 gives 10, and only 110000 gives 11.
    for (const auto& [gold, shown] : sums) {
        me.main.gold = gold;
        refresh();
        EXPECT_TRUE(reads(shown)) << gold;
    }
    // updateEMoney takes a difference, so the present sum is subtracted to arrive at exactly
    // 3000000. Unlike gold, this sum is not shortened.
    UIViewControll::updateEMoney(3000000 - me.main.premium);
    EXPECT_TRUE(reads("3000000"));

    const Point barStart{60, 292}, secondVipDigit{45, 312};
    me.main.vipLevel = 9;
    me.main.unreadMail = 0;
    refresh();
    const Color filled = colorAt(barStart), oneDigit = colorAt(secondVipDigit);
    me.main.vipLevel = 11;
    // Just under one percent: with an expNext of 1000 this would be 9, or 0.9 percent. The pixel
    // at the start of the bar must then differ from the filled one taken before.
    me.main.exp = me.main.expNext / 100 - 1;
    me.main.roleName = "江边";
    refresh();
    EXPECT_NE(colorAt(barStart), filled) << "no bar below one percent";
    EXPECT_NE(colorAt(secondVipDigit), oneDigit);
    EXPECT_TRUE(reads("江边"));

    // This point lies just outside the letter at rest and is covered only when it grows. It is
    // black at first, covered after 32 frames and black again after 62.
    const Point besideMail{34.6f, 250};
    me.main.unreadMail = 1;
    refresh();
    EXPECT_EQ(colorAt(besideMail), Black);
    frames(32);
    EXPECT_NE(colorAt(besideMail), Black) << "the letter beats";
    frames(30);
    EXPECT_EQ(colorAt(besideMail), Black);
    // Stops near the largest size of the next beat, so that reading the mail has to bring the
    // letter back to rest and not merely stop it.
    frames(30);
    me.main.unreadMail = 0;
    refresh();
    EXPECT_EQ(colorAt(besideMail), Black) << "read at its largest";

    const Point head{32, 295}, mail{23, 250}, vip{215, 302};
    press(head);
    EXPECT_TRUE(reads("人物信息"));
    press("关闭");
    EXPECT_FALSE(reads("人物信息"));
    press(mail);
    EXPECT_EQ(window(), 20);
    press(vip);
    EXPECT_EQ(window(), 27);
}

TEST_F(HudTest, TheHeaderShowsAnyLevelAtFirstAndOnlyNewOnesBelowAThousand) {
    const auto levelUp = [this](int level) {
        me.main.level = level;
        refresh();
        return reads(std::to_string(level));
    };
    EXPECT_TRUE(levelUp(999));
    EXPECT_FALSE(levelUp(1234));
    // With true, the city is built anew although the player is already there. The new header takes
    // 1234, which the refresh above did not show.
    MainSceneController::instance()->replaceMainScene(City, true);
    EXPECT_TRUE(reads("1234"));
}

TEST_F(HudTest, StaminaIsOfferedAndBoughtUntilNoneIsLeft) {
    const Point plus{159, 284};
    press(plus);
    EXPECT_TRUE(reads("花费20晶币，恢复50点体力？\n今天还可以购买5次"));
    // Uses up the earlier requests for the player's data, so that the one found below was sent
    // because of the purchase.
    while (server.sent({{"ActionId", "1005"}})) {
    }
    press("确定");
    EXPECT_TRUE(reads("操作成功"));
    EXPECT_TRUE(server.sent({{"ActionId", "1005"}}));
    EXPECT_EQ(CMainSceneInfo::instance()->strength, 64 + 50);
    EXPECT_TRUE(reads("680"));

    press(plus);
    press("提高上限");
    EXPECT_TRUE(reads("花费10000金币，体力上限提高10点？"));
    // The offer has given way to the question. The question's own wording has these two words the
    // other way round, so it is not found by mistake.
    EXPECT_FALSE(reads("提高上限"));
    // No refresh() follows, so the display has not been told that the gold is gone when the
    // purchase is confirmed.
    me.main.gold = 0;
    press("确定");
    EXPECT_TRUE(reads("金币不足"));

    // All five purchases of the day are used. The button must then send nothing, yet leave the
    // offer open, as the cancel button is still needed to close it.
    me.part<sample::StaminaPurchases>().count = 5;
    press(plus);
    while (server.sent({{"ActionId", "3202"}})) {
    }
    press("确定");
    EXPECT_FALSE(server.sent({{"ActionId", "3202"}}));
    press("取消");
    EXPECT_FALSE(reads("购买体力"));
}

TEST_F(HudTest, LatestStatusesTellAboutThemselves) {
    constexpr int Unknown = 99;
    me.main.statusList.clear();
    // The id also serves as the number of times left, which shows who is first: "7次" belongs to
    // the last status of the list. 3725 seconds are 1 hour, 2 minutes and 5 seconds, hence
    // 01:02:05.
    for (const int id : {1, 2, 3, 4, 5, Unknown, 6, 7}) me.main.statusList.push_back({id, 3, 0, id, 3725});
    refresh();
    EXPECT_EQ(UIViewControll::find(RoleState)->children().size(), 5u);
    const Point first{54, 250}, fifth{154, 250};
    press(first);
    EXPECT_TRUE(reads("恢复得更快"));
    EXPECT_TRUE(reads("01:02:05\n还有7次"));
    // A second tap replaces the text of the first, and four seconds later the new one has gone by
    // itself.
    press(fifth);
    EXPECT_TRUE(reads("伤害减少一成"));
    EXPECT_FALSE(reads("恢复得更快"));
    frames(4 * 60);
    EXPECT_FALSE(reads("伤害减少一成"));
}

TEST_F(HudTest, FeaturesOpenWithThePlayersLevel) {
    const Point battles{260, 302}, tower{350, 302}, fairArena{215, 257};
    me.main.level = 10;
    refresh();
    MainSceneController::instance()->replaceMainScene(City, true); // what was open stays so till then
    press(tower);
    EXPECT_TRUE(reads("12级才能登上"));
    frames(4 * 60); // the notice goes
    press(fairArena);
    EXPECT_EQ(window(), 30);

    // A rise takes effect with the refresh alone, whereas the low level above needed the city to
    // be built anew.
    me.main.level = 40;
    refresh();
    press(tower);
    EXPECT_EQ(window(), 26);
    press(battles);
    EXPECT_EQ(window(), 11);
}

TEST_F(HudTest, SideMenuOpensThePlayersWindowsAndSlidesAway) {
    DisplayPiece* piece = UIViewControll::getMainScene();
    const Node* strip = piece->children().front().get();
    CCScrollMenu* menu = static_cast<MainSceneView*>(piece)->getScrollMenu();
    addWindows({{"settings", [this](int) { notes += "settings"; }}});
    // Set in the client's copy, as the menu item decides by it: without a gang item 1 opens page
    // 28, with one page 29.
    CMainSceneInfo::instance()->gangId = 0;
    std::vector<int> opened;
    for (int i = 0; i < 8; ++i) {
        menu->setMenuItemSelected(i, true);
        opened.push_back(window());
    }
    EXPECT_EQ(take(), "settings");
    // The first item gives 0 because it opens the window registered above, which only leaves a
    // note, and not a page.
    EXPECT_EQ(opened, (std::vector{0, 28, 5, 7, 6, 25, 4, 2}));
    CMainSceneInfo::instance()->gangId = 3;
    menu->setMenuItemSelected(1, true);
    EXPECT_EQ(window(), 29);

    const Point toggle{460, 305}, bag{457, 260};
    press(toggle);
    frames(30);
    EXPECT_FALSE(strip->isVisible());
    // Three presses without a pause mean open, close, open. The strip has to turn round in the
    // middle of its way and still end exactly at 0.
    press(toggle);
    press(toggle);
    press(toggle); // from wherever it is
    frames(30);
    EXPECT_EQ(strip->position().y, 0);
    // The tap goes through the screen this time, so it also proves that the items lie where the
    // strip has come to rest.
    press(bag);
    EXPECT_EQ(window(), 2);
    piece->checkShowScrolMenu(false);
    frames(30);
    EXPECT_FALSE(strip->isVisible());
    // The strip is hidden at this point, yet the button for the guide must still take a touch. An
    // index without a button gives null.
    const Node* button = piece->guideButton(3);
    EXPECT_TRUE(button->isTouchedAt(button->windowPoint({20, 20})));
    EXPECT_FALSE(piece->guideButton(4));
}

TEST_F(HudTest, SignsAndTheGateLeadToOtherScenes) {
    constexpr int Nowhere = 5;
    // The first sign has to come from the third row: the scene in the first row does not exist
    // here, and the second row starts from another city.
    CCutScreenData::instance()->exits = {
        {City, 0, Nowhere}, {OtherCity, 0, City}, {City, 0, HeroCity}, {HeroCity, 0, City}};
    MainSceneController::instance()->replaceMainScene(City, true);
    const Point firstSign{300, 20}, gate{415, 18};
    press(gate);
    EXPECT_EQ(CPublicData::instance()->getCurId(), City) << "there is none at home";
    frames(30);
    // The second tap comes two frames after the first, when the hero city has just appeared with
    // its sign back at the same place. It must not send the player home again. press() is avoided
    // because it would wait too long between the taps.
    for (int hastyTap = 0; hastyTap < 2; ++hastyTap) {
        director.touches().began(0, firstSign);
        director.touches().ended(0, firstSign);
        frames(2);
        EXPECT_EQ(CPublicData::instance()->getCurId(), HeroCity);
    }
    frames(30);
    EXPECT_NE(colorAt(firstSign), Black) << "the way back";
    press(gate);
    EXPECT_EQ(CPublicData::instance()->getCurId(), City);
}

TEST_F(HudTest, GuideMarkGoesWithThePage) {
    CBeginGuidMessData::instance()->messages = tables::guideMessages;
    CPublicData::instance()->setGuideIndex(1);
    CPublicData::instance()->setGuideStepIndex(2);
    Node* tower = UIViewControll::getCommonWorld()->guideButton(WorldButton::Tower);
    TaskTab::instance()->setArrowByNode(tower);
    // Marking the same control again must replace the mark. One left over would still be read at
    // the end of the test.
    TaskTab::instance()->setArrowByNode(tower, 60346);
    EXPECT_TRUE(reads("选择第一个关卡"));

    constexpr Size Wide{210, 60};
    Node* control = Layer::create();
    control->setContentSize(Wide);
    // The control covers 135 to 345 across and 130 to 190 up, with its middle at 240, 160. That
    // leaves 135 on each side, so the text has to go above or below, more than 30 from the middle.
    control->setPosition(135, 130); // the middle of the screen, without room for the text on either side
    scene->addChild(control);
    TaskTab::instance()->setArrowByNode(control);
    const Node* text = find("选择第一个关卡", scene);
    const Point middle = text->windowPoint(Rect({}, text->contentSize()).center());
    EXPECT_GT(std::abs(middle.y - 160), Wide.height / 2);
    TaskTab::instance()->setArrowByNode(tower);

    // Counted while the mark is up, so a smaller number after the press shows that its nodes are
    // gone and not just hidden.
    const size_t marked = scene->children().size();
    addPages({{66, make<ModelView>}});
    press(tower->windowPoint({20, 20}));
    EXPECT_EQ(window(), 26) << "the control can be pressed";
    EXPECT_FALSE(reads("选择第一个关卡"));
    EXPECT_LT(scene->children().size(), marked);
}
