#pragma once

#include <chrono>
#include <optional>

/** The phone's Back key on a desk, where people press it to get rid of whatever is open. So it first puts the
 *  keyboard away, as on a phone, and where it would quit the game it has to be pressed twice. */
class EscapeKey {
public:
    using Time = std::chrono::steady_clock::time_point;
    void press(Time now);

private:
    std::optional<Time> warned;
};
