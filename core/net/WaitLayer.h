#pragma once

#include <functional>

/** The layer that keeps the player waiting while an answer is under way. `ProcessLayer` fills this in at
 *  launch; until then nothing is shown. */
struct WaitLayer {
    /** Shows it, or starts its time anew. After so many seconds it goes by itself. */
    std::function<void(float seconds)> open = [](float) {};
    std::function<void()> close = [] {};
    std::function<bool()> isOpen = [] { return false; };
};
inline WaitLayer waitLayer;
