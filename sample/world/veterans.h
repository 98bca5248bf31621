#pragma once

#include <vector>

namespace sample {

struct Player;

/** Adds what a role has gathered on the way to its level: these heroes, dressed; souls; two pages of goods,
 *  gift packs, and some of every currency. */
void outfitVeteran(Player& player, const std::vector<int>& heroKinds);

} // namespace sample
