/*
 * Checks the windows of the home: making pills, buildings, the plunder list, events, the material
 * market and the store. One test reads hand-written records field by field. The others set up the
 * sample server's data, mostly open a window through open(), play taps, and then compare the
 * requests sent, the texts shown and the server's stock. Because that stock is reached by
 * reference, a test can prepare a shortage or a surplus in one line and see afterwards exactly
 * what was taken.
 */
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/areas/UIViewControll.h"
#include "core/data/CPublicData.h"
#include "core/requests/HeroRequests.h"
#include "guild/home/HomeUIModel.h"
#include "guild/home/PageReplies.h"
#include "host/Screen.h"
#include "sample/server/homes.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int CultivationPill = 40043, GoldenPill = 40135;

class HomePagesTest : public GameTest {
protected:
    HomePagesTest() {
        sample::tables::load();
        // Called for its effect alone, so that the object exists before any window opens.
        UIViewControll::instance();
    }
    // Returns only when the window's first answers are in, so tests may tap at once.
    void open(void (*window)()) {
        window();
        play("settle");
    }
    // The guide has to stand at step 22 before the window opens, as the lesson starts with it.
    // Tests ask isGuiding({22}) to learn whether the lesson still holds the player.
    void beginLesson() {
        CPublicData::instance()->setIsBeginGuider(true);
        CPublicData::instance()->setGuideIndex(22);
        open(HomeUIModel::showMakeView);
    }
    // Without an argument, or with 0, this is the stock of the player's own sect. The result is a
    // reference into the server's data and may be assigned to.
    int& materials(int sect = 0) { return homeOf(me).materials[sect ? sect : homeOf(me).sect]; }
    // Counts the home's store only; the same goods in the bag are left out.
    int stored(int goodsId) { return stacksOf(me).countOf(goodsId, sample::Container::HomeStore); }
    bool hasSent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }
    static size_t countOf(int picture) { return inReadingOrder(showsPicture(picture)).size(); }

    sample::Player& me = enter("one");
};

} // namespace

TEST(HomePageRecords, AreReadFieldByField) {
    // Three numbers of four bytes, of which the tests check the middle one, the page count 1. The
    // 9 and 8 around it would show up if a neighbour were read in its place. A and B are texts:
    // two bytes of length, then one UTF-16 character.
    const std::string head = "09 00 00 00  01 00 00 00  08 00 00 00 ", A = " 02 00 41 00 ",
                      B = " 02 00 42 00 ";

    const auto list = readWhole<MakeDanData>(head + "02 00 00 00  01 00  03 00 00 00" + A +
                                             "04 00 00 00  05 00 00 00  00 00");
    const MakeDanDetail& pill = list.pills.at(0);
    EXPECT_EQ(
        std::tuple(list.pageCount, list.materials, pill.pillId, pill.name, pill.materials, pill.picture),
        std::tuple(1, 2, 3, "A", 4, 5));

    // Six numbers lie between the materials and the yield and are to be skipped. Passing over one
    // too few would give a yield of 9 instead of 11.
    std::string unread;
    for (int i = 0; i < 6; ++i) unread += "09 00 00 00 ";
    const auto recipe = readWhole<PillData>(A + "07 00 00 00  09 00 00 00  09 00  01 00 00 00  02 00 00 00 " +
                                            "03 00 00 00  04 00 00 00 " + unread + "0B 00 00 00" + B);
    EXPECT_EQ(std::tuple(recipe.picture, recipe.gold, recipe.spirit, recipe.materialsInStore,
                         recipe.materials, recipe.yield, recipe.description),
              std::tuple(7, 1, 2, 3, 4, 11, "B"));

    // The two needed buildings follow the player's level directly, with no count before them, so
    // the reader takes exactly two. Each has a number, a name and a level; the type comes after
    // both.
    const auto house =
        readWhole<CBuildedData>("01 00" + A + "01 00  02 00 00 00" + B + "03 00 00 00  04 00 00 00  05 00 " +
                                "09 00 00 00" + A + "06 00  09 00 00 00" + B + "07 00  08 00  00 00")
            .buildings.at(0);
    EXPECT_EQ(std::tuple(house.level, house.picture, house.description, house.gold, house.premium,
                         house.playerLevel, house.needed[0].level, house.needed[1].name,
                         house.needed[1].level, house.type),
              std::tuple(1, 2, "B", 3, 4, 5, 6, "B", 7, 8));
    const auto upgrade = readWhole<BuildingUpgradeResult>("09 00 00 00  01" + A);
    EXPECT_EQ(std::tuple(upgrade.status, upgrade.message), std::tuple(1, "A"));

    const auto homes = readWhole<CPlunderFamily>(head + "01 00  02 00 00 00" + A + "03 00  04 00  00 00");
    const PlunderTarget& target = homes.targets.at(0);
    EXPECT_EQ(std::tuple(homes.pageCount, target.userId, target.sect, target.level), std::tuple(1, 2, 3, 4));

    // The first event carries one further byte, EE. The second event's text is "B" only if that
    // byte is skipped by its count.
    const auto log = readWhole<CFamilySysData>(head + "02 00 00 00  02 00" + A + "01 00 EE" + B + "00 00");
    EXPECT_EQ(std::tuple(log.pageCount, log.type, log.events.at(1).text), std::tuple(1, 2, "B"));

    // The row's id is its second text, "B", not the first.
    const auto market = readWhole<MaterialSaleData>(
        head + "01 00" + A + B + "02 00 00 00  03 00 00 00  04 00 00 00  05 00 00 00  00 00");
    const MaterialSaleDetail& row = market.consignments.at(0);
    EXPECT_EQ(
        std::tuple(market.pageCount, row.id, row.offered, row.offeredAmount, row.asked, row.askedAmount),
        std::tuple(1, "B", 2, 3, 4, 5));

    // Here three two-byte numbers stand before the paging head, and the open slots are the third
    // of them.
    const auto store = readWhole<HwareHouseData>("09 00  09 00  02 00 " + head + "01 00" + A + B +
                                                 "03 00 00 00  04 00 00 00  05 00  00 00");
    const HwareHouseList& item = store.items.at(0);
    EXPECT_EQ(
        std::tuple(store.pageCount, store.openSlots, item.itemId, item.count, item.goodsTypeId, item.kind),
        std::tuple(1, 2, "A", 3, 4, 5));
}

TEST_F(HomePagesTest, TheNeedFollowsTypingAndOnlyWhatIsPaidForIsMade) {
    materials() = 125;
    open(HomeUIModel::showMakeView);
    // Replaces the 1 in the field by the given count. The need is expected before the order is
    // confirmed, so it has to follow the typing without help from the server.
    const auto order = [this](const std::string& count, const std::string& need) {
        play("wait 3\ntap \"炼丹\" 2\ntap \"1\"\nkey delete\ntype " + count + "\nkey enter\nexpect \"" +
             need + "\"\nwait 0.5\ntap \"确定\"\nsettle");
    };
    // A pill takes 10 materials. With 125 in stock 13 pills need 130 and are refused, leaving
    // everything as it was, while 11 cost 110 and leave 15.
    order("13", "130");
    play("expect \"门派材料不足\"");
    EXPECT_EQ(std::tuple(materials(), stored(CultivationPill)), std::tuple(125, 0));
    order("11", "110");
    play("sent ActionId=2903 PillID=40043 SubmitType=1 Num=11");
    EXPECT_EQ(std::tuple(materials(), stored(CultivationPill)), std::tuple(15, 11));
}

TEST_F(HomePagesTest, TheLessonLeadsFromTheFirstPillToItsReport) {
    beginLesson();
    // The lesson fills in the number itself: nothing is typed, yet Num=6 is sent. The report 3102
    // goes out only after the window is closed, and that also ends step 22.
    play(R"(expect "开炉生火"
            tap "炼丹" 2
            expect "炼六颗就够了"
            tap "确定"
            settle
            sent ActionId=2903 Num=6
            expect "完成了，点击关闭"
            tap picture 60160
            settle
            sent ActionId=3102 ID=1021)");
    EXPECT_FALSE(isGuiding({22}));
}

TEST_F(HomePagesTest, TheLessonLetsGoOfWhoCannotMakePills) {
    // With an empty list there is no button for the guide to point at, so the lesson must end by
    // itself or the player would be stuck.
    server.mishap(2905, {.body = replyOf(2905, MakeDanData{})});
    beginLesson();
    EXPECT_FALSE(isGuiding({22}));
    play("tap picture 60160\nwait 1");

    server.mishap(2905, {});
    // This time the pill is listed but can't be paid for. Closing the window ends the lesson, and
    // no report is sent as nothing was made.
    materials() = 0;
    beginLesson();
    play("tap \"炼丹\" 2\ntap \"确定\"\nsettle\ntap picture 60160\nsettle");
    EXPECT_FALSE(isGuiding({22}));
    EXPECT_FALSE(hasSent(3102));
}

TEST_F(HomePagesTest, ABuildingIsKnownByItsTypeAndStopsAtTheTopLevel) {
    // The row's position and the building's type differ on purpose: the second row has type 1.
    // Level 10 is the top, so the first row's button sends nothing. The fourth building finds no
    // room and isn't shown.
    const CBuildedData odd = {
        .buildings = {{.name = "甲", .level = 10, .picture = 17601, .type = 7},
                      {.name = "乙", .level = 9, .picture = 17602, .gold = 77, .type = 1},
                      {.name = "丙"},
                      {.name = "丁"}}};
    server.mishap(2913, {.body = replyOf(2913, odd)});
    open(HomeUIModel::showBuilded);
    play("refuse \"丁\"\ntap \"升级\" 1\nsettle");
    EXPECT_FALSE(hasSent(2904));
    // From here the server answers from its real data again, while the window still shows the odd
    // list.
    server.mishap(2913, {});
    const int64_t gold = me.main.gold;
    // The second building has a price in gold but none in premium and needs no other building, so
    // those two labels must be missing from its card. The upgrade asks for Type=1. Its result is
    // Lv.2 and costs 2000, not the 77 on show, because the server goes by its own building.
    play(R"(tap picture 17601
            refuse "下一级"
            tap 40 40
            tap picture 17602
            expect "下一级"
            expect "77"
            refuse "晶币："
            refuse "前置建筑"
            tap 40 40
            tap "升级" 2
            settle
            tap "确定"
            settle
            sent ActionId=2904 Type=1 SubmitType=1
            expect "Lv.2")");
    EXPECT_EQ(me.main.gold, gold - 2000);
    EXPECT_EQ(countOf(17601), 1u);
}

TEST_F(HomePagesTest, OutsideAHomeLandNobodyIsPlundered) {
    open(HomeUIModel::showPlunderList);
    play("sent ActionId=2910 Type=1 PageSize=5\ntap picture 60436 1\nsettle\nexpect \"沈砚\"");
    // The list itself works anywhere, but with no home land on show the tap on a target must not
    // ask for that home.
    EXPECT_FALSE(hasSent(2917));
}

TEST_F(HomePagesTest, AnotherTypeOfEventBeginsAtItsFirstPage) {
    // Six events of each type give the list a second page, without which there would be nothing to
    // leaf to.
    for (int i = 0; i < 6; ++i)
        for (const auto type : {sample::HomeEvent::System, sample::HomeEvent::Building})
            homeOf(me).note(type, "有事");
    open(HomeUIModel::showEvents);
    // Choosing the type that is already set must not ask again. Matching the request for page 1
    // first clears the way for that check.
    play("tap picture 60155 2\nsettle\nsent ActionId=2902 Type=0 PageIndex=1\ntap \"系统\"\ntap "
         "\"系统\"\nsettle");
    EXPECT_FALSE(hasSent(2902));
    // A real change of type asks from PageIndex=0, though page 1 was on show: the new type may
    // have fewer pages.
    play(R"(wait 0.5
            tap "系统"
            tap "升级建筑"
            settle
            sent ActionId=2902 Type=2 PageIndex=0
            expect "1")");
}

TEST_F(HomePagesTest, AConsignmentNeedsAnAmountAndTakesTheMaterials) {
    materials(1) = 70;
    open(HomeUIModel::showSaleMetar);
    // Without an amount the page answers with a notice of its own and the server hears nothing.
    play("tap \"材料寄售\"\ntap \"寄售\"\nexpect \"提示\"\nwait 4");
    EXPECT_FALSE(hasSent(2924));
    // The typed digits are added to the 50 already in the field. It holds four digits, so 1 and 2
    // make 5012 and the 3 is dropped. The materials offered leave the stock at once: 70 less 50 is
    // 20.
    play(R"(tap "蜀山材料" 2
            tap "少林材料"
            tap "10"
            tap "50"
            tap "50" 2
            type 1
            type 2
            type 3
            key enter
            wait 1
            tap "寄售"
            settle
            tap "确定"
            settle
            sent ActionId=2924 Type=1 Num=50 SellType=4 SellNum=5012 SubmitType=1)");
    EXPECT_EQ(materials(1), 20);
}

TEST_F(HomePagesTest, OnlyTheRowThatIsLitIsBought) {
    materials(2) = materials(3) = 40;
    open(HomeUIModel::showSaleMetar);
    // After the second tap no row is lit any more, so the purchase has nothing to ask about.
    play("tap \"材料交换\"\nsettle\ntap \"沈砚\"\ntap 90 100\ntap \"购买\"\nsettle");
    EXPECT_FALSE(hasSent(2915));
    play("tap \"苏小小\"\nwait 0.5\ntap \"购买\"\nsettle\ntap \"确定\"\nsettle\nwait 4\nrefuse \"苏小小\"");
    // The lit row gives 20 of the second material for 25 of the third, starting from 40 each.
    EXPECT_EQ(std::tuple(materials(2), materials(3)), std::tuple(60, 15));
    // Going to the other page and back keeps the place in the list, PageIndex=1, whereas a new
    // filter starts from 0.
    play(R"(tap picture 60155 2
            settle
            sent ActionId=2914 PageIndex=1
            tap "材料寄售"
            tap "材料交换"
            settle
            sent ActionId=2914 PageIndex=1
            tap "全部材料" 2
            tap "少林材料" 1
            settle
            sent ActionId=2914 OutType=5 InType=4 PageIndex=0)");
}

TEST_F(HomePagesTest, ALostAnswerTakesTheChoiceBack) {
    // Each case names the window, the action whose answer gets lost, the steps up to the choice,
    // the choice itself and the steps that prove it was taken back. In the last one the lost
    // request carried Type=0; the next tap has to send Type=0 again, for it would send 1 if the
    // choice had stood.
    const struct {
        void (*open)();
        int action;
        std::string before, choice, after;
    } cases[] = {
        {HomeUIModel::showEvents, 2902, "", "tap \"系统\"\ntap \"升级建筑\"", "refuse \"升级建筑\""},
        {HomeUIModel::showSaleMetar, 2914, "tap \"材料交换\"\nsettle",
         "tap \"全部材料\" 2\ntap \"少林材料\" 1", "tap \"全部材料\" 2\ntap \"少林材料\" 1"},
        {HomeUIModel::showPlunderList, 2910, "sent ActionId=2910 Type=1", "tap \"放过好友\"",
         "tap \"放过好友\"\nsettle\nsent ActionId=2910 Type=0\nsent ActionId=2910 Type=0"},
    };
    for (const auto& [window, action, before, choice, after] : cases) {
        open(window);
        play(before);
        // Staged after the window has filled itself, since its first list comes by the same
        // action.
        server.mishap(action, {.drop = true});
        play(choice + "\ntap \"忽 略\"\nwait 0.5");
        server.mishap(action, {});
        // The window is closed so that the next case doesn't tap into it.
        play(after + "\nsettle\nkey back\nwait 0.5");
    }
}

TEST_F(HomePagesTest, TheStoreShowsItsOpenSlotsAndSellsWhatTheCardShows) {
    constexpr int Slot = 60198, Ring = 52219;
    // The golden pill is the second stack. A sale that took the first stack instead of the one on
    // the card would leave the wrong counts below.
    give(me, {.goods = {{CultivationPill, 2}, {GoldenPill}}}, sample::Container::HomeStore);
    open(HomeUIModel::showWareHouse);
    EXPECT_EQ(std::tuple(countOf(Slot), countOf(Ring)), std::tuple(12u, 1u));
    play(
        "tap picture 40135\nsettle\ntap \"出售\"\nsettle\ntap \"确定\"\nsettle\nwait 4\nrefuse \"九转金丹\"");
    EXPECT_EQ(std::tuple(stored(CultivationPill), stored(GoldenPill)), std::tuple(2, 0));

    play("tap \"整理\"\nsettle\nsent ActionId=2003 OwerID=4\nwait 0.5\ntap picture 60155 2\nsettle");
    // With the 12 on the first page that makes 18 slots, so the second page must show fewer than a
    // full page.
    EXPECT_EQ(countOf(Slot), 6u);
}

TEST_F(HomePagesTest, AHeroEatsFromTheBagAndThenFromTheStore) {
    const int inBag = stacksOf(me).countOf(CultivationPill, sample::Container::Bag);
    // Leaves a single pill in the bag. The test stops here if that fails, as the counts below
    // would mean nothing.
    ASSERT_FALSE(pay(me, {.goods = {{CultivationPill, inBag - 1}}}));
    give(me, {.goods = {{CultivationPill, 5}}}, sample::Container::HomeStore);
    GameAction::Action2921(heroesOf(me).front().id, 2, 3, 1);
    play("settle");
    // Three pills are eaten: the one in the bag goes first, the other two come from the store, and
    // 5 less 2 leaves 3 there.
    EXPECT_EQ(
        std::tuple(stacksOf(me).countOf(CultivationPill, sample::Container::Bag), stored(CultivationPill)),
        std::tuple(0, 3));
}
