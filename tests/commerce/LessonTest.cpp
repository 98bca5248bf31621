/*
 * Interrupts lessons halfway and checks that nothing keeps the screen marked or blocked
 * afterwards. begin() starts a lesson from the sample table and follows its marks up to a given
 * tip; the test then skips, closes windows, loses an answer or takes away what the lesson needs.
 * Marks can sit in BeginnersGuide or in TaskTab, so the checks for a free screen ask both. Action
 * 3102 with the lesson's id is the report that it was learnt.
 */
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/TaskTab.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "commerce/tasks/lessons.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/findBy.h"
#include "core/requests/ItemRequests.h"
#include "core/tables/InterfaceTables.h"
#include "core/text/strFormat.h"
#include "heroes/souls/records.h"
#include "items/UseResult.h"
#include "sample/world/belongings.h"
#include "sample/world/stages.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** What can happen in the middle of a lesson. The whole road without any of it is "first-hour.play". */
class LessonTest : public GameTest {
protected:
    LessonTest() : player(sample::rolesOf("one").front()) {
        start("one");
        play("include shared/login.play");
    }
    /** Up to the mark with this tip. */
    void begin(int index, const char* tip) {
        // Loops begin one lesson after another, so what is left of the last one has to go first.
        resetLessons();
        // The index must belong to a row of the sample guides, since the result is dereferenced at
        // once.
        const auto& lesson = *findBy(sample::tables::guides, &CBeginGuidInfo::guideId, index + FirstGuideId);
        isTracked(lesson) ? trackLesson(lesson) : beginGuiderLayer(lesson);
        play(strFormat("follow \"%s\"", tip));
    }
    static std::optional<GuideMark> mark() { return BeginnersGuide::find()->mark(); }
    void pressMark() {
        // A failed assertion leaves only this helper; the steps of the calling test still run.
        ASSERT_TRUE(mark());
        play(
            strFormat("tap %d %d\nsettle", int(mark()->control.center().x), int(mark()->control.center().y)));
    }
    void emptyBag() {
        sample::Stacks& stacks = sample::stacksOf(player);
        // Takes each stack by its whole count, so nothing of it is left for a lesson to use.
        for (sample::Stack* goods : stacks.in(sample::Container::Bag)) stacks.take(*goods, goods->count);
    }
    void closeWindows() {
        // Works on a copy of the children, as a dismissal may change the scene's own list during
        // the loop.
        const auto children = Director::instance().runningScene()->children();
        for (const Ref<Node>& child : std::vector(children.begin(), children.end()))
            if (auto* window = dynamic_cast<CCModalLayer*>(child.get())) window->dimiss();
    }
    /** Nothing is marked but the handbook, perhaps, and that opens. */
    void expectFreeCity() {
        // Opening and closing the handbook proves that taps reach the city again, and leaves no
        // window behind for the next turn of a loop.
        play("wait 0.5\ntap \"英雄手册\"\nsettle\nexpect \"全部\"\ntap picture 60160\nwait 0.5\nrefuse "
             "\"全部\"");
        EXPECT_FALSE(mark() || TaskTab::mark());
    }

    sample::Player& player;
};

/** A lesson, the tip of a mark in its middle, and the request that a press there sends. */
constexpr struct {
    int index;
    const char* tip;
    // Used where an answer gets lost: it is the action whose reply is dropped just before the mark
    // is pressed.
    int action;
} Middles[] = {
    {6, "看看英雄的天资", 5401}, {9, "看看谁会回应你", 8601}, {13, "多开一个位置", 1302},
    {20, "点击确定", 2013},      {21, "排名越高", 8403},      {25, "再回英雄手册", 1102},
    {46, "献上祭品", 3702},
};

TEST_F(LessonTest, SkippingLeavesTheScreenFree) {
    for (const auto& [index, tip, action] : Middles) {
        SCOPED_TRACE(index);
        begin(index, tip);
        play(strFormat("tap \"跳过\"\nsent ActionId=3102 ID=%d\nsettle", index + FirstGuideId));
        EXPECT_FALSE(mark());
        closeWindows();
        // Asked a second time, because closing the windows brings the city back into view and
        // could bring a mark with it.
        EXPECT_FALSE(mark());
        expectFreeCity();
    }
}

TEST_F(LessonTest, AMarkGoesWithItsWindow) {
    for (const auto& [index, tip, action] : Middles) {
        SCOPED_TRACE(index);
        begin(index, tip);
        closeWindows();
        expectFreeCity();
    }
}

TEST_F(LessonTest, ALostAnswerLeavesTheScreenFree) {
    for (const auto& [index, tip, action] : Middles) {
        SCOPED_TRACE(index);
        begin(index, tip);
        // Set only after the tip is reached, so that the way there goes undisturbed and the loss
        // hits the request of the press itself.
        server.mishap(action, {.drop = true});
        pressMark();
        // The lesson may go on with what has come of it.
        play("tap \"忽 略\"\nwait 0.5\nsettle\nrefuse \"忽 略\"\nrefuse \"" + std::string(tip) + "\"");
        closeWindows();
        expectFreeCity();
    }
}

TEST_F(LessonTest, OneThatBeginsAsTheLineComesBackKeepsItsMarksAndIsReported) {
    for (const int index :
         {16, 33}) { // the one marks a cell of a list, the other is learnt as its page opens
        SCOPED_TRACE(index);
        server.mishap(0, {.drop = true});
        GameAction::Action2003(1);
        play("tap \"忽 略\"\nsettle\ntap \"忽 略\"\nsettle");
        // The line has to work again before the lesson begins, right behind the two dismissed
        // messages; otherwise the report checked below would be lost too.
        server.mishap(0, {});
        begin(index, "可领奖");
        play(strFormat("sent ActionId=3102 ID=%d", index + FirstGuideId));
        closeWindows();
    }
}

TEST_F(LessonTest, WhoseCardIsRefusedMayLeafThroughTheBag) {
    // The forged refusal takes the place of the card's effect. The lesson must show its text and
    // then let go of the bag, whose next page is opened to prove it.
    server.mishap(2002, {.body = replyOf(2002, CardUseResult{0, 0, "名额已满"})});
    begin(12, "名额已满");
    play("wait 4\ntap picture 60155 1\nsettle\nexpect \"铁矿石\"");
}

TEST_F(LessonTest, OneThatIsLeftLeadsNobodyOn) {
    constexpr const char *Building = "tap \"演武场\"\nexpect \"演武场 Lv.\"",
                         *Bag = "tap picture 60051\nsettle\nexpect \"全修\"",
                         *Travel = "tap \"霜叶城\"\nsettle\nexpect \"醉枫轩\"";
    // Every case leaves a lesson at its tip and then walks through a door that the lesson might
    // have used: a building, the bag or another city. Nothing there may be marked.
    constexpr struct {
        int index;
        const char *tip, *next;
    } cases[] = {
        {47, "点击进入", Building},     {10, "佩戴元神", Building},   {10, "佩戴元神", Bag},
        {25, "再回英雄手册", Building}, {16, "点击百炼坊", Building}, {16, "点击百炼坊", Travel},
    };
    for (const auto& [index, tip, next] : cases) {
        // The next step is part of the trace because lessons 10 and 16 occur twice.
        SCOPED_TRACE(std::to_string(index) + next);
        begin(index, tip);
        closeWindows();
        Notifications::instance().post("ALERT_WILL_SHOW"); // as the network's message does
        play(std::string("wait 0.5\n") + next + "\nsettle");
        EXPECT_FALSE(mark() || TaskTab::mark());
        EXPECT_FALSE(CPublicData::instance()->getIsBeginGuider());
        closeWindows();
    }
}

TEST_F(LessonTest, WhatIsDoneAlreadyCountsAsLearnt) {
    emptyBag(); // the card is used
    // With these stages passed in advance, the lessons that ask for them find their work done.
    player.part<sample::Progress>().passed.insert({400401, 610101});
    begin(26, "可领奖"); // now the ring wants a rest
    closeWindows();
    for (const int index : {26, 12, 46, 28, 41}) {
        SCOPED_TRACE(index);
        if (index == 46) RECUITCARD = 40051;
        // Draws off every report recorded so far, so that the check after begin() can be met only
        // by a new one.
        while (server.sent({{"ActionId", "3102"}})) {
        }
        begin(index, "可领奖");
        play(strFormat("sent ActionId=3102 ID=%d", index + FirstGuideId));
        closeWindows();
    }
}

TEST_F(LessonTest, NothingIsMarkedBehindAPageWhoseLessonWasSkipped) {
    player.part<sample::Progress>().passed.insert(610101);
    begin(41, "完成了，点击");
    // Skipping comes first and closing the page second; the scene that reappears must not take up
    // the lesson again.
    play("tap \"跳过\"\nsettle\ntap picture 60160\nwait 1");
    EXPECT_FALSE(mark());
}

TEST_F(LessonTest, WhatCannotBeDoneSaysSoAndEnds) {
    emptyBag();
    begin(42, "没有魔法石");
    closeWindows();
    expectFreeCity();
    // No level in the sample reaches 99 here, so every button is locked. The scene is replaced
    // afterwards to build the city from the changed table, and the tip must name that level.
    for (CButtonCfgDetail& button : CButtonCfgData::instance()->buttons) button.unlockLevel = 99;
    MainSceneController::instance()->replaceMainScene(CMainSceneInfo::instance()->mainSceneId, true);
    begin(28, "99级");
    closeWindows();
    expectFreeCity();
}

TEST_F(LessonTest, AMarkStepsAsideForAMessage) {
    begin(9, "看看谁会回应你");
    // The alert stands in front of the marked control, so the tip has to vanish while it is open
    // and return once it is confirmed.
    CCAlertLayer::alert()->initSureBtn();
    play("wait 0.1\nrefuse \"看看谁会回应你\"\ntap \"确定\"\nexpect \"看看谁会回应你\"");
}

TEST_F(LessonTest, AfterADefeatTheStageIsMarkedAgainAndNothingIsPaid) {
    // A single new hero is left to lose the fight. The stage is also taken out of the passed ones,
    // so that no earlier victory can earn the reward the handbook must not show.
    sample::heroesOf(player).resize(1);
    sample::heroesOf(player).front() = sample::newHero(101);
    player.part<sample::Progress>().passed.erase(600206);
    begin(40, "回放");
    play(R"(tap "确定"
            settle
            expect "继续前进"
            tap picture 60160
            wait 0.5
            tap "英雄手册"
            settle
            refuse "可领奖"
            tap picture 60160)");
    expectFreeCity();
}

TEST_F(LessonTest, TheLessonOfSoulsGoesToTheAltarAndBack) {
    sample::Stacks& stacks = sample::stacksOf(player);
    // Without a soul in store the lesson cannot start with wearing one and has to fetch it at the
    // altar first.
    for (sample::Stack* soul : stacks.in(sample::Container::Souls)) stacks.take(*soul, soul->count);
    begin(10, "求得一个元神");
    play("follow \"可领奖\"\nsent ActionId=8601\nexpect \"神与意合\"");
}

TEST_F(LessonTest, AHuntThatIsFreeOrRefusedEndsTheGuideButNotTheLesson) {
    // A hunt reported as free ends the guide at this tip.
    server.mishap(8602, {.body = replyOf(8602, HuntInfo{.freeHunts = 1})});
    begin(9, "开始祈灵");
    EXPECT_FALSE(mark());
    closeWindows();

    // The forged answer is lifted so that the next hunt has a price again; with no gold the guide
    // then ends on the message about it.
    server.mishap(8602, {});
    const int gold = std::exchange(player.main.gold, 0);
    begin(9, "金币不足");
    EXPECT_FALSE(mark());
    closeWindows();

    // With the gold given back the same lesson must run to its reward, which shows that neither
    // ending counted as learnt.
    player.main.gold = gold;
    begin(9, "可领奖");
    play("expect \"九色之灵\"");
}

} // namespace
