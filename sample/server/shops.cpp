/*
 * Answers the requests that buy goods, show or renew a shop with changing goods, and list gift
 * packs. Both ways of buying end in purchase, which checks the count against the stock, lets buy
 * settle money and goods, and then lowers the stock in the Offer it was handed. Callers therefore
 * pass a reference into the player's own offers where the stock has to last. Shops with changing
 * goods are kept per player and NPC, and randomShopOf rolls them anew on access once their time is
 * up.
 */
#include "sample/server/shops.h"

#include "core/data/CRandomShopData.h"
#include "core/findBy.h"
#include "items/gifts/CGiftData.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"

/** Buying goods. */
namespace sample {

constexpr int GoldPerPremium = 50;

// Premium prices round up, so a priced item never becomes free: 120 gold gives (120 + 49) / 50 =
// 3. The stock stays at -1.
Offer offerOf(int goodsId) {
    const CShopGoodsDetail& row = rowOfGoods(goodsId);
    if (row.kind == GoodsKind::Item && row.quality >= 3)
        return {goodsId, goodsId, Currency::Premium, (row.price + GoldPerPremium - 1) / GoldPerPremium};
    return {goodsId, goodsId, Currency::Gold, row.price};
}

PurchaseResult purchase(Player& player, Offer& offer, int count, Container into) {
    if (count < 1) return {"请输入购买数量"};
    if (offer.stock >= 0 && count > offer.stock) return {offer.stock ? "存货不足" : "已经卖完了"};
    const Bundle wares = {.goods = {{offer.goodsId, count}}};
    // The cast comes before the multiplication, so the total is formed in 64 bits. If anything is
    // lacking, the stock stays as it was.
    if (auto lack = buy(player, money(offer.currency, int64_t(offer.price) * count), wares, into))
        return {lack.message, lack.isPremium ? PurchaseResult::NeedsRecharge : PurchaseResult::Refused};
    // The check above keeps this from falling below 0, which would mean an endless stock. Buying 5
    // of 5 leaves 0, and the next attempt hears that the goods are sold out.
    if (offer.stock > 0) offer.stock -= count;
    return {"购得" + wares.text(), PurchaseResult::Bought};
}

static PurchaseResult buyGoods(const Request& request) {
    Player& player = playerOf(request);
    // An exchange offer takes precedence over goods with the same id.
    if (Offer* listed = findExchangeOffer(player, request.number("ID")))
        return purchase(player, *listed, request.number("BuyNum"));
    const CShopGoodsDetail* row = findGoods(request.number("ID"));
    if (!row || row->price == 0) return {"没有这件商品"};
    Offer offer = offerOf(row->goodsId);
    return purchase(player, offer, request.number("BuyNum"));
}

// --- Shops whose goods change

constexpr int MostOffers = 8, RenewsAfter = 2 * Hour;

static bool isGiftShop(int npcId) { return npcId == 30000 || npcId == 30001; }

static bool sells(int npcId, const CShopGoodsDetail& row) {
    const bool isPack = row.kind == GoodsKind::Item && (row.subType == 15 || row.subType == 19);
    const bool isForSale = row.kind == GoodsKind::Item || row.kind == GoodsKind::Equipment;
    // The two gift shops sell nothing but packs, and the other shops sell none.
    return row.price > 0 && isForSale && isPack == isGiftShop(npcId);
}

static std::vector<Offer> rollOffers(int npcId) {
    std::vector<Offer> offers;
    for (const CShopGoodsDetail& row : tables::goods)
        if (sells(npcId, row)) offers.push_back(offerOf(row.goodsId));
    while (offers.size() > MostOffers) offers.erase(offers.begin() + dice().roll(0, int(offers.size()) - 1));
    for (Offer& offer : offers) {
        offer.id = newId(); // an offer of yesterday can't be bought
        // Takes off up to three tenths, with the reduction rounded down: 15 with a roll of 3 loses
        // 45 / 10 = 4 and costs 11.
        offer.price -= offer.price * dice().roll(0, 3) / 10;
        offer.stock = dice().roll(1, 5);
    }
    return offers;
}

RandomShop& randomShopOf(Player& player, int npcId) {
    struct RandomShops {
        std::map<int, RandomShop> byNpc;
    };
    RandomShop& shop = player.part<RandomShops>().byNpc[npcId];
    // A shop seen for the first time has renewsAt 0 and so is filled here too. Renewal replaces
    // the offers, so don't keep a pointer to one across another call.
    if (shop.renewsAt <= now()) shop = {rollOffers(npcId), now() + RenewsAfter};
    return shop;
}

static CRandomShopData randomShop(const Request& request) {
    Player& player = playerOf(request);
    const int npcId = request.number("NpcID");
    const RandomShop& shop = randomShopOf(player, npcId);
    const Purse& purse = player.part<Purse>();
    CRandomShopData told = {
        .refreshSeconds = secondsUntil(shop.renewsAt), .tokens = purse.tokens, .prestige = purse.prestige};
    for (const Offer& offer : shop.offers)
        told.offers.push_back({.buyNpcId = npcId,
                               .guid = offer.id,
                               .goodsTypeId = offer.goodsId,
                               .currency = uint8_t(offer.currency),
                               .price = offer.price,
                               .stock = offer.stock});
    return told;
}

static PurchaseResult buyOffer(const Request& request) {
    Player& player = playerOf(request);
    const int npcId = request.number("NpcID");
    // Points into the player's own shop, so the stock that purchase lowers stays lowered until the
    // goods change.
    Offer* offer = findBy(randomShopOf(player, npcId).offers, &Offer::id, request.number("GUID"));
    if (!offer) return {"货物已经更换了"};
    return purchase(player, *offer, request.number("BuyNum"),
                    isGiftShop(npcId) ? Container::Gifts : Container::Bag);
}

static PurchaseResult renewOffers(const Request& request) {
    const Bundle price = {.premium = 10};
    Player& player = playerOf(request);
    if (request.number("DoType") == 0)
        return {"花费" + price.text() + "，换一批货物吗？", PurchaseResult::Bought};
    if (auto lack = pay(player, price)) return {lack.message, PurchaseResult::NeedsRecharge};
    // Rolls nothing for the new goods yet; the next randomShopOf finds the time past and does it.
    randomShopOf(player, request.number("NpcID")).renewsAt = 0;
    return {"新的货物上架了", PurchaseResult::Bought};
}

static CGiftData giftPacks(const Request& request) {
    std::vector<CGiftDetail> packs;
    for (const Stack* stack : stacksOf(playerOf(request)).in(Container(request.number("DepositType"))))
        packs.push_back({std::to_string(stack->id), stack->goodsId, stack->count});
    return {.pageCount = pageCount(packs, request), .gifts = pageOf(packs, request)};
}

static const Answer answers[] = {
    {3004, buyGoods}, {3005, randomShop}, {3006, buyOffer}, {3007, renewOffers}, {2016, giftPacks}};

} // namespace sample
