#pragma once

#include <functional>
#include <string>

/** What the game asks of its platform. Where no Java part answers, the host fills this in at its start. */
struct PlatformAnswers {
    /** The phone number: the account of a login by phone. */
    std::string account;
    std::string deviceId;
    /** Closes the window. */
    std::function<void()> finishGame;
};
inline PlatformAnswers platformAnswers;

/** What the platform tells the game. The application object fills this in. */
struct GameEvents {
    /** There is a frame of this many pixels to draw in. Comes once. */
    std::function<void(int width, int height)> start;
    /** The player has left for another program, and has come back. */
    std::function<void()> background, foreground;
};
inline GameEvents gameEvents;
