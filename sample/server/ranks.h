#pragma once

namespace sample {

/** `player.part<Ranks>()`: rows of the table of ranks; 0 for none. */
struct Ranks {
    int government = 0, jianghu = 0;
    bool isRewarded = false;
};

} // namespace sample
