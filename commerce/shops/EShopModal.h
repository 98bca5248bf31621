#pragma once

#include "commerce/shops/ShopPage.h"

struct CMarkShopData;

/** An exchange shop: goods for prestige, honour and other currencies, some of them scarce, cheaper than
 *  usual, or only there for a while. The shop's type says which one it is. */
class EShopModal : public ShopPage {
public:
    bool init() override { return initShop(); }

private:
    void gameAction() override;
    void buy(int offerId, int count) override;
    void showOffers(const CMarkShopData& shop);
};
