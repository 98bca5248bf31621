/*
 * Walks through the player's city and the world map: buildings that open or stay locked, the
 * guide, the colours of places, and the way back from a battle to the window it began in. The
 * fixture goes to an area with enter(), runs a battle to its result with fight(), and can replace
 * the windows with ones that only note their names. Changes to the player are made on the sample
 * server and reach the game when it enters an area or asks for everything again; where both sides
 * must agree at once, a test sets both.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/TaskTab.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/ViewControl.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/findBy.h"
#include "core/net/WaitLayer.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/WorldTables.h"
#include "host/Screen.h"
#include "sample/world/fight.h"
#include "sample/world/monsters.h"
#include "sample/world/players.h"
#include "tests/GameTest.h"

namespace {

constexpr int OwnCity = 2014, SecondCity = 2015;

/** A player of level 35 in their city, and the areas they go to. */
class CityAndMapTest : public GameTest {
protected:
    CityAndMapTest() : player(sample::rolesOf("one").front()) {
        start("one");
        play("include shared/login.play");
    }

    void enter(int sceneId) {
        // Forced, so an area is built again even when the player is already in it.
        MainSceneController::instance()->replaceMainScene(sceneId, true);
        play("settle");
    }
    /** To its result. */
    void fight() {
        // The battle is made directly on the server and started by its id, without an attack
        // before it. The result box is left open; the caller closes it to go back.
        startBattle(
            {sample::fight(lineupOf(player), {monster(sample::monsterKinds().front(), 5, 2)}, {}).battleId});
        play(R"(expect "跳过"
                settle
                tap "跳过"
                expect "回放")");
    }
    /** In place of all windows: these, which note their names. */
    void noteWindows(const std::vector<std::string>& names) {
        // The functions hold on to this test and must not be called after it. The name is copied,
        // because the loop's variable ends with its turn.
        clearWindows();
        for (const std::string& name : names)
            addWindows({{name, [this, name](int) { notes += name + " "; }}});
    }
    /** Where a building or place can be tapped, for a step of a script. */
    static std::string middleOf(int id, Point step = {}) {
        // The step is added in the parent's own coordinates and only then turned into a point of
        // the window, so it stays right when the map is scrolled.
        const Node& sprite = *area().getSpriteByID(id)->sprite;
        const Point place = sprite.parent()->windowPoint(sprite.position() + step);
        return std::to_string(place.x) + " " + std::to_string(place.y);
    }
    /** The window that is open, by its number. */
    int openPage() {
        // The last interface is remembered after its window has closed, so its page counts only
        // while a window is there; otherwise the answer is 0.
        return ViewControl::instance()->getModelUI() ? CPublicData::instance()->getCurInterface().page : 0;
    }
    static CPublicData& state() { return *CPublicData::instance(); }
    static ModelLayer& area() { return *MainSceneController::instance()->getArea(); }
    std::string take() { return std::exchange(notes, ""); }

    // The server's record, not the game's copy in CMainSceneInfo.
    sample::Player& player;
    std::string notes;
};

TEST_F(CityAndMapTest, BuildingsLeadIntoTheirWindows) {
    play(R"(expect "百炼坊"
            expect "28"
            tap "百炼坊"
            settle
            tap "进入"
            settle)");
    EXPECT_EQ(openPage(), 5003);
    ModelUI::closeAllModelUI();

    // Only the noting windows exist from here on. The station has to open the one for cities and
    // leave its level, 19, in CityLv.
    noteWindows({"cities"});
    play(R"(tap "飞鸢驿"
            settle
            tap "进入")");
    EXPECT_EQ(notes + std::to_string(CityLv), "cities 19");

    // Some react in a box of their own, whatever their picture is like.
    const struct {
        int building;
        Point inside, outside; // from the picture's middle
    } corners[] = {{5002, {24, 49}, {0, 51}}, {5003, {-54, -69}, {54, 0}}, {5001, {54, 49}, {56, 0}}};
    // The points lie just within and just beyond the edges: building 5002 still reacts 49 above
    // its middle but not at 51. The box of 5003 is not centred, as it reaches 54 to the left but
    // not to the right.
    for (const auto& [building, inside, outside] : corners) {
        const Node& sprite = *area().getSpriteByID(building)->sprite;
        const auto at = [&](Point step) {
            return area().clickSpriteForLayer(sprite.parent()->windowPoint(sprite.position() + step)).id;
        };
        EXPECT_EQ(at(inside), building);
        EXPECT_NE(at(outside), building);
    }
}

TEST_F(CityAndMapTest, ALockedBuildingOpensWithThePlayersLevel) {
    // Set on both sides, as the level has to be 14 by the time the city is built.
    player.main.level = CMainSceneInfo::instance()->level = 14;
    enter(OwnCity);
    play(R"(expect "演武场"
            refuse "集珍楼")");
    // A locked building shows no name to tap, so it is found by its place.
    play("tap " + middleOf(5005));
    play(R"(expect "15级才能进入集珍楼"
            wait 4)");
    // Only the server's level rises. Fetching the data again must open the building without the
    // player leaving the city.
    player.main.level = 15;
    UIViewControll::updataAllData();
    play(R"(settle
            tap "集珍楼"
            settle
            tap "进入"
            settle)");
    EXPECT_EQ(openPage(), 5005);
}

// The touch goes down on another building and even moves by 30 points, yet the lesson's building
// opens, on its second tab.
TEST_F(CityAndMapTest, TheGuideLeadsEveryTapToItsBuilding) {
    EXPECT_EQ(state().getBeginGuiderNode().size(), 6u);
    state().setIsBeginGuider(true);
    state().setGuideBuildID(5003);
    state().setGuideIndex(16);
    BeginnersGuide::instance()->setRectWithParent({{}, Director::DesignSize});
    play("drag " + middleOf(5001) + " " + middleOf(5001, {30, 0}) + " 0.1\nsettle");
    EXPECT_EQ(openPage(), 5003);
    EXPECT_EQ(state().getCurInterface().tabIndex, 1);
    enter(SceneId::WorldMap);
    // The marked nodes belong to the city and must not be kept once it is gone.
    EXPECT_TRUE(state().getBeginGuiderNode().empty());
}

TEST_F(CityAndMapTest, ALessonThatWasLeftHalfWayLetsGoOfTheCity) {
    // Three incomplete lessons: without a building, at the second step, and at the first step. In
    // each the tapped building must open its own popup, and closing it ends the guide.
    for (const auto& [building, step] : {std::pair{0, 1}, {5003, 2}, {5003, 1}}) {
        state().setIsBeginGuider(true);
        state().setGuideBuildID(building);
        state().setGuideStepIndex(step);
        play(R"(tap "演武场"
                expect "演武场 Lv."
                settle
                tap picture 60160
                wait 0.5)");
        EXPECT_FALSE(state().getIsBeginGuider()) << building;
    }
}

TEST_F(CityAndMapTest, AGuideThatIsLeftEndsAtTheHandbook) {
    state().setIsBeginGuider(true);
    state().setGuideIndex(1);
    enter(SecondCity);
    // Opening the handbook takes the guide away at once, and after the handbook is closed nothing
    // of the lesson is left.
    play(R"(expect "跳过"
            tap "英雄手册"
            expect "英 雄 手 册"
            settle
            refuse "跳过"
            tap picture 60160 # the cross
            wait 0.5
            refuse "英 雄 手 册")");
    EXPECT_FALSE(state().getIsBeginGuider());
}

TEST_F(CityAndMapTest, ThePlayerComesBackToTheWindowThatLedIntoABattle) {
    // The window from which the battle is taken to begin: the second tab of building 5003.
    state().setCurInterface({.type = 1, .page = 5003, .interfaceId = 93, .tabIndex = 1, .name = "升级"});
    state().setAdentMapLookface(16001);
    // Worked out before the battle, while the city and its building are still there to be asked.
    const std::string building = middleOf(5001);
    fight();
    // The second tap hits a building before the city has settled. It must not open anything, nor
    // win over the window that is coming back.
    play("tap \"确定\"\ntap " + building);
    EXPECT_EQ(openPage(), 0);
    play("settle");
    EXPECT_EQ(openPage(), 5003);
    EXPECT_EQ(state().getCurInterface().name, "升级");
    ModelUI::closeAllModelUI();
    play(R"(wait 0.5
            tap "演武场"
            settle
            tap "进入"
            settle)");
    // A building entered in the usual way starts on its first tab; the one restored after the
    // battle must not stick.
    EXPECT_EQ(state().getCurInterface().tabIndex, 0);
}

TEST_F(CityAndMapTest, AFourthSignLeavesTheChatItsButton) {
    // One more exit than the city has by itself. The corner at 15,15 still belongs to the chat,
    // and the new sign answers beside it, at 70,20.
    CCutScreenData::instance()->exits.push_back({OwnCity, 0, 4001});
    enter(OwnCity);
    play("wait 1\ntap 15 15\nsettle");
    EXPECT_EQ(state().getCurId(), OwnCity);
    play("tap 70 20\nsettle");
    EXPECT_EQ(state().getCurId(), 4001);
}

TEST_F(CityAndMapTest, HelpOpensOnce) {
    // The value chooses the tab on which the help opens. Leaving and coming back must not open it
    // a second time.
    CMainSceneInfo::instance()->commerceHelp = 2;
    enter(OwnCity);
    EXPECT_EQ(openPage(), 10);
    EXPECT_EQ(state().getCurInterface().tabIndex, 2);
    ModelUI::closeAllModelUI();
    enter(SceneId::WorldMap);
    enter(OwnCity);
    EXPECT_EQ(openPage(), 0);
}

TEST_F(CityAndMapTest, TheMapTellsWhatSuitsThePlayer) {
    // A city from level 30, and four adventure areas: for levels 1 to 30, from 10, from 28 and from 45.
    findBy(CSmallSceneData::instance()->scenes, &CSmallSceneDetail::sceneId, SecondCity)->sceneMinLevel = 30;
    // One letter for each place in the order of the list, or a dash if its name is hidden. A
    // visible name in any other colour adds nothing, which makes the string too short and fails
    // the check.
    const auto names = [] {
        std::string all;
        for (int id : {SecondCity, 6001, 6002, 6004, 6005}) {
            const Node& name = *area().getSpriteByID(id)->nameLabel;
            const std::pair<Color, char> colours[] = {
                {{200, 100, 0}, 'o'}, {{60, 60, 60}, 'e'}, {{1, 1, 220}, 'a'}, {{1, 1, 1}, 'c'}};
            for (const auto& [color, letter] : colours)
                if (name.isVisible() && name.color() == color) all += letter;
            if (!name.isVisible()) all += '-';
        }
        return all;
    };
    enter(SceneId::WorldMap);
    EXPECT_EQ(names(), "coea-") << "level 35";
    // A place suits the player up to ten levels above its lowest: the area from level 10 is 'a' at
    // 20 and 'e' at 21, the city from 30 is 'c' at 40 and 'e' at 41. Below its lowest level the
    // name is hidden. The area for levels 1 to 30 turns 'o' once the player is above 30.
    for (const auto& [level, expected] :
         {std::pair{40, "coee-"}, {41, "eoee-"}, {20, "-ea--"}, {21, "-ee--"}, {55, "eoeea"}}) {
        player.main.level = level;
        // The names are coloured anew on the map that is already open; it is not entered again.
        UIViewControll::updataAllData();
        play("settle");
        EXPECT_EQ(names(), expected) << level;
    }
}

TEST_F(CityAndMapTest, PlacesOpenOrTakeThePlayerAway) {
    noteWindows({"tower", "adventures"});
    enter(SceneId::WorldMap);
    // A place beyond the player's level only answers with a message, so no window is noted before
    // the tower's.
    play(R"(tap "青萝岭"
            expect "以你现在的等级，去不了那里"
            wait 4
            drag 300 200 220 200 0.3
            tap "叠彩楼"
            settle)");
    EXPECT_EQ(take(), "tower ");
    play(R"(drag 300 200 100 200 0.3
            tap "落霞关"
            sent ActionId=5003 TransmitID=6004
            settle)");
    EXPECT_EQ(take(), "adventures ");
    EXPECT_EQ(state().getAdentMapId(), 6004);
    // Kept from after the drags, to check below that the way to a task scrolls the map back to the
    // same spot.
    const Point place = area().position();
    play(R"(tap "霜叶城"
            sent ActionID=1205 GuideIndex=5
            settle
            expect "醉枫轩")");
    EXPECT_EQ(state().getCurId(), SecondCity);

    // Area 6004 is still remembered from before, but merely coming to the map must not open its
    // window. Coming from a battle does.
    enter(SceneId::WorldMap);
    EXPECT_EQ(take(), "") << "the player has only had a look";
    fight();
    play("tap \"确定\"\nsettle");
    EXPECT_EQ(take(), "adventures ");

    // The way to a task opens its area again, until the task is done.
    state().setIsTasking(true);
    state().setTaskingQuestId(101);
    enter(SceneId::WorldMap);
    EXPECT_EQ(area().position(), place);
    EXPECT_EQ(take(), "adventures ");
    EXPECT_EQ(state().getTaskTargetId(), 600103);
    // On the server the task is now done, so the next visit to the map has to drop it and open
    // nothing.
    player.main.taskList[0].questState = 2;
    enter(SceneId::WorldMap);
    EXPECT_EQ(take(), "");
    EXPECT_FALSE(state().getIsTasking());

    // The wish to return to the tower counts only if a battle came directly before the map. It is
    // therefore set twice: first without a battle, then with one.
    state().backToTower = true;
    enter(SceneId::WorldMap);
    EXPECT_EQ(take(), "") << "the player has been elsewhere since";
    fight();
    state().backToTower = true;
    play("tap \"确定\"\nsettle");
    EXPECT_EQ(take(), "tower ");
}

TEST_F(CityAndMapTest, WhoIsSentOutToTravelSeesAPlaceMarkedAndMayChooseAnother) {
    // The lesson that sends the player travelling, set on both sides so that the map shows its
    // mark at once.
    player.main.guideIndex = CMainSceneInfo::instance()->guideIndex = 5;
    enter(SceneId::WorldMap);
    ASSERT_TRUE(guideMark());
    const Node& city = *BeginnersGuide::instance()->getMainNode();
    const Node& mark = *TaskTab::instance()->children().front();
    // The city and its mark hang under different parents, so they are compared as points of the
    // window. The distance has to stay below 1 after a drag too, which means that the mark follows
    // the map.
    const auto apart = [&] {
        return (city.parent()->windowPoint(city.position()) - mark.parent()->windowPoint(mark.position()))
            .length();
    };
    EXPECT_LT(apart(), 1);
    play("drag 300 200 220 200 0.3");
    EXPECT_LT(apart(), 1);
    play("tap \"霜叶城\"\nsettle\nexpect \"醉枫轩\"");
    EXPECT_FALSE(guideMark());
    // Entering the map again shows that the lesson is over and the mark was not merely hidden for
    // the journey.
    enter(SceneId::WorldMap);
    EXPECT_FALSE(guideMark()) << "the player has travelled";
}

TEST_F(CityAndMapTest, ThePlayerGoesOnWaitingForAPurchaseWhenTheMapHasCome) {
    server.mishap(1005, {.delay = 0.5});
    server.mishap(3001, {.delay = 2});
    // Called directly and not through enter(), which would settle and so wait until the map is
    // complete.
    MainSceneController::instance()->replaceMainScene(SceneId::WorldMap, true);
    play("wait 0.1");
    GameAction::Action3001(40041, 1);
    // About 1.1 seconds in, the reply held back for 0.5 seconds has come, while the purchase, sent
    // at 0.1 and held back for 2, is still open. The map's arrival must not close the wait window
    // that belongs to the purchase.
    play("wait 1");
    EXPECT_TRUE(waitLayer.isOpen());
    play("settle");
    EXPECT_FALSE(waitLayer.isOpen());
}

TEST_F(CityAndMapTest, CloudsAndBirdsWaitForThePlayer) {
    // The clouds lie on the map, the birds on a layer of the window.
    const auto flier = [](int tag) {
        std::vector<const Node*> layers = {area().getSpriteByID(OwnCity)->sprite->parent()};
        for (const auto& control : area().parent()->children()) layers.push_back(control.get());
        for (const Node* layer : layers)
            if (const Node* found = layer->childByTag(tag)) return found->position();
        return Point{};
    };
    const auto places = [&] { return std::vector{flier(1800), flier(1801), flier(1820), flier(1834)}; };
    // A second apart, the places show the directions: 1800 and 1820 move to the right, 1801 to the
    // left.
    enter(SceneId::WorldMap);
    play("wait 3");
    const auto before = places();
    play("wait 1");
    const auto after = places();
    EXPECT_GT(after[0].x, before[0].x);
    EXPECT_LT(after[1].x, before[1].x);
    EXPECT_GT(after[2].x, before[2].x);

    // After 20 seconds in the city the fliers have to be where they were left, neither back at
    // their start nor 20 seconds further on. Only two frames are run before looking, since they
    // move again as soon as the map is there.
    enter(OwnCity);
    play("wait 20");
    MainSceneController::instance()->replaceMainScene(SceneId::WorldMap, false);
    stage.frame();
    stage.frame();
    for (size_t i = 0; i < after.size(); ++i)
        EXPECT_LT((places()[i] - after[i]).length(), 1) << i; // on its way again for a moment
    play("wait 300");                                         // every cloud has begun anew
    // In 300 seconds a flier that never turned back to its start would be far beyond this edge.
    for (int tag = 1820; tag < 1835; ++tag) EXPECT_LT(flier(tag).x, 1200);
}

} // namespace
