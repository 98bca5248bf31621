/*
 * Fills a scrolling container with the rows that a delegate supplies and reports taps on them. The
 * first enter() loads them through reload(), which replaces all rows and has layOut() place them.
 * Scrolling only switches rows on or off by whether they are in sight. Rows are placed in the
 * container's coordinates, so drawing and the test for sight have to allow for the scroll offset.
 */
#include "engine/ListView.h"

#include "engine/Canvas.h"

namespace engine {

bool ListView::init(Size view, ListViewDelegate* asked, Direction direction) {
    delegate = asked;
    setDirection(direction);
    return ScrollView::init(view);
}

void ListView::enter() {
    if (!loaded) reload();
    ScrollView::enter();
}

void ListView::reload() {
    for (const auto& row : std::exchange(rows, {})) container()->removeChild(row);
    // An index from before would now mean another row, so a touch still under way no longer ends
    // in a tap.
    pressedRow = None;
    loaded = true;
    const int count = delegate ? delegate->rowCount(this) : 0;
    for (int i = 0; i < count; ++i) {
        Node* row = delegate->rowNode(this, i);
        // An empty node stands in for a missing row, so that indexes here match the delegate's.
        rows.push_back(row ? row : Node::create());
        container()->addChild(rows.back());
    }
    layOut();
}

// Runs only from reload(): a row that changes its size later keeps its old place until then.
void ListView::layOut() {
    const bool across = direction() == Direction::horizontal;
    Size all = contentSize();
    (across ? all.width : all.height) = 0;
    for (auto& row : rows)
        across ? all.width += row->contentSize().width : all.height += row->contentSize().height;

    // Rows hang from the top: heights of 30 and 20 make 50, so the first stands at y = 20 and the
    // second at 0. Columns start at x = 0.
    Point corner{0, all.height};
    for (auto& row : rows) {
        const Size size = row->contentSize();
        row->setAnchor(0, 0);
        row->setPosition(corner.x, across ? 0 : corner.y - size.height);
        across ? corner.x += size.width : corner.y -= size.height;
    }

    // Taken before the container changes its size, which moves the least offset. At -150 with a
    // least of -200 the list is 50 from the top; if the least becomes -300, the offset becomes
    // -250.
    const float fromTop = offset().y - leastOffset().y;
    container()->setContentSize(all);
    setOffset(inRange({offset().x, leastOffset().y + fromTop}));
    showRowsInSight();
}

Node* ListView::row(int index) const {
    return index >= 0 && index < int(rows.size()) ? rows[index].get() : nullptr;
}

int ListView::rowAt(Point window) const {
    const Point point = container()->ownPoint(window);
    const auto found = std::ranges::find_if(rows, [&](auto& row) { return row->box().contains(point); });
    return found == rows.end() ? None : found - rows.begin();
}

void ListView::unpressed(const Touch& touch, bool tap) {
    // Cleared before the delegate is called, since rowTapped() may well reload the list. A tap
    // counts only if the finger lifts from the row it pressed.
    const int row = std::exchange(pressedRow, None);
    if (tap && row != None && row == rowAt(touch.position) && delegate) delegate->rowTapped(this, row);
}

// Rows out of sight cost nothing and take no touch.
void ListView::showRowsInSight() {
    // The offset moves the container, so the view sees the opposite: at -250 its lower edge is at
    // 250 in the container.
    const Rect sight{offset() * -1, contentSize()};
    for (auto& row : rows) row->setVisible(row->box().overlaps(sight));
}

void ListView::scrolled() {
    showRowsInSight();
    ScrollView::scrolled();
}

void ListView::draw(Canvas& canvas) {
    const auto paint = [&](Rect area, Color color) {
        canvas.rectangle({area.origin() + offset(), area.size()}, color, 255);
    };
    if (const Node* row = this->row(pressedRow); row && pressedColor) paint(row->box(), *pressedColor);
    if (!separator) return;
    // Starts at 1, as the line lies on the edge towards the row before: the top edge of a row, the
    // left one of a column.
    for (size_t i = 1; i < rows.size(); ++i) {
        if (!rows[i]->isVisible()) continue;
        const Rect box = rows[i]->box();
        const bool across = direction() == Direction::horizontal;
        paint(across ? Rect{box.x, box.y, 1, box.height} : Rect{box.x, box.top() - 1, box.width, 1},
              *separator);
    }
}

} // namespace engine
