/*
 * Plays the page where gold and premium currency are traded, both as seller and as buyer, and
 * compares the requests with the balances of the players on the sample server. A consignment takes
 * two requests with the same number, the question with DoType=1 and the deed with DoType=0, and
 * several tests depend on which of them is lost. The lists are asked for by mode, page and filter,
 * and the screen must agree with the last answer that came.
 */
#include "tests/commerce/MarketHallTest.h"

class GoldTradeTest : public MarketHallTest {
protected:
    void open() {
        OtherUIModel::showGoldTrade();
        play("settle");
    }
};

// Money is what is given away and SellMoney what is asked for it. Selling gold, the chosen 50 is
// the price of 2500; selling premium, the chosen 50 is the ware and the typed 3000 its price.
TEST_F(GoldTradeTest, TypedAndChosenSumChangePlacesWithWhatIsSold) {
    const int gold = me.main.gold, premium = me.main.premium;
    open();
    play(R"(tap "10"
            tap "50"
            expect "50晶币 = 2500金币"
            tap "寄售"
            settle
            sent ActionId=1503 Type=1 Money=2500 SellMoney=50 NpcID=1 DoType=1
            tap "确定"
            expect "寄售成功"
            sent ActionId=1503 Type=1 Money=2500 SellMoney=50 DoType=0
            wait 3.5
            tap "寄售晶币"
            tap "寄售"
            expect "请输入数量"
            wait 3.5)");
    // With no sum typed, the press ends in the message and not even the question goes out.
    EXPECT_FALSE(sent(1503));
    play(R"(tap "请输入金币数量"
            type 3000
            tap "寄售"
            tap "确定"
            expect "寄售成功"
            sent ActionId=1503 Type=0 Money=50 SellMoney=3000 DoType=0)");
    EXPECT_EQ(me.main.gold, gold - 2500);
    EXPECT_EQ(me.main.premium, premium - 50);
}

// Losing the question changes nothing, so the sum stays in place. Losing the answer to the deed
// leaves open whether it was done, so the form is emptied and the next press asks for a number.
TEST_F(GoldTradeTest, WhatMayBeConsignedUnheardIsNotConsignedAgain) {
    open();
    server.mishap(1503, {.drop = true});
    play("tap \"寄售\"\ntap \"忽 略\"\nsettle\nwait 0.5\nexpect \"500\" # it was only the question");
    server.mishap(1503, {});
    play("tap \"寄售\"\nsettle");
    server.mishap(1503, {.drop = true});
    play("tap \"确定\"\ntap \"忽 略\"\nsettle\nwait 0.5\ntap \"寄售\"\nexpect \"请输入数量\"");
}

// The tap beside the rows takes the choice back, so buying sends nothing. After the purchase the
// list is loaded again without the sold row.
TEST_F(GoldTradeTest, OnlyAChosenRowIsBoughtAndTheSellerIsPaid) {
    const int gold = me.main.gold, sellersPremium = sample::findPlayer(902)->main.premium;
    open();
    play(R"(tap "购买金币"
            settle
            tap "苏小小"
            tap "寄售商人" # beside the rows
            tap "购买"
            settle)");
    EXPECT_FALSE(sent(1502));
    play(R"(wait 0.5
            tap "苏小小"
            tap "购买"
            expect "花费50晶币，购买2600金币吗？"
            tap "确定"
            expect "购得2600金币"
            settle
            sent ActionId=1501 MoneyType=1 PageSize=3
            refuse "苏小小")");
    EXPECT_EQ(me.main.gold, gold + 2600);
    EXPECT_EQ(sample::findPlayer(902)->main.premium, sellersPremium + 50);
}

// The filtered list has no second page, so index 1 is tried first and then 0. The wish for the
// second page survives this, as the return to gold shows.
TEST_F(GoldTradeTest, ThePageOutlivesModeAndFilterUnlessItHasGone) {
    open();
    play(R"(tap "购买金币"
            settle
            tap picture 60155 2
            settle
            expect "云中君"
            tap "购买晶币"
            settle
            sent ActionId=1501 MoneyType=0 PageIndex=0 EMoney=0
            tap "所有"
            tap "500"
            settle
            sent ActionId=1501 PageIndex=1 EMoney=500
            sent ActionId=1501 PageIndex=0 EMoney=500
            expect "这里还没有内容"
            tap "购买金币"
            settle
            expect "云中君"
            refuse "沈砚")");
}

// Opened through the hall here, so that the page can be left for another tab and come back to.
TEST_F(GoldTradeTest, PageAndFilterTellWhatIsOnShow) {
    make<ModelUI>(1, 5005);
    play(R"(settle
            tap "购买金币"
            settle
            tap picture 60155 2
            settle
            expect "云中君"
            tap "购买晶币"
            settle
            sent ActionId=1501 MoneyType=0 PageIndex=0
            tap "杂货铺"
            settle
            tap "货币交易"
            settle
            sent ActionId=1501 MoneyType=0 PageIndex=0
            expect "所有")");
    // The filter's answer is lost and the old list is still on show, so the button has to go back
    // to the old filter.
    server.mishap(1501, {.drop = true});
    play("tap \"所有\"\ntap \"500\"\ntap \"忽 略\"\nwait 0.5\nexpect \"所有\"");
}

// The first answer brings a message but no batches, so there is no sum to offer until the press on
// the other mode asks again.
TEST_F(GoldTradeTest, LostBatchesAreAskedForAtTheNextPress) {
    server.mishap(1504,
                  {.body = std::string(packetOf("00 00 00 00 02 00 78 00").written())}); // only a message
    open();
    server.mishap(1504, {});
    play(R"(refuse "500金币"
            wait 3.5
            tap "寄售晶币"
            expect "10晶币 = 500金币")");
}
