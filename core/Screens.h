#pragma once

#include "core/game.h"

/** What the application object has the screens do, which it doesn't know. They fill this in before launch. */
struct Screens {
    struct AlertButton {
        std::string title; // empty for the usual one
        std::function<void()> press = [] {};
    };

    /** Makes partition selection, with which the game starts and to which every log-out leads back. */
    std::function<Scene*()> start;
    /** Tells the player something, with up to two buttons. Without any the message goes by itself. */
    std::function<void(const std::string& text, const std::vector<AlertButton>& buttons)> alert =
        [](const std::string&, const std::vector<AlertButton>&) {};
    /** Breaks off a login that is under way. */
    std::function<void()> endLogin = [] {};
    /** Drops what the main scene keeps of its player. */
    std::function<void()> dropSession = [] {};
};
inline Screens screens;
