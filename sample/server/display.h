#pragma once

#include "sample/world/clock.h"

namespace sample {

/** How often a player has bought stamina today. */
struct StaminaPurchases {
    int count = 0;
    int day = today();
};

} // namespace sample
