/*
 * Shows an NPC's changing stock, which one answer brings whole, with the player's balances and a
 * countdown. gameAction sends for the goods, and showOffers turns the answer into offers for the
 * base class to show. A purchase or renewal that succeeds ends in reloadFromStart, so goods,
 * balances and countdown are then the server's again.
 */
#include "commerce/shops/RandomShop.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/showShopIntro.h"
#include "GameUIs/windows/PayEvents.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "core/data/CRandomShopData.h"
#include "core/requests/CommerceRequests.h"

constexpr Point RenewPlace{312, 13}, IntroPlace{366, 13};
constexpr Point ClockPlace{50, 13}, CountdownPlace{61, 6};
constexpr int ClockPicture = 60256, CountdownTimer = 100530;

bool RandomShop::init() {
    if (!initShop()) return false;
    put(this, textButton("S_SX", on(this, &RandomShop::renew)), RenewPlace);
    put(this, textButton("S_RANDSHOP_INTRO", [this] { showShopIntro(shopId); }), IntroPlace);
    return true;
}

// --- What the server answers

void RandomShop::gameAction() { GameAction::Action3005(shopId).then(this, &RandomShop::showOffers); }

void RandomShop::reloadFromStart() {
    // Set before asking, because showAll reads the flag when the answer comes. gameAction alone
    // leaves the player on their page.
    leafBack();
    gameAction();
}

void RandomShop::showOffers(const CRandomShopData& shop) {
    // A currency beyond Tokens becomes None, for which fillCell finds no sign, so the cell gets no
    // price.
    std::vector<ShopOffer> offers;
    for (const CRandomShopDetail& offer : shop.offers)
        offers.push_back(
            {.id = offer.guid,
             .goodsTypeId = offer.goodsTypeId,
             .stock = offer.stock,
             .priceKind = offer.currency <= PriceKind::Tokens ? int(offer.currency) : PriceKind::None,
             .price = offer.price});
    showBalances(shop.tokens, shop.prestige);
    showCountdown(shop.refreshSeconds);
    showAll(std::move(offers));
}

/** At its end the goods stay until the player acts or comes again. */
void RandomShop::showCountdown(int seconds) {
    // Each answer comes through here, so the clock picture and the label are made once and
    // afterwards only set anew.
    if (!countdown) {
        put(this, getCCSpriteByID(ClockPicture), ClockPlace);
        countdown = put(this, make<CCTimerLabel>(), CountdownPlace);
    }
    // A negative rest counts as none: -5 starts the timer from 0.
    countdown->setTimeStruct(CountdownTimer, float(std::max(0, seconds)));
    countdown->startTimer();
}

// --- What the player does

void RandomShop::buy(int offerId, int count) {
    GameAction::Action3006(shopId, offerId, count, 1).then(this, [this](const PurchaseResult& result) {
        if (showPurchaseResult(result)) reloadFromStart();
    });
}

void RandomShop::renew() {
    // The shop's id is copied when the button is pressed, so each phase of the exchange names the
    // same shop.
    exchange<PurchaseResult>(
        this, [npcId = shopId](int phase) { return GameAction::Action3007(npcId, phase); },
        [this] { reloadFromStart(); },
        {.result = Exchange::AsTip,
         .refusal = Exchange::NotAtAll,
         .onRefusal = [](const PurchaseResult& result) { showPurchaseResult(result); }});
}
