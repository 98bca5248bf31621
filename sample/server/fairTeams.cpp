/*
 * Lends a player five heroes for each fair arena, and lets some be locked while the others are
 * drawn again for gold. A team is drawn when it is first asked for and then kept with the player
 * under the arena's id. Lock requests find the team by hero id through keeperOf, while redraw
 * finds it by arena id. The locks are a part of the team itself, so each arena has its own.
 */
#include "sample/server/fairTeams.h"

#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"

namespace sample {

constexpr int TeamSize = 5;

namespace {
struct FairTeams {
    std::map<int, Player> byArena;
};
} // namespace

/** None of these kinds. It has one free slot. */
static Hero drawHero(Dice& luck, const std::set<int>& taken) {
    // Zero means that nothing is drawn yet. The table must hold a kind outside taken, or this loop
    // doesn't end.
    int kindId = 0;
    while (kindId == 0 || taken.contains(kindId)) kindId = luck.pick(tables::heroes).heroResId;
    Hero hero = newHero(kindId, FairLevel);
    hero.planId = hero.advisedPlan();
    hero.followPlan();
    hero.openSlots = 3 + hero.stars;
    // With 2 stars there are 5 slots, and skills are added until there are 4. Known skills and
    // those whose skillShort2 is 3 are drawn again.
    while (std::ssize(hero.skills) < hero.openSlots - 1) {
        const CSkillCfgDetail& skill = luck.pick(tables::skills);
        if (skill.skillShort2 != 3 && !std::ranges::count(hero.skills, skill.skillId))
            hero.skills.push_back(skill.skillId);
    }
    return hero;
}

Player drawFairTeam(int seed) {
    Player team{.isVeteran = true}; // whose formation begins filled
    team.main.level = FairLevel;
    Dice luck(seed);
    // drawHero avoids what is in taken, so each turn adds one new kind and the loop ends after
    // five.
    std::set<int> taken;
    while (taken.size() < TeamSize) taken.insert(heroesOf(team).emplace_back(drawHero(luck, taken)).kindId);
    return team;
}

Player& fairTeamOf(Player& player, int arena) {
    if (!findBy(tables::fairArenas, &CFairArenaCfgInfo::fairId, arena)) throw Refusal{"没有这个擂台"};
    auto& teams = player.part<FairTeams>().byArena;
    // The arena's id is the seed, so the first team of an arena is the same for all players.
    if (!teams.contains(arena)) teams[arena] = drawFairTeam(arena);
    return teams[arena];
}

bool isFair(const Request& request) {
    return request.number("FATypeID") != 0 &&
           (request.number("BRType") == 1 || request.number("PetType") == 1);
}

Player& teamOf(const Request& request) {
    return isFair(request) ? fairTeamOf(playerOf(request), request.number("FATypeID")) : lookedAt(request);
}

Player& keeperOf(Player& player, int heroId) {
    for (auto& [arena, team] : player.part<FairTeams>().byArena)
        if (findHero(team, heroId)) return team;
    return player;
}

// --- Locking, and drawing again

/** Null for a hero that isn't borrowed. */
static FairLocks* locksFor(const Request& request) {
    Player &player = playerOf(request), &team = keeperOf(player, request.number("PetID"));
    // keeperOf hands back this very player when no team holds the hero, so equal addresses mean
    // that it isn't borrowed.
    return &team == &player ? nullptr : &team.part<FairLocks>();
}

static StatusMessage lockHero(const Request& request) {
    FairLocks* locks = locksFor(request);
    if (!locks) return {0, "这位英雄已经不在了"};
    const int heroId = request.number("PetID");
    // A second request unlocks. Since a fifth lock is refused, redraw, whose price doesn't depend
    // on the locks, has at least one hero to replace.
    if (locks->heroes.erase(heroId)) return {1, ""};
    if (locks->heroes.size() == TeamSize - 1) return {0, "至少要留一位英雄不锁定"};
    locks->heroes.insert(heroId);
    return {1, ""};
}

static StatusMessage lockSkill(const Request& request) {
    FairLocks* locks = locksFor(request);
    if (!locks) return {0, "这位英雄已经不在了"};
    const std::pair skill{request.number("PetID"), request.number("SkillID")};
    locks->skills.erase(skill);
    // This sets the state instead of toggling it: 2 locks, other values unlock.
    if (request.number("SLock") == 2) locks->skills.insert(skill);
    return {1, ""};
}

/** A new hero stands where the old one stood. */
static StatusMessage redraw(const Request& request) {
    Player &player = playerOf(request), &team = fairTeamOf(player, request.number("FATypeID"));
    const Bundle price = {.gold = FairHeroPrice};
    if (request.number("DoType") == 0) return {1, "花费" + price.text() + "，重选没有锁定的英雄吗？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    for (Hero& hero : heroesOf(team)) {
        if (team.part<FairLocks>().heroes.contains(hero.id)) continue;
        // Collected anew for each hero, so that earlier replacements count. The hero about to go
        // counts too, hence its successor is of another kind.
        std::set<int> taken;
        for (const Hero& each : heroesOf(team)) taken.insert(each.kindId);
        Hero next = drawHero(dice(), taken);
        next.places = hero.places;
        hero = next;
    }
    return {1, "新的英雄已经到齐"};
}

static const Answer answers[] = {{1818, lockHero}, {1819, redraw}, {1820, lockSkill}};

} // namespace sample
