#pragma once

#include "core/game.h"

/** What the pages of the ring and of the ranking arena are made of. */

/** A caption in gold, by its key, and a value in white, no wider than `width`. Its lower left is its
 *  position. */
Node* statLine(const std::string& key, const std::string& value, float width);

/** A dark pane to stand behind texts, drawn around its position. */
Node* glassPane(Size size);
