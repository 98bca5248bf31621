/*
 * Plays the adventure windows by script against the sample server: areas and their stages, elite
 * resets, guides, sweeps, the tower and team battles. The fixture enters the game for each test
 * and refers to the player's data and passed stages, so a test changes these first and then opens
 * a window. The script taps and checks texts and requests, while the flags in CPublicData tell
 * what the next window or battle will find.
 */
#include "GameUIs/guide/TaskTab.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/ViewControl.h"
#include "battle/adventures/AreaPage.h"
#include "battle/adventures/CAdventTowerData.h"
#include "core/data/CAdventureSceneData.h"
#include "core/data/HistoryData.h"
#include "sample/world/clock.h"
#include "sample/world/stages.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** The player has come to the fifth stage of the fourth area, and to the sixth floor. */
class AdventureTest : public GameTest {
protected:
    static CPublicData& state() { return *CPublicData::instance(); }
    // TaskTab is one shared instance, so it is on show exactly while it has a parent.
    static bool handPoints() { return TaskTab::instance()->parent(); }
    // Closes whatever is open first, so the new window has only the remembered state to go by. The
    // defaults open the areas; 2 and 26 open the tower.
    void open(int type = 1, int page = 5002) {
        ModelUIView::closeAllModelUI();
        make<ModelUI>(type, page);
        play("settle");
    }
    sample::Player& player = enter("one");
    // A stage's id is that of its area with two more digits: 600405 is the fifth stage of area
    // 6004. Erasing an id here takes back a victory.
    std::set<int>& passed = player.part<sample::Progress>().passed;
};

} // namespace

// The window asks with ID 0 first and then for 6004, the area reached. A tap on a locked area
// leaves the shown one in place.
TEST_F(AdventureTest, TheStripLeadsToReachedAreasAndIsRemembered) {
    open();
    play(R"(sent ActionId=5004 ID=0
            sent ActionId=5004 ID=6004
            expect "孤鹜岭"
            tap "赭石海"
            expect "请先通过前面的区域"
            expect "孤鹜岭"
            tap "听竹林"
            expect "万籁谷"
            tap "莲影湖"
            expect "湖心岛"
            expect "青萝岭")");
    EXPECT_EQ(state().getAdentMapLookface(), 16002);
    ModelUIView::closeAllModelUI();
    // Closing alone does not forget the area, so the window comes back with it, even by way of the
    // tab.
    ModelUI::reopen(state().getCurInterface());
    play(R"(expect "湖心岛"
            tap "探险"
            settle
            expect "湖心岛")");
    open(2, 7); // any other window forgets it
    open();
    play(R"(expect "孤鹜岭")");
}

TEST_F(AdventureTest, ALateListIsDroppedAndAnEmptyOneTold) {
    open();
    auto* page = ViewControl::instance()->getModelUI()->childByTag<AreaPage>(74);
    // This request is still under way when the page turns to area 6003. The victories taken away
    // below make a late list differ from what was shown before, so that it would be noticed.
    page->startGameAction();
    page->setAdentId(6003);
    passed.erase(600404);
    passed.erase(600403);
    play("settle\nrefuse \"烽火台\"");

    // This answer names an area but holds no stages.
    server.mishap(5004, {.body = replyOf(5004, CAdventMaskData{.currentAreaId = 1})});
    open(2, 7);
    open();
    play("expect \"这里还没有关卡\"\nrefuse \"扫荡\"");
}

TEST_F(AdventureTest, AChallengeIsRefusedOrFought) {
    open();
    // A battle costs five strength: 4 is refused, and 5 is enough and leaves 0. The refusal is the
    // server's, for 5005 is sent in both cases.
    player.main.strength = 4;
    play(R"(tap "挑战" 2
            sent ActionId=5005 Param1=6004 Param2=600405
            expect "体力不足"
            wait 4)");
    player.main.strength = 5;
    play(R"(tap "挑战" 1
            sent ActionId=8300
            settle)");
    EXPECT_EQ(player.main.strength, 0);
    EXPECT_TRUE(state().getIsJump());
    EXPECT_TRUE(state().getIsChallengeOthers());
}

TEST_F(AdventureTest, AnEliteStageIsResetAfterAQuestion) {
    // These are the first two stages of the elite area 6103, passed and therefore open to a reset.
    // DoType 0 asks for the price or the question, and DoType 1 carries the reset out.
    passed.insert({610301, 610302});
    open();
    play(R"(tap "精英"
            sent ActionId=5004 ID=6103
            settle
            tap "重置" 1
            sent ActionId=5011 DoType=0 StoreyID=610301
            tap "确定"
            sent ActionId=5011 DoType=1 StoreyID=610301
            sent ActionId=5004 ID=6103
            settle)");
    EXPECT_FALSE(passed.contains(610301));
    // An answer with an empty text leaves nothing to ask, so the list is loaded again at once and
    // no button for a yes appears.
    server.mishap(5011, {.body = replyOf(5011, StatusMessage{1, ""})});
    play(R"(tap "重置" 2
            sent ActionId=5011 DoType=0 StoreyID=610302
            sent ActionId=5004 ID=6103
            refuse "确定")");
}

TEST_F(AdventureTest, AGuideLeadsToTheStageBeforeItsLockedOne) {
    state().setIsBeginGuider(true);
    // In these tests the task id in a request is the guide index plus 999: 7 gives 1006 here, 5
    // gives 1004 and 28 gives 1027 further down.
    state().setGuideIndex(7);
    state().setGuideStoryType(1);
    state().setGuideBattleAreasID(6001);
    state().setGuidAdentData(600105);
    // The guide wants 600105, but with only 600101 passed the next open stage is 600102. The hand
    // points there, and the challenge sends that id.
    passed = {600101};
    open();
    play("sent ActionId=5004 ID=6001\nsent ActionId=3102 ID=1006\nexpect \"藤下小径\"");
    EXPECT_TRUE(handPoints());
    // The guide is set aside while an earlier stage has to be won. The challenge below takes it up
    // again.
    EXPECT_TRUE(state().getGuideBattleNeedContinue());
    EXPECT_FALSE(state().getIsBeginGuider());
    play("tap \"挑战\" 2\nsent ActionId=5005 Param2=600102\nsent ActionId=3103 ID=1006");
    EXPECT_TRUE(state().getIsBeginGuider());
    EXPECT_EQ(state().getGuideStoryType(), 1);
}

TEST_F(AdventureTest, EachTabOfAPlaceHasItsOwnArea) {
    // These scenes become the tabs of the place, which therefore shows no strip with other areas
    // such as 莲影湖.
    CAdventureSceneData::instance()->scenes = {{6003, "听竹林"}, {6103, "墨竹阵"}, {6201, "百鬼夜宴"}};
    state().setAdentMapId(6003);
    state().setTaskTargetId(600303);
    play("open adventures\nexpect \"墨魇窟\"\nrefuse \"莲影湖\"");
    EXPECT_TRUE(handPoints());
    play(R"(tap "墨竹阵"
            expect "休门"
            tap picture 60160)");
    // Neither the other tab nor closing the window changes which place this is.
    EXPECT_EQ(state().getAdentMapId(), 6003);
    // Tabs count from 0, so 2 opens the third, 百鬼夜宴.
    state().setAdentNum(2);
    play(R"(open adventures
            expect "提灯迎客"
            settle
            tap "墨竹阵"
            settle
            tap "挑战" 2
            sent ActionId=5005 Param1=6103 Param2=610302)");
    EXPECT_EQ(state().getAdentNum(), 0) << "the next battle comes back on the first tab";
}

TEST_F(AdventureTest, ASweepRunsByTheClockAndIsFinishedForAPrice) {
    // With the server's clock stopped, only moveClock lets its time pass, so a slow machine cannot
    // change the rewards or the price.
    sample::stopClock();
    open();
    const int gold = player.main.gold;
    play(R"(tap "扫荡" 1
            settle
            tap "扫荡30分钟"
            tap "扫荡60分钟"
            tap "开始"
            sent ActionId=5007 DoType=0 StoreyID=600404 Type=2 AreasID=6004
            expect "停止"
            settle)");
    sample::moveClock(25 * sample::Minute);
    play(R"(wait 151
            expect "扫荡残阳驿"
            refuse "扫荡60分钟"
            settle
            tap picture 60234
            tap "确定"
            sent ActionId=5008
            expect "扫荡完成"
            wait 4
            expect "扫荡60分钟"
            tap "开始"
            expect "体力不足")");
    // Sixty minutes make 12 rounds of five minutes each. Paying for the end after 25 minutes still
    // brings the gold of all 12.
    EXPECT_EQ(player.main.gold, gold + 12 * sample::stageOf(600404).rewards().gold);
    EXPECT_EQ(player.main.premium, 700 - 36);
}

TEST_F(AdventureTest, ASweepOfTheTrackedStageEndsItsTask) {
    state().setGuideZhuiZong(true);
    state().setGuideIndex(5);
    state().setGuideStoryType(1);
    state().setGuideBattleAreasID(6001);
    state().setGuidAdentData(600103);
    open();
    // The third button belongs to 600103, the stage that the guide follows. A sweep is enough to
    // report its task, without a battle.
    play(R"(tap "扫荡" 3
            sent ActionId=3103 ID=1004
            expect "完成了，点击关闭"
            settle
            tap picture 60160
            refuse "完成了，点击关闭"
            refuse "偷墨小妖")");
    EXPECT_FALSE(state().getGuideZHuiZong());
    EXPECT_EQ(state().getGuideStepIndex(), 2);
}

// The reset in the first half takes the player from the sixth floor to the first. The second half
// depends on it: the guide's target 400401 is that first floor, which must be open for the hand to
// point at it.
TEST_F(AdventureTest, TheTowerPlaysSeriesAndAsksBeforeAReset) {
    CSmallSceneData::instance()->scenes = sample::tables::scenes;
    state().setAdentMapId(4004);
    // An empty history leads to the message that nobody has passed the floor.
    server.mishap(5104, {.body = replyOf(5104, CAdventTowerHisData())});
    play(R"(open tower
            expect "叠彩楼"
            settle
            tap "攻略" 1
            expect "还没有人通过"
            wait 4
            tap "加速"
            expect "不需要加速"
            wait 4
            tap "重置"
            tap "确定"
            sent ActionId=5103 DoType=1
            expect "第1层"
            wait 4
            tap picture 60160)");
    EXPECT_EQ(state().getAdentMapId(), 0);

    state().setGuideIndex(28);
    state().setGuideStoryType(4);
    state().setGuidAdentData(400401);
    open(2, 26);
    EXPECT_TRUE(handPoints());
    play(R"(tap "挑战" 1
            sent ActionId=5102 BSID=400401
            sent ActionId=3103 ID=1027)");
    EXPECT_EQ(HistoryData::instance()->battleTotal, 2);
    EXPECT_TRUE(state().backToTower);

    EXPECT_EQ(state().getGuideStoryType(), 4);
    open(2, 26);
    EXPECT_FALSE(handPoints()); // the floor is won
}

TEST_F(AdventureTest, AStoreyLeadsToATeamAndThenToItsBattle) {
    CMainSceneInfo::instance()->guideIndex = 9; // it would rather have the player found one
    open();
    // One bought attempt turns 3 into 4. The missing button for more attempts at the end shows
    // that the stage's page has given way to the team.
    play(R"(tap "组队"
            expect "今日还可挑战3次"
            settle
            tap "加次数"
            tap "确定"
            sent ActionId=8712 DoType=1
            expect "今日还可挑战4次"
            wait 4
            tap "加入" 1
            sent ActionId=8703 StoreyID=620101
            refuse "加次数")");
    open();
    play(R"(tap "组队"
            settle
            tap "创建" 1
            settle
            tap "创建"
            sent ActionId=8702 StoreyID=620101 TeamType=1
            sent ActionId=8706
            settle
            refuse "加次数")");
    // The window reads CMainSceneInfo, whose copy dates from enter. The team list is brought up to
    // date by hand, and the stage then offers its battle.
    CMainSceneInfo::instance()->teamList = player.main.teamList;
    open();
    play(R"(tap "组队"
            settle
            tap "挑战" 1
            sent ActionId=8710 SID=620101
            sent ActionId=8300)");
}

TEST_F(AdventureTest, ThePopupStepsThroughAreasAndGivesWayToASweep) {
    // The popup's text is gone while the sweep is open, and its buttons are back once the sweep is
    // closed. A battle takes the popup away for good.
    play(R"(open adventurePopup
            expect "听蝉坡"
            settle
            tap "莲影湖"
            expect "柳岸渡口"
            settle
            tap picture 60155 2
            expect "湖心岛"
            tap "扫荡" 3
            settle
            refuse "湖心岛"
            tap picture 60160
            tap "挑战" 3
            sent ActionId=5005 Param1=6002 Param2=600209
            sent ActionId=8300
            settle
            refuse "湖心岛")");
}

TEST_F(AdventureTest, PopupSweepAndStagesStayAndShowWhatThereIsAfterALostAnswer) {
    // A drop loses the answer, not the deed: the sweep has begun at the server, so the window
    // shows 停止 after the message is dismissed. The windows also keep the area, tab or floor that
    // was on show.
    for (const int action : {5005, 5007, 5102}) server.mishap(action, {.drop = true});
    play(R"(open adventurePopup
            settle
            tap "莲影湖"
            settle
            tap picture 60155 2
            tap "挑战" 3
            tap "忽 略"
            settle
            expect "湖心岛"
            tap "扫荡" 3
            settle
            tap "开始"
            tap "忽 略"
            expect "停止")");
    open();
    play(R"(tap "精英"
            settle
            tap 410 72
            expect "杜门"
            wait 0.5
            tap "挑战" 1
            tap "忽 略"
            settle
            expect "杜门")");
    open(2, 26);
    play(R"(tap 33 76
            expect "第2层"
            wait 0.5
            tap "挑战" 2
            tap "忽 略"
            settle
            expect "第2层")");

    server.mishap(5101, {.drop = true});
    open(2, 26);
    play("tap \"忽 略\"");
    // An empty mishap makes the server answer normally again, so the second look can fill the
    // tower that the lost first answer left empty.
    server.mishap(5101, {});
    lookAgain();
    play("expect \"第6层\""); // nothing was on show to stay at
}
