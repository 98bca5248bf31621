#pragma once

#include "sample/world/belongings.h"

/** The heroes that a fair arena lends. They belong to a `Player` of their own, who has nothing else; so what
 *  tells about heroes, skills and formations serves them too. */
namespace sample {

constexpr int FairLevel = 30;
constexpr int FairHeroPrice = 2000; // in gold, for drawing the heroes again

/** A part of such a team: what stays when the others are drawn again. */
struct FairLocks {
    std::set<int> heroes;
    std::set<std::pair<int, int>> skills; // hero and skill
};

/** The same seed gives the same five. */
Player drawFairTeam(int seed);
/** A `Refusal` for an arena that the table lacks. */
Player& fairTeamOf(Player& player, int arena);

/** Whether a request is about borrowed heroes. */
bool isFair(const Request& request);
/** Whose heroes a request is about: the team for the arena that it names, else whom it looks at. */
Player& teamOf(const Request& request);
/** The player's team that has borrowed this hero, else the player. */
Player& keeperOf(Player& player, int heroId);

} // namespace sample
