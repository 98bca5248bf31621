/*
 * Fights battles between made-up lineups and checks the records they leave. Heroes or monsters
 * become a Lineup, fight returns an Outcome with a battle id, and recordOf fetches the stored
 * playback by that id. Spectator replays such a record step by step with its own tally of life and
 * spirit and compares it with the numbers in the record. Other tests judge who wins, how long the
 * playback takes, whom the blows hit and what a victory pays.
 */
#include "sample/world/fight.h"

#include "core/data/CFightData.h"
#include "core/findBy.h"
#include "sample/world/monsters.h"
#include "sample/world/tables.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>
#include <set>

using namespace sample;

namespace {

class SampleFight : public testing::Test {
protected:
    SampleFight() { forgetPlayers(); }
};

/** So many heroes, of the kinds that follow `first`. */
Lineup party(int size, int level, int first = 0) {
    // The kinds run from 101 to 109 and begin again: three heroes from 7 are 108, 109 and 101. Up
    // to nine heroes are thus all of different kinds, standing at places from 1 upwards.
    Lineup lineup;
    for (int i = 0; i < size; ++i) lineup.push_back(fighter(newHero(101 + (first + i) % 9, level), i + 1));
    return lineup;
}

// The battle must still be stored, since the pointer is followed unchecked.
const CFightData& recordOf(const Outcome& outcome) { return *findBattle(outcome.battleId); }

/** By the delays of the playback. */
double secondsToWatch(const CFightData& battle) {
    // Five attackers and ten steps of one plain blow each take 1 + 0.7 + 10 * (0.4 + 1.05) = 16.2
    // seconds.
    double seconds = 1 + 0.14 * double(battle.attackers.size());
    for (const FightBuZouDetail& step : battle.steps) {
        seconds += 0.4;
        for (const FightGuoChengDetail& action : step.actions)
            seconds += action.skillId > 0 ? 2.3 : action.skillId == action.Shot ? 1.9 : 1.05;
    }
    return seconds;
}

/** Follows a record as a watchful player would, and notes what kinds of things it has seen. */
struct Spectator {
    // The running state by role id, begun anew with each battle, whereas `seen` keeps growing over
    // all battles watched.
    std::map<int, FightRoleAttackDetail> figures;
    std::set<std::string> seen;

    void watch(const CFightData& battle) {
        figures.clear();
        for (const auto* side : {&battle.attackers, &battle.defenders})
            for (const auto& figure : *side) EXPECT_TRUE(figures.emplace(figure.roleId, figure).second);
        for (const FightBuZouDetail& step : battle.steps) {
            // Changes to members are applied before the step's actions, so a figure that falls
            // here may not act afterwards.
            for (const FightMemberType& member : step.members) {
                change(member.roleId, member.hpChange, member.hpLeft);
                if (member.hpChange < 0 && !member.statuses.empty()) seen.insert("status");
            }
            std::set<int> actors;
            for (const FightGuoChengDetail& action : step.actions) {
                // Nobody acts twice within one step.
                EXPECT_TRUE(actors.insert(action.actorId).second);
                watch(action);
            }
            for (const RoleSpInfo& entry : step.spValues) EXPECT_EQ(figures.at(entry.roleId).sp, entry.sp);
        }
        // A result of 0 is a victory: an attacker stands and no defender does. Two empty sides are
        // therefore no victory, and a hidden defender who was never called still counts as
        // standing.
        const auto stands = [&](const auto& figure) { return figures.at(figure.roleId).hp > 0; };
        EXPECT_EQ(battle.result == 0, std::ranges::any_of(battle.attackers, stands) &&
                                          std::ranges::none_of(battle.defenders, stands));
    }
    void watch(const FightGuoChengDetail& action) {
        FightRoleAttackDetail& actor = figures.at(action.actorId);
        EXPECT_TRUE(actor.shownAtStart && actor.hp > 0);
        if (action.storyKind == action.Reveals) {
            // The exchange both checks that the figure was hidden and shows it, so a second call
            // for the same one fails.
            EXPECT_FALSE(std::exchange(figures.at(action.storyTargetId).shownAtStart, 1));
            seen.insert("call " + action.speech);
            return;
        }
        // Checked before spChange is applied below, as the attack itself uses up the full bar it
        // requires.
        if (action.attackKind != action.PlainAttack) {
            EXPECT_EQ(actor.sp, actor.maxSp);
            EXPECT_TRUE(findBy(tables::skillEffects, &CSkillEffectDetail::effectValue1, action.skillId));
        }
        seen.insert(action.skillId > 0 ? "skill" : action.skillId == action.Shot ? "shot" : "blow");
        actor.sp += action.spChange;
        for (const EffectRoleInfo& effect : action.effects)
            for (const EffectRoleDetail& hit : effect.hits) {
                // Hits are applied one after another and change wants both figures alive
                // beforehand, so a follow-up can't strike someone the previous hit has felled.
                change(effect.roleId, hit.hpChange, hit.hpLeft);
                change(action.actorId, hit.attackerHpChange, hit.attackerHpLeft);
                figures.at(effect.roleId).sp += hit.spChange;
                seen.insert(hit.hitKind == hit.Dodged ? "dodged" : hit.critical ? "critical" : "hit");
                if (hit.hitKind == hit.Blocked) seen.insert("blocked");
                if (hit.hpChange > 0) seen.insert("healed");
                if (effect.hits.size() > 1) seen.insert("follow-up");
            }
        if (action.effects.size() > 3) seen.insert("all");
        // Counters come after all hits of the action, so the life they leave is compared in that
        // order.
        for (const BackAttackInfo& counter : action.counterAttacks) {
            change(counter.attackerId, counter.attackerHpChange, counter.attackerHpLeft);
            change(counter.victimId, counter.victimHpChange, counter.victimHpLeft);
            seen.insert("counter");
        }
    }
    void change(int roleId, int by, int left) {
        FightRoleAttackDetail& figure = figures.at(roleId);
        EXPECT_GT(figure.hp, 0) << "the fallen take no part";
        EXPECT_TRUE(figure.shownAtStart) << "nor do the hidden";
        // A figure with 30 life that loses 50 ends at 0, and healing stops at maxHp; the record
        // has to show the life left after this limit.
        figure.hp = std::clamp(figure.hp + by, 0, figure.maxHp);
        EXPECT_EQ(left, figure.hp);
    }
};

} // namespace

TEST_F(SampleFight, RecordsAreTrueToThemselves) {
    Spectator spectator;
    // Sizes of 0 are included, so fights with an empty side also have to give a sound record.
    for (int own = 0; own <= 9; ++own)
        for (int others = 0; others <= 9; ++others)
            spectator.watch(recordOf(fight(party(own, 20, others), party(others, 18 + own, own))));
    // The boss has a speech and a helper, which brings about the call that the parties above can't
    // show.
    for (const MonsterKind& kind : monsterKinds()) {
        Lineup others = {boss(kind.name, kind.picture, 24), helper(monster(kind, 20, 2))};
        others[0].speech = "来人！";
        spectator.watch(recordOf(fight(party(2, 20), others)));
    }
    EXPECT_EQ(spectator.seen,
              (std::set<std::string>{"blow", "shot", "skill", "hit", "critical", "dodged", "blocked",
                                     "healed", "follow-up", "counter", "all", "status", "call 来人！"}));
}

TEST_F(SampleFight, TheClearlyStrongerWinAndEvenFightsLastHalfAMinute) {
    for (int size = 1; size <= 9; ++size)
        for (int first = 0; first < 9; ++first) {
            SCOPED_TRACE(testing::Message() << size << " heroes from " << first);
            // The levels are 1 against 7 at first and 41 against 63 at last. The stronger side has
            // to win both as attacker and as defender.
            const Lineup weak = party(size, 1 + 5 * first, first), strong = party(size, 7 + 8 * first, first);
            EXPECT_TRUE(fight(strong, weak).isWon);
            EXPECT_FALSE(fight(weak, strong).isWon);
            EXPECT_NEAR(secondsToWatch(recordOf(fight(weak, weak))), 30, 10);
        }
    const Lineup dressed = lineupOf(rolesOf("one").front());
    EXPECT_NEAR(secondsToWatch(recordOf(fight(dressed, dressed))), 30, 10);
}

TEST_F(SampleFight, TheFrontColumnFallsFirstAndThirtyStepsAreADefeat) {
    Fighter wall = monster("石壁", 20109, 1, 3);
    // Close to the largest 32-bit number, so that 30 steps can't bring the wall down, and with no
    // attack the wall itself can't end the fight.
    wall.values.life = 2'000'000'000;
    wall.values.physAttack = wall.values.magAttack = 0;
    Fighter behind = monster("山魈", 20109, 1, 4);
    // The wall comes second in the list but has to be hit first, which shows that the place
    // decides and not the order of the lineup.
    const Outcome outcome = fight(party(1, 90), {behind, wall}, {.gold = 5, .experience = 7});
    const CFightData& battle = recordOf(outcome);
    EXPECT_FALSE(outcome.isWon);
    EXPECT_EQ(battle.steps.size(), 30u);
    for (const FightBuZouDetail& step : battle.steps)
        EXPECT_EQ(step.actions.at(0).effects.at(0).roleId, battle.defenders.at(1).roleId);
    EXPECT_TRUE(battle.rewards.empty());
    EXPECT_EQ(battle.attackers.at(0).experience, 0);
}

TEST_F(SampleFight, AWinRepeatsItselfAndGivesWhatItShows) {
    Player& player = rolesOf("one").front();
    const Lineup own = lineupOf(player), others = party(3, 20);
    const Bundle rewards = {.gold = 200, .experience = 40, .goods = {{40031, 2}}};
    // Taken before the spoils. The sum below holds as long as they don't lift the hero to a new
    // level, where experience is counted anew.
    const int gold = player.main.gold, experience = heroesOf(player).front().experience;
    const Outcome first = fight(own, others, rewards), second = fight(own, others, rewards);
    ASSERT_TRUE(first.isWon);
    EXPECT_NE(first.battleId, second.battleId);
    // The replies are equal byte for byte although the battles have different ids, so the same
    // lineups must lead to the same course.
    EXPECT_EQ(replyOf(8300, recordOf(first)), replyOf(8300, recordOf(second)));

    const CFightData& battle = recordOf(first);
    EXPECT_EQ(battle.rewards.at(1).pictureId, findGoods(40031)->goodsIcon);
    giveSpoils(player, own, rewards);
    EXPECT_EQ(player.main.gold, gold + battle.rewards.at(0).amount);
    EXPECT_EQ(heroesOf(player).front().experience, experience + battle.attackers.at(0).experience);
}
