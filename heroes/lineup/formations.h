#pragma once

#include "GameUIs/goods/popups.h"
#include "core/tables/HeroTables.h"

/** Null where the table has none. */
const CMatrixInfoDetail* formationRow(int formationId);
inline bool hasNextLevel(const CMatrixInfoDetail& row) { return row.matrixValue2 > 0; }

/** Tells what a formation is, and what its next level takes and brings. At the highest level the text of
 *  `topLevelKey` stands in place of that, and there are no buttons. */
CDetailLayer* showFormationPopup(const CMatrixInfoDetail& row, const char* topLevelKey, PopupOptions options);
