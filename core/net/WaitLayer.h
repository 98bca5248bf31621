#pragma once

#include <functional>

/** The layer that keeps the player waiting while an answer is under way. `ProcessLayer` fills this in at
 *  launch; until then nothing is shown. */
struct WaitLayer {
    /** Shows it for as long as a request may take, or starts its time anew. */
    std::function<void()> open = [] {};
    std::function<void()> close = [] {};
    std::function<bool()> isOpen = [] { return false; };
};
inline WaitLayer waitLayer;
