#pragma once

#include "core/tables/HeroTables.h"

/** The table has two rows for a stage of cultivation. */
enum class CultivationRows { Reached = 1, Offered = 2 };

/** Null where the table has none. */
const CXiuWeiCfgDetail* cultivationRow(int level, int stage, CultivationRows kind);
