#pragma once

#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "world/boss/CWBossData.h"

/** "1.5k(12.0%)": damage, and its share of all. */
std::string damageText(int damage, int total);

/** Who has hurt the bosses most, and how much the player has. Its title pulls it up and lets it down.
 *  It hangs from its position, the upper left corner of the screen. */
class DamageBoard : public Node, public CMTableViewDataSource {
public:
    bool init() override;
    void setDpsCount(const CWBossData& fight);

private:
    void showClick(CCButton* title);
    float cellSizeForTable(CMTableView*, unsigned) override;
    CMTableViewCell* tableCellAtIndex(CMTableView*, unsigned idx) override;
    unsigned numberOfCellsInTableView(CMTableView*) override { return damages.size(); }

    std::vector<CWBossCountDetail> damages;
    int total = 0;
    bool isDown = true;
    Ref<Node> panel, ownLine;
    Ref<CMTableView> table;
};
