/*
 * Prices a purchase of stamina and carries it out. Both requests go through offer, which starts a
 * new count when the day has changed, so buying follows the same reckoning as the display. The two
 * modes share that count.
 */
#include "sample/server/display.h"

#include "sample/world/belongings.h"
#include "world/hud/CStaminaDesignInfo.h"

/** What the display over the areas asks for: stamina to buy. */
namespace sample {

constexpr int RaisesLimit = 1;                   // the other mode, 0, fills the stamina up
constexpr int PurchasesADay = 3, MoreForVip = 2; // one for each of the first VIP levels

static CStaminaDesignInfo offer(Player& player, int mode) {
    StaminaPurchases& purchases = player.part<StaminaPurchases>();
    if (purchases.day != today()) purchases = {};
    const int bought = purchases.count;
    // Three at VIP level 0, four at level 1 and five from level 2 on.
    const int most = PurchasesADay + std::min(player.main.vipLevel, MoreForVip);
    CStaminaDesignInfo offer = {.mode = mode, .remaining = int16_t(most - bought), .extraButton = 1};
    if (mode == RaisesLimit) {
        offer.currencyKind = 1;
        offer.price = 10000;
        offer.amount = 10;
    } else {
        // Purchases of either mode make this dearer: the first costs 20, the third 60.
        offer.price = 20 * (bought + 1);
        offer.amount = 50;
    }
    return offer;
}

static CStaminaDesignInfo staminaOffer(const Request& request) {
    return offer(playerOf(request), request.number("Type"));
}

static StaminaPurchase buyStamina(const Request& request) {
    Player& player = playerOf(request);
    const CStaminaDesignInfo goods = offer(player, request.number("Type"));
    if (goods.remaining <= 0) return {.message = "今天已经不能再购买体力了"};
    const Bundle price = money(goods.currencyKind ? Currency::Gold : Currency::Premium, goods.price);
    // Without the full price the purchase ends here, so neither the stamina nor the count has
    // changed.
    if (auto lack = pay(player, price)) return {.message = lack.message};
    (goods.mode == RaisesLimit ? player.main.strengthMax : player.main.strength) += goods.amount;
    ++player.part<StaminaPurchases>().count;
    return {.isDone = 1};
}

static const Answer answers[] = {{3201, staminaOffer}, {3202, buyStamina}};

} // namespace sample
