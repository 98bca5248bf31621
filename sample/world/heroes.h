#pragma once

#include "core/data/CPetLookInfo.h"
#include "core/data/CardValues.h"
#include "core/tables/HeroTables.h"

#include <list>

/** The heroes that a player owns, and what they can do. New ones come through `give` (belongings.h). */
namespace sample {

struct Player;

constexpr int TopLevel = 100; // of heroes and of roles

/** A `Refusal` where the table has none. */
const CPetResInfoDetail& rowOfHero(int kindId);

struct Hero {
    int id = 0;     // no other in the world has it
    int kindId = 0; // its row in the table of heroes
    std::string name;
    int level = 1;
    int experience = 0;  // within this level
    HeroTalents talents; // in percent of what its level brings
    int potential = 0;
    int evolution = 0;       // each level adds a tenth
    int stars = 1;           // 1 to 5
    std::vector<int> skills; // the first is cast with full SP

    const CPetResInfoDetail& row() const { return rowOfHero(kindId); }
    /** The kind of weapon that it likes: `subKind` in the table of goods. */
    int weaponKind() const;
    bool isArcher() const { return weaponKind() == 5; }
    int qualityBadge() const { return row().heroInts2[0]; }
    /** The stars as replies tell them. */
    std::string starText() const;
    int experienceNeeded() const { return 50 * level * level; }
    /** Levels follow. */
    void gainExperience(int64_t gained);
};

/** As its kind begins, and nobody's yet. */
Hero newHero(int kindId, int level = 1);

/** In the order in which they came. A list, so that a hero stays where it is while others come and go. */
std::list<Hero>& heroesOf(Player& player);
/** Null when it isn't theirs. */
Hero* findHero(Player& player, int heroId);
/** Rows of the table of resonances. A partner counts as soon as the player has them. */
std::vector<int> resonancesOf(Player& player, const Hero& hero);
/** For the replies that describe a hero's card. */
CardValues cardOf(Player& owner, const Hero& hero);

/** What counts in a battle, and what every page shows. */
struct HeroValues {
    int life = 0, physAttack = 0, physDefence = 0, magAttack = 0, magDefence = 0, speed = 0;
    int dodge = 0, hit = 0, critical = 0; // in ten-thousandths; hit is taken off the other's dodge

    int rating() const;
};

/** With what it wears, its souls and its resonances. */
HeroValues valuesOf(Player& owner, const Hero& hero);
/** Bare: `valuesOf(newHero(107, 30))` */
HeroValues valuesOf(const Hero& hero);
/** Like a bare hero of this card level, 1 to 5, without any leaning. */
HeroValues monsterValues(int level, int cardLevel = 1);

} // namespace sample
