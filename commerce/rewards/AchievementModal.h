#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/PagedList.h"
#include "GameUIs/lists/TopicColumn.h"
#include "commerce/rewards/records.h"

/** The player's achievements: their types in a column, and beside it those of the chosen type, four at a time.
 *  A touch on one tells what it takes and what it brings. */
class AchievementModal : public ModelView {
public:
    static AchievementModal* create() { return make<AchievementModal>(); }
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { list->reload(); }
    bool touchBegan(const Touch& touch) override;

private:
    void refreshData(const AchieventData& answer);
    void markType();
    void showTotals();

    void chooseType(int index);
    void showCard(const AchieventDetail& achievement);

    int typeId = 1;
    AchieventData shown;

    Ref<TopicColumn> types;
    Ref<PagedList> list;
    Ref<Node> totals;
};
