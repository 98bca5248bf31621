#pragma once

#include <functional>
#include <map>
#include <string>

/** The windows that other features open, by name. Each feature adds its own before launch:
 *
 *      windows["settings"] = [](int) { GameConfig::initGameConfig(); };
 *
 *  and whoever wants one asks for it: `openWindow("player", userId)`. */
inline std::map<std::string, std::function<void(int)>> windows;

/** A window that nobody has added tells the player that it isn't open yet. */
void openWindow(const std::string& name, int value = 0);

/** What stands where there is no page or window yet. */
inline constexpr const char* NotOpenYet = "对不起您的等级还不能开启此功能！";
