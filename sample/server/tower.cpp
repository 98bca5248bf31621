/*
 * Answers the tower's requests: listing floors, challenging one, going back to the start, showing
 * who has won a floor, and ending a rest. Both a player's challenge and the people's tries go
 * through `climb`, which fights a floor's waves until one is lost. What a player has passed is
 * kept in `Progress::passed`, which `floors` reads, `challenge` extends and `reset` cuts back; the
 * rest after a defeat is kept in `Climber`, which `endRest` clears.
 */
#include "battle/adventures/CAdventTowerData.h"
#include "core/data/StatusMessage.h"
#include "sample/server/rewards.h"
#include "sample/world/clock.h"
#include "sample/world/people.h"
#include "sample/world/stages.h"

/** The tower: each floor takes a series of battles, and whoever loses one must rest. */
namespace sample {

constexpr int RestTime = 10 * Minute;
constexpr size_t WinsKept = 4;
const Bundle PriceOfReset = {.premium = 20}, PriceOfRest = {.premium = 5};

namespace {
struct Climber {
    int64_t restsUntil = 0;
};
struct TowerWins {
    std::map<int, CAdventTowerHisData> byFloor;
};
struct Series {
    std::vector<std::string> battleIds;
    bool isWon = true;
};
} // namespace

/** It ends with the first defeat. */
static Series climb(const Lineup& own, const Stage& floor, const Bundle& rewards = {}) {
    // Floors whose number divides by five have a third wave: floor 10 takes three battles, floor
    // 11 two.
    const int waves = floor.number % 5 == 0 ? 3 : 2;
    Series series;
    for (int wave = 1; wave <= waves && series.isWon; ++wave) {
        // Rewards go along with the last wave alone, so a series that ends early has named none.
        const Outcome outcome = fight(own, floor.enemies(wave == waves), wave == waves ? rewards : Bundle());
        series.battleIds.push_back(outcome.battleId);
        series.isWon = outcome.isWon;
    }
    return series;
}

static const Stage& floorOf(const Request& request) {
    const Stage& floor = stageOf(request.number("BSID"));
    // The id comes from the request and may belong to a stage of another mode, so this stands
    // before any payment or fight.
    if (floor.mode != Stage::Tower) throw Refusal{"楼里没有这一层"};
    return floor;
}

static CAdventTowerData floors(const Request& request) {
    const Progress& progress = playerOf(request).part<Progress>();
    CAdventTowerData tower;
    for (const Stage& floor : stagesOf(TowerArea)) {
        tower.floors.push_back({floor.id, floor.name, floor.number, progress.passed.contains(floor.id)});
        tower.stamina = floor.stamina();
    }
    return tower;
}

static TowerBattles challenge(const Request& request) {
    Player& player = playerOf(request);
    const Stage& floor = floorOf(request);
    // A reference into the player's part: the assignment after a defeat has to reach it.
    int64_t& restsUntil = player.part<Climber>().restsUntil;
    // Minutes are rounded up, so that the player is never told 0: 61 seconds left give (61 + 59) /
    // 60 = 2.
    if (const int rest = secondsUntil(restsUntil))
        return {0, "战败后需要调息，" + std::to_string((rest + Minute - 1) / Minute) + "分钟后才能再次挑战"};
    // Paid before the fight and not returned after a defeat.
    if (auto lack = payForChallenge(player, floor)) return {0, lack.message};
    countActivity(player, Activity::Tower);

    std::set<int>& passed = player.part<Progress>().passed;
    const Lineup own = lineupOf(player);
    Bundle rewards = floor.rewardsFor(player);
    // A floor that was passed before gives its gold only. This has to be settled before the
    // insertion below, which would make a first win look like a repeated one.
    if (passed.contains(floor.id)) rewards = {.gold = rewards.gold};
    const Series series = climb(own, floor, rewards);
    if (series.isWon) {
        giveSpoils(player, own, rewards);
        passed.insert(floor.id);
    } else {
        restsUntil = now() + RestTime;
    }
    // Status 1 means that the battles took place, also when the last of them was lost.
    TowerBattles answer = {.status = 1};
    for (const std::string& id : series.battleIds) answer.battles.push_back({floor.id, id});
    return answer;
}

/** The people try a floor when somebody first asks who has won it. */
static CAdventTowerHisData wins(const Request& request) {
    const Stage& floor = floorOf(request);
    // `isNew` is true for the first request about a floor only. Later ones get the stored list,
    // even if nobody has won.
    const auto [known, isNew] = worldPart<TowerWins>().byFloor.try_emplace(floor.id);
    std::vector<CAdventTowerHisDetail>& wins = known->second.wins;
    for (const CFriendDetailData& person : people) {
        if (!isNew || wins.size() == WinsKept || person.level < floor.level) continue;
        const Series series = climb(lineupOf(*findPlayer(person.userId)), floor);
        if (!series.isWon) continue;
        wins.push_back({person.userId, person.name, person.level});
        for (const std::string& id : series.battleIds) wins.back().battles.push_back({id});
    }
    return known->second;
}

static StatusMessage reset(const Request& request) {
    Player& player = playerOf(request);
    std::set<int>& passed = player.part<Progress>().passed;
    // The first floor stands for the whole climb: while it isn't passed, there is nothing to pay
    // for.
    if (!passed.contains(stagesOf(TowerArea).front().id)) return {0, "你还在第一层，不需要重置"};
    if (request.number("DoType") == 0)
        return {1, "花费" + PriceOfReset.text() + "回到第一层吗？各层的奖励可以再次获得。"};
    if (auto lack = pay(player, PriceOfReset)) return {0, lack.message};
    // `passed` isn't simply emptied, because stages of other modes have to stay in it.
    std::erase_if(passed, [](int id) { return stageOf(id).mode == Stage::Tower; });
    return {1, "已回到第一层"};
}

static StatusMessage endRest(const Request& request) {
    Player& player = playerOf(request);
    int64_t& restsUntil = player.part<Climber>().restsUntil;
    if (secondsUntil(restsUntil) == 0) return {0, "现在就可以挑战，不需要加速"};
    if (request.number("DoType") == 0) return {1, "花费" + PriceOfRest.text() + "立即结束调息吗？"};
    if (auto lack = pay(player, PriceOfRest)) return {0, lack.message};
    // 0 is also what a new `Climber` starts with: a moment long past.
    restsUntil = 0;
    return {1, "调息完毕，可以继续挑战了"};
}

static const Answer answers[] = {
    {5101, floors}, {5102, challenge}, {5103, reset}, {5104, wins}, {5105, endRest}};

} // namespace sample
