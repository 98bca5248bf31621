#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "core/tables/HeroTables.h"
#include "heroes/role/records.h"

/** The sub-items of one category of a hero's rating, each with a jump to the page that raises it. */
class HeroSubScoreLayer : public Node, public CMTableViewDataSource {
public:
    /** Gives its window, which whoever opens it closes when their own does. */
    static CCModalLayer* open(const CPointCfgInfo& category, const CScoreHeroData& scores);
    bool init(const CPointCfgInfo& category, const CScoreHeroData& scores);

private:
    CScoreHeroInfo scoreOf(int subId) const;
    float cellSizeForTable(CMTableView*, unsigned) override;
    CMTableViewCell* tableCellAtIndex(CMTableView* table, unsigned row) override;
    unsigned numberOfCellsInTableView(CMTableView*) override { return category.subItems.size(); }

    CPointCfgInfo category;
    CScoreHeroData scores;
};
