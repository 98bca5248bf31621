#pragma once

#include "core/data/CBuildLevelData.h"
#include "sample/world/players.h"

namespace sample {

/** How far a player has built, in all cities. */
struct Buildings {
    std::vector<CBuildLevelInfo> levels;
    void begin(Player& player);
    /** A `Refusal` where no city has it. */
    int& levelOf(int buildId);
};

} // namespace sample
