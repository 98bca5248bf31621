/*
 * Opens the VIP window at a chosen level and claims gifts from it, checking the requests and what
 * the sample player has afterwards. Action 1703 loads the window's data and 1702 claims a level's
 * gift. The claimed state is one number, the highest level claimed, so claiming a level also
 * settles those below it.
 */
#include "tests/commerce/MarketHallTest.h"

class VipTest : public MarketHallTest {
protected:
    // The player is changed first and the client's data renewed, and only then is the window made,
    // so that it opens with the new level.
    void openAt(int level, int claimed) {
        me.main.vipLevel = level;
        me.main.vipGiftLevel = claimed;
        UIViewControll::updataAllData();
        play("settle");
        make<ModelUI>(2, 27);
        play("settle\nsent ActionId=1703");
    }
    void openGifts() { play("tap \"特权\"\nwait 0.5\ntap \"礼包\""); }
};

// Buttons count from 1. At level 2 the first and third send nothing, and after the claim a second
// claimed mark exists because level 1 got one too.
TEST_F(VipTest, OnlyTheOwnLevelIsClaimedAndSkippedOnesLoseTheirButtons) {
    openAt(2, 0);
    openGifts();
    play("tap \"领 取\" 1\ntap \"领 取\" 3\nsettle");
    EXPECT_FALSE(sent(1702));
    play(R"(tap "领 取" 2
            expect "获得培元丹×5"
            settle
            sent ActionId=1702 VipLv=2
            wait 3.5
            tap "已领取" 2 # the first level too
            tap "首充"
            expect "更多好礼")");
    EXPECT_FALSE(sent(1703));
}

TEST_F(VipTest, AGiftShowsAllItsGoodsAndTheCountOfUnknownOnes) {
    CVIPMsgData::instance()->levels = {
        {1, "", 0, 0, {{40039, 1}, {40041, 1}, {40042, 1}, {40031, 1}, {40063, 1}, {40048, 7}, {7, 9}}}};
    openAt(1, 0);
    openGifts();
    play(R"(expect "x7"
            expect "x9"
            tap picture 40048
            expect "兵书残页"
            tap 240 280
            tap "领 取"
            settle
            sent ActionId=1702 VipLv=1)");
}

// The last row has to be tappable without scrolling. With room for a single stack the gift is
// refused, and the claimed level stays at 9.
TEST_F(VipTest, TheTopLevelOpensWithItsRowInSightAndARefusalLeavesTheButton) {
    me.main.rechargeTotal = 200001;
    openAt(10, 9);
    play(R"(expect "你已是最高等级的贵宾"
            expect "200001/200001")");
    openGifts();
    sample::stacksOf(me).capacity[sample::Container::Bag] = 1;
    play(R"(tap "领 取"
            expect "背包空间不足"
            wait 3.5
            expect "领 取")");
    EXPECT_EQ(me.main.vipGiftLevel, 9);
}

// The weak reference is empty only once the window is really destroyed; anything still holding it
// would fail the test. The loop stops at the first failure.
TEST_F(VipTest, TheRechargeButtonClosesItsOwnWindow) {
    for (int round = 0; round < 50 && !HasFailure(); ++round) {
        const Weak<ModelUI> window = make<ModelUI>(2, 27);
        play("settle\ntap \"充 值\"\ntap \"取消\"\nwait 0.3");
        EXPECT_FALSE(window);
    }
}
