#pragma once

#include "core/tables/HeroTables.h"

namespace sample {

struct Hero;
struct Player;

/** A player's formations. Heroes name them by their index (`Hero::places`), which no upgrade changes. */
struct Formations {
    static constexpr int Places = 9;

    std::vector<int> rowIds; // each at the level that it has reached
    int enabled = 0;

    void begin(Player& player);
    const CMatrixInfoDetail& row(int index) const;
    bool isOpen(int index, int place) const;
};

/** The enabled one is never empty: when its last hero has gone, the first steps in. */
Formations& formationsOf(Player& player);

/** Who stands in a formation, in the order in which the heroes came. */
std::vector<Hero*> heroesIn(Player& player, int index);

} // namespace sample
