#pragma once

#include "core/game.h"

struct CFairArenaData;

/** Where the parts of the bracket of sixteen lie on its page. Matches count from 1; a side is 0 for the first
 *  entrant and 1 for the second. */
namespace bracket {

constexpr int FirstRound = 8, Final = 15;
constexpr Size NameSize{70, 20};

Point matchPlace(int match);
/** Of a match of the first round. */
Point namePlace(int match, int side);

/** Level or upright. */
struct Line {
    Point from, to;
    bool isBright = false; // the way of a winner
};
std::vector<Line> linesOf(const CFairArenaData& tournament);

} // namespace bracket
