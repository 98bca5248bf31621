#pragma once

#include "GameUIs/lists/PagedList.h"
#include "GameUIs/windows/ModelView.h"
#include "guild/home/PageReplies.h"

/** What has happened in the home land, one type of event at a time. */
class RecentEventModel : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { list->reload(); }

private:
    void showEvents(const CFamilySysData& log);
    void btnSelected(CSelectMenu*, int index) override;

    Ref<PagedList> list;
    int type = 0;
    std::optional<int> shownType;
};
