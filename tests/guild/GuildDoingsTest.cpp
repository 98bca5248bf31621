/*
 * Tests the skills, activities and shops of the guild window against the sample server. One test
 * reads replies from raw bytes; the others tap through the window with play scripts, then compare
 * the requests the server got and the player's belongings. Where the sample world can't easily
 * bring a state about, a test puts a made-up reply in place with answer. Two times matter: waiting
 * in a script lets the client's countdowns run, while the server's clock stands still until
 * moveClock.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "core/net/WaitLayer.h"
#include "core/text/strFormat.h"
#include "guild/hall/DoingsReplies.h"
#include "guild/hall/GangUIModel.h"
#include "sample/server/guilds.h"
#include "sample/world/clock.h"
#include "sample/world/fight.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** The player leads the first guild, and has its window open. */
class GuildDoingsTest : public GameTest {
protected:
    // The members below are initialised before this body runs, so the player has already entered
    // when the window opens. The clock is stopped first, so that the times left which the server
    // sends depend on the test alone.
    GuildDoingsTest() {
        sample::tables::load();
        sample::stopClock();
        UIViewControll::instance();
        openGuildWindow();
        play("settle");
    }
    /** And waits for what that sends. */
    void tap(const std::string& text, const std::string& which = "") {
        // The second argument follows the text in the script and picks among equal ones: tap("购买",
        // "2") presses the second button of that name.
        play("wait 0.5\ntap \"" + text + "\" " + which + "\nsettle");
    }
    /** Says yes, and waits until the server's words have gone. */
    void agree() {
        tap("确定");
        play("wait 3.5");
    }
    void turnPage() { play("wait 0.5\ntap picture 60155 2\nsettle"); }
    // The reply stays in place for later requests of the same action too, until another mishap is
    // set; an empty one lets the sample server answer for itself again.
    void answer(int action, const auto& record) { server.mishap(action, {.body = replyOf(action, record)}); }
    /** Since this was last asked. */
    bool hasSent(int action) {
        // A request that was found is used up, so the loop takes out all that match. Calls whose
        // result is ignored serve just for that: they clear what was sent before the step under
        // test.
        bool found = false;
        while (server.sent({{"ActionId", std::to_string(action)}})) found = true;
        return found;
    }
    int timber() { return sample::stacksOf(me).countOf(sample::GuildTimber, sample::Container::Bag); }

    sample::Player& me = enter("three");
    sample::Purse& purse = me.part<sample::Purse>();
};

} // namespace

TEST(GuildDoingsRepliesTest, AreReadFieldByField) {
    // Numbers are little-endian, a list begins with a two-byte count and a text with its two-byte
    // length in bytes: 02 00 41 00 is "A". A row ends with a tail that has a length of its own,
    // here 01 00 FF, which the reader must step over.
    auto skills = readWhole<CGangSkillData>(
        "01 00 00 00  02 00 00 00  03 00 00 00  04 00 00 00  05 00 00 00  06 00 00 00  07 00 00 00 "
        "08 00 00 00  09 00 00 00  0A 00 00 00  01 00  01 00 00 00  02 00 00 00  02 00 41 00  03 00 00 00 "
        "04 00 00 00  05 00 00 00  02 00 42 00  01 00 FF");
    EXPECT_EQ(std::tie(skills.gold, skills.goodsId, skills.premium, skills.ofGold.count, skills.ofGold.limit,
                       skills.ofItems.count, skills.ofPremium.limit, skills.itemsHeld),
              std::tuple(1, 2, 3, 4, 5, 6, 9, 10));
    const CGangSkillDetail& skill = skills.skills.at(0);
    EXPECT_EQ(std::tie(skill.skillId, skill.picture, skill.name, skill.level, skill.experience,
                       skill.experienceNeeded, skill.description),
              std::tuple(1, 2, "A", 3, 4, 5, "B"));

    // The 9, 8 and 7 stand in fields that aren't compared. If one were left out or read with the
    // wrong width, the values after it would shift and no longer be 1, "A" and 2.
    auto listed = readWhole<CGangActivityData>(
                      "09 00 00 00  01 00  01 00 00 00  02 00 41 00  08 00  02 00 00 00  07  00 00")
                      .activities.at(0);
    EXPECT_EQ(std::tie(listed.activityId, listed.name, listed.picture), std::tuple(1, "A", 2));

    // Both activity replies begin with these same fields. The state takes one byte, and FF FF FF
    // FF is -1 for the seconds left.
    const std::string state = "02 00 00 00  02 00 41 00  01  FF FF FF FF  02 00 42 00 ";
    auto five =
        readWhole<CFiveDropData>(state + "01 00  09 00 00 00  02 00 43 00  08 00 00 00  03 00 00 00  00 00");
    EXPECT_EQ(std::tie(five.activity.picture, five.activity.name, five.activity.state,
                       five.activity.secondsLeft, five.activity.description, five.elements.at(0).icon),
              std::tuple(2, "A", 1, -1, "B", 3));
    auto trial = readWhole<CEndlessData>(state + "05 00 00 00  04 00 00 00");
    EXPECT_EQ(std::tie(trial.bestEver, trial.bestToday), std::tuple(5, 4));

    auto rank = readWhole<CEndlessRankData>("01 00  09 00 00 00  02 00 41 00  01 00 00 00  02 00 00 00 "
                                            "02 00 42 00  03 00 00 00  00 00")
                    .ranking.at(0);
    EXPECT_EQ(std::tie(rank.name, rank.level, rank.portrait, rank.gangName, rank.bestWaves),
              std::tuple("A", 1, 2, "B", 3));
    // The first battle has a tail of one byte, so the second is read as "C" only if that tail is
    // skipped by its length.
    auto series =
        readWhole<TrialChallenge>("01  02 00 41 00  02 00  02 00 42 00 01 00 FF  02 00 43 00 00 00");
    EXPECT_EQ(std::tie(series.status, series.message, series.battles.at(1).id), std::tuple(1, "A", "C"));

    auto shop =
        readWhole<CGangShopData>("09 00 00 00  01 00  02 00 00 00  03 00 00 00  04 00 00 00  01  00 00");
    const CGangShopDetail& ware = shop.goods.at(0);
    EXPECT_EQ(std::tie(shop.contribution, ware.goodsId, ware.limit, ware.price, ware.isUnlocked),
              std::tuple(9, 2, 3, 4, 1));
    auto random = readWhole<CGangRandomShopData>(
        "09 00 00 00  08 00 00 00  01 00  01 00 00 00  02 00 00 00  03 00 00 00  04 00 00 00  00 00");
    const CGangRandomShopDetail& row = random.goods.at(0);
    EXPECT_EQ(
        std::tie(random.contribution, random.secondsToRoll, row.rowId, row.goodsId, row.price, row.stock),
        std::tuple(9, 8, 1, 2, 3, 4));
}

// --- Skills

TEST_F(GuildDoingsTest, SkillsLeafWithoutARequestAndTheChoiceOutlastsADonation) {
    tap("技能");
    ASSERT_TRUE(hasSent(2817));
    turnPage();
    play("expect \"金币收益\"\nrefuse \"砺锋\"");
    // Both pages of skills come with one answer, so turning the page has nothing to ask for.
    EXPECT_FALSE(hasSent(2817));
    turnPage();
    // This skill is on the second page, and the script below expects its description after the
    // donation: the news that follows a donation must not put the choice back to the first skill.
    tap("疾行(Lv1)");
    const int gold = me.main.gold, contribution = purse.contribution;
    tap("捐金币");
    play(R"(sent ActionId=2818 TechType=6 Type=1 Value=0 DoType=1
            sent ActionId=1005
            expect "各处分舵"
            expect "53/")");
    EXPECT_EQ(me.main.gold, gold - 2000);
    EXPECT_EQ(purse.contribution, contribution + 20);
}

TEST_F(GuildDoingsTest, ItemsAreDonatedByTheNumberAndARefusalChangesNothing) {
    // Of 3 pieces the first round gives away 2 and leaves 1. The second round asks for 2 again, is
    // refused and leaves that 1, so the same check holds after both.
    sample::give(me, {.goods = {{sample::GuildTimber, 3}}});
    tap("技能");
    for (const char* outcome : {"获得30贡献", "金丝楠木不足"}) {
        tap("捐物品");
        play("tap \"1\"\nkey delete\ntype 2\nkey enter");
        // Clears earlier requests, so that after the refused round the check below the loop shows
        // that a refusal doesn't fetch the skills again.
        hasSent(2817);
        tap("确定");
        play("expect \"" + std::string(outcome) + "\"");
        EXPECT_EQ(timber(), 1);
    }
    EXPECT_FALSE(hasSent(2817));
    play("wait 3.5");
    tap("捐物品");
    // Without the delete key the 50 is typed behind the 1 that is already there, which makes 150.
    play("tap \"1\"\ntype 50\nkey enter");
    tap("确定");
    play("sent ActionId=2818 Type=2 Value=150");
}

TEST_F(GuildDoingsTest, CrystalsAreAskedAboutUntilTheirOwnSwitchIsTicked) {
    // This is the switch of another question. It is on from the start, and the question about
    // crystals must come all the same.
    CCAlertLayer::mIsShowSuitShow = true;
    const int premium = me.main.premium;
    tap("技能");
    tap("捐晶币");
    tap("取消");
    EXPECT_EQ(me.main.premium, premium);
    tap("捐晶币");
    agree();
    tap("捐晶币");
    tap("不再提示");
    agree();
    tap("捐晶币");
    play("refuse \"不再提示\"");
    // Three donations were paid for: one after a yes, one after a yes with the tick, and one that
    // wasn't asked about any more. The cancelled one cost nothing.
    EXPECT_EQ(me.main.premium, premium - 3 * 20);
}

TEST_F(GuildDoingsTest, OddSkillsAreShownAndNoneLeavesNothingToPress) {
    // 甲 has 777 experience and needs 0, so there is no ratio to work out from the two, yet the
    // page must still show its numbers.
    answer(2817, CGangSkillData{.goodsId = 1,
                                .ofPremium = {66, 100},
                                .skills = {{1, 1, "甲", 10, 777, 0}, {2, 47002, "乙", 1, 0, 100}}});
    tap("技能");
    play("expect \"乙(Lv1)\"\nexpect \"777/\"\ntap \"777\"\nrefuse \"66/\"");
    // Takes effect with the donation, after which the page gets a reply without skills and has to
    // clear both the names and the buttons.
    answer(2817, CGangSkillData{});
    tap("捐金币");
    play("refuse \"甲\"\nrefuse \"捐金币\"");
}

// --- Activities

TEST_F(GuildDoingsTest, AnActivityShowsWhetherAndHowLongItIsOpen) {
    tap("活动");
    // A closed activity shows no time even with 50 seconds left, and -1 stands for no end. 3599
    // seconds are 59 minutes and 59 seconds; the page of 战盟首领 shows one second more for the same
    // value.
    const struct {
        uint8_t state;
        int seconds;
        const char *shown, *ofBoss;
    } cases[] = {
        {2, 50, "未开启", "未开启"}, {1, -1, "长期开启", "长期开启"}, {1, 3599, "00:59:59", "01:00:00"}};
    for (const auto& [state, seconds, shown, ofBoss] : cases) {
        const ActivityState activity = {47101, "某", state, seconds};
        answer(2822, CFiveDropData{activity, std::vector<CFiveDropDetail>(6, {.icon = 47201})});
        answer(2825, CEndlessData{activity});
        answer(2833, activity);
        for (const auto& [name, text, button] : {std::tuple{"无尽试炼", shown, "挑战"},
                                                 {"战盟首领", ofBoss, "参加"},
                                                 {"五行阵", shown, "入阵"}}) {
            // The text is looked for before settle, because a countdown may have moved on by the
            // time everything is quiet. Only state 1 offers the button.
            play(strFormat("tap \"%s\"\nexpect \"%s\"\nsettle\n%s \"%s\"", name, text,
                           state == 1 ? "expect" : "refuse", button));
        }
    }
}

TEST_F(GuildDoingsTest, TheFiveElementsArePolledOnlyWhileOpenAndOnShow) {
    // Old requests are cleared first, so the result tells only about the 16 seconds that follow.
    const auto polls = [this] {
        hasSent(2822);
        play("wait 16\nsettle");
        return hasSent(2822);
    };
    tap("活动");
    EXPECT_FALSE(polls());
    tap("开启");
    agree();
    tap("入阵");
    agree();
    EXPECT_EQ(timber(), 3);
    EXPECT_TRUE(polls());
    // The elements now count as closed, but having been open they are still asked about: the first
    // poll brings this state, and the later ones show that it didn't end the polling.
    answer(2822, CFiveDropData{{47101, "某", 2}});
    EXPECT_TRUE(polls());
    play("expect \"未开启\"");
    EXPECT_TRUE(polls()) << "somebody may open them again";
    // Gives the sample server its own answers back; there the elements are still open, which the
    // last step relies on.
    server.mishap(2822, {});
    tap("技能");
    EXPECT_FALSE(polls());
    tap("活动");
    tap("无尽试炼");
    EXPECT_FALSE(polls());

    // Coming back from another page starts again with the elements, not with the trial that was
    // chosen before.
    tap("技能");
    tap("活动");
    play("expect \"入阵\"\nrefuse \"历史最佳\"");
}

TEST_F(GuildDoingsTest, APollLeavesTheButtonUnderTheFingerWhileOnlyTimeHasPassed) {
    tap("活动");
    tap("开启");
    agree();
    hasSent(2822);
    // The server is now a minute ahead of the client. In the script the client counts off some 14
    // seconds by itself, which would still leave 00:59, so 00:58 can come only from a poll. The
    // press lasts 5 seconds across that poll, and its question appears only if the button wasn't
    // replaced meanwhile.
    sample::moveClock(60);
    play("wait 9\npress 291 104 5\nexpect \"00:58:\"\ntap \"取消\"\nsent ActionId=2822");
    // The description differs this time, so the page has to show more than a new time.
    answer(2822, CFiveDropData{{47101, "某", 1, 3000, "阵眼已动"}});
    play("wait 16\nexpect \"阵眼已动\"");
}

TEST_F(GuildDoingsTest, TheTrialsCountdownRunsOnBehindTheRankingAndItsEndAsksAgain) {
    tap("活动");
    tap("无尽试炼");
    tap("开启");
    agree();
    play("sent ActionId=2824 ActivitiesID=2 DoType=1");
    hasSent(2825);
    tap("排行");
    // No request is sent during this minute, as checked below, so the 00:58 after coming back
    // comes from the client's own counting.
    play("expect \"云中君\"\nrefuse \"历史最佳\"\nwait 60");
    tap("详情");
    play("expect \"历史最佳\"\nrefuse \"云中君\"\nexpect \"00:58:\"");
    EXPECT_FALSE(hasSent(2825));

    // Leaves about 30 seconds on the server. Choosing the trial again fetches that time, and the
    // 31 seconds of waiting then pass its end while the ranking is on show.
    sample::moveClock(sample::Hour - 30);
    tap("无尽试炼", "2"); // the first is the heading
    tap("排行");
    play("wait 31\nsettle\nexpect \"历史最佳\"\nexpect \"排行\"\nrefuse \"云中君\"");
}

TEST_F(GuildDoingsTest, WhatHasNoTimeLeftIsAskedAboutNowAndThenAndQuietly) {
    const ActivityState over = {47101, "某", 1, 0};
    // A delay of a quarter of a second gives the wait layer time to open if the request weren't a
    // quiet one; an instant answer could hide that.
    const auto answerSlowly = [this](int action, const auto& record) {
        server.mishap(action, {.delay = 0.25, .body = replyOf(action, record)});
    };
    answerSlowly(2822, CFiveDropData{over});
    answerSlowly(2825, CEndlessData{over});
    answerSlowly(2833, over);
    answerSlowly(2819, CGangRandomShopData{});
    for (const auto& [page, name, action] : {std::tuple{"活动", "五行阵", 2822},
                                             {"活动", "无尽试炼", 2825},
                                             {"活动", "战盟首领", 2833},
                                             {"商店", "奇珍阁", 2819}}) {
        SCOPED_TRACE(name);
        tap(page);
        tap(name);
        play("expect \"00:00:00\"");
        hasSent(action);
        play("wait 8");
        EXPECT_FALSE(hasSent(action));
        // Looks every tenth of a second for 3 seconds, so that a wait layer can't open and close
        // between two looks. The repeated request must fall into this span, 8 to 11 seconds after
        // the first was cleared.
        for (int tenth = 0; tenth < 30; ++tenth) {
            play("wait 0.1");
            EXPECT_FALSE(waitLayer.isOpen());
        }
        EXPECT_TRUE(hasSent(action));
    }
}

TEST_F(GuildDoingsTest, AtTheEndOfACountdownThePageAsksUntilThereIsAnAnswerAndTellsOneRefusal) {
    answer(2833, ActivityState{47103, "某", 1, 3});
    answer(2819, CGangRandomShopData{.secondsToRoll = 3});
    for (const auto& [page, name, action] :
         {std::tuple{"活动", "战盟首领", 2833}, {"商店", "奇珍阁", 2819}}) {
        SCOPED_TRACE(name);
        tap(page);
        tap(name);
        ASSERT_TRUE(hasSent(action));
        // Set only after the first answer has come, so it is the request at the end of the 3
        // seconds that gets lost, and without a word to the player.
        server.mishap(action, {.drop = true});
        play("wait 5\nsettle\nrefuse \"网络不给力\"");
        ASSERT_TRUE(hasSent(action));
        server.mishap(action, {.body = replyOf(0, std::string("稍后再试"))});
        play("wait 8\nexpect \"稍后再试\"\nwait 4");
        ASSERT_TRUE(hasSent(action));
        // Looks every 2 seconds because a message is gone again after a few. Over these 24 seconds
        // the page keeps asking, but the same refusal must not be told twice.
        for (int second = 0; second < 24; second += 2) play("wait 2\nrefuse \"稍后再试\"");
        EXPECT_TRUE(hasSent(action));
    }
}

TEST_F(GuildDoingsTest, FromTheWorldsBossesAWayLeadsToTheGuilds) {
    // The player stands in the world boss scene, so the test shows that 参加 leads on to the guild's
    // boss from there too.
    MainSceneController::instance()->replaceMainScene(SceneId::WorldBoss, true);
    answer(2833, ActivityState{47103, "某", 1, -1});
    openGuildWindow();
    tap("活动");
    tap("战盟首领");
    tap("参加");
    play("sent ActionId=2829");
    EXPECT_EQ(CPublicData::instance()->getCurId(), SceneId::GuildBoss);
}

TEST_F(GuildDoingsTest, BattlesInTheFirstAnswerBeginTheSeriesWithoutAQuestion) {
    answer(2825, CEndlessData{{.picture = 47102, .state = 1, .secondsLeft = -1}});
    std::vector<std::string> ids;
    // The battles are really fought in the sample world, because the client is to play them by
    // their ids.
    for (int level : {1, 2})
        ids.push_back(sample::fight(sample::lineupOf(me), {sample::monster("狼", 22001, level, 2)}).battleId);
    answer(2827, TrialChallenge{1, "", {{ids[0]}, {ids[1]}}});
    tap("活动");
    tap("无尽试炼");
    tap("挑战");
    EXPECT_EQ(HistoryData::instance()->battleIdList, ids);
    // With battles in the first reply there is nothing left to confirm, so DoType=1 must not
    // follow.
    EXPECT_FALSE(server.sent({{"ActionId", "2827"}, {"DoType", "1"}}));
}

// --- Shops

TEST_F(GuildDoingsTest, TheNormalShopSellsByGoodsIdAndLeavesAGapForUnknownGoods) {
    // Goods 1 are unknown and get no button, so the second 购买 belongs to 40063, whose last value 0
    // means that it is still locked. The 77 differs from the purse, to show that the page takes it
    // from this reply.
    answer(2814, CGangShopData{77, {{1, 1, 5, 1}, {40031, 1, 10, 1}, {40063, 6, 160, 0}}});
    const int contribution = purse.contribution;
    tap("商店");
    play("expect \"77\"\nrefuse \"刷新\"");
    tap("购买", "2");
    tap("确定");
    play("expect \"历史贡献达到3000\"\nwait 3.5");
    tap("购买", "1");
    tap("确定");
    // DoType=0 only asks, and the contribution is unchanged after it; the 10 are paid with
    // DoType=1.
    play("sent ActionId=2805 DoType=0 ItemTypeID=40031 BuyNum=1\nsent ActionId=2814");
    EXPECT_EQ(purse.contribution, contribution);
    agree();
    play("sent ActionId=2805 DoType=1 ItemTypeID=40031 BuyNum=1\nsent ActionId=2814");
    EXPECT_EQ(purse.contribution, contribution - 10);
}

TEST_F(GuildDoingsTest, TheRandomShopSellsByRowAndItsCountdownIgnoresLeafing) {
    // Makes seven equal rows, enough for a second page, and then turns the first into one that is
    // out of stock. That row alone shows 售罄, which tells the two pages apart.
    CGangRandomShopData shop = {.secondsToRoll = 150, .goods = {7, {3, 40034, 15, 1}}};
    shop.goods.front() = {6, 40053, 55, 0};
    answer(2819, shop);
    tap("商店");
    turnPage();
    tap("奇珍阁");
    // Of 150 seconds fewer than 50 are left after this. Turning the page must show that remainder,
    // neither starting again at 150 nor sending a request; the 51 seconds later on pass the end.
    play("expect \"售罄\"\nwait 100");
    ASSERT_TRUE(hasSent(2819));
    turnPage();
    play("refuse \"售罄\"\nexpect \"00:00:\"");
    EXPECT_FALSE(hasSent(2819));
    play("wait 51\nsettle\nsent ActionId=2819");

    const int premium = me.main.premium;
    tap("刷新");
    agree();
    EXPECT_EQ(me.main.premium, premium - 10);
    tap("购买", "1");
    tap("确定");
    // ItemID is the id of the row, 3, and not that of the goods, 40034.
    play("sent ActionId=2820 DoType=0 ItemID=3 BuyNum=1");
}
