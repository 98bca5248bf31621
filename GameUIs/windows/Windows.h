#pragma once

#include <functional>
#include <string>
#include <vector>

/** A window that other features open by its name: `openWindow("player", userId)`. */
struct WindowEntry {
    std::string name;
    std::function<void(int)> open;
};

/** Each feature adds its windows before launch. A name that is taken throws.
 *
 *      addWindows({
 *          {"settings", [](int) { GameConfig::initGameConfig(); }},
 *      });
 */
void addWindows(const std::vector<WindowEntry>& windows);
bool hasWindow(const std::string& name);
/** For a test that puts its own in their place. */
void clearWindows();

/** A window that nobody has added tells the player that it isn't open yet. */
void openWindow(const std::string& name, int value = 0);

/** For what the role's level keeps locked, and for a page of the server's table that we don't know. */
inline constexpr const char* NotOpenYet = "对不起您的等级还不能开启此功能！";
