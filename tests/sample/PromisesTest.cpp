/*
 * Holds the effects of buildings, guild, skills, statuses and timed events against what the player
 * is shown. The tests set the player's state or the clock directly, send requests as a client
 * would, and then look at the state or ask again. Where time matters the clock is stopped first,
 * so that it moves only by moveClock and the last second before a change can be hit exactly.
 */
#include "battle/adventures/challenges.h"
#include "battle/fair/records.h"
#include "core/data/CFightData.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "guild/hall/PeopleReplies.h"
#include "items/UseResult.h"
#include "sample/server/bosses.h"
#include "sample/server/buildings.h"
#include "sample/server/guilds.h"
#include "sample/server/role.h"
#include "sample/server/townsfolk.h"
#include "sample/world/fight.h"
#include "tests/sample/PlayerTest.h"

#include <numeric>

using namespace sample;

/** What the sample world promises, it does. */
using Promises = PlayerTest;

TEST_F(Promises, EveryBuildingChangesItsSumByAPercentALevel) {
    constexpr int Tea = 40041, Pill = 40042, Ore = 40031;
    me.main.gold = me.main.strength = 1000;
    // Level 50 means 50 percent, which turns a sum into 3/2 of it.
    for (CBuildLevelInfo& building : me.part<Buildings>().levels) building.level = 50;
    // The goods have to be among the stacks, since the result of findBy is followed unchecked.
    const auto idOf = [&](int goodsId) { return findBy(stacks.all, &Stack::goodsId, goodsId)->id; };

    ask<UseResult>(2201, {{"ItemID", idOf(Tea)}});
    EXPECT_EQ(me.main.strength, 1000 + 30);
    const auto fed = ask<UseResult>(2201, {{"ItemID", idOf(Pill)}, {"Data1", heroesOf(me).front().id}});
    EXPECT_EQ(fed.message, heroesOf(me).front().name + "获得1500经验");

    const Stack& ore = *findBy(stacks.all, &Stack::goodsId, Ore);
    // Worked out before the sale, which takes away the stack that `ore` refers to. The whole stack
    // is sold, so the count is part of the value.
    const int value = ore.row().sellPrice() * ore.count;
    ask<StatusMessage>(2005, {{"ItemID", ore.id}});
    EXPECT_EQ(me.main.gold, 1000 + value * 3 / 2);
    ask<StatusMessage>(8601);
    EXPECT_EQ(me.main.gold, 1000 + value * 3 / 2 - 250);
}

TEST_F(Promises, DoubleExperienceLastsTwoHours) {
    stopClock();
    for (CBuildLevelInfo& building : me.part<Buildings>().levels) building.level = 50;
    const auto gainedAndShown = [&] {
        // Experience and level are reset for each battle, so that main.exp afterwards is just what
        // this one gave. The second number is what the battle's record shows.
        me.main.exp = 0;
        me.main.level = 90;
        const auto battle = ask<StageBattle>(5005, {{"Param1", 6001}, {"Param2", 600101}});
        return std::pair(me.main.exp, findBattle(battle.battleId)->attackers.at(0).experience);
    };
    const auto timeLeft = [&] { return ask<CMainSceneInfo>(1005).statusList.front().seconds; };
    // 105 * 3 / 2 is rounded down to 157 and only then doubled to 314; doubling first would give
    // 315. The order of the factors matters.
    EXPECT_EQ(gainedAndShown(), std::pair(105 * 3 / 2 * 2, 105 * 3 / 2 * 2));
    moveClock(Hour);
    EXPECT_EQ(timeLeft(), Hour);
    moveClock(Hour);
    EXPECT_EQ(timeLeft(), 0);
    EXPECT_EQ(gainedAndShown(), std::pair(105 * 3 / 2, 105 * 3 / 2));
}

TEST_F(Promises, TheGuildAndTheRoleStrengthenEveryHero) {
    const Hero& hero = heroesOf(me).front();
    const HeroValues alone = valuesOf(me, hero);
    worldPart<Guilds>().all.front().admit(me);
    const HeroValues inGuild = valuesOf(me, hero);
    // The guild's tenth is rounded down: 437 would become 437 + 43 = 480.
    EXPECT_EQ(inGuild.physAttack, alone.physAttack + alone.physAttack / 10);
    EXPECT_GT(spoilsFor(me, {.gold = 100}).gold, 100);

    // Skills and points are removed one after the other while the guild stays, so each comparison
    // shows the share of one source.
    me.part<RoleSkills>().equipped.clear();
    const int unskilled = valuesOf(me, hero).physAttack;
    EXPECT_LT(unskilled, inGuild.physAttack);
    selfOf(me).points = {};
    EXPECT_LT(valuesOf(me, hero).physAttack, unskilled);

    const auto scores = scoresOf(me, hero);
    // The scores must still add up to the rating after the sources have changed.
    EXPECT_EQ(std::accumulate(scores.begin(), scores.end(), 0), valuesOf(me, hero).rating());
}

TEST_F(Promises, WhoIsRevivedMeanwhileAttacksForNothing) {
    stopClock();
    const int premium = me.main.premium;
    // The revival lies a minute ahead, so the first request only names the price. After that
    // minute the confirmed attack must be free, even at the very second of the revival.
    bossFight(0).attackers[me.main.userId].revival = now() + Minute;
    EXPECT_EQ(ask<BossAttack>(3502, {{"Type", 1}, {"BossID", 1}}).message, "花费8晶币立即复活并再战一场吗？");
    moveClock(Minute);
    EXPECT_EQ(ask<BossAttack>(3502, {{"Type", 1}, {"BossID", 1}, {"DoType", 1}}).status, 1);
    EXPECT_EQ(me.main.premium, premium);
    EXPECT_GT(bossFight(0).attackers[me.main.userId].damage, 0);
}

TEST_F(Promises, NoGuildIsFoundedWhileAnApplicationWaits) {
    stopClock();
    const auto found = [&] {
        // Built by hand because ask takes only numbers as values and the name is text.
        Request request = {.action = 2801, .pairs = {{"SessionID", session}, {"Name", "青竹"}}};
        ByteArray packet = Answer::to(request, 0);
        return readReply<FoundingResult>(packet);
    };
    EXPECT_NE(found().goodsId, 0) << "the token that is missing";
    ask<StatusMessage>(2803, {{"Type", GuildDeed::Apply}, {"SID", 7}});
    // The token is still missing, yet goodsId is 0 now: the waiting application is noticed before
    // the token is asked for.
    EXPECT_EQ(found().goodsId, 0);
    moveClock(Minute);
    EXPECT_EQ(found().message, "你已经有战盟了");
}

TEST_F(Promises, ATournamentIsFollowedByOneThatCanBeEntered) {
    constexpr int Standing = 1815, SignUp = 1816;
    stopClock();
    const Numbers entry = {{"FATypeID", 1}, {"DoType", 1}};
    // 15 matches are 8 + 4 + 2 + 1, a knockout played to its end; 8 are the first round alone. The
    // full tournament refuses entries until the hour is over, the next one accepts them, and an
    // hour later that one is complete as well.
    EXPECT_EQ(ask<CFairArenaData>(Standing, entry).matches.size(), 15u);
    moveClock(Hour - 1);
    EXPECT_EQ(ask<StatusMessage>(SignUp, entry).status, 0);
    moveClock(1);
    EXPECT_EQ(ask<CFairArenaData>(Standing, entry).matches.size(), 8u);
    EXPECT_EQ(ask<StatusMessage>(SignUp, entry).status, 1);
    moveClock(Hour);
    EXPECT_EQ(ask<CFairArenaData>(Standing, entry).matches.size(), 15u) << "its end can be seen";
}
