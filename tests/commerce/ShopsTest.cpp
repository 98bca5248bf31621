/*
 * Drives the shops of NPCs, of exchange and of random goods through scripts that tap, wait and
 * check both the screen and the requests that reached the server. Actions 3002, 3003 and 3005
 * fetch goods, while 3001, 3004 and 3006 buy them. A mishap drops an action's answer or replaces
 * its body, and it holds until it is set to {} again. A request matched by a sent check is used
 * up, so a later EXPECT_FALSE(sent(...)) speaks of new requests.
 */
#include "commerce/shops/CMarkShopData.h"
#include "commerce/shops/CNpcGoodsData.h"
#include "commerce/shops/ShopPage.h"
#include "core/data/CRandomShopData.h"
#include "tests/commerce/MarketHallTest.h"

constexpr int Sword = 40001, Ore = 40031, Copper = 40032, Tea = 40041, Unknown = 7;

class ShopsTest : public MarketHallTest {
protected:
    void openExchangeShop() {
        make<OtherUIModel>(
            std::vector<CPageInfo>{{.title = "M_S_SHANGD", .interfaceId = 47, .pageExtra = 1}});
        play("settle");
    }
};

TEST(ShopOffers, TimeLeftIsRoundedUp) {
    const std::pair<int, const char*> cases[] = {{172800, "2天"}, {86401, "2天"},   {86400, "24小时"},
                                                 {3601, "2小时"}, {3600, "60分钟"}, {61, "2分钟"},
                                                 {60, ""}};
    for (const auto& [seconds, text] : cases) EXPECT_EQ(timeLeftText(seconds), text) << seconds;
}

// Turning the page keeps the category (Type=1 with PageIndex=1), choosing a category goes back to
// page 0, and tapping the shop's tab resets both.
TEST_F(ShopsTest, AnNpcsShopLeafsWithinItsCategoryAndStartsAnewWithItsTab) {
    make<ModelUI>(1, 5005);
    play(R"(settle
            tap "杂货铺"
            settle
            sent ActionId=3002 NPCID=2 Type=0 PageSize=6 PageIndex=0
            tap picture 60155 2
            settle
            sent ActionId=3002 Type=1 PageIndex=1
            expect "玄铁甲"
            tap "装备"
            tap "材料"
            settle
            sent ActionId=3002 Type=2 PageIndex=0
            expect "铁矿石"
            tap "杂货铺"
            settle
            sent ActionId=3002 Type=0 PageIndex=0
            expect "装备"
            expect "青锋剑")");
    // With its answer lost, a chosen category must not take hold: the label and the goods stay
    // those of the last answer. The tab's own request is lost as well, and after that the shop
    // still has to react to a new choice.
    server.mishap(3002, {.drop = true});
    play("tap \"装备\"\ntap \"材料\"\ntap \"忽 略\"\nwait 0.5\nexpect \"装备\"\nexpect \"青锋剑\"");
    play("tap \"杂货铺\"\ntap \"忽 略\"\nwait 0.5");
    server.mishap(3002, {});
    play("tap \"装备\"\ntap \"材料\"\nsettle\nexpect \"铁矿石\"");
}

// One tea takes the gold from 400 to 100. The box already holds a 1, so typing 50 makes it 150,
// which 100 gold can't pay for. Action 1005 has to follow the refusal just as it follows the
// purchase.
TEST_F(ShopsTest, AnNpcSellsFromTheCardAndARefusalAsksForTheMoneyToo) {
    me.main.gold = 400;
    OtherUIModel::showShop(3);
    play(R"(settle
            tap picture 40041
            expect "一杯提神"
            tap "购买"
            tap "确定"
            expect "购得醒神茶×1"
            settle
            sent ActionId=3001 ItemTypeID=40041 BuyNum=1
            sent ActionId=1005
            tap "购买" 1
            tap "1"
            type 50
            key enter
            tap "确定"
            expect "金币不足"
            settle
            sent ActionId=3001 ItemTypeID=40039 BuyNum=150
            sent ActionId=1005)");
    EXPECT_EQ(me.main.gold, 100);
}

// An NPC id of -1 must keep both kinds of shop from sending their request, whereas NPC 5 is asked
// and has nothing to sell.
TEST_F(ShopsTest, AShopWithoutAnNpcAsksNothingAndOneWithoutGoodsSaysSo) {
    OtherUIModel::showShop(-1);
    OtherUIModel::showRandomShop(-1);
    play("settle");
    EXPECT_FALSE(sent(3002) || sent(3005));
    OtherUIModel::showShop(5);
    play("settle\nexpect \"这里还没有内容\"");
}

// The unknown goods keep the first place empty instead of moving the tea up. The tap therefore
// goes to the second place, and the tea's id in the request proves which goods that button belongs
// to.
TEST_F(ShopsTest, UnknownGoodsLeaveAGapAtAnNpcs) {
    const CNpcGoodsData shop = {.categories = {{9}}, .pageCount = 1, .goods = {{Unknown}, {Tea}}, .npcId = 2};
    server.mishap(3002, {.body = replyOf(3002, shop)});
    OtherUIModel::showShop(2);
    play(R"(settle
            tap 219 151 # the button of the second place
            tap "确定"
            settle
            sent ActionId=3001 ItemTypeID=40041)");
}

TEST_F(ShopsTest, AnExchangeShopShowsPricesByTheirKindAndPagesWithoutUnknownGoods) {
    // Without the unknown offer seven remain, so six fill the first page and the sword starts the
    // second. Bit 8 of the flags decides on the discount: 8 shows 7003 in place of 7002, while 7
    // (1+2+4) leaves 7004 and hides 7005. A stock of 4 shows as x4, -1 shows no count, and 0 shows
    // as sold out.
    const CMarkShopData shop = {
        .offers = {{.goodsTypeId = Unknown, .stock = 0},
                   {.goodsTypeId = Ore, .stock = -1, .priceKind = 2, .price = 7001},
                   {.goodsTypeId = Ore,
                    .stock = 4,
                    .priceKind = 3,
                    .price = 7002,
                    .flags = 8,
                    .discountedPrice = 7003},
                   {.goodsTypeId = Ore,
                    .stock = -1,
                    .priceKind = 5,
                    .price = 7004,
                    .flags = 7,
                    .discountedPrice = 7005},
                   {.goodsTypeId = Ore, .stock = -1, .price = 7006, .secondsLeft = 61},
                   {.goodsTypeId = Ore, .stock = -1},
                   {.goodsTypeId = Copper, .stock = -1},
                   {.offerId = 77, .goodsTypeId = Sword, .stock = 0}},
        .shopType = 1,
        .honour = 9012};
    server.mishap(3003, {.body = replyOf(3003, shop)});
    openExchangeShop();
    for (const std::string text : {"9012", "x4", "7003", "官府", "7004", "7006", "2分钟", "精铜"})
        play("expect \"" + text + '"');
    for (const std::string text : {"7001", "7002", "7005", "售罄", "青锋剑"}) play("refuse \"" + text + '"');
    play(R"(sent ActionId=3003 Type=1
            tap picture 60155 2
            expect "售罄"
            refuse "精铜")");
    // All offers came in one answer, so the second page is cut from it without a new request.
    EXPECT_FALSE(sent(3003));
    play(R"(tap "购买"
            tap "确定"
            expect "没有这件商品"
            sent ActionId=3004 ID=77 BuyNum=1)");
}

// After the purchase the goods are fetched again, and the second page must still be the one on
// show, now with the bought card sold out. Without premium the fifth offer is refused, and
// accepting the recharge has to close the shop as well.
TEST_F(ShopsTest, AnExchangeShopKeepsItsPageAfterAPurchaseAndOffersTheRecharge) {
    me.main.premium = 0;
    openExchangeShop();
    play(R"(tap picture 60155 2
            tap "购买" 1
            tap "确定"
            expect "购得藏山翁卡"
            settle
            expect "藏山翁卡"
            expect "售罄"
            settle
            wait 0.5
            tap picture 60155 1
            tap "购买" 5
            tap "确定"
            expect "晶币不足"
            tap "充值"
            expect "请输入充值数量"
            wait 0.5
            refuse "声望值")");
}

// Both tabs use interface 79 and differ only in pageExtra. When the second one's answer is lost,
// the goods of the first must not stay under its title, where they could still be bought.
TEST_F(ShopsTest, AShopWhoseGoodsAreLostDoesntShowThoseOfTheLastOne) {
    make<OtherUIModel>(std::vector<CPageInfo>{{.title = "T_A_TSHI", .interfaceId = 79, .pageExtra = 3},
                                              {.title = "M_S_SHANGD", .interfaceId = 79, .pageExtra = 4}});
    play("settle\nexpect \"购买\"");
    server.mishap(3005, {.drop = true});
    play("tap \"商店\"\ntap \"忽 略\"\nsettle\nrefuse \"购买\"");
    server.mishap(3005, {});
    play("tap \"提示\"\nsettle\nexpect \"购买\"");
}

// Six ores fill the first page and leave the sword alone on the second. The countdown of one
// second runs out there, and neither that nor a cancelled renewal may send a request or cost
// premium.
TEST_F(ShopsTest, ARandomShopRenewsOnlyAfterAYesAndThenBeginsOnItsFirstPage) {
    const CRandomShopDetail ore = {.goodsTypeId = Ore, .currency = 6, .price = 7001, .stock = 1};
    CRandomShopData shop = {.offers = std::vector(6, ore), .refreshSeconds = 1};
    shop.offers.push_back({.guid = 9, .goodsTypeId = Sword, .stock = 1});
    server.mishap(3005, {.body = replyOf(3005, shop)});
    me.main.premium = 10;
    OtherUIModel::showRandomShop(3);
    play(R"(settle
            sent ActionId=3005 NpcID=3
            refuse "7001"
            tap picture 60155 2
            expect "00:00:00"
            tap "刷新"
            tap "取消"
            wait 0.5)");
    EXPECT_FALSE(sent(3005));
    EXPECT_EQ(me.main.premium, 10);
    // From here the server answers with its own goods, which don't include GUID 9, so the purchase
    // fails. The 10 premium pay for one renewal but not for a second. Places are counted from 1,
    // so a sixth button can only be found on a full first page.
    server.mishap(3005, {});
    play(R"(tap "购买"
            tap "确定"
            expect "货物已经更换了"
            sent ActionId=3006 NpcID=3 GUID=9 BuyNum=1 DoType=1
            tap "刷新"
            tap "确定"
            expect "新的货物上架了"
            settle
            tap "购买" 6 # the second page has only two
            tap "取消"
            tap "刷新"
            tap "确定"
            expect "晶币不足"
            expect "充值")");
}
