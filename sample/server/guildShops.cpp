/*
 * Answers the requests of two shops that take contribution: one sells a fixed list whose rows
 * unlock by contribution earned, the other a shelf of drawn goods that each player has for
 * themselves. Both kinds of purchase look up their row and end in `sell`, which only asks when
 * `DoType` is 0 and trades otherwise. Requests about rare goods go through `shelfOf`, so a shelf
 * whose time has run out is drawn again before it is shown or bought from.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "guild/hall/DoingsReplies.h"
#include "sample/server/guilds.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"

/** The two shops in which members spend their contribution. */
namespace sample {
namespace {

/** Goods, the contribution that a member must have earned, price. */
const std::vector<CGangShopDetail> staples = {{40039, 10, 5},    {40031, 20, 10},   {GuildTimber, 50, 25},
                                              {40041, 100, 40},  {40042, 300, 50},  {40063, 3000, 160},
                                              {40048, 800, 120}, {40054, 5000, 300}};
/** Row, goods, price, stock. */
const std::vector<CGangRandomShopDetail> rarities = {
    {1, 40032, 20, 5},  {2, 40033, 70, 2},   {3, 40034, 15, 10},  {4, 40036, 60, 2},
    {5, 40043, 35, 3},  {6, 40053, 55, 1},   {7, 40057, 25, 3},   {8, 40060, 65, 2},
    {9, 40009, 260, 1}, {10, 40018, 240, 1}, {11, 44101, 180, 1}, {12, 45201, 200, 1}};
constexpr size_t RaritiesOnSale = 8;
constexpr int RollTime = 2 * Hour;
const Bundle PriceOfRoll = {.premium = 10};

/** Every member has one of their own. */
struct RandomShelf {
    // A copy of the table's rows, so the stock counted down here is this player's alone.
    std::vector<CGangRandomShopDetail> goods;
    int64_t nextRoll = 0;

    void roll() {
        // Starting from the whole table also brings back the full stock of goods that were bought
        // before.
        goods = rarities;
        // Place i takes a row from places i to 11, so no row can come up twice: the first draw has
        // 12 to choose from, the last 5.
        for (size_t i = 0; i < RaritiesOnSale; ++i)
            std::swap(goods[i], goods[dice().roll(int(i), int(goods.size()) - 1)]);
        goods.resize(RaritiesOnSale);
        // Counted from now, so a paid roll also starts the two hours anew.
        nextRoll = now() + RollTime;
    }
};

RandomShelf& shelfOf(Player& player) {
    // Called only for its refusal: one who is in no guild gets no shelf.
    guildOf(player);
    RandomShelf& shelf = player.part<RandomShelf>();
    if (secondsUntil(shelf.nextRoll) == 0) shelf.roll();
    return shelf;
}

CGangShopData listStaples(const Request& request) {
    Player& player = playerOf(request);
    guildOf(player);
    const Purse& purse = player.part<Purse>();
    CGangShopData shop = {purse.contribution, staples};
    // The contribution earned decides here, not the amount left to spend that the reply shows.
    for (CGangShopDetail& row : shop.goods) row.isUnlocked = purse.contributionEarned >= row.limit;
    return shop;
}

CGangRandomShopData listRarities(const Request& request) {
    Player& player = playerOf(request);
    const RandomShelf& shelf = shelfOf(player);
    return {player.part<Purse>().contribution, secondsUntil(shelf.nextRoll), shelf.goods};
}

/** Goods that are limited name their stock. */
StatusMessage sell(const Request& request, int goodsId, int unitPrice, int* stock = nullptr) {
    Player& player = playerOf(request);
    const int count = request.number("BuyNum");
    if (count < 1) return {0, "请输入购买数量"};
    if (stock && count > *stock) return {0, *stock ? "只剩" + std::to_string(*stock) + "件了" : "已经售罄了"};
    // Widened before multiplying, as staples have no upper limit on the count: 300 times
    // 10,000,000 wouldn't fit an int.
    const Bundle price = {.contribution = int64_t(unitPrice) * count}, wares = {.goods = {{goodsId, count}}};
    if (request.number("DoType") == 0) return {1, "花费" + price.text() + "，购买" + wares.text() + "吗？"};
    if (auto lack = buy(player, price, wares)) return {0, lack.message};
    // Lowered only once `buy` has succeeded; for staples `stock` is null.
    if (stock) *stock -= count;
    guildOf(player).note(GuildLog::Shop, player.main.roleName + "购得" + wares.text());
    return {1, "购得" + wares.text()};
}

StatusMessage buyStaple(const Request& request) {
    const auto* row = findBy(staples, &CGangShopDetail::goodsId, request.number("ItemTypeID"));
    if (!row) return {0, "店里没有这件货物"};
    if (playerOf(request).part<Purse>().contributionEarned < row->limit)
        return {0, "历史贡献达到" + std::to_string(row->limit) + "才能购买"};
    return sell(request, row->goodsId, row->price);
}

StatusMessage buyRarity(const Request& request) {
    auto* row =
        findBy(shelfOf(playerOf(request)).goods, &CGangRandomShopDetail::rowId, request.number("ItemID"));
    // The shelf may have been drawn again since the player saw it, and the row may be gone.
    if (!row) return {0, "这件货物已经下架了"};
    return sell(request, row->goodsId, row->price, &row->stock);
}

StatusMessage rollAnew(const Request& request) {
    Player& player = playerOf(request);
    // Fetched before the payment, so that one without a guild is refused before anything is spent.
    RandomShelf& shelf = shelfOf(player);
    if (request.number("DoType") == 0) return {1, "花费" + PriceOfRoll.text() + "换一批货物吗？"};
    if (auto lack = pay(player, PriceOfRoll)) return {0, lack.message};
    shelf.roll();
    guildOf(player).note(GuildLog::Shop, player.main.roleName + "请掌柜换了一批货");
    return {1, "新货已经上架"};
}

const Answer answers[] = {
    {2814, listStaples}, {2805, buyStaple}, {2819, listRarities}, {2820, buyRarity}, {2821, rollAnew}};

} // namespace
} // namespace sample
