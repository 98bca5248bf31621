/*
 * Plays sweeps without a timer: startOrStop stores how many rounds there are and when the last one
 * ends, and sweepOf catches up on the rounds that are due. Each request goes through sweepOf
 * before it looks at the sweep, so none of them sees a stale count. Stamina is paid round by round
 * in playRound, not at the start.
 */
#include "battle/adventures/CRaidsSysData.h"
#include "core/findBy.h"
#include "sample/server/tasks.h"
#include "sample/world/clock.h"
#include "sample/world/stages.h"

/** Sweeps. Their rounds are won and paid for when the player next asks. */
namespace sample {

constexpr int RoundTime = 5 * Minute, PriceOfMinute = 1;

namespace {
struct Sweep {
    int stageId = 0; // the last one swept
    uint8_t durationType = 0;
    // Zero means that no sweep is running, whatever endsAt says.
    int roundsLeft = 0;
    int64_t endsAt = 0;
    std::vector<CRaidsExpress> records; // the newest first
};
} // namespace

static void playRound(Player& player, Sweep& sweep) {
    const Stage& stage = stageOf(sweep.stageId);
    // A lack ends the whole sweep, which also ends the loops that call this. Rounds already played
    // keep their records.
    if (pay(player, {.stamina = stage.stamina()})) {
        sweep.roundsLeft = 0; // it has gone into something else meanwhile
        return;
    }
    --sweep.roundsLeft;
    const Bundle rewards = stage.rewardsFor(player);
    giveSpoils(player, lineupOf(player), rewards);
    advanceAndPayTasks(player, stage.id);
    CRaidsExpress record = {.id = newId(), .text = "扫荡" + stage.name + "，获得" + rewards.text()};
    for (const Bundle& part : {Bundle{.gold = rewards.gold}, Bundle{.experience = rewards.experience},
                               Bundle{.goods = rewards.goods}})
        if (!part.text().empty()) record.lines.push_back({part.text()});
    sweep.records.insert(sweep.records.begin(), record);
}

/** With the rounds played that are due. */
static Sweep& sweepOf(Player& player) {
    Sweep& sweep = player.part<Sweep>();
    // The end belongs to the last round, so a round is due once no more time is left than the
    // others need. With 3 rounds left, the next is played when at most 2 RoundTime remain.
    while (sweep.roundsLeft > 0 && secondsUntil(sweep.endsAt) <= (sweep.roundsLeft - 1) * RoundTime)
        playRound(player, sweep);
    return sweep;
}

static CRaidsSysData state(const Request& request) {
    Player& player = playerOf(request);
    const Sweep& sweep = sweepOf(player);
    Stacks& stacks = stacksOf(player);
    CRaidsSysData answer = {
        .price = PriceOfMinute,
        .sweeping = sweep.roundsLeft > 0,
        .secondsLeft = sweep.roundsLeft > 0 ? secondsUntil(sweep.endsAt) : 0,
        .roundsLeft = sweep.roundsLeft,
        .freePlaces = std::max(0, stacks.capacity[Container::Bag] - int(stacks.in(Container::Bag).size())),
        .durationType = sweep.durationType,
        .records = sweep.records};
    // The stage id is 0 before the first sweep, and there is no stage to look up then. Enemies of
    // the same name are listed once.
    for (const Fighter& enemy : sweep.stageId ? stageOf(sweep.stageId).enemies() : Lineup())
        if (!findBy(answer.monsters, &CRaidsMonster::name, enemy.name))
            answer.monsters.push_back({enemy.head, enemy.name});
    return answer;
}

static SweepSwitched startOrStop(const Request& request) {
    Player& player = playerOf(request);
    Sweep& sweep = sweepOf(player);
    if (request.number("DoType") == 1) {
        sweep.roundsLeft = 0;
        return {1};
    }
    const Stage& stage = stageOf(request.number("StoreyID"));
    if (sweep.roundsLeft > 0) return {0, "已经在扫荡了"};
    if (stage.mode != Stage::Normal || !player.part<Progress>().passed.contains(stage.id))
        return {0, "通关后才能扫荡"};
    if (auto lack = lackOf(player, {.stamina = stage.stamina()})) return {0, lack.message};

    const int type = request.number("Type"), affordable = player.main.strength / stage.stamina();
    // Types 1 and 2 stand for 30 and 60 minutes, so for 6 and 12 rounds of 5 minutes, or fewer if
    // the stamina runs out sooner. Other types go on for as long as it lasts.
    const int rounds =
        type == 1 || type == 2 ? std::min(affordable, type * 30 * Minute / RoundTime) : affordable;
    // Replaces the whole sweep, so the records of the one before are gone.
    sweep = {stage.id, uint8_t(type), rounds, now() + rounds * RoundTime};
    return {1};
}

static SweepFinished finish(const Request& request) {
    Player& player = playerOf(request);
    Sweep& sweep = sweepOf(player);
    if (sweep.roundsLeft == 0) return {0, "扫荡已经结束了"};
    if (auto lack = pay(player, {.premium = finishingPrice(PriceOfMinute, secondsUntil(sweep.endsAt))}))
        return {0, lack.message};
    // With no time left every remaining round is due, and the call of sweepOf below plays them
    // all. The price has to be worked out before this, from the time that was still left.
    sweep.endsAt = now();
    return {1, "扫荡完成", sweepOf(player).records};
}

static const Answer answers[] = {{5006, state}, {5007, startOrStop}, {5008, finish}};

} // namespace sample
