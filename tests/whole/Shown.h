#pragma once

#include "tests/whole/WholeGame.h"

#include <set>

/** What there is to see, so that two states of a page can be compared: texts, names of pictures, and buttons that
 *  can't be pressed. Whatever passes by itself doesn't count, as clocks, animations and popups do. */
using Shown = std::multiset<std::string>;

/** What only the first one has, a line each. */
std::string surplus(const Shown& first, const Shown& second);

class PictureNames {
public:
    PictureNames();
    void collect(const Node& node, Shown& shown) const;

private:
    const std::map<std::string, Ref<Texture>> pictures = allPictures();
    std::map<const Texture*, std::string> names;
};
