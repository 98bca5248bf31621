/*
 * Checks the role's window: spending free points, choosing a title, culture, ratings, and the
 * read-only look at another player's attributes. Scripts act on the screen, while me and self
 * refer to the sample world's own records, so a test can change what the server knows behind the
 * window's back and later read what was really stored. Level, guide step and observed player are
 * kept in global objects and are set before the step that reads them. The record test at the top
 * decodes replies from bytes alone.
 */
#include "sample/server/role.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CLookUserInfo.h"
#include "core/data/CRoleInfoData.h"
#include "core/data/SharedValues.h"
#include "core/requests/WorldRequests.h"
#include "core/text/strFormat.h"
#include "heroes/role/PlayerAttribute.h"
#include "heroes/role/records.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int RoleWindow = 2, AttributesPage = 1, RatingPage = 4;
using Numbers = std::vector<int>;

/** The role has level 35, six free points and three titles, of which it wears the first. */
class RoleTest : public GameTest {
protected:
    RoleTest() { sample::tables::load(); }
    // Settles before returning, so that a test can set up a reply first and find the page filled
    // afterwards.
    void open(int page) {
        make<ModelUI>(2, RoleWindow, page, true, "");
        play("settle");
    }
    /** The attributes count as they are shown, from 1. */
    void plus(int attribute, int times = 1) {
        while (times--) play(strFormat("tap picture 60297 %d\nwait 0.5", attribute));
    }
    void minus(int attribute) { play(strFormat("tap picture 60296 %d\nwait 0.5", attribute)); }

    sample::Player& me = enter("one");
    // Refers into me and therefore has to be declared after it.
    sample::Hero& self = sample::selfOf(me);
};

} // namespace

TEST(RoleRecords, AreReadFieldByField) {
    // The first number, 1, is not checked. The title's worn flag is a single byte, followed by a
    // tail of one byte with its length.
    const auto titles =
        readWhole<CTitleInfoData>("01 00 00 00 02 00 00 00 03 00 00 00  01 00 04 00 00 00 01 01 00 EE");
    EXPECT_EQ(
        (Numbers{titles.pageIndex, titles.pageCount, titles.titles.at(0).skillId, titles.titles[0].isWorn}),
        (Numbers{2, 3, 4, 1}));

    // Six scores, the total, a text and three further scores: the last of those is the 0A, read as
    // 10.
    const auto role = readWhole<CScoreInfoData>(
        "01 00 00 00 02 00 00 00 03 00 00 00 04 00 00 00 05 00 00 00 06 00 00 00  07 00 00 00  02 00 41 00 "
        "08 00 00 00 09 00 00 00 0A 00 00 00");
    EXPECT_EQ((Numbers{role.scores[0], role.scores[5], role.total, role.furtherScores[2]}),
              (Numbers{1, 6, 7, 10}));

    const auto share =
        readWhole<CScoreRoleData>("01 00  02 00 41 00 01 00 00 00 02 00 00 00 00 00").rows.at(0);
    EXPECT_EQ((Numbers{share.icon, share.value}), (Numbers{1, 2}));

    // The subId takes two bytes between numbers of four. The 6 before the note is checked nowhere,
    // but it has to be consumed for the note to read "A".
    const auto hero =
        readWhole<CScoreHeroData>("01 00  01 00 00 00 02 00 00 00 03 00 04 00 00 00 05 00 00 00 "
                                  "06 00 00 00 02 00 41 00 00 00")
            .rows.at(0);
    EXPECT_EQ((Numbers{hero.categoryId, hero.recordStage, hero.subId, hero.score, hero.record}),
              (Numbers{1, 2, 3, 4, 5}));
    EXPECT_EQ(hero.recordNote, "A");
}

TEST_F(RoleTest, ThePlanStaysWithinTheFreePointsAndOutlastsARefusal) {
    open(AttributesPage);
    // Nothing is planned yet, so this must not go below zero. The plan then becomes 3 for the
    // second attribute and 1 for the third. The fourth gets only 2 of its three taps, because 3 +
    // 1 + 2 uses up the six free points. The request below sends exactly 0, 3, 1 and 2.
    minus(1);
    plus(2, 4);
    minus(2);
    plus(3);
    plus(4, 3);
    ++self.points.strength; // so that there is one too few
    play("tap \"确定\"\nsettle\nexpect \"+3\"\nwait 0.5");

    // With the point given back the unchanged plan fits again. Before it is sent, a lost answer to
    // 3202 shows that an error message does not clear it either.
    --self.points.strength;
    server.mishap(3202, {.drop = true});
    GameAction::Action3202(0);
    play(R"(tap "忽 略"
            settle
            tap "确定"
            sent ActionId=1007 AddStrengthPoint=0 AddDexterityPoint=3 AddHealthPoint=1 AddIntellectPoint=2
            settle
            refuse "+3"
            refuse "确定")");
    EXPECT_EQ(self.freePoints(), 0);
}

TEST_F(RoleTest, AdviceEndsWithLevel29AndUnknownRowsShowNothing) {
    // The critical rate counts hundredths of a percent, so 1234 is shown as 12.34%. Title 77 has
    // no row and has to read as no title.
    CRoleInfoData role = {.sect = 2, .level = 29, .criticalRate = 1234, .titleId = 77, .rankId = 77};
    server.mishap(1006, {.body = replyOf(1006, role)});
    open(AttributesPage);
    play(R"(expect "智力三点，体质一点"
            expect "12.34%"
            expect "称号：无称号"
            expect "昆仑"
            tap picture 60160
            wait 1)");
    // Only the level changes, which ties the advice's disappearance to the step from 29 to 30.
    role.level = 30;
    server.mishap(1006, {.body = replyOf(1006, role)});
    open(AttributesPage);
    play("expect \"等级：30\"\nrefuse \"推荐加点\"");
}

TEST_F(RoleTest, TheTitleRowFollowsTheServer) {
    auto& titles = me.part<sample::Titles>();
    open(AttributesPage);
    play("tap \"称号\"\nsettle\ntap picture 60155 2\nsettle\nrefuse \"丹青妙手\"");
    // A status of 0 refuses the change, so the row must keep the old title even though another was
    // tapped.
    server.mishap(2502, {.body = replyOf(2502, RoleChanged{0})});
    play("tap \"无称号\"\nsettle\nexpect \"称号：初入画卷\"");
    // Now the server accepts. The list is asked for again from its first page, and taking the
    // title off ends with 0 as the worn one.
    server.mishap(2502, {});
    play(R"(tap "画中仙"
            settle
            sent ActionId=2503 pageSize=2 pageIndex=1
            expect "称号：画中仙"
            tap "无称号"
            expect "称号：无称号")");
    EXPECT_EQ(titles.worn, 0);
}

TEST_F(RoleTest, TheGuideLeadsFromThePointsToTheCloseButton) {
    CMainSceneInfo::instance()->guideIndex = 6;
    // Five of the six free points are spent in advance, so a single plus below uses up the rest.
    self.points.strength += 5;
    open(AttributesPage);
    // While the guide leads, a tap on another button must open nothing.
    play("expect \"跳过\"\ntap \"称号\"\nsettle\nrefuse \"选择称号\"");
    plus(1);
    play("tap \"确定\"\nsettle\ntap picture 60160\nwait 1\nrefuse \"剩余点数\"\nrefuse \"跳过\"");
    EXPECT_EQ(self.freePoints(), 0);
}

TEST_F(RoleTest, TheRolesCultureAsksBeforeItRolls) {
    // The page is put on the scene directly, without its window, so the test has to start its
    // request and open the culture itself.
    auto* page = put(Director::instance().runningScene(), make<PlayerAttribute>(), {20, 20});
    page->startGameAction();
    page->peiyanCallBack();
    // Two kinds are tapped in turn and the later one counts, as CultureType=5 shows. Nothing may
    // be rolled until the question is answered.
    play("settle\ntap \"普通培养\"\ntap \"至尊培养\"\nwait 0.5\ntap \"培养\"\nsettle");
    EXPECT_FALSE(self.cultureRoll);
    play("tap \"确定\"\nsettle\nsent ActionId=5401 PetID=0 CultureType=5 Type=1\ntap 240 160\nwait 0.5");
    // Has to stop the test on failure, because the next line reads the roll.
    ASSERT_TRUE(self.cultureRoll);
    play(strFormat("expect \"新属性\"\nexpect \"+%d\"", self.cultureRoll->agility));
}

TEST_F(RoleTest, AHerosRatingAddsUpAndLeadsToThePageThatRaisesIt) {
    // The expected total is computed from the sample world's values, so it follows any change in
    // the sample data.
    const auto totalOf = [&](const sample::Hero& hero) {
        return strFormat("expect \"总评分:%d\"", sample::valuesOf(me, hero).rating());
    };
    // The first answer is lost. Going to another tab and back has to ask again and fill the page.
    server.mishap(1403, {.drop = true});
    open(RatingPage);
    server.mishap(1403, {});
    play(
        "tap \"忽 略\"\nwait 0.5\ntap \"官职\"\nsettle\ntap \"评分\"\nwait 0.6\ntap \"评分\" 2\nsettle\nwait 1");
    play(totalOf(sample::heroesOf(me).front()));
    play("tap \"陆砚青 Lv.35\"\ntap \"藏山翁 Lv.35\"\nsettle");
    play(totalOf(*std::next(sample::heroesOf(me).begin())));

    // At level 4 the button only explains that level 5 is needed; at 5 it opens the other page and
    // the rating disappears.
    CMainSceneInfo::instance()->level = 4;
    play(R"(tap "去提升" 5
            expect "4段记录: "
            tap "去提升"
            expect "该功能要达到5级才能开启哦"
            tap 240 160
            wait 0.5)");
    CMainSceneInfo::instance()->level = 5;
    play(R"(tap "去提升"
            settle
            sent ActionId=2101
            wait 0.5
            refuse "当前评分")");
}

TEST_F(RoleTest, TheWindowOfFiveTabsExplainsTheRolesRating) {
    const int rating = sample::ratingOf(me);
    openWindow("role");
    play(strFormat("settle\nexpect \"评分：%d\"\ntap \"人物评分\"\nexpect \"人物总评分：%d\"", rating,
                   rating));
    play(R"(settle
            tap picture 51201
            sent ActionId=1402 Type=5
            expect "陆砚青：90分"
            expect "合计：90分"
            tap 30 30
            tap "升级阵法"
            expect "Lv2"
            settle
            tap "技能"
            expect "寒江雪")");
}

TEST_F(RoleTest, AnotherPlayersAttributesCanOnlyBeRead) {
    // The window takes the player from here, so the id has to be set before it opens.
    CLookUserInfo::instance()->userId = 917;
    openWindow("playerAttributes");
    play(R"(expect "云中君 60级"
            settle
            refuse "确定"
            tap "加为好友"
            sent ActionId=4002 Othersideid=917
            settle
            tap 240 160
            wait 0.5
            tap "写信"
            settle
            expect "云中君"
            refuse "加为好友")");
}
