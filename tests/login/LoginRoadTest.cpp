/*
 * Drives the way from the server list through login and loading into the game while the sample
 * server drops, delays or replaces answers. A typical test sets a mishap for an action, logs in,
 * waits until the request is out and then plays what the player sees. Setting an empty mishap lets
 * the next attempt succeed. 20004 comes before 20005; the tables from 9000 on and 1005 follow
 * while the game loads.
 */
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/TaskTab.h"
#include "core/GameApplication.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "core/data/LogInfoData.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "core/requests/GameAction.h"
#include "core/tables/ConfigTable.h"
#include "core/tables/TableVersions.h"
#include "login/LoginEvents.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** Everything that can go wrong between the first screen and the game. */
class LoginRoadTest : public GameTest {
protected:
    void login(const std::string& account) {
        start(account);
        play("settle\ntap \"进入\"");
    }
    /** An old server's answer that nobody reads while the game loads, as though none came. */
    const sample::Mishap unheard{.body = std::string(packetOf("F1 03 00 00").written())};
    // A request that matches is used up, so a second call is true only if another one was sent.
    bool hasSent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }
};

TEST_F(LoginRoadTest, ALostAnswerLetsThePlayerTryAgain) {
    for (const int action : {20004, 20005}) {
        server.mishap(action, {.drop = true});
        login("one");
        // The second tap must fail with the same alert, so a failed attempt has to release
        // whatever keeps further taps out.
        play("expect \"亲，您当前网络不给力哦\"\ntap \"忽 略\"\nwait 0.5\ntap \"进入\"\n"
             "expect \"亲，您当前网络不给力哦\"");
        server.mishap(action, {});
        play("tap \"重 登\"\nsettle\ntap \"进入\"\nexpect \"百炼坊\"");
    }
}

TEST_F(LoginRoadTest, ThePlayerWaitsUntilTheRoleIsIn) {
    server.mishap(20005, {.delay = 0.5});
    login("one");
    while (!hasSent(20005)) play("wait 0.02");
    EXPECT_TRUE(waitLayer.isOpen()) << "a second tap would log in again";
    play("expect \"百炼坊\"\nsettle");
    EXPECT_FALSE(waitLayer.isOpen());
}

TEST_F(LoginRoadTest, ALateAnswerEntersNobodyElsewhere) {
    server.mishap(20004, {.delay = 0.5});
    login("one");
    while (!hasSent(20004)) play("wait 0.02");
    waitLayer.close(); // as an alert does
    // The first request is already out with its short delay, so this one counts for the second
    // tap. After one second the first answer has come and must not lead on; the second, for area2,
    // takes 1.5 seconds and does.
    server.mishap(20004, {.delay = 1.5});
    play("tap \"进入\" 2\nwait 1");
    EXPECT_FALSE(hasSent(20005)) << "the first answer is there";
    play("expect \"百炼坊\"\nsent ActionId=20005 server=area2");
}

TEST_F(LoginRoadTest, ARefusedPlayerReadsWhyAndStays) {
    login("locked");
    play("expect \"登录失败\"\nwait 4\nrefuse \"登录失败\"\ntap \"进入\"\nexpect \"登录失败\"");
}

TEST_F(LoginRoadTest, AnEndedLoginTakesItsListOfRolesAlong) {
    login("three");
    play("expect \"小山茶.Lv35\"");
    // Ending the login has to close the open list of roles. The next tap brings it back, and until
    // a role is tapped no 20005 may go out.
    LoginEvents::freeInstance();
    play("wait 0.5\nrefuse \"小山茶.Lv35\"\ntap \"进入\"\nexpect \"小山茶.Lv35\"");
    EXPECT_FALSE(hasSent(20005));
    play("tap \"小山茶.Lv35\"\nexpect \"百炼坊\"");
    EXPECT_EQ(CMainSceneInfo::instance()->roleName, "小山茶");
}

TEST_F(LoginRoadTest, OnlyTheSameRoleKeepsItsChoices) {
    const auto enter = [&](const std::string& role) {
        play("settle\ntap \"进入\"\ntap \"" + role + "\"\nexpect \"百炼坊\"\nsettle");
        // Entering as a new role sets the flag to true; this reads it and leaves false. If the
        // next entry keeps the false, the choices survived and enter returns true.
        return !std::exchange(HistoryData::instance()->askBeforePaidChat, false);
    };
    start("three");
    EXPECT_FALSE(enter("小山茶.Lv35"));
    GameApplication::getGameApplication().reLogin();
    EXPECT_TRUE(enter("小山茶.Lv35"));
    GameApplication::getGameApplication().reLogin();
    EXPECT_FALSE(enter("林深见鹿.Lv52"));
}

TEST_F(LoginRoadTest, AnExpiredSessionLeadsBackAndLeavesNothing) {
    login("one");
    play("expect \"百炼坊\"\nsent ActionId=20005");
    sample::forgetPlayers();
    GameAction::Action1005();
    play("expect \"登录超时\"\ntap \"确定\"\nsettle\nexpect \"服务器列表\"\nrefuse \"登录超时\"");
    EXPECT_EQ(CPublicData::instance()->getLoginGame(), 0);
    EXPECT_EQ(NetService::Instance()->getSessionID(), "");

    play("tap \"进入\"\nexpect \"百炼坊\"\nsent ActionId=20005");
    // The tables of the first login are still saved and their versions haven't risen, so they
    // aren't fetched again, while 9000 and 1005 are.
    for (const ConfigTable& table : configTables) EXPECT_FALSE(hasSent(table.id)) << "nothing is new";
    play("sent ActionId=9000\nsent ActionId=1005");
}

TEST_F(LoginRoadTest, ReLoginRunsOnceAndStopsTheLoading) {
    server.mishap(9003, {.delay = 5});
    login("one");
    while (!hasSent(9003)) play("wait 0.02");
    // Uses up all requests so far, so that the checks below see just what reLogin causes.
    while (server.sent({})) {
    }
    GameApplication::getGameApplication().reLogin();
    // This call must add nothing to the first: one 21006 goes out and then no more, not even from
    // the loading that 9003 had held up.
    GameApplication::getGameApplication().reLogin();
    play("settle\nwait 1\nsent ActionID=21006");
    EXPECT_FALSE(server.sent({}));
}

TEST_F(LoginRoadTest, LoadingThatFailsLeadsBackToTheLogin) {
    const ByteArray message = packetOf("00 00 00 00 04 00 F4 7E A4 62");
    const struct {
        int action;
        sample::Mishap mishap;
        const char* steps;
    } cases[] = {
        {9000, unheard, "wait 28\nrefuse \"重 登\"\nexpect \"载入未能完成\""},
        {9003, {.drop = true}, "tap \"忽 略\"\nexpect \"载入未能完成\"\nwait 0.5\ntap 5 5\nwait 5"},
        {9004, {.body = std::string(message.written())}, "expect \"维护\""},
        {1005, unheard, "wait 28\nrefuse \"重 登\"\nexpect \"载入未能完成\""},
        {1005, {.body = "<html>502</html>"}, "expect \"亲，您当前网络不给力哦\""},
    };
    // Each case ends on the server list, from where the next one can start. With an answer that
    // nobody reads, the alert is still absent after 28 seconds and comes later, so the time limit
    // lies beyond that.
    for (const auto& [action, mishap, steps] : cases) {
        server.mishap(action, mishap);
        login("one");
        while (!hasSent(action)) play("wait 0.02");
        play(steps);
        server.mishap(action, {});
        play("tap \"重 登\"\nsettle\nexpect \"服务器列表\"");
    }
    play("tap \"进入\"\nexpect \"百炼坊\"");
}

TEST_F(LoginRoadTest, WhatTheGameLoadsIsAskedForAgainAfterWhatCameInItsPlace) {
    for (const int action : {9000, 9003, 1005}) {
        SCOPED_TRACE(action);
        // The answer is well formed but belongs to 9200, so it must not pass for the awaited one;
        // the loading has to ask once more.
        server.mishap(action, {.body = replyOf(9200, LogInfoData{})});
        login("one");
        while (!hasSent(action)) play("wait 0.02");
        server.mishap(action, {});
        play("expect \"百炼坊\"");
        for (const auto& file : std::filesystem::directory_iterator(folder.path))
            std::filesystem::remove_all(file); // or the tables wouldn't be asked for
    }
}

TEST_F(LoginRoadTest, ALateTableTakesTheAlertAway) {
    server.mishap(9003, unheard);
    server.mishap(9004, unheard);
    login("one");
    while (!hasSent(9003)) play("wait 0.02");
    play("wait 30\nexpect \"重 登\"");
    server.mishap(9003, {});
    // The table arrives when the alert is already up. Loading goes on to 9004 and its time starts
    // afresh, which is why the alert is absent after 28 seconds and then returns.
    GameAction::ActionTable(9003);
    while (!hasSent(9004)) play("wait 0.02");
    play("wait 28\nrefuse \"重 登\"\nexpect \"重 登\"");
}

TEST_F(LoginRoadTest, FailuresShareOneAlert) {
    start("one");
    play("settle");
    BeginnersGuide::instance()->setRectWithParent({0, 0, 10, 10}); // keeps all other touches off
    const Weak<TaskTab> mark = TaskTab::instance();
    mark->setArrowByNode(Director::instance().runningScene()->children()[0]);
    server.mishap(0, {.drop = true});
    GameAction::Action3601();
    GameAction::Action3900();
    // One tap must clear the alert for both lost requests, although the guide holds off touches
    // outside its small square.
    play("settle\ntap \"忽 略\"\nwait 0.5\nrefuse \"忽 略\"");
    EXPECT_FALSE(mark);
}

TEST_F(LoginRoadTest, WithoutTipsNobodyWaitsForThem) {
    CVersiongCfgData versions;
    // Table 9050 holds the tips and is missing from this list, so loading must go on without it.
    versions.entries = {{9005, 1}, {9020, 1}};
    server.mishap(9000, {.body = replyOf(9000, versions)});
    login("one");
    play("expect \"百炼坊\"");

    // A tip of a kind that this client doesn't know has no picture.
    versions.entries = {{9050, 2}, {9005, 2}, {9020, 2}};
    CLoadingData tips{.tips = {{1, "标题", 7, 1, "正文"}}};
    server.mishap(9000, {.body = replyOf(9000, versions)});
    server.mishap(9050, {.body = replyOf(9050, tips)});
    login("one");
    play("expect \"正文\"\nexpect \"百炼坊\"");
}

} // namespace
