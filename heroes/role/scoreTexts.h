#pragma once

#include "SkeletonFramework/UIWrapper/CColorLabel.h"

/** What the cards of a hero's rating and the rows of their popup have in common. */

constexpr Color ScoreNameColor{254, 254, 1};

// These two are placed by the middle of their left edge,
Node* scoreName(const std::string& name);
Node* scoreLine(const std::string& caption, const std::string& value);
// and this by its upper left.
Node* scoreDescription(const std::string& text, float width);
