#pragma once

#include "core/game.h"

struct CPetData;

/** The values of the hero that a reply describes, and the price of drawing again; without heroes the captions
 *  alone. It lies over the page, at the same origin. */
Node* fairHeroSheet(const CPetData& reply);
