#pragma once

#include "core/data/CPetData.h"
#include "core/data/CPetLookInfo.h"
#include "core/tables/HeroTables.h"

#include <list>
#include <map>
#include <optional>
#include <set>

/** The heroes that a player owns, and what they can do. New ones come through `give` (belongings.h). */
namespace sample {

struct Player;

constexpr int TopLevel = 100; // of heroes and of roles

/** A `Refusal` where the table has none. */
const CPetResInfoDetail& rowOfHero(int kindId);

/** For goods that a hero is made from or learns from; a `Refusal` where the table has none. */
int cardGoodsOf(int kindId);
int bookGoodsOf(int skillId);

constexpr int16_t BaseAttributes::* eachAttribute[] = {&BaseAttributes::strength, &BaseAttributes::agility,
                                                       &BaseAttributes::physique,
                                                       &BaseAttributes::intelligence};

/** Spends the points of every new level. Its id is that of its advice in the table. */
struct PointPlan {
    int id;
    std::string name;
    BaseAttributes shares;
};
extern const std::vector<PointPlan> pointPlans;

/** One of the levels in the table of cultivation. Each stage adds the life that its row names. */
struct Cultivation {
    static constexpr int Levels = 5, TopStage = 3;
    int level = 1;
    int stage = 0;    // 0: not yet broken through
    int progress = 0; // towards the next stage
};

/** Its equipment and souls are stacks that name it as their wearer (stacks.h). */
struct Hero {
    static constexpr int PointsPerLevel = 3, SkillSlots = 12;

    int id = 0;     // no other in the world has it
    int kindId = 0; // its row in the table of heroes
    std::string name;
    int level = 1;
    int experience = 0;  // within this level
    HeroTalents talents; // in percent of what its level brings
    int potential = 0;
    int stars = 1;             // 1 to 5
    std::map<int, int> places; // where it stands, 1 to 9, by formation; so they go when the hero goes

    BaseAttributes points; // those spent
    int planId = 0;        // 0: they are spent by hand

    std::vector<int> skills; // by slot
    std::set<int> skillsOff;
    int openSlots = 5;

    BaseAttributes culture;
    std::optional<BaseAttributes> cultureRoll; // the changes, until they are saved or cancelled

    int evolution = 0;           // each level adds a tenth
    int evolutionExperience = 0; // within this level

    std::array<Cultivation, Cultivation::Levels> cultivations = {{{1}, {2}, {3}, {4}, {5}}};

    const CPetResInfoDetail& row() const { return rowOfHero(kindId); }
    /** The kind of weapon that it likes: `subKind` in the table of goods. */
    int weaponKind() const;
    bool isArcher() const { return weaponKind() == 5; }
    int qualityBadge() const { return row().heroInts2[0]; }
    /** The stars as replies tell them. */
    std::string starText() const;
    int experienceNeeded() const { return 50 * level * level; }
    /** Levels follow, and the plan spends their points. */
    void gainExperience(int64_t gained);

    int freePoints() const;
    /** The plan that suits its talents. */
    int advisedPlan() const;
    /** Spends the free points, if it has a plan. */
    void followPlan();
    /** What its level brings. */
    BaseAttributes innateAttributes() const;
    /** With points and culture. */
    BaseAttributes attributes() const;

    /** With full SP: the first active skill that is on; 0: none. */
    int castSkill() const;
    int cultureMaximum() const { return 20 + 2 * level; }
    int evolutionNeeded() const { return 100 * (evolution + 1); }
    /** Levels of evolution follow, each with some potential. */
    void gainEvolution(int gained);
    /** The highest with a breakthrough, else the first. */
    const Cultivation& cultivationReached() const;
};

/** As its kind begins, and nobody's yet. */
Hero newHero(int kindId, int level = 1);

/** In the order in which they came. A list, so that a hero stays where it is while others come and go. */
std::list<Hero>& heroesOf(Player& player);
/** Null when it isn't theirs. */
Hero* findHero(Player& player, int heroId);
/** A `Refusal` when it isn't theirs. */
Hero& heroOf(Player& player, int heroId);
/** The hero is gone, also from the formations; its equipment and souls are put back. False for the last one, who stays. */
[[nodiscard]] bool useUp(Player& player, int heroId);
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

/** With all that was done for it, what it wears, its souls and its resonances. */
HeroValues valuesOf(Player& owner, const Hero& hero);
/** Without an owner, and so without goods and resonances: `valuesOf(newHero(107, 30))` */
HeroValues valuesOf(const Hero& hero);
/** The rating by the categories of the table of scores: equipment, souls, cultivation, culture, and evolution with all the rest. They add up to it. */
std::array<int, 5> scoresOf(Player& owner, const Hero& hero);
/** Like a bare hero of this card level, 1 to 5, without any leaning. */
HeroValues monsterValues(int level, int cardLevel = 1);

} // namespace sample
