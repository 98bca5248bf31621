#pragma once

/** What every file of the game starts from: the engine layer, its names at hand. */
#include "engine/engine.h"

using namespace engine;
