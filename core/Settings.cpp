#include "core/Settings.h"

#include "core/game.h"

#include <cctype>
#include <cstdlib>
#include <mutex>
#include <strings.h>

static std::string fromEnvironment(const std::string& name) {
    std::string variable = "GAME_";
    for (unsigned char c : name) variable += char(std::toupper(c));
    const char* value = std::getenv(variable.c_str());
    return value ? value : "";
}

/** Every request needs a setting, so the file is read once, unless the assets come to have another. */
static std::string fromFile(const std::string& name) {
    static std::mutex mutex; // the sample server asks from its own threads
    static std::string readPath;
    static PropertyList values;
    const std::string path = Files::instance().fullPath("RetailConfig.plist");
    const std::lock_guard lock(mutex);
    if (std::exchange(readPath, path) != path) values = PropertyList::read(path).value_or(PropertyList());
    return values.text(name);
}

std::string setting(const std::string& name, size_t length) {
    std::string value = fromEnvironment(name);
    if (value.empty()) value = fromFile(name);
    if (!value.empty() && (!length || value.size() == length)) return value;
    logOnce("RetailConfig.plist: " + name + (value.empty() ? " is missing" : " has the wrong length"));
    return {};
}

bool saysYes(const std::string& value) { return strcasecmp(value.c_str(), "yes") == 0; }
