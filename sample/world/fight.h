#pragma once

#include "sample/world/belongings.h"
#include "sample/world/clock.h"

struct CFightData;

/** The battles of the sample world. An answer has one fought and names it; the client then asks for its
 *  record with 8300:
 *
 *      const Lineup own = lineupOf(player);
 *      const Lineup others = {monster("山魈", 20109, 12, 2), fighter(newHero(103, 10), 5)};
 *      const Bundle rewards = spoilsFor(player, {.gold = 200, .experience = 40});
 *      const Outcome outcome = fight(own, others, rewards);
 *      if (outcome.isWon) giveSpoils(player, own, rewards);
 *      return {1, outcome.battleId};
 *
 *  Whom to fight is in monsters.h, what the figures do in Battlefield.h. */
namespace sample {

/** Somebody as they go into a battle. Change what a special one needs, such as a boss's life. */
struct Fighter {
    std::string name;
    int heroId = 0, kindId = 0;        // 0 for a monster
    int head = 0, card = 0, badge = 0; // pictures
    int level = 1, potential = 0;
    int place = 1; // 1 to 3 are the front column, from the top; 7 to 9 the last
    HeroValues values;
    bool isArcher = false, isBoss = false;
    int skillId = 0;       // cast with full SP; 0: none
    std::string speech;    // said with their first action; a bubble holds some sixteen characters
    bool isHidden = false; // until a boss of their side calls them
};
using Lineup = std::vector<Fighter>;

/** A bare hero. */
Fighter fighter(const Hero& hero, int place);
/** With all that they wear. */
Fighter fighter(Player& owner, const Hero& hero, int place);
/** `picture` is its card and its head. */
Fighter monster(const std::string& name, int picture, int level, int place, int cardLevel = 1);
/** Who fights for a player, and where. */
Lineup lineupOf(Player& player);

/** `player.part<DoubleExperience>()`: the status that every role begins with, from their first look on. */
struct DoubleExperience {
    static constexpr int StatusId = 1;
    int64_t endsAt = now() + 2 * Hour;
};

/** What the player gets where a battle brings others these rewards. */
Bundle spoilsFor(Player& player, Bundle rewards);

struct Outcome {
    std::string battleId;
    bool isWon = false;
};

/** The same lineups give the same battle. The record of a win shows the rewards' gold, goods and experience;
 *  nothing is given yet. */
Outcome fight(const Lineup& own, const Lineup& others, const Bundle& rewards = {});
/** Adds to the result of a battle what no bundle can hold. */
void showLoot(const Outcome& outcome, const std::string& name, int picture, int amount);
/** `give`, and the same experience to each of the player's heroes who have fought, as the result shows. */
void giveSpoils(Player& player, const Lineup& own, const Bundle& rewards);

/** Null for an id that no battle has. */
const CFightData* findBattle(const std::string& battleId);

} // namespace sample
