#pragma once

#include "GameUIs/goods/GoodsDrag.h"
#include "GameUIs/lists/GoodsGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "commerce/stalls/Shelves.h"
#include "commerce/stalls/StallReplies.h"

struct CPackInfoData;
struct StatusMessage;

/** The player's own stall beside their bag. They found it, name it, open and pause it or offer it for sale,
 *  and move goods between the bag and its shelves. */
class MyBusinessLayer : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void cmdHandle(ByteArray* packet) override;

private:
    void loadUncreateUI();
    void loadCreatedUI();
    bool isOnShelf(const GoodsIcon& icon) const { return icon.parent() == shelves.get(); }

    void checkWhetherHasShopOfMyself();
    void showStall(const CStallGoodsData& answer);
    void showBag(const CPackInfoData& page);
    void updateLayerUI();
    void setState(uint8_t state);

    void createShop();
    void buyShop();
    void modifyCharacter();
    void startBusiness();
    void transShop();
    void offer(bool isWithdrawn, int price);

    void tapped(GoodsIcon& icon);
    void dropped(GoodsIcon& icon, Point point);
    void alertSalePackItem(int itemId);
    void takeDown(int goodsId);
    void goodsMoved(const StatusMessage& result);

    CStallGoodsData stall;
    Weak<GoodsGrid> bag;
    Weak<Shelves> shelves;
    Weak<GoodsDrag> drag;
    Weak<Node> founding, managing; // one of them is shown, once the server has answered
    Weak<Label> nameLabel;
    Weak<Node> stateIcon;
    Weak<CCButton> startButton, transferButton;
};
