/*
 * Takes a setting from the environment or, when that has none, from RetailConfig.plist, and logs a
 * value it can't give.
 */
#include "core/files/Settings.h"

#include "core/game.h"

#include <cctype>
#include <cstdlib>
#include <strings.h>

// "NetState" is looked up as GAME_NETSTATE; an unset variable counts as empty.
static std::string fromEnvironment(const std::string& name) {
    std::string variable = "GAME_";
    for (unsigned char c : name) variable += char(std::toupper(c));
    const char* value = std::getenv(variable.c_str());
    return value ? value : "";
}

std::string setting(const std::string& name, size_t length) {
    std::string value = fromEnvironment(name);
    if (value.empty())
        if (const auto file = PropertyList::read("RetailConfig.plist")) value = file->text(name);
    // A `length` of 0 accepts any size.
    if (!value.empty() && (!length || value.size() == length)) return value;
    logOnce("RetailConfig.plist: " + name + (value.empty() ? " is missing" : " has the wrong length"));
    return {};
}

bool saysYes(const std::string& value) { return strcasecmp(value.c_str(), "yes") == 0; }
