/*
 * Shows a player a set of hero cards and lets a sacrifice turn one of them into a card in the bag.
 * The door picks the hall by the player's level, while later requests name theirs in PageType. The
 * event hall has a fixed list of heroes; the regular cards live in the player's Altar, which is
 * reached through altarOf because that is where an outdated set gets replaced. A summon draws from
 * the cards on show, takes the payment and only then changes the altar.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "heroes/recruiting/records.h"
#include "sample/server/shops.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"

/** The hero hall, where sacrifices summon cards. */
namespace sample {

constexpr int Lotus = 40036, CardsOnTheAltar = 4, RefreshPrice = 10, RefreshesAfter = 4 * Hour;
constexpr int EventLevel = 50;       // from there on, the door tells of the event
constexpr int EventLasts = 3 * Day;  // and then the next one begins
constexpr int FinestRegularCard = 4; // by its level
const std::vector<int> eventHeroes = {109, 107, 108, 106};

// By hall.
const std::vector<CRecuitGoodInfo> sacrifices[] = {
    {{1, CRecuitGoodInfo::Gold, 0, 2000},
     {2, CRecuitGoodInfo::Item, Lotus, 2},
     {3, CRecuitGoodInfo::Premium, 0, 20}},
    {{11, CRecuitGoodInfo::Item, Lotus, 8}, {12, CRecuitGoodInfo::Premium, 0, 80}},
};

/** A player's own regular hall. */
struct Altar {
    std::vector<int> heroes; // their kinds
    // Zero or a moment that has passed makes the next altarOf draw a new set.
    int64_t refreshesAt = 0;

    /** One who isn't on it yet. */
    int pickHero() const {
        std::vector<int> others;
        for (const CPetResInfoDetail& row : tables::heroes)
            if (row.heroByte1 <= FinestRegularCard && !std::ranges::count(heroes, row.heroResId))
                others.push_back(row.heroResId);
        // With four cards on the altar a summon needs a fifth regular hero here, so the table must
        // hold at least five of them.
        return dice().pick(others);
    }
};

// No timer renews the altar. The first look after refreshesAt does, so a returning player gets one
// new set, however long the absence.
static Altar& altarOf(Player& player) {
    Altar& altar = player.part<Altar>();
    if (altar.refreshesAt > now()) return altar;
    // Assigning a new Altar also empties heroes. The loop then fills it one by one, and since
    // pickHero leaves out those already added, the cards all differ.
    altar = {.refreshesAt = now() + RefreshesAfter};
    while (altar.heroes.size() < CardsOnTheAltar) altar.heroes.push_back(altar.pickHero());
    return altar;
}

static HallType hallOf(const Request& request) {
    return request.number("PageType") == EventHall ? EventHall : RegularHall;
}

static const std::vector<int>& heroesIn(HallType hall, Player& player) {
    return hall == EventHall ? eventHeroes : altarOf(player).heroes;
}

static std::vector<CRecuitHeroCardInfo> cardsIn(HallType hall, Player& player) {
    std::vector<CRecuitHeroCardInfo> cards;
    for (const int kindId : heroesIn(hall, player)) cards.push_back({cardGoodsOf(kindId)});
    return cards;
}

static CRecuitEnterData door(const Request& request) {
    Player& player = playerOf(request);
    const HallType hall = player.main.level >= EventLevel ? EventHall : RegularHall;
    return {.state = hall,
            .eventText = "百鸟朝凤：活动期间，有机会召唤明昭",
            .refreshSeconds = secondsUntil(altarOf(player).refreshesAt),
            .premium = player.main.premium,
            .cards = cardsIn(hall, player)};
}

static CRecuitMainData inside(const Request& request) {
    Player& player = playerOf(request);
    const HallType hall = hallOf(request);
    // The event follows a fixed beat of the clock that doesn't depend on the player: one day into
    // the period, two days are left.
    return {.seconds = hall == EventHall ? int(EventLasts - now() % EventLasts)
                                         : secondsUntil(altarOf(player).refreshesAt),
            .premium = player.main.premium,
            .refreshCost = RefreshPrice,
            .cards = cardsIn(hall, player),
            .sacrifices = sacrifices[hall]};
}

static Bundle priceOf(const CRecuitGoodInfo& sacrifice) {
    if (sacrifice.kind == CRecuitGoodInfo::Item) return {.goods = {{sacrifice.goodsId, sacrifice.amount}}};
    return money(sacrifice.kind == CRecuitGoodInfo::Premium ? Currency::Premium : Currency::Gold,
                 sacrifice.amount);
}

// When goods are what is lacking, the reply carries the shop's offer for them. A lack without a
// goodsId has only its message.
static SummonResult refusalFor(const Lack& lack) {
    if (!lack.goodsId) return {.message = lack.message};
    const Offer offer = offerOf(lack.goodsId);
    return {.message = lack.message,
            .goodsId = offer.goodsId,
            .unitPrice = offer.price,
            .priceType = uint8_t(offer.currency),
            .buyId = offer.id};
}

/** The finer a card, the rarer. In the regular hall another one takes its place. */
static SummonResult summon(const Request& request) {
    Player& player = playerOf(request);
    const HallType hall = hallOf(request);
    const auto* sacrifice =
        findBy(sacrifices[hall], &CRecuitGoodInfo::sacrificeId, request.number("SacrificeID"));
    if (!sacrifice) return {.message = "祭坛不收这样的祭品"};
    std::vector<int> lots;
    // A hero enters once for each step below 6: level 1 five times, level 4 twice. With levels 1,
    // 2, 3 and 4 on show there are 14 lots, and the finest card has 2 of them.
    for (const int kindId : heroesIn(hall, player))
        lots.insert(lots.end(), 6 - rowOfHero(kindId).heroByte1, kindId);
    const int kindId = dice().pick(lots), card = cardGoodsOf(kindId);
    if (auto lack = buy(player, priceOf(*sacrifice), {.goods = {{card}}})) return refusalFor(lack);
    if (hall == RegularHall) {
        Altar& altar = altarOf(player);
        // The successor is picked while the summoned hero still stands on the altar, so the same
        // card can't come straight back.
        std::ranges::replace(altar.heroes, kindId, altar.pickHero());
    }
    return {SummonResult::Granted, "祭品已献上，英雄卡会放入背包", card};
}

static StatusMessage refresh(const Request& request) {
    Player& player = playerOf(request);
    const Bundle price = {.premium = RefreshPrice};
    if (request.number("DoType") == 0) return {1, "花费" + price.text() + "，立即刷新英雄榜单吗？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    // The new set is drawn by the next altarOf, which starts from an empty altar, so cards of the
    // old set may turn up again.
    altarOf(player).refreshesAt = 0;
    return {1, "英雄榜单已刷新"};
}

static const Answer answers[] = {{3700, door}, {3701, inside}, {3702, summon}, {3703, refresh}};

} // namespace sample
