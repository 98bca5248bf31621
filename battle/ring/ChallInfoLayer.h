#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/PagedGrid.h"
#include "battle/ring/ringRewards.h"

/** What each ring gives to those who hold it, with a button for what can be claimed now. It knows the rings'
 *  names from the ring's own page; without that it shows the first ring of the table. */
class ChallInfoLayer : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void addRingChooser();
    void reload();
    void showRaidData();
    void fillCell(const RingReward& reward, ItemBoxLayer* cell);
    void btnSelected(CSelectMenu*, int index) override;

    int ringId = 0;
    std::vector<CClallengeDetail> rings; // in the chooser
    std::vector<CRewardInfo> claimable;
    Ref<PagedGrid> grid;
};
