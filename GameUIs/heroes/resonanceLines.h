#pragma once

#include "GameUIs/goods/DetailLines.h"
#include "core/data/CardValues.h"

/** "☆name: effect" for each of a hero's resonances that the table knows. */
DetailLines resonanceLines(const std::vector<CHeroGuid>& resonances);
