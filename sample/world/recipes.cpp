/*
 * Holds the table of recipes and searches it by the piece worked on, by the set of parts or by the
 * result. Each search gives the first match in table order, so the order of the rows decides where
 * several would fit.
 */
#include "sample/world/recipes.h"

#include "core/findBy.h"

namespace sample {

constexpr int Ore = 40031, Copper = 40032, Ingot = 40033, Splinter = 40034, BattleSoul = 40063;
constexpr int AxeDrawing = 40047, TornPage = 40048;

// Way, result, gold, parts.
const std::vector<Recipe> recipes = {
    {Recipe::Forging, 40002, 1700, {{40001}, {Ore, 5}}},
    {Recipe::Forging, 40002, 1200, {{40008}, {Ore, 3}}},
    {Recipe::Forging, 40009, 400, {{40007}, {Ore, 4}, {TornPage}}},
    {Recipe::Forging, 40005, 600, {{40067}, {Ore, 6}, {AxeDrawing}}},
    {Recipe::Forging, 40003, 1200, {{40005}, {Ore, 8}, {Copper, 2}}},
    {Recipe::Forging, 40004, 3000, {{40006}, {Ore, 10}, {Copper, 4}, {Ingot}, {TornPage, 2}, {BattleSoul}}},
    {Recipe::Forging, 40012, 1200, {{40011}, {Ore, 4}}},
    {Recipe::Forging, 40014, 800, {{40013}, {Ore, 6}, {Copper, 3}}},

    {Recipe::Upgrade, 40003, 1500, {{40002}, {Ore, 10}, {BattleSoul}}},
    {Recipe::Upgrade, 40004, 4000, {{40003}, {Copper, 5}, {Ingot, 2}, {BattleSoul, 2}}},
    {Recipe::Upgrade, 40018, 500, {{40017}, {Ore, 3}, {TornPage}}},
    {Recipe::Upgrade, 40020, 900, {{40019}, {Ore, 3}, {BattleSoul}}},
    {Recipe::Upgrade, 40022, 1200, {{40021}, {Ingot}, {BattleSoul}}},

    {Recipe::Combining, BattleSoul, 100, {{Splinter, 5}}},
    {Recipe::Combining, Copper, 50, {{Ore, 3}}},
    {Recipe::Combining, Ingot, 200, {{Copper, 2}, {Ore, 2}}},
    {Recipe::Combining, AxeDrawing, 150, {{TornPage, 2}, {Ore}}},
};

// Works on a copy, so the caller's stack is unchanged until the result is assigned to it. The new
// `goodsId` must be set first, since `row()` reads the full durability by it.
Stack Recipe::appliedTo(Stack piece) const {
    piece.goodsId = result;
    piece.durability = piece.row().maxDurability;
    return piece;
}

// Piece 40002 has a recipe for `Upgrade`, which gives 40003, but none for `Forging`.
const Recipe* recipeForPiece(int goodsId, Recipe::Way way) {
    for (const Recipe& recipe : recipes)
        if (recipe.way == way && recipe.parts.front().goodsId == goodsId) return &recipe;
    return nullptr;
}

const Recipe* recipeOfParts(const std::vector<int>& goodsIds) {
    for (const Recipe& recipe : recipes) {
        std::vector<int> needed;
        for (const GoodsCount& part : recipe.parts) needed.push_back(part.goodsId);
        // Only the kinds are compared, not the amounts: 40032 and 40031 in either order give
        // 40033. Each kind must be named once, as a repeated one matches nothing.
        if (recipe.way == Recipe::Combining && std::ranges::is_permutation(needed, goodsIds)) return &recipe;
    }
    return nullptr;
}

// 40002 can be forged in two ways; the first row wins, with 40001 and five of `Ore`.
const Recipe* recipeOfResult(int goodsId) { return findBy(recipes, &Recipe::result, goodsId); }

} // namespace sample
