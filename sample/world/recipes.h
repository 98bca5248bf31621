#pragma once

#include "sample/world/belongings.h"

/** What can be made of what, in the smithy and by combining. Taking apart runs any recipe backwards. */
namespace sample {

struct Recipe {
    /** The first two are the `PageType` of their requests. */
    enum Way { Forging, Upgrade, Combining };

    Way way;
    int result = 0;
    int gold = 0;
    std::vector<GoodsCount> parts; // in the smithy the first is the piece that is worked on

    /** What the smithy makes of the piece: it keeps its place, its strengthening and its inlay. */
    Stack appliedTo(Stack piece) const;
};

extern const std::vector<Recipe> recipes;

// Each is null where there is none.

/** What the smithy makes of a piece. */
const Recipe* recipeForPiece(int goodsId, Recipe::Way way);
/** What just these goods combine to, in whatever order. */
const Recipe* recipeOfParts(const std::vector<int>& goodsIds);
/** The first that gives these goods, and so tells what they fall apart into. */
const Recipe* recipeOfResult(int goodsId);

} // namespace sample
