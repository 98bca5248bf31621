#pragma once

#include "core/game.h"

/** Makes partition selection, with which the game starts and to which every log-out leads back. The screen
 * itself fills this in. */
inline std::function<Scene*()> startScreen;
