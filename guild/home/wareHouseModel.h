#pragma once

#include "GameUIs/lists/GoodsGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "guild/home/PageReplies.h"

/** The home land's store. A tap on an item opens its card, from which it can be sold. */
class wareHouseModel : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void showItems(const HwareHouseData& store);
    void addItem(const HwareHouseList& item, int slot);

    void selectGoods() override;
    void sell(int itemId);

    Ref<GoodsGrid> grid;
};
