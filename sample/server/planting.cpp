/*
 * Shows and rerolls the seed of a free plot, and plants it. Both requests find the plot through
 * freePlot, and the seed's level is kept in the plot, so what was rolled is what plant later puts
 * into the ground. With SubmitType 0, a reroll or a planting just names its price; any other value
 * pays and acts. Planting costs the home's spirit, and a series of automatic harvests has a price
 * on top.
 */
#include "core/data/StatusMessage.h"
#include "core/text/strFormat.h"
#include "sample/server/homes.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"

/** Seeds, and how they get into the ground. */
namespace sample {

constexpr int GrowingTime = 2 * Minute;
constexpr int TopSeed = CGainFlashData::Levels - 1, TopSeedPrice = 20;
constexpr const char* NoFreePlot = "没有空闲的田";

/** Null when it isn't free. Place -1 is the first that is. */
static Plot* freePlot(Home& home, const Request& request) {
    if (const int place = request.number("Place"); place != -1)
        return home.plotAt(place).isFree() ? &home.plotAt(place) : nullptr;
    const auto plot = std::ranges::find_if(home.plots, &Plot::isFree);
    return plot == home.plots.end() ? nullptr : &*plot;
}

static SeedType seedTypeOf(const Request& request) {
    return request.number("SeedType") ? MaterialSeed : ExperienceSeed;
}

static int spiritFor(SeedType type) { return type == MaterialSeed ? Home::MaterialCost : Home::HeroCost; }

/** What is said and done, without the seed itself. */
static CGainFlashData roll(Player& player, Plot& plot, const Request& request) {
    const int how = request.number("UpqeadeType");
    if (how == OnlyLook) return {};
    if (plot.seedLevel == TopSeed) return {.message = "种子已经是最高品质了"};
    const bool toTop = how == RollTopLevel;
    const Bundle price = toTop ? Bundle{.premium = TopSeedPrice} : Bundle{.gold = 500};
    if (!request.number("SubmitType"))
        return {.asks = 1,
                .message = "花费" + price.text() + (toTop ? "，换成神话种子？" : "，换一颗种子？")};
    if (auto lack = pay(player, price)) return {.message = lack.message};
    // The roll is at least 1 and less than Levels, so the sum never comes back to the old level,
    // though it can fall lower. If Levels were 5, level 3 and a roll of 4 would give 7 % 5 = 2.
    plot.seedLevel = toTop ? TopSeed : (plot.seedLevel + dice().roll(1, TopSeed)) % CGainFlashData::Levels;
    return {.status = 1, .message = "换到了新的种子"};
}

static CGainFlashData seed(const Request& request) {
    Player& player = playerOf(request);
    Home& home = homeOf(player);
    Plot* plot = freePlot(home, request);
    if (!plot) return {.message = NoFreePlot};
    // Has to come first: the yields and the level below are read from the plot and must show the
    // new seed.
    CGainFlashData reply = roll(player, *plot, request);
    const SeedType type = seedTypeOf(request);
    reply.seedType = type;
    reply.count = int16_t(plot->timesPlundered);
    for (int level = 0; level <= TopSeed; ++level) reply.yields[level] = plot->yield(type, level);
    reply.level = int16_t(plot->seedLevel);
    reply.allowsAutoHarvest = 1;
    reply.allowsRolledHarvest = player.isVeteran;
    return reply;
}

static const CFamilyAutoDetial& seriesOf(const Home& home, int harvests) {
    // By reference, as the caller keeps the address of the row.
    for (const CFamilyAutoDetial& row : tables::harvests)
        if (row.autoShort1 == home.level && row.autoShort2 == harvests) return row;
    throw Refusal{"家园还不能自动收获这么多次"};
}

static StatusMessage plant(const Request& request) {
    Player& player = playerOf(request);
    Home& home = homeOf(player);
    Plot* plot = freePlot(home, request);
    if (!plot) return {0, NoFreePlot};
    const SeedType type = seedTypeOf(request);
    const int heroId = request.number("PetID"), spirit = spiritFor(type);
    if (type == ExperienceSeed && !findHero(player, heroId)) return {0, "请先选择一位英雄"};
    // Spirit is checked before the payment and taken after it, so that neither is lost when the
    // other is lacking.
    if (home.spirit < spirit) return {0, "灵气不足"};

    const int harvests = request.number("AutoNum");
    const CFamilyAutoDetial* series = harvests ? &seriesOf(home, harvests) : nullptr;
    const bool withTopSeeds = series && request.number("SeedLv") == 1;
    // The gold is for the whole series, but top seeds are paid for by the harvest: 4 harvests cost
    // 80 premium.
    const Bundle price = {.gold = series ? series->autoValue1 : 0,
                          .premium = withTopSeeds ? TopSeedPrice * harvests : 0};
    if (!request.number("SubmitType"))
        return {
            1, strFormat("自动收获%d次，需要%d点灵气和%s。\n现在就种下吗？", harvests, spirit, price.text())};
    if (auto lack = pay(player, price)) return {0, lack.message};

    // Taken once here, whatever the number of harvests.
    home.spirit -= spirit;
    if (withTopSeeds) plot->seedLevel = TopSeed;
    plot->seedType = type;
    plot->heroId = heroId;
    plot->harvestsItself = series;
    plot->harvestsLeft = series ? harvests : 1;
    // autoValue2 is the minutes of the whole series: 60 with 4 harvests makes 15 for each.
    // Multiplying first keeps the fractions of a minute.
    plot->growingTime = series ? series->autoValue2 * Minute / harvests : GrowingTime;
    plot->ripeAt = now() + plot->growingTime;
    home.note(HomeEvent::Planting, type == MaterialSeed ? "种下了一颗材料种子" : "种下了一颗经验种子");
    return {1, "种植成功"};
}

static const Answer answers[] = {{2918, seed}, {2919, plant}};

} // namespace sample
