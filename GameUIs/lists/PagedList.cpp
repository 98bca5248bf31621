#include "GameUIs/lists/PagedList.h"

constexpr int ArrowPicture = 60155;
constexpr int PagesZ = 200; // over rows and what a screen lays on them

bool PagedList::init(Ask askForPage, const Layout& places) {
    Node::init();
    ask = std::move(askForPage);
    layout = places;
    pages = CCPageIndicator::CCPageIndicatorWithConfigure(layout.pager, true, 1, 1, ArrowPicture);
    pages->onTurn([this](int number) { turnTo(number - 1); });
    addChild(pages, PagesZ);
    return true;
}

void PagedList::turnTo(int next) {
    if (next == page) return;
    page = next;
    reload();
}

void PagedList::reloadAt(int next) {
    page = next;
    pages->setCurPage(page + 1, false);
    reload();
}

void PagedList::reloadWithoutOne() { reloadAt(rows.size() == 1 ? std::max(0, page - 1) : page); }

void PagedList::setPageCount(int count) {
    pages->setMaxPage(count);
    if (count > 0 && page >= count) reloadAt(count - 1);
}

void PagedList::removeRows() {
    for (const Ref<TableCellLayer>& row : rows) row->removeFromParent();
    rows.clear();
}

TableCellLayer* PagedList::addRow() {
    auto* row = TableCellLayer::TableCellWithFile(layout.rowSize);
    row->setPosition(layout.firstRow - Point{0, layout.rowSize.height * float(rows.size())});
    addChild(row);
    rows.push_back(row);
    return row;
}
