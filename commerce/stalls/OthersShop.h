#pragma once

#include "GameUIs/windows/ModelView.h"

class ItemBoxLayer;
struct CStallGoodsData;
struct CStallGoodsDetail;

/** Somebody's stall, as a customer sees it: its goods while it is open, or its own price while it is for
 * sale. */
class OthersShop : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

    /** Whose stall it is. Comes before the start. */
    void setOwnerID(int userId) { ownerId = userId; }
    int getOwnerID() const { return ownerId; }
    /** Whether the player has bought the stall itself. */
    bool isBought() const { return bought; }

private:
    void sendAction2706();
    void updateLayerUI(const CStallGoodsData& stall);
    void showOffer(ItemBoxLayer* cell, const CStallGoodsData& stall);
    void showGoods(ItemBoxLayer* cell, const CStallGoodsDetail& goods, int stallKey);

    void buyStall(int stallKey);
    void buyGoods(int goodsId, int stallKey);

    int ownerId = 0;
    bool bought = false;
    Weak<Label> nameLabel, closedNotice;
    std::vector<Weak<ItemBoxLayer>> cells;
};
