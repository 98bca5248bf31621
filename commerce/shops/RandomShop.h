#pragma once

#include "commerce/shops/ShopPage.h"

class CCTimerLabel;
struct CRandomShopData;

/** An NPC's shop whose goods change from time to time, or at once for a price. */
class RandomShop : public ShopPage {
public:
    bool init() override;

private:
    void gameAction() override;
    void buy(int offerId, int count) override;

    void showOffers(const CRandomShopData& shop);
    void showCountdown(int seconds);
    void renew();
    void reloadFromStart();

    Weak<CCTimerLabel> countdown;
};
