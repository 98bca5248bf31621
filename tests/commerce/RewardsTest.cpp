/*
 * Covers sign-in, daily activity and achievement rewards from three sides. Packets are first read
 * field by field; then the windows are played with forged replies or changed tables, to see what
 * they show and send; at the end the sample server is asked directly, with its clock moved by
 * hand. RewardsTest loads the sample tables for each test, and open() creates the window at one of
 * its tabs. Actions 5205 and 5202 bring the calendar and the day's activity, and 5203 claims a
 * reward.
 */
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/Windows.h"
#include "commerce/rewards/records.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/data/StatusMessage.h"
#include "host/Screen.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"
#include "tests/sample/PlayerTest.h"

namespace {

class RewardsTest : public GameTest {
protected:
    // The values are menu positions handed on to ModelUI, so they start at 1 and must follow the
    // order of its tabs.
    enum Tab { SignIn = 1, Activity };
    // Runs after account "one" has entered, because member initialisers come before the
    // constructor's body.
    RewardsTest() { sample::tables::load(); }
    void open(Tab tab) {
        make<ModelUI>(2, 10)->setMenuItemSelectedIndex(tab, true);
        play("settle");
    }
    static size_t count(const std::string& text) { return inReadingOrder(showsText(text)).size(); }
    // A text that is not shown makes at() throw, which fails the test instead of giving a false
    // place.
    static Point placeOf(const std::string& text) { return inReadingOrder(showsText(text)).at(0); }

    sample::Player& me = enter("one");
};

using LessonOfSigningTest = GameTest;
using SampleRewardsTest = PlayerTest;

} // namespace

TEST(RewardRecords, AreReadFieldByField) {
    ByteArray packet = packetOf("55 14 00 00  02 00 41 00  01  02 00 00 00  03 00 00 00 "
                                "01 00  04 00 00 00  02  01 00 EE  05 00  06 00  07 00");
    const auto month = readReply<RewardSignData>(packet);
    EXPECT_EQ(std::tie(month.month, month.signedToday, month.daysSigned, month.firstCell),
              std::tuple("A", 1, 2, 3));
    EXPECT_EQ(month.days.at(0).day, 4);
    EXPECT_EQ(month.days.at(0).state, NormalSignInfo::Signed);
    EXPECT_EQ(month.goalCounts, (std::array<int16_t, 3>{5, 6, 7}));

    packet = packetOf("52 14 00 00  02 00 41 00  01  02 00 00 00  04 00 00 80 "
                      "01 00  03 00  04 00  01 00 EE  05 00");
    const auto day = readReply<SignData>(packet);
    EXPECT_EQ(
        std::tie(day.points, day.progress.at(0).activityId, day.progress.at(0).timesDone, day.unusedValue),
        std::tuple(2, 3, 4, 5));
    // The mask bytes 04 00 00 80 are 0x80000004, with bits 2 and 31 set. So 2 is taken while 1 and
    // 30 are not; -1 must be no threshold at all, and 40, past the last bit, must still count as
    // taken.
    for (const auto& [threshold, isTaken] :
         {std::pair{-1, false}, {1, false}, {2, true}, {30, false}, {40, true}})
        EXPECT_EQ(day.isTaken(threshold), isTaken) << threshold;

    // The numbers count up from 1 to 15 through the packet and the texts from A to D, so any field
    // read too early or too late shows up.
    packet = packetOf("C4 22 00 00  01 00 00 00  02 00 00 00  03 00 00 00  04 00 00 00  05 00 00 00 "
                      "01 00  02 00 41 00  06 00 00 00  01 00 EE "
                      "01 00  07 00 00 00  02 00 42 00  08 00 00 00  09 00 00 00  02 00 43 00  0A 00 00 00 "
                      "0B 00 00 00  0C  0D 00 00 00  02 00 44 00  0E 00 00 00  01 00 EE  0F 00 00 00");
    const auto all = readReply<AchieventData>(packet);
    EXPECT_EQ(std::tie(all.pageCount, all.done, all.inAll, all.types.at(0).typeId, all.totalPoints),
              std::tuple(2, 4, 5, 6, 15));
    const AchieventDetail& one = all.achievements.at(0);
    EXPECT_EQ(std::tie(one.picture, one.condition, one.gold, one.name, one.points, one.count, one.goal,
                       one.rewardGoods),
              std::tuple(7, "B", 9, "C", 10, 11, 13, "D"));
}

TEST(RewardRecords, AnAchievementIsDoneAtOneOrAtItsGoal) {
    // A count of 1 is complete even against a goal of 50. Otherwise the goal has to be reached,
    // and a goal of 0 is reached by nothing: 2 of 0 is not done, though 51 of 50 is.
    for (const auto& [count, goal, isDone] : {std::tuple{1, 50, true},
                                              {0, 0, false},
                                              {2, 0, false},
                                              {49, 50, false},
                                              {50, 50, true},
                                              {51, 50, true}})
        EXPECT_EQ((AchieventDetail{.count = count, .goal = goal}.isDone()), isDone) << count << "/" << goal;
}

TEST_F(RewardsTest, ALostTypeOfAchievementsIsNotTheChosenOne) {
    play("open achievements\nsettle");
    // Only the answer for the newly tapped type is lost. Turning the page afterwards must still
    // ask for Type=1, the one whose list is on the screen.
    server.mishap(8900, {.drop = true});
    play("tap \"征战\"\ntap \"忽 略\"\nwait 0.5");
    server.mishap(8900, {});
    play("tap picture 60155 4\nsettle\nsent ActionId=8900 pageIndex=1 Type=1");
}

TEST_F(RewardsTest, TheCalendarBeginsAtItsFirstCellAndGoalsOpenAtTheirCount) {
    std::erase_if(SignRewardTypeInfo::instance()->rewardDays,
                  [](const auto& group) { return group.rewardDay == RewardGroup::ForDays; });
    // Cells count from 0 and weeks begin on Sunday: with a first cell of 3, day 1 stands under
    // Wednesday and day 5, four cells on, under Sunday.
    RewardSignData month = {.firstCell = 3, .goalCounts = {2, 7, 29}};
    // More days than the calendar can hold. Of its 42 cells day 39 takes the last, 3 + 38 = 41, so
    // "139" is shown and "140" is not. The first three days try out the states 1 to 3.
    for (int day = 1; day <= 45; ++day) month.days.push_back({100 + day, uint8_t(day < 4 ? day : 0)});
    server.mishap(5205, {.body = replyOf(5205, month)});
    open(SignIn);

    EXPECT_NEAR(placeOf("101").x, placeOf("三").x, 10);
    EXPECT_NEAR(placeOf("105").x, placeOf("日").x, 10);
    EXPECT_EQ(count("139"), 1u);
    EXPECT_EQ(count("140"), 0u);
    EXPECT_NEAR(inReadingOrder(showsPicture(60205)).at(0).x, placeOf("三").x, 10);
    EXPECT_EQ(inReadingOrder(showsPicture(60209)).size(), 1u);
    EXPECT_EQ(count("每日奖励"), 2u); // the missing group costs only itself

    // For the goal counts 2, 7 and 29 only the middle button is alive; the outer two must send
    // nothing.
    play("tap \"领取\" 1\ntap \"领取\" 3\nsettle");
    EXPECT_FALSE(server.sent({{"ActionId", "5203"}}));
    // The claim goes to the real sample, where these days were never signed, so it is refused even
    // though the forged calendar allowed it.
    play(R"(tap "领取" 2
            expect "连续签到的天数还不够"
            sent ActionId=5203 Type=3 Param=2
            settle)");
    // A refused claim changes nothing, so the calendar must not be fetched again.
    EXPECT_FALSE(server.sent({{"ActionId", "5205"}}));
}

TEST_F(RewardsTest, ActivitiesAreSortedAndRewardsFindTheirThresholds) {
    SignAcviteData::instance()->activities = {{1, "甲", 2, 10, 0}, {2, "乙", 3, 10, 0}};
    // Given out of order and without a threshold of 3, so each reward has to be found by its
    // threshold and not by its place in the list.
    SignRewardTypeInfo::instance()->activityRewards = {{4, 444}, {1, 111}, {2, 222}};
    CMainSceneInfo::instance()->flags &= ~0x800u;
    // Bit 1 marks threshold 1 as taken. The first activity was done five times but needs only two,
    // so it must read "2/2" and stand with the finished ones.
    server.mishap(5202, {.body = replyOf(5202, SignData{.takenMask = 1 << 1, .progress = {{1, 5}}})});
    open(Activity);

    EXPECT_LT(placeOf("2/2").y, placeOf("已完成").y);
    EXPECT_GT(placeOf("0/3").y, placeOf("已完成").y);
    EXPECT_EQ(count("前往"), 0u);
    EXPECT_GT(placeOf("已领取").y, placeOf("活跃度满222").y);
    EXPECT_EQ(count("领取"), 2u); // threshold 3 has no record
    // Thresholds 2 and 4 are left to claim, which makes the second button the one for 4.
    play(R"(tap "领取" 2
            settle
            sent ActionId=5203 Type=2 Param=4)");
}

TEST_F(RewardsTest, GoLeadsBackOnlyToAFunctionWindow) {
    SignAcviteData::instance()->activities = {{9, "交友", 1, 10, 701}};
    open(Activity);
    // The first way starts in the function window, so closing the friends' page brings that window
    // back. The second starts from help, and there closing ends everything.
    play(R"(tap "前往"
            settle
            expect "黑名单"
            refuse "今日待办"
            tap picture 60160
            settle
            expect "今日待办"
            tap picture 60160
            open help
            settle
            tap "额外奖励" 1
            settle
            tap "前往"
            settle
            expect "黑名单"
            tap picture 60160
            settle
            refuse "今日待办")");
    EXPECT_FALSE(CPublicData::instance()->getIsModalShow());
}

TEST_F(RewardsTest, GoShowsThePlayersOwnHeroesAfterALookAtAFriend) {
    constexpr int HeroesOfAPlayer = 1203;
    SignAcviteData::instance()->activities = {{9, "看看英雄", 1, 10, HeroesOfAPlayer}};
    open(Activity);
    // Left as if a friend had been looked at. It is set after the window is open, and the tap must
    // then replace it with the player's own id.
    USERID = 901;
    play("tap \"前往\"\nsettle\nsent LookUserID=" + std::to_string(me.main.userId));
}

TEST_F(LessonOfSigningTest, LeadsToTheHandbookWhetherTodayIsSignedOrNot) {
    start("one");
    play("include shared/login.play\nwait 5");
    CPublicData& state = *CPublicData::instance();
    // The second turn relies on the first: today is signed by then, so the lesson has to skip the
    // sign button and go straight to its report.
    for (const bool isSigned : {false, true}) {
        // The guide's state is put in place by hand in each turn, since finishing the lesson
        // clears the flag that it has begun.
        state.setGuideIndex(8);
        state.setIsBeginGuider(true);
        BeginnersGuide::instance()->setRectWithParent({{}, Director::DesignSize});
        play("tap picture 60442\nsettle");
        if (!isSigned) play("expect \"点击签到\"\ntap \"签到\" 2\nsettle");
        play(R"(sent ActionId=3102 ID=1007
                expect "完成了，点击关闭"
                tap picture 60160
                expect "奖励在英雄手册里")");
        EXPECT_FALSE(state.getIsBeginGuider());
        // The last mark points at the handbook and would otherwise still stand there when the next
        // turn begins.
        BeginnersGuide::removeFlagAndArrow();
        play("wait 4");
    }
}

TEST_F(SampleRewardsTest, FollowTheClockAndAreGivenOnce) {
    constexpr int64_t Noon = 1835409600; // of 29 February 2028, a Tuesday, in China
    sample::stopClock();
    // The clock is stopped first, so that the difference to now lands exactly on noon.
    sample::moveClock(Noon - sample::now());
    const auto month = ask<RewardSignData>(5205);
    // 1 February 2028 is a Tuesday, which is cell 2 when Sunday is 0, and the leap year gives 29
    // days.
    EXPECT_EQ(std::tuple(month.month, month.firstCell, month.days.size()), std::tuple("2028年2月", 2, 29u));
    // Index 24 is the 25th, a day that has passed unsigned.
    EXPECT_EQ(month.days.at(24).state, NormalSignInfo::Missed);

    // Each kind is claimed twice. The second claim must fail with status 0, and the gold is
    // compared only after both, so a double payment would show.
    for (const auto& [type, param, gold] : {std::tuple{1, 0, 1000}, {2, 1, 2000}, {3, 1, 5000}}) {
        const auto before = me.main.gold;
        EXPECT_EQ(ask<StatusMessage>(5203, {{"Type", type}, {"Param", param}}).status, 1);
        EXPECT_EQ(ask<StatusMessage>(5203, {{"Type", type}, {"Param", param}}).status, 0);
        EXPECT_EQ(me.main.gold - before, gold);
    }

    // This steps into March, a new month: only the new signature counts, and the taken activity
    // rewards are open again.
    sample::moveClock(sample::Day);
    ask<StatusMessage>(5203, {{"Type", SignRequest::SignToday}});
    const auto next = ask<RewardSignData>(5205);
    EXPECT_EQ(next.daysSigned, 1);
    EXPECT_EQ(next.goalCounts, (std::array<int16_t, 3>{1, 5, 5})) << "the first begins anew";
    EXPECT_EQ(ask<SignData>(5202).takenMask, 0u);
}

TEST_F(SampleRewardsTest, ADaysDeedsBringEveryReward) {
    EXPECT_EQ(ask<SignData>(5202).points, 50);
    // The player starts with 50 points for today; a new day begins at zero, so the totals below
    // come from the deeds alone.
    sample::moveClock(sample::Day);
    EXPECT_EQ(ask<SignData>(5202).points, 0);
    // Plenty of gold, so that no deed fails for want of money.
    me.main.gold = 1000000;

    const int helmet = 40011;
    sample::give(me, {.goods = {{helmet}}});
    const std::vector<sample::Stack*> bag = stacks.in(sample::Container::Bag);
    // Requests name a piece by the id of its stack and not by its kind, so the given helmet is
    // looked up in the bag.
    const int piece = (*std::ranges::find(bag, helmet, &sample::Stack::goodsId))->id;
    const auto repeat = [this](int times, int action, const Numbers& numbers) {
        for (; times > 0; --times) {
            ask<StatusMessage>(action, numbers);
            // A minute passes after every deed, so that repeated ones do not fall on the same
            // moment.
            sample::moveClock(sample::Minute);
        }
    };
    repeat(3, 1102, {{"ItemeID", piece}});
    repeat(6, 5005, {{"Param1", 6003}, {"Param2", 600301}}); // more than needed
    repeat(3, 8502, {{"ArenaID", 2}});
    repeat(1, 8603, {{"Sort", 0}, {"Type", 0}});
    repeat(2, 5401, {{"PetID", sample::heroesOf(me).front().id}, {"CultureType", 1}, {"Type", 1}});
    repeat(1, 5102, {{"BSID", 400401}});
    EXPECT_EQ(ask<SignData>(5202).points, 110);
    // The letter carries a text, the name of its receiver, and is handed to the sample as a full
    // request. It raises the points from 110 to 120.
    sample::Request letter = {.action = 2302, .pairs = {{"SessionID", session}, {"Name", "GM"}}};
    sample::Answer::to(letter, 0);
    EXPECT_EQ(ask<SignData>(5202).points, 120);

    // With 120 points every threshold in the table has to be within reach, and none has been
    // claimed before.
    for (const SignActivityNumDetail& reward : sample::tables::signRewards.activityRewards)
        EXPECT_EQ(ask<StatusMessage>(5203, {{"Type", 2}, {"Param", reward.threshold}}).status, 1);
}
