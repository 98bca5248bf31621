#pragma once

#include "commerce/shops/CNpcGoodsData.h"
#include "commerce/shops/ShopPage.h"

/** The shop of an NPC: goods by category, for what the table of goods says that they cost. */
class ShopModal : public ShopPage {
public:
    bool init() override;
    void lookAgain() override { grid->reload(); }
    void btnSelected(CSelectMenu*, int index) override;

private:
    void gameAction() override;
    void buy(int goodsTypeId, int count) override;

    Sent askForPage(int size, int page);
    void showGoods(const CNpcGoodsData& shop);
    void showCategories();

    std::optional<std::vector<CNpcGoodsType>> categories; // none before the shop has answered
    size_t chosen = 0;
};
