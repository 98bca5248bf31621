#pragma once

#include "core/data/CGeneralSceneData.h"
#include "core/game.h"
#include "world/npc/NpcScene.h"

class CCLabelExt;
struct CDramaTalkDetail;
struct CNpcCfgDetail;
struct NpcFunction;
struct StatusMessage;
struct TalkBattle;
struct TaskTalk;

/** The strip at the foot of the screen in which an NPC speaks. It greets the player or lists its tasks, and
 *  has a button for its trade; a tap above the strip closes it.
 *
 *  A chosen task begins a talk, which each tap takes one line further. A line may offer the task, lead into a
 *  battle, or hand over to the beginners' guide. */
class PopNPCSayLayer : public Layer {
public:
    static constexpr int Z = 19002;

    /** There is one at a time. It lies on the running scene if no parent is given. */
    static PopNPCSayLayer* instance(Node* parent = nullptr);
    static void freeInstance();
    /** Takes up the talk that a battle has interrupted, if there is one. */
    static void getLastTalk(NpcScene* scene, Node* parent);

    /** Without `showTasks`, an NPC that has some waits for `setTalkIndex`. */
    void setNpcId(int id, bool showTasks);
    void setFatherLayer(NpcScene* scene) { father = scene; }
    /** Goes on behind this line. The message is told when the talk ends. */
    void setTalkIndex(int lineId, const std::string& message = "");

    bool init() override;
    bool touchBegan(const Touch& touch) override;

private:
    void initBackSprite(const CNpcCfgDetail& npc);
    void initNpcTalk();
    void initNpcTask(const std::vector<CGeneralNPCTask>& tasks);
    void setSureBtn(const NpcFunction& function);

    void setTaskTalk();
    void setTaskState(const CDramaTalkDetail& line);
    void setNPCHair(int picture, const std::string& name, bool playerSpeaks);
    void showPortrait(int picture, bool playerSpeaks);
    void handOverToGuide(int index);

    void beginTalk(const TaskTalk& talk);
    void accepted(const StatusMessage& result);
    void showTasksAgain(ByteArray& packet);
    void fight(const TalkBattle& battle);

    void actionCallback(const NpcFunction& function);
    void taskCallback(int taskId);
    void acceptCallBack(int questId);
    void intoCallBack();
    void closeCallback();

    static inline Weak<PopNPCSayLayer> current;
    Weak<NpcScene> father;
    int npcId = 0;

    bool isTalking = false;
    int nextLine = 0;   // 0: none
    std::string notice; // told when the talk ends

    Weak<Node> menu;         // the tasks and the trade, until a talk begins
    Weak<Node> answers;      // accept and refuse; taps wait while they are there
    CGeneralNPCTask offered; // as the server had told it when they came
    Weak<CCLabelExt> words, speaker;
    Weak<Sprite> portrait;
    int shownPortrait = 0;
};
