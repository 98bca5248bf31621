/*
 * Plays the handbook window and the lessons it starts through scripted taps, then judges them by
 * the requests the sample server got and by the state in CPublicData. The fixture logs account
 * "one" in for each test. Rows come either from the sample server or from a reply forged by
 * openWith, which must be set before the window opens and asks with action 3100. Lessons, windows
 * and the current interface outlive a loop's turn, so closeAll clears all three between cases.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/ModelLayer.h"
#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/Windows.h"
#include "commerce/tasks/CTaskGuidInfoData.h"
#include "commerce/tasks/lessons.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "core/requests/CommerceRequests.h"
#include "core/text/strFormat.h"
#include "sample/world/stages.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

#include <fstream>

namespace {

/** A player of level 35 in their city. */
class HandbookTest : public GameTest {
protected:
    HandbookTest() : player(sample::rolesOf("one").front()) {
        start("one");
        play("include shared/login.play");
    }
    void open() { play("open handbook\nsettle"); }
    // The windows are closed first, so that open() builds a new one that has to ask for the forged
    // tasks.
    void openWith(std::vector<CTaskGuidInfoDetail> tasks) {
        closeAll();
        server.mishap(3100, {.body = replyOf(3100, CTaskGuidInfoData{0, 1, 0, tasks})});
        open();
    }
    void closeAll() {
        resetLessons();
        // The children are copied beforehand, because a dismissed window may leave the scene's
        // list while the loop runs; the copied Refs also keep each window alive until its turn is
        // over.
        for (const Ref<Node>& child : std::vector(scene().children().begin(), scene().children().end()))
            if (auto* window = dynamic_cast<CCModalLayer*>(child.get())) window->dimiss();
        // Without this a case that opens nothing would find the page of the case before it.
        state().setCurInterface({});
    }
    /** False without a mark. */
    bool tapMark() {
        // A mark is known only by its depth among the scene's direct children. The function
        // returns right after the tap, as the script may have changed the list being walked.
        for (const Ref<Node>& child : scene().children())
            if (child->z() == SceneZ::GuideGlow) {
                const Point place = child->position();
                play(strFormat("wait 0.4\ntap %d %d\nsettle", int(place.x), int(place.y)));
                return true;
            }
        return false;
    }
    static Node& scene() { return *Director::instance().runningScene(); }
    static CPublicData& state() { return *CPublicData::instance(); }

    sample::Player& player;
};

// The ticked box stands for OptionType=3 and the cleared one for 0. The choice has to survive a
// reopening, and a file that holds no valid choice has to give 3 again.
TEST_F(HandbookTest, TheBoxIsKeptInItsFile) {
    const std::string file = Files::instance().writableFolder() + "GuideOptionType.bin";
    open();
    play(R"(sent ActionId=3100 PageSize=5 PageIndex=0 OptionType=3
            tap picture 60155 2
            sent ActionId=3100 PageIndex=1 OptionType=3
            settle
            tap "全部"
            sent ActionId=3100 PageIndex=0 OptionType=0
            settle
            tap picture 60160)");
    // The string is built by length, since a literal "\0" would compare as an empty text.
    EXPECT_EQ(Files::instance().read(file), std::string(1, '\0'));
    open();
    play("sent ActionId=3100 OptionType=0\ntap picture 60160");
    for (const char* content : {"", "\7"}) {
        // The unnamed stream is closed at the end of this statement, so the content is on disk
        // before the window reads it.
        std::ofstream(file) << content;
        open();
        play("sent ActionId=3100 OptionType=3\ntap picture 60160");
    }
}

TEST_F(HandbookTest, ARowTellsItsStateAndAnUnknownOneCostsOnlyItself) {
    const struct {
        CTaskGuidInfoDetail task;
        const char *state, *button;
    } cases[] = {
        {{1003, 0}, "6级开启(未完成)", "引导"},
        {{1003, 1}, "6级开启(可领奖)", "领取"},
        {{1003, 2}, "6级开启(已领取)", "已领取"},
        {{1030, 3}, "13级开启(未完成)", "追踪"},
        {{1040, 0}, "历练中", "追踪"},
        {{1040, 3}, "未完成", "追踪"},
    };
    for (const auto& [task, text, button] : cases) {
        // The row with id 4711 goes along in every case; the known row must still be shown and
        // answer its button.
        openWith({task, {4711, 1}});
        play(strFormat("expect \"%s\"\ntap \"%s\"\nsettle", text, button));
        // Only state 1 may claim: {1003, 1} sends 3101, while the button of {1003, 2} says that it
        // is claimed and sends nothing.
        EXPECT_EQ(server.sent({{"ActionId", "3101"}}), task.state == 1) << text;
        EXPECT_EQ(state().getIsBeginGuider(), button == std::string("引导")) << text;
        // The window of adventures keeps the flag to itself until the challenge.
        const bool tracks = state().getGuideZHuiZong() || state().getCurInterface().page == 5002;
        EXPECT_EQ(tracks, button == std::string("追踪")) << text;
    }
}

TEST_F(HandbookTest, AStagesRewardIsGivenOnceAndOnlyForAVictory) {
    std::set<int>& passed = player.part<sample::Progress>().passed;
    passed.erase(600101);
    GameAction::Action3102(1000);
    openWith({{1000, 1}});
    // Taken before the first of three claims, so the final sum of 500 more proves that the refused
    // first and third paid nothing.
    const int gold = player.main.gold;
    play("tap \"领取\"\nexpect \"还没有可以领取的奖励\"\nsettle\nwait 4");
    passed.insert(600101);
    play(R"(tap "领取"
            expect "获得500金币"
            sent ActionId=1005
            settle
            wait 4
            tap "领取"
            expect "还没有可以领取的奖励")");
    EXPECT_EQ(player.main.gold, gold + 500);
}

TEST_F(HandbookTest, EveryGuideBeginsWithAMarkThatLeadsToItsWindow) {
    // Each entry lists lesson indexes and the page that the first mark must open; FirstGuideId is
    // added to get the guide's id.
    const std::pair<std::vector<int>, int> windows[] = {
        {{1, 3, 5, 7, 11, 15, 17, 24, 27, 35, 36, 37, 38, 39, 40, 41}, 5002},
        {{4, 16, 18, 25, 29}, 5003},
        {{9}, 5004},
        {{19, 21, 26}, 5001},
        {{2}, 4},
        {{6, 10, 12, 20, 22, 23}, 2},
        {{13, 14, 30}, 25},
        {{42}, 6},
        {{8}, 10},
        {{28}, 26},
    };
    const auto begin = [this](int index) {
        closeAll();
        beginGuiderLayer({.guideId = index + FirstGuideId, .guideTaskType = 2, .guideBattleAreaId = 5003});
    };
    for (const auto& [indexes, window] : windows)
        for (int index : indexes) {
            begin(index);
            // Stops the whole test, since without a tapped mark the page below would say nothing
            // about this lesson.
            ASSERT_TRUE(tapMark()) << index;
            EXPECT_EQ(state().getCurInterface().page, window) << index;
        }
    for (const auto& [index, building] :
         {std::pair{31, 5002}, {32, 5003}, {33, 5004}, {34, 5001}, {43, 5005}, {47, 5003}}) {
        begin(index);
        // Lesson 47 asks for its building without any mark, so its request must be there although
        // nothing was tapped; the other five need the tap.
        EXPECT_EQ(tapMark(), index != 47);
        play(strFormat("sent ActionId=5701 BuildID=%d\nsettle", building));
    }
    begin(44);
    EXPECT_FALSE(tapMark());
    begin(46);
    play("expect \"点击召唤\"");
    tapMark();
    play("expect \"点击进入\"");
}

TEST_F(HandbookTest, AStoryChoosesItsWindowAndTab) {
    const struct {
        // The guide id is the same throughout, so type and story alone decide. Type 1 with story 2
        // and type 3 with story 2 both give page 5002, tab 1, whereas story 0 opens nothing and
        // leaves the page at 0.
        int taskType, story, window, tab;
    } cases[] = {{1, 1, 5002, 0}, {1, 2, 5002, 1}, {3, 2, 5002, 1},
                 {3, 3, 5002, 2}, {3, 4, 26, 0},   {3, 0, 0, 0}};
    for (const auto& [taskType, story, window, tab] : cases) {
        closeAll();
        const CBeginGuidInfo lesson = {
            .guideId = 47 + FirstGuideId, .guideTaskType = taskType, .guideStoryType = uint8_t(story)};
        isTracked(lesson) ? trackLesson(lesson) : beginGuiderLayer(lesson);
        play("settle");
        EXPECT_EQ(state().getCurInterface().page, window) << story;
        EXPECT_EQ(state().getCurInterface().tabIndex, tab) << story;
    }
}

TEST_F(HandbookTest, WithoutItsBuildingALessonDoesNotBegin) {
    // Moves the player to another city before the handbook is opened. The tap on the guide button
    // then closes the handbook, but must leave neither a mark nor the flag of a begun guide.
    MainSceneController::instance()->replaceMainScene(2015, true);
    play("settle");
    openWith({{1003, 0}});
    play("tap \"引导\"\nrefuse \"英 雄 手 册\"");
    EXPECT_FALSE(tapMark());
    EXPECT_FALSE(state().getIsBeginGuider());
}

} // namespace
