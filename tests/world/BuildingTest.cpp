/*
 * Opens the popups of a city's buildings and upgrades them, with and without a lesson of the
 * guide. The fixture keeps a reference to the player on the sample server, while CMainSceneInfo
 * and CPublicData hold what the game itself believes. Tests change the server's side and check
 * what the popup, the city and the game's own numbers make of it. The popup has to be open before
 * upgrade() is called.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/tables/WorldTables.h"
#include "sample/server/buildings.h"
#include "sample/world/clock.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int SecondCity = 2015, Tower = 5002, Smithy = 5003, Station = 5006;

/** A player of level 35 in their city. */
class BuildingTest : public GameTest {
protected:
    BuildingTest() : player(sample::rolesOf("one").front()) {
        // Stopped before the login, so the times the server hands out do not depend on how long a
        // test runs.
        sample::stopClock();
        start("one");
        play("include shared/login.play");
    }
    // A reference into the server's record: writing to it changes what the server says next, not
    // what the game already shows.
    int& levelOf(int building) { return player.part<sample::Buildings>().levelOf(building); }
    static CPublicData& state() { return *CPublicData::instance(); }
    static int gold() { return CMainSceneInfo::instance()->gold; }
    void upgrade(int times = 1) {
        while (times--) play("settle\nwait 0.5\ntap \"升级\"\nsettle");
    }
    // Puts the player into a lesson that points at one building. The lesson is set completely
    // before the guide is shown.
    static void guide(int index, int building) {
        state().setIsBeginGuider(true);
        state().setGuideIndex(index);
        state().setGuideBuildID(building);
        BeginnersGuide::instance()->setRectWithParent({{}, Director::DesignSize});
    }
    /** As the handbook does for "raise the tower to level 3". */
    void track() {
        state().setGuideIndex(31);
        state().setGuideZhuiZong(true);
        state().setGuideTaskType(5);
        openWindow("building", Tower);
    }

    sample::Player& player;
};

TEST_F(BuildingTest, ThePopupTellsWhatTheServerSays) {
    // Exactly 24 hours are still written as hours; one second more brings in a day. The other
    // countdown is checked without its last digits, as it runs.
    for (const auto& [seconds, text] :
         {std::pair{"80 51 01 00", "24:00:00"}, {"81 51 01 00", "1天00:00:01"}}) {
        const ByteArray reply = packetOf(std::string("45 16 00 00  07 00 00 00  02 00 7D 59 ") + seconds +
                                         " 39 30 00 00  B7 C0 02 00  01");
        server.mishap(5701, {.body = std::string(reply.written())});
        play(R"(tap "百炼坊"
                expect "百炼坊 Lv.7"
                expect "好"
                expect "12345"
                expect "2天02:0"
                expect ")" +
             std::string(text) + R"("
                tap picture 60160
                refuse "Lv.7")");
    }
}

TEST_F(BuildingTest, OnlyAnUpgradeThatIsDoneCostsGold) {
    const int before = gold();
    play(R"(tap "百炼坊")");
    upgrade();
    play(R"(sent ActionId=5702 BuildID=5003
            expect "百炼坊 Lv.29")");
    EXPECT_EQ(gold(), before - 5600);
    EXPECT_EQ(MainSceneController::instance()->getArea()->getSpriteByID(Smithy)->level, 29);
    // CityLv carries the station's level to other windows; the smithy's new level must not end up
    // there.
    EXPECT_NE(CityLv, 29);

    // Only the server knows that the gold is gone. The game still takes the upgrade for affordable
    // and sends it, is refused, asks for the building again and leaves its own gold as it was.
    player.main.gold = 0;
    upgrade();
    play(R"(expect "金币不足"
            sent ActionId=5702
            sent ActionId=5701 BuildID=5003)");
    EXPECT_EQ(gold(), before - 5600);
}

TEST_F(BuildingTest, NoUpgradeBeforeItsCostIsKnown) {
    // The popup gets a refusal in place of the building's data. With no cost known the upgrade
    // button does nothing and the level stays 28, but the building can still be entered.
    server.mishap(5701, {.body = replyOf(0, std::string("稍后再试"))});
    play("tap \"百炼坊\"\nsettle\nwait 4");
    upgrade();
    EXPECT_EQ(levelOf(Smithy), 28);
    play("tap \"进入\"\nexpect \"锻造\"");
}

TEST_F(BuildingTest, AtTheLimitThePlayerPaysToGoOn) {
    play(R"(tap "百炼坊")");
    // Four tries from level 28 end at 31, because the last meets the limit on waiting time.
    upgrade(4);
    EXPECT_EQ(levelOf(Smithy), 31);
    play(R"(tap picture 60358
            sent ActionId=5704 Option=0
            tap "确定"
            sent ActionId=5704 Option=1
            wait 4)");
    // After paying for a higher limit, three more tries bring two levels. Both payments first ask
    // with Option=0 and are carried out with Option=1 once the player agrees.
    upgrade(3);
    EXPECT_EQ(levelOf(Smithy), 33);
    play(R"(tap picture 60234
            sent ActionId=5703 Option=0
            tap "确定"
            sent ActionId=5703 Option=1
            expect "00:00:00"
            settle)");
    EXPECT_EQ(CMainSceneInfo::instance()->premium, 700 - 20 - 30);
}

TEST_F(BuildingTest, ATrackedLessonEndsAtTheHandbook) {
    // Two upgrades lead to the goal of level 3. After the first, at level 2, the lesson must not
    // be reported as done yet.
    levelOf(Tower) = 1;
    track();
    play(R"(expect "直到达成目标")");
    upgrade();
    EXPECT_FALSE(server.sent({{"ActionId", "3102"}}));
    upgrade();
    play(R"(sent ActionId=3102 ID=1030
            expect "完成了，点击关闭"
            tap picture 60160
            expect "奖励在英雄手册里")");
    EXPECT_FALSE(state().getGuideZHuiZong());
}

TEST_F(BuildingTest, TheLimitEndsALesson) {
    // A goal of level 99 cannot be reached, so the limit on waiting time comes first and has to
    // end the lesson.
    for (CBeginGuidInfo& lesson : CBeginGuidData::instance()->guides) lesson.guideAdventValue = 99;
    track();
    upgrade(3);
    EXPECT_FALSE(state().getGuideZHuiZong());
    play("refuse \"直到达成目标\"\ntap picture 60160");
    // Followed again with the limit already reached, the lesson ends at once and the player is
    // told why.
    track();
    play(R"(expect "冷却时间已到上限")");
    EXPECT_FALSE(state().getGuideZHuiZong());
}

TEST_F(BuildingTest, AGuidedLessonOpensItsOwnBuildingAndMayBeLeftUnfinished) {
    levelOf(Tower) = 1;
    guide(31, Tower);
    // The station is tapped, but the lesson's tower opens. One upgrade makes it level 2 of the 3
    // asked for, so closing the popup ends the lesson with a reminder and not with a reward.
    play(R"(tap "飞鸢驿"
            expect "探幽塔 Lv.1")");
    EXPECT_EQ(CityLv, 19);
    upgrade();
    play(R"(sent ActionId=3103 ID=1030
            tap picture 60160
            expect "目标还没有完成")");
    EXPECT_FALSE(state().getIsBeginGuider());
}

TEST_F(BuildingTest, OneLessonGoesOnInsideTheBuilding) {
    // This lesson has a further step inside the building, so entering must move it on to step 2
    // and neither end nor report it.
    guide(47, Smithy);
    openWindow("building", Smithy);
    play("settle\ntap \"进入\"\nexpect \"锻造\"");
    EXPECT_TRUE(state().getIsBeginGuider());
    EXPECT_EQ(state().getGuideStepIndex(), 2);
    EXPECT_FALSE(server.sent({{"ActionId", "3102"}}));
}

TEST_F(BuildingTest, TheStationOpensThePlacesOfItsLevel) {
    auto& scenes = CSmallSceneData::instance()->scenes;
    // Without an icon a place gets no cell in the list, which moves those after it up.
    std::ranges::find(scenes, 1001, &CSmallSceneDetail::sceneId)->sceneIcon = 0;
    auto& city = *std::ranges::find(scenes, SecondCity, &CSmallSceneDetail::sceneId);
    // With the lowest and highest level both 30, the station opens this city at exactly that
    // level: 29 is too low and 31 too high.
    city.sceneMinLevel = city.sceneMaxLevel = 30;
    const auto goToSecondCity = [this](int level) {
        levelOf(Station) = level;
        play(R"(tap "飞鸢驿"
                settle
                tap "进入"
                expect "集雅街" # the last place: adventures, and those without a picture, take no cell
                refuse "青萝岭"
                tap "前往" 3)");
        return state().getCurId() == SecondCity;
    };
    for (int level : {29, 31}) {
        EXPECT_FALSE(goToSecondCity(level)) << level;
        // The second button belongs to the city the player is in. The popup is closed at the end
        // so that the next round can tap the station again.
        play(R"(tap "前往" 2
                expect "你已经在这里了"
                wait 4
                tap picture 60160)");
    }
    EXPECT_TRUE(goToSecondCity(30));
    play("expect \"醉枫轩\"\nrefuse \"前往\"");
}

} // namespace
