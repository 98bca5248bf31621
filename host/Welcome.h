#pragma once

#include "core/game.h"

/** Hills at dusk with petals in the wind: what the program shows as long as the game has no first screen. */
Scene* welcomeScene();
