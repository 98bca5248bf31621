/*
 * Turns cards or money into evolution experience for a hero and tells what the next level would
 * bring. feed checks the potential, then either hands over to swallow for cards or settles the
 * price itself; both end in nourish, which adds the experience and words the result. With DoType 0
 * they stop before anything is taken and return a question. nourishmentOf decides what counts as a
 * card, both for the list that is offered and for the ids that come back.
 */
#include "core/data/StatusMessage.h"
#include "core/text/strFormat.h"
#include "heroes/training/records.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"

#include <sstream>

/** Evolution: heroes are fed cards, gold or premium currency. */
namespace sample {

namespace {

enum Food { Cards = 1, Gold, Premium };
constexpr int GoldPrice = 1000, PremiumPrice = 10, ByGold = 30, ByPremium = 60, ByCardLevel = 50;
constexpr int GoldPause = 5 * Minute, PotentialNeeded = 100;

// The pause belongs to the player, so feeding gold to one hero holds up the others as well.
struct Feeding {
    int64_t goldAgainAt = 0;
};

std::vector<std::string> effectsAt(int level) {
    std::vector<std::string> lines;
    for (const char* value : {"生命", "攻击", "防御", "速度"})
        lines.push_back(strFormat("基础%s +%d%%", value, 10 * level));
    return lines;
}

CPetEvolutionInfo evolutionOf(const Hero& hero) {
    CPetEvolutionInfo info = {.heroId = hero.id,
                              .kindId = hero.kindId,
                              .name = hero.name,
                              .level = hero.evolution,
                              .experience = hero.evolutionExperience,
                              .experienceNeeded = hero.evolutionNeeded(),
                              .potentialNeeded = PotentialNeeded,
                              .potential = hero.potential};
    info.effects = {{strFormat("进化%d级", hero.evolution)}};
    info.nextEffects = {{strFormat("进化%d级", hero.evolution + 1)}};
    for (const std::string& line : effectsAt(hero.evolution)) info.effects.push_back({line});
    for (const std::string& line : effectsAt(hero.evolution + 1)) info.nextEffects.push_back({line, 1});
    Hero next = hero;
    // The gain in potential is found by trying it on a copy, given just the experience that is
    // missing: with 30 of 100 that is 70. The real hero doesn't change.
    next.gainEvolution(hero.evolutionNeeded() - hero.evolutionExperience);
    info.nextEffects.push_back({strFormat("潜能 +%d", next.potential - hero.potential), 1});
    return info;
}

CPetEvolutionData evolutions(const Request& request) {
    Player& player = playerOf(request);
    CPetEvolutionData reply = {.countdown = secondsUntil(player.part<Feeding>().goldAgainAt)};
    for (const Hero& hero : heroesOf(player)) reply.heroes.push_back(evolutionOf(hero));
    return reply;
}

/** 0 for what is no card in the bag. */
int nourishmentOf(const Stack& stack) {
    const CShopGoodsDetail& row = stack.row();
    const bool isCard = row.kind == GoodsKind::Item && row.subType == GoodsNumbers::heroCardCategory;
    // A card of quality 3 gives 150. The container is checked here because swallow gets its ids
    // from the request, and those could name a stack kept elsewhere.
    return isCard && stack.container == Container::Bag ? ByCardLevel * row.quality : 0;
}

CPetEatCardData edibleCards(const Request& request) {
    Player& player = playerOf(request);
    const Hero& hero = heroOf(player, request.number("PetID"));
    CPetEatCardData reply = {
        hero.id, hero.kindId, hero.name, hero.evolution, hero.evolutionExperience, hero.evolutionNeeded()};
    for (const Stack* stack : stacksOf(player).in(Container::Bag))
        if (const int gained = nourishmentOf(*stack))
            reply.cards.push_back({stack->id, stack->goodsId, stack->row().goodsName, gained});
    return reply;
}

StatusMessage nourish(Hero& hero, int gained) {
    const int before = hero.evolution;
    hero.gainEvolution(gained);
    // Comparing the levels covers a gain of several at once; the message names the last one
    // reached.
    return {1, strFormat("%s获得%d点进化经验", hero.name, gained) +
                   (hero.evolution > before ? strFormat("，进化到了%d级！", hero.evolution) : "")};
}

StatusMessage swallow(Player& player, Hero& hero, const std::string& itemIds, bool asks) {
    // A set, so that an id sent twice counts once: "12|12|15" feeds two cards.
    std::set<Stack*> cards;
    std::istringstream ids(itemIds);
    for (std::string id; std::getline(ids, id, '|');) {
        Stack* card = stacksOf(player).find(std::atoi(id.c_str()));
        // One wrong id refuses the whole request. Since this loop takes nothing, no cards are lost
        // by it.
        if (!card || !nourishmentOf(*card)) return {0, "背包里没有这张英雄卡"};
        cards.insert(card);
    }
    if (cards.empty()) return {0, "请选择英雄卡"};
    if (asks) return {1, "吞噬这些英雄卡吗？"};
    int gained = 0;
    for (Stack* card : cards) {
        // Read before the card is taken, while the stack is sure to be there.
        gained += nourishmentOf(*card);
        stacksOf(player).take(*card, 1);
    }
    return nourish(hero, gained);
}

StatusMessage feed(const Request& request) {
    Player& player = playerOf(request);
    Hero& hero = heroOf(player, request.number("PetID"));
    const int food = request.number("EvolveType");
    const bool asks = request.number("DoType") == 0, isGold = food == Gold;
    // Checked before the question too, and for all kinds of food.
    if (hero.potential < PotentialNeeded) return {0, "潜能不足，还不能进化"};
    if (food == Cards) return swallow(player, hero, request.text("ItemIDs"), asks);

    // A reference, so that the new time set below is kept with the player.
    int64_t& goldAgainAt = player.part<Feeding>().goldAgainAt;
    if (isGold && secondsUntil(goldAgainAt) > 0) return {0, "刚刚喂养过，请稍后再来"};
    const Bundle price = isGold ? Bundle{.gold = GoldPrice} : Bundle{.premium = PremiumPrice};
    if (auto lack = asks ? lackOf(player, price) : pay(player, price)) return {0, lack.message};
    if (asks) return {1, "花费" + price.text() + "喂养" + hero.name + "吗？"};
    // Set only after the payment. Premium food neither waits for this pause nor starts one.
    if (isGold) goldAgainAt = now() + GoldPause;
    return nourish(hero, isGold ? ByGold : ByPremium);
}

const Answer answers[] = {{8032, evolutions}, {8033, feed}, {8034, edibleCards}};

} // namespace

} // namespace sample
