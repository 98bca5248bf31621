/*
 * Fights a whole battle between two lineups and returns it as a record of steps. The constructor
 * copies the fighters into `figures`, then sets the pace and seeds the dice; `fightOut` runs
 * `step` until one side is beaten or the steps run out. In each step the statuses work first, then
 * the figures act by speed, and `act` chooses between revealing a helper, casting and a plain
 * attack. All of them change HP, SP and statuses on the figures while writing the record, so the
 * order of calls decides the numbers in it.
 */
#include "sample/world/Battlefield.h"

#include "core/findBy.h"

namespace sample {

// A skill waits for full SP, so these three set how often skills are cast.
constexpr int FirstSp = 50, SpOfAttack = 25, SpOfWound = 10;
constexpr double CriticalPower = 1.5, BlockedPower = 0.5, ShieldedPower = 0.75, FurtherBlowPower = 0.6;
constexpr int BlockChance = 10, FollowUpChance = 12, CounterChance = 60; // percent; the last after a block
constexpr int BossScale = 120;
/** Counted in plain blows: how long an even fight is to watch (half a minute), and how long a shot. */
constexpr double BlowsOfEvenFight = 21.5, BlowsOfShot = 1.6;
/** A fight that drags on gets fiercer. */
constexpr int CalmActions = 16;
constexpr double FiercePower = 2;

// Rows of table 9024.
constexpr int Burning = 1, Frozen = 2, Poisoned = 4, Bleeding = 5, Shielded = 6, Mending = 7;

// What a skill does: whom it reaches, how hard, and which status it leaves. Skill 1101 strikes
// with 1.4 blows and then burns for two steps with 0.3 of a blow each.
struct SkillRule {
    enum Aim { Foremost, Strongest, Column, AllEnemies, WeakestFriend, AllFriends };
    int id;
    Aim aim;
    double power; // in plain blows; friends are healed by as much
    int status = 0, steps = 0;
    double statusPower = 0; // the same, for each of these steps

    bool helps() const { return aim == WeakestFriend || aim == AllFriends; }
};

// Stands in for skills without a row: one stronger blow and no status.
constexpr SkillRule OtherSkill = {0, SkillRule::Foremost, 1.6};
// A power of 0 leaves HP alone and only sets the status, as 1513 does; a status without a power of
// its own, such as Frozen, changes no HP in its steps.
const std::vector<SkillRule> SkillRules = {
    {1101, SkillRule::Foremost, 1.4, Burning, 2, 0.3},
    {1102, SkillRule::Foremost, 1.4, Frozen, 1},
    {1201, SkillRule::Strongest, 2},
    {1202, SkillRule::Column, 1.1},
    {1212, SkillRule::WeakestFriend, 0.8, Mending, 2, 0.2},
    {1513, SkillRule::AllFriends, 0, Shielded, 3},
    {1502, SkillRule::AllEnemies, 0.6, Bleeding, 1, 0.15},
    {1503, SkillRule::Column, 0.7, Poisoned, 3, 0.25},
    {1504, SkillRule::Column, 1.2, Burning, 3, 0.3},
    {1505, SkillRule::Column, 1.1, Frozen, 2},
    {1801, SkillRule::AllEnemies, 0.8},
    {1802, SkillRule::AllEnemies, 0.9},
};

// --- Figures

bool Battlefield::Figure::isUnder(int statusId) const { return findBy(statuses, &Status::id, statusId); }

std::vector<ZhuangTaiInfo> Battlefield::Figure::statusIds() const {
    std::vector<ZhuangTaiInfo> ids;
    for (const Status& status : statuses) ids.push_back({status.id});
    return ids;
}

int Battlefield::Figure::changeHp(int by) {
    // Added in 64 bits, since a huge blow could overflow an int before the clamp.
    hp = int(std::clamp<int64_t>(int64_t(hp) + by, 0, values.life));
    return by; // the player sees a blow's full force, also when less was left
}

int16_t Battlefield::Figure::changeSp(int by) {
    // Unlike `changeHp`, this reports what really changed: a gain of 25 with 10 missing to
    // `FullSp` returns 10.
    const int before = std::exchange(sp, std::clamp(sp + by, 0, FullSp));
    return int16_t(sp - before);
}

FightRoleAttackDetail Battlefield::Figure::detail() const {
    return {.roleId = roleId,
            .shownAtStart = !isHidden,
            .lookId = head,
            .name = name,
            .portraitId = card,
            .level = int16_t(level),
            .maxHp = values.life,
            .hp = hp,
            .maxSp = FullSp,
            .sp = int16_t(sp),
            .place = uint8_t(place),
            .cardScale = int16_t(isBoss ? BossScale : 100),
            .potential = int16_t(potential),
            .heroResId = kindId,
            .quality = badge,
            .cardKind = isBoss ? FightRoleAttackDetail::BossCard : 0};
}

std::vector<Battlefield::Figure*> Battlefield::side(bool isOwn) {
    // The pointers lead into `figures`, which grows in the constructor only.
    std::vector<Figure*> standing;
    for (Figure& figure : figures)
        if (figure.isOwn == isOwn && figure.stands()) standing.push_back(&figure);
    return standing;
}

/** Of those in the foremost column, the one who stands most nearly opposite. */
Battlefield::Figure& Battlefield::foremostEnemy(const Figure& actor) {
    // Places 1 to 3 form the first column, 4 to 6 the second. The pair compares columns first,
    // then the distance between rows: an actor on 5 is in the middle row and picks 2 before 1 or
    // 3. There must be an enemy standing, which `step` makes sure of by asking `isOver` before
    // each action.
    return *std::ranges::min(side(!actor.isOwn), {}, [&](const Figure* enemy) {
        return std::pair((enemy->place - 1) / 3, std::abs((enemy->place - 1) % 3 - (actor.place - 1) % 3));
    });
}

// --- Blows

/** Everybody fights in the way that they are better at. */
static double damage(const HeroValues& actor, const HeroValues& target) {
    const bool isMagic = actor.magAttack > actor.physAttack;
    // At least 1, so that the division below has something to divide by.
    const double attack = std::max(1, isMagic ? actor.magAttack : actor.physAttack);
    // Defence lessens a blow but never cancels it: attack 100 does 100 against 0, 50 against 100
    // and 25 against 300.
    return attack * attack / (attack + (isMagic ? target.magDefence : target.physDefence));
}

int Battlefield::wound(const Figure& actor, const Figure& target, double power) {
    power *= pace * dice.roll(90, 110) / 100 * (target.isUnder(Shielded) ? ShieldedPower : 1);
    // Even the weakest blow takes 1, and the upper bound keeps the result within an int.
    return int(std::clamp(power * damage(actor.values, target.values), 1., 1e9));
}

EffectRoleDetail Battlefield::hit(Figure& actor, Figure& target, double power) {
    EffectRoleDetail hit = {.attackerHpLeft = actor.hp, .hpLeft = target.hp};
    // A frozen figure can neither dodge nor block.
    const bool canMove = !target.isUnder(Frozen);
    // Counted in ten-thousandths: dodge 800 against hit 300 leaves 500, a chance of 5 percent. If
    // hit is as high as dodge, nobody dodges.
    if (canMove && dice.roll(1, 10000) <= target.values.dodge - actor.values.hit) {
        hit.hitKind = EffectRoleDetail::Dodged;
        return hit;
    }
    // A blocked blow skips the roll for a critical one, so the two powers never multiply.
    if (canMove && dice.chance(BlockChance)) {
        hit.hitKind = EffectRoleDetail::Blocked;
        power *= BlockedPower;
    } else if (dice.roll(1, 10000) <= actor.values.critical) {
        hit.critical = true;
        power *= CriticalPower;
    }
    hit.hpChange = target.changeHp(-wound(actor, target, power));
    hit.spChange = target.changeSp(SpOfWound);
    hit.hpLeft = target.hp;
    return hit;
}

// --- Skills

std::vector<Battlefield::Figure*> Battlefield::targetsOf(const Figure& actor, const SkillRule& skill) {
    // Picks the side by comparing two flags: a helping skill gets the actor's own side and a
    // harmful one the opposite side, whichever side the actor is on.
    std::vector<Figure*> all = side(skill.helps() == actor.isOwn);
    Figure* foremost = &foremostEnemy(actor);
    switch (skill.aim) {
    case SkillRule::Foremost:
        return {foremost};
    case SkillRule::Strongest:
        return {std::ranges::max(all, {}, &Figure::hp)};
    case SkillRule::WeakestFriend:
        // Goes by the share of life left, not by HP: 300 of 1000 comes before 200 of 500.
        return {std::ranges::min(all, {}, [](Figure* each) { return double(each->hp) / each->values.life; })};
    case SkillRule::Column:
        // Keeps those who share a column with the foremost enemy: if that one is on 2, places 1 to
        // 3.
        std::erase_if(all, [&](Figure* each) { return (each->place - 1) / 3 != (foremost->place - 1) / 3; });
        return all;
    default:
        return all;
    }
}

EffectRoleInfo Battlefield::skillEffect(Figure& actor, Figure& target, const SkillRule& skill) {
    EffectRoleDetail result;
    if (skill.helps()) {
        // Healing is measured as the healer's blow against themselves, so the friend's defence
        // doesn't matter.
        if (skill.power > 0) result.hpChange = target.changeHp(wound(actor, actor, skill.power));
        result.attackerHpLeft = actor.hp;
        result.hpLeft = target.hp;
    } else {
        result = hit(actor, target, skill.power);
    }
    // A blow that is dodged or blocked leaves no status, nor does one that fells the target.
    if (skill.status && result.hitKind == EffectRoleDetail::Hit && target.stands()) {
        // Settled now for all the steps to come; a later change of pace doesn't touch it.
        const int change = skill.statusPower > 0 ? wound(actor, target, skill.statusPower) : 0;
        // The same status doesn't pile up: a new one replaces the old and counts its steps afresh.
        std::erase_if(target.statuses, [&](const Status& old) { return old.id == skill.status; });
        target.statuses.push_back({skill.status, skill.steps, skill.helps() ? change : -change});
    }
    return {target.roleId, target.statusIds(), {result}};
}

// --- Actions

/** A blow that lands may be followed up, and one that is blocked may be answered. */
FightGuoChengDetail Battlefield::attack(Figure& actor) {
    Figure& target = foremostEnemy(actor);
    std::vector<EffectRoleDetail> hits = {hit(actor, target, 1)};
    if (hits[0].hitKind == EffectRoleDetail::Hit && target.stands() && dice.chance(FollowUpChance))
        hits.push_back(hit(actor, target, FurtherBlowPower));

    FightGuoChengDetail action = {.actorId = actor.roleId,
                                  .skillId =
                                      actor.isArcher ? FightGuoChengDetail::Shot : FightGuoChengDetail::Blow,
                                  .spChange = actor.changeSp(SpOfAttack),
                                  .effects = {{target.roleId, target.statusIds(), hits}}};
    // Looks at the last blow, so a blocked follow-up can be answered as well as a blocked first
    // blow.
    if (hits.back().hitKind == EffectRoleDetail::Blocked && target.stands() && dice.chance(CounterChance)) {
        // The answer uses `wound` directly: it can't be dodged, blocked or critical, and it brings
        // the actor no SP.
        const int change = actor.changeHp(-wound(target, actor, FurtherBlowPower));
        action.counterAttacks.push_back({target.roleId, 0, target.hp, actor.roleId, change, actor.hp});
    }
    return action;
}

FightGuoChengDetail Battlefield::cast(Figure& actor) {
    const SkillRule* known = findBy(SkillRules, &SkillRule::id, actor.skillId);
    const SkillRule& skill = known ? *known : OtherSkill;
    FightGuoChengDetail action = {.actorId = actor.roleId,
                                  .attackKind = FightGuoChengDetail::Skill,
                                  .skillId = actor.skillId,
                                  .spChange = actor.changeSp(-FullSp)};
    // The targets are chosen once, before the first effect.
    for (Figure* target : targetsOf(actor, skill))
        action.effects.push_back(skillEffect(actor, *target, skill));
    return action;
}

FightGuoChengDetail Battlefield::call(Figure& actor, Figure& helper) {
    helper.isHidden = false;
    return {
        .actorId = actor.roleId, .storyKind = FightGuoChengDetail::Reveals, .storyTargetId = helper.roleId};
}

FightGuoChengDetail Battlefield::act(Figure& actor) {
    // Equality makes the pace double a single time, just before the action that finds the count at
    // `CalmActions`.
    if (actions++ == CalmActions) pace *= FiercePower;
    // Revealing takes the boss's whole action, one helper at a time: with two hidden, the boss
    // first strikes in its third action.
    for (Figure& other : figures)
        if (actor.isBoss && other.isHidden && other.isOwn == actor.isOwn) return call(actor, other);
    // Equality is enough because `changeSp` stops at `FullSp`. A figure without a skill goes on
    // with plain attacks.
    if (actor.sp == FullSp && actor.skillId != 0) return cast(actor);
    return attack(actor);
}

// --- The battle

/** Statuses that have had their steps end, and the others do their work. */
FightMemberType Battlefield::beginStep(Figure& figure) {
    // Removed one step after the count reaches 0, so that the last step still counts. Frozen for
    // one step: the next step lowers 1 to 0 and the figure misses its turn, and the step after
    // that frees it.
    std::erase_if(figure.statuses, [](const Status& status) { return status.stepsLeft == 0; });
    int change = 0;
    for (Status& status : figure.statuses) {
        change += status.hpChange;
        --status.stepsLeft;
    }
    // Braces evaluate from left to right, so `hp` is read after `changeHp` has changed it.
    return {figure.roleId, figure.changeHp(change), figure.hp, figure.statusIds()};
}

FightBuZouDetail Battlefield::step() {
    FightBuZouDetail step;
    std::vector<Figure*> order;
    for (Figure& figure : figures) {
        if (!figure.stands()) continue;
        // Joins the order before its statuses work, and may fall to them; the loop over `order`
        // therefore asks again.
        order.push_back(&figure);
        step.members.push_back(beginStep(figure));
    }
    // Sides of equal speed take turns.
    std::ranges::stable_sort(order, {},
                             [](Figure* each) { return std::pair(-each->values.speed, each->place); });
    for (Figure* actor : order) {
        // Asked anew for every actor, since those before may have felled or frozen them or ended
        // the battle.
        if (!actor->stands() || actor->isUnder(Frozen) || isOver()) continue;
        step.actions.push_back(act(*actor));
        // Leaves the speech empty, so it is spoken with the figure's first action only.
        step.actions.back().speech = std::exchange(actor->speech, {});
    }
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
        // How many plain blows a figure would need to fell its own equal.
        blowsToFell.push_back(each.values.life / damage(each.values, each.values));
        roundOfBlows += each.isArcher ? BlowsOfShot : 1;
    }
    if (blowsToFell.empty()) return 1;
    std::ranges::sort(blowsToFell);
    // Takes the middle value, the lower one for an even number. Two equal swordsmen with 1000 life
    // and a damage of 50 need 20 blows each, so the pace is 20 * 2 / 21.5, about 1.86. Blows then
    // do about 93, and felling one takes 10.75 rounds of two blows: 21.5 in all.
    return blowsToFell[(blowsToFell.size() - 1) / 2] * roundOfBlows / BlowsOfEvenFight;
}

Battlefield::Battlefield(const Lineup& own, const Lineup& others) {
    uint64_t seed = 1;
    for (const Lineup* lineup : {&own, &others})
        for (const Fighter& each : *lineup) {
            // The size before the insertion is the index over both lineups: with three own
            // fighters, 0 to 2 are own and the rest are enemies.
            const bool isOwn = figures.size() < own.size();
            figures.push_back({each, uint8_t(figures.size() + 1), isOwn, each.values.life, FirstSp});
            // Made from the fighters' ratings and places, so equal lineups start from an equal
            // seed. Overflow just wraps, as the type is unsigned.
            seed = (seed * 31 + each.values.rating()) * 31 + each.place;
        }
    // Needs all the figures in place, as it takes the middle one.
    pace = evenPace();
    dice = Dice(seed);
}

CFightData Battlefield::fightOut() {
    CFightData battle = {.status = 1};
    // Written before the first step, so that the record opens with untouched HP and with the
    // helpers still hidden.
    for (const Figure& figure : figures)
        (figure.isOwn ? battle.attackers : battle.defenders).push_back(figure.detail());
    while (!isOver() && battle.steps.size() < MostSteps) battle.steps.push_back(step());
    // Running out of steps with enemies left counts as a defeat for the own side.
    battle.result = isOver() && !side(true).empty() ? CFightData::Victory : CFightData::Defeat;
    return battle;
}

} // namespace sample
