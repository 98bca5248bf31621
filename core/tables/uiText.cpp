/*
 * Turns a text id into a copy of its text, empty where no row has it.
 */
#include "core/tables/uiText.h"

#include "core/findBy.h"
#include "core/tables/InterfaceTables.h"

std::string uiText(int id) {
    const auto* row = findBy(CAllUIInfoData::instance()->uiTexts, &CAllUIInfoDetail::uiTextId, id);
    return row ? row->uiText : "";
}
