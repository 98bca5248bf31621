/*
 * Checks how one player looks at another: how the reply's bytes are decoded, the two-sided display
 * of heroes, the tabs, the details and letter buttons, and what closing triggers. The packet test
 * decodes bytes directly; the others drive the screen with scripts passed to play, where tap and
 * drag act, expect and refuse look for text, and sent looks for a request. Expected captions and
 * item ids are taken from the sample players rather than written out. The windows id in
 * CPublicData must be set before a window opens, because it decides what returns on closing.
 */
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/windows/WayBack.h"
#include "heroes/observing/ObPlayerUIModel.h"
#include "heroes/observing/ObservedPlayer.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int Stranger = 916, Veteran = 901, Weapon = GoodsNumbers::weaponPart;
using Numbers = std::vector<int>;

class ObservingTest : public GameTest {
protected:
    ObservingTest() { sample::tables::load(); }

    // There is no bounds check, so the index must be below the player's number of heroes.
    static const sample::Hero& heroAt(sample::Player& player, int index) {
        return *std::next(sample::heroesOf(player).begin(), index);
    }
    static std::string caption(sample::Player& player, int index) {
        return strFormat("expect \"%s lv:%d\"\n", heroAt(player, index).name, player.main.level);
    }
    // Gives 0 for a hero without a weapon, and a script built from it would then look for
    // ItemID=0.
    static int weaponOf(sample::Player& player, int index) {
        for (const sample::Stack* piece : sample::stacksOf(player).wornBy(heroAt(player, index).id))
            if (piece->place == Weapon) return piece->id;
        return 0;
    }
    void close() {
        ModelUIView::closeAllModelUI();
        play("wait 1\nsettle");
    }

    // Members are initialised in the order of declaration and before the constructor's body, so
    // the player has entered by the time other is looked up.
    sample::Player& me = enter("one");
    sample::Player& other = *sample::findPlayer(Veteran);
};

} // namespace

TEST(ObservingRecords, AreReadFieldByField) {
    // Text is a two-byte length followed by two bytes per character, so 02 00 41 00 is "A". Each
    // run of EE follows its own length and appears in no expected value.
    ByteArray packet =
        packetOf("01 00 00 00  01 00 00 00 02 00 41 00 02 00 00 00 03 00 00 00 00 00 00 00 00 00 00 00 00 00 "
                 "04 00 00 00 02 00 42 00 05 00 00 00 06 00 00 00 00 00 00 00 00 00 00 00 02 00 "
                 "07 00 00 00 02 00 43 00 08 00 00 00 09 00 00 00 0A 00 00 00 0B 00 00 00 0C 00 00 00 "
                 "01 00 0D 00 00 00 0E 00 00 00 0F 00 00 00 10 00 00 00 01 00 EE  01 00 11 00 00 00 01 00 EE "
                 "12 00 02 00 32 00 13 00 00 00 14 00 00 00 15 00 00 00 02 00 EE EE  16 00 00 00");
    const auto [own, other] = readReply<CLookEquipInfo>(packet);
    const CLookOthPet& hero = other.heroes.at(0);
    const CLookOthEquip& piece = hero.equipment.at(0);
    EXPECT_EQ(own.name + other.name + hero.name + hero.card.starText, "ABC2");
    // The values run from 5 to 22 without a gap, so swapped or shifted fields show at once. The
    // last one, 22, is the second hero's id and is only right if the first hero's record, with its
    // two EE bytes, was consumed exactly.
    EXPECT_EQ(
        (Numbers{other.level, other.rankId, hero.heroId, hero.card.heroLv, hero.pictureId, hero.kindId,
                 hero.cultivationLevel, hero.cultivationStage, piece.itemId, piece.goodsTypeId,
                 piece.pictureId, piece.part, hero.card.resonances.at(0).resonanceId, hero.card.evolutionLv,
                 hero.card.hp, hero.card.qualityLv, hero.card.proficiency, other.heroes.at(1).heroId}),
        (Numbers{5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22}));
}

TEST_F(ObservingTest, EachSideTurnsByItselfAndAsksAboutItsOwnersPieces) {
    const std::string tapLeft = "tap 35 70\nsettle\n", tapRight = "tap 249 70\nsettle\n",
                      away = "tap 400 300\n";
    // The tests pass 0 as the owner for one's own pieces and the player's id for the other's.
    const auto asked = [](int itemId, int ownerId) {
        return strFormat("sent ActionId=2011 ItemID=%d LookUserID=%d\n", itemId, ownerId);
    };
    play("open player 901\nsettle\nsent ActionId=1601 LookUserID=901\n" + caption(other, 0) + caption(me, 0));
    // Only the left half is dragged, so its counter moves to 2/4 while the right one stays at 1/7.
    play("drag 160 170 80 170 0.3\nwait 1\nexpect \"2/4\"\nexpect \"1/7\"\n" + caption(other, 1));
    play(tapLeft + asked(weaponOf(other, 1), Veteran) + away + tapRight + asked(weaponOf(me, 0), 0) + away);
    play("drag 375 170 295 170 0.3\nwait 1\n" + caption(me, 1) + tapRight + asked(weaponOf(me, 1), 0));
}

TEST_F(ObservingTest, EveryTabIsAboutThatPlayerAndTheFirstAsksOnlyOnce) {
    play(R"(open player 901
            settle
            drag 160 170 80 170 0.3
            wait 1
            tap "元神"
            settle
            sent ActionId=1602 LookUserID=901
            expect "lv:38"
            tap "英雄"
            settle
            sent ActionID=8001 ID=0 LookUserID=901
            expect "1/4"
            tap "英雄技能"
            settle
            sent ActionID=8012 LookUserID=901
            tap "人物技能"
            settle
            sent ActionId=7003 LookUserID=901
            tap "装备"
            settle
            expect "2/4")");
    // The opening request came before those the script has already matched, so only a second 1601,
    // sent on returning to the first tab, could be found here.
    EXPECT_FALSE(server.sent({{"ActionId", "1601"}}));
}

TEST_F(ObservingTest, APlayerWithoutHeroesStillHasDetails) {
    const CLookEquipInfo reply{.other = {.name = "独行客", .level = 9, .rankId = 3}};
    server.mishap(1601, {.body = replyOf(1601, reply)});
    play(R"(open player 901
            settle
            refuse "lv:"
            refuse "1/"
            tap "详情"
            expect "独行客"
            expect "Lv9"
            expect "县令"
            expect "无")");
}

TEST_F(ObservingTest, AnUnknownPlayerHasNoDetailsAndGetsNoLetter) {
    play(R"(open player 5
            expect "画中没有这个人"
            settle
            tap 240 160
            wait 1
            tap "详情"
            tap "写信"
            settle
            refuse "昵称"
            refuse "邮件")");
}

TEST_F(ObservingTest, BefriendsAndWritesWithoutGoingBack) {
    // With 101 the relations window would come back on closing. The script refuses its blacklist
    // text to show that writing a letter does not lead there.
    CPublicData::instance()->setWindowsID(101);
    openWindow("player", Stranger);
    play(R"(settle
            tap "加好友"
            expect "已添加“铁算盘”"
            sent ActionId=4002 Othersideid=916 FriendName= Relation=0
            tap 240 160
            wait 1
            tap "写信"
            wait 1
            expect "邮件"
            expect "铁算盘"
            refuse "英雄技能"
            refuse "黑名单")");
}

TEST_F(ObservingTest, ClosingRefreshesTheRoleAndBringsTheOpenerBack) {
    UIViewControll::instance(); // it keeps the role's figures
    // The real windows are replaced by recorders that append their name, so a reopening can be
    // compared as text.
    clearWindows();
    std::string reopened;
    addWindows({{"relations", [&](int) { reopened += "relations"; }},
                {"ranking", [&](int) { reopened += "ranking"; }}});
    // Id 100 brings nothing back, 101 the relations and 103 the ranking.
    for (const auto& [id, window] : {std::pair{100, ""}, {101, "relations"}, {103, "ranking"}}) {
        reopened.clear();
        CPublicData::instance()->setWindowsID(id);
        make<ObPlayerUIModel>(Veteran);
        play("settle\nsent ActionId=1601");
        close();
        play("sent ActionId=1005");
        EXPECT_EQ(reopened, window);
        // Closing resets the id, which is why each round sets it anew before making the window.
        EXPECT_EQ(CPublicData::instance()->getWindowsID(), WindowId::None);
    }
}
