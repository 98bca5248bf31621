#pragma once

#include "core/game.h"

/** Puts a node on another one, and gives it back: `put(page, getCCSpriteByID(60198), {40,
 * 20})->setScale(0.5f);` */
template <class Child>
Child* put(Node* parent, Child* child, Point place, int z = 0, int tag = Node::NoTag) {
    child->setPosition(place);
    parent->addChild(child, z, tag);
    return child;
}
