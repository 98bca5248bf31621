/*
 * Keeps a separate stock of the listed offers for each player and shows one shop at a time. The
 * listings are the fixed template; stockOf copies one into the player's ExchangeStock when it is
 * first needed and again when its period has run out. Both the display and findExchangeOffer go
 * through it, so there is no timer, and they see the same stock.
 */
#include "commerce/shops/CMarkShopData.h"
#include "sample/server/shops.h"
#include "sample/world/clock.h"

/** The shops for prestige (type 1), honour (2), points with the government (5), and of the fair arena (6).
 *  Each player has a stock of their own. */
namespace sample {

namespace {
struct Listing {
    int shopType;
    Offer offer;
    int usualPrice = 0; // of one that is cheaper now
    int days = 0;       // it is restocked every so many
};

using enum Currency;
// An offer has its number, goods, currency, price and stock.
const Listing listings[] = {
    {1, {101, 40042, Prestige, 80}},
    {1, {102, 40048, Prestige, 240, 5}, 300, 3},
    {1, {103, 40021, Prestige, 900, 0}},
    {1, {104, 40053, Tokens, 30, 10}},
    {1, {105, 40033, Premium, 12, 20}, 15, 1},
    {1, {106, 40032, Gold, 180}},
    {1, {107, 44105, Prestige, 3000, 1}},
    {1, {108, 45201, Prestige, 1200, 2}},
    {2, {201, 40060, Honour, 60}},
    {2, {202, 40063, Honour, 120, 10}},
    {2, {203, 40030, Honour, 640, 1}, 800, 7},
    {2, {204, 44107, Premium, 880, 1}},
    {5, {501, 40041, Merit, 50, 10}},
    {5, {502, 40043, Merit, 80}},
    {5, {503, 40016, Merit, 1500, 1}},
    {5, {504, 45302, Merit, 960, 1}, 1200},
    {6, {601, 40036, Honour, 50}},
    {6, {602, 40054, Honour, 200, 3}, 0, 1},
    {6, {603, 45501, Honour, 1000, 1}},
    {6, {604, 40006, Tokens, 600, 1}},
};

struct ExchangeStock {
    struct Entry {
        Offer offer;
        int64_t endsAt = 0;
    };
    std::map<int, Entry> byOffer;
};
} // namespace

static ExchangeStock::Entry& stockOf(Player& player, const Listing& listing) {
    auto& entry = player.part<ExchangeStock>().byOffer[listing.offer.id];
    // A new map entry has offer number 0 and is filled here. Without a period, endsAt is just the
    // moment of filling, so days must be tested or the stock would be renewed at once.
    if (entry.offer.id == 0 || (listing.days > 0 && entry.endsAt <= now()))
        entry = {listing.offer, now() + listing.days * Day};
    return entry;
}

Offer* findExchangeOffer(Player& player, int offerId) {
    for (const Listing& listing : listings)
        if (listing.offer.id == offerId) return &stockOf(player, listing).offer;
    return nullptr;
}

static CMarkShopData exchangeShop(const Request& request) {
    Player& player = playerOf(request);
    const Purse& purse = player.part<Purse>();
    const int shopType = request.number("Type");
    CMarkShopData told = {.tokens = purse.tokens,
                          .prestige = purse.prestige,
                          .shopType = uint8_t(shopType),
                          .honour = purse.honour};
    for (const Listing& listing : listings) {
        // An unknown type matches nothing and gets an empty shop. Stocks of the other shops aren't
        // touched.
        if (listing.shopType != shopType) continue;
        const auto& [offer, endsAt] = stockOf(player, listing);
        told.offers.push_back({.offerId = offer.id,
                               .goodsTypeId = offer.goodsId,
                               .stock = offer.stock,
                               .priceKind = uint8_t(offer.currency),
                               .price = listing.usualPrice ? listing.usualPrice : offer.price,
                               .flags = listing.usualPrice ? CMarkShopDetail::Discounted : 0,
                               .secondsLeft = secondsUntil(endsAt),
                               .discountedPrice = listing.usualPrice ? offer.price : 0});
    }
    return told;
}

static const Answer answers[] = {{3003, exchangeShop}};

} // namespace sample
