/*
 * Opens a window without tabs around a single stall and, when it closes, leads the player back:
 * the street is asked for again if the stall was bought, and the search comes up again if the
 * stall was opened from there.
 */
#include "commerce/stalls/PersonalBusinessUIModel.h"

#include "GameUIs/windows/OtherUIModel.h"
#include "GameUIs/windows/WayBack.h"
#include "commerce/stalls/OthersShop.h"
#include "commerce/stalls/PersonalBusinessScene.h"
#include "core/data/CPublicData.h"

constexpr int ShopTag = 102;

bool PersonalBusinessUIModel::init() {
    initWithTitles({});
    show();
    return true;
}

void PersonalBusinessUIModel::showOtherShop(int ownerId) {
    auto* shop = static_cast<OthersShop*>(turnTo(ShopTag, make<OthersShop>));
    shop->setOwnerID(ownerId);
    shop->startGameAction();
}

void PersonalBusinessUIModel::notifyCCModalLayerWillDimiss(CCModalLayer* layer) {
    ModelUIView::notifyCCModalLayerWillDimiss(layer);
    PersonalBusinessScene* street = PersonalBusinessScene::onScreen();
    // Without the street on screen there is nothing to redraw, and the search is not reopened
    // either.
    if (!street) return;
    if (const auto* shop = childByTag<OthersShop>(ShopTag); shop && shop->isBought())
        street->Action2705(PersonalBusinessScene::ByName, "", 0);
    if (CPublicData::instance()->getWindowsID() == WindowId::StallSearch) OtherUIModel::showBussinessSearch();
}

void PersonalBusinessUIModel::notifyCCModalLayerDidDimiss(CCModalLayer* layer) {
    ModelUIView::notifyCCModalLayerDidDimiss(layer);
    // Reset after the closing and not before, because the step above reads the id to decide about
    // the search.
    CPublicData::instance()->setWindowsID(WindowId::None);
}
