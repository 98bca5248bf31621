/*
 * Turns a tree of nodes into a multiset of strings, and subtracts one such set from another.
 * Pictures are named by looking up a frame's texture by its address.
 */
#include "tests/whole/Shown.h"

#include "GameUIs/goods/CDetailLayer.h"
#include "core/text/strFormat.h"

#include <sstream>

constexpr const char* Passing[] = {"60195@2x.png",
                                   "60199@2x.png"}; // a button's rest, and what was touched last

std::string surplus(const Shown& first, const Shown& second) {
    std::ostringstream lines;
    // Repeats count: a text three times in the first and once in the second gives two lines.
    std::ranges::set_difference(first, second, std::ostream_iterator<std::string>(lines, "\n    "));
    return lines.str();
}

PictureNames::PictureNames() {
    // The keys are plain pointers; the references in pictures keep them valid.
    for (const auto& [name, texture] : pictures) names[texture.get()] = name;
}

void PictureNames::collect(const Node& node, Shown& shown) const {
    if (!node.isVisible() || dynamic_cast<const CDetailLayer*>(&node)) return;
    const std::string text = node.shownText();
    // "12:05" is left out, "Time:" is kept. A colon found means that the text isn't empty, so
    // back() is allowed.
    const bool isClock = text.find(':') != text.npos && std::isdigit(text.back());
    if (!text.empty() && !isClock) shown.insert(text);
    const auto* button = dynamic_cast<const ButtonFace*>(&node);
    if (button && button->getState() == ButtonFace::Disabled) shown.insert("disabled");
    const auto* sprite = dynamic_cast<const Sprite*>(&node);
    const Frame* frame = sprite && node.runningActions() == 0 ? sprite->frame() : nullptr;
    const auto name = frame ? names.find(frame->texture()) : names.end();
    // The frame's origin tells apart pictures that share a texture.
    if (name != names.end() && !std::ranges::count(Passing, name->second))
        shown.insert(name->second + strFormat(" %.0f %.0f", frame->source().x, frame->source().y));
    for (const auto& child : node.children()) collect(*child, shown);
}
