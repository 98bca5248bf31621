#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/TopicColumn.h"
#include "commerce/tasks/CTaskInfoData.h"
#include "core/net/Sent.h"

/** Tasks by name at the left, and the chosen one at the right: what it is about, how far its targets are, and
 *  what it brings. They are accepted and handed in at NPCs; the page follows that while it is shown. */
class TaskPage : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { request(shownId); }
    void cmdHandle(ByteArray* packet) override;

protected:
    /** `noTaskKey` is what the page says while there is no summary. */
    explicit TaskPage(const char* noTaskKey) : noTaskKey(noTaskKey) {}

    /** Sends for the list and this task's detail; with 0 the server chooses. */
    virtual Sent request(int taskId) = 0;
    template <class Answer>
    void showTasks(const Answer& answer) {
        std::vector<std::string> titles;
        taskIds.clear();
        for (const auto& task : answer.tasks) {
            taskIds.push_back(task.taskId);
            titles.push_back(task.name);
        }
        names->setTitles(std::move(titles));
        showDetail(answer.shown);
    }
    static void tell(const char* titleKey, const std::string& message);

    int shownId = 0, givenUpId = 0;
    Weak<Label> description, firstTarget;

private:
    void showDetail(const TaskDetail& task);
    void showTargets(const std::vector<CTaskProcessInfo>& targets);
    void showRewards(const std::vector<CTaskRewardInfo>& rewards);
    void markShown();
    void accepted(const StatusMessage& result);
    void handedIn(const std::string& message);

    void choose(int place);

    const char* noTaskKey;
    std::vector<int> taskIds;
    Weak<TopicColumn> names;
    Weak<Label> summary, targetHeader;
    Weak<Node> lines; // targets and rewards
};

/** The accepted tasks. One that isn't done can be given up. */
class TaskModal : public TaskPage {
public:
    static TaskModal* create() { return make<TaskModal>(); }
    TaskModal() : TaskPage("DQMYRW") {}
    bool init() override;
    void endGameAction() override;

private:
    Sent request(int taskId) override;
    void showAccepted(const CTaskInfoData& answer);
    Node* guidedLine() const;
    void giveUp();
    void givenUp(const StatusMessage& result);

    Weak<CCButton> giveUpButton;
    Weak<Label> chain;
    bool isFirstAnswer = true;
};

/** The tasks that are to be had. */
class UndoTaskModal : public TaskPage {
public:
    static UndoTaskModal* create() { return make<UndoTaskModal>(); }
    UndoTaskModal() : TaskPage("DQMYWJRW") {}

private:
    Sent request(int taskId) override;
};
