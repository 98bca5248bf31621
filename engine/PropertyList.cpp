/*
 * Turns the XML of a property list into nested values and answers typed lookups in them. read()
 * fetches the file and passes its text to parse(), which finds the outermost dictionary and leaves
 * the elements to PropertyListReader. Numbers stay texts until a getter asks for them, so
 * Value::number() does the conversion at each lookup.
 */
#include "engine/PropertyList.h"

#include "engine/Files.h"

#include <climits>
#include <locale>
#include <sstream>
#include <tinyxml2.h>

namespace engine {

using tinyxml2::XMLElement;

// The two functions call each other, one level deeper for each nested element. A malformed
// dictionary at any depth returns nothing, and every level above passes that on, so there is never
// a half-read result.
struct PropertyListReader {
    static std::optional<PropertyList::Value> value(const XMLElement& element) {
        // GetText() is null for an empty element, which then counts as an empty text.
        const std::string kind = element.Name(), text = element.GetText() ? element.GetText() : "";
        if (kind == "true" || kind == "false") return PropertyList::Value{kind == "true"};
        if (kind == "dict") {
            auto entries = dictionary(element);
            if (!entries) return {};
            return PropertyList::Value{std::move(*entries)};
        }
        if (kind == "array") {
            PropertyList::List list;
            for (auto* child = element.FirstChildElement(); child; child = child->NextSiblingElement()) {
                auto item = value(*child);
                if (!item) return {};
                list.push_back(std::move(*item));
            }
            return PropertyList::Value{std::move(list)};
        }
        return PropertyList::Value{text}; // also a number: as it is written it can be part of a file's name
    }

    static std::optional<PropertyList> dictionary(const XMLElement& element) {
        PropertyList result;
        // Keys and contents alternate as siblings, so each round takes two elements. A key at the
        // end without content, or another element where a key belongs, rejects the dictionary.
        for (auto* key = element.FirstChildElement(); key;) {
            const XMLElement* content = key->NextSiblingElement();
            if (std::string(key->Name()) != "key" || !content) return {};
            auto item = value(*content);
            if (!item) return {};
            // When a key occurs twice, the later content wins.
            result.values.insert_or_assign(key->GetText() ? key->GetText() : "", std::move(*item));
            key = content->NextSiblingElement();
        }
        return result;
    }
};

std::optional<PropertyList> PropertyList::parse(const std::string& text) {
    tinyxml2::XMLDocument document;
    if (document.Parse(text.data(), text.size()) != tinyxml2::XML_SUCCESS) return {};
    const XMLElement* root = document.FirstChildElement("plist");
    // A bare "dict" without the "plist" around it is accepted too. A "plist" that holds no "dict"
    // gives nothing.
    const XMLElement* entries = root ? root->FirstChildElement("dict") : document.FirstChildElement("dict");
    if (!entries) return {};
    return PropertyListReader::dictionary(*entries);
}

std::optional<PropertyList> PropertyList::read(const std::string& name) {
    const auto text = Files::instance().read(name);
    if (!text) return {};
    auto result = parse(*text);
    if (!result) logOnce("Broken property list: " + name);
    return result;
}

static const PropertyList::Value* find(const PropertyList::Dictionary& values, const std::string& key) {
    const auto found = values.find(key);
    return found == values.end() ? nullptr : &found->second;
}

bool PropertyList::has(const std::string& key) const { return values.contains(key); }

std::string PropertyList::text(const std::string& key, const std::string& fallback) const {
    const Value* value = find(values, key);
    return value ? value->text() : fallback;
}

int PropertyList::integer(const std::string& key, int fallback) const {
    const Value* value = find(values, key);
    if (!value) return fallback;
    const double number = value->number();
    // The limits are checked before the cast, because casting a double that doesn't fit an int is
    // undefined. 3000000000 gives INT_MAX, and 2.9 is cut to 2.
    if (number >= INT_MAX) return INT_MAX;
    return number > INT_MIN ? int(number) : INT_MIN;
}

float PropertyList::number(const std::string& key, float fallback) const {
    const Value* value = find(values, key);
    return value ? float(value->number()) : fallback;
}

bool PropertyList::flag(const std::string& key, bool fallback) const {
    const Value* value = find(values, key);
    // The fallback is for a missing key only: a text that is no number, a list or a dictionary
    // gives false.
    return value ? value->number() != 0 : fallback;
}

PropertyList PropertyList::dictionary(const std::string& key) const {
    const Value* value = find(values, key);
    const auto* inner = value ? std::get_if<PropertyList>(&value->value) : nullptr;
    // A copy with all that is nested in it, so it outlives this list; for big dictionaries keep
    // the result instead of asking again.
    return inner ? *inner : PropertyList();
}

const PropertyList::List& PropertyList::list(const std::string& key) const {
    // Shared by all lookups that fail, so the returned reference stays valid. A list that was
    // found lives only as long as this object.
    static const List none;
    const Value* value = find(values, key);
    const auto* items = value ? std::get_if<List>(&value->value) : nullptr;
    return items ? *items : none;
}

std::vector<std::string> PropertyList::keys() const {
    std::vector<std::string> result;
    // The map is sorted, so the keys come in the order of their characters, not as in the file.
    for (const auto& [key, value] : values) result.push_back(key);
    return result;
}

bool PropertyList::isEmpty() const { return values.empty(); }

std::string PropertyList::Value::text() const {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    if (const auto* flag = std::get_if<bool>(&value)) return *flag ? "true" : "false";
    return {};
}

double PropertyList::Value::number() const {
    if (const auto* flag = std::get_if<bool>(&value)) return *flag;
    const auto* text = std::get_if<std::string>(&value);
    if (!text) return 0;
    if (*text == "true" || *text == "YES") return 1;
    // Only the leading characters that can belong to a number are read: "12px" gives 12. For
    // "left" nothing remains, the reading fails and the result is 0.
    std::istringstream digits(text->substr(0, text->find_first_not_of(" \t\r\n+-.0123456789eE")));
    digits.imbue(std::locale::classic()); // with a point in every country
    double number = 0;
    digits >> number;
    return number;
}

} // namespace engine
