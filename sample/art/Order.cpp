/*
 * Looks up a painter's words by presence, place or name, and keeps the table of painters, which is
 * filled once, on the first call of painters().
 */
#include "sample/art/Order.h"

#include <algorithm>
#include <cstdlib>

bool Order::says(std::string_view word) const {
    return std::find(words.begin(), words.end(), word) != words.end();
}

std::string Order::word(size_t place, const std::string& fallback) const {
    return place < words.size() ? words[place] : fallback;
}

// The first match wins. The size check keeps the look at the "=" inside the word; "frame=" yields
// an empty text, not the fallback.
std::string Order::text(std::string_view name, const std::string& fallback) const {
    for (const std::string& word : words)
        if (word.size() > name.size() && word.starts_with(name) && word[name.size()] == '=')
            return word.substr(name.size() + 1);
    return fallback;
}

double Order::number(std::string_view name, double fallback) const {
    std::string found = text(name);
    // An empty text counts as absent here, so "frame=" gives the fallback.
    return found.empty() ? fallback : std::strtod(found.c_str(), nullptr);
}

const Painters& painters() {
    static const Painters all = [] {
        Painters painters;
        for (auto add : {addFrames, addCards, addButtons, addIcons, addFaces, addEffects, addBattleEffects,
                         addBeasts, addPlaces, addPortraits, addScenes, addMaps, addCompositions})
            add(painters);
        return painters;
    }();
    return all;
}
