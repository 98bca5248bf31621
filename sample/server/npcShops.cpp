/*
 * Lists what NPCs sell, and sells it. Both answers read one fixed table: npcGoods picks a shelf by
 * NPC and category and sends one page of it, while buyFromNpc looks for the goods on any shelf and
 * hands an offer to purchase. A sale changes nothing in the table.
 */
#include "commerce/shops/CNpcGoodsData.h"
#include "sample/server/shops.h"
#include "sample/world/tables.h"

/** The shops of NPCs, which sell for gold and never run out. */
namespace sample {

namespace {
struct Shelf {
    int npcId;
    uint8_t category;
    std::vector<int> goodsIds;
};
} // namespace

// The order counts: an NPC's first row is the one shown for category 0.
static const Shelf shelves[] = {
    {2, CNpcGoodsType::Equipment, {40001, 40011, 40023, 40017, 40008, 40007, 40013, 40019}},
    {2, CNpcGoodsType::Materials, {40031, 40032, 40034, 40049, 40057}},
    {2, CNpcGoodsType::Heroes, {40051, 44101, 44102, 44103}},
    {2, CNpcGoodsType::Food, {40039, 40041}},
    {3, CNpcGoodsType::Food, {40039, 40041, 40042}},
    {3, CNpcGoodsType::Materials, {40043, 40036}},
    {7, CNpcGoodsType::Food, {40041, 40044, 40037}},
};

static CNpcGoodsData npcGoods(const Request& request) {
    CNpcGoodsData told = {.pageIndex = request.pageIndex(), .npcId = request.number("NPCID")};
    const int category = request.number("Type");
    for (const Shelf& shelf : shelves) {
        if (shelf.npcId != told.npcId) continue;
        // Category 0 means the NPC's first shelf, known by the categories still being empty: food
        // for NPC 3. The push below must therefore stay behind this test.
        if (category == 0 ? told.categories.empty() : category == shelf.category) {
            told.pageCount = pageCount(shelf.goodsIds, request);
            for (int goodsId : pageOf(shelf.goodsIds, request)) told.goods.push_back({goodsId});
        }
        told.categories.push_back({shelf.category});
    }
    return told;
}

static NpcPurchase buyFromNpc(const Request& request) {
    const int goodsId = request.number("ItemTypeID");
    const auto hasIt = [goodsId](const Shelf& shelf) {
        return std::ranges::count(shelf.goodsIds, goodsId) > 0;
    };
    // Has to come before rowOfGoods, so that no goods outside the shelves get a price here.
    if (std::ranges::none_of(shelves, hasIt)) return {"没有这件商品"};
    Offer offer = {.goodsId = goodsId, .price = rowOfGoods(goodsId).price};
    return {purchase(playerOf(request), offer, request.number("BuyNum")).message};
}

static const Answer answers[] = {{3001, buyFromNpc}, {3002, npcGoods}};

} // namespace sample
