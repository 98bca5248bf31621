#pragma once

#include <cstdlib>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include <strings.h>

/** The keys and values of a request, as typed and in the order of its format. They stay apart until the URL
 *  is written, so a typed "&" or "=" never changes what is asked. A pair without key and value is an empty
 *  item. */
using Pairs = std::vector<std::pair<std::string, std::string>>;

/** The value of the first pair with this key; empty when there is none. */
inline std::string valueOf(const Pairs& pairs, std::string_view key) {
    for (const auto& [name, value] : pairs)
        if (name == key) return value;
    return {};
}

/** The action that a request asks for, however its key is written; 0 when there is none. */
inline int actionOf(const Pairs& request) {
    for (const auto& [key, value] : request)
        if (strcasecmp(key.c_str(), "ActionID") == 0) return std::atoi(value.c_str());
    return 0;
}
