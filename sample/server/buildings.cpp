/*
 * Keeps the levels of a player's buildings and turns them into percentages on gains and prices.
 * `raisedBy` and `loweredBy` serve other handlers, while those here show, upgrade and speed up.
 * Levels and the cool-down are parts of the player. An upgrade adds its time to the one cool-down,
 * and further upgrades are allowed as long as what is left stays below the limit.
 */
#include "sample/server/buildings.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "core/text/strFormat.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "world/city/CityReplies.h"

/** The buildings of the cities. Their upgrades share one cool-down. */
namespace sample {

constexpr int CoolDownPerUpgrade = 30 * Minute;
constexpr int FirstLimit = 80 * Minute, LimitStep = Hour; // three upgrades in a row reach it
constexpr int SecondsPerPremium = 5 * Minute, LimitPrice = 20;

// Each text takes one number, the level, and `%%` prints the percent sign. Buildings without an
// entry use the station's text.
const std::map<Building, const char*> effects = {
    {Building::DrillGround, "论剑获得的金币提高%d%%"},    {Building::Tower, "探险获得的经验提高%d%%"},
    {Building::Smithy, "强化花费的金币减少%d%%"},         {Building::Shrine, "祈灵花费的金币减少%d%%"},
    {Building::MarketHall, "出售物品获得的金币提高%d%%"}, {Building::Tavern, "食物恢复的体力提高%d%%"},
    {Building::Apothecary, "培元丹增加的经验提高%d%%"},
};
constexpr const char* StationEffect = "可以前往%d级及以下的地方";

namespace {
struct CoolDown {
    int64_t end = 0;
    int limit = FirstLimit;

    int left() const { return secondsUntil(end); }
    // Compares what is left before the upgrade, so the last one may overshoot: after two of 30
    // minutes, 60 is below 80 and a third is let through, leaving 90.
    bool isOpen() const { return left() < limit; }
};
} // namespace

void Buildings::begin(Player& player) {
    const int highest = player.isVeteran ? player.main.level - 1 : 1;
    // The number of levels already stored spaces them out, across all cities: a veteran of level
    // 40 gets 39, 36, 33 and so on, but not less than 1. A newcomer has 1 everywhere.
    for (const CCommerciadInfo& city : tables::cities)
        for (const CCommerciadDetail& building : city.buildings)
            levels.push_back({building.buildingId, std::max(1, highest - 3 * int(levels.size()))});
}

// Returns a reference, and `upgrade` raises the level through it.
int& Buildings::levelOf(int buildId) {
    const auto building = std::ranges::find(levels, buildId, &CBuildLevelInfo::buildId);
    if (building == levels.end()) throw Refusal{"城里没有这座建筑"};
    return building->level;
}

// Multiplies before dividing, and the fraction is dropped: level 7 on 250 gives 1750 / 100 = 17,
// so a gain becomes 267 and a price 233.
static int64_t share(Player& player, Building building, int64_t sum) {
    return sum * player.part<Buildings>().levelOf(int(building)) / 100;
}

int64_t raisedBy(Player& player, Building building, int64_t gain) {
    return gain + share(player, building, gain);
}

int64_t loweredBy(Player& player, Building building, int64_t price) {
    return price - share(player, building, price);
}

static int costAt(int level) { return 200 * level; }
/** The first levels go quickly, so that no lesson has to wait. */
static int coolDownAt(int level) { return level < 3 ? 5 * Minute : CoolDownPerUpgrade; }

static CBuildLevelData allLevels(const Request& request) {
    return {.builds = playerOf(request).part<Buildings>().levels};
}

static CBuildData building(const Request& request) {
    Player& player = playerOf(request);
    // An unknown building is refused here, before the effects are searched; otherwise it would
    // pass for a station.
    const int id = request.number("BuildID"), level = player.part<Buildings>().levelOf(id);
    const CoolDown& coolDown = player.part<CoolDown>();
    const auto effect = effects.find(Building(id));
    return {.level = level,
            .effectText = strFormat(effect == effects.end() ? StationEffect : effect->second, level + 1),
            .addedCoolDown = coolDownAt(level),
            .cost = costAt(level),
            .coolDownLeft = coolDown.left(),
            .upgradeOpen = coolDown.isOpen()};
}

static StatusMessage upgrade(const Request& request) {
    Player& player = playerOf(request);
    int& level = player.part<Buildings>().levelOf(request.number("BuildID"));
    CoolDown& coolDown = player.part<CoolDown>();
    if (level >= TopLevel) return {0, "已经是最高等级了"};
    if (!coolDown.isOpen()) return {0, "工匠们累了，请等冷却时间过去"};
    // The last check, as it takes the gold. The price is that of the level being left: from 4 to 5
    // costs 800.
    if (auto lack = pay(player, {.gold = costAt(level)})) return {0, lack.message};
    // New time is added to what is left: 10 minutes remaining and 30 more make 40 from now.
    coolDown.end = now() + coolDown.left() + coolDownAt(level);
    return {1, strFormat("升到了%d级", ++level)};
}

static StatusMessage speedUp(const Request& request) {
    Player& player = playerOf(request);
    CoolDown& coolDown = player.part<CoolDown>();
    if (coolDown.left() == 0) return {0, "冷却已经结束了"};
    // Every five minutes begun cost one premium: 300 seconds cost 1, 301 cost 2.
    const Bundle price = {.premium = (coolDown.left() - 1) / SecondsPerPremium + 1};
    if (request.number("Option") == 0) return {1, "花费" + price.text() + "，立即结束冷却？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    coolDown.end = 0;
    return {1, "冷却结束，可以继续升级了"};
}

static StatusMessage extendLimit(const Request& request) {
    Player& player = playerOf(request);
    const Bundle price = {.premium = LimitPrice};
    if (request.number("Option") == 0) return {1, "花费" + price.text() + "，将冷却上限延长一小时？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    // The extension stays, and each purchase adds another hour. At 140 minutes, four upgrades of
    // 30 leave 120, so a fifth is still possible.
    player.part<CoolDown>().limit += LimitStep;
    return {1, "冷却上限延长了一小时"};
}

static const Answer answers[] = {
    {5700, allLevels}, {5701, building}, {5702, upgrade}, {5703, speedUp}, {5704, extendLimit}};

} // namespace sample
