#pragma once

#include "core/data/PurchaseResult.h"
#include "sample/world/belongings.h"

namespace sample {

struct Offer {
    int id = 0; // by which a purchase names it
    int goodsId = 0;
    Currency currency = Currency::Gold;
    int price = 0;
    int stock = -1; // below 0: it never runs out
};

/** What 3004 sells under the goods' own id, for refusals that offer what is missing. Fine items cost the
 *  premium currency. Goods with a price of 0 aren't for sale. */
Offer offerOf(int goodsId);
/** Sells so many, and takes them off the stock. */
PurchaseResult purchase(Player& player, Offer& offer, int count, Container into = Container::Bag);

/** What 3004 sells in the exchange shops, with the player's own stock; null when there is no such offer. */
Offer* findExchangeOffer(Player& player, int offerId);

/** A shop whose goods change every few hours; each player has their own. */
struct RandomShop {
    std::vector<Offer> offers;
    int64_t renewsAt = 0; // set it to 0 for new goods at once
};
/** With new goods if they are due. Shops 30000 and 30001 sell gift packs. */
RandomShop& randomShopOf(Player& player, int npcId);

} // namespace sample
