#pragma once

#include "core/game.h"

/** What the beginners' guide has to say at its present step (table 9047); empty when it is silent. */
std::string guideText();

/** The light box that such a text stands in. The node is as large. */
Node* guideTip(const std::string& text);
