/*
 * Fills a scrolling list with cells for the rows that overlap the view. `measure` turns the
 * source's sizes into running edges, `resize` fits the container to them, and `showRowsInSight`
 * adds and removes cells on a reload or a scroll. Cells that leave sight wait in `reusable` until
 * the source takes them again. Places rest on the last measurement, so changed sizes need
 * `reloadData`.
 */
#include "SkeletonFramework/UIWrapper/CMTableView.h"

constexpr float DragStart = 16;

bool CMTableView::init(CMTableViewDataSource* asked, Size view, Node* container) {
    source = asked;
    if (!ScrollView::init(view, container)) return false;
    setDragStart(DragStart);
    setSwallowTouch(false);
    return true;
}

// --- places

void CMTableView::measure() {
    // Sizes lose their fraction before they are summed: heights of 40.7 and 30 give the edges 0,
    // 40 and 70, one more than there are rows.
    edges = {0};
    const unsigned count = source ? source->numberOfCellsInTableView(this) : 0;
    for (unsigned i = 0; i < count; ++i)
        edges.push_back(edges.back() + std::trunc(source->cellSizeForTable(this, i)));
}

float CMTableView::getHeightOfIndex(unsigned idx) {
    if (edges.size() < 2) measure(); // without rows so far
    return idx < edges.size() - 1 ? edges[idx + 1] - edges[idx] : 0;
}

// `idx` must be a measured row, as the edge after it is read too. With edges 0, 40 and 100, row 0
// lies at y 60 when filled from the top, and at 0 otherwise.
Rect CMTableView::placeOf(unsigned idx) const {
    const Size all = container()->contentSize();
    const float start = edges[idx], end = edges[idx + 1];
    if (isHorizontal()) return {start, 0, end - start, all.height};
    return {0, order == kCMTableViewFillTopDown ? all.height - end : start, all.width, end - start};
}

void CMTableView::resize() {
    measure();
    const Size view = contentSize();
    Size all = view;
    (isHorizontal() ? all.width : all.height) = edges.back();
    // Taken before the container gets its new size. Filled from the top, row 0 sits at the
    // container's upper end, so 50 points of growth lift it by 50 and the offset must drop by 50.
    const float growth = all.height - container()->contentSize().height;
    container()->setContentSize(all);
    // `lastDirection` is empty at first, so the first layout takes this branch.
    if (lastDirection != direction() || all.height < view.height)
        setOffset(isHorizontal() ? Point{} : Point{0, leastOffset().y});
    else if (order == kCMTableViewFillTopDown && growth != 0) // row 0 stays where it is
        setOffset(offset() - Point{0, growth});
    lastDirection = direction();
}

void CMTableView::setVerticalFillOrder(CMTableViewVerticalFillOrder value) {
    if (order == value) return;
    order = value;
    // Without cells the new order waits for the next `reloadData`.
    if (!cells.empty()) reloadData();
}

void CMTableView::scrollToFirstIndex() {
    if (leastOffset().y < 0) setOffset({offset().x, 1});
}

void CMTableView::scrollToLasttIndex() {
    if (leastOffset().y < 0) setOffset({offset().x, leastOffset().y});
}

// --- rows

void CMTableView::reloadData() {
    stopAllActions();
    while (!cells.empty()) putAway(cells.begin()->first);
    const Size before = container()->contentSize();
    resize();
    showRowsInSight();
    if (!(container()->contentSize() == before)) settle();
}

/** The source may have lost rows since they were measured. */
unsigned CMTableView::rowCount() {
    if (edges.empty() || !source) return 0;
    return std::min<unsigned>(edges.size() - 1, source->numberOfCellsInTableView(this));
}

void CMTableView::showRowsInSight() {
    const Rect sight(offset() * -1, contentSize());
    const unsigned count = rowCount();
    const auto isInSight = [&](unsigned idx) { return idx < count && placeOf(idx).overlaps(sight); };
    for (auto cell = cells.begin(); cell != cells.end();) {
        // The iterator steps on before `putAway` erases its entry, which would make it invalid.
        const unsigned idx = cell++->first;
        if (!isInSight(idx)) putAway(idx);
    }
    for (unsigned idx = 0; idx < count; ++idx)
        if (isInSight(idx) && !cellAtIndex(idx)) updateCellAtIndex(idx);
    // A source that makes every row anew never asks for these.
    while (reusable.size() > cells.size()) reusable.pop_front();
}

void CMTableView::scrolled() {
    showRowsInSight();
    ScrollView::scrolled();
}

CMTableViewCell* CMTableView::cellAtIndex(unsigned idx) const {
    const auto found = cells.find(idx);
    return found == cells.end() ? nullptr : found->second.get();
}

void CMTableView::updateCellAtIndex(unsigned idx) {
    if (idx >= rowCount()) return;
    if (cellAtIndex(idx)) putAway(idx);
    CMTableViewCell* cell = source->tableCellAtIndex(this, idx);
    // The row stays blank, and while in sight it is asked for again at the next scroll.
    if (!cell) return;
    cell->setIdx(idx);
    cell->setAnchor(0, 0);
    cell->setPosition(placeOf(idx).origin());
    container()->addChild(cell);
    cells[idx] = cell;
}

void CMTableView::putAway(unsigned idx) {
    // The row must have a cell, since the lookup would otherwise insert a null one. This reference
    // keeps the cell alive between leaving the map and entering `reusable`.
    const Ref<CMTableViewCell> cell = cells[idx];
    cells.erase(idx);
    cell->reset();
    cell->removeFromParent();
    reusable.push_back(cell);
}

CMTableViewCell* CMTableView::dequeueCell() {
    if (reusable.empty()) return nullptr;
    const Ref<CMTableViewCell> cell = reusable.front();
    reusable.pop_front();
    return cell;
}

CMTableViewCell* CMTableView::emptyCell() {
    CMTableViewCell* cell = dequeueCell();
    if (!cell) return CMTableViewCell::create();
    cell->removeAllChildren();
    return cell;
}
