/*
 * Plays the ring screen against the sample server and checks which requests go out, what the
 * screen shows and what the shared CPublicData and HistoryData singletons hold afterwards. The
 * scripts mix taps with sent steps, and such a step uses up the request it matches, so a later
 * wasSent sees only what the script has not accounted for. Replies are bent by a mishap set for
 * one action number, which has to be in place before the tap whose answer it should change. One
 * plain test without a screen reads a whole record from bytes.
 */
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/WayBack.h"
#include "battle/ring/records.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

class RingTest : public GameTest {
protected:
    // The player below is a member initializer, so it has entered before this body stops the clock
    // and loads the tables.
    RingTest() {
        sample::stopClock();
        sample::tables::load();
    }
    static CPublicData& state() { return *CPublicData::instance(); }
    void open() { play("open ring\nsent ActionId=8501 ArenaID=0\nsettle"); }
    // Settles first, so that a request still under way is counted too.
    bool wasSent(int action) {
        play("settle");
        return server.sent({{"ActionId", std::to_string(action)}});
    }
    sample::Player& player = enter("one");
};

} // namespace

// The expected numbers rise in the order of the packet, so a field left out or read at the wrong
// width upsets those behind it. Texts carry their length in bytes first: 02 00 52 00 comes back as
// "R". The FF bytes belong to none of the compared values.
TEST(RingRecord, IsReadInItsOrder) {
    ByteArray packet =
        packetOf("01 00  01 00 00 00  02 00 52 00  01 00 FF "
                 "FF  02 00 00 00  03 00 00 00  02 00 31 00 "
                 "FF 00 00 00  04 00 00 00  05 00 00 00  06 00 00 00  01  07 00 "
                 "01 00  08 00 00 00  02 00 62 00  02 00 41 00  02 00 42 00  00 00 "
                 "02  09 00 00 00  FF 00 00 00  02 00 32 00  02 00 33 00 "
                 "01 00  0A 00 00 00  00 00  01 00  0B 00 00 00  02 00 43 00  00 00  02 00 34 00");
    CClallengeSysData ring;
    readRecord(packet, ring);
    EXPECT_EQ(std::tie(ring.rings.at(0).name, ring.coolDown, ring.masterId, ring.roundTime, ring.entrants,
                       ring.mostEntrants, ring.isBlocked, ring.challengesMade, ring.isAuto, ring.autoTime),
              std::tuple("R", 2, 3, 4, 5, 6, 1, 7, 2, 9));
    EXPECT_EQ(ring.masterText + ring.reignText + ring.winsText + ring.entryText, "1234");
    const CClallengeMaster& fight = ring.fights.at(0);
    EXPECT_EQ(std::tie(fight.number, fight.battleId, fight.firstName, fight.secondName),
              std::tuple(8, "b", "A", "B"));
    EXPECT_EQ(std::tie(ring.claimable.at(0).rewardId, ring.challengers.at(0).userId), std::tuple(10, 11));
}

// Opened with ArenaID 0, the first arrow goes back round the end to ring 3, and the second goes on
// from 3 to 1.
TEST_F(RingTest, TheArrowsGoRoundAndALostAnswerTurnsNothing) {
    open();
    play(R"(tap picture 60366 1
            sent ActionId=8501 ArenaID=3
            expect "问鼎擂台"
            settle
            tap picture 60763 1
            expect "暂无擂主信息"
            tap picture 60366 2
            sent ActionId=8501 ArenaID=1
            settle
            wait 0.5)");
    // Ring 2 is asked for but its answer is lost, so the challenge below must still name ring 1.
    server.mishap(8501, {.drop = true});
    play("tap picture 60366 2\nsent ActionId=8501 ArenaID=2\nsettle\ntap \"忽 略\"");
    server.mishap(8501, {});
    play("tap \"参战\"\nsent ActionId=8502 ArenaID=1");
}

// The first shortened reply holds only ring 7, so the challenge must name 7 whatever ring the
// arrow asked for. The empty list is set before that challenge, because the 8501 that follows it
// is what brings it to the screen.
TEST_F(RingTest, AShorterListBeginsAnewAndAnEmptyOneSendsNothing) {
    open();
    server.mishap(8501, {.body = replyOf(8501, CClallengeSysData{.rings = {{7, "孤"}}})});
    play("tap picture 60366 1\nexpect \"孤擂台\"\nsettle\nrefuse \"00:00:03\"");
    server.mishap(8501, {.body = replyOf(8501, CClallengeSysData{})});
    play(R"(tap "参战"
            sent ActionId=8502 ArenaID=7
            sent ActionId=8501 ArenaID=7
            settle
            wait 0.5
            tap picture 60366 2
            tap "参战"
            tap "观看"
            tap picture 60763 2
            expect "还没有人来攻擂")");
    // The sent steps have used up the earlier requests, so a hit here could only come from the
    // taps made while the list was empty.
    for (const int action : {8501, 8502, 8300}) EXPECT_FALSE(wasSent(action)) << action;
}

// The lost fight starts the cool-down, and the tap half a second later must send nothing.
TEST_F(RingTest, TheCoolDownGreysTheButtonAndAsksOnlyOnAPageInSight) {
    open();
    play(R"(tap picture 60366 2
            settle
            tap "参战"
            expect "攻擂失败"
            sent ActionId=8502 ArenaID=2
            sent ActionId=8501
            settle
            wait 0.5
            tap "参战")");
    EXPECT_FALSE(wasSent(8502));
    // The sample clock stands still, so it is moved by hand, while the script's wait runs the
    // screen's own countdown past its end.
    sample::moveClock(30);
    play(R"(wait 31
            sent ActionId=8501 ArenaID=2
            settle
            tap "参战"
            sent ActionId=8502
            sent ActionId=8501
            settle
            tap "玩法说明"
            wait 31)");
    EXPECT_FALSE(wasSent(8501));
    play("tap \"擂台\"\nsent ActionId=8501 ArenaID=2");
}

// Before a fight the picture only tells what the reward is. Switching the automatic mode on leads
// to a challenge, and its reward makes the same picture send 8504. The last tap comes after the
// claim and must not send it twice.
TEST_F(RingTest, TheSwitchChallengesAndARewardIsClaimedFromTheRow) {
    open();
    play("tap picture 40031\nexpect \"铁矿石\"\ntap 240 30");
    EXPECT_FALSE(wasSent(8504));
    play(R"(tap picture 60197
            sent ActionId=8505 IsAuto=1
            sent ActionId=8501
            expect "江有汜 对 温酒"
            settle
            tap picture 40031
            sent ActionId=8504 ArenaRewardID=1
            expect "获得铁矿石"
            sent ActionId=8501
            settle
            wait 2
            tap picture 60197
            sent ActionId=8505 IsAuto=0
            settle
            tap picture 40031)");
    EXPECT_FALSE(wasSent(8504));
}

// The series is empty although the ring is already open, so the two battles counted below come
// from watching.
TEST_F(RingTest, TheFightsAreWatchedAsOneSeries) {
    open();
    EXPECT_TRUE(HistoryData::instance()->battleIdList.empty());
    play("tap \"观看\"\nsent ActionId=8300\nsettle");
    EXPECT_EQ(HistoryData::instance()->battleTotal, 2);
    EXPECT_TRUE(state().getIsJump());
    EXPECT_TRUE(state().getIsLookZhanKuang());
}

// Reached from the ring page, the rewards offer the rings by name, and choosing another ring
// changes the hours shown. Reached directly through the jump, with the other pages closed, they
// still load by 8503 but offer no ring.
TEST_F(RingTest, RewardsAreChosenByRingOnlyWhenTheRingsAreKnown) {
    open();
    play(R"(tap "擂台奖励"
            settle
            refuse "12小时"
            tap "青锋擂台"
            tap "问鼎擂台"
            expect "12小时"
            tap "领取" 1)");
    EXPECT_FALSE(wasSent(8504));
    ModelUIView::closeAllModelUI();
    play("wait 1");
    jumpToPage(500105);
    play("sent ActionId=8503\nexpect \"8小时\"\nrefuse \"青锋\"");
}

// The guide's state is set before the page is made. ID 1025 is reported twice, after the challenge
// and after the tap on picture 60160, and then the guide is over with its step index at 5.
TEST_F(RingTest, TheFirstChallengeIsTaught) {
    state().setIsBeginGuider(true);
    state().setGuideIndex(26);
    make<ModelUI>(1, 5001)->setMenuItemSelectedIndex(1, true); // as the city does
    play(R"(expect "点击参战"
            settle
            tap "参战"
            sent ActionId=3102 ID=1025
            expect "已与擂主交过手"
            settle
            tap picture 60160
            sent ActionId=3102 ID=1025)");
    EXPECT_FALSE(state().getIsBeginGuider());
    EXPECT_EQ(state().getGuideStepIndex(), 5);
}
