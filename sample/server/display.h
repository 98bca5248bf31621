#pragma once

namespace sample {

/** How often a player has bought stamina today. */
struct StaminaPurchases {
    int count = 0;
};

} // namespace sample
