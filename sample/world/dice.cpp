#include "sample/world/dice.h"

#include "sample/world/players.h"

namespace sample {

// The standard library's distributions differ from one maker to the next.
int Dice::roll(int low, int high) {
    state = state * 6364136223846793005u + 1442695040888963407u;
    return int(low + int64_t(state >> 32) % (int64_t(high) - low + 1));
}

Dice& dice() { return worldPart<Dice>(); }

} // namespace sample
