#pragma once

#include "core/tables/WorldTables.h"

#include <span>

/** Those of the city on screen; none in any other area. */
std::span<const CCommerciadDetail> buildingsHere();
/** Here, or else in the player's own city. Null when neither has it. */
const CCommerciadDetail* findBuilding(int buildId);
/** From there the player travels to other places. */
bool isStation(int buildId);
