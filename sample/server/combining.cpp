/*
 * Turns stacks from the bag into other goods by recipe, and two hero cards into a better one. Work
 * on items runs from stacksNamed through combine or takeApart, which differ in how they find the
 * recipe, to convert, which does the counting, asking and exchanging for both. Cards have their
 * own path, with a random result and a rest between two combinings. Nothing is taken from the
 * player until the checks have passed.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "items/CountQuestion.h"
#include "sample/server/uses.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/recipes.h"
#include "sample/world/tables.h"

/** Combining items and cards, and taking items apart. */
namespace sample {

/** The different stacks that the request names as Item1, Item2 and so on. */
static std::vector<Stack*> stacksNamed(const Request& request) {
    std::vector<Stack*> named;
    for (const char* key : {"Item1", "Item2", "Item3", "Item4"}) {
        if (!request.number(key)) continue;
        Stack* stack = &stackOf(playerOf(request), request.number(key));
        if (stack->container != Container::Bag) throw Refusal{stack->row().goodsName + "不在背包里"};
        // A stack named twice counts once. convert checks each stack by itself, so a repeated one
        // would be promised twice over.
        if (!std::ranges::count(named, stack)) named.push_back(stack);
    }
    return named;
}

// --- Items

static Bundle times(std::vector<GoodsCount> goods, int count) {
    // Works on its own copy, so the recipe's counts stay as they are.
    for (GoodsCount& each : goods) each.count *= count;
    return {.goods = goods};
}

/** Uses up so many of each of these very stacks, for as many times as the request says. */
static CountOffer convert(const Request& request, const std::vector<std::pair<Stack*, int>>& used,
                          const std::vector<GoodsCount>& made, int gold, const std::string& verb) {
    Player& player = playerOf(request);
    int most = Stack::MostCount;
    for (const auto& [stack, needed] : used) {
        if (stack->count < needed)
            return {0, stack->row().goodsName + "不足，需要" + std::to_string(needed) + "个"};
        // The scarcest part sets the limit: 7 of a part needed by twos and 9 of one needed by
        // fours allow min(3, 2) = 2 times.
        most = std::min(most, stack->count / needed);
    }
    // A DoType of 0 only asks, and is told the yield, the limit and the gold for one time.
    if (request.number("DoType") == 0) return {1, "每次" + verb + "可得" + times(made, 1).text(), most, gold};

    const int count = request.number("Num");
    if (count < 1 || count > most) return {0, "数量不对"};
    const Bundle wares = times(made, count);
    if (auto lack = buy(player, {.gold = int64_t(gold) * count}, wares)) return {0, lack.message};
    // The parts go only after buy has reported no lack, so a refusal leaves them in the bag.
    for (const auto& [stack, needed] : used) stacksOf(player).take(*stack, needed * count);
    return {1, verb + "成功，获得" + wares.text()};
}

static CountOffer combine(const Request& request, const std::vector<Stack*>& stacks) {
    std::vector<int> goodsIds;
    for (const Stack* stack : stacks) goodsIds.push_back(stack->goodsId);
    const Recipe* recipe = recipeOfParts(goodsIds);
    if (!recipe) return {0, "这些物品合不成什么"};

    std::vector<std::pair<Stack*, int>> used;
    // The result of findBy is used unchecked because recipeOfParts was given these same goods.
    for (Stack* stack : stacks)
        used.emplace_back(stack, findBy(recipe->parts, &GoodsCount::goodsId, stack->goodsId)->count);
    return convert(request, used, {{recipe->result}}, recipe->gold, "合成");
}

static CountOffer takeApart(const Request& request, const std::vector<Stack*>& stacks) {
    if (stacks.size() != 1) return {0, "一次只能分解一种物品"};
    const Recipe* recipe = recipeOfResult(stacks[0]->goodsId);
    if (!recipe) return {0, stacks[0]->row().goodsName + "不能分解"};
    // Gives the recipe's parts for one piece of its result, at half the gold rounded down: 25
    // becomes 12.
    return convert(request, {{stacks[0], 1}}, recipe->parts, recipe->gold / 2, "分解");
}

static CountOffer workOnItems(const Request& request) {
    const int type = request.number("Type");
    if (type != 1 && type != 2) return {0, "这里不出售材料"};
    return (type == 1 ? combine : takeApart)(request, stacksNamed(request));
}

// --- Cards

/** Of two cards of one level comes any card of the next. */
static StatusMessage combineCards(const Request& request) {
    // A part of the player that exists just for this action. It starts at 0, so the first
    // combining needs no waiting.
    struct CardRest {
        int64_t endsAt = 0;
    };
    Player& player = playerOf(request);
    const std::vector<Stack*> cards = stacksNamed(request);
    // The cards must lie in two different stacks, as stacksNamed merges repeated names.
    if (cards.size() != 2 || !cards[0]->row().isHeroCard() || !cards[1]->row().isHeroCard())
        return {0, "需要两张英雄卡"};
    if (cards[0]->row().quality != cards[1]->row().quality) return {0, "两张英雄卡的星级不同"};
    int64_t& restEndsAt = player.part<CardRest>().endsAt;
    if (const int left = secondsUntil(restEndsAt)) return {0, "还要冷却" + std::to_string(left) + "秒"};

    // Two cards of quality 3 can become any hero card of quality 4 in the goods table, each row
    // being one candidate.
    std::vector<int> better;
    for (const CShopGoodsDetail& row : tables::goods)
        if (row.isHeroCard() && row.quality == cards[0]->row().quality + 1) better.push_back(row.goodsId);
    if (better.empty()) return {0, cards[0]->row().goodsName + "已经是最好的了"};

    // Entry 9 is the price in gold and entry 11 the length of the rest, so the table needs at
    // least 12 entries.
    const auto& settings = tables::cardCombining.cardValues;
    if (auto lack = pay(player, {.gold = settings[9]})) return {0, lack.message};
    for (Stack* card : cards) stacksOf(player).take(*card, 1);
    const Bundle made = {.goods = {{dice().pick(better)}}};
    give(player, made);
    restEndsAt = now() + settings[11];
    return {1, "合成成功，获得" + made.text()};
}

static const Answer answers[] = {{1901, workOnItems}, {8015, combineCards}};

} // namespace sample
