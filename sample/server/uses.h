#pragma once

#include "items/UseResult.h"
#include "sample/world/belongings.h"

/** What using an item does (2201) goes by its category. A feature adds its own from its own file:
 *
 *      static UseResult inspire(const Use& use) {
 *          use.hero().potential += use.row.goodsEffect;
 *          return use.done("潜能提高了");
 *      }
 *      static const ItemUse uses[] = {{38, inspire}};
 */
namespace sample {

struct Use {
    Player& player;
    Stack& stack; // in the bag, or among the gifts
    const CShopGoodsDetail& row;
    std::string data; // a hero's or a stack's id, or a typed text
    bool onlyAsks;    // DoType 1. Packs open with either value

    /** Whom or what `data` names; a `Refusal` when it isn't the player's. */
    Hero& hero() const;
    Stack& target() const;
    /** Takes one off the stack, which may be gone then. */
    UseResult done(const std::string& message) const;
};

struct ItemUse {
    /** A category has one use: a second one ends the program as it starts. */
    ItemUse(int category, UseResult (*use)(const Use&));
};

/** The player's; a `Refusal` when it isn't. */
Stack& stackOf(Player& player, int itemId);

} // namespace sample
