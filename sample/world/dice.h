#pragma once

#include <cstdint>
#include <iterator>

namespace sample {

/** Luck that repeats itself: the same seed gives the same throws on every machine. */
class Dice {
public:
    explicit Dice(uint64_t seed = 1) : state(seed) {}

    /** Both ends can come up. */
    int roll(int low, int high);
    bool chance(int percent) { return roll(1, 100) <= percent; }
    /** One of some rows; there must be one. */
    template <class Rows>
    auto& pick(Rows& rows) {
        return *std::next(std::begin(rows), roll(0, int(std::size(rows)) - 1));
    }

private:
    uint64_t state;
};

/** The world's, which begin anew with every server: `dice().chance(30)`. What must come out the same whatever
 *  was thrown before takes dice of its own. */
Dice& dice();

} // namespace sample
