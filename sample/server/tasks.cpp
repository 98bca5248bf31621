/*
 * Moves tasks from open to running, done and handed in, and answers the requests that list them or
 * give them up. A running or done task is an entry of the player's taskList, a handed-in one an id
 * in HandedIn, and taskState works out the rest from the terms and the player's level. After a
 * victory, advanceAndPayTasks counts it, pays for what is done, sends a mail about each and then
 * fills the free places with new tasks.
 */
#include "sample/server/tasks.h"

#include "commerce/tasks/CTaskInfoData.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "core/text/strFormat.h"
#include "sample/server/mail.h"
#include "sample/world/bundleNamed.h"
#include "sample/world/tables.h"

#include <set>

namespace sample {

namespace {
struct Terms {
    int questId, npcId, minLevel;
    int16_t chain = 0; // its place among the tasks that follow from one another
};
struct HandedIn {
    std::set<int> questIds;
};
// Being in here doesn't close a task. It merely puts it into the second pass of beginNextTask.
struct GivenUp {
    std::set<int> questIds;
};
} // namespace

// The order matters: tasks begin in it, and tasksAt returns them in it. The entry for 106 reads:
// from NPC 1, from level 5 on, second in its chain.
constexpr Terms AllTerms[] = {{101, 1, 1, 1}, {102, 2, 1},    {103, 3, 20}, {104, 4, 1},
                              {105, 5, 10},   {106, 1, 5, 2}, {107, 2, 10}, {108, 3, 20}};
constexpr int QuestDone = 2;
constexpr size_t TasksAtATime = 2; // that begin by themselves

static const CQuestCfgDetail& questOf(int questId) {
    const auto* quest = findBy(tables::quests, &CQuestCfgDetail::questId, questId);
    if (!quest) throw Refusal{"没有这个任务"};
    return *quest;
}

// Null if the task isn't in the list. The pointer leads into a vector, so it must not be used
// after a task has been added or dropped.
static CMainTaskInfo* accepted(Player& player, int questId) {
    return findBy(player.main.taskList, &CMainTaskInfo::questId, questId);
}

static void drop(Player& player, int questId) {
    std::erase_if(player.main.taskList, [&](const CMainTaskInfo& task) { return task.questId == questId; });
}

/** From a text such as "找回墨锭（%d/1）". */
static CTaskProcessInfo targetOf(const CQuestCfgInfo& step) {
    const std::string& text = step.stepText;
    // The example gives the text "找回墨锭" and 1 required: std::stoi stops at the closing bracket. It
    // throws if no number follows the last slash, so each step's text needs one.
    return {.text = text.substr(0, text.find("（")), .required = std::stoi(text.substr(text.rfind('/') + 1))};
}

// --- a task's way

TaskState taskState(Player& player, int questId) {
    // The list comes first, then what was handed in, and the level last; otherwise a finished task
    // would look open again. A player of exactly minLevel may begin.
    if (const CMainTaskInfo* task = accepted(player, questId))
        return task->questState == QuestDone ? TaskState::Done : TaskState::Running;
    if (player.part<HandedIn>().questIds.contains(questId)) return TaskState::HandedIn;
    const Terms* terms = findBy(AllTerms, &Terms::questId, questId);
    return terms && terms->minLevel <= player.main.level ? TaskState::Open : TaskState::Locked;
}

std::vector<int> tasksAt(Player& player, int npcId) {
    std::vector<int> questIds;
    for (const Terms& terms : AllTerms) {
        const TaskState state = taskState(player, terms.questId);
        if (terms.npcId == npcId && state != TaskState::Locked && state != TaskState::HandedIn)
            questIds.push_back(terms.questId);
    }
    return questIds;
}

Bundle taskReward(int questId) { return bundleNamed(questOf(questId).questText3); }

Lack acceptTask(Player& player, int questId) {
    // This also refuses tasks that are running, done or handed in, so a task can't stand in the
    // list twice.
    if (taskState(player, questId) != TaskState::Open) return {"现在不能接取这个任务"};
    player.main.taskList.push_back({.questId = questId, .stepId = questOf(questId).steps.front().stepId});
    return {};
}

// A victory counts at most once for each task, and for the step it is at now. Where it completes a
// step, the next one starts from nothing, even if it has the same stage.
std::vector<int> advanceTasks(Player& player, int stageId) {
    std::vector<int> done;
    for (CMainTaskInfo& task : player.main.taskList) {
        const auto& steps = questOf(task.questId).steps;
        const auto* step = findBy(steps, &CQuestCfgInfo::stepId, task.stepId);
        if (task.questState == QuestDone || !step || step->stepValue4 != stageId) continue;
        // For a step that requires 3, the first two victories end here and the third goes on.
        if (++task.progress < targetOf(*step).required) continue;
        if (step != &steps.back()) {
            // Building the entry anew also resets the progress.
            task = {.questId = task.questId, .stepId = std::next(step)->stepId};
            continue;
        }
        task.questState = QuestDone;
        done.push_back(task.questId);
    }
    return done;
}

Lack handInTask(Player& player, int questId) {
    if (taskState(player, questId) != TaskState::Done) return {"任务还没有完成"};
    // The task leaves the list and is marked before the reward is given. Without the mark,
    // taskState would call it open again and it could be earned twice.
    drop(player, questId);
    player.part<HandedIn>().questIds.insert(questId);
    give(player, taskReward(questId));
    return {};
}

/** What was given up comes last. */
static void beginNextTask(Player& player) {
    const std::set<int>& givenUp = player.part<GivenUp>().questIds;
    for (const bool again : {false, true})
        for (const Terms& terms : AllTerms)
            if (player.main.taskList.size() < TasksAtATime && givenUp.contains(terms.questId) == again)
                (void)acceptTask(player, terms.questId); // unless it isn't open
}

void advanceAndPayTasks(Player& player, int stageId) {
    // advanceTasks gives a list of ids of its own, so handInTask may take entries out of taskList
    // while this loop runs.
    for (const int questId : advanceTasks(player, stageId)) {
        (void)handInTask(player, questId);
        const std::string name = "“" + questOf(questId).questName + "”";
        deliver(player, {.theme = "任务完成",
                         .content = name + "已经完成，获得" + taskReward(questId).text() + "。"});
    }
    // This happens after each victory, even if no task was done, so that tasks opened by a new
    // level can begin.
    beginNextTask(player);
}

// --- the lists

static std::vector<CTaskRewardInfo> rewardRows(const Bundle& reward) {
    constexpr int16_t Gold = 1, RoleExp = 3, Goods = 5, OfficePoints = 7;
    std::vector<CTaskRewardInfo> rows;
    // Sums of zero get no row, while goods get one row for each kind.
    for (const auto& [type, sum] :
         {std::pair{Gold, reward.gold}, {RoleExp, reward.experience}, {OfficePoints, reward.merit}})
        if (sum) rows.push_back({.type = type, .amount = int32_t(sum)});
    for (const auto& [goodsId, count] : reward.goods)
        rows.push_back({Goods, goodsId, count, rowOfGoods(goodsId).goodsName, rowOfGoods(goodsId).goodsIcon});
    return rows;
}

/** Of the task that is asked for, or else of the list's first. */
template <class Names>
static TaskDetail detailOf(const Names& names, const Request& request) {
    if (names.empty()) return {};
    const auto* asked = findBy(names, &Names::value_type::taskId, request.number("QuestID"));
    const CQuestCfgDetail& quest = questOf(asked ? asked->taskId : names.front().taskId);
    TaskDetail detail = {.taskId = quest.questId,
                         .summary = quest.questText1,
                         .description = quest.questText2,
                         .rewards = rewardRows(taskReward(quest.questId))};
    const CMainTaskInfo* task = accepted(playerOf(request), quest.questId);
    // Relies on step ids that rise along the task. If a task is at step 2 with a progress of 1,
    // step 1 shows as complete, step 2 shows 1, and later steps show nothing reached. Once it is
    // done, all of its steps show as complete.
    for (const CQuestCfgInfo& step : quest.steps) {
        CTaskProcessInfo& target = detail.targets.emplace_back(targetOf(step));
        if (task && step.stepId == task->stepId) target.reached = task->progress;
        if (task && (step.stepId < task->stepId || task->questState == QuestDone))
            target.reached = target.required;
    }
    return detail;
}

static CTaskInfoData acceptedTasks(const Request& request) {
    CTaskInfoData answer;
    for (const CMainTaskInfo& task : playerOf(request).main.taskList)
        answer.tasks.push_back({task.questId, questOf(task.questId).questName});
    answer.shown = detailOf(answer.tasks, request);
    if (const Terms* terms = findBy(AllTerms, &Terms::questId, answer.shown.taskId))
        answer.chain = terms->chain;
    return answer;
}

/** All that are to come, and from which level on. */
static CTaskReciveInfo openTasks(const Request& request) {
    CTaskReciveInfo answer;
    for (const CQuestCfgDetail& quest : tables::quests)
        if (taskState(playerOf(request), quest.questId) <= TaskState::Open)
            answer.tasks.push_back({quest.questId, quest.questName});
    answer.shown = detailOf(answer.tasks, request);
    if (const Terms* terms = findBy(AllTerms, &Terms::questId, answer.shown.taskId))
        answer.shown.description += strFormat("\n%d级起，手头有空就会开始。", terms->minLevel);
    return answer;
}

static StatusMessage giveUp(const Request& request) {
    Player& player = playerOf(request);
    const int questId = request.number("QuestID");
    // A task that is done can't be given up, as its reward is still waiting.
    if (taskState(player, questId) != TaskState::Running) return {0, "没有可以放弃的任务"};
    // Nothing new begins here; the place is filled after the next victory. The task itself is open
    // again at once.
    drop(player, questId);
    player.part<GivenUp>().questIds.insert(questId);
    return {1, ""};
}

static const Answer answers[] = {{1201, acceptedTasks}, {1206, openTasks}, {1207, giveUp}};

} // namespace sample
