#pragma once

#include "core/game.h"

/** A cell with this picture in it, and a name at its foot that a frame around the cell leaves readable. */
Node* seedCell(Sprite* icon, const std::string& nameKey, Color color);
