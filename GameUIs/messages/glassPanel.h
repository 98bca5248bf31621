#pragma once

#include "core/game.h"

/** The dark ground of popups, tooltips and tips, with its origin at the lower left. It fades as one. */
Node* glassPanel(Size size);
