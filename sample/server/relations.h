#pragma once

#include "core/data/CFriendListData.h"
#include "sample/world/players.h"

namespace sample {

/** Whom a player knows. A veteran has 13 friends, and two people on the blacklist. */
struct Relations {
    std::vector<CFriendDetailData> friends, blacklist;
    void begin(Player& player);
};

} // namespace sample
