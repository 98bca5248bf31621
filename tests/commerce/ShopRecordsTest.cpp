/*
 * Builds shop and market records from bytes written out by hand and checks the fields they decode
 * to. Numbers stand low byte first, and lists and texts follow a two-byte length. Neighbouring
 * fields mostly hold different values, so that a swapped or shifted read shows up. The FF and EE
 * bytes are filler that has to be stepped over and isn't compared.
 */
#include "commerce/shops/CGoldTradeData.h"
#include "commerce/shops/CMarkShopData.h"
#include "commerce/shops/CNpcGoodsData.h"
#include "commerce/shops/VIPFirstPayData.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

// The first kind is 4, and 01 00 FF behind it is a stretch of one byte. If that byte weren't
// passed, FF would be read as the second kind instead of 2. The goods' 41 9C 00 00 is 0x9C41, or
// 40001.
TEST(ShopRecords, AnNpcsGoods) {
    const auto shop =
        readWhole<CNpcGoodsData>("02 00  04 01 00 FF  02 00 00   09 00 00 00  03 00 00 00  01 00 00 00 "
                                 "01 00  41 9C 00 00 00 00   07 00 00 00");
    EXPECT_EQ(std::tuple(shop.categories.at(0).kind, shop.categories.at(1).kind), std::tuple(4, 2));
    EXPECT_EQ(std::tuple(shop.pageCount, shop.pageIndex, shop.goods.at(0).goodsTypeId, shop.npcId),
              std::tuple(3, 1, 40001, 7));
}

// Stock is signed, since FF FF FF FF has to come out as -1. The price kind takes a single byte,
// and three EE numbers lie between the flags and 3D, the 61 seconds left.
TEST(ShopRecords, AnExchangeShop) {
    const auto shop =
        readWhole<CMarkShopData>("01 00  01 00 00 00  02 00 00 00  FF FF FF FF  06  04 00 00 00  08 00 00 00 "
                                 "EE EE EE EE  EE EE EE EE  EE EE EE EE  3D 00 00 00  03 00 00 00  01 00 FF "
                                 "0A 00 00 00  0B 00 00 00  05  0C 00 00 00");
    const CMarkShopDetail& offer = shop.offers.at(0);
    EXPECT_EQ(std::tuple(offer.offerId, offer.goodsTypeId, offer.stock, offer.priceKind, offer.price,
                         offer.flags, offer.secondsLeft, offer.discountedPrice),
              std::tuple(1, 2, -1, 6, 4, 8, 61, 3));
    EXPECT_EQ(std::tuple(shop.tokens, shop.prestige, shop.shopType, shop.honour), std::tuple(10, 11, 5, 12));
}

TEST(ShopRecords, TheGoldMarket) {
    const auto batch =
        readWhole<CGoldTradeData>("01 00  09 00 00 00  0A 00 00 00  0B 00 00 00  00 00").batches.at(0);
    EXPECT_EQ(std::tuple(batch.premium, batch.averageGold), std::tuple(10, 11));

    const auto page = readWhole<CGoldInfoData>(
        "09 00 00 00  03 00 00 00  01 00 00 00 "
        "01 00  02 00 67 00  02 00 6E 00  04 00 00 00  05 00 00 00  06 00 00 00  00 00 "
        "02 00  00 00 00 00 01 00 FF  32 00 00 00 00 00");
    // A text's length counts bytes, not letters: 02 00 67 00 is the single letter g.
    const CGoldInfoDetail& offer = page.offers.at(0);
    EXPECT_EQ(std::tuple(page.pageCount, page.pageIndex, page.filters.at(1).premium), std::tuple(3, 1, 50));
    EXPECT_EQ(std::tuple(offer.guid, offer.name, offer.pictureId, offer.amount, offer.price),
              std::tuple("g", "n", 4, 5, 6));
}

TEST(ShopRecords, TheFirstRecharge) {
    const auto gifts = readWhole<VIPFirstPayData>("01 00  07 00 00 00  02 00 00 00  00 00 "
                                                  "01 00  02 00 61 00  02 00 62 00  02 00 63 00  00 00");
    EXPECT_EQ(std::tuple(gifts.goods.at(0).goodsTypeId, gifts.goods.at(0).count), std::tuple(7, 2));
    const VIPFirstPayInfo& tier = gifts.tiers.at(0);
    EXPECT_EQ(tier.condition + tier.summary + tier.details, "abc");
}
