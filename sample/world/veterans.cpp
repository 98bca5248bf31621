/*
 * Replaces a player's heroes with new ones of the player's level and adds their equipment, souls,
 * goods and currencies. Each hero is made, trained and dressed in turn, since equipment is worn
 * under a hero's id; souls and loose goods follow. The first hero is the showpiece: it alone gets
 * the full set, the worn souls and the advanced training. Most amounts grow with the level.
 */
#include "sample/world/veterans.h"

#include "sample/world/belongings.h"
#include "sample/world/tables.h"

namespace sample {

constexpr int FirstSword = 40001, Helmet = 40011, BattleSoul = 40063;

const std::vector<GoodsCount> bag = {
    {40046},    {40031, 30}, {40048, 4},  {40069}, {40047},         {40057, 3}, {40051},    {40052},
    {40041, 5}, {40054, 2},  {40042, 10}, {40050}, {BattleSoul, 8}, {40066},    {40049, 2}, {40034, 40}};
// Pills, mirrors, sacrifices, two cards and two books; souls to merge; and a card as good as the first.
const std::vector<GoodsCount> forHeroes = {{40043, 20}, {40060, 3}, {40036, 5}, {44103}, {44106},
                                           {45201},     {45302},    {40078, 2}, {40075}, {44101}};
const std::vector<GoodsCount> giftPacks = {{40056, 3}, {40058}};

/** The first hero has a piece for every part that its level allows; the others have weapon and armour. */
static void dress(Stacks& stacks, const Hero& hero, bool isFirst) {
    constexpr int Chest = 3, Weapon = GoodsNumbers::weaponPart;
    // The first sword stays the choice if no row of the hero's weapon kind fits its level.
    std::map<int, int> chosen = {{Weapon, FirstSword}}; // goods by part
    // A later row replaces an earlier one for the same part, so the last fitting row of the table
    // wins, whatever its level. A new row's place in the table therefore matters.
    for (const CShopGoodsDetail& row : tables::goods) {
        if (row.kind != GoodsKind::Equipment || row.level > hero.level) continue;
        if (row.subType == Weapon ? row.subKind == hero.weaponKind() : isFirst || row.subType == Chest)
            chosen[row.subType] = row.goodsId;
    }
    for (const auto& [part, goodsId] : chosen) {
        Stack& piece = stacks.add(goodsId, 1, Container::Bag);
        stacks.wear(piece, hero.id);
        piece.isBound = true;
        // Level 47 gives 4.
        piece.strengthening = hero.level / 10;
        if (!isFirst || part != Weapon) continue;
        piece.durability -= 14;
        piece.inlayGoodsId = BattleSoul;
        piece.inlayCount = 4;
    }
}

/** One of each; the first hero wears the first two. */
static void addSouls(Stacks& stacks, const Hero& hero) {
    // Counts the souls worn so far. From 2 on, souls stay in their container as they were added,
    // without level or experience.
    int slot = 0;
    for (const CShopGoodsDetail& row : tables::goods) {
        if (row.kind != GoodsKind::Soul) continue;
        Stack& soul = stacks.add(row.goodsId, 1, Container::Souls);
        if (slot == 2) continue;
        stacks.wear(soul, hero.id, slot++);
        // Level 45 gives soul level 4.
        soul.soulLevel = 1 + hero.level / 15;
        soul.soulExperience = 120;
    }
}

/** Every hero has points left to spend; the first has had some of every training. */
static void train(Hero& hero, bool isFirst) {
    // Five points stay unspent, and up to level 5 nothing is spent. Rounding down can leave more:
    // at level 30, a share of 0.5 of the 25 points gives 12.
    const int16_t spent = int16_t(std::max(0, hero.level - 5));
    // Plans are counted from 1, the array from 0.
    const BaseAttributes& shares = pointPlans[hero.advisedPlan() - 1].shares;
    for (const auto attribute : eachAttribute) hero.points.*attribute = int16_t(spent * shares.*attribute);
    if (!isFirst) return;
    hero.culture = {24, 12, 18, 6};
    hero.evolution = hero.level / 15;
    hero.evolutionExperience = 60;
    hero.cultivations[0].stage = 2;
    hero.cultivations[1].progress = 4;
}

// `heroKinds` has to name at least one hero, because the souls go to the front of the list.
void outfitVeteran(Player& player, const std::vector<int>& heroKinds) {
    const int level = player.main.level;
    Stacks& stacks = stacksOf(player);
    std::list<Hero>& heroes = heroesOf(player);
    heroes.clear();
    for (int kindId : heroKinds) {
        Hero& hero = heroes.emplace_back(newHero(kindId, level));
        const bool isFirst = heroes.size() == 1;
        // The size includes this hero: the first is half way to its next level, the second a
        // third, the third a quarter.
        hero.experience = hero.experienceNeeded() / int(heroes.size() + 1);
        train(hero, isFirst);
        dress(stacks, hero, isFirst);
    }
    addSouls(stacks, heroes.front());

    // A spare piece that nobody wears, to have one with no durability left.
    Stack& wornOut = stacks.add(Helmet, 1, Container::Bag);
    wornOut.durability = 0;
    wornOut.isBound = true;
    // At level 30: 300 tokens, 1500 merit, 3000 prestige and 600 honour.
    give(player, {.tokens = 10 * level,
                  .merit = 50 * level,
                  .prestige = 100 * level,
                  .honour = 20 * level,
                  .goods = bag});
    stacks.capacity[Container::Bag] = 36;
    give(player, {.goods = forHeroes});
    give(player, {.goods = giftPacks}, Container::Gifts);
}

} // namespace sample
