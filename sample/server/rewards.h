#pragma once

#include "sample/world/players.h"

namespace sample {

/** What brings points each day, as table 9036 numbers it. */
enum class Activity : int16_t { Strengthening = 1, Adventure, Ring, Hunt, Letter, Culture, Tower };

/** Whatever answer does one of these says so. */
void countActivity(Player& player, Activity activity, int times = 1);

} // namespace sample
