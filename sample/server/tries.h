#pragma once

#include "core/data/StatusMessage.h"
#include "sample/world/belongings.h"

/** Buying more tries at something, or an end to waiting (1701), goes by the request's Type. A feature adds
 *  its own from its own file:
 *
 *      static StatusMessage buyChallenge(const Purchase& purchase) {
 *          return purchase.of("1次挑战机会", {.premium = 10}, [&] { ++purchase.player.part<Arena>().tries; });
 *      }
 *      static const TriesOnSale onSale[] = {{1, buyChallenge}};
 */
namespace sample {

struct Purchase {
    Player& player;
    bool onlyAsks; // DoType 1

    /** The question; or, after the yes, pays and calls `deliver`. Who can't pay is told so at once. */
    StatusMessage of(const std::string& wares, const Bundle& price,
                     const std::function<void()>& deliver) const;
};

struct TriesOnSale {
    /** A Type has one sale: a second one ends the program as it starts. */
    TriesOnSale(int type, StatusMessage (*sell)(const Purchase&));
};

} // namespace sample
