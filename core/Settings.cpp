/*
 * Finds settings by name, in the environment first and then in the property list, and checks their
 * length. setting serves single values, while whatSettingsLack goes through the needed ones; both
 * use valueOf and fits and so judge alike.
 */
#include "core/Settings.h"

#include "core/game.h"

#include <cctype>
#include <cstdlib>
#include <mutex>
#include <strings.h>

constexpr const char* File = "RetailConfig.plist";

/** Without these no server lets the player in. A length of 0 stands for any. */
constexpr struct {
    const char* name;
    size_t length;
} Needed[] = {{"SignSalt", 0}, {"PasswordKey", 8}, {"DevicePassword", 0}};

static std::string variableOf(const std::string& name) {
    std::string variable = "GAME_";
    // The character is unsigned because toupper is undefined for negative values.
    for (unsigned char c : name) variable += char(std::toupper(c));
    return variable;
}

static std::string fromEnvironment(const std::string& name) {
    const char* value = std::getenv(variableOf(name).c_str());
    return value ? value : "";
}

/** Every request needs a setting, so the file is read once, unless the assets come to have another. */
static std::string fromFile(const std::string& name) {
    static std::mutex mutex; // the sample server asks from its own threads
    static std::string readPath;
    static PropertyList values;
    const std::string path = Files::instance().fullPath(File);
    const std::lock_guard lock(mutex);
    // The path is stored before the file is read, so an unreadable file leaves an empty list and
    // isn't tried again until the path changes.
    if (std::exchange(readPath, path) != path) values = PropertyList::read(path).value_or(PropertyList());
    return values.text(name);
}

static std::string valueOf(const std::string& name) {
    const std::string value = fromEnvironment(name);
    // A variable that is set but empty counts as not set, and the file decides.
    return value.empty() ? fromFile(name) : value;
}

static bool fits(const std::string& value, size_t length) {
    // Empty never fits, even where any length will do. The length counts bytes.
    return !value.empty() && (!length || value.size() == length);
}

std::string setting(const std::string& name, size_t length) {
    const std::string value = valueOf(name);
    if (fits(value, length)) return value;
    // The inner brackets make a string first; two plain literals can't be added.
    logOnce(File + (": " + name) + (value.empty() ? " is missing" : " has the wrong length"));
    return {};
}

std::string whatSettingsLack() {
    std::string names, variables;
    for (const auto& [name, length] : Needed) {
        if (fits(valueOf(name), length)) continue;
        // Taken before the names grow, and used for both lists, so that they stay in step.
        const std::string comma = names.empty() ? "" : ", ";
        names += comma + name + (length ? " of " + std::to_string(length) + " characters" : "");
        variables += comma + variableOf(name);
    }
    if (names.empty()) return {};
    return Files::instance().fullPath(File) + " lacks " + names + ": add it there, or set " + variables + ".";
}

bool saysYes(const std::string& value) { return strcasecmp(value.c_str(), "yes") == 0; }
