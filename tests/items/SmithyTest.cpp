/*
 * Drives the smithy's forging, strengthening and inlay pages by scripts and compares the texts on
 * the screen, the requests sent and the sample server's records. The fixture enters a player and
 * keeps references into those records, so the effect of a request can be read from sword or stacks
 * afterwards. Tests that compare money call enterCity() first.
 */
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "core/data/CPublicData.h"
#include "core/data/StatusMessage.h"
#include "core/requests/ItemRequests.h"
#include "core/text/strFormat.h"
#include "items/CountQuestion.h"
#include "items/smithy/SmithyReplies.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int Smithy = 5003, Sword = 40001, BattleSoul = 40063, Weapon = GoodsNumbers::weaponPart;

/** The first of seven heroes wears a piece on every part; the bag has a sword and a helmet. */
class SmithyTest : public GameTest {
protected:
    // The body runs after the member initialisers below, so the player has been entered and the
    // sword found before the tables are loaded.
    SmithyTest() { sample::tables::load(); }
    // The flag is static and would carry over into the next test.
    ~SmithyTest() override { CCAlertLayer::mIsShowSuitShow = false; }

    void open() {
        make<ModelUI>(1, Smithy);
        play("settle");
    }
    /** For the display, which shows the money. */
    void enterCity() {
        start("one");
        play("include shared/login.play\nwait 4");
    }
    void nextHero() { play("drag 160 170 70 170 0.3\nwait 1\nsettle"); }
    sample::Hero& hero(int place) { return *std::next(sample::heroesOf(player).begin(), place); }
    // Throws if the hero wears no weapon; for the first hero that already fails the construction
    // of the fixture, which looks up sword here.
    sample::Stack& weaponOf(const sample::Hero& wearer) {
        for (sample::Stack* piece : stacks.wornBy(wearer.id))
            if (piece->place == Weapon) return *piece;
        throw std::logic_error("unarmed");
    }
    // The tests call this before they open the page. The server hears of a guide's end by the
    // index plus 999, so guide 4 ends with ID=1003.
    void guide(int index) {
        state.setGuideIndex(index);
        state.setIsBeginGuider(true);
    }
    void close() { play("tap picture 60160\nwait 1\nsettle"); }

    // The order of these members matters: stacks is taken from player, and sword calls hero() and
    // weaponOf(), which read player and stacks. As sword is a reference, it shows the new goods
    // number after a forging.
    sample::Player& player = enter("one");
    sample::Stacks& stacks = sample::stacksOf(player);
    sample::Stack& sword = weaponOf(hero(0));
    CPublicData& state = *CPublicData::instance();
};

} // namespace

TEST_F(SmithyTest, ForgesWhatIsChosenAndTellsWhatIsLacking) {
    enterCity();
    OtherUIModel::showEquip();
    // The number behind a text picks one of several places that show it: the first 锻造 is the tab,
    // the second the button. Both %d take the sword's id, with IsNextEquip=1 for the piece it
    // would become and 0 for the piece as it is.
    play(strFormat(R"(settle
            tap "锻造" 2
            expect "请先放入一件装备"
            sent ActionId=1105 ItemeID=0 PageType=0
            wait 3.5
            tap picture 40013
            expect "3/0"
            tap "锻造" 2
            expect "精铜不足"
            wait 3.5
            tap picture 40001
            tap picture 40002
            settle
            sent ActionId=2011 ItemID=%d EudID=102 IsNextEquip=1 PageType=0
            tap 430 110
            tap picture 40001 1
            settle
            sent ActionId=2011 ItemID=%d EudID=1 IsNextEquip=0
            tap 430 110)",
                   sword.id, sword.id));
    const int gold = CMainSceneInfo::instance()->gold;
    play("tap \"锻造\" 2\nsettle\nsent ActionId=1107 PageType=0\nrefuse \"青锋剑\"");
    EXPECT_EQ(sword.goodsId, 40002);
    EXPECT_EQ(CMainSceneInfo::instance()->gold, gold - 1700);
}

TEST_F(SmithyTest, ForgingKeepsCardAndPiecesTogether) {
    // Hero 999 is left out: the page counts three heroes, 1/3, and begins with piece 2. Hero 102
    // comes twice, so the hero's number does not tell these two entries apart.
    CPlayerForgeData list = {.heroes = {{999, {{{1, Sword}, Weapon}}},
                                        {102, {{{2, Sword}, Weapon}}},
                                        {102, {{{3, Sword}, Weapon}}},
                                        {105, {{{4, Sword}, Weapon}}}}};
    // Gives the present state of list as the answer, forges the shown hero's sword and expects the
    // page to ask again for this id. With card and pieces out of step, another hero's piece would
    // be asked for.
    const auto forges = [&](int id) {
        server.mishap(1107, {.body = replyOf(1107, list)});
        play(strFormat("tap picture 40001\ntap \"锻造\" 2\nsettle\nsent ActionId=1105 ItemeID=%d\nwait 3.5",
                       id));
    };
    list.pack.assign(6, {5, 40011});
    server.mishap(1107, {.body = replyOf(1107, list)});
    server.mishap(1105, {.body = replyOf(1105, StatusMessage{1})});
    OtherUIModel::showEquip();
    play("expect \"1/3\"");
    forges(2);
    nextHero();
    forges(3);
    nextHero();
    // Piece 4 moves from the third shown hero to the second. The first forges(4) receives this
    // shorter list, the second proves that the page still stands at piece 4.
    list.heroes.erase(list.heroes.begin() + 1); // the answer to the next forging has one hero less
    forges(4);
    forges(4);
    play("tap \"装备\"\ntap \"背包\"\nexpect \"虎纹盔\"\nrefuse \"藏山翁\"\nrefuse \"2\" # six are one page");
}

TEST_F(SmithyTest, OnlyForgingComesBackToTheBagsPage) {
    for (int i = 0; i < 6; ++i) stacks.add(sample::newStack(Sword), sample::Container::Bag);
    play("open equipment\nsettle");
    // The second word decides the last line of the script. The bag's eight pieces fill more than
    // one page of six; after leafing on and changing tabs, the helmet from the first page stays
    // hidden in forging but is back in strengthening.
    for (const auto& [page, firstPage] : {std::pair{"锻造", "refuse"}, {"强化", "expect"}})
        play(strFormat(R"(tap "%s"
                settle
                tap "装备"
                tap "背包"
                wait 0.5
                expect "虎纹盔"
                tap picture 60155 2
                refuse "虎纹盔"
                tap "背包"
                tap "装备"
                wait 0.5
                tap "装备"
                tap "背包"
                %s "虎纹盔")",
                       page, firstPage));
}

TEST_F(SmithyTest, BuysMaterialsThatTheServerOffers) {
    OtherUIModel::showEquip();
    play("settle\ntap picture 40013");
    // Lets 1105 and 1901 both be answered by a question to buy up to most pieces at 70 each. With
    // 0 it is a mere notice, without a button to confirm.
    const auto offer = [&](int most) {
        const std::string answer = replyOf(1901, CountOffer{1, "要买吗", most, 70});
        for (const int action : {1105, 1901}) server.mishap(action, {.body = answer});
        play("tap \"锻造\" 2\nexpect \"要买吗\"");
    };
    offer(0);
    play("refuse \"确定\"\nwait 3.5");
    offer(7);
    // Seven pieces at 70 make 490. The purchase names both materials and leaves the third place 0;
    // afterwards the list is read again with 1107.
    play(R"(expect "70"
            tap "1"
            tap "7"
            expect "490"
            wait 0.5
            tap "确定"
            settle
            sent ActionId=1901 Type=0 Item1=40031 Item2=40032 Item3=0 DoType=1 Num=7
            sent ActionId=1107)");
}

TEST_F(SmithyTest, StrengthensToTheTop) {
    enterCity();
    OtherUIModel::showStrenth();
    // Nothing has been chosen yet, so the button must send no 1102.
    play("settle\nrefuse \"强化十次\"\ntap \"强化\" 2\nsettle");
    EXPECT_FALSE(server.sent({{"ActionId", "1102"}}));
    close();

    player.main.level = CMainSceneInfo::instance()->level = 50;
    OtherUIModel::showStrenth();
    // The tenfold request on this piece ends at 10 stars, the top, so neither an offer of 11 stars
    // nor a further strengthening may follow.
    play(R"(settle
            tap picture 40001
            expect "4星"
            tap "强化十次"
            expect "强化到10星"
            sent ActionId=1102 NumType=1
            settle
            refuse "11星"
            tap "强化" 2
            expect "已经强化到顶了")");
    EXPECT_EQ(CMainSceneInfo::instance()->gold, player.main.gold);

    // The rate 1234 counts hundredths of a percent and is shown as 12.34%.
    const StrengthLevel every = {9, 9, 12345, 2, 3, 4, 5, 6, 1234, 8, 9, 10};
    server.mishap(1106, {.body = replyOf(1106, EquipStenLook{"", 0, every, 1, every, 1234567, "", 100})});
    play("wait 3\ntap picture 40013\nexpect \"12.34%\"");
}

TEST_F(SmithyTest, AStartKeepsTheHeroAndDropsTheChoice) {
    play("open equipment\nsettle\nsent ActionId=1107\ntap \"强化\"\nsettle");
    nextHero();
    const std::string asksForSecond = strFormat("sent ActionId=1103 PetID=%d\n", hero(1).id);
    play(asksForSecond + "tap picture 40007\nexpect \"4星\"\ntap \"锻造\"\nsettle\ntap \"强化\"\nsettle\n" +
         asksForSecond + "expect \"2/7\"\nrefuse \"4星\"\nrefuse \"松烟杖\"");

    // Without heroes the page must still open: it asks with PetID=0 and shows no count.
    sample::heroesOf(player).clear();
    play("tap \"锻造\"\nsettle\nrefuse \"/7\"\ntap \"强化\"\nsettle\nsent ActionId=1103 PetID=0\nrefuse "
         "\"/7\"");
}

TEST_F(SmithyTest, InlayAsksUntilItIsToldNotTo) {
    enterCity();
    play("open inlay\nsettle\nrefuse \"注入晶币\"");
    close();
    player.main.vipLevel = CMainSceneInfo::instance()->vipLevel = 5;
    sword.inlayCount = 3;
    // Ticking 不再提示 silences the question for crystals alone: the second 注入晶币 goes through at once,
    // while 洗练 still asks. Changing tabs drops the choice, so the last 洗练 finds no piece.
    play(R"(open inlay
            settle
            tap picture 40001
            tap "战魂碎片"
            expect "五片"
            tap 430 230
            tap "洗练"
            tap "取消"
            wait 0.5
            tap "注入晶币"
            tap "不再提示"
            tap "确定"
            expect "唤醒了4级战魂"
            wait 3.5
            sent ActionId=5604 DoType=1
            tap "注入晶币"
            expect "唤醒了5级战魂"
            wait 3.5
            tap "洗练"
            tap "确定"
            expect "已满级"
            wait 3.5
            tap "装备"
            tap "背包"
            wait 0.5
            tap "洗练"
            expect "请先选择一件装备")");
    EXPECT_EQ(stacks.countOf(BattleSoul, sample::Container::Bag), 7);
    EXPECT_EQ(CMainSceneInfo::instance()->premium, 660);
}

TEST_F(SmithyTest, SetsAStoneIntoAnotherHerosPiece) {
    play(strFormat(R"(open inlay 1
            settle
            tap "陆砚青"
            tap "藏山翁"
            settle
            sent ActionId=1103 PetID=%d
            tap picture 40007
            settle
            sent ActionId=2011 EudID=%d
            tap 40 60
            tap "镶嵌" 2
            tap "战魂"
            tap "确定"
            expect "唤醒了1级战魂"
            wait 3.5)",
                   hero(1).id, hero(1).id));
    EXPECT_EQ(weaponOf(hero(1)).inlayGoodsId, BattleSoul);

    server.mishap(5300, {.body = replyOf(5300, StoneResult{1, 1, "不必再问"})});
    play("tap \"镶嵌\"\ntap \"战魂\"\nexpect \"不必再问\"\nrefuse \"确定\"\nwait 3.5");
    // Takes the remaining seven souls out of the bag. If the payment failed, the check below would
    // say nothing, hence the ASSERT.
    ASSERT_FALSE(sample::pay(player, {.goods = {{BattleSoul, 7}}}));
    play("tap \"镶嵌\"\nexpect \"背包里没有可以镶嵌的战魂\"");
}

TEST_F(SmithyTest, TheFirstGuideStrengthensTwice) {
    guide(4);
    open();
    play(R"(expect "选择英雄身上的"
            tap picture 40011
            expect "点击强化"
            settle
            tap "强化" 2
            settle
            wait 0.5
            refuse "完成了"
            tap "强化" 2
            expect "完成了"
            settle
            sent ActionId=3102 ID=1003)");
    close();
    EXPECT_FALSE(state.getIsBeginGuider());
    EXPECT_EQ(state.getGuideStepIndex(), 6);
}

TEST_F(SmithyTest, AGuideLeadsFromStrengtheningToForging) {
    guide(47);
    open();
    play(R"(tap picture 40011
            settle
            tap "强化" 2
            expect "再来锻造"
            settle
            tap "锻造"
            settle
            tap picture 40011
            expect "材料齐了"
            tap "锻造" 2 # below the tab
            expect "完成了"
            settle
            sent ActionId=3102 ID=1046
            wait 3.5)");
    close();
    EXPECT_FALSE(state.getIsBeginGuider());
    EXPECT_EQ(state.getGuideStepIndex(), 8);
}

TEST_F(SmithyTest, TheInlayGuideAddsThreeSplinters) {
    guide(18);
    play(R"(open inlay
            expect "选择一件装备"
            tap picture 40011
            settle
            tap "注入材料"
            expect "点击确定"
            tap "确定"
            expect "完成了"
            sent ActionId=5602 Num=3
            wait 3.5)");
    close();
    play("sent ActionId=3102 ID=1017");
    EXPECT_FALSE(state.getIsBeginGuider());
}

TEST_F(SmithyTest, GuidesEndWhereTheyCannotGoOn) {
    player.main.gold = 0;
    // Without gold the button achieves nothing, yet the guide must report its end and switch
    // itself off, or the player would be held in it. Guide 16 belongs to forging, the others to
    // strengthening.
    for (const auto& [index, button] : {std::pair{4, "强化"}, {25, "强化"}, {16, "锻造"}}) {
        guide(index);
        index == 16 ? OtherUIModel::showEquip() : OtherUIModel::showStrenth();
        play(strFormat(
            "settle\ntap picture 40011\nsettle\ntap \"%s\" 2\nsettle\nsent ActionId=3102 ID=%d\nwait 3.5",
            button, index + 999));
        EXPECT_FALSE(state.getIsBeginGuider()) << index;
        close();
    }
    // With no pieces left there is nothing to tap, so these guides have to end as soon as the page
    // has settled.
    stacks.all.clear();
    for (const int index : {29, 16}) {
        guide(index);
        index == 16 ? OtherUIModel::showEquip() : OtherUIModel::showStrenth();
        play(strFormat("settle\nsent ActionId=3102 ID=%d", index + 999));
        EXPECT_FALSE(state.getIsBeginGuider()) << index;
        close();
    }
}
