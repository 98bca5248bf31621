/*
 * Turns heroes and monsters into fighters, has two lineups fought out and keeps the record for the
 * client to fetch later. lineupOf takes the heroes of a player's enabled formation; fight hands
 * both sides to Battlefield, stores the CFightData under a new id and returns that id with the
 * result. showLoot changes the stored record, so it needs an id that fight has returned. fight
 * only shows the rewards; giveSpoils hands them over.
 */
#include "sample/world/fight.h"

#include "sample/server/guilds.h"
#include "sample/world/Battlefield.h"
#include "sample/world/formations.h"

namespace sample {

// --- Who fights

Fighter fighter(const Hero& hero, int place) {
    return {.name = hero.name,
            .heroId = hero.id,
            .kindId = hero.kindId,
            .head = hero.row().heroValue2,
            .card = hero.row().heroCardPicture,
            .badge = hero.qualityBadge(),
            .level = hero.level,
            .potential = hero.potential,
            .place = place,
            .values = valuesOf(hero),
            .isArcher = hero.isArcher(),
            .skillId = hero.castSkill()};
}

Fighter fighter(Player& owner, const Hero& hero, int place) {
    Fighter dressed = fighter(hero, place);
    dressed.values = valuesOf(owner, hero);
    return dressed;
}

Fighter monster(const std::string& name, int picture, int level, int place, int cardLevel) {
    // The badge goes by the card level held to 1 to 5: 3 gives 30013, and both 0 and 1 give 30009.
    // The values get the card level as it was passed.
    constexpr int Badges[] = {30009, 30011, 30013, 30015, 30017};
    return {.name = name,
            .head = picture,
            .card = picture,
            .badge = Badges[std::clamp(cardLevel, 1, 5) - 1],
            .level = level,
            .place = place,
            .values = monsterValues(level, cardLevel)};
}

Lineup lineupOf(Player& player) {
    // formationsOf comes first, as it puts a hero into an enabled formation that stands empty.
    // heroesIn returns just those with a place under this index, so at() finds one.
    const int enabled = formationsOf(player).enabled;
    Lineup lineup;
    for (const Hero* hero : heroesIn(player, enabled))
        lineup.push_back(fighter(player, *hero, hero->places.at(enabled)));
    return lineup;
}

// --- Battles

Bundle spoilsFor(Player& player, Bundle rewards) {
    if (secondsUntil(player.part<DoubleExperience>().endsAt) > 0) rewards.experience *= 2;
    rewards.gold = raisedByGuild(player, rewards.gold);
    return rewards;
}

namespace {
struct Battles {
    std::map<std::string, CFightData> byId;
};
} // namespace

/** The result calls all money gold, so the other currencies stay out. */
static void showRewards(CFightData& battle, const Bundle& rewards) {
    if (rewards.gold > 0)
        battle.rewards.push_back({FightPriceDetial::Money, "金币", 0, int32_t(rewards.gold)});
    for (const auto& [goodsId, count] : rewards.goods)
        if (const CShopGoodsDetail* row = findGoods(goodsId))
            battle.rewards.push_back({FightPriceDetial::Goods, row->goodsName, row->goodsIcon, count});
    for (FightRoleAttackDetail& figure : battle.attackers) figure.experience = int32_t(rewards.experience);
}

Outcome fight(const Lineup& own, const Lineup& others, const Bundle& rewards) {
    auto& battles = worldPart<Battles>().byId;
    // Battles are added here and never erased, so the size plus one is a new id: the first is
    // battle-1.
    const std::string id = "battle-" + std::to_string(battles.size() + 1);
    CFightData& battle = battles[id] = Battlefield(own, others).fightOut();
    const bool isWon = battle.result == CFightData::Victory;
    if (isWon) showRewards(battle, rewards);
    return {id, isWon};
}

void showLoot(const Outcome& outcome, const std::string& name, int picture, int amount) {
    CFightData& battle = worldPart<Battles>().byId.at(outcome.battleId);
    if (amount > 0) battle.rewards.push_back({FightPriceDetial::Goods, name, picture, amount});
}

void giveSpoils(Player& player, const Lineup& own, const Bundle& rewards) {
    give(player, rewards);
    // Fighters whose heroId isn't among the player's heroes are passed over; the others each gain
    // the full amount, undivided.
    for (const Fighter& each : own)
        if (Hero* hero = findHero(player, each.heroId)) hero->gainExperience(rewards.experience);
}

const CFightData* findBattle(const std::string& battleId) {
    const auto& battles = worldPart<Battles>().byId;
    const auto battle = battles.find(battleId);
    return battle == battles.end() ? nullptr : &battle->second;
}

} // namespace sample
