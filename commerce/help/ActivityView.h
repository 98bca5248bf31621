#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/TopicColumn.h"
#include "commerce/help/records.h"

/** The bulletin of the game's events: their names, and beside them when the chosen one is, what it is about
 *  and what it brings. */
class ActivityView : public ModelView {
public:
    static ActivityView* create() { return make<ActivityView>(); }
    bool init() override;
    void startGameAction() override;

private:
    void showList(const CActivityData& answer);
    void showActivity(int index);

    std::optional<CActivityData> bulletin; // asked for until it has come
    Ref<TopicColumn> names;
    Weak<Node> text;
};
