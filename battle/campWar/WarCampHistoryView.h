#pragma once

#include "GameUIs/windows/ModelView.h"

class BarePager;
class RowTable;
struct CampHistoryInfo;

/** The past wars of the camps, page by page. The server says how many a page has, and they scroll. */
class WarCampHistoryView : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void show(const CampHistoryInfo& history);
    Weak<BarePager> pages;
    Weak<RowTable> table;
};
