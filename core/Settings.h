#pragma once

#include <string>

/** A value of "RetailConfig.plist": addresses, keys and passwords that the game shares with its servers. The
 *  environment comes first: GAME_SIGNSALT stands for "SignSalt".
 *
 *  A missing one is empty and reported by name; so is one of another length than it has to
 *  have. Values are never logged. */
std::string setting(const std::string& name, size_t length = 0);

/** One sentence about what the game can't do without and nobody has set, or nothing. */
std::string whatSettingsLack();

/** Whether a setting such as "NetState" says yes. */
bool saysYes(const std::string& value);
