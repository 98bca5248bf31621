#include "commerce/Commerce.h"

#include "GameUIs/messages/PayEvents.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "commerce/shops/EShopModal.h"
#include "commerce/shops/GoldTrade.h"
#include "commerce/shops/RandomShop.h"
#include "commerce/shops/ShopModal.h"
#include "commerce/shops/VipPayView.h"

void addCommerce() {
    const PageStep startShop = [](ShopPage& shop, const CPageInfo& row) { shop.startAs(row.pageExtra); };
    addPages({
        {27, VipPayView::create},
        {47, make<EShopModal>, startShop},
        {55, GoldTrade::create},
        {77, make<EShopModal>, startShop, true},
        {78, make<ShopModal>, startShop, true},
        {79, make<RandomShop>, startShop, true},
    });
    addWindows({
        {"recharge", [](int) { PayEvents::payClick(); }},
    });
}
