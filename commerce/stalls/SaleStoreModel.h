#pragma once

#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/windows/ModelView.h"

struct CSaleListData;

/** The market of whole stalls, six at a time, each with its price. */
class SaleStoreModel : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void reloadUI(const CSaleListData& market);
    void buy(int entryId);
    void jumpBtnEvent();

    Weak<PagedGrid> grid;
};
