#pragma once

#include "core/game.h"

/** Rings of light where a finger touches the screen. */
void showTouchEffect(Point place);
void hideTouchEffect();
