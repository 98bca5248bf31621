#pragma once

#include "core/game.h"

/** The few modes of a market, down the left of its page, and a line that parts them from the rest. The first
 *  is lit at the start; `onPress` hears every press, also on the one that is lit. */
void addModeColumn(Node* page, const std::vector<const char*>& titleKeys,
                   std::function<void(size_t mode)> onPress);
