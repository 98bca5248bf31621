/*
 * Checks the escort of carts from the raw records to the map. Pure tests cover the packets and the
 * reckoning of where a cart stands; the others walk through the map, the page that offers carts
 * and the robbing of other players' carts. Answers can be prepared for the state of the run, 8802,
 * and for the offer, 8803, while other requests reach the sample server unless a test interferes.
 * The server's clock is moved by hand, whereas the cart on screen walks on with the frames that a
 * script plays.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "battle/escort/ChargeDartScene.h"
#include "battle/escort/carts.h"
#include "battle/escort/records.h"
#include "core/data/StatusMessage.h"
#include "core/requests/BattleRequests.h"
#include "core/tables/WorldTables.h"
#include "host/Screen.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"
#include "tests/sample/PlayerTest.h"

namespace {

class EscortTest : public GameTest {
protected:
    EscortTest() {
        // The server's time now moves only by moveClock, so the seconds left of a run do not
        // depend on how fast the test itself goes.
        sample::stopClock();
        sample::tables::load();
    }
    // Entering the scene anew makes it ask for the state of the run, so a prepared summary has to
    // come before this call.
    void arrive() {
        MainSceneController::instance()->replaceMainScene(SceneId::Escort, true);
        play("settle");
    }
    void openOffer() {
        OtherUIModel::showChargeDart();
        play("settle");
    }
    void offer(std::vector<OfferedCart> carts, int routeId) {
        server.mishap(8803, {.body = replyOf(8803, ChargeDartExcort{0, std::move(carts), routeId})});
    }
    // The run always counts as running, even with 0 seconds left. That is the state in which the
    // server has not yet closed a run whose time is up.
    void summarize(int routeId, int secondsLeft, int secondsALeg) {
        ChargeDartTip run;
        run.routeId = routeId;
        run.isRunning = 1;
        run.secondsLeft = secondsLeft;
        run.secondsALeg = secondsALeg;
        server.mishap(8802, {.body = replyOf(8802, run)});
    }
    const CCMPlayer& cart() {
        // The cast is unchecked, so the escort scene has to be the current area: call arrive
        // first.
        return *static_cast<ChargeDartScene*>(MainSceneController::instance()->getArea())->getCart();
    }
    bool hasSent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }

    sample::Player& me = enter("one");
};

using SampleEscort = PlayerTest;

} // namespace

TEST(EscortRecords, AreReadFieldByField) {
    // EE marks bytes that are passed over. Widths differ between neighbours: the level, 05 00,
    // takes two bytes and the grade after it four.
    ByteArray packet = packetOf("61 22 00 00  01 00 00 00  02 00 00 00  03 00 00 00  01 00 "
                                "04 00 00 00  02 00 41 00  EE EE EE EE  EE EE  05 00  EE EE EE EE "
                                "02 00 42 00  EE EE  06 00 00 00  EE EE EE EE  07 00 00 00  01 00 EE");
    const auto page = readReply<ChargeDartData>(packet);
    const ChargeDartDetail& row = page.carts.at(0);
    EXPECT_EQ((std::vector<int>{page.pageCount, row.userId, row.level, row.grade, row.loot}),
              (std::vector{2, 4, 5, 6, 7}));
    EXPECT_EQ(row.name + row.friendName, "AB");

    // The third number, 3, is left out of the comparison below, which goes from 2 straight to 4.
    packet = packetOf("62 22 00 00  01 00 00 00  02 00 00 00  03 00 00 00  04 00 00 00  05 00 00 00 "
                      "06 00 00 00  07 00 00 00  02 00 4E 00");
    const auto run = readReply<ChargeDartTip>(packet);
    EXPECT_EQ((std::vector{run.robberies, run.friendRides, run.routeId, run.isRunning, run.secondsLeft,
                           run.secondsALeg}),
              (std::vector{1, 2, 4, 5, 6, 7}));
    EXPECT_EQ(run.notice, "N");

    packet = packetOf("63 22 00 00  01 00 00 00  01 00  02 00 00 00  03 00 00 00  01 00 EE  04 00 00 00");
    const auto offer = readReply<ChargeDartExcort>(packet);
    EXPECT_EQ((std::vector{offer.carts.at(0).grade, offer.carts.at(0).reward, offer.routeId}),
              (std::vector{2, 3, 4}));

    packet = packetOf("66 22 00 00  EE  02 00 54 00  02 00 39 00");
    const auto robbery = readReply<Robbery>(packet);
    EXPECT_EQ(robbery.tip + "," + robbery.battleId, "T,9");
}

TEST(CartLeg, FollowsFromTheTimeThatIsLeft) {
    // The place in this array is the station's id. The entry at 0 is never a stop, since a next
    // station of 0 ends the route.
    const Point stations[] = {{}, {0, 30}, {30, 60}, {60, 30}, {30, 0}, {0, 60}};
    const auto placeOf = [&](int id) { return stations[id]; };
    // Each station names its successor in the last number: 1, 2, 3, 4, 5 and then the end, so
    // there are four legs.
    const ChartDartLineInfo route{.stations = {{1, 0, 2}, {2, 0, 3}, {3, 0, 4}, {4, 0, 5}, {5, 0, 0}}};
    // Four legs of 30 seconds take 120. With 100 left, 20 have passed: the cart is two thirds of
    // the way from (0, 30) to (30, 60), at (20, 50), with 10 seconds to go. With 90 left it stands
    // exactly on station 2 and already heads for 3. More time than the route needs, 900, puts it
    // at the start. Legs of 1 or 0 seconds put it on its goal with nothing left to walk.
    const struct {
        int left, aLeg;
        Point place;
        int goal, seconds;
        CartLeg::Heading heading;
    } cases[] = {
        {100, 30, {20, 50}, 2, 10, CartLeg::UpRight}, {90, 30, {30, 60}, 3, 30, CartLeg::DownRight},
        {45, 30, {45, 15}, 4, 15, CartLeg::DownLeft}, {10, 30, {10, 40}, 5, 10, CartLeg::UpLeft},
        {900, 30, {0, 30}, 2, 30, CartLeg::UpRight},  {2, 1, {30, 0}, 4, 0, CartLeg::DownLeft},
        {2, 0, {30, 60}, 2, 0, CartLeg::UpRight},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << each.left << " s at " << each.aLeg);
        const CartLeg leg = cartLeg(route, each.left, each.aLeg, placeOf).value();
        EXPECT_NEAR(leg.place.x, each.place.x, 0.01);
        EXPECT_NEAR(leg.place.y, each.place.y, 0.01);
        EXPECT_EQ(leg.goal, stations[each.goal]);
        EXPECT_EQ(leg.seconds, each.seconds);
        EXPECT_EQ(leg.heading, each.heading);
    }
    // There is no leg without time left, without stations, or when a station's successor is not
    // part of the route.
    EXPECT_FALSE(cartLeg(route, 0, 30, placeOf));
    EXPECT_FALSE(cartLeg({}, 10, 30, placeOf));
    EXPECT_FALSE(cartLeg({.stations = {{1, 0, 4}, {2, 0, 0}}}, 10, 30, placeOf)) << "leads off the route";
}

TEST_F(EscortTest, TheCartWalksAndAsksAtEachStationUntilItArrives) {
    arrive();
    EXPECT_FALSE(cart().isVisible());
    play(R"(tap "押镖"
            settle
            tap picture 60216
            tap "出发"
            settle
            refuse "挑选镖车"
            tap 240 160
            refuse "押镖")");
    EXPECT_TRUE(cart().isVisible());
    EXPECT_EQ(cart().getAnimation(), CartLeg::UpRight);

    sample::moveClock(25);
    play("wait 2\nsettle");
    EXPECT_EQ(cart().getAnimation(), CartLeg::DownRight);
    const float before = cart().position().x;
    const int gold = me.main.gold;
    // The server's run is over at once, but the cart must still walk the rest of its way before
    // the arrival is announced.
    sample::moveClock(15);
    play("wait 5\nrefuse \"平安抵达\"");
    EXPECT_GT(cart().position().x, before);
    play(R"(wait 9
            expect "平安抵达"
            expect "00:00:00"
            expect "押镖"
            refuse "立即送达")");
    EXPECT_FALSE(cart().isVisible());
    // The pay grows with the level: 160 gold for each, so a player of level 10 would get 1600.
    EXPECT_EQ(me.main.gold, gold + 160 * me.main.level);
}

TEST_F(EscortTest, FinishingAtOnceAsksAndThenPays) {
    // The arguments are the grade of the cart, the friend and the route, so the run begins without
    // the page that offers carts.
    GameAction::Action8804(1, 0, 1);
    play("settle");
    arrive();
    const int premium = me.main.premium;
    // For this purchase DoType=1 asks for consent and DoType=0 carries it out, the reverse of the
    // order used when the offer is renewed.
    play(R"(tap "立即送达"
            settle
            sent ActionId=1701 Type=4 DoType=1
            tap "确定"
            expect "平安抵达"
            sent ActionId=1701 Type=4 DoType=0)");
    EXPECT_EQ(me.main.premium, premium - 10);
    EXPECT_FALSE(cart().isVisible());
}

TEST_F(EscortTest, WithoutPrivilegesNothingIsSoldAndAnUnknownRouteHasNoCart) {
    // Clears bits 8 and 16 and sets the others. The server and the client each keep the flags, so
    // both have to be changed.
    me.main.flags = CMainSceneInfo::instance()->flags = ~(8u | 16u);
    // Route 77 is in no table. The run still counts as under way, so a new one must be refused
    // although no cart can be drawn.
    summarize(77, 100, 30);
    arrive();
    EXPECT_FALSE(cart().isVisible());
    play(R"(refuse "立即送达"
            tap 165 301
            tap "押镖"
            expect "镖车还在路上")");
    EXPECT_FALSE(hasSent(1701));
}

TEST_F(EscortTest, TheRouteIsDottedWhileTheCartIsOnItsWay) {
    const auto dots = [] { return inReadingOrder(showsPicture(60188)).size(); };
    arrive();
    EXPECT_EQ(dots(), 0u);
    summarize(1, 100, 30);
    arrive();
    EXPECT_GT(dots(), 20u);
    summarize(1, 0, 30);
    arrive();
    EXPECT_EQ(dots(), 0u);

    // A station absurdly far away: drawing the dots must still come to an end and leave the cart
    // visible.
    ChargeDartMapInfo::instance()->stations[1].mapX = INT_MAX;
    summarize(1, 100, 30);
    arrive();
    EXPECT_TRUE(cart().isVisible());
}

TEST_F(EscortTest, ARunThatTheServerEndsLateLeavesNobodyStuck) {
    summarize(1, 2, 20);
    arrive();
    // At the end of its 2 seconds the client asks again and hears of a run that is still on with
    // no time left. The cart disappears, but the button to finish remains.
    summarize(1, 0, 20);
    play("wait 3\nsettle");
    EXPECT_FALSE(cart().isVisible());
    // From here the server answers for itself and knows of no run, so the stale button must lead
    // back to the start and sell nothing.
    server.mishap(8802, {});
    play("tap \"立即送达\"\nexpect \"押镖\"");
    EXPECT_FALSE(hasSent(1701));
}

TEST_F(EscortTest, AnArrivalThatWentUnheardShowsSoonByItself) {
    // The question at arrival fails in two ways, by an answer that is lost and by one that is cut
    // off at 0.
    for (const sample::Mishap& mishap : {sample::Mishap{.drop = true}, {.cut = 0}}) {
        GameAction::Action8804(1, 0, 1);
        play("settle");
        sample::moveClock(38);
        arrive();
        sample::moveClock(2);
        server.mishap(8802, mishap);
        // The failure must stay silent and leave the old state on the page; a later attempt,
        // within the 11 seconds below, finds the arrival.
        play("wait 3\nsettle\nrefuse \"忽 略\"\nexpect \"立即送达\"");
        server.mishap(8802, {});
        play("wait 11\nsettle\nexpect \"押镖\"");
    }
}

TEST_F(EscortTest, TheRunStartsWithWhatThePageShows) {
    // Only the client sees this offer. The server keeps its own, so it refuses grade 5 in the end,
    // and the page has to stay open. Cancelling the choice of a friend must send FriendUserID=0.
    offer({{5, 700}, {9, 1}}, 2);
    openOffer();
    play(R"(expect "水路"
            tap "出发"
            expect "请先挑选一辆镖车")");
    EXPECT_FALSE(hasSent(8804));
    play(R"(wait 11
            tap picture 60223
            expect "鎏金镖车"
            tap "邀请"
            settle
            tap "沈砚"
            tap "取消"
            refuse "沈砚"
            tap "出发"
            expect "镖局没有这样的镖车"
            sent ActionId=8804 DartLv=5 FriendUserID=0 Line=2
            expect "挑选镖车")");
}

TEST_F(EscortTest, ANewOfferKeepsThePlaceAndTheRouteThatWereChosen) {
    // Renewing takes two steps, DoType=0 to ask the price and DoType=1 to pay; the last tap closes
    // the message.
    const std::string renew = R"(wait 0.5
                                 tap "换一批"
                                 settle
                                 sent ActionId=8805 DoType=0
                                 tap "确定"
                                 settle
                                 sent ActionId=8805 DoType=1
                                 tap 240 160
                                 )";
    offer({{1, 100}, {2, 200}}, 77);
    openOffer();
    play(R"(expect "山道"
            tap picture 60207
            tap picture 60308
            tap picture 60155 2
            tap "确定")");
    // The second place stays chosen although it now holds grade 4, and the route stays 水路 although
    // the offer names 1.
    offer({{1, 100}, {4, 400}}, 1);
    play(renew + "expect \"紫檀镖车\"\nexpect \"400\"\nexpect \"水路\"");
    // With a single cart the chosen second place is gone. It must not come back when the next
    // offer has two again, so starting asks for a choice.
    offer({{1, 100}}, 1);
    play(renew + "refuse \"紫檀镖车\"");
    offer({{1, 100}, {4, 400}}, 1);
    play(renew + "tap \"出发\"\nexpect \"请先挑选一辆镖车\"");
}

TEST_F(EscortTest, OnlyARunThatHasBegunUnheardClosesItsPage) {
    openOffer();
    play("tap \"换一批\"\nsettle");
    // Both answers are lost. After the renewal the page stays, as its carts can still be tapped;
    // after the start it closes, since the run may have begun.
    for (const int action : {8804, 8805}) server.mishap(action, {.drop = true});
    play(R"(tap "确定"
            settle
            tap "忽 略"
            settle
            wait 0.5
            tap picture 60216
            tap "出发"
            settle
            tap "忽 略"
            settle
            wait 0.5
            refuse "出发")");
}

TEST_F(EscortTest, ARobButtonKeepsItsRowAndATipAloneStartsNoBattle) {
    arrive();
    // The robbery brings a tip but no battle id, so no battle may be fetched.
    server.mishap(8806, {.body = replyOf(8806, Robbery{.tip = "来晚了"})});
    // The second button on the second page must name the player of its own row, 918, and the list
    // must still be there afterwards.
    play(R"(tap "青萝关"
            settle
            sent ActionId=8801 PageSize=5 PageIndex=0 SID=2
            expect "藤蔓里常有眼睛"
            tap picture 60155 2
            settle
            sent ActionId=8801 PageSize=5 PageIndex=1 SID=2
            tap "劫镖" 2
            expect "来晚了"
            sent ActionId=8806 AUserID=918
            settle
            expect "半夏")");
    EXPECT_FALSE(hasSent(8300));
}

TEST_F(EscortTest, TheGuideLeadsToTheStartAndOnceACartIsUnderWayHome) {
    // True if the guide's mark encloses the given title. It enters the scene anew each time, so a
    // summary prepared between two calls takes effect.
    const auto marked = [this](const char* title) {
        arrive();
        const auto mark = guideMark();
        return mark && mark->control.contains(*reachTopmost(showsText(title)));
    };
    me.main.guideIndex = CMainSceneInfo::instance()->guideIndex = EscortGuide;
    EXPECT_TRUE(marked("押镖"));
    summarize(1, 100, 20);
    EXPECT_TRUE(marked("离开"));
}

TEST_F(EscortTest, ARefusedRunIsMarkedNoMoreUntilThePageOpensAnew) {
    me.main.guideIndex = CMainSceneInfo::instance()->guideIndex = EscortGuide;
    // The refusal must take the mark away for as long as this page is open, even when a cart is
    // tapped again; otherwise the guide would insist on a step that cannot succeed.
    server.mishap(8804, {.body = replyOf(8804, StatusMessage{0, "镖局歇业"})});
    openOffer();
    play(R"(tap picture 60216
            expect "跳过"
            tap "出发"
            expect "镖局歇业"
            wait 4
            refuse "跳过"
            tap picture 60216
            refuse "跳过")");
    openOffer();
    EXPECT_TRUE(guideMark());
}

TEST_F(EscortTest, OnlyItsOwnGuideMarksTheCarts) {
    me.main.guideIndex = CMainSceneInfo::instance()->guideIndex = EscortGuide;
    // While the guide is on, taps beside the marked step have no effect: renewing sends no 8805,
    // and only the marked cart and the start go through.
    openOffer();
    play(R"(tap picture 60225
            refuse "粗木镖车"
            tap picture 60216
            tap "换一批"
            tap "出发"
            settle)");
    EXPECT_FALSE(hasSent(8805));
    EXPECT_TRUE(hasSent(8804));
}

TEST_F(SampleEscort, ACartIsRobbedOnceAndTriesRunOutUntilOneIsBought) {
    // A robbery counts as done when the answer carries a battle id; a refusal leaves it empty.
    const auto rob = [&](int userId) { return !ask<Robbery>(8806, {{"AUserID", userId}}).battleId.empty(); };
    const int gold = me.main.gold;
    EXPECT_TRUE(rob(916));
    EXPECT_EQ(me.main.gold, gold + 240);
    EXPECT_FALSE(rob(916));
    // These two and 916 make three robberies. The refused second attempt on 916 has not cost a
    // try, or 918 would fail here. The fourth cart, 907, needs a try that is bought first.
    EXPECT_TRUE(rob(909) && rob(918));
    EXPECT_FALSE(rob(907));
    EXPECT_EQ(ask<StatusMessage>(1701, {{"Type", 3}, {"DoType", 0}}).status, 1);
    EXPECT_TRUE(rob(907));
}
