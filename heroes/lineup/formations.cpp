/*
 * Finds the table row of a formation and describes it in a popup. showFormationPopup() first
 * gathers the lines on the present level, then adds either the cost and gain of the next one,
 * whose row id is in matrixValue2, or the caller's text for the highest level.
 */
#include "heroes/lineup/formations.h"

#include "core/findBy.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

constexpr Color EffectColor{255, 102, 0}, NextEffectColor{188, 188, 188};
constexpr float SmallPrint = 11;

const CMatrixInfoDetail* formationRow(int formationId) {
    return findBy(CMatrixInfoData::instance()->formations, &CMatrixInfoDetail::matrixId, formationId);
}

static void addNumber(DetailLines& lines, const char* key, int number) {
    lines.addLabel(number, CCLocalizedString(key), TextColor::White);
}

// What the upgrade takes is read from the present row, what it brings from the next one; swapping
// the two would show the price of a later upgrade.
static void addNextLevel(DetailLines& lines, const CMatrixInfoDetail& row, const CMatrixInfoDetail& next) {
    lines.addSpline();
    lines.addLabel(CCLocalizedString("M_B_XYDJ"), TextColor::Gold);
    lines.addLabel(strFormat(CCLocalizedString("M_B_XJZFJB"), row.matrixValue3));
    addNumber(lines, "M_B_XYJDJ", next.matrixValue1);
    addNumber(lines, "M_B_XQEWDJ", row.matrixValue4);
    // The line on goods is left out when the table has no such goods.
    if (const CShopGoodsDetail* goods = goodsRow(row.matrixValue8))
        lines.addLabel(CCLocalizedString("M_B_XQWP") + goods->goodsName + strFormat("×%d", row.matrixValue9),
                       TextColor::White, SmallPrint);
    addNumber(lines, "M_B_XJCZRS", next.matrixValue5);
    lines.addLabel(next.matrixText, NextEffectColor, SmallPrint);
}

CDetailLayer* showFormationPopup(const CMatrixInfoDetail& row, const char* topLevelKey,
                                 PopupOptions options) {
    DetailLines lines;
    addNumber(lines, "M_B_DQZFDJ", row.matrixValue1);
    addNumber(lines, "M_B_DQCZRS", row.matrixValue5);
    lines.addLabel(row.matrixText, EffectColor);
    // A next level that is named but has no row leaves null as well, and is shown like the highest
    // level.
    if (const CMatrixInfoDetail* next = hasNextLevel(row) ? formationRow(row.matrixValue2) : nullptr) {
        addNextLevel(lines, row, *next);
    } else {
        lines.addLabel(CCLocalizedString(topLevelKey));
        // The options are a copy, so the caller's own buttons remain.
        options.buttons.clear();
    }
    return showLinesPopup(row.matrixName, row.matrixValue7, lines, options);
}
