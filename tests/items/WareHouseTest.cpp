/*
 * Moves goods between the bag and the warehouse in their common window and checks the requests as
 * well as the places in the sample server's records. The fixture puts ore into the bag and tea
 * into the warehouse before it opens the window, so each test starts with both first pages read.
 * Places count on through the pages, six cells to a page in the bag and nine in the warehouse.
 */
#include "GameUIs/windows/OtherUIModel.h"
#include "items/bag/CWareHouseInfoData.h"
#include "tests/items/BagPageTest.h"

namespace {

/** On the screen the bag's cells stand at x 63, 126, the warehouse's at 245, 308, 371; y is 209, 146, 83. */
class WareHouseTest : public BagPageTest {
protected:
    WareHouseTest() {
        stacks.capacity[Container::Warehouse] = 12;
        // Place 6 is the first cell of the bag's second page.
        stacks.find(ore)->place = 6;
        OtherUIModel::showPack();
        play("settle\nsent ActionId=2008 PageSize=9 PageIndex=0\nsent ActionId=2001 PageSize=6 PageIndex=0");
    }
    auto placeOf(int id) { return std::pair(stacks.find(id)->container, stacks.find(id)->place); }

    const int ore = add(Ore, 3), tea = add(Tea, 1, Container::Warehouse);
};

} // namespace

TEST(WareHouseRecordTest, ReadsThePage) {
    ByteArray packet =
        packetOf("D8 07 00 00  12 00  02 00  FF 00 00 00  03 00 00 00  01 00 00 00  04 00  01 00 "
                 "05 00 00 00  02 00 1D 67  06 00 00 00  0A 00  07 00  01 00 EE");
    const auto page = readReply<CWareHouseInfoData>(packet);
    EXPECT_EQ(std::tuple(page.capacity, page.usedCount, page.pageCount, page.pageIndex, page.openCells),
              std::tuple(18, 2, 3, 1, 4));
    const CWareGoodData& stack = page.goods.at(0);
    EXPECT_EQ(std::tuple(stack.itemId, stack.name, stack.pictureId, stack.position, stack.count),
              std::tuple(5, "朝", 6, 10, 7));
    EXPECT_FALSE(packet.ranPastEnd());
}

TEST_F(WareHouseTest, EachSideLeafsAndCountsItsOwnPlaces) {
    play(R"(expect "1/15"
            expect "1/12"
            expect "x1"
            tap picture 60155 2
            expect "铁矿石")");
    EXPECT_FALSE(sent(2008));
    // The bag shows its second page, where x 126, y 146 is the fourth cell: 6 + 3 = 9.
    play("drag 245 209 126 146 0.2\nsettle");
    EXPECT_EQ(placeOf(tea), std::pair(Container::Bag, 9));

    // On the warehouse's second page the cell at 245, 146 would be place 9 + 3 = 12, but the
    // twelve open ones end at 11. The next drag, to 308, 209, reaches 9 + 1 = 10.
    play("tap picture 60155 4\nsettle\nsent ActionId=2008 PageIndex=1\ndrag 63 209 245 146 0.2\nsettle");
    EXPECT_FALSE(sent(2001) || sent(2014)); // that cell is closed
    play("drag 63 209 308 209 0.2\nexpect \"1/12\"");
    EXPECT_EQ(placeOf(ore), std::pair(Container::Warehouse, 10));
}

TEST_F(WareHouseTest, FetchesDiscardsAndExpands) {
    stacks.capacity[Container::Bag] = 1;
    // A fetch by button names no cell, hence Place=-1. Expanding adds nine places, from 12 to 21.
    play(R"(tap "醒神茶"
            tap "取出"
            expect "背包已满"
            sent ActionId=2014 Place=-1 DepositType=1
            wait 3.5
            tap "醒神茶"
            tap "丢弃"
            tap "确定"
            expect "0/12"
            sent ActionId=2005 Type=0
            wait 3.5
            tap "扩充"
            tap "确定"
            expect "0/21"
            sent ActionId=2007 Type=1)");
}

TEST_F(WareHouseTest, ARefusalLocksNoButtonAndTheSideIsReadAgain) {
    refuse(2003);
    play(
        "tap \"整理\" 1\nexpect \"不行\"\nsent ActionId=2003 OwerID=1\nsettle\nsent ActionId=2001\nwait 3.5");
    // With the refusal taken back, the same button has to work again.
    server.mishap(2003, {});
    play("tap \"整理\" 1\nexpect \"铁矿石\"\nsettle\ntap \"整理\" 2\nsettle\nsent ActionId=2003 OwerID=2");
}
