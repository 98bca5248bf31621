/*
 * Tests the ranking window, where a player challenges others for their rank, and the records
 * behind it. RankingTest drives the window itself: open shows a new one, page reaches into it, and
 * answerWith plants a reply and makes the page ask again. beginLesson sets the guide before it
 * opens the window, so that the page finds a lesson in progress. SampleRankingTest asks the sample
 * server directly and checks its rules without a window.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/ViewControl.h"
#include "battle/ranking/BattleFieldView.h"
#include "battle/ranking/ChallengeView.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"
#include "tests/sample/PlayerTest.h"

namespace {

/** The player is tenth; the first opponent is 江枫, 910. */
class RankingTest : public GameTest {
protected:
    RankingTest() { sample::stopClock(); }
    static CPublicData& state() { return *CPublicData::instance(); }
    void open() {
        // Older windows are closed first, so that page finds the one made here.
        ModelUIView::closeAllModelUI();
        make<ModelUI>(1, 5001);
        play("sent ActionId=8400\nsettle");
    }
    // Call it only while the ranking window is open, since the window and its child are used
    // without a check.
    static ChallengeView& page() {
        return *ViewControl::instance()->getModelUI()->childByTag<ChallengeView>(38);
    }
    void answerWith(const CThreeSortSysData& arena) {
        server.mishap(8400, {.body = replyOf(8400, arena)});
        page().startGameAction();
        play("settle");
    }
    void beginLesson(int index) {
        sample::tables::load();
        state().setIsBeginGuider(true);
        state().setGuideIndex(index);
        open();
    }
    sample::Player& player = enter("one");
};

using SampleRankingTest = PlayerTest;

} // namespace

TEST(RankingRecords, AreReadInTheirOrder) {
    ByteArray packet =
        packetOf("01 00 00 00  02 00 00 00  03 00 00 00  04 00 00 00  05 00 00 00  02 00 54 00 "
                 "01 00  06 00 00 00  07 00 00 00  08 00  02 00 41 00  09 00 00 00  01 00 FF "
                 "01 00  02 00 00 00  01 00 00 00  0A 00 00 00  FF 00 00 00  02 00 58 00 "
                 "       FF 00 00 00  02 00 42 00  02 00 62 00  02 00 FF FF "
                 "01 00  0B 00 00 00  0C 00 00 00  0D 00  02 00 43 00  0E 00 00 00  00 00 "
                 "0F 00 00 00  02 00 4E 00");
    CThreeSortSysData arena;
    readRecord(packet, arena);
    EXPECT_EQ(std::tie(arena.tries, arena.streak, arena.points, arena.rank, arena.title),
              std::tuple(2, 3, 4, 5, "T"));
    const CThreeMemData& other = arena.opponents.at(0);
    EXPECT_EQ(std::tie(other.userId, other.portrait, other.level, other.name, other.rank),
              std::tuple(6, 7, 8, "A", 9));
    const CThreeBattleData& report = arena.reports.at(0);
    EXPECT_EQ(std::tie(report.kind, report.result, report.age, report.opponent, report.battleId),
              std::tuple(2, 1, 10, "B", "b"));
    EXPECT_EQ(std::tie(arena.board.at(0).rank, arena.coolDown, arena.notice), std::tuple(14, 15, "N"));

    packet = packetOf("01  02 00 58 00  02 00 62 00");
    RankingChallenge challenge;
    readRecord(packet, challenge);
    EXPECT_EQ(challenge.battleId, "b");
}

TEST_F(RankingTest, AReportTellsItsAgeAndOutcome) {
    // The age is in seconds, divided whole by the unit and raised by one: 1440 gives 24 + 1
    // minutes, 86400 gives 24 + 1 hours and 86401 gives 1 + 1 days. 1440 and 86400 are the last
    // ages told in minutes and in hours. An unknown kind yields no text.
    const struct {
        int kind, result, age;
        const char* text;
    } cases[] = {
        {1, 1, 1440, "25分钟前，你挑战甲，大获全胜"},
        {1, 2, 1441, "1小时前，你挑战甲，不幸落败"},
        {2, 1, 86400, "25小时前，甲前来挑战，被你击退"},
        {2, 2, 86401, "2天前，甲前来挑战，将你击败"},
        {3, 1, 0, ""},
    };
    for (const auto& [kind, result, age, text] : cases)
        EXPECT_EQ(reportText({.kind = kind, .result = result, .age = age, .opponent = "甲"}), text);
}

TEST_F(RankingTest, PagesAndCountdownFollowEveryAnswer) {
    open();
    play("tap picture 60155 2\nexpect \"煮雪\"");
    answerWith({.opponents = {{7, 11130, 3, "甲", 1}}, .coolDown = 7230});
    play("expect \"甲\"\nexpect \"02:00:\"");
    // A running countdown is not replaced: 18030 seconds would read 05:00:30, yet the one from
    // 02:00 goes on. An answer of zero clears it, and after that or after its end a new one can
    // start.
    answerWith({.coolDown = 18030});
    play("refuse \"甲\"\nexpect \"02:00:\"");
    answerWith({});
    play("refuse \"02:00:\"");
    answerWith({.coolDown = 2});
    play("wait 3");
    answerWith({.coolDown = 18030});
    play("expect \"05:00:\"");
}

TEST_F(RankingTest, TriesAreBoughtAfterAQuestionByThoseWhoMay) {
    open();
    const int premium = player.main.premium;
    // DoType=1 only brings up the question and DoType=0 buys, so cancelling costs nothing and the
    // single purchase takes 10 premium in all.
    play(R"(tap picture 60358
            sent ActionId=1701 Type=1 DoType=1
            tap "取消"
            wait 0.5
            tap 144 134
            sent ActionId=1701 Type=1 DoType=1
            tap "确定"
            sent ActionId=1701 Type=1 DoType=0
            sent ActionId=8400
            settle
            wait 4
            expect "11")");
    EXPECT_EQ(player.main.premium, premium - 10);
    // The bit of value 4 is cleared both in the client's copy and in the sample player. Without it
    // the same tap may not even ask for the price.
    CMainSceneInfo::instance()->flags = player.main.flags = ~4u;
    open();
    play("tap 144 134\nsettle");
    EXPECT_FALSE(server.sent({{"ActionId", "1701"}}));
}

TEST_F(RankingTest, AfterAFightWhoseRecordIsLostThePageShowsItsResult) {
    open();
    // The reply with the battle record is dropped, so there is nothing to play. The cool-down of
    // the challenge shows only once the message is dismissed.
    server.mishap(8300, {.drop = true});
    play(R"(tap "挑战" 1
            settle
            refuse "00:00:"
            tap "忽 略"
            settle
            expect "00:00:")");
}

TEST_F(RankingTest, OnlyAFunctionWindowComesBackFromAPlayer) {
    // The ranking reached this way stays shut when the player's page closes, whereas the window
    // made by open further down comes back.
    play(R"(open ranking
            settle
            tap "英雄榜"
            settle
            tap "查看" 2
            settle)");
    EXPECT_EQ(USERID, 911);
    play("tap picture 60160\nsettle\nwait 1");
    EXPECT_FALSE(state().getIsModalShow());
    open();
    page().ItemBoxLayerDele(0, 1, "903");
    play("settle\nrefuse \"当前排名\"\ntap picture 60160\nexpect \"当前排名\"\nsettle");
    EXPECT_EQ(USERID, 903);
    page().describeRank(3, true);
    play("sent ActionId=8404 Rank=3\nexpect \"第3名每日可领\"");
}

TEST_F(RankingTest, TheFirstChallengeIsTaughtAfterALookAtTheOpponent) {
    beginLesson(19);
    play(R"(expect "知己知彼"
            tap picture 11430 1
            settle
            refuse "知己知彼"
            tap picture 60160
            expect "点击挑战"
            settle)");
    // Even a refused challenge ends the lesson. It is reported with 999 added to the index: 19
    // gives 1018, and 21 in the next test gives 1020.
    server.mishap(8401, {.body = replyOf(8401, RankingChallenge{0, "不行"})});
    play(R"(tap "挑战" 1
            expect "不行"
            settle)");
    EXPECT_TRUE(server.sent({{"ActionId", "3102"}, {"ID", "1018"}}));
    EXPECT_FALSE(server.sent({{"ActionId", "8300"}}));
    EXPECT_FALSE(state().getIsBeginGuider());
    EXPECT_EQ(state().getGuideStep(), 0);
}

TEST_F(RankingTest, TheFirstAwardIsTaught) {
    beginLesson(21);
    play(R"(expect "排名越高"
            tap "领取奖励"
            sent ActionId=3102 ID=1020
            expect "获得"
            wait 4
            expect "完成了，点击关闭"
            tap picture 60160
            settle)");
    EXPECT_FALSE(state().getIsBeginGuider());
    EXPECT_EQ(state().getGuideStepIndex(), 4);
}

TEST_F(RankingTest, TheGroundsCanBeEntered) {
    MainSceneController::instance()->replaceMainScene(SceneId::Arena, false);
    play("settle\ndrag 200 160 260 160 0.2\nrefuse \"江有汜\"");
    EXPECT_EQ(state().getCurId(), SceneId::Arena);
}

TEST_F(SampleRankingTest, AWinSwapsRanksAndEachAwardIsPaidOnce) {
    // With the clock stopped, the cool-down is still exactly 60 when it is asked for after the
    // fight.
    sample::stopClock();
    const auto before = ask<CThreeSortSysData>(8400);
    ASSERT_EQ(before.opponents.size(), 6u);
    // Two kinds with two results make the four sentences of reportText, and the sample reports
    // have to cover them all.
    std::set<std::pair<int, int>> wordings;
    for (const CThreeBattleData& report : before.reports) wordings.emplace(report.kind, report.result);
    EXPECT_EQ(wordings.size(), 4u);

    for (sample::Hero& hero : sample::heroesOf(me)) hero.level = 200;
    // Refers into before, so its rank stays the one held before the fight, which the player has to
    // take over.
    const CThreeMemData& other = before.opponents[1];
    // A challenge to oneself is refused and must not use up a try, since only one may be missing
    // afterwards.
    EXPECT_EQ(ask<RankingChallenge>(8401, {{"TouserID", me.main.userId}}).status, 0);
    EXPECT_EQ(ask<RankingChallenge>(8401, {{"TouserID", other.userId}}).status, 1);
    const auto after = ask<CThreeSortSysData>(8400);
    EXPECT_EQ(std::tuple(after.rank, after.tries, after.coolDown, after.reports.size()),
              std::tuple(other.rank, before.tries - 1, 60, 8u));
    // The board runs by rank from 1, so the player's old place is found at rank - 1, and the
    // beaten opponent has to stand there now.
    EXPECT_EQ(after.board.at(before.rank - 1).userId, other.userId);

    for (const int type : {0, 1}) {
        const int gold = me.main.gold;
        EXPECT_EQ(ask<StatusMessage>(8403, {{"Type", type}}).status, 1);
        EXPECT_GT(me.main.gold, gold);
        EXPECT_EQ(ask<StatusMessage>(8403, {{"Type", type}}).status, 0);
    }
}
