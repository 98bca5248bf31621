/*
 * Lets a player see who is in a scene, talk about a task, accept it, fight for it, and redeem gift
 * codes. The task's state decides the course: an open one is offered, a running one may need a
 * battle, and any further talk tries to hand it in. The task functions keep that state; what is
 * stored here is the set of codes each player has used.
 */
#include "core/data/CGeneralSceneData.h"
#include "core/data/StatusMessage.h"
#include "core/data/TaskTalk.h"
#include "core/findBy.h"
#include "sample/server/tasks.h"
#include "sample/world/stages.h"
#include "sample/world/tables.h"
#include "world/npc/TalkBattle.h"

/** Talks with NPCs about their tasks, and the gift codes that one of them takes. */
namespace sample {

/** All NPCs can be met in every scene. */
static CGeneralSceneData peopleOfScene(const Request& request) {
    constexpr int LastFixedScene = 7;
    const int sceneId = request.number("TransmitID");
    // Scenes up to 7 pass without a look-up; from 8 on, the id must be in the table.
    if (sceneId > LastFixedScene && !findBy(tables::scenes, &CSmallSceneDetail::sceneId, sceneId))
        return {.message = "画卷里还没有这个地方"};
    Player& player = playerOf(request);
    CGeneralSceneData scene = {.status = 1};
    for (const CNpcCfgDetail& npc : tables::npcs) {
        scene.npcs.push_back({npc.npcId});
        for (const int questId : tasksAt(player, npc.npcId)) {
            const TaskState state = taskState(player, questId);
            const char* note = state == TaskState::Open   ? "（可接取）"
                               : state == TaskState::Done ? "（已完成）"
                                                          : "（进行中）";
            // The quest must have a row in tables::quests, since its name is read straight from
            // it.
            const std::string& name = findBy(tables::quests, &CQuestCfgDetail::questId, questId)->questName;
            scene.npcs.back().tasks.push_back({questId, name + note, uint8_t(state)});
        }
    }
    return scene;
}

/** How the lines are numbered stands with them, in sample/world/WorldTables.cpp. */
static TaskTalk talkAbout(const Request& request) {
    Player& player = playerOf(request);
    const int questId = request.number("QuestID"), npcId = request.number("NpcID");
    if (!std::ranges::count(tasksAt(player, npcId), questId)) return {0, "这里没有这个任务"};
    const int offer = questId * 10 + 1, meanwhile = questId * 10 + 5;
    const int reminder = npcId * 10 + 1, thanks = npcId * 10 + 2;
    if (taskState(player, questId) == TaskState::Open) return {offer};
    // An empty result means that the task was handed in, so the talk itself is what completes it.
    if (!handInTask(player, questId)) return {thanks, "任务完成，获得" + taskReward(questId).text()};
    return {findBy(tables::dialogues, &CDramaTalkDetail::dramaId, meanwhile) ? meanwhile : reminder};
}

static StatusMessage accept(const Request& request) {
    if (auto lack = acceptTask(playerOf(request), request.number("QuestID"))) return {0, lack.message};
    return {1, ""};
}

// The stage must belong to the current step of a running task. Once the task is done this fails,
// so its battle can't be fought again.
static bool isWantedByTask(Player& player, int stageId) {
    return std::ranges::any_of(player.main.taskList, [&](const CMainTaskInfo& task) {
        const auto& steps = findBy(tables::quests, &CQuestCfgDetail::questId, task.questId)->steps;
        const auto* step = findBy(steps, &CQuestCfgInfo::stepId, task.stepId);
        return step && step->stepValue4 == stageId && taskState(player, task.questId) == TaskState::Running;
    });
}

/** The enemies of a stage come to the player. A victory counts for the task, and for nothing else. */
static TalkBattle battleOfTalk(const Request& request) {
    Player& player = playerOf(request);
    const int stageId = request.number("Data");
    if (!isWantedByTask(player, stageId)) return {};
    // The battle is decided here at once, and the reply carries its id. A defeat leaves the task
    // as it was, so the player can try again.
    const Outcome outcome = fight(lineupOf(player), stageOf(stageId).enemies());
    if (outcome.isWon) advanceTasks(player, stageId);
    return {outcome.battleId};
}

// --- gift codes

namespace {
struct UsedCodes {
    std::set<std::string> codes;
};
} // namespace

const std::map<std::string, Bundle> Gifts = {{"DANQING", {.gold = 8888, .goods = {{40042, 2}}}},
                                             {"HUAJUAN9", {.premium = 99}}};

static StatusMessage redeem(const Request& request) {
    Player& player = playerOf(request);
    const auto gift = Gifts.find(request.text("KEY"));
    if (gift == Gifts.end()) return {0, "没有这个礼包码"};
    // insert gives false for a code already in the set, so one call both checks and records the
    // use, before anything is given.
    if (!player.part<UsedCodes>().codes.insert(gift->first).second) return {0, "这个礼包码已经用过了"};
    give(player, gift->second);
    return {1, "获得" + gift->second.text()};
}

static const Answer answers[] = {
    {1202, accept}, {1203, talkAbout}, {1204, battleOfTalk}, {3301, redeem}, {5001, peopleOfScene}};

} // namespace sample
