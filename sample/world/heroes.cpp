/*
 * Creates heroes, lets them grow and works out what they are worth in battle. Experience raises
 * the level, the level frees points, and a plan may spend them at once. Values are built in
 * layers: bareValues from level, card, evolution and talents, then points, culture and
 * cultivation, and for an owned hero also goods, resonances, the role and the guild. scoresOf runs
 * the same calculation with layers taken away. The tables at the top hold what differs from kind
 * to kind.
 */
#include "sample/world/heroes.h"

#include "core/findBy.h"
#include "sample/server/guilds.h"
#include "sample/server/role.h"
#include "sample/server/townsfolk.h"
#include "sample/world/players.h"
#include "sample/world/stacks.h"
#include "sample/world/tables.h"

namespace sample {

// Physical attack and defence, magic attack and defence, life, speed.
constexpr HeroTalents Even = {100, 100, 100, 100, 100, 100}, Fighter = {115, 105, 60, 90, 105, 100},
                      Mage = {60, 85, 125, 110, 90, 105}, Swift = {120, 85, 70, 90, 90, 125},
                      Sturdy = {95, 125, 60, 110, 125, 80};
// The numbers count on from 1, so Bow is 5, the value that Hero::isArcher compares with. A new
// weapon put in before it would break that.
enum Weapon { Dagger = 1, Staff, Hammer, Axe, Bow, Halberd, Sword };

/** What the client's table doesn't tell of a kind. One without a line here is like the first. */
const struct Nature {
    int kindId;
    HeroTalents talents;
    Weapon weapon;
    // Copied into a new hero in this order, and castSkill takes the first that it can use.
    std::vector<int> skills;
} natures[] = {
    {102, Fighter, Sword, {1101, 1202}},
    {101, Mage, Staff, {1202, 1212}},
    {103, Swift, Bow, {1102, 1502}},
    {104, Sturdy, Hammer, {1101}},
    {105, Mage, Staff, {1201, 1513}},
    {106, Swift, Dagger, {1503, 1102}},
    {107, Fighter, Halberd, {1502, 1101, 1513}},
    {108, Sturdy, Axe, {1201, 1513, 1202}},
    {109, Mage, Staff, {1801, 1212, 1201, 1513}},
};

/** Each raises some values of both partners by a tenth. */
const struct Resonance {
    int id;
    int kindId, partnerId;
    // Pointers to members, so valuesWith can raise whatever is listed here without knowing which
    // value it is.
    std::vector<int HeroValues::*> raised;
} resonances[] = {
    {1, 102, 101, {&HeroValues::physAttack, &HeroValues::magAttack}},
    {2, 103, 106, {&HeroValues::speed}},
    {3, 105, 108, {&HeroValues::life}},
};

constexpr std::pair<int HeroValues::*, int32_t GoodsNumbers::*> raisedByGoods[] = {
    {&HeroValues::life, &GoodsNumbers::life},
    {&HeroValues::physAttack, &GoodsNumbers::physAttack},
    {&HeroValues::physDefence, &GoodsNumbers::physDefence},
    {&HeroValues::magAttack, &GoodsNumbers::magAttack},
    {&HeroValues::magDefence, &GoodsNumbers::magDefence},
    {&HeroValues::speed, &GoodsNumbers::speed},
};

// Shares of strength, agility, physique and intelligence.
const std::vector<PointPlan> pointPlans = {
    {1, "勇武", {2, 0, 1, 0}}, {2, "灵慧", {0, 1, 0, 2}}, {3, "坚韧", {0, 1, 2, 0}}};

constexpr int PotentialPerEvolution = 20;

// --- One hero

static const Nature& natureOf(int kindId) {
    // A kind without a line gets the nature of 102: the Fighter talents, a sword and its two
    // skills.
    const Nature* nature = findBy(natures, &Nature::kindId, kindId);
    return nature ? *nature : natures[0];
}

Hero newHero(int kindId, int level) {
    const Nature& nature = natureOf(kindId);
    Hero hero = {
        .id = newId(), .kindId = kindId, .level = level, .talents = nature.talents, .skills = nature.skills};
    // The name, stars and potential wait until kindId is set, because row() looks it up. A kind
    // that the table lacks ends here with a Refusal. A row with 3 in heroByte1 gives 3 stars and a
    // potential of 360.
    hero.name = hero.row().heroName;
    hero.stars = hero.row().heroByte1;
    hero.potential = 120 * hero.stars;
    return hero;
}

const CPetResInfoDetail& rowOfHero(int kindId) {
    const auto* row = findBy(tables::heroes, &CPetResInfoDetail::heroResId, kindId);
    if (!row) throw Refusal{"画中没有英雄" + std::to_string(kindId)};
    return *row;
}

static int goodsGiving(int category, int given) {
    // The first row that fits wins, should several goods give the same.
    for (const CShopGoodsDetail& row : tables::goods)
        if (row.kind == GoodsKind::Item && row.subType == category && row.goodsEffect == given)
            return row.goodsId;
    throw Refusal{"画中没有这样的物品"};
}

int cardGoodsOf(int kindId) { return goodsGiving(GoodsNumbers::heroCardCategory, kindId); }

int bookGoodsOf(int skillId) {
    constexpr int SkillBook = 1;
    return goodsGiving(SkillBook, skillId);
}

int Hero::weaponKind() const { return natureOf(kindId).weapon; }

// The number counts half stars: 5 becomes "2.5" and 4 becomes "2.0".
std::string Hero::starText() const { return std::to_string(stars / 2) + (stars % 2 ? ".5" : ".0"); }

void Hero::gainExperience(int64_t gained) {
    // What was left within the level is added first. The body runs before the level goes up, so
    // each level is paid at its own price: from level 1 with nothing, 300 pays 50 and then 200,
    // which leaves level 3 with 50 of the 450 it needs.
    for (gained += experience; level < TopLevel && gained >= experienceNeeded(); ++level)
        gained -= experienceNeeded();
    // Below the top level this changes nothing. At TopLevel the loop stops, and the rest is cut to
    // one full bar.
    experience = int(std::min<int64_t>(gained, experienceNeeded()));
    followPlan();
}

int Hero::freePoints() const {
    // Level 10 brings 30 points in all, whatever they were spent on. The result never falls below
    // 0, so callers can use it as a limit.
    int left = PointsPerLevel * level;
    for (const auto attribute : eachAttribute) left -= points.*attribute;
    return std::max(0, left);
}

int Hero::advisedPlan() const {
    // Physical defence must beat both attacks to count, so the Sturdy talents get plan 3 with 125
    // against 95. Equal attacks lead to plan 1.
    if (talents.physDefence > std::max(talents.physAttack, talents.magAttack)) return 3;
    return talents.magAttack > talents.physAttack ? 2 : 1;
}

void Hero::followPlan() {
    const PointPlan* plan = findBy(pointPlans, &PointPlan::id, planId);
    // Each round hands out the shares, and freePoints is asked anew for every attribute so that
    // the last round can't overspend. With plan 1 and 4 free points, strength gets 2, physique 1,
    // then strength the last one. A plan needs at least one share above 0, or this loop would not
    // end. Plan 0 finds no row and spends nothing.
    while (plan && freePoints() > 0)
        for (const auto attribute : eachAttribute)
            points.*attribute += std::min<int>(plan->shares.*attribute, freePoints());
}

BaseAttributes Hero::innateAttributes() const {
    // At level 1 this is a tenth of the talent, rounded down: 115 gives 11.
    auto by = [&](int talent) { return int16_t((level + 9) * talent / 100); };
    return {by(talents.physAttack), by(talents.speed), by(talents.physDefence), by(talents.magAttack)};
}

BaseAttributes Hero::attributes() const {
    BaseAttributes all = innateAttributes();
    for (const auto attribute : eachAttribute) all.*attribute += points.*attribute + culture.*attribute;
    return all;
}

int Hero::castSkill() const {
    for (int id : skills)
        if (!skillsOff.contains(id) && findBy(tables::skillEffects, &CSkillEffectDetail::effectValue1, id))
            return id;
    return 0;
}

void Hero::gainEvolution(int gained) {
    // The price rises with each level: from evolution 0, 350 pays 100 and 200, which leaves
    // evolution 2 with 50 over and a potential 40 higher. There is no top level here.
    for (evolutionExperience += gained; evolutionExperience >= evolutionNeeded(); ++evolution) {
        evolutionExperience -= evolutionNeeded();
        potential += PotentialPerEvolution;
    }
}

const Cultivation& Hero::cultivationReached() const {
    const Cultivation* reached = &cultivations.front();
    // The array runs from level 1 to 5, so the last match is the highest.
    for (const Cultivation& each : cultivations)
        if (each.stage > 0) reached = &each;
    return *reached;
}

// --- All of a player

namespace {
struct Heroes {
    std::list<Hero> all;
};
} // namespace

std::list<Hero>& heroesOf(Player& player) { return player.part<Heroes>().all; }

Hero* findHero(Player& player, int heroId) { return findBy(heroesOf(player), &Hero::id, heroId); }

Hero& heroOf(Player& player, int heroId) {
    Hero* hero = findHero(player, heroId);
    if (!hero) throw Refusal{"这位英雄已经不在了"};
    return *hero;
}

bool useUp(Player& player, int heroId) {
    // Called for its Refusal, before anything is changed. The check for the last hero also comes
    // before the goods are moved, so a false leaves everything as it was.
    heroOf(player, heroId);
    if (heroesOf(player).size() == 1) return false;
    Stacks& stacks = stacksOf(player);
    for (Stack* worn : stacks.in(Container::Worn))
        if (worn->wearer == heroId)
            stacks.move(*worn, worn->row().kind == GoodsKind::Soul ? Container::Souls : Container::Bag);
    // This destroys the Hero, so pointers and references to it must not be used afterwards. Its
    // places go with it, and formationsOf fills the gap if the enabled formation is now empty.
    heroesOf(player).remove_if([&](const Hero& hero) { return hero.id == heroId; });
    return true;
}

std::vector<int> resonancesOf(Player& player, const Hero& hero) {
    std::vector<int> active;
    // Owning the partner is enough; it needn't stand in the same formation. The test below works
    // both ways, so 101 and 102 each get resonance 1 when the player has the other.
    auto has = [&](int kindId) { return findBy(heroesOf(player), &Hero::kindId, kindId); };
    for (const Resonance& each : resonances)
        if ((hero.kindId == each.kindId && has(each.partnerId)) ||
            (hero.kindId == each.partnerId && has(each.kindId)))
            active.push_back(each.id);
    return active;
}

// --- Values

int HeroValues::rating() const {
    return life / 10 + std::max(physAttack, magAttack) + physDefence + magDefence + speed +
           (dodge + hit + critical) / 50;
}

static HeroValues bareValues(int level, int cardLevel, int evolution, const HeroTalents& talents) {
    // Level 1, card level 1 and evolution 0 give 10 * 12 * 10 / 10 = 120. With a talent of 100
    // that makes 20 * 120 * 100 / 1000 = 240 life and 72 attack. Dividing last keeps the rounding
    // small.
    const int tenths = (level + 9) * (10 + 2 * cardLevel) * (10 + evolution) / 10;
    auto value = [&](int times, int talent) { return times * tenths * talent / 1000; };
    return {.life = value(20, talents.life),
            .physAttack = value(6, talents.physAttack),
            .physDefence = value(2, talents.physDefence),
            .magAttack = value(6, talents.magAttack),
            .magDefence = value(2, talents.magDefence),
            .speed = value(1, talents.speed),
            .dodge = 800,
            .critical = 1200};
}

HeroValues monsterValues(int level, int cardLevel) { return bareValues(level, cardLevel, 0, Even); }

static void addAttributes(HeroValues& values, const BaseAttributes& added) {
    values.physAttack += 2 * added.strength;
    // Halves are rounded down on each call: 3 agility adds 1 speed and 6 dodge.
    values.speed += added.agility / 2;
    values.dodge += 2 * added.agility;
    values.life += 8 * added.physique;
    values.physDefence += added.physique / 2;
    values.magAttack += 2 * added.intelligence;
    values.magDefence += added.intelligence / 2;
}

HeroValues valuesOf(const Hero& hero) {
    HeroValues values = bareValues(hero.level, hero.row().heroByte1, hero.evolution, hero.talents);
    // The level is already in the bare values, so points and culture go in without the innate
    // attributes.
    addAttributes(values, hero.points);
    addAttributes(values, hero.culture);
    for (const Cultivation& each : hero.cultivations)
        if (each.stage > 0) values.life += 100 * each.level + 50 * each.stage;
    return values;
}

/** Equipment adds its numbers; a soul's are hundredths of a percent of the bare values. */
static void addWorn(HeroValues& values, const HeroValues& bare, const Stack& worn) {
    const GoodsNumbers numbers = worn.numbers();
    // Worn-out goods give nothing at all. A maximum of 0 means that the goods have no durability
    // to lose.
    if (numbers.maxDurability > 0 && numbers.durability == 0) return;
    // Souls reckon from the bare values and not from the running sum, so the order of the goods
    // doesn't matter: 500 on a bare life of 2400 adds 120.
    for (const auto& [value, number] : raisedByGoods)
        values.*value +=
            numbers.kind == GoodsKind::Soul ? bare.*value * numbers.*number / 10000 : numbers.*number;
    values.dodge += std::max(numbers.physDodge, numbers.magDodge);
    values.hit += std::max(numbers.physHit, numbers.magHit);
    for (const CGoodsAttriTipsInfo& line : worn.soulLines) {
        if (line.SmallAttr == SoulLine::Life) values.life += line.value;
        if (line.SmallAttr == SoulLine::Critical) values.critical += line.value;
    }
}

/** A little of what the role itself has learnt. Borrowed heroes have none behind them. */
static void addRole(HeroValues& values, Player& owner) {
    constexpr int Tenth = 10;
    if (!owner.exists()) return;
    const Hero& role = selfOf(owner);
    BaseAttributes lent;
    // Points and culture are added before the division: 25 and 8 lend 3.
    for (const auto attribute : eachAttribute)
        lent.*attribute = int16_t((role.points.*attribute + role.culture.*attribute) / Tenth);
    addAttributes(values, lent);
    const int percent = owner.part<RoleSkills>().levelsEquipped();
    // The percentage comes after the lent attributes and so raises them too: an attack of 200 with
    // 5 levels becomes 210.
    for (int* attack : {&values.physAttack, &values.magAttack}) *attack += *attack * percent / 100;
}

/** With the goods of these kinds that it wears. */
static HeroValues valuesWith(Player& owner, const Hero& hero, const std::set<int>& kinds) {
    const HeroValues bare = valuesOf(hero);
    HeroValues values = bare;
    for (const Stack* worn : stacksOf(owner).in(Container::Worn))
        if (worn->wearer == hero.id && kinds.contains(worn->row().kind)) addWorn(values, bare, *worn);
    // The order counts from here on: a resonance adds a tenth of the values with goods, but before
    // the role's share and the guild's. The ids come from the same table, so findBy finds each of
    // them.
    for (int id : resonancesOf(owner, hero))
        for (const auto value : findBy(resonances, &Resonance::id, id)->raised)
            values.*value += values.*value / 10;
    addRole(values, owner);
    raiseByGuild(owner, values);
    return values;
}

CardValues cardOf(Player& owner, const Hero& hero) {
    CardValues card = {.evolutionLv = int16_t(hero.evolution),
                       .starText = hero.starText(),
                       .hp = valuesOf(owner, hero).life,
                       .qualityLv = hero.qualityBadge(),
                       .proficiency = hero.potential,
                       .heroLv = int16_t(hero.level)};
    for (int id : resonancesOf(owner, hero)) card.resonances.push_back({id});
    return card;
}

HeroValues valuesOf(Player& owner, const Hero& hero) {
    return valuesWith(owner, hero, {GoodsKind::Equipment, GoodsKind::Soul});
}

std::array<int, 5> scoresOf(Player& owner, const Hero& hero) {
    // A category is worth what the rating loses without it, taken away one after the other.
    const int whole = valuesOf(owner, hero).rating();
    const int unequipped = valuesWith(owner, hero, {GoodsKind::Soul}).rating();
    // A copy, so that the player's hero keeps its cultivation and culture. It has the same id and
    // kind, so its resonances still count.
    Hero plain = hero;
    const int soulless = valuesWith(owner, plain, {}).rating();
    plain.cultivations = Hero().cultivations;
    const int uncultivated = valuesWith(owner, plain, {}).rating();
    plain.culture = {};
    const int rest = valuesWith(owner, plain, {}).rating();
    // Each difference ends where the next begins, so the sum is the whole: ratings of 1000, 800,
    // 700, 650 and 600 give 200, 100, 50, 50 and 600.
    return {whole - unequipped, unequipped - soulless, soulless - uncultivated, uncultivated - rest, rest};
}

} // namespace sample
