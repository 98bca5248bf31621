#pragma once

#include "core/data/CBuildLevelData.h"
#include "sample/world/players.h"

namespace sample {

/** Those whose levels raise a gain or lower a price: by one percent each. */
enum class Building { DrillGround = 5001, Tower, Smithy, Shrine, MarketHall, Tavern = 5101, Apothecary };

/** A gain, with what the player's building adds. */
int64_t raisedBy(Player& player, Building building, int64_t gain);
/** A price, without what the player's building saves. */
int64_t loweredBy(Player& player, Building building, int64_t price);

/** How far a player has built, in all cities. */
struct Buildings {
    std::vector<CBuildLevelInfo> levels;
    void begin(Player& player);
    /** A `Refusal` where no city has it. */
    int& levelOf(int buildId);
};

} // namespace sample
