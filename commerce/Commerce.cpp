#include "commerce/Commerce.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/messages/PayEvents.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "commerce/shops/EShopModal.h"
#include "commerce/shops/GoldTrade.h"
#include "commerce/shops/RandomShop.h"
#include "commerce/shops/ShopModal.h"
#include "commerce/shops/VipPayView.h"
#include "commerce/stalls/BussinessSearchView.h"
#include "commerce/stalls/MyBusinessLayer.h"
#include "commerce/stalls/PersonalBusinessScene.h"
#include "commerce/stalls/SaleStoreModel.h"
#include "commerce/tasks/TaskGuidLayer.h"
#include "commerce/tasks/TaskPage.h"

void addCommerce() {
    const PageStep startShop = [](ShopPage& shop, const CPageInfo& row) { shop.startAs(row.pageExtra); };
    addPages({
        {10, TaskModal::create},
        {11, UndoTaskModal::create},
        {24, make<MyBusinessLayer>},
        {25, make<SaleStoreModel>},
        {27, VipPayView::create},
        {47, make<EShopModal>, startShop},
        {55, GoldTrade::create},
        {77, make<EShopModal>, startShop, true},
        {78, make<ShopModal>, startShop, true},
        {79, make<RandomShop>, startShop, true},
        {OwnPage::Handbook, TaskGuidLayer::create},
        {OwnPage::StallSearch, make<BussinessSearchView>},
    });
    addAreas({
        {.sceneType = 6, .create = make<PersonalBusinessScene>, .display = StreetDisplay},
    });
    addWindows({
        {"recharge", [](int) { PayEvents::payClick(); }},
    });
}
