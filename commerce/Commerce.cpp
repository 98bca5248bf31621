/*
 * Registers what the commerce code offers in three registries: pages by their id, an area by its
 * scene type and windows by a name. Nothing is opened here; each entry holds a function to be
 * called later, and some pages also carry a step that sets up the shop. addCommerce has to run
 * before these ids and names are looked up.
 */
#include "commerce/Commerce.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/PayEvents.h"
#include "GameUIs/windows/Windows.h"
#include "commerce/help/ActivityView.h"
#include "commerce/help/HelpUIModal.h"
#include "commerce/help/HelpView.h"
#include "commerce/rewards/AchievementUIModal.h"
#include "commerce/rewards/RewardModel.h"
#include "commerce/rewards/SignModel.h"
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
#include "core/tables/SceneType.h"

void addCommerce() {
    // Hands the shop the pageExtra of its table row, so that one class can serve several pages:
    // EShopModal stands under both 47 and 77.
    const PageStep startShop = [](ShopPage& shop, const CPageInfo& row) { shop.startAs(row.pageExtra); };
    addPages({
        {10, TaskModal::create},
        {11, UndoTaskModal::create},
        {17, [] { return HelpView::create(HelpView::Combining); }},
        {24, make<MyBusinessLayer>},
        {25, make<SaleStoreModel>},
        {26, [] { return HelpView::create(); }},
        {27, VipPayView::create},
        {28, ActivityView::create},
        {29, SignModel::create},
        {30, RewardModel::create},
        {47, make<EShopModal>, startShop},
        {55, GoldTrade::create},
        {77, make<EShopModal>, startShop, true},
        {78, make<ShopModal>, startShop, true},
        {79, make<RandomShop>, startShop, true},
        {OwnPage::Handbook, TaskGuidLayer::create},
        {OwnPage::StallSearch, make<BussinessSearchView>},
    });
    addAreas({
        {.sceneType = SceneType::Stalls,
         .create = make<PersonalBusinessScene>,
         .display = StreetDisplay,
         .panelMakesRoom = true},
    });
    // Each opener is handed a number. The help takes it as its topic, the other two ignore it.
    addWindows({
        {"achievements", [](int) { make<AchievementUIModal>(); }},
        {"help", [](int topic) { make<HelpUIModal>(topic); }},
        {"recharge", [](int) { PayEvents::payClick(); }},
    });
}
