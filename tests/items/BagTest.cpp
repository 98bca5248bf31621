/*
 * Plays taps and drags on the bag window and compares what appears, what is requested and what the
 * sample world holds afterwards. The window tests first arrange stacks, guide state or a prepared
 * answer, then open the window and run a script. Coordinates in the scripts pick cells, and nine
 * cells make a page, so a cell's place is nine times the page's index plus the cell's index. The
 * scripts act on the player that the fixture entered, so the checks after them can read the same
 * stacks and heroes.
 */
#include "GameUIs/windows/ModelUI.h"
#include "core/data/CMainSceneInfo.h"
#include "core/data/CPackInfoData.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "host/Screen.h"
#include "items/UseResult.h"
#include "sample/server/chat.h"
#include "tests/items/BagPageTest.h"

namespace {

/** On the screen the cells stand at x 256, 319, 382 and y 219, 156, 92; the helmet's slot at 41 237. */
class BagTest : public BagPageTest {
protected:
    void open() {
        make<ModelUI>(2, 2);
        play("settle");
    }
    // Gives the stack's id, to be compared with what add() returned, or 0 when the hero wears
    // nothing on that part.
    int worn(int heroId, int part) {
        for (const sample::Stack* piece : stacks.wornBy(heroId))
            if (piece->place == part) return piece->id;
        return 0;
    }
    // Called before open(), so that the window finds the guide already running.
    void guide(int index) {
        state.setIsBeginGuider(true);
        state.setGuideIndex(index);
    }

    CPublicData& state = *CPublicData::instance();
    // The player must have at least two heroes. Both references point into the hero container, so
    // nothing may use them once a test has cleared it.
    sample::Hero &first = sample::heroesOf(me).front(), &second = *++sample::heroesOf(me).begin();
};

} // namespace

TEST(UseResultTest, HasTheOfferOnlyBehindAGoodsId) {
    // Numbers are little-endian, so 05 00 00 00 must come back as goodsId 5, while the price type
    // takes a single byte.
    ByteArray offer = packetOf("99 08 00 00  00  02 00 1D 67  05 00 00 00  06 00 00 00  01  07 00 00 00");
    const auto result = readReply<UseResult>(offer);
    EXPECT_EQ(std::tuple(result.message, result.goodsId, result.unitPrice, result.priceType, result.buyId),
              std::tuple("朝", 5, 6, 1, 7));
    // The goods id is 0 here, so the 06 behind it must not be taken for a price and unitPrice
    // stays 0.
    ByteArray plain = packetOf("99 08 00 00  01  00 00  00 00 00 00  06 00 00 00");
    EXPECT_EQ(readReply<UseResult>(plain).unitPrice, 0);
    // This answer has its silent flag between the status and the message; reading the two in the
    // other order would garble both.
    ByteArray card = packetOf("D2 07 00 00  00  01  02 00 1D 67");
    const auto used = readReply<CardUseResult>(card);
    EXPECT_EQ(std::tuple(used.status, used.isSilent, used.message), std::tuple(0, 1, "朝"));
}

TEST_F(BagTest, DropsGoByPlacesAcrossPages) {
    const int ore = add(Ore, 3), tea = add(Tea);
    // Places 9 and 14 are both on the second page: ore in cell 0, and tea in cell 14 - 9 = 5, the
    // last of the middle row.
    stacks.find(ore)->place = 9;
    stacks.find(tea)->place = 14;
    open();
    // The cell at 256 92 has index 6, which is place 9 + 6 = 15. With 15 places numbered from 0 it
    // lies just past the last open one, so a drop there must do nothing.
    play(R"(tap picture 60155 2
            expect "x3"
            refuse "x1"
            drag 256 219 266 209 0.2 # its own cell
            drag 256 219 256 92 0.2  # a closed one
            drag 256 219 118 160 0.2 # ore is nothing to wear
            settle)");
    // None of the three drops may move, equip or ask for details; the drag within one cell is too
    // long to pass for a tap.
    EXPECT_FALSE(sent(2014) || sent(2009) || sent(2011));
    play("drag 256 219 382 156 0.2\nsettle\nsent ActionId=2014 Place=14 DepositType=1");
    // Dropping on a taken place exchanges the two stacks, so the tea lands where the ore was.
    EXPECT_EQ(stacks.find(ore)->place, 14);
    EXPECT_EQ(stacks.find(tea)->place, 9);

    // The tea is now in the first cell. Its move to the empty place 10 is refused, and the details
    // request that follows must name the tea, which proves that it returned. A drag of 4 points
    // still counts as a tap.
    refuse(2014);
    play(strFormat(R"(drag 256 219 319 219 0.2
                      settle
                      refuse "不行"
                      drag 256 219 260 219 0.2 # it is back, and this is a tap
                      settle
                      sent ActionId=2011 ItemID=%d EudID=%d)",
                   tea, first.id));
}

TEST_F(BagTest, DressesTheHeroOnShow) {
    constexpr int Head = 1;
    // The old helmet's id is kept, because it travels from the first hero through the bag to the
    // second.
    const int helmet = add(Helmet), old = worn(first.id, Head);
    add(Sword);
    open();
    // A sword can't go on the head, so this exchange is dropped without a request.
    play("drag 41 237 319 219 0.2\nsettle"); // onto the sword
    EXPECT_FALSE(sent(2009));
    // Helmet for helmet is allowed: the new one is worn and the old one takes its cell.
    play("drag 41 237 256 219 0.2\nsettle"); // onto the other helmet
    EXPECT_EQ(worn(first.id, Head), helmet);
    play("drag 41 237 382 219 0.2\nsettle\nsent ActionId=2009 EquipStatus=1\nsent ActionId=2001");
    EXPECT_EQ(worn(first.id, Head), 0);

    // Leafing to the second hero must not ask for the bag list again.
    play("drag 150 160 30 160 0.3\nwait 1\nexpect \"2/\"");
    EXPECT_FALSE(sent(2001));
    // The old helmet goes from the first cell to the hero now on show, not to the first one.
    play("drag 256 219 118 160 0.2\nsettle\nexpect \"2/\"");
    EXPECT_EQ(worn(second.id, Head), old);
    play("tap 41 237\nexpect \"修理\"");
    // A worn piece can be repaired or taken off, but the tooltip must not offer to sell it.
    EXPECT_FALSE(reachTopmost(showsText("出售")));
    play("tap \"卸下\"\nsettle");
    EXPECT_EQ(worn(second.id, Head), 0);

    // This comes last because it leaves first and second without heroes to refer to. Arranging
    // brings the page up to date, and equipping must then ask for a hero instead of sending a
    // request.
    sample::heroesOf(me).clear();
    play("tap \"整理\"\nsettle\nrefuse \"2/\"\ntap \"青锋剑\"\ntap \"装备\"\nexpect \"请先选择一位英雄\"");
}

TEST_F(BagTest, SplitsAndArranges) {
    add(Ore, 5);
    // Two places are just enough for one split: 5 ore become 4 and 1, and the next split finds the
    // bag full. Arranging then joins them to 5 again.
    stacks.capacity[Container::Bag] = 2;
    open();
    play(R"(tap "铁矿石"
            expect "出售"
            refuse "使用"
            tap "拆分"
            tap "确定"
            expect "x4"
            sent ActionId=2004 Num=1
            tap "x4"
            tap "拆分"
            tap "确定"
            expect "背包已满，请先"
            wait 3.5
            tap "整理"
            expect "x5"
            sent ActionId=2003 OwerID=1
            wait 4
            tap "整理"
            settle)");
    // The arrange button rests after use: the tap 4 seconds later sends nothing, while the one
    // after a further 1.5 seconds goes out.
    EXPECT_FALSE(sent(2003) || sent(2004));
    play("wait 1.5\ntap \"整理\"\nsettle\nsent ActionId=2003");
}

TEST_F(BagTest, AsksBeforeItSpendsOrSells) {
    const int helmet = add(Helmet);
    stacks.find(helmet)->durability = 90;
    // Copied before anything is paid for, as the script changes the player's own gold.
    const int gold = me.main.gold;
    open();
    play(strFormat(R"(tap "虎纹盔"
                      tap "修理"
                      expect "确认修理"
                      tap "确定"
                      expect "虎纹盔修好了"
                      sent ActionId=1101 ItemID=%d Type=1
                      refuse "确认修理"
                      wait 3.5
                      tap "虎纹盔"
                      tap "出售"
                      expect "确定不要了吗"
                      tap "取消"
                      wait 0.3
                      tap "扩充"
                      tap "确定"
                      expect "背包扩充了"
                      settle
                      expect "3")",
                   helmet));
    // The sale was cancelled at its question, so the helmet must still be there.
    EXPECT_TRUE(stacks.find(helmet));
    EXPECT_EQ(me.main.gold, gold - 50);
    // Expanding adds 9 places, 15 + 9 = 24, which need a third page; that is the 3 the script
    // looks for.
    EXPECT_EQ(stacks.capacity[Container::Bag], 24);
}

TEST_F(BagTest, UsesItemsPlainlyOrOnWhatIsChosen) {
    add(Tea);
    add(40042);
    add(40049);
    const int ore = add(Ore), book = add(40046), stamina = me.main.strength;
    open();
    // Three ways of use: the tea works at once, the second item first asks for a hero and sends
    // that hero's id as Data1, and the third asks for another item of the bag. The tea was the
    // last of its stack and must vanish.
    play(strFormat(R"(tap "醒神茶"
                      tap "使用"
                      expect "恢复了23体力"
                      wait 3.5
                      refuse "醒神茶"
                      tap "培元丹"
                      tap "使用"
                      tap "%s Lv.%d"
                      expect "获得1130经验"
                      sent ActionId=2201 Data1=%d DoType=0
                      wait 3.5
                      tap "认主符"
                      tap "使用"
                      expect "用在哪件物品上"
                      tap "铁矿石"
                      expect "绑定成功"
                      wait 3.5)",
                   second.name, second.level, second.id));
    EXPECT_EQ(me.main.strength, stamina + 23);
    EXPECT_TRUE(stacks.find(ore)->isBound);

    // With no skills left, the single 1101 at the end can only come from the book.
    second.skills.clear();
    // The book takes two requests: DoType=1 brings the question, and DoType=0 after the
    // confirmation does the learning and is followed by a new bag list.
    play(strFormat(R"(tap "朱砂掌秘卷"
                      tap "使用"
                      tap "%s Lv.%d"
                      expect "研读朱砂掌秘卷吗"
                      sent ActionId=2201 ItemID=%d Data1=%d DoType=1
                      tap "确定"
                      settle
                      sent ActionId=2201 ItemID=%d Data1=%d DoType=0
                      sent ActionId=2001)",
                   second.name, second.level, book, second.id, book, second.id));
    EXPECT_EQ(second.skills, std::vector{1101});
}

TEST_F(BagTest, UsesItemsWithAText) {
    add(40057, 2);
    add(40050);
    open();
    // Confirming without a text must send nothing, so no card is spent.
    play(R"(tap "更名帖"
            tap "使用"
            tap "确定"
            wait 0.3)");
    EXPECT_FALSE(sent(2201));
    // The & is there on purpose: the checks below compare the whole text, so a cut at that sign
    // would show. The shout takes its text from the history, where the name typed before must
    // appear.
    play(R"(tap "更名帖"
            tap "使用"
            tap "请输入新的昵称"
            type 山&水
            key enter
            tap "确定"
            expect "从今以后"
            wait 3.5
            tap "千里传音螺"
            tap "使用"
            tap "历 史"
            tap "山&水"
            wait 0.3
            tap "确定"
            expect "全城都听见了")");
    EXPECT_EQ(me.main.roleName, "山&水");
    EXPECT_EQ(sample::worldPart<sample::ChatLog>().shouts.back().content, "山&水");
}

TEST_F(BagTest, OpensPackagesOneAfterAnother) {
    // Two are opened below, so one remains and the tooltip can still offer its use after the
    // first.
    add(Purse, 3);
    open();
    play(R"(tap "盘缠袋"
            tap "使用"
            settle
            sent ActionId=2201 Data1= DoType=0
            tap "整理" # held while the package opens
            refuse "获得800金币"
            expect "获得800金币"
            expect "使用")");
    // The tap on arranging fell while the package was opening and must not be sent late.
    EXPECT_FALSE(sent(2003));

    play(R"(wait 3
            tap "使用"
            settle
            sent ActionId=2201
            tap "元神" # the news isn't lost with the page
            expect "获得800金币"
            wait 3)");
    // The page was left before the news came, so it must not ask for its list any more.
    EXPECT_FALSE(sent(2001));
}

TEST_F(BagTest, OffersTheKeyToALockedChest) {
    add(40054);
    open();
    play(R"(tap "尘封宝箱"
            tap "使用"
            expect "没有铜钥匙"
            tap "购买"
            wait 0.3
            tap "确定"
            settle
            sent ActionId=3004 ID=40053 BuyNum=1
            tap "使用"
            expect "获得")");
    // Opening spends both the bought key and the chest; a sum of 0 means neither remains.
    EXPECT_EQ(stacks.countOf(40053, Container::Bag) + stacks.countOf(40054, Container::Bag), 0);
}

TEST_F(BagTest, GuidesToTheNewCard) {
    for (const int index : {12, 46}) {
        SCOPED_TRACE(index);
        // The assignment sets RECUITCARD and also hands its value to add(), so the two can't
        // differ.
        add(RECUITCARD = 40051);
        // Counted anew in each round, since the first round leaves one hero more.
        const size_t heroes = sample::heroesOf(me).size();
        guide(index);
        open();
        // The finished step is reported as the guide's index plus 999: 12 gives 1011 and 46 gives
        // 1045.
        play(strFormat(R"(expect "英雄卡"
                          tap 256 225
                          expect "%s"
                          tap "使用"
                          expect "%s"
                          sent ActionId=2002 PetID=0
                          settle
                          sent ActionId=3102 ID=%d
                          wait 3.5)",
                       index == 12 ? "点击使用" : "与新同伴同行", index == 12 ? "新同伴到了" : "做得好",
                       index + 999));
        EXPECT_EQ(sample::heroesOf(me).size(), heroes + 1);
        ModelUIView::closeAllModelUI();
        play("wait 0.5");
        EXPECT_EQ(state.getIsBeginGuider(), index == 46); // that one goes on in the lineup
    }
    EXPECT_EQ(state.getGuideStepIndex(), 9);
}

TEST_F(BagTest, TheSearchForACardEndsWhateverPageTheAnswersName) {
    // The prepared answer names page 0 of 3 and holds no card. A search that went on from the
    // answer's page would ask for page 1 for ever, so it has to count its own requests.
    server.mishap(2001, {.body = replyOf(2001, CPackInfoData{.pageCount = 3, .pageIndex = 0})});
    guide(12);
    open();
    play("wait 1");
    for (const char* page : {"0", "1", "2"})
        EXPECT_TRUE(server.sent({{"ActionId", "2001"}, {"PageIndex", page}}));
    // Pages 0, 1 and 2 were matched above; a fourth request would mean the search doesn't stop.
    EXPECT_FALSE(sent(2001));
}

TEST_F(BagTest, AsksAgainAfterACardWhoseUseIsNotSpokenOf) {
    add(40051);
    open();
    // The flag of 1 keeps the message off the screen, but the bag list must still be asked for
    // again.
    server.mishap(2002, {.body = replyOf(2002, CardUseResult{0, 1, "嘘"})});
    play(R"(sent ActionId=2001
            tap 256 225
            tap "使用"
            settle
            sent ActionId=2001
            refuse "嘘")");
}

TEST_F(BagTest, GuidesThroughExpanding) {
    guide(20);
    open();
    play(R"(expect "点击扩充"
            tap "扩充"
            expect "点击确定"
            tap "确定"
            expect "背包变大了"
            settle
            sent ActionId=3102 ID=1019)");
    ModelUIView::closeAllModelUI();
    play("wait 0.5");
    EXPECT_FALSE(state.getIsBeginGuider());

    guide(20);
    // A refused expansion still reports the step and ends the guide, so the player isn't held in
    // it.
    refuse(2013);
    open();
    play("tap \"扩充\"\nexpect \"不行\"\nsettle\nsent ActionId=3102 ID=1019");
    EXPECT_FALSE(state.getIsBeginGuider());
}

TEST_F(BagTest, ItsWindowLeavesOutClosedCultivation) {
    // Set while no bag window is open, and set back only after closing it, so that a new window is
    // opened for either value.
    CMainSceneInfo::instance()->xiuWeiShown = 0;
    play(R"(open bag 2
            settle
            refuse "修为"
            refuse "全修"
            tap "背包"
            expect "全修"
            settle
            sent ActionId=2001 PageSize=9
            tap "背包"
            settle)");
    // Tapping the tab that is already open must not load the list again.
    EXPECT_FALSE(sent(2001));
    ModelUIView::closeAllModelUI();
    CMainSceneInfo::instance()->xiuWeiShown = 1;
    play("wait 0.5\nopen bag 0\nexpect \"修为\"\nexpect \"研墨\"");
}
