#pragma once

#include "core/game.h"

/** A green text on a dark bar, for tips that fly by. It fades as a whole. */
Node* tipBar(const std::string& text);
