/*
 * Wraps a table view so that its user gives only a frame, a row size, a row count and a function
 * that fills a row. show stores the count before it reloads, because the table asks back for it.
 */
#include "commerce/shops/ScrollingRows.h"

#include "SkeletonFramework/UIWrapper/put.h"

bool ScrollingRows::init(const Rect& frame, Size size, Fill fillRow) {
    rowSize = size;
    fill = std::move(fillRow);
    table = put(this, CMTableView::create(this, frame.size()), frame.origin());
    if (rowSize.width < frame.width)
        table->setDirection(ScrollView::Direction::horizontal);
    else
        table->setVerticalFillOrder(kCMTableViewFillTopDown);
    return true;
}

void ScrollingRows::show(size_t rowCount) {
    count = unsigned(rowCount);
    table->reloadData();
}

void ScrollingRows::scrollTo(size_t index) {
    // Heights count from the bottom: with 10 rows of 45 in a view 170 high, row 3 has its middle
    // at 450 - 157.5 = 292.5, so the offset is 85 - 292.5 = -207.5. The rows must have been shown
    // before, or the container lacks its height.
    const float middle = table->container()->contentSize().height - rowSize.height * (float(index) + 0.5f);
    table->setOffset(table->inRange({0, table->contentSize().height / 2 - middle}));
}

float ScrollingRows::cellSizeForTable(CMTableView* view, unsigned) {
    return view->direction() == ScrollView::Direction::horizontal ? rowSize.width : rowSize.height;
}

CMTableViewCell* ScrollingRows::tableCellAtIndex(CMTableView* view, unsigned index) {
    CMTableViewCell* row = view->emptyCell();
    row->setContentSize(rowSize);
    fill(index, row);
    return row;
}
