#pragma once

#include "core/game.h"

/** Scales a node, up or down, so that it just fits into a box. */
template <class Child>
Child* fitInto(Child* node, Size room) {
    const Size size = node->contentSize();
    if (size.width > 0 && size.height > 0)
        node->setScale(std::min(room.width / size.width, room.height / size.height));
    return node;
}

/** A text that is too wide gets smaller; any other has its own size. */
template <class Child>
Child* shrinkToWidth(Child* node, float width) {
    node->setScale(std::min(1.f, width / std::max(1.f, node->contentSize().width)));
    return node;
}
