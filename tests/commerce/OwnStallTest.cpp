/*
 * Checks the byte layouts of stall records, then plays the player's own stall and the stall
 * market. Goods move between bag cells and shelves by drags on fixed screen places or by buttons,
 * and the outcome is read from requests, shown texts and the sample's stacks. Ore is added before
 * the sword, so the first cell holds ore and the second the sword. Tests that sell or trade must
 * call found() first, since without a stall the shelves take nothing.
 */
#include "GameUIs/windows/WayBack.h"
#include "commerce/stalls/StallReplies.h"
#include "core/data/CPackInfoData.h"
#include "core/requests/ItemRequests.h"
#include "tests/items/BagPageTest.h"

namespace {

TEST(StallRecords, Layouts) {
    const auto stall =
        readWhole<CStallGoodsData>("01 01  02 00 00 00  02 00 41 00  03 00 00 00  02  04 00 00 00  01 00"
                                   " 05 00 00 00  02 00 42 00  06 00 00 00  07 00 00 00  08 00 00 00"
                                   " 01 00 EE");
    // The values run on from field to field, so a skipped or swapped one shows at once.
    EXPECT_EQ(std::tie(stall.ownerId, stall.name, stall.key, stall.state, stall.transferPrice),
              std::tuple(2, "A", 3, 2, 4));
    const CStallGoodsDetail& goods = stall.goods.at(0);
    EXPECT_EQ(std::tie(goods.goodsId, goods.name, goods.count, goods.pictureId, goods.price),
              std::tuple(5, "B", 6, 7, 8));
    // For a stall of somebody else these two bytes are a whole body; nothing more may be expected
    // from the stream.
    EXPECT_EQ(readWhole<CStallGoodsData>("01 00").viewKind, CStallGoodsData::Others);

    // Both lists start alike: page count 3, page index 2 and a single row, which each test string
    // adds behind it.
    const std::string head = "09 00 00 00  03 00 00 00  02 00 00 00  01 00 ";
    const auto market = readWhole<CSaleListData>(head + "04 00 00 00  02 00 41 00  01  05 00 00 00  00 00");
    const CSaleStoreList& entry = market.entries.at(0);
    EXPECT_EQ(std::tie(market.pageCount, entry.entryId, entry.name, entry.isGold, entry.price),
              std::tuple(3, 4, "A", 1, 5));
    const auto street = readWhole<CStallListData>(
        head + "04 00 00 00  05 00 00 00  02 00 41 00  06 00 00 00  07  08 00 00 00  00 00");
    const CStallListDetail& row = street.stalls.at(0);
    EXPECT_EQ(std::tie(street.pageCount, street.pageIndex, row.ownerId, row.name, row.pictureId),
              std::tuple(3, 2, 4, "A", 8));
}

constexpr int OwnStallRow = 500506, MarketRow = 500507;
// On the screen.
const std::string FirstCell = "231 197 ", SecondCell = "294 197 ", FirstShelf = "60 197 ",
                  LastShelf = "124 71 ";

class OwnStallTest : public BagPageTest {
protected:
    void open(int row = OwnStallRow) {
        jumpToPage(row);
        play("settle");
    }
    /** Presses a button, and agrees to the server's question. */
    void confirm(const std::string& button) {
        // The button is pasted in as script text, so it brings its own quotes and may add which
        // one is meant, as in "\"购买\" 1".
        play("tap " + button + "\nsettle\ntap \"确定\"\nsettle\nwait 4");
    }
    void found() {
        open();
        confirm("\"创建摊位\"");
    }
    // The places end with a space, which separates them from each other and from the duration:
    // first cell to first shelf becomes "drag 231 197 60 197 0.3".
    void drag(const std::string& from, const std::string& to) { play("drag " + from + to + "0.3\nsettle"); }
    void sellFor(const std::string& price) {
        play("tap \"请输入单价\"\ntype " + price + "\ntap \"确定\"\nsettle");
    }

    const int ore = add(Ore, 30), sword = add(Sword);
};

TEST_F(OwnStallTest, WithoutAStallNothingGoesUp) {
    open();
    // The drag must not even bring up the price window, and the item's own window has no button to
    // put it up.
    drag(FirstCell, FirstShelf);
    play("refuse \"出售物品\"\ntap " + FirstCell + R"(
            settle
            refuse "上架"
            tap 420 20
            tap "购买摊位"
            settle
            expect "白鹭洲")");
}

TEST_F(OwnStallTest, GoodsGoUpAndDown) {
    found();
    drag(FirstCell, SecondCell);
    drag(FirstCell, LastShelf);
    // Confirming without a price gives only the message; the check below makes sure that no
    // request went out.
    play("tap \"确定\"\nexpect \"价格或数量不能为空\"\ntap 420 20");
    EXPECT_FALSE(sent(2703));

    drag(FirstCell, LastShelf);
    // One tap raises the amount from one to two, hence ItemNum=2 and 28 of the 30 ore left in the
    // bag.
    play("tap picture 60297");
    sellFor("120");
    play(strFormat("sent ActionId=2703 Type=0 ItemID=%d ItemNum=2 ItemPrice=120\nexpect \"x28\"", ore));
    // The ore was dropped on the last shelf but lies on the first, from where it is picked up
    // here. Moving it between shelves sends nothing.
    drag(FirstShelf, LastShelf);
    EXPECT_FALSE(sent(2703));
    // Back in the bag it rejoins its stack: the request names no amount or price, and 28 becomes
    // 30 again.
    drag(FirstShelf, SecondCell);
    play("sent ActionId=2703 Type=1 ItemNum=0 ItemPrice=0\nexpect \"x30\"");

    // The same way up and down again by the item's buttons, this time checked in the sample's own
    // stacks.
    play("tap " + SecondCell + "\nsettle\ntap \"上架\"");
    sellFor("999");
    EXPECT_EQ(stacks.find(sword)->container, Container::Stall);
    play("tap " + FirstShelf + "\nsettle\ntap \"下架\"\nsettle\nrefuse \"999\"");
    EXPECT_EQ(stacks.find(sword)->container, Container::Bag);
}

TEST_F(OwnStallTest, TheSaleButtonIsThisItemsOwn) {
    // Bound before the page opens, so that the bag is sent with the mark already on the sword.
    stacks.find(sword)->isBound = true;
    found();
    // A drag of four points, from 231 to 235, still counts as a tap and opens the item's window.
    play("drag " + FirstCell + "235 197 0.2\nsettle\nexpect \"上架\"\ntap 420 20");
    play("tap " + SecondCell + "\nsettle\nexpect \"已绑定\"\nrefuse \"上架\"\ntap 420 20");
    // A bound item has no button but can still be dragged as far as the price; the refusal comes
    // only after that.
    drag(SecondCell, FirstShelf);
    sellFor("5");
    play("expect \"不能交易\"");
}

TEST_F(OwnStallTest, ANameCountsOnceItIsConfirmed) {
    found();
    const std::string rename = "wait 0.5\ntap \"更改店名\"\ntap \"请输入新的店名\"\ntype ";
    // The typed name is accepted in the input but the rename itself is cancelled, so the old name
    // must stay.
    play(rename + R"(甲&乙
            tap "确定"
            settle
            tap "取消"
            refuse "甲&乙")");
    confirm("\"开始营业\"");
    // Opening takes two requests: DoType=0 gets the question and DoType=1 gives the consent. The
    // second still carries the old name.
    play(R"(sent ActionId=2707 Type=1 Name= DoType=0
            sent ActionId=2707 Type=1 Name=江有汜的摊位 DoType=1)");
    play(rename + "丙丁");
    // The same two presses as in the cancelled rename, except that the second one agrees.
    confirm("\"确定\"");
    confirm("\"暂停营业\"");
    play(R"(sent ActionId=2707 Type=1 Name=丙丁 DoType=0
            expect "丙丁"
            expect "开始营业")");
}

TEST_F(OwnStallTest, AnOfferNeedsAPriceAndCanBeWithdrawn) {
    found();
    play(R"(tap "转让摊位"
            tap "确定"
            expect "价格或数量不能为空"
            tap 420 20
            wait 0.5)");
    EXPECT_FALSE(sent(2702));
    play(R"(tap "转让摊位"
            tap "请输入转让价格"
            type 880000
            tap "确定"
            settle
            sent ActionId=2702 Type=0 Price=880000
            tap "开始营业"
            settle)");
    // A stall that is offered for transfer cannot open for business, so the tap must send nothing.
    EXPECT_FALSE(sent(2707));
    // The first withdrawal is refused and must leave the offer standing, or there would be no
    // button for the second try.
    refuse(2702);
    play("tap \"取消转让\"\ntap \"确定\"\nsettle\nexpect \"不行\"\ntap 420 20\nwait 0.5");
    server.mishap(2702, {.body = replyOf(2702, StatusMessage{1, ""})});
    confirm("\"取消转让\"");
    play("sent ActionId=2702 Type=1 Price=0\nexpect \"转让摊位\"");
}

TEST_F(OwnStallTest, ATidiedBagIsShownAnewAndOddPlacesAreSkipped) {
    open();
    // With two open cells position 1 has a place and position 9 has none; the odd item is left out
    // without harming its neighbour.
    const CPackInfoData bag{.pageCount = 1,
                            .openCells = 2,
                            .goods = {{.name = "在此", .position = 1}, {.name = "别页", .position = 9}}};
    server.mishap(2001, {.body = replyOf(2001, bag)});
    server.mishap(2003, {.body = std::string(packetOf("D3 07 00 00  01  02 00 41 00").written())});
    // Tidying has to fetch the bag again, which is why both replies are prepared before the call.
    GameAction::Action2003(1);
    play("settle\nexpect \"在此\"\nrefuse \"别页\"\ntap \"A\"");
}

TEST_F(OwnStallTest, TheMarketJumpsAndSellsAStall) {
    const int premium = me.main.premium;
    open(MarketRow);
    // Players count pages from 1 and requests from 0, so a typed 2 asks for PageIndex=1. The typed
    // 0 and 9 lead to 1 and 0.
    for (const auto& [typed, page] : {std::pair{"0", 1}, {"9", 0}, {"2", 1}})
        play(strFormat("wait 0.5\ntap \"跳转\"\ntap \"请输入页数\"\ntype %s\ntap \"确定\"\nsettle\n"
                       "sent ActionId=2708 PageSize=6 PageIndex=%d",
                       typed, page));
    confirm("\"购买\" 1");
    // After the purchase the market asks for its list again, and the stall that was bought must
    // have moved from there to the player's own page.
    play(R"(sent ActionId=2704 Type=1 DoType=1 ItemID=0 ItemNum=1 PositionType=1 Position=518
            sent ActionId=2708 PageIndex=1
            refuse "牌坊旺铺"
            tap "摊位转让"
            tap "我的摊位"
            settle
            expect "牌坊旺铺")");
    EXPECT_EQ(me.main.premium, premium - 200);
}

} // namespace
