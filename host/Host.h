#pragma once

#include "core/net/Pairs.h"
#include "host/Options.h"

#include <functional>

/** What the host wants of a game. */
struct HostedGame {
    /** Opens the first scene. */
    std::function<void(const Options&)> start;
    /** Whether an answer of the server is on its way. Game time then goes by the clock, so that no time-out
     * fires by itself. */
    std::function<bool()> waiting = [] { return false; };
    /** Whether a request, its answer or the wait layer keeps the player from going on. */
    std::function<bool()> busy = [] { return false; };
    /** Whether the server has had a request with all these pairs since the last one that was found. */
    std::function<bool(const Pairs&)> sent = [](const Pairs&) { return false; };
    /** Opens the window of this name with a number. False when there is none such. */
    std::function<bool(const std::string&, int)> open = [](const std::string&, int) { return false; };
};

/** The desktop program: reads the options, opens the window, runs the game to its end or plays a script.
 * Gives back what `main` returns: 0, or 1 after a step of the script that failed, 2 for odd options or when
 * assets or settings are missing, 3 when no window can be opened. */
int runHost(int argc, char** argv, const HostedGame& game);
