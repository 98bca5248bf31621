/*
 * Holds two panels in the same place and shows one at a time. The mode column calls showMode,
 * which also resets both panels, so no amount or row outlives a switch; touches go on to the
 * buying panel.
 */
#include "guild/home/SaleMaterialModel.h"

#include "GameUIs/Page.h"
#include "GameUIs/lists/modeColumn.h"

// In the order of the column's titles, whose index reaches showMode.
enum Mode { Consigning, Buying };

bool SaleMaterialModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    consigning = put(this, make<ConsignPanel>(), {});
    buying = put(this, make<BarterPanel>(), {});
    buying->setVisible(false);
    addModeColumn(this, {"J_Y_CLJSHOU1", "J_Y_CLJHUAN"}, [this](size_t mode) { showMode(mode); });
    return true;
}

void SaleMaterialModel::showMode(size_t mode) {
    consigning->setVisible(mode == Consigning);
    consigning->clearAmount();
    buying->setVisible(mode == Buying);
    buying->removeRows();
    if (mode == Buying) buying->reload();
}

/** What is consigned leaves nothing on show. */
void SaleMaterialModel::lookAgain() {
    if (buying->isVisible()) buying->reload();
}

bool SaleMaterialModel::touchBegan(const Touch& touch) {
    // The old choice is dropped as a touch begins; the new one is made where it ends.
    buying->chooseNone();
    return ModelView::touchBegan(touch);
}

void SaleMaterialModel::touchEnded(const Touch& touch) {
    ModelView::touchEnded(touch);
    buying->chooseAt(ownPoint(touch.position));
}
