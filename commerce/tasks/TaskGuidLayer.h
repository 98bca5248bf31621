#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/Paging.h"
#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "commerce/tasks/CTaskGuidInfoData.h"

/** The hero handbook: the lessons of the beginners' guide, each with its reward and one button. That begins
 *  the lesson (commerce/tasks/lessons.h), or takes the reward for it. Every lesson ends here. */
class TaskGuidLayer : public ModelView, public CMTableViewDataSource {
public:
    static TaskGuidLayer* create() { return make<TaskGuidLayer>(); }
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

    unsigned numberOfCellsInTableView(CMTableView*) override { return unsigned(tasks.size()); }
    float cellSizeForTable(CMTableView*, unsigned) override;
    CMTableViewCell* tableCellAtIndex(CMTableView* table, unsigned row) override;

private:
    void addBox();
    void showTasks(const CTaskGuidInfoData& page);
    void fillRow(Node* row, const CTaskGuidInfoDetail& task);
    void rewarded(const StatusMessage& result);

    void toggleAll();
    void setShowsAll(bool on);
    void press(const CTaskGuidInfoDetail& task);

    bool showsAll = false;
    std::vector<CTaskGuidInfoDetail> tasks;
    Weak<CCButton> allBox;
    Weak<CMTableView> table;
    Weak<Paging> pages;
};
