/*
 * Checks the camp war's records byte by byte and its window as a player uses it. The window tests
 * put prepared answers on the server by action number: 3104 for the state of the war, 3101 for
 * joining and leaving, 3102 for the battlefield's reports and 3103 for the history. A script then
 * taps through the pages and checks both the texts and the requests. An answer has to be prepared
 * before the tap that asks for it.
 */
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/areas/reportTry.h"
#include "GameUIs/windows/Windows.h"
#include "battle/campWar/records.h"
#include "core/data/CPublicData.h"
#include "core/requests/ItemRequests.h"
#include "sample/world/clock.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

class CampWarTest : public GameTest {
protected:
    CampWarTest() { enter("one"); }
    void open() {
        openWindow("campWar");
        play("settle");
    }
    template <class Record>
    void answer(int action, const Record& record) {
        server.mishap(action, {.body = replyOf(action, record)});
    }
    // Leaving the page for the history and coming back makes it ask for the state again, which is
    // how a newly prepared 3104 gets on screen.
    const std::string showAgain = "tap \"历史\"\nsettle\ntap \"阵营战\"\nsettle\n";
};

} // namespace

TEST(CampWarRecords, AreReadFieldByField) {
    // A packet opens with its action number, low byte first: 20 0C is 0x0C20, or 3104. A text has
    // its length in bytes in front, two for each letter here. The fields hold different values so
    // that two swapped ones would show.
    ByteArray packet =
        packetOf("20 0C 00 00  01  02 00 41 00  02 00 42 00  01 00 00 00  02 00 00 00  03 00 00 00");
    auto war = readReply<CampWarState>(packet);
    EXPECT_EQ(std::tie(war.campId, war.alliance, war.tribes, war.countdown), std::tuple("B", 1, 2, 3));
    // With a first byte other than 1 the numbers are not read: the EE bytes stay out and alliance
    // remains 0.
    packet = packetOf("20 0C 00 00  02  02 00 41 00  02 00 42 00  EE EE EE EE");
    war = readReply<CampWarState>(packet);
    EXPECT_EQ(std::tie(war.message, war.campId, war.alliance), std::tuple("A", "B", 0));

    // The first byte repeats the ID that was sent, 0 to join and 1 to leave, and the second tells
    // whether it succeeded; hasJoined needs 0 and then 1.
    packet = packetOf("1D 0C 00 00  00  01  02 00 41 00  02 00 42 00");
    const auto joining = readReply<CampWarJoining>(packet);
    EXPECT_EQ(std::tuple(joining.hasJoined(), joining.message, joining.campId), std::tuple(true, "A", "B"));

    const std::string head = "1E 0C 00 00  02 00 41 00  01 00 00 00  02 00 00 00  03 00 00 00 ";
    packet = packetOf(head + "01  01 00  02 00 42 00  02 00 43 00  01 00 EE");
    const CampBattleDetail battle = readReply<CampBattleField>(packet).battles.at(0);
    EXPECT_EQ(std::tie(battle.description, battle.battleId), std::tuple("B", "C"));
    // A 2 instead of the 1 before the list means that a message follows in its place.
    packet = packetOf(head + "02  02 00 44 00");
    EXPECT_EQ(readReply<CampBattleField>(packet).message, "D");

    packet = packetOf("1F 0C 00 00  01 00 00 00  02 00 00 00  03 00 00 00  01 00  02 00 41 00  02 00 42 00 "
                      "04 00  05 00 00 00  06 00 00 00  07 00 00 00  08 00 00 00  09 00  01 00 EE");
    const auto history = readReply<CampHistoryInfo>(packet);
    const CampHistoryDetail& past = history.wars.at(0);
    EXPECT_EQ(std::tie(history.pageCount, past.title, past.outcome, past.winnersPoints, past.winners,
                       past.losersPoints, past.losers, past.rounds),
              std::tuple(2, "B", 4, 5, 6, 7, 8, 9));
}

TEST_F(CampWarTest, OnlyASuccessfulJoinCountsAsJoined) {
    open();
    play("tap \"参战\"\nsettle\ntap 240 160\ntap picture 60160\nexpect \"丹青盟：\"");
    answer(3101, CampWarJoining{1, 1});
    play("tap \"退出\"\nsettle\nsent ActionId=3101 ID=1\nwait 0.5");
    // The join is refused, so the battlefield with its refresh button must not open, and the next
    // tap must ask to join again.
    answer(3101, CampWarJoining{0, 0, "人满了"});
    play(R"(tap "参战"
            settle
            sent ActionId=3101 ID=0
            expect "人满了"
            refuse "刷新"
            tap 240 160
            wait 0.5
            tap "参战"
            sent ActionId=3101 ID=0)");
}

TEST_F(CampWarTest, WhoHasLeftUnheardCanJoinAgain) {
    open();
    play("tap \"参战\"\nsettle\ntap 240 160\ntap picture 60160\nexpect \"丹青盟：\"");
    // Only the answer is lost. Once the error is dismissed the page must offer joining, ID=0, and
    // not a second leaving.
    server.mishap(3101, {.drop = true});
    play(R"(tap "退出"
            tap "忽 略"
            settle
            tap "参战"
            sent ActionId=3101 ID=0)");
}

TEST_F(CampWarTest, WhoseLeavingWasKeptBackCanStillLeave) {
    open();
    play("tap \"参战\"\nsettle\ntap 240 160\ntap picture 60160\nexpect \"丹青盟：\"");
    // Action 0 stands for no single request: the 2003 sent below goes unanswered as well. The
    // empty mishap further down lifts it.
    server.mishap(0, {.drop = true});
    GameAction::Action2003(1);
    play("tap \"忽 略\"\nsettle\ntap \"忽 略\"\nwait 0.5");
    server.mishap(0, {});
    play(R"(tap "退出"
            settle
            wait 0.5
            tap "退出"
            settle
            sent ActionId=3101 ID=1
            expect "参战")");
}

TEST_F(CampWarTest, ARefusalOpensTheBattlefieldOnlyWithACamp) {
    // The last number is a countdown of 60 seconds. The wait of 62 below outlasts it, so a
    // countdown left over from this state would show itself after the refusal.
    answer(3104, CampWarState{1, "", "7", 31, 42, 60});
    open();
    answer(3104, CampWarState{0, "休战"});
    play("expect \"31\"\n" + showAgain + R"(expect "休战"
            refuse "31"
            wait 62
            tap "参战"
            settle)");
    EXPECT_FALSE(server.sent({{"ActionId", "3101"}}));

    // Still a refusal, but it names camp 7, and that is enough to open the battlefield and to ask
    // for that camp's reports.
    answer(3104, CampWarState{0, "开战了", "7"});
    play(showAgain + R"(tap 240 160
            tap "战报"
            settle
            sent ActionId=3102 ID=7
            expect "你没有参加这次阵营战"
            refuse "查看")");
}

TEST_F(CampWarTest, ACountdownOfZeroEndsAtOnceAndARowLeadsToItsOwnBattle) {
    CampBattleField field;
    field.hasList = 1;
    // The first row has no battle id and so gets no button. The second button on the page
    // therefore belongs to the third row and must ask for b.
    field.battles = {{"轮空"}, {"甲胜", "a"}, {"乙胜", "b"}};
    answer(3102, field);
    answer(3104, CampWarState{1, "", "7"});
    open();
    play("tap \"战报\"\nsettle\ntap \"查看\" 2\nsettle\nsent ActionId=8300 BaID=b\ntap \"确定\"\nexpect "
         "\"轮空\"");
}

TEST_F(CampWarTest, AWarThatIsOverComesIntoTheHistory) {
    open();
    play("tap \"参战\"\nsettle\ntap 240 160");
    sample::moveClock(5 * sample::Minute);
    play("tap \"刷新\"\nsettle\nexpect \"丹青盟【江有汜】\"\ntap picture 60160");
    sample::moveClock(sample::Hour);
    play("tap \"历史\"\nsettle\nsent ActionId=3103 ID=0\nexpect \"第13次阵营战\"");
}

TEST_F(CampWarTest, EveryWarOfTheHistoryCanBeReached) {
    CampHistoryInfo history{.pageCount = 2};
    // Eight wars do not fit on the page at once, so the last is seen only after dragging. The next
    // page is the second, ID=1, as pages count from 0.
    for (int war = 1; war <= 8; ++war) history.wars.push_back({.title = "战事" + std::to_string(war)});
    answer(3103, history);
    open();
    play(R"(tap "历史"
            settle
            expect "战事1"
            refuse "战事8"
            drag 200 80 200 260 0.5
            settle
            expect "战事8"
            tap picture 60155 2
            sent ActionId=3103 ID=1)");
}

TEST_F(CampWarTest, TheHistorySaysNothingOfTheGuide) {
    // The instance exists before the history is answered, so it would be there to take the leading
    // 0 for its own.
    UIViewControll::instance();
    CampHistoryInfo history;
    history.wars = {{.outcome = 3}};
    answer(3103, history); // begins with a 0, as the answer does that lets a guide go on
    open();
    play("tap \"历史\"\nsettle\nexpect \"平局\"");
    EXPECT_EQ(CPublicData::instance()->getGuideStatus(), 1);
    // The counterpart: an answer that does concern the guide brings the status from 1 to 0.
    reportTry(1000);
    play("settle");
    EXPECT_EQ(CPublicData::instance()->getGuideStatus(), 0);
}
