#pragma once

#include "GameUIs/lists/PagedGrid.h"
#include "battle/ranking/RankingPage.h"

/** The best of the ranking arena, six a page, each to be looked at. */
class HeroSortView : public RankingPage {
public:
    bool init() override;

private:
    void show(const CThreeSortSysData& arena) override;
    Ref<PagedGrid> grid;
};
