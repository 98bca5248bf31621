/*
 * Plays the soul windows and the altar against a sample world on the server's side, and reads the
 * records behind them from bytes written by hand. A test changes the world through the fixture's
 * references, opens a window, gives play() a script of taps, and then compares requests, screen
 * and world. Ids go into a script before it runs, because stacks move or vanish while it does. A
 * reply that is to be forged or dropped has to be arranged before the step that sends its request.
 */
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "core/TimerManager.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "heroes/CirclingMarker.h"
#include "heroes/souls/records.h"
#include "heroes/souls/soulLines.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/heroes/layouts.h"

namespace {

using sample::Container;

/** The player has ten souls in the bag; the first hero wears two more, on the slots 1 and 2. */
class SoulTest : public GameTest {
protected:
    // The member initialisers run before this body, so the player has already entered and the
    // references below are bound when the tables are loaded.
    SoulTest() {
        sample::tables::load();
        UIViewControll::instance(); // it keeps the gold
    }
    void open() {
        OtherUIModel::showSoul();
        play("settle");
    }
    void openAltar() {
        OtherUIModel::showHuntGod();
        play("settle");
    }
    // The place counts from 0 in the list as it stands at this call. Once a soul has been put on,
    // taken off or swallowed, the same number can mean another one, so a test that goes on with
    // one soul keeps its reference or its id.
    sample::Stack& inBag(int place) { return *stacks.in(Container::Souls).at(place); }
    sample::Stack& worn(int place) { return *stacks.wornBy(hero.id, GoodsKind::Soul).at(place); }
    static std::string id(const sample::Stack& soul) { return std::to_string(soul.id); }
    bool sent(const char* action) { return server.sent({{"ActionId", action}}); }
    // Goes by the kind of goods and not by the container, so a soul that is being worn is no
    // exception. References to removed stacks dangle afterwards.
    void loseSouls() {
        stacks.all.remove_if([](const sample::Stack& each) { return each.row().kind == GoodsKind::Soul; });
    }
    // Only writes the state, so it has to come before the window that is to show the guide is
    // opened.
    void beginGuide(int index) {
        state.setGuideIndex(index);
        state.setIsBeginGuider(true);
    }

    // The blanks at both ends let the places be joined with words and with each other: "drag" +
    // cell0 + slot5 + "0.3" still reads as five separate numbers.
    const std::string cell0 = " 217 224 ", cell1 = " 263 224 ", slot1 = " 52 83 ", slot5 = " 103 144 ";
    // The same arrow picture stands in several places. The number picks one in reading order,
    // counted from 1.
    const std::string nextPage = "tap picture 60155 2\nsettle\n", nextHero = "tap picture 60155 4\nsettle\n";
    // The order of these members matters: stacks and hero are found through me, and members are
    // initialised in the order of their declaration.
    sample::Player& me = enter("one");
    sample::Stacks& stacks = sample::stacksOf(me);
    sample::Hero& hero = sample::heroesOf(me).front();
    CPublicData& state = *CPublicData::instance();
};

// Lets many fields be compared at once, so that a mismatch prints both rows in full. The braces
// forbid narrowing: a long long or a double doesn't compile here.
template <class... Numbers>
std::vector<int> all(Numbers... numbers) {
    return {numbers...};
}

} // namespace

TEST(SoulRecords, AreReadFieldByField) {
    // Both lists have rows of the same shape: three ints, a text, a short, an int and a tail. The
    // first row has a tail of one byte, EE, and the second an empty text and an empty tail, so a
    // reader that skips either wrongly gets 9 or 13 wrong. 0C is 12, between the 11 and the 13.
    const auto lists =
        readWhole<CSoulSysData>(ints(1, 3) + "01 00" + ints(4, 6) + "02 00 41 00  07 00" + ints(8, 8) +
                                "01 00 EE  01 00" + ints(9, 11) + "00 00  0C 00" + ints(13, 13) + "00 00");
    const CSoulGoodsDetail &loose = lists.bag.at(0), &worn = lists.worn.at(0);
    EXPECT_EQ(all(lists.pageCount, loose.soulId, loose.pictureId, loose.level, worn.soulId, worn.slot),
              all(2, 4, 6, 7, 9, 13));

    // Hexadecimal 13 is 19 and 18 is 24. The last value stands behind the line's tail, so spareC
    // is 24 only if the byte EE has been skipped. The lock and the kind, 1 and 3, lie outside the
    // count.
    const auto soul = readWhole<CAttriTipsData>(ints(1, 1) + "02 00 41 00" + ints(2, 16) +
                                                "02 00 42 00  01 00" + ints(17, 17) + "01  03 00  13 00" +
                                                ints(20, 21) + "01 00" + ints(22, 23) + "01 00 EE  18 00");
    const CAttriTipsInfo& line = soul.lines.at(0);
    EXPECT_EQ(all(soul.soulId, soul.quality, soul.level, soul.attributes[0], soul.attributes[9],
                  soul.pictureId, line.lineId, line.isLocked, line.kind, line.attribute, line.value,
                  line.grade, line.isPercent, line.minimum, line.maximum, soul.spareC),
              all(1, 2, 3, 4, 13, 15, 17, 1, 3, 19, 20, 21, 1, 22, 23, 24));

    const auto wear = readWhole<WearResult>("01 00  02 00 43 00");
    const auto refine = readWhole<RefineResult>("01  02 00 44 00  01");
    // The texts are "A" twice, then "B", "C" and "D", so one comparison covers five fields and
    // their order.
    EXPECT_EQ(loose.name + soul.name + soul.refineCost + wear.message + refine.message, "AABCD");
    EXPECT_EQ(refine.isDone, 1);

    // The first list is empty, which has to leave the reader right at the count of the second.
    const auto look = readWhole<CLookOthSoul>("00 00  01 00" + ints(1, 1) + "00 00" + ints(2, 4) + "01 00" +
                                              ints(5, 7) + "01 00 EE  00 00");
    const CLookOthSoulEquip& seen = look.other.at(0).souls.at(0);
    EXPECT_EQ(all(look.other[0].level, seen.soulId, seen.pictureId, seen.slot), all(2, 5, 6, 7));

    // Single bytes stand between the ints here: 05, 07 and 09 each take one byte, 6 and 8 take
    // four. The 8 isn't compared, hence the gap in the expected row.
    const auto hunt = readWhole<HuntResult>("01  00 00  FF" + ints(2, 2) + "02 00 41 00" + ints(3, 3));
    const auto terms = readWhole<HuntInfo>(ints(4, 4) + "05" + ints(6, 6) + "07" + ints(8, 8) + "09");
    EXPECT_EQ(all(hunt.godId, hunt.godValue, terms.coolDown, terms.freeHunts, terms.cost,
                  terms.offersFirstBatch, terms.offersSecondBatch),
              all(2, 3, 4, 5, 6, 7, 9));
}

// A percentage is kept in hundredths, so 250 reads 2.50% and 5 reads 0.05%. Attribute 11 is flat
// until the flag is set, while attribute 12 is a percentage without it.
TEST(SoulLines, AreFlatOnlyForPlainAttributesWithoutTheFlag) {
    EXPECT_EQ(lineText({.attribute = 11, .value = 250}), "魔防+250");
    EXPECT_EQ(lineText({.attribute = 11, .value = 250, .isPercent = 1}), "魔防+2.50%");
    EXPECT_EQ(rangeText({.attribute = 12, .minimum = 5, .maximum = 300}), "(0.05%-3.00%)");
}

TEST_F(SoulTest, SoulsGoOnAndOffByDragAndStayPutWhenRefused) {
    sample::Stack& soul = inBag(0);
    // Taken before the soul goes on, as valuesOf() counts the hero anew from the world at each
    // call.
    const int rating = valuesOf(me, hero).rating();
    open();
    play("drag" + cell0 + slot5 + "0.3\nsettle\nsent ActionId=2102 Type=0 ItemeID=" + id(soul) +
         " PetID=" + std::to_string(hero.id));
    EXPECT_EQ(soul.place, 2); // the server's choice
    EXPECT_GT(valuesOf(me, hero).rating(), rating);

    // Read before the drag, since afterwards worn(0) is the next soul.
    const std::string first = id(worn(0));
    play("drag" + slot1 + "403 176 0.3\nsettle\nsent ActionId=2102 Type=1 ItemeID=" + first);

    // Makes the second soul in the bag the same goods as one being worn, which is what gets it
    // refused. The tap afterwards asks for that soul by its id and so shows that it still lies in
    // its cell.
    inBag(1).goodsId = worn(0).goodsId;
    play("drag" + cell1 + slot5 + "0.3\nexpect \"只能佩戴一个\"\nsettle\ntap" + cell1 +
         "\nsettle\nsent ActionId=2107 SpiritID=" + id(inBag(1)));
}

TEST_F(SoulTest, ASwallowedSelectionGivesWayAndAGonePageToTheLast) {
    // Ten souls fill the first page, so the two new ones, at 10 and 11, are the first two cells of
    // the second.
    give(me, {.goods = {{40071, 2}}});
    const std::string first = id(inBag(0)), dragged = id(inBag(10)), taker = id(inBag(11));
    open();
    // Dropping one soul on another makes the one underneath the taker. The dragged one was
    // selected and is gone, so the selection has to pass to the taker.
    play(nextPage + "sent ActionId=2107 SpiritID=" + dragged + "\ndrag" + cell0 + cell1 + R"(0.3
            refuse "正在佩戴"
            tap "确定"
            settle
            sent ActionId=2103 ItemeID=)" +
         taker + " ToItemeID=" + dragged + "\nsent ActionId=2107 SpiritID=" + taker);

    // The second page now holds the taker alone. Feeding it to a worn soul, which needs a second
    // confirmation, empties that page, so the window has to ask for page 0 and select its first
    // soul. ToItemeID=0 then stands for the whole bag instead of one soul.
    play("drag" + cell0 + slot1 + R"(0.3
            expect "正在佩戴"
            tap "确定"
            settle
            sent ActionId=2101 pageIndex=0
            sent ActionId=2107 SpiritID=)" +
         first + R"(
            tap "一键吞噬 "
            tap "确定"
            settle
            sent ActionId=2103 ToItemeID=0 ItemeID=)" +
         first);
    // Of twelve souls one went to its neighbour, one to the worn soul and nine to the first: 12 -
    // 1 - 1 - 9 = 1.
    EXPECT_EQ(stacks.in(Container::Souls).size(), 1u);
    EXPECT_GT(inBag(0).soulLevel, 1);
}

TEST_F(SoulTest, AnotherHeroLeavesNoSelectionAndNoButtonSendsWithoutOne) {
    // With the bag empty the window can only select a worn soul, and the next hero wears none. So
    // nothing is left to select there.
    for (sample::Stack* soul : stacks.in(Container::Souls)) stacks.take(*soul, 1);
    open();
    play("expect \"朱砂灵\"\nexpect \"卸 下\"\n" + nextHero + R"(refuse "朱砂灵"
            sent ActionId=2402 PageSize=1 PageIndex=1
            tap "卸 下"
            tap "一键吞噬 "
            tap "元神洗练"
            settle
            refuse "确定"
            refuse "洗 练")");
    EXPECT_FALSE(sent("2102") || sent("2107"));
}

TEST_F(SoulTest, AnotherHeroDoesntWearTheLastOnesSoulsWhenTheAnswerIsLost) {
    open();
    // Arranged after open(), so that the first hero's souls do arrive and could be left behind on
    // the slots.
    server.mishap(2101, {.drop = true});
    play(nextHero + "tap \"忽 略\"\nwait 0.5\ntap" + slot1 + "\ntap \"一键吞噬 \"\nsettle\nrefuse \"确定\"");
}

TEST_F(SoulTest, TheOpenRefineWindowFollowsLocksAndNewLines) {
    sample::Stack& soul = inBag(0);
    // AttrID counts the lines from 1, so AttrID=2 below is soulLines[1]. A refinement has to leave
    // this value alone while the lock holds.
    const int locked = soul.soulLines.at(1).value;
    open();
    play(R"(tap "激活"
            tap "确定"
            expect "激活成功"
            wait 4
            tap "锁定" 1
            settle
            sent ActionId=2105 AttrID=2 DoType=1)");
    // A low value set behind the window's back, so that the new roll can be told from the old line
    // by being greater than 1.
    soul.soulLines.at(2).value = 1;
    play(R"(tap "元神洗练"
            expect "5晶币"
            tap "洗 练"
            tap "确定"
            settle
            refuse "洗练成功")");
    EXPECT_EQ(soul.soulLines[1].value, locked);
    EXPECT_GT(soul.soulLines[2].value, 1);

    // The window learns of this value only with the reply to the unlocking. The price in 晶币 has to
    // go with the lock, in the same window, without reopening it.
    soul.soulLines[2].value = 90; // the best
    play(R"(tap picture 60209 # the tick
            settle
            sent ActionId=2105 AttrID=2 DoType=0
            expect "满"
            refuse "5晶币")");
    // Without a lock the price is in gold, so an empty purse is enough to have the refinement
    // refused.
    me.main.gold = 0;
    play("tap \"洗 练\"\ntap \"确定\"\nexpect \"金币不足\"");
}

TEST_F(SoulTest, AnotherPlayersSoulsStandLeftAndAreOnlyShown) {
    // Tells the window whose souls to look up, so it is set before the window is made. The taps at
    // x 61 hit the other player's side and those at 275 the player's own, whose requests carry
    // LookUserID=0.
    USERID = 901;
    make<ModelUI>(2, 12);
    play("settle\ntap \"元神\"\nsettle\nsent ActionId=1602 LookUserID=901\ntap 61 83\nsettle\n"
         "sent ActionId=2011 LookUserID=901\ntap 400 245\ntap 275 83\nsettle\nsent ActionId=2011 "
         "LookUserID=0 ItemID=" +
         id(worn(0)));
    // Turns the player's own side to a hero without souls: the same slot must now send nothing,
    // while the left side still answers for player 901.
    play(R"(tap 400 245
            tap picture 60155 4
            tap 275 83
            settle)");
    EXPECT_FALSE(sent("2011"));
    play("tap 61 83\nsettle\nsent ActionId=2011 LookUserID=901");
}

TEST_F(SoulTest, TheCompactPageOffersWhatFitsTheTappedSoul) {
    const std::string soul = id(inBag(0)), first = id(worn(0));
    play(R"(open petSouls
            settle
            sent ActionId=2101 pageSize=9
            tap 245 207
            tap "佩戴"
            settle
            sent ActionId=2102 Type=0 ItemeID=)" +
         soul + "\ntap 50 197\ntap \"卸下\"\nsettle\nsent ActionId=2102 Type=1 ItemeID=" + first);
}

TEST_F(SoulTest, TheOlderPanelOnlyPlaysItsLight) {
    play("open huntingGod\nexpect \"九色之灵\"\ntap \"开始祈灵\"\nwait 3\nrefuse \"九色之灵\"\ntap picture "
         "61314");
    EXPECT_FALSE(sent("8601"));
}

TEST_F(SoulTest, TheMarkerRunsItsLapsAndStopsOnThePrize) {
    // Three laps of four spots at 0.1 seconds each take 1.2 seconds, so nothing may have arrived
    // after 1.1. Another second is ample for the way to the prize.
    const std::vector<Point> spots = {{0, 0}, {10, 0}, {20, 0}, {30, 0}};
    auto* marker = make<CirclingMarker>(Node::create(), spots, CirclingMarker::Pace{0.1f, 3});
    Director::instance().runningScene()->addChild(marker);
    // The same marker runs three times: to a spot, to the spot it already stands on, and back to
    // the first. Counting the arrivals also catches a callback that comes twice.
    for (const int prize : {2, 2, 0}) {
        int arrivals = 0;
        marker->start();
        marker->stopAt(prize, [&] { ++arrivals; });
        play("wait 1.1");
        EXPECT_EQ(arrivals, 0);
        play("wait 1");
        EXPECT_EQ(arrivals, 1);
        EXPECT_EQ(marker->position().x, spots[prize].x);
    }
}

TEST_F(SoulTest, AShakeCountsOnlyAtRestAndOnThePageOnShow) {
    sample::stopClock();
    TimerManager::Instance()->startSchedule();
    // Only the second axis varies; the other two stay at 2, which must not count as a shake. The
    // limit itself, 2, isn't enough, but 2.01 is.
    const auto hunts = [this](float strength) {
        Director::instance().accelerated(2, -strength, 2);
        play("settle");
        return sent("8601");
    };
    const int gold = me.main.gold;
    openAltar();
    EXPECT_FALSE(hunts(2));
    play("tap \"祈灵说明\"\nexpect \"摇一摇\"");
    EXPECT_FALSE(hunts(3));
    play("tap \"祈灵\"");
    EXPECT_TRUE(hunts(2.01f));
    // The full price is 500, and 500 - 125 = 375.
    EXPECT_EQ(CMainSceneInfo::instance()->gold, gold - 375); // a shrine of level 25 saves a quarter
    EXPECT_EQ(stacks.in(Container::Souls).size(), 11u);
    play("wait 4\nsettle\ntap 60 60");
    EXPECT_FALSE(hunts(3)); // it cools down

    // Two times have to pass: the server's, moved by hand, and the window's own countdown, which
    // goes by game time. The touch made before the refused shake still counts, as only a hunt uses
    // it up.
    sample::moveClock(10);
    play("wait 11");
    EXPECT_TRUE(hunts(3));
    sample::moveClock(10);
    play("wait 4\nsettle\nwait 11");
    EXPECT_FALSE(hunts(3)); // no touch since
    play("tap 60 60");
    EXPECT_TRUE(hunts(3));
}

TEST_F(SoulTest, NoOutcomeLeavesTheAltarLocked) {
    sample::stopClock();
    CMainSceneInfo::instance()->level = 10;
    // A refusal, an unknown code, a success without a soul and a success with one that isn't among
    // the altar's pictures. Each turn begins with the button, so it fails if the turn before has
    // left the altar locked.
    const std::pair<HuntResult, const char*> outcomes[] = {{{0, "拒绝"}, "拒绝"},
                                                           {{7, "未知"}, "未知"},
                                                           {{1, "落空"}, "落空"},
                                                           {{1, "外来的神", 0, 40001}, "外来的神"}};
    // The altar asks for its terms as it opens, so the forged ones must be in place by then.
    server.mishap(8602, {.body = replyOf(8602, HuntInfo{.offersFirstBatch = 1})});
    openAltar();
    for (const auto& [result, text] : outcomes) {
        server.mishap(8601, {.body = replyOf(8601, result)});
        play("tap \"开始祈灵\"\nsettle\nsent ActionId=8601\nexpect \"" + std::string(text) +
             "\"\nwait 4\nsettle");
    }
    // Counted after the forged replies but before the dropped one, so whatever the lost hunt adds
    // is part of the five.
    const size_t before = stacks.in(Container::Souls).size();
    server.mishap(8601, {.drop = true});
    play(R"(tap "开始祈灵"
            tap "忽 略"
            settle
            sent ActionId=8601
            tap "一键祈灵"
            tap "确定"
            settle
            sent ActionId=8603 Type=1 Sort=0
            sent ActionId=8603 Type=0 Sort=0)");
    EXPECT_EQ(stacks.in(Container::Souls).size(), before + 5);
}

TEST_F(SoulTest, TheGuideLeadsFromAnEmptyBagToTheAltarAndBack) {
    // With a soul left, in the bag or on the hero, the guide would have no reason to send the
    // player to the altar.
    loseSouls();
    beginGuide(10);
    open();
    // The guide reports its end with its index plus 999: 10 gives 1009, and likewise 9 gives 1008
    // in the next test.
    play(R"(expect "先去祈灵吧"
            tap "祈灵"
            expect "求得一个元神"
            settle
            tap "开始祈灵"
            settle
            expect "为英雄佩戴元神"
            tap "装 备"
            settle
            sent ActionId=3102 ID=1009
            tap picture 60160)");
    EXPECT_FALSE(isGuiding({10}));
    EXPECT_EQ(state.getGuideStepIndex(), 5);
}

TEST_F(SoulTest, TheHuntGuideEndsWithASoulOrAtAFreeHunt) {
    beginGuide(9);
    openAltar();
    play(R"(tap "开始祈灵"
            settle
            sent ActionId=3102 ID=1008
            expect "点击关闭"
            tap picture 60160)");
    EXPECT_FALSE(isGuiding({9}));

    // The second run does nothing but open the altar: terms with a free hunt end the guide at
    // once.
    beginGuide(9);
    server.mishap(8602, {.body = replyOf(8602, HuntInfo{.freeHunts = 1})});
    openAltar();
    EXPECT_FALSE(isGuiding({9}));
}
