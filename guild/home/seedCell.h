#pragma once

#include "SkeletonFramework/UIWrapper/CellBoxLayer.h"

/** A cell with this picture in it, and a name at its foot. */
CellBoxLayer* seedCell(Sprite* icon, const std::string& nameKey, Color color);
