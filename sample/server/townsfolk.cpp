/*
 * Serves the people of the cities: one swaps goods for goods, one resets a hero's points for
 * premium currency, one teaches skills for gold. Listing and acting draw on the same source,
 * `offers` or `lessonsFor`, so that only what is on show can be had. Trading and resetting take
 * two requests, a question at phase 0 and the deed afterwards, while learning pays at once.
 */
#include "sample/server/townsfolk.h"

#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "world/city/CityReplies.h"

/** What the people of the cities do for a player: they exchange, reset a hero's points, and teach. */
namespace sample {

// --- Exchanging

constexpr int Collector = 5, BattleSoul = 40063, IronOre = 40031, Elixir = 40042;

// Offer, the goods that it takes and how many, the goods that it gives and how many.
const std::vector<CGhostExchangeList> offers = {
    {1, 40051, 1, BattleSoul, 1}, {2, 40052, 1, BattleSoul, 25}, {3, 40054, 1, BattleSoul, 2},
    {4, 40048, 1, BattleSoul, 1}, {5, 40069, 1, BattleSoul, 3},  {6, 40050, 1, BattleSoul, 2},
    {7, 40057, 1, IronOre, 4},    {8, 40046, 1, Elixir, 2},
};

static CGhostExchangeData listOffers(const Request& request) {
    // Anybody but the collector has an empty list.
    if (request.number("NpcID") != Collector) return {};
    return {offers};
}

static GhostExchangeResult trade(const Request& request) {
    Player& player = playerOf(request);
    const auto phase = int16_t(request.number("Type"));
    const int times = request.number("Num");
    const auto* offer = findBy(offers, &CGhostExchangeList::offerId, request.number("ID"));
    // The bounds on the count keep the price above zero and the products small: the largest is 25
    // * 100 = 2500.
    if (!offer || times < 1 || times > 100) return {phase, 0, "没有这样的兑换"};
    // Offer 2 taken three times costs 3 of 40052 and brings 3 * 25 = 75 of 40063.
    const Bundle price = {.goods = {{offer->goodsId, offer->offerValue * times}}};
    const Bundle wares = {.goods = {{offer->secondGoodsId, offer->amount * times}}};
    // Phase 0 only looks whether the player has the price; any other value makes the trade. The
    // phase goes back in each answer.
    if (auto lack = phase == 0 ? lackOf(player, price) : buy(player, price, wares))
        return {phase, 0, lack.message};
    return {phase, 1,
            phase == 0 ? "用" + price.text() + "兑换" + wares.text() + "？" : "获得" + wares.text()};
}

// --- Resetting

static StatusMessage resetPoints(const Request& request) {
    Player& player = playerOf(request);
    Hero* hero = findHero(player, request.number("Data"));
    if (request.number("Type") != 2 || !hero) return {0, "没有这位英雄"};
    // Dearer with each level: a hero of level 30 costs 10 + 30 = 40.
    const Bundle price = {.premium = 10 + hero->level};
    if (request.number("Type2") == 0)
        return {1, "花费" + price.text() + "，重置" + hero->name + "的属性点？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    hero->points = {};
    hero->planId = 0; // or it would spend them again
    return {1, hero->name + "的属性点已经重置"};
}

// --- Teaching

constexpr int Teacher = 4;

/** The first level of each skill that the player doesn't know yet. */
static std::vector<CSkillLevelDetail> lessonsFor(Player& player) {
    std::vector<CSkillLevelDetail> lessons;
    // Rows of higher levels are passed over, so a skill is offered through its first row alone and
    // vanishes once it has an entry in `levels`.
    for (const CSkillLevelDetail& row : tables::skillLevels)
        if (row.skillLevel == 1 && !player.part<RoleSkills>().levels.contains(row.levelSkillId))
            lessons.push_back(row);
    return lessons;
}

static CMartialSkillData listSkills(const Request& request) {
    CMartialSkillData answer;
    if (request.number("NPCID") != Teacher) return answer;
    for (const CSkillLevelDetail& lesson : lessonsFor(playerOf(request)))
        answer.skills.push_back({.skillId = lesson.levelSkillId, .cost = lesson.levelValue1});
    return answer;
}

static StatusMessage learn(const Request& request) {
    Player& player = playerOf(request);
    // Kept in a variable because `lesson` points into it until the end of the method.
    const std::vector<CSkillLevelDetail> lessons = lessonsFor(player);
    // Looked up among the lessons, not in the whole table: a skill that is known already is turned
    // down here, before any gold is taken.
    const auto* lesson = findBy(lessons, &CSkillLevelDetail::levelSkillId, request.number("MagicTypeID"));
    if (!lesson) return {0, "这门功夫不必再学了"};
    if (auto lack = pay(player, {.gold = lesson->levelValue1})) return {0, lack.message};
    player.part<RoleSkills>().levels[lesson->levelSkillId] = 1;
    // Relies on `tables::skills` having a row for every skill that can be taught.
    return {1, "学会了" + findBy(tables::skills, &CSkillCfgDetail::skillId, lesson->levelSkillId)->skillName +
                   "。装备之后，英雄们的攻击提高1%"};
}

static const Answer answers[] = {
    {2401, resetPoints}, {5301, listOffers}, {5302, trade}, {7001, listSkills}, {7002, learn}};

} // namespace sample
