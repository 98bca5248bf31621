#pragma once

namespace sample {

struct Player;

/** `player.part<Ranks>()`: rows of the table of ranks; 0 for none. */
struct Ranks {
    int government = 0, jianghu = 0;
    int rewardDay = 0; // when the last reward was taken
    /** The `people` hold what their merit reaches; who is played buys their own. */
    void begin(Player& player);
};

} // namespace sample
