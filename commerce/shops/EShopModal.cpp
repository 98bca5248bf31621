#include "commerce/shops/EShopModal.h"

#include "GameUIs/windows/PayEvents.h"
#include "commerce/shops/CMarkShopData.h"
#include "core/requests/CommerceRequests.h"

void EShopModal::gameAction() { GameAction::Action3003(shopId).then(this, &EShopModal::showOffers); }

void EShopModal::showOffers(const CMarkShopData& shop) {
    if (shop.shopType != shopId) return;
    std::vector<ShopOffer> offers;
    for (const CMarkShopDetail& offer : shop.offers) {
        const bool isDiscounted = offer.flags & CMarkShopDetail::Discounted;
        offers.push_back({.id = offer.offerId,
                          .goodsTypeId = offer.goodsTypeId,
                          .stock = offer.stock,
                          .priceKind = offer.priceKind,
                          .price = isDiscounted ? offer.discountedPrice : offer.price,
                          .isDiscounted = isDiscounted,
                          .secondsLeft = offer.secondsLeft});
    }
    showBalances(shop.tokens, shop.prestige, shop.honour);
    showAll(std::move(offers));
}

void EShopModal::buy(int offerId, int count) {
    GameAction::Action3004(offerId, count).then(this, [this](const PurchaseResult& result) {
        if (showPurchaseResult(result)) gameAction();
    });
}
