#pragma once

#include <map>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace engine {

/** A dictionary read from a ".plist" file: texts, numbers, lists and dictionaries by name. */
class PropertyList {
public:
    struct Value;
    using Dictionary = std::map<std::string, Value>;
    using List = std::vector<Value>;

    /** Nothing when the file is missing; a broken one is logged once and gives nothing too. */
    static std::optional<PropertyList> read(const std::string& name);
    static std::optional<PropertyList> parse(const std::string& text);

    bool has(const std::string& key) const;
    /** Numbers read as texts and texts as numbers where they can; a missing key gives the fallback. */
    std::string text(const std::string& key, const std::string& fallback = {}) const;
    int integer(const std::string& key, int fallback = 0) const;
    float number(const std::string& key, float fallback = 0) const;
    bool flag(const std::string& key, bool fallback = false) const;
    /** Empty when the key is missing or no dictionary. */
    PropertyList dictionary(const std::string& key) const;
    const List& list(const std::string& key) const;
    std::vector<std::string> keys() const;
    bool isEmpty() const;

private:
    friend struct PropertyListReader;
    Dictionary values;
};

struct PropertyList::Value {
    std::variant<std::string, bool, PropertyList, List> value;
    std::string text() const;
    double number() const;
};

} // namespace engine
