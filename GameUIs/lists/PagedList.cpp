/*
 * Supplies the paging base with table rows, stacked downwards from the layout's first row.
 */
#include "GameUIs/lists/PagedList.h"

bool PagedList::init(Ask askForPage, const Layout& places) {
    layout = places;
    initPaging(layout.pageSize, layout.pager, std::move(askForPage));
    return true;
}

Node* PagedList::makeCell(int place, bool isEmpty) {
    if (isEmpty) return nullptr;
    auto* row = TableCellLayer::TableCellWithFile(layout.rowSize);
    // By default place 2 lies at y = 210 - 2 * 40 = 130.
    row->setPosition(layout.firstRow - Point{0, layout.rowSize.height * float(place)});
    return row;
}
