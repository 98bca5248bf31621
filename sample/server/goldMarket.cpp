/*
 * Lets players trade gold for the premium currency and back through offers that all of them share.
 * consign takes the wares from the seller and puts an offer at the front of the list;
 * buyConsignment hands them to the buyer, pays the seller and removes the offer. Both can be asked
 * first for a confirmation text, which changes nothing. The listing filters the same offers by
 * what is sold and by batch.
 */
#include "commerce/shops/CGoldTradeData.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/belongings.h"
#include "sample/world/people.h"

/** The gold market. What is consigned is taken at once; its price is paid when somebody buys it. */
namespace sample {

constexpr int Batches[] = {10, 50, 100, 500}; // of the premium currency
constexpr int AverageRate = 50;               // gold for one of it
constexpr int HeadBelowFace = 10000;

namespace {
// Both amounts are set whichever side is sold: 520 gold and 10 premium with sold as Gold means
// that 520 gold cost 10 premium.
struct Consignment {
    int id = 0, sellerId = 0;
    Money sold = Money::Gold;
    int gold = 0, premium = 0;

    Bundle wares() const { return sold == Money::Gold ? Bundle{.gold = gold} : Bundle{.premium = premium}; }
    Bundle price() const { return sold == Money::Gold ? Bundle{.premium = premium} : Bundle{.gold = gold}; }
};

struct GoldMarket {
    std::vector<Consignment> offers; // the newest first

    void begin() {
        using enum Money;
        offers = {{0, 901, Gold, 520, 10},     {0, 902, Gold, 2600, 50},     {0, 906, Gold, 5000, 100},
                  {0, 911, Gold, 480, 10},     {0, 917, Gold, 26000, 500},   {0, 903, Premium, 500, 10},
                  {0, 905, Premium, 2450, 50}, {0, 910, Premium, 5300, 100}, {0, 916, Premium, 560, 10}};
        // The rows above carry 0 as a placeholder; buyers name an offer by its id, so each needs
        // its own.
        for (Consignment& offer : offers) offer.id = newId();
    }
};
} // namespace

static CGoldTradeData batches(const Request&) {
    CGoldTradeData told;
    for (int premium : Batches)
        told.batches.push_back({.premium = premium, .averageGold = premium * AverageRate});
    return told;
}

static CGoldInfoDetail describe(const Consignment& offer) {
    // The seller is used unchecked, so an offer's sellerId must belong to a player that findPlayer
    // knows.
    const CMainSceneInfo& seller = findPlayer(offer.sellerId)->main;
    const auto* person = findBy(people, &CFriendDetailData::userId, offer.sellerId);
    const bool sellsGold = offer.sold == Money::Gold;
    // The amount for sale comes first, then its price, so the two swap places with the kind of
    // offer.
    return {std::to_string(offer.id), seller.roleName,
            person ? person->portrait : seller.lookFace - HeadBelowFace,
            sellsGold ? offer.gold : offer.premium, sellsGold ? offer.premium : offer.gold};
}

static CGoldInfoData offers(const Request& request) {
    const int filter = request.number("EMoney");
    std::vector<Consignment> found;
    // The filter compares the premium amount, whether that is the wares or the price; 0 lets all
    // batches through.
    for (const Consignment& offer : worldPart<GoldMarket>().offers)
        if (offer.sold == Money(request.number("MoneyType")) && (filter == 0 || offer.premium == filter))
            found.push_back(offer);
    CGoldInfoData told = {
        .pageCount = pageCount(found, request), .pageIndex = request.pageIndex(), .filters = {{0}}};
    for (const Consignment& offer : pageOf(found, request)) told.offers.push_back(describe(offer));
    for (int premium : Batches) told.filters.push_back({premium});
    return told;
}

static StatusMessage consign(const Request& request) {
    Player& player = playerOf(request);
    const bool sellsGold = Money(request.number("Type")) == Money::Gold;
    // "Money" is the amount sold and "SellMoney" the amount wanted, so which one is gold depends
    // on the type.
    Consignment offer = {.sellerId = player.main.userId,
                         .sold = sellsGold ? Money::Gold : Money::Premium,
                         .gold = request.number(sellsGold ? "Money" : "SellMoney"),
                         .premium = request.number(sellsGold ? "SellMoney" : "Money")};
    // Either way the premium side must be one of the batches; the gold side is free from 1
    // upwards.
    if (offer.gold < 1 || std::ranges::count(Batches, offer.premium) == 0) return {0, "数量不对"};
    if (auto lack = lackOf(player, offer.wares())) return {0, lack.message};
    // Here 1 asks for the confirmation, while buyConsignment asks with a "Type" of 0.
    if (request.number("DoType") == 1)
        return {1, "寄售" + offer.wares().text() + "，标价" + offer.price().text() + "吗？"};
    if (auto lack = pay(player, offer.wares())) return {0, lack.message};
    offer.id = newId();
    auto& all = worldPart<GoldMarket>().offers;
    all.insert(all.begin(), offer);
    return {1, "寄售成功，没卖出的可以收回"};
}

/** An own offer is taken back. */
static StatusMessage buyConsignment(const Request& request) {
    Player& player = playerOf(request);
    auto& all = worldPart<GoldMarket>().offers;
    const Consignment* found = findBy(all, &Consignment::id, request.number("GUID"));
    if (!found) return {0, "这一笔已经被人买走了"};
    const Consignment offer = *found;
    const bool isOwn = offer.sellerId == player.main.userId;
    // An empty price lets the purchase below serve for taking back: the seller gets the wares and
    // pays nothing.
    const Bundle price = isOwn ? Bundle{} : offer.price();
    const std::string wares = offer.wares().text();
    if (auto lack = lackOf(player, price)) return {0, lack.message};
    if (request.number("Type") == 0)
        return {1, isOwn ? "收回寄售的" + wares + "吗？" : "花费" + price.text() + "，购买" + wares + "吗？"};
    if (auto lack = buy(player, price, offer.wares())) return {0, lack.message};
    give(*findPlayer(offer.sellerId), price);
    // The index comes from a pointer into the vector, so nothing between the lookup and this line
    // may add or remove offers. Erasing last also keeps the offer when buy fails.
    all.erase(all.begin() + (found - all.data()));
    return {1, (isOwn ? "收回" : "购得") + wares};
}

static const Answer answers[] = {{1501, offers}, {1502, buyConsignment}, {1503, consign}, {1504, batches}};

} // namespace sample
