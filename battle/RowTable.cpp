/*
 * A table that is its own data source: it answers with one height and the stored count, and lets
 * the stored function draw on each new cell.
 */
#include "battle/RowTable.h"

bool RowTable::init(Size view, float height) {
    rowHeight = height;
    if (!CMTableView::init(this, view, nullptr)) return false;
    setVerticalFillOrder(kCMTableViewFillTopDown);
    return true;
}

void RowTable::show(size_t rows, Fill function) {
    rowCount = rows;
    // Count and function must be in place before the reload, which asks for them.
    fill = std::move(function);
    reloadData();
}

CMTableViewCell* RowTable::tableCellAtIndex(CMTableView*, unsigned index) {
    auto* row = CMTableViewCell::create();
    fill(index, row);
    return row;
}
