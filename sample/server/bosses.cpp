/*
 * Runs two separate boss fights, one for the world and one for the guilds, with the same handlers.
 * `bossFight` keeps the shared state of a day: what life the bosses have left and what each
 * attacker has done. Every handler starts with a `Challenger`, which finds the right fight and the
 * asker's entry in it. `strike` then plays a battle, reads from its record how much life the boss
 * lost and writes that back, so damage adds up over all battles of the day.
 */
#include "sample/server/bosses.h"

#include "core/data/CFightData.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/monsters.h"
#include "sample/world/people.h"
#include "sample/world/tables.h"

/** The bosses of the world and of the guilds. */
namespace sample {

constexpr int FirstLife = 300'000; // the second boss has twice as much
constexpr int BossLead = 12;       // levels over whoever attacks it
constexpr int RevivalTime = Minute, MostPowerUps = 5, PercentOfPowerUp = 10, DamageForAGold = 20;
constexpr size_t EarlyBirds = 8, BoardLines = 10;
const Bundle PriceOfRevival = {.premium = 5}, PriceOfAttack = {.premium = 8};
const Bundle PricesOfPowerUp[] = {{.premium = 10}, {.gold = 2000}};

static const std::vector<CWBossCfgDetail>& tableOf(int kind) {
    return kind == 0 ? tables::worldBosses : tables::guildBosses;
}

BossFight& bossFight(int kind) {
    // Only 0 and 1 are valid; `at` throws for any other kind.
    BossFight& fight = worldPart<std::array<BossFight, 2>>().at(kind);
    if (fight.day == today()) return fight;
    // The first call on a new day replaces everything, so damage, waiting times and power-ups of
    // the day before are gone.
    fight = {.day = today()};
    for (const CWBossCfgDetail& row : tableOf(kind))
        fight.bosses.push_back({row.bossId, FirstLife * row.bossId, FirstLife * row.bossId});
    // The first eight people open the world's fight and the next eight the guilds', so `people`
    // must hold at least 16. One assignment serves both sides: at level 40 a person is credited
    // with 7 * 40 * 40 = 11200 damage, and the first boss loses as much.
    for (const CFriendDetailData& person : std::span(people).subspan(kind * EarlyBirds, EarlyBirds))
        fight.bosses.front().life -= fight.attackers[person.userId].damage = 7 * person.level * person.level;
    return fight;
}

namespace {
/** Who asks, and about which fight. */
struct Challenger {
    // The guilds' actions, 2829 to 2832, lie below 3501 and give 1; the world's give 0.
    explicit Challenger(const Request& request) : player(playerOf(request)), kind(request.action < 3501) {}
    Player& player;
    int kind;
    // Members are initialized in the order they are declared, and each of these needs the ones
    // before it: the fight needs `kind`, the entry needs the fight, the wait needs the entry. As
    // `fight` and `self` are references, even a const Challenger changes the shared state.
    BossFight& fight = bossFight(kind);
    BossFight::Attacker& self = fight.attackers[player.main.userId];
    int wait = secondsUntil(self.revival);
};
} // namespace

static CWBossData state(const Request& request) {
    const Challenger me(request);
    CWBossData state = {.bosses = me.fight.bosses, .coolDown = me.wait, .ownDamage = me.self.damage};
    for (const auto& [userId, attacker] : me.fight.attackers) {
        // Looking up an attacker creates the entry, so merely opening the screen leaves one
        // without damage. Those don't belong on the board.
        if (attacker.damage == 0) continue;
        state.damages.push_back({.name = findPlayer(userId)->main.roleName, .damage = attacker.damage});
        state.totalDamage += attacker.damage;
    }
    std::ranges::stable_sort(state.damages, std::greater(), &CWBossCountDetail::damage);
    // Cut only after the sum is complete, so the total includes attackers who don't make the ten
    // lines.
    if (state.damages.size() > BoardLines) state.damages.resize(BoardLines);
    for (int rank = 0; CWBossCountDetail & line : state.damages) line.rank = ++rank;
    return state;
}

/** Of the only defender, when the battle ends. */
static int lifeLeft(const CFightData& battle) {
    const int bossId = battle.defenders.front().roleId;
    // The last reading wins, so the record is walked in its own order. If the boss starts at 5000,
    // an effect leaves 4200 and a counter-attack 3900, the result is 3900. Without any reading the
    // starting life stands.
    int life = battle.defenders.front().hp;
    for (const FightBuZouDetail& step : battle.steps) {
        if (const auto* boss = findBy(step.members, &FightMemberType::roleId, bossId)) life = boss->hpLeft;
        for (const FightGuoChengDetail& action : step.actions) {
            for (const EffectRoleInfo& effect : action.effects)
                if (effect.roleId == bossId && !effect.hits.empty()) life = effect.hits.back().hpLeft;
            for (const BackAttackInfo& counter : action.counterAttacks)
                if (counter.victimId == bossId) life = counter.victimHpLeft;
        }
    }
    return life;
}

static BossAttack strike(const Challenger& me, CWBossDetail& target) {
    const CWBossCfgDetail& row = *findBy(tableOf(me.kind), &CWBossCfgDetail::bossId, target.bossId);
    Fighter enemy = boss(row.bossName, row.bossValue2, me.player.main.level + BossLead, 5, 5);
    // The boss enters with what earlier battles have left of it, not with full life.
    enemy.values.life = target.life;
    Lineup own = lineupOf(me.player);
    // Raises a copy of the lineup, for this battle only. With 3 power-ups an attack of 1000 gains
    // 1000 * 3 * 10 / 100 = 300.
    for (Fighter& each : own)
        for (int* attack : {&each.values.physAttack, &each.values.magAttack})
            *attack += *attack * me.self.powerUps * PercentOfPowerUp / 100;

    const Outcome outcome = fight(own, {enemy});
    const int damage = target.life - lifeLeft(*findBattle(outcome.battleId));
    target.life -= damage;
    me.self.damage += damage;
    // Only a lost battle makes the player wait.
    me.self.revival = outcome.isWon ? 0 : now() + RevivalTime;
    // Damage of 11200 is worth 100 + 11200 / 20 = 660 gold before `spoilsFor` has its say.
    const Bundle reward = spoilsFor(me.player, {.gold = 100 + damage / DamageForAGold});
    give(me.player, reward);
    const std::string deed = outcome.isWon ? "你击败了" + row.bossName + "！本次" : "你对" + row.bossName;
    return {1, deed + "造成了" + std::to_string(damage) + "点伤害，获得" + reward.text(), outcome.battleId};
}

static BossAttack attack(const Request& request) {
    const Challenger me(request);
    CWBossDetail* target = findBy(me.fight.bosses, &CWBossDetail::bossId, request.number("BossID"));
    if (!target || target->life == 0) return {0, "这位首领已经被击败了"};
    // Bosses fall in the order of the list. The check above has made sure that at least one is
    // alive, so the search finds something to compare with.
    if (target != &*std::ranges::find_if(me.fight.bosses, &CWBossDetail::life))
        return {0, "请先击败前一位首领"};
    const bool offersToPay = request.number("Type") != 0, onlyAsks = request.number("DoType") == 0;
    // When the wait is over nothing is charged, even if the player came to pay; a question is
    // still answered with a question.
    if (me.wait == 0)
        return offersToPay && onlyAsks ? BossAttack{1, "你已经复活，再战一场吗？"} : strike(me, *target);
    if (!offersToPay) return {0, "你还在等待复活"};
    if (onlyAsks) return {1, "花费" + PriceOfAttack.text() + "立即复活并再战一场吗？"};
    if (auto lack = pay(me.player, PriceOfAttack)) return {0, lack.message};
    return strike(me, *target);
}

static StatusMessage revive(const Request& request) {
    const Challenger me(request);
    if (me.wait == 0) return {0, "你现在就可以出战"};
    if (request.number("DoType") == 0) return {1, "花费" + PriceOfRevival.text() + "立即复活吗？"};
    if (auto lack = pay(me.player, PriceOfRevival)) return {0, lack.message};
    me.self.revival = 0;
    return {1, "复活成功"};
}

static StatusMessage powerUp(const Request& request) {
    const Challenger me(request);
    // Type 0 pays with premium, any other value with gold. The comparison keeps the index at 0 or
    // 1.
    const Bundle& price = PricesOfPowerUp[request.number("Type") != 0];
    if (me.self.powerUps == MostPowerUps) return {0, "士气已经鼓舞到顶了"};
    if (request.number("DoType") == 0)
        return {1, "花费" + price.text() + "使攻击提升" + std::to_string(PercentOfPowerUp) + "%吗？"};
    if (auto lack = pay(me.player, price)) return {0, lack.message};
    // The power-up is counted here, inside the reply, and after the payment. It lasts until the
    // fight starts anew the next day.
    return {1, "鼓舞成功，攻击共提升" + std::to_string(++me.self.powerUps * PercentOfPowerUp) + "%"};
}

static const Answer answers[] = {{3501, state}, {3502, attack}, {3503, revive}, {3504, powerUp},
                                 {2829, state}, {2830, attack}, {2831, revive}, {2832, powerUp}};

} // namespace sample
