#include "sample/world/Battlefield.h"

namespace sample {

constexpr int FirstSp = 50, SpOfAttack = 25, SpOfWound = 10;
constexpr double SkillPower = 1.6, CriticalPower = 1.5;
/** Counted in plain blows: how long an even fight is to watch (half a minute), and how long a shot. */
constexpr double BlowsOfEvenFight = 19, BlowsOfShot = 1.6;
/** A fight that drags on gets fiercer. */
constexpr int CalmActions = 16;
constexpr double FiercePower = 2;

// --- Figures

int Battlefield::Figure::changeHp(int by) {
    hp = int(std::clamp<int64_t>(int64_t(hp) + by, 0, values.life));
    return by; // the player sees a blow's full force, also when less was left
}

int16_t Battlefield::Figure::changeSp(int by) {
    const int before = std::exchange(sp, std::clamp(sp + by, 0, FullSp));
    return int16_t(sp - before);
}

FightRoleAttackDetail Battlefield::Figure::detail() const {
    return {.roleId = roleId,
            .lookId = head,
            .name = name,
            .portraitId = card,
            .level = int16_t(level),
            .maxHp = values.life,
            .hp = hp,
            .maxSp = FullSp,
            .sp = int16_t(sp),
            .place = uint8_t(place),
            .potential = int16_t(potential),
            .heroResId = kindId,
            .quality = badge,
            .cardKind = isBoss ? FightRoleAttackDetail::BossCard : 0};
}

std::vector<Battlefield::Figure*> Battlefield::side(bool isOwn) {
    std::vector<Figure*> standing;
    for (Figure& figure : figures)
        if (figure.isOwn == isOwn && figure.stands()) standing.push_back(&figure);
    return standing;
}

/** Of those in the foremost column, the one who stands most nearly opposite. */
Battlefield::Figure& Battlefield::foremostEnemy(const Figure& actor) {
    return *std::ranges::min(side(!actor.isOwn), {}, [&](const Figure* enemy) {
        return std::pair((enemy->place - 1) / 3, std::abs((enemy->place - 1) % 3 - (actor.place - 1) % 3));
    });
}

// --- Blows

/** Everybody fights in the way that they are better at. */
static double damage(const HeroValues& actor, const HeroValues& target) {
    const bool isMagic = actor.magAttack > actor.physAttack;
    const double attack = std::max(1, isMagic ? actor.magAttack : actor.physAttack);
    return attack * attack / (attack + (isMagic ? target.magDefence : target.physDefence));
}

EffectRoleDetail Battlefield::hit(Figure& actor, Figure& target, double power) {
    EffectRoleDetail hit = {.attackerHpLeft = actor.hp};
    if (dice.roll(1, 10000) <= target.values.dodge - actor.values.hit) {
        hit.hitKind = EffectRoleDetail::Dodged;
    } else {
        hit.critical = dice.roll(1, 10000) <= actor.values.critical;
        power *= pace * dice.roll(90, 110) / 100 * (hit.critical ? CriticalPower : 1);
        hit.hpChange =
            target.changeHp(-int(std::clamp(power * damage(actor.values, target.values), 1., 1e9)));
        hit.spChange = target.changeSp(SpOfWound);
    }
    hit.hpLeft = target.hp;
    return hit;
}

// --- Actions

FightGuoChengDetail Battlefield::attack(Figure& actor) {
    Figure& target = foremostEnemy(actor);
    return {.actorId = actor.roleId,
            .skillId = actor.isArcher ? FightGuoChengDetail::Shot : FightGuoChengDetail::Blow,
            .spChange = actor.changeSp(SpOfAttack),
            .effects = {{.roleId = target.roleId, .hits = {hit(actor, target, 1)}}}};
}

FightGuoChengDetail Battlefield::cast(Figure& actor) {
    Figure& target = foremostEnemy(actor);
    return {.actorId = actor.roleId,
            .attackKind = FightGuoChengDetail::Skill,
            .skillId = actor.skillId,
            .spChange = actor.changeSp(-FullSp),
            .effects = {{.roleId = target.roleId, .hits = {hit(actor, target, SkillPower)}}}};
}

FightGuoChengDetail Battlefield::act(Figure& actor) {
    if (actions++ == CalmActions) pace *= FiercePower;
    if (actor.sp == FullSp && actor.skillId != 0) return cast(actor);
    return attack(actor);
}

// --- The battle

FightBuZouDetail Battlefield::step() {
    FightBuZouDetail step;
    std::vector<Figure*> order;
    for (Figure& figure : figures) {
        if (!figure.stands()) continue;
        order.push_back(&figure);
        step.members.push_back({.roleId = figure.roleId, .hpLeft = figure.hp});
    }
    // Sides of equal speed take turns.
    std::ranges::stable_sort(order, {},
                             [](Figure* each) { return std::pair(-each->values.speed, each->place); });
    for (Figure* actor : order)
        if (actor->stands() && !isOver()) step.actions.push_back(act(*actor));
    for (const Figure* figure : order)
        if (figure->stands()) step.spValues.push_back({figure->roleId, figure->sp});
    return step;
}

/** Two figures take as long to watch as eighteen, whatever they wear: the more there are, the harder they
 *  hit. It goes by a figure of middling toughness, so that a boss stays a boss. */
double Battlefield::evenPace() const {
    std::vector<double> blowsToFell;
    double roundOfBlows = 0;
    for (const Figure& each : figures) {
        blowsToFell.push_back(each.values.life / damage(each.values, each.values));
        roundOfBlows += each.isArcher ? BlowsOfShot : 1;
    }
    if (blowsToFell.empty()) return 1;
    std::ranges::sort(blowsToFell);
    return blowsToFell[(blowsToFell.size() - 1) / 2] * roundOfBlows / BlowsOfEvenFight;
}

Battlefield::Battlefield(const Lineup& own, const Lineup& others) {
    uint64_t seed = 1;
    for (const Lineup* lineup : {&own, &others})
        for (const Fighter& each : *lineup) {
            const bool isOwn = figures.size() < own.size();
            figures.push_back({each, uint8_t(figures.size() + 1), isOwn, each.values.life, FirstSp});
            seed = (seed * 31 + each.values.rating()) * 31 + each.place;
        }
    pace = evenPace();
    dice = Dice(seed);
}

CFightData Battlefield::fightOut() {
    CFightData battle = {.status = 1};
    for (const Figure& figure : figures)
        (figure.isOwn ? battle.attackers : battle.defenders).push_back(figure.detail());
    while (!isOver() && battle.steps.size() < MostSteps) battle.steps.push_back(step());
    battle.result = isOver() && !side(true).empty() ? CFightData::Victory : CFightData::Defeat;
    return battle;
}

} // namespace sample
