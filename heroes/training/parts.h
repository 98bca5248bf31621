#pragma once

#include "core/game.h"
#include "core/tables/cultivation.h"
#include "core/tables/uiText.h"

/** Small things that several training pages show. */

/** A trough around its position, filled from the left to a share of `width`: at least none, at most all. */
Node* filledBar(float width, float share);
/** For a bar. A whole of 0 counts as 1. */
float shareOf(int64_t part, int64_t whole);

Sprite* portraitOf(int kindId);

std::string stageName(int stage);
