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

/** The platform's protected storage, in which passwords are remembered under their accounts. Where there is
 *  none it keeps nothing. */
struct PasswordStore {
    using Text = const std::string&;
    std::function<void(Text account, Text password)> keep = [](Text, Text) {};
    /** Empty when there is none. */
    std::function<std::string(Text account)> find = [](Text) { return std::string(); };
    std::function<void(Text account)> forget = [](Text) {};
};
inline PasswordStore passwordStore;

/** What the platform tells the game. The application object fills this in. */
struct GameEvents {
    /** There is a frame to draw in. On a phone the same process may start the game many times. */
    std::function<void()> start;
    /** The player has left for another program, and has come back. */
    std::function<void()> background, foreground;
};
inline GameEvents gameEvents;
