/*
 * Drives the altar's two pages through scripted drags and taps, and compares what they show with
 * the sample world and with the requests that reached the server. The record tests need no page:
 * they read hand-written bytes and compare the fields. The other tests share one player, that
 * player's list of heroes and the page opened last. A test usually changes the sample world first,
 * then calls open(), drags heroes into the slots and presses the button. Hero indexes refer to the
 * list as it is at that moment, so they shift once a hero is used up.
 */
#include "GameUIs/windows/OtherUIModel.h"
#include "GameUIs/windows/PageRegistry.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/StatusMessage.h"
#include "core/text/strFormat.h"
#include "heroes/altars/PetComBin.h"
#include "heroes/altars/records.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/heroes/layouts.h"

namespace {

enum Page { Combining = 50, Identifying = 51 };
constexpr Point Left{35, 178}, Right{138, 178}; // near enough to the slots of both pages

/** The player has seven heroes. */
class AltarTest : public GameTest {
protected:
    AltarTest() { sample::tables::load(); }
    // Takes away a page opened earlier in the same test, so that drags and texts can only meet the
    // new one.
    void open(Page id) {
        if (page) page->removeFromParent();
        page = put(Director::instance().runningScene(), findPage(id)->create(), {20, 20});
        page->startGameAction();
        play("settle");
    }
    // The list has three columns, 70 apart, and its rows go down by 65: cell(4) is {300, 135}.
    // Cells don't close up when a hero goes into a slot, so a cell keeps the index of its hero as
    // long as the first page is shown.
    static Point cell(int index) { return {230.f + index % 3 * 70, 200.f - index / 3 * 65}; }
    // Points are given on the page, but the script wants whole window coordinates, so they are
    // converted and then truncated.
    void drag(Point from, Point to) {
        from = page->windowPoint(from), to = page->windowPoint(to);
        play(strFormat("drag %d %d %d %d 0.3\nsettle", int(from.x), int(from.y), int(to.x), int(to.y)));
    }
    void fill(int first, int second) {
        drag(cell(first), Left);
        drag(cell(second), Right);
    }
    sample::Hero& hero(int index) { return *std::next(heroes.begin(), index); }
    void expectListed(int index, bool isListed) {
        play((isListed ? "expect \"" : "refuse \"") + hero(index).name + "\"");
    }

    // Members are initialised in the order of their declaration, so the player must come before
    // the list that is taken from it. Both are ready before the constructor's body loads the
    // tables.
    sample::Player& me = enter("one");
    std::list<sample::Hero>& heroes = sample::heroesOf(me);
    Weak<ModelView> page;
};

} // namespace

TEST(AltarRecords, ListsAreReadFieldByField) {
    // The numbers count upwards through the packet, so a field that is read from its neighbour's
    // place gets a wrong value. The 2 of ints(1, 3) is the page count, and 7 belongs to a field
    // that isn't compared.
    const auto first = readWhole<CPetIndefineData>(ints(1, 3) + One + ints(4, 4) + Text + ints(5, 6) +
                                                   shorts(7, 7) + ints(8, 8) + Tail);
    const CPetIndefineDetail& a = first.heroes.at(0);
    EXPECT_EQ(std::tuple(first.pageCount, a.petId, a.name, a.hasPicture, a.pictureId, a.potential),
              std::tuple(2, 4, "A", 5, 6, 8));

    const auto second = readWhole<CPetCombinData>(ints(1, 3) + One + ints(4, 4) + Text + shorts(5, 5) +
                                                  ints(6, 10) + Tail + ints(11, 12));
    const CPetCombinDetail& b = second.heroes.at(0);
    EXPECT_EQ(std::tuple(second.pageCount, b.petId, b.level, b.pictureId, b.quality, b.potential,
                         second.restSeconds, second.cost),
              std::tuple(2, 4, 5, 6, 9, 10, 11, 12));
    // A message follows the leading byte in both replies. After 00 nothing more is read, while the
    // 01 in the next test brings the values before and after as well.
    EXPECT_EQ(readWhole<IdentifyResult>(One + Text).message, "A");
    EXPECT_EQ(readWhole<CPetCombinBufData>(" 00 " + Text).message, "A");
}

TEST_F(AltarTest, ChangesAreListedInTheirOwnOrderAndOnlyWhereThereAreAny) {
    // Values before are 1 to 12 and values after 13 to 24, which is why each of those lines shows
    // a difference of 12. The potential and the rating follow in pairs, 25 and 26, then 27 and 28.
    // The pair 12 and 24 is in no line of the text.
    auto result = readWhole<CPetCombinBufData>(" 01 " + Text + shorts(1, 6) + ints(7, 12) + shorts(13, 18) +
                                               ints(19, 28));
    EXPECT_EQ(changeText(result),
              "物理攻击：1->13\n魔法攻击：2->14\n物理防御：3->15\n魔法防御：4->16\n"
              "物攻天赋：7->19\n魔攻天赋：9->21\n物防天赋：8->20\n魔防天赋：10->22\n"
              "基础生命：5->17\n基础速度：6->18\n生命天赋：11->23\n评分：27->28\n潜能：25->26\n");
    result.after = result.before;
    // A change of this talent alone counts as no change, and it stays unlisted when the potential
    // rises as well.
    ++result.after.speedTalent;
    EXPECT_EQ(changeText(result), "很遗憾，英雄的属性没有变化。");
    ++result.after.potential;
    EXPECT_EQ(changeText(result), "潜能：25->26\n");
}

TEST_F(AltarTest, IdentifyingTakesTwoHeroesAndSendsOneRequest) {
    open(Identifying);
    // Kept now, because the second hero is gone after the identification. Index 2 still finds the
    // first hero then, as the one removed stood behind it.
    const int first = hero(2).id, second = hero(4).id, potential = hero(2).potential;
    drag(cell(2), Left);
    drag(cell(3), Left); // taken
    expectListed(2, false);
    expectListed(3, true);
    play("tap \"开始鉴定\"\nexpect \"两个空位\"\nwait 4");
    EXPECT_FALSE(server.sent({{"ActionId", "8007"}}));

    drag(cell(4), Right);
    play("tap \"开始鉴定\"\nwait 0.6\ntap \"开始鉴定\"");
    EXPECT_FALSE(server.sent({{"ActionId", "8007"}})) << "before the animation has ended";
    play(strFormat("expect \"鉴定成功\"\nsettle\nwait 4\nsent ActionId=8007 EudID=%d ToEudID=%d", first,
                   second));
    // The script has already matched the one request, so finding another would mean that the
    // second tap had sent its own.
    EXPECT_FALSE(server.sent({{"ActionId", "8007"}}));
    EXPECT_FALSE(sample::findHero(me, second));
    EXPECT_GT(hero(2).potential, potential);
    expectListed(2, true);
}

TEST_F(AltarTest, SlotsOutlastLeafingAndAPageThatHasGoneLeadsToTheLast) {
    // Seven heroes and three more make ten, and the tenth stands alone on the second page, where
    // cell(0) finds it. Its level is made equal because heroes of different levels are refused.
    give(me, {.heroes = {101, 102, 103}});
    hero(9).name = "第十位";
    hero(9).level = hero(0).level;
    open(Identifying);
    drag(cell(0), Left);
    play("tap picture 60155 2\nsettle");
    drag(cell(0), Right);
    play(strFormat("tap \"开始鉴定\"\nexpect \"鉴定成功\"\nsettle\nsent ActionId=8007 EudID=%d", hero(0).id));
    // Nine heroes are left and fill one page, so the page being shown no longer exists and the
    // list is asked for again at index 0.
    play("sent ActionId=8006 pageIndex=0\nrefuse \"第十位\"");
    expectListed(5, true);
}

TEST_F(AltarTest, AHeroWhoIsLetGoUnderAnotherTabLeavesTheAltar) {
    give(me, {.heroes = {101, 102, 103}});
    hero(9).name = "第十位";
    open(Identifying);
    drag(cell(0), Left);
    play("tap picture 60155 2\nsettle");
    drag(cell(0), Right);
    page->hideGameAction();
    // The hero in the left slot disappears while the page is hidden. When it starts again, that
    // slot must be free: a drop on a taken slot would leave hero 1 in the list. The tenth hero
    // keeps the right slot and so isn't listed.
    heroes.pop_front();
    page->startGameAction();
    play("settle\nrefuse \"第十位\"");
    drag(cell(1), Left);
    expectListed(1, false);
}

TEST_F(AltarTest, CombiningSwapsAndFreesSlotsThenPaysAndRests) {
    open(Combining);
    fill(0, 1);
    drag(cell(2), Right); // pushes the other one out
    expectListed(1, true);
    drag(Left, cell(5)); // frees the slot that it came from
    expectListed(0, true);
    expectListed(2, false);
    play("tap \"英雄合成\"\nexpect \"主位和副位都放好了\"\nwait 4");

    // The request names the left hero first and the right one second, and it is the right one that
    // is used up. Its id is kept for the check after it has gone.
    const int gold = me.main.gold, used = hero(2).id;
    drag(cell(3), Left);
    play(strFormat(R"(tap "英雄合成"
                      expect "潜能："
                      settle
                      sent ActionId=8024 EudID=%d ToEidID=%d
                      tap "确定"
                      refuse "00:00:00")",
                   hero(3).id, used));
    EXPECT_EQ(me.main.gold, gold - 2000);
    EXPECT_FALSE(sample::findHero(me, used));
}

TEST_F(AltarTest, AfterARefusalOrALostAnswerBothHeroesAreListedAgain) {
    me.main.gold = 0;
    open(Combining);
    fill(0, 1);
    play("tap \"英雄合成\"\nexpect \"金币不足\"\nsettle\nwait 4");
    expectListed(0, true);
    expectListed(1, true);

    open(Identifying);
    // Hero 2 now differs in level from hero 1, which makes the server refuse the pair.
    ++hero(2).level;
    fill(1, 2);
    play("tap \"开始鉴定\"\nexpect \"等级不同\"\nsettle\nwait 4");
    expectListed(2, true);

    fill(0, 1);
    server.mishap(8007, {.drop = true});
    play("tap \"开始鉴定\"\nexpect \"网络不给力\"");
    expectListed(0, true);
}

TEST_F(AltarTest, TheAnswerToAPlainCombiningIsToldToo) {
    open(Combining);
    play("sent ActionId=8022");
    // The first four bytes are 8023 in little-endian order, then come a success byte and a text of
    // length zero. The page has to supply its own words for the empty message and then ask for the
    // list again. The opening request is matched beforehand so that it can't pass for that second
    // one.
    ByteArray packet = packetOf("57 1F 00 00  01  00 00");
    packet.tag = 8023;
    page->cmdHandle(&packet);
    play("expect \"操作成功\"\nsettle\nsent ActionId=8022");
}

TEST_F(AltarTest, NpcsOpenThePagesInWindowsOfTheirOwn) {
    for (const auto& [show, text] : {std::pair{&OtherUIModel::showPetIdent, "开始鉴定"},
                                     {&OtherUIModel::showPetCombin, "2000"},
                                     {&OtherUIModel::showPetAdventure, "剩余派遣"}}) {
        show();
        play(strFormat("settle\nexpect \"%s\"\nexpect \"%s\"\ntap picture 60160\nwait 0.5", text,
                       hero(0).name));
    }
}
