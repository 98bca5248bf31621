#pragma once

#include "core/net/wire.h"

/** One of a task's targets. */
struct CTaskProcessInfo {
    std::string text;
    int32_t required = 0, reached = 0;
    auto wire() { return std::tie(text, required, reached); }
};

struct CTaskRewardInfo {
    int16_t type = 0;        // GameUIs/goods/rewardNode.h
    int32_t RelevanceID = 0; // the goods or the skill
    int32_t amount = 0;
    std::string name;
    int32_t pictureId = 0;
    auto wire() { return std::tie(type, RelevanceID, amount, name, pictureId); }
};

/** The one task that each list tells at length. */
struct TaskDetail {
    int32_t taskId = 0;
    std::string summary, description;
    std::vector<CTaskProcessInfo> targets;
    std::vector<CTaskRewardInfo> rewards;
    auto wire() { return std::tie(taskId, summary, description, targets, rewards); }
};

struct CTaskInfoDetail {
    int32_t taskId = 0;
    std::string name;
    int16_t keptShort = 0;
    auto wire() { return std::tie(taskId, name, keptShort); }
};

/** Reply 1201: the tasks that the player has accepted. */
struct CTaskInfoData {
    std::vector<CTaskInfoDetail> tasks;
    TaskDetail shown;
    int32_t canAlwaysGiveUp = 0; // also when it is done
    int16_t chain = 0;           // its place in a chain of tasks; 0: it is in none
    void wire(auto& field) {
        field(untailed(tasks), shown.taskId, shown.summary, shown.description, canAlwaysGiveUp, shown.targets,
              shown.rewards, chain);
    }
};

struct CTaskReceiveList {
    int32_t taskId = 0;
    std::string name;
    int16_t keptShort1 = 0, keptShort2 = 0;
    auto wire() { return std::tie(taskId, name, keptShort1, keptShort2); }
};

/** Reply 1206: the tasks that are to be had. */
struct CTaskReciveInfo {
    std::vector<CTaskReceiveList> tasks;
    TaskDetail shown;
    void wire(auto& field) { field(untailed(tasks), shown); }
};
