#pragma once

#include "engine/Text.h"

namespace engine {

/** Whether this character is one of the marks that no line begins with. */
inline bool closesPhrase(std::string_view character) {
    constexpr std::u32string_view marks = U"，。、；：？！…”’）》】";
    return !character.empty() && marks.find(codePoint(character)) != marks.npos;
}

} // namespace engine
