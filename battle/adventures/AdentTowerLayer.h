#pragma once

#include "battle/adventures/CAdventTowerData.h"
#include "battle/adventures/HeldGuide.h"
#include "battle/adventures/StagePage.h"

/** The floors of the tower. A challenge is a series of battles, and the player may watch how others have won.
 */
class AdentTowerLayer : public StagePage {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    void reload();
    void showFloors(const CAdventTowerData& tower);
    _ItemBox cellOf(size_t index) override;
    bool isLocked(size_t index) const override { return !stages[index].passed; }
    bool showDetail(size_t index, Node* picture) override;
    void pointAtTarget(ItemBoxLayer* cell) override;

    void challenge(int floorId);
    void askHistory(int floorId);
    void showHistory(const CAdventTowerHisData& answer);
    void btnSelected(CSelectMenu*, int index) override;
    void play(const std::vector<std::string>& battleIds, int floorId, bool isOwn);

    HeldGuide guide;
    bool comesBack = false; // from a battle on one of the floors
    Weak<CColorLabel> price;
    CAdventTowerHisData history;
    int historyFloorId = 0;
    Ref<CSelectMenu> historyMenu;
};
