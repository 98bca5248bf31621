/*
 * Plays the log window and the loading scene against the test server. The log fixture answers a
 * 1005 request with a hand-made record, or a test fills LogInfoData directly, and the script then
 * taps through what appears. LoadingTest builds on that fixture and swaps the areas for one that
 * counts how often it is made. The place of the player lives in the shared CPublicData, so the
 * fixture sets it before anything is played.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/windows/ModelUI.h"
#include "core/data/CPublicData.h"
#include "core/data/LogInfoData.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/InterfaceTables.h"
#include "core/text/CCLocalizedString.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

class LogTest : public GameTest {
protected:
    LogTest() {
        sample::tables::load();
        UIViewControll::instance(); // it hears the log
        CPublicData::instance()->setCurId(2014);
    }
    // The answer has to be swapped before the request leaves, and settling afterwards gives the
    // window time to open.
    void openLog(std::vector<LogInfoType> types) {
        // It comes in place of another answer.
        server.mishap(1005, {.body = replyOf(9200, LogInfoData{.types = std::move(types)})});
        GameAction::Action1005();
        play("settle");
    }
    static ModelUIView* window() { return ModelUIView::getModelUIViewByID(29); }

    sample::Player& player = enter("one");
};

TEST_F(LogTest, EntriesAboveTheVipLevelTakeNoRowAndEachButtonOpensItsOwn) {
    CMainSceneInfo::instance()->vipLevel = 3;
    LogInfoType functions = {2};
    // The number is both in the title and in the third field, so entry 11 reads 第11号 and a title
    // on screen tells which entry got a row.
    for (const int number : {11, 1, 3, 2, 9, 5, 12, 10})
        functions.details.push_back({"第" + std::to_string(number) + "号", "", number});
    openLog({functions});
    play(R"(tap "功能"
            expect "第12号"
            refuse "第11号"
            refuse "第3号"
            refuse "第10号"
            tap "开始" 3
            expect "还不能开启"
            wait 4
            tap picture 60155 2
            tap "合成说明"
            settle
            tap "功能"
            refuse "第12号"
            tap "开始"
            settle
            refuse "第10号")");
    EXPECT_TRUE(window() && window()->childByTag(52)) << "the warehouse";
}

TEST_F(LogTest, NoKindsOpenNoWindowAndThePlaceOnScreenIsNotTravelledTo) {
    MainSceneController::instance()->replaceMainScene(2014, true);
    openLog({});
    EXPECT_FALSE(window());
    // The entry leads to 2014, where the player already stands, so the tap brings a message and
    // leaves the window open.
    openLog({{1, {{"这里", "", 2014}}}});
    play("tap \"去处\"\ntap \"前往\"\nexpect \"" + std::string(CCLocalizedString("T_A_YZCJZHONG")) + "\"");
    EXPECT_TRUE(window());
}

TEST_F(LogTest, TheMailWindowShowsTheFirstTwoKindsOrItsHint) {
    LogInfoData::instance()->types = {{1, {{"远方", "", 2015}}}};
    auto& pages = CPageData::instance()->pages;
    // Interface 18 shows the first kind and 19 the second. Just one kind is filled in, so 19 falls
    // back to the hint.
    pages.insert(pages.end(), {{1, 2, 20, "去处", 18, 0, 4, 1, 1, 0}, {2, 2, 20, "功能", 19, 0, 4, 2, 1, 0}});
    auto* mail = make<ModelUI>(2, 20);
    play("settle\ntap \"去处\"\nexpect \"远方\"");
    mail->setMenuItemView(19, 4, 0);
    play("refuse \"远方\"\nexpect \"" + std::string(CCLocalizedString("T_A_MYSJU")) + "\"");
}

class LoadingTest : public LogTest {
protected:
    LoadingTest() {
        // The game's own area of scene type 2 has to go first, since adding another for that type
        // throws.
        clearAreas();
        addAreas({{.sceneType = 2, .create = [this] { return ++built, make<ModelLayer>(); }}});
        CHelpTipsInfoData::instance()->helpTips = {{1, "多喝热茶"}};
    }
    static int place() { return CPublicData::instance()->getCurId(); }
    int built = 0;
};

TEST_F(LoadingTest, ItEndsInTheSceneOrWhereThePlayerWas) {
    play(R"(open loading 2015
            expect "多喝热茶"
            sent ActionId=5001 TransmitID=2015
            settle
            refuse "多喝热茶")");
    EXPECT_EQ(place(), 2015);
    play("open loading 7777\nexpect \"还没有这个地方\"\nrefuse \"多喝热茶\"\nsent ActionId=5001");
    EXPECT_EQ(place(), 2015);

    CHelpTipsInfoData::instance()->helpTips.clear();
    // Without a target no 5001 request is made and the player stays at 2015. The count of 3 is one
    // scene for each loading: 2015, the refused 7777 and this one.
    play("open loading\nsettle");
    EXPECT_FALSE(server.sent({{"ActionId", "5001"}}));
    EXPECT_EQ(std::tuple(place(), built), std::tuple(2015, 3));
}

TEST_F(LoadingTest, WithoutAnAnswerItGoesOnAfterHalfAMinute) {
    // Once play has settled the player is still at 2014; the change to 2015 comes from the wait
    // alone, without any reply.
    server.mishap(5001, {.drop = true});
    play("open loading 2015\nsettle");
    EXPECT_EQ(place(), 2014);
    play("wait 30\nrefuse \"多喝热茶\"");
    EXPECT_EQ(place(), 2015);
}

} // namespace
