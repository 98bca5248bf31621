#pragma once

#include "core/game.h"

/** Whether the popup of an item of this category offers to use it. */
bool canBeUsed(int category);
bool isPackage(int category);

/** Uses an item in the way of its category: at once, on a hero or an item from a list, or with a text. It
 *  tells the player how that went. `changed` is called when the bag holds something else than before. */
void useItem(Node* page, int itemId, int category, std::function<void()> changed);
