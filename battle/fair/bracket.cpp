#include "battle/fair/bracket.h"

#include "battle/fair/records.h"
#include "core/findBy.h"

namespace bracket {

/** Each match, and those whose winners meet in it. */
constexpr struct {
    Point place;
    int feeders[2];
} Matches[Final] = {
    {{95, 213}},
    {{95, 156}},
    {{95, 99}},
    {{95, 42}},
    {{330, 213}},
    {{330, 156}},
    {{330, 99}},
    {{330, 42}},
    {{130, 184.5f}, {1, 2}},
    {{130, 70.5f}, {3, 4}},
    {{295, 184.5f}, {5, 6}},
    {{295, 70.5f}, {7, 8}},
    {{175, 127.5f}, {9, 10}},
    {{250, 127.5f}, {11, 12}},
    {{212.5f, 127.5f}, {13, 14}},
};
constexpr float NameOut = 60, NameUp = 15;

static float outwards(int match) { return match <= FirstRound / 2 ? -1 : 1; }

Point matchPlace(int match) { return Matches[match - 1].place; }

Point namePlace(int match, int side) {
    return matchPlace(match) + Point{outwards(match) * NameOut, side == 0 ? NameUp : -NameUp};
}

/** At the edge of a name, or at an earlier match. */
static Point comesFrom(int match, int side) {
    if (match > FirstRound) return matchPlace(Matches[match - 1].feeders[side]);
    return namePlace(match, side) - Point{outwards(match) * NameSize.width / 2, 0};
}

std::vector<Line> linesOf(const CFairArenaData& tournament) {
    std::vector<Line> lines;
    for (int match = 1; match <= Final; ++match) {
        const CFairArenaInfo* record = findBy(tournament.matches, &CFairArenaInfo::number, match);
        for (const int side : {0, 1}) {
            const bool hasWon = record && record->winnerSide == FairSide::First + side;
            const Point from = comesFrom(match, side), to = matchPlace(match), corner{to.x, from.y};
            lines.push_back({from, corner, hasWon});
            if (match != Final) lines.push_back({corner, to, hasWon});
        }
    }
    return lines;
}

} // namespace bracket
