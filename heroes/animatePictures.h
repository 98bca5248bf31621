#pragma once

#include "core/game.h"

/** The pictures of these numbers, one after the other. */
Action* animatePictures(int first, int last, float secondsEach);
