/*
 * Checks the window of the two kinds of ranks: how its points are read, that each column leafs by
 * itself, and that buying a rank asks first, takes points and brings its reward once.
 */
#include "GameUIs/windows/OtherUIModel.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CPublicData.h"
#include "guild/ranks/COfficialInfoData.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

TEST(RankRecords, Points) {
    // The two halves run in opposite order: the government's rank comes before its points, the
    // jianghu points before their rank. Level 35 is 23 00 in two bytes.
    ByteArray packet = packetOf("02 00 41 00  23 00  01 00 00 00  02 00 00 00  03 00 00 00  04 00 00 00");
    COfficialInfoData held;
    readRecord(packet, held);
    EXPECT_EQ(std::tie(held.name, held.level, held.governmentRank, held.governmentPoints, held.jianghuPoints,
                       held.jianghuRank),
              std::tuple("A", 35, 1, 2, 3, 4));
}

class RanksTest : public GameTest {
protected:
    RanksTest() { sample::tables::load(); }
    sample::Player& me = enter("one");
};

TEST_F(RanksTest, ColumnsLeafApartAndAskBeforeTheyBuy) {
    OtherUIModel::showOffical();
    play(R"(tap picture 60155 4
            expect "传说"
            expect "驿丞"
            refuse "少侠"
            tap "兑换" 2
            expect "30000江湖积分，换取“传说”"
            tap "取消")");
    // Cancelling must send nothing; only the consent further down brings out 8201.
    EXPECT_FALSE(server.sent({{"ActionId", "8201"}}));
    play(R"(wait 0.5
            tap "兑换" 2
            tap "确定"
            settle
            sent ActionId=8201 PositionID=16
            expect "江湖积分不足")");
}

TEST_F(RanksTest, ARankCostsPointsAndBringsOneReward) {
    const int gold = me.main.gold, windowId = CPublicData::instance()->getWindowsID();
    // The rank costs 100, so 677 are left on show. The second claim is refused, and the gold rises
    // by 200 just once.
    me.part<sample::Purse>().merit = 777;
    openWindow("officialRanks");
    play(R"(tap "兑换" 1
            tap "确定"
            settle
            wait 4
            tap "领取奖励"
            settle
            wait 4
            tap "领取奖励"
            settle
            expect "已经领过"
            wait 4
            tap "查看积分"
            settle
            expect "677"
            tap "无")");
    EXPECT_EQ(me.main.gold, gold + 200);
    ModelUIView::closeAllModelUI();
    play("refuse \"积分信息\"");
    // Closing all windows must give back the id noted at the start.
    EXPECT_EQ(CPublicData::instance()->getWindowsID(), windowId);
}

} // namespace
