#pragma once

#include "GameUIs/windows/ModelView.h"

class PagedList;
struct CampHistoryInfo;

/** The past wars of the camps, page by page. */
class WarCampHistoryView : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void show(const CampHistoryInfo& history);
    Weak<PagedList> list;
};
