/*
 * Lets a player use up one hero to improve another. Identifying raises the potential; combining
 * raises talents as well, but costs gold and needs a rest in between. Each has a paged list to
 * choose from and an action that names two heroes by id. Both actions make sure that the heroes
 * differ and have equal levels before the second one is used up.
 */
#include "heroes/altars/records.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"

/** Identifying and combining: a second hero of the same level is used up for the first one's potential or talents. */
namespace sample {

namespace {

constexpr int CombiningGold = 2000, RestSeconds = 30;
constexpr int BelowWhite = 5; // a card's level and this are its quality
constexpr const char* UnequalLevels = "两位英雄的等级不同";

// Belongs to the player and not to a hero, so after a combination the player's other heroes have
// to wait as well.
struct Altar {
    int64_t restsUntil = 0;
};

std::vector<Hero> allHeroes(const Request& request) {
    const std::list<Hero>& heroes = heroesOf(playerOf(request));
    return {heroes.begin(), heroes.end()};
}

// --- Identifying

CPetIndefineData identifiable(const Request& request) {
    const std::vector<Hero> all = allHeroes(request);
    CPetIndefineData list = {.pageCount = pageCount(all, request)};
    for (const Hero& hero : pageOf(all, request))
        list.heroes.push_back({hero.id, hero.name, 1, hero.row().heroValue2, 0, hero.potential});
    return list;
}

IdentifyResult identify(const Request& request) {
    Player& player = playerOf(request);
    Hero& hero = heroOf(player, request.number("EudID"));
    // A copy, since it is still read after useUp has taken the original away; the hero above is a
    // reference, since it is to change.
    const Hero other = heroOf(player, request.number("ToEudID"));
    if (other.id == hero.id) return {0, "鉴定需要两位不同的英雄"};
    if (other.level != hero.level) return {0, UnequalLevels};
    (void)useUp(player, other.id); // it isn't the last one: there are two
    // A potential of 40 and a roll of 20 reveal 8. With a potential of 3 the division gives 0, and
    // the minimum of 1 applies.
    const int revealed = std::max(1, other.potential * dice().roll(15, 25) / 100);
    hero.potential += revealed;
    return {1, "鉴定成功，" + hero.name + "的潜能提高了" + std::to_string(revealed)};
}

// --- Combining

CPetCombinData combinable(const Request& request) {
    const std::vector<Hero> all = allHeroes(request);
    CPetCombinData list = {.pageCount = pageCount(all, request),
                           .restSeconds = secondsUntil(playerOf(request).part<Altar>().restsUntil),
                           .cost = CombiningGold};
    for (const Hero& hero : pageOf(all, request))
        list.heroes.push_back({.petId = hero.id,
                               .name = hero.name,
                               .level = int16_t(hero.level),
                               .pictureId = hero.row().heroValue2,
                               .quality = BelowWhite + hero.row().heroByte1,
                               .potential = hero.potential});
    return list;
}

/** Without what the hero wears, so that the life fits into the reply. */
CombinedValues combinedValuesOf(Player& owner, const Hero& hero) {
    const HeroValues bare = valuesOf(hero);
    const HeroTalents& talents = hero.talents;
    // The values are positional, so their order matters: the talents have physDefence before
    // magAttack, the bare values the other way round.
    return {bare.physAttack,
            bare.magAttack,
            bare.physDefence,
            bare.magDefence,
            std::min(bare.life, INT16_MAX),
            bare.speed,
            talents.physAttack,
            talents.physDefence,
            talents.magAttack,
            talents.magDefence,
            talents.life,
            talents.speed,
            hero.potential,
            valuesOf(owner, hero).rating()};
}

/** Where the other one is more gifted, the hero makes up a third of the difference. */
void absorb(Hero& hero, const Hero& other) {
    // Adding 2 rounds the third up: talents of 3 and 10 give (7 + 2) / 3 = 3, so the hero gets 6,
    // and a difference of 1 still gives 1. Where the hero is ahead, the talent stays.
    for (const auto talent : {&HeroTalents::physAttack, &HeroTalents::physDefence, &HeroTalents::magAttack,
                              &HeroTalents::magDefence, &HeroTalents::life, &HeroTalents::speed})
        hero.talents.*talent += std::max(0, other.talents.*talent - hero.talents.*talent + 2) / 3;
    // A twentieth, rounded down: 50 adds 2, and 19 adds nothing.
    hero.potential += other.potential / 20;
}

CPetCombinBufData combine(const Request& request) {
    Player& player = playerOf(request);
    Hero& hero = heroOf(player, request.number("EudID"));
    const Hero other = heroOf(player, request.number("ToEidID"));
    Altar& altar = player.part<Altar>();
    if (other.id == hero.id) return {0, "合成需要两位不同的英雄"};
    if (other.level != hero.level) return {0, UnequalLevels};
    if (secondsUntil(altar.restsUntil) > 0) return {0, "祭坛还在冷却，请稍候"};
    // Paid after the other checks, so that a refusal for heroes or rest costs no gold.
    if (auto lack = pay(player, {.gold = CombiningGold})) return {0, lack.message};

    // Has to be taken before absorb changes the hero, as the reply shows the values before and
    // after.
    const CombinedValues before = combinedValuesOf(player, hero);
    (void)useUp(player, other.id); // it isn't the last one: there are two
    absorb(hero, other);
    altar.restsUntil = now() + RestSeconds;
    return {1, "合成成功", before, combinedValuesOf(player, hero)};
}

const Answer answers[] = {{8006, identifiable}, {8007, identify}, {8022, combinable}, {8024, combine}};

} // namespace

} // namespace sample
