/*
 * Exercises the hero window, the pages that show another player's heroes, and the handbook of
 * creatures. Tests prepare heroes, guide or server answers first, then open the whole window with
 * open() or a single page with openAlone(), and steer it by scripts. Requests are matched by the
 * ids of the sample heroes, so a test can tell which card the page believes it is showing. Answers
 * that are lost or empty are arranged through server.mishap and stay in force until they are
 * replaced.
 */
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/windows/ModelUI.h"
#include "core/requests/HeroRequests.h"
#include "core/requests/WorldRequests.h"
#include "heroes/detail/PetInfoLayer.h"
#include "sample/world/heroes.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int HeroWindow = 4, PlayerWindow = 12;

/** The player has seven heroes of level 35, each with 15 free points. */
class HeroDetailTest : public GameTest {
protected:
    HeroDetailTest() { sample::tables::load(); }
    void open() {
        make<ModelUI>(2, HeroWindow);
        play("settle");
    }
    // For pages that are to be tested without the window around them. The user id must be set
    // before the page starts, because the first request carries it.
    template <class Page>
    Page* openAlone(int userId) {
        Page* page = put(Director::instance().runningScene(), Page::create(), {20, 20});
        page->setLookUserID(userId);
        page->startGameAction();
        return page;
    }
    // Counts through the list anew each time, so after a release the same index means the next
    // hero.
    sample::Hero& hero(int index) { return *std::next(heroes.begin(), index); }
    std::string id(int index) { return std::to_string(hero(index).id); }
    void beginGuide() {
        state.setGuideIndex(2);
        state.setIsBeginGuider(true);
    }

    // A drag to the left leafs to the next hero, and the waits let the card come to rest and its
    // values arrive.
    const std::string next = "drag 130 180 30 180 0.3\nwait 1\nsettle\n";
    sample::Player& me = enter("one");
    std::list<sample::Hero>& heroes = sample::heroesOf(me);
    CPublicData& state = *CPublicData::instance();
};

// Hexadecimal text for this many zero bytes, with a blank at either end so that it can be joined
// to other bytes. It fills places whose fields aren't compared.
std::string zeros(int count) { return " " + hexOf(std::string(count, 0)) + " "; }

template <class... Numbers>
std::vector<int> all(Numbers... numbers) {
    // The braces don't allow narrowing, so a field wider than int can't be cut short unnoticed
    // before it is compared.
    return {numbers...};
}

} // namespace

TEST(HeroDetailRecords, AreReadFieldByField) {
    // The header is 8001 in little-endian order. The numbers rise in the order of the packet, so
    // the expected values run from 1 to 31 and a shifted field shows at once. Talents are six
    // numbers of two bytes: 14 00 is the first (20), eight zero bytes are the next four, and 15 00
    // is the last (21). The three texts carry different letters for the same reason.
    ByteArray packet = packetOf(
        "41 1F 00 00  01 00  01 00 00 00  02 00 00 00  00 00  01  01 00 EE "
        "01 00 00 00  02 00 1D 67  03 00 00 00  04 00 00 00  00 00 00 00  02 00 00 00  05 00 "
        "06 00 00 00  07 00 00 00  08 00 00 00  01  09 00 0A 00 0B 00 0C 00 0D 00 "
        "0E 00 00 00  0F 00 00 00  10 00 00 00  11 00 00 00  12 00 00 00  13 00 00 00 "
        "14 00 00 00 00 00 00 00 00 00 15 00" +
        zeros(25) + "16 00 17 00 18 00 00 00  19 00 00 00  01  1A 00 00 00  1B 00 00 00  1C 00 00 00" +
        zeros(20) +
        "02 00 32 00  00 00 00 00  01 00 1D 00 00 00 01 00 EE  02 00 41 00  1E 00  1F 00 00 00  04");
    const auto reply = readReply<CPetData>(packet);
    const CPetDetailData& h = reply.detail;
    const BaseAttributes& a = h.attributes;
    EXPECT_EQ(all(reply.heroes.at(0).heroId, h.kindId, h.planClass, h.qualityBadge, h.level, h.experience,
                  h.experienceNeeded, h.life, a.strength, a.agility, a.physique, a.intelligence,
                  h.freePoints),
              all(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13));
    EXPECT_EQ(all(h.physAttack, h.magAttack, h.physDefence, h.magDefence, h.cardLife, h.speed, h.talents[0],
                  h.talents[5], h.criticalRate, h.blockRate, h.dodgeRate, h.rating),
              all(14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25));
    EXPECT_EQ(all(h.hasCultivation, h.cultivationLevel, h.cultivationStage, h.potential,
                  reply.resonances.at(0).resonanceId, reply.evolutionLevel, reply.rerollPrice,
                  reply.rerollCurrency),
              all(1, 26, 27, 28, 29, 30, 31, 4));
    EXPECT_EQ(h.name + h.growth + reply.planText, "朝2A");

    // The same method for the handbook's reply, whose header is 8008. Its kind is a single byte
    // after the six values.
    packet = packetOf("48 1F 00 00  00 00 00 00  03 00 00 00  00 00 00 00  01 00 00 00  02 00 1D 67 "
                      "00 00 00 00  04 00 00 00  00 00  05 00 00 00  06 00 00 00  07 00 00 00  08 00 00 00 "
                      "09 00 00 00  0A 00 00 00  02  00 00");
    const auto page = readReply<CPetMapSysData>(packet);
    const CPetMapSysDetail& c = page.creatures.at(0);
    EXPECT_EQ(all(page.pageCount, c.animation, c.life, c.physAttack, c.magAttack, c.physDefence, c.magDefence,
                  c.speed, c.kind),
              all(3, 4, 5, 6, 7, 8, 9, 10, 2));
}

TEST_F(HeroDetailTest, ReleasesTheHeroOnTheCardWhateverCameBefore) {
    open();
    play(next + "sent ActionID=8001 ID=" + id(1) + " LookUserID=" + std::to_string(me.main.userId));
    play(R"(tap "图鉴"
            settle
            tap "英雄"
            expect "1/7"
            settle)");
    // The values of hero 1 never arrive, so the card must go back to hero 0. The release that
    // follows then has to name hero 0, although hero 1 was asked for last.
    server.mishap(8001, {.drop = true});
    play(next + "expect \"1/7\"");
    server.mishap(8001, {});
    const std::string first = id(0);
    play(R"(tap "忽 略"
            tap "遣散"
            tap "确定"
            expect "1/6"
            sent ActionID=8003 ID=)" +
         first);
}

TEST_F(HeroDetailTest, ValuesNeverStandBesideAnotherHerosCard) {
    // Without its row in this table hero 0 has no card. Six cards remain, and the first of them
    // must ask for the values of hero 1, not of hero 0.
    std::erase_if(CPetResInfoData::instance()->heroRes,
                  [&](const auto& row) { return row.heroResId == hero(0).kindId; });
    open();
    play("expect \"1/6\"\nsent ActionID=8001 ID=" + id(1));

    // An answer without any hero arrives in place of the next one's values. Cards and values must
    // both go, and none of the buttons may act on a hero who is no longer shown.
    server.mishap(8001, {.body = replyOf(8001, CPetData())});
    play(next + R"(refuse "/6"
                   refuse "研墨"
                   tap "遣散"
                   refuse "确定"
                   tap "手动加点"
                   refuse "确认分配"
                   tap "自动加点"
                   settle)");
    EXPECT_FALSE(server.sent({{"ActionId", "3800"}}));
}

TEST_F(HeroDetailTest, PointsGoByHandAndHoldingMovesAll) {
    // Level 31 is just above the range in which a distribution is recommended; hero 1 is set to 30
    // further down and gets the recommendation.
    hero(0).level = 31;
    open();
    play(R"(tap "手动加点"
            refuse "推荐加点"
            tap picture 60296 1 # nothing to take back
            tap "确认分配"
            settle)");
    EXPECT_FALSE(server.sent({{"ActionID", "8004"}}));
    // Holding the plus gives all three points to strength and holding the minus takes them back.
    // Agility then gets three and returns one, which goes to intelligence, so the request must say
    // 2 and 1. The last tap finds nothing left to give.
    play(R"(press 222 202 1.5   # the plus of strength
            expect "+3"
            press 146 202 1.5
            refuse "+"
            press 366 202 1.5   # agility
            tap picture 60296 2
            tap picture 60297 4
            tap picture 60297 1 # none is left)");
    // Another request fails while points are laid out but not confirmed. Dismissing its error must
    // leave them as they were.
    server.mishap(3202, {.drop = true});
    GameAction::Action3202(0);
    play(R"(tap "忽 略"
            settle
            tap "确认分配"
            settle
            sent ActionID=8004 AddStrengthPoint=0 AddAgilityPoint=2 AddPhysicalPoint=0 AddIntelligencePoint=1
            refuse "+"
            tap picture 60160)");
    hero(1).level = 30;
    play(next + "tap \"手动加点\"\nexpect \"推荐加点：智力两点\"");
}

TEST_F(HeroDetailTest, TheGuideLeadsThroughTheWindowOfPointsAndOut) {
    beginGuide();
    open();
    // Buttons off the guide's path don't respond, which the two attempts at 遣散 show. The id
    // reported is the guide's index plus 999, here 1001, and the guide is over only when the hero
    // window has been closed too.
    play(R"(tap "遣散"
            refuse "确定"
            tap "手动加点"
            tap picture 60297 1
            tap "确认分配"
            settle
            sent ActionId=3102 ID=1001
            tap picture 60160
            refuse "确认分配"
            tap "遣散"
            refuse "确定"
            tap picture 60160
            refuse "遣散")");
    EXPECT_FALSE(isGuiding({2}));
    EXPECT_EQ(state.getGuideStepIndex(), 4);
}

TEST_F(HeroDetailTest, TheGuideEndsWhereThereIsNothingToLearn) {
    beginGuide();
    open();
    play(R"(tap "自动加点"
            tap "关闭自动加点"
            expect "还没有开启自动加点"
            tap picture 60160)");
    EXPECT_FALSE(isGuiding({2}));

    beginGuide();
    // This uses up the 15 free points, so there is nothing to distribute. The page must end the
    // guide by itself as it opens, without a tap.
    hero(0).points.agility += 15;
    openAlone<PetInfoLayer>(me.main.userId);
    play("settle\nsent ActionId=3102 ID=1001");
    EXPECT_FALSE(isGuiding({2}));
}

TEST_F(HeroDetailTest, AnotherPlayersHeroesAreOnlyShown) {
    // The player window takes the user to look at from this global, so it has to be set before the
    // window is made.
    USERID = 901;
    make<ModelUI>(2, PlayerWindow);
    play(R"(settle
            tap "英雄"
            expect "1/4"
            sent ActionID=8001 ID=0 LookUserID=901
            refuse "遣散"
            refuse "自动加点"
            refuse "加点方案"
            tap "手动加点"
            expect "提高物理攻击"
            refuse "确认分配")");
}

TEST_F(HeroDetailTest, TheObservedPageNamesOnlyACultivationThatWasReached) {
    openAlone<ObPetInfoLayer>(901);
    // The first hero has reached this cultivation and the second hasn't. Going from one to the
    // other also shows that the old name is taken away.
    play("expect \"研墨\"\nrefuse \"手动加点\"\nsettle\n" + next + "expect \"2/4\"\nrefuse \"研墨\"");
}

TEST_F(HeroDetailTest, WhatHasNoButtonWorksToo) {
    auto* page = openAlone<PetInfoLayer>(me.main.userId);
    play("settle\nsent ActionID=8001 ID=0");
    // The name contains an ampersand, which separates parameters in a request. It arrives whole
    // only if it was encoded.
    page->Action8005(hero(0).id, "墨&砚");
    play("expect \"操作成功\"\nsettle\nsent ActionID=8001 ID=" + id(0));
    EXPECT_EQ(hero(0).name, "墨&砚");
    page->Action8002(hero(0).id, false);
    play("settle\nsent ActionID=8002 FighterFlag=0\nsent ActionID=8001 ID=" + id(0));
    // A record with nothing but default values must still lead to a text.
    server.mishap(8028, {.body = replyOf(8028, CPetProficiencyData())});
    GameAction::Action8028(hero(0).id);
    play("expect \"平平无奇\"");
}

TEST_F(HeroDetailTest, TheHandbookKeepsToTheEntriesThatThereAre) {
    // Only two creatures come back for a page of five entries. 甲 keeps the default kind and is
    // shown as 首领, 乙 has kind 1 and is a 普通怪. Tapping an empty entry leaves 乙 selected, so 222
    // stays, and with a page count of 1 leafing on sends nothing.
    server.mishap(
        8008, {.body = replyOf(8008, CPetMapSysData{.pageCount = 1,
                                                    .creatures = {{.name = "甲", .animation = 7, .life = 111},
                                                                  {.name = "乙", .life = 222, .kind = 1}}})});
    open();
    play(R"(tap "图鉴"
            expect "111"
            expect "首领"
            sent ActionId=8008 PageSize=5 pageIndex=0
            tap "乙"
            expect "普通怪"
            tap 80 150 # the third entry has no creature
            expect "222"
            tap picture 60155 2
            settle)");
    EXPECT_FALSE(server.sent({{"ActionId", "8008"}}));
}
