#pragma once

#include "sample/world/belongings.h"

/** The tasks of table 9040. An NPC gives one, victories at its stages do it, and the same NPC pays for it. For a
 *  player who never meets one, tasks begin by themselves, and are paid for as soon as they are done.
 *  Those that a player has accepted stand in `player.main.taskList`. */
namespace sample {

enum class TaskState { Locked, Open, Running, Done, HandedIn };

/** An unknown task is locked. */
TaskState taskState(Player& player, int questId);
/** The tasks that this NPC offers to the player or waits for, in the order of the table. */
std::vector<int> tasksAt(Player& player, int npcId);
Bundle taskReward(int questId);

/** Of an open task. */
Lack acceptTask(Player& player, int questId);
/** The player has won at this stage. Gives the tasks that are done now; they wait for their NPC. */
std::vector<int> advanceTasks(Player& player, int stageId);
/** The same out in the world, where no NPC has to be met. */
void advanceAndPayTasks(Player& player, int stageId);
/** Of one that is done: gives its reward. */
Lack handInTask(Player& player, int questId);

} // namespace sample
