/*
 * Plays the gift window against the test's server and checks both what the screen shows and which
 * requests leave. Each test sets up stock, crystals or packs before open(), which builds the
 * window, taps the gift tab and lets it settle. A script runs strictly in order, so a notice still
 * on the screen or a turned page carries over into the steps below it.
 */
#include "GameUIs/windows/ModelUI.h"
#include "core/data/CRandomShopData.h"
#include "tests/items/BagPageTest.h"

class GiftsTest : public BagPageTest {
protected:
    void open() {
        make<ModelUI>(2, 10);
        play("settle\ntap \"礼包\"\nsettle");
    }
};

TEST_F(GiftsTest, ShowsStockAndPricesAlsoOfUnknownGoods) {
    // The first two fields of an offer come back in the purchase: NpcID=30002 and GUID=2 for the
    // second. Its price 10000 is shown in digits, while the first one's 25000 is cut to 2万.
    const CRandomShopData shop = {
        .offers = {{30000, 1, Purse, 0, 1, 25000, 0}, {30002, 2, 7, 0, 4, 10000, 3}}};
    server.mishap(3005, {.body = replyOf(3005, shop)});
    open();
    play(R"(expect "售罄"
            expect "2万"
            expect "10000"
            refuse "00:00"
            tap "购买" 2
            tap "确定"
            expect "货物已经更换了"
            sent ActionId=3006 NpcID=30002 GUID=2 BuyNum=1 DoType=1)");
}

TEST_F(GiftsTest, WithoutCrystalsAPurchaseOffersTheRechargeAndARefreshIsRefused) {
    me.main.premium = 0;
    open();
    play(R"(tap "刷新"
            tap "确定"
            expect "晶币不足"
            wait 3.5
            tap "购买" 2
            tap "确定"
            tap "充值"
            expect "请输入充值数量")");
}

TEST_F(GiftsTest, APackTellsWhatItHeldAfterItsAnimationAndAShopTabLeafsBack) {
    for (int i = 0; i < 3; ++i) add(Purse, 1, Container::Gifts);
    open();
    play(R"(tap picture 60155 2
            settle
            tap "刷新"
            tap "确定"
            settle
            sent ActionId=3007
            sent ActionId=2016 PageIndex=1 # other goods in the shop turn no page of the player's
            wait 3.5 # until the notice has gone
            tap "珍宝坊"
            settle
            sent ActionId=3005 NpcID=30001
            sent ActionId=2016 PageSize=4 PageIndex=0 DepositType=7
            tap picture 60155 2
            settle
            tap "打开"
            settle
            sent ActionId=2201 DoType=1
            refuse "获得800金币"
            expect "获得800金币"
            settle
            sent ActionId=2016 PageIndex=0 # the second page has gone
            expect "x3")");
}
