/*
 * Covers tasks from the bytes on the wire, through the sample server's rules, up to the task
 * window. Action 1201 fetches the task list with one task in detail, 1202 accepts, 1203 hands in
 * and 1207 gives up. Tests on the sample call its functions directly, while those on the window
 * play scripts and look at the requests sent. Where a case needs a certain answer, it is set as a
 * mishap before the action that asks for it.
 */
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "commerce/tasks/CTaskInfoData.h"
#include "core/data/CPublicData.h"
#include "core/data/StatusMessage.h"
#include "core/data/TaskTalk.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/WorldTables.h"
#include "sample/server/tasks.h"
#include "sample/world/bundleNamed.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"
#include "tests/sample/PlayerTest.h"

namespace {

using sample::TaskState;

// The two records share their texts and lists but not their frame. In the open list each task has
// two more bytes, 02 00, and the accepted record alone has the give-up flag between the texts and
// the lists and the chain at its end. B1 04 00 00 is 0x04B1, or 1201.
TEST(TaskLayout, BothListsAreReadAsTheyAreSent) {
    const std::string texts = "07 00 00 00  02 00 73 00  02 00 64 00 ";
    const std::string lists = "01 00  02 00 74 00  05 00 00 00  03 00 00 00  01 00 EE "
                              "01 00  06 00  B1 04 00 00  02 00 00 00  02 00 6E 00  09 00 00 00  00 00 ";
    ByteArray first = packetOf("02 00  06 00 00 00 02 00 61 00 01 00  07 00 00 00 02 00 62 00 01 00 " +
                               texts + "01 00 00 00 " + lists + "04 00");
    CTaskInfoData accepted;
    readRecord(first, accepted);
    EXPECT_EQ(accepted.tasks.at(1).name, "b");
    EXPECT_EQ(std::tie(accepted.canAlwaysGiveUp, accepted.chain), std::tuple(1, 4));

    ByteArray second = packetOf(
        "02 00  06 00 00 00 02 00 61 00 01 00 02 00  07 00 00 00 02 00 62 00 01 00 02 00 " + texts + lists);
    CTaskReciveInfo open;
    readRecord(second, open);
    EXPECT_EQ(open.tasks.at(1).name, "b");

    // One set of checks does for both records because they hold the same task; only the bytes
    // around it differ.
    for (TaskDetail task : {accepted.shown, open.shown}) {
        EXPECT_EQ(std::tie(task.taskId, task.summary, task.description), std::tuple(7, "s", "d"));
        EXPECT_EQ(std::tie(task.targets.at(0).required, task.targets.at(0).reached), std::tuple(5, 3));
        const CTaskRewardInfo& reward = task.rewards.at(0);
        EXPECT_EQ(std::tie(reward.type, reward.RelevanceID, reward.amount, reward.pictureId),
                  std::tuple(6, 1201, 2, 9));
    }
    // Nothing may be left unread: a field read too short would leave bytes behind even if the
    // values above were right.
    EXPECT_EQ(first.length() + second.length(), 0);
}

using SampleTasks = PlayerTest;

// Accepting and handing in return something only when refused, so EXPECT_FALSE stands for success.
// Targets count strictly in order: 600105 is ignored until the first target is full, and the sixth
// victory doesn't lift that one above 5. The reward of 300 gold is paid for the first hand-in
// alone.
TEST_F(SampleTasks, ATaskIsAcceptedDoneStepByStepAndPaidOnce) {
    EXPECT_EQ(ask<StatusMessage>(1207, {{"QuestID", 101}}).status, 1);
    EXPECT_EQ(sample::taskState(me, 101), TaskState::Open);
    EXPECT_FALSE(sample::acceptTask(me, 101));
    EXPECT_TRUE(sample::acceptTask(me, 101));

    sample::advanceTasks(me, 600105); // not its turn yet
    for (int victory = 0; victory < 6; ++victory) sample::advanceTasks(me, 600103);
    const TaskDetail task = ask<CTaskInfoData>(1201, {{"QuestID", 101}}).shown;
    EXPECT_EQ(std::tie(task.targets.at(0).reached, task.targets.at(1).reached), std::tuple(5, 0));
    EXPECT_TRUE(sample::handInTask(me, 101));

    sample::advanceTasks(me, 600105);
    const int gold = me.main.gold;
    EXPECT_FALSE(sample::handInTask(me, 101));
    EXPECT_TRUE(sample::handInTask(me, 101));
    EXPECT_EQ(me.main.gold, gold + 300);
    EXPECT_EQ(sample::tasksAt(me, 1), std::vector{106});
}

// Runs over the whole tables, so a new quest or guide whose reward can't be resolved fails here by
// name.
TEST_F(SampleTasks, AllThatIsPromisedCanBeGiven) {
    for (const auto& quest : sample::tables::quests) {
        EXPECT_NO_THROW(sample::taskReward(quest.questId)) << quest.questName;
        EXPECT_NE(sample::taskState(me, quest.questId), TaskState::Locked) << quest.questName;
    }
    for (const auto& guide : sample::tables::guides)
        EXPECT_NO_THROW(sample::bundleNamed(guide.guideText2)) << guide.guideName;
}

class TaskTest : public GameTest {
protected:
    TaskTest() : player(enter("one")) { sample::tables::load(); }
    void open() {
        OtherUIModel::showTask();
        play("settle");
    }
    // Old windows are closed first, or find() could return a button that belongs to the previous
    // case. The answer stays set, so later openings get it too.
    void openWith(const CTaskInfoData& answer) {
        ModelUIView::closeAllModelUI();
        server.mishap(1201, {.body = replyOf(1201, answer)});
        open();
    }
    // Searches depth first and returns the first node whose whole text matches. The default root
    // is taken anew at each call, so it is the scene running at that moment. The result is null
    // when the text isn't on screen, and the callers use it at once, so the text must be there.
    static Node* find(const std::string& text, Node* node = Director::instance().runningScene()) {
        if (node->shownText() == text) return node;
        for (const Ref<Node>& child : node->children())
            if (Node* found = find(text, child.get())) return found;
        return nullptr;
    }

    sample::Player& player;
};

// A target lists what is required before what is reached: 2, 3 is done, and 2, 1 still lacks one.
// Having no targets counts as done. A single open target is enough to allow giving up, and
// canAlwaysGiveUp allows it even when all are done.
TEST_F(TaskTest, OnlyATaskThatIsNotDoneCanBeGivenUp) {
    const struct {
        bool hasTask;
        std::vector<CTaskProcessInfo> targets;
        int always;
        bool can;
    } cases[] = {
        {false, {}, 0, true},
        {true, {}, 0, false},
        {true, {{"a", 2, 3}}, 0, false},
        {true, {{"a", 2, 2}, {"b", 2, 1}}, 0, true},
        {true, {{"a", 2, 2}}, 1, true},
    };
    for (const auto& [hasTask, targets, always, can] : cases) {
        CTaskInfoData answer = {.shown = {.taskId = 7, .targets = targets}, .canAlwaysGiveUp = always};
        if (hasTask) answer.tasks = {{7, "七"}};
        openWith(answer);
        play("expect \"当前没有进行中的任务\"");
        // The text found is the button's label, so the button is its parent.
        EXPECT_EQ(static_cast<CCButton*>(find("放弃")->parent())->getState() != CCButton::Disabled, can);
    }
}

TEST_F(TaskTest, TheTaskOnShowIsTheOneGivenUp) {
    for (int questId = 103; questId <= 106; ++questId) ASSERT_FALSE(sample::acceptTask(player, questId));
    open();
    // The delimiter sc is needed because the script has )" in it, as in (0/3)", which would end a
    // plain raw string. Task 106 is on the second page, so giving up the first task by mistake
    // would show in the QuestID.
    play(R"sc(tap picture 60155 2
            sent ActionID=1201 QuestID=106
            expect "斩断拦路的老藤(0/3)"
            expect "第2环"
            settle
            tap "放弃"
            sent ActionID=1207 QuestID=106
            expect "击退偷墨的小妖(3/5)"
            expect "失窃的墨锭"
            settle)sc");

    // Accepted again at an NPC, it is asked for, and the column turns to its page.
    ASSERT_FALSE(sample::acceptTask(player, 106));
    server.mishap(1202, {.body = replyOf(1202, StatusMessage{1, "接下了"})});
    GameAction::Action1202(106, 0);
    play(R"(expect "接下了"
            sent ActionID=1201 QuestID=106
            expect "炉火将熄"
            refuse "失窃的墨锭"
            settle
            wait 4)");

    // After a refusal the message is all that happens: the tasks aren't fetched again.
    server.mishap(1207, {.body = replyOf(1207, StatusMessage{0, "不能放弃"})});
    play("tap \"放弃\"\nexpect \"不能放弃\"\nsettle");
    EXPECT_FALSE(server.sent({{"ActionID", "1201"}}));
}

// Scene 1001 has to be requested again through 5001, while 2014 must not be. There the request for
// the tasks is looked for instead.
TEST_F(TaskTest, OnlyInAHeroCityAHandInAsksForTheSceneAgain) {
    open();
    server.mishap(1203, {.body = replyOf(1203, TaskTalk{1011, "交差了"})});
    for (const auto& [scene, asks] : {std::pair{2014, false}, {1001, true}}) {
        CPublicData::instance()->setCurId(scene);
        GameAction::Action1203(101, 1);
        play("sent ActionID=1203\nexpect \"交差了\"\nsettle\nwait 4");
        // Both requests leave at once and may arrive in any order, so each scene looks for one of them.
        if (asks) {
            play("sent ActionId=5001 TransmitID=1001");
        } else {
            EXPECT_FALSE(server.sent({{"ActionId", "5001"}}));
            play("sent ActionID=1201 QuestID=0");
        }
    }
}

// The first two rewards can't be shown and must not take up a place, so 10001 starts at the left
// edge. Three fit beside each other, and 10004 starts the second row 30 lower. There is no third
// row: the other four stay beside 10004 and must end before 367.
TEST_F(TaskTest, RewardsLeaveNoGapsAndWrapOnce) {
    CTaskInfoData answer;
    answer.shown.rewards = {{6, 999999}, {9, 0, 5}};
    for (int sum = 10001; sum <= 10008; ++sum) answer.shown.rewards.push_back({1, 0, sum});
    openWith(answer);
    const Rect first = find("金币10001")->box(), fourth = find("金币10004")->box(),
               last = find("金币10008")->box();
    EXPECT_NEAR(first.x, 175, 0.5);
    EXPECT_NEAR(fourth.x, 175, 0.5);
    EXPECT_NEAR(fourth.center().y, first.center().y - 30, 0.01);
    EXPECT_EQ(last.y, fourth.y);
    EXPECT_LT(last.right(), 367) << "clear of the button";
}

// At guide index 9 the skip button comes with the task window. Once the marks have been removed,
// neither choosing another task nor closing the window may bring them back.
TEST_F(TaskTest, TheGuideMarksOnlyWhileItExplainsTasks) {
    open();
    play("refuse \"跳过\"\ntap picture 60160");
    BeginnersGuide::setGuideIndex(9);
    open();
    play(R"sc(expect "跳过"
              tap "击退偷墨的小妖(3/5)"
              wait 0.5)sc");
    BeginnersGuide::removeFlagAndArrow();
    play(R"sc(tap "湖上的账本"
              settle
              expect "捞起湿透的账页(0/3)"
              refuse "跳过" # it isn't explained twice
              tap picture 60160
              refuse "任务描述"
              refuse "跳过")sc");
}

} // namespace
