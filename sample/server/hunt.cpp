/*
 * Sells random souls, singly or in batches, and tells the client the terms. Both ways of buying
 * draw from `pickGod` and take their price through `priceFor`. The single hunt also keeps the
 * player's `Hunts`: the paid tries, the free ones in hand and the end of the cool-down, which
 * `terms` reports in part. Batches leave that record untouched, so they earn no free hunts.
 */
#include "core/data/StatusMessage.h"
#include "heroes/souls/records.h"
#include "sample/server/buildings.h"
#include "sample/server/rewards.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"

/** The hunt for souls at the altar. */
namespace sample {

constexpr int HuntPrice = 500, CoolDown = 10, PaidHuntsForAFreeOne = 5, MissChance = 15;

struct Hunts {
    int paid = 0, free = 0;
    int64_t coolsUntil = 0;
};

/** Several souls at once: none is missed, and nothing cools down. By `Sort`. */
const struct Batch {
    int leastLevel, count, leastQuality;
    Bundle price;
    const char* promise;
} batches[] = {
    {10, 5, 1, {.gold = 5 * HuntPrice}, "连续祈灵五次"},
    {20, 1, 4, {.premium = 50}, "祈得一个优质或更好的元神"},
};

/** What is paid in gold grows cheaper with the shrine. */
static Bundle priceFor(Player& player, Bundle price) {
    price.gold = loweredBy(player, Building::Shrine, price.gold);
    return price;
}

/** The better a soul, the rarer. */
static const CShopGoodsDetail& pickGod(int leastQuality) {
    // A row is entered several times, so that common souls hold more lots: quality 1 gets five,
    // quality 4 two, and from quality 5 on each has one.
    std::vector<const CShopGoodsDetail*> lots;
    for (const CShopGoodsDetail& row : tables::goods)
        if (row.kind == GoodsKind::Soul && row.quality >= leastQuality)
            lots.insert(lots.end(), std::max(1, 6 - row.quality), &row);
    return *dice().pick(lots);
}

static HuntInfo terms(const Request& request) {
    Player& player = playerOf(request);
    const Hunts& hunts = player.part<Hunts>();
    return {.coolDown = secondsUntil(hunts.coolsUntil),
            .freeHunts = uint8_t(hunts.free),
            .cost = int(priceFor(player, {.gold = HuntPrice}).gold),
            .offersFirstBatch = player.main.level >= batches[0].leastLevel,
            .offersSecondBatch = player.main.level >= batches[1].leastLevel};
}

static HuntResult hunt(const Request& request) {
    Player& player = playerOf(request);
    Hunts& hunts = player.part<Hunts>();
    if (secondsUntil(hunts.coolsUntil) > 0) return {0, "祭坛的香还没有燃尽，请稍候"};
    const CShopGoodsDetail& god = pickGod(1);
    const Bundle soul = {.goods = {{god.goodsId}}};
    // Room is checked before payment, so a full bag costs nothing. Even a hunt that is going to
    // miss needs the room.
    if (auto lack = lackOfRoom(player, soul)) return {0, lack.message};
    if (auto lack = pay(player, priceFor(player, {.gold = hunts.free ? 0 : HuntPrice})))
        return {0, lack.message};

    countActivity(player, Activity::Hunt);
    // Must be read before the counters change. Until a hunt has been paid for, none can miss, not
    // even a free one. Every fifth paid hunt (5, 10, 15) earns a free one, while free hunts don't
    // add to `paid`.
    const bool isFirst = hunts.paid == 0;
    if (hunts.free)
        --hunts.free;
    else if (++hunts.paid % PaidHuntsForAFreeOne == 0)
        ++hunts.free;
    // Payment, counters and cool-down are settled before the roll, so a miss costs as much as a
    // success.
    hunts.coolsUntil = now() + CoolDown;
    if (!isFirst && dice().chance(MissChance)) return {1, "九色之灵都睡着了，再试一次吧"};
    give(player, soul);
    return {.status = 1,
            .message = god.goodsName + "回应了你的祈求",
            .godId = god.goodsId,
            .godName = god.goodsName};
}

static StatusMessage huntBatch(const Request& request) {
    Player& player = playerOf(request);
    // Only a `Sort` of 1 picks the second batch; other values fall back to the first, so the index
    // stays within the table.
    const Batch& batch = batches[request.number("Sort") == 1];
    if (player.main.level < batch.leastLevel) return {0, std::to_string(batch.leastLevel) + "级开放"};
    const Bundle price = priceFor(player, batch.price);
    // `Type` 1 only asks: it quotes the reduced price and draws nothing.
    if (request.number("Type") == 1) return {1, "花费" + price.text() + batch.promise + "，确定吗？"};

    // Equal souls are merged into one entry: drawing A, B, A, A, B gives A three times and B
    // twice.
    std::map<int, int> counts;
    for (int i = 0; i < batch.count; ++i) ++counts[pickGod(batch.leastQuality).goodsId];
    Bundle souls;
    for (const auto& [goodsId, count] : counts) souls.goods.push_back({goodsId, count});
    if (auto lack = buy(player, price, souls)) return {0, lack.message};
    countActivity(player, Activity::Hunt, batch.count);
    return {1, "获得" + souls.text()};
}

static const Answer answers[] = {{8601, hunt}, {8602, terms}, {8603, huntBatch}};

} // namespace sample
