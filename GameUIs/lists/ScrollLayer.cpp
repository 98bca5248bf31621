/*
 * Drags a row of pages behind a fixed frame and brings it to rest at a whole page. A touch becomes
 * a slide once the finger has gone far enough, and its release picks the page for `moveToPage`.
 * During that move `current` is still the old page and `pending` the goal; `moveToPageEnded` makes
 * the goal current, hides the other pages and tells the listener. `selectPage` does the same at
 * once, but silently.
 */
#include "GameUIs/lists/ScrollLayer.h"

#include "SkeletonFramework/UIWrapper/SceneOrder.h"

constexpr float MoveTime = 0.3f;
constexpr int MoveTag = 1;

bool ScrollLayer::init(const std::vector<Node*>& row, float gap, const Rect& frame) {
    if (row.empty() || !Layer::init()) return false;
    setPagesWidthOffset(gap);
    setMarginOffset(row[0]->contentSize().width);
    setLayerItemWidth(row[0]->contentSize().width);
    // The original position and the size must be set before the position, because `setPosition`
    // works out the clip from both.
    setOriginalPosition(frame.origin());
    setContentSize(frame.size());
    setPosition(frame.origin());
    pages.assign(row.begin(), row.end());
    updatePages();
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    return true;
}

void ScrollLayer::setPosition(Point position) {
    Layer::setPosition(position);
    // The clip is in the layer's own space and so has to shift against it. With a step of 200 the
    // layer stands 200 further left at page 1, and the clip starts at x = 200 to stay at the
    // frame.
    setClip(Rect(getOriginalPosition() - position, contentSize()));
}

// --- pages

void ScrollLayer::updatePages() {
    for (unsigned i = 0; i < pages.size(); ++i) {
        pages[i]->setAnchor(0, 0);
        pages[i]->setPosition(i * step(), 0);
        if (!pages[i]->parent()) addChild(pages[i]);
    }
    showOnly(current);
}

void ScrollLayer::showOnly(unsigned page) {
    for (unsigned i = 0; i < pages.size(); ++i) pages[i]->setVisible(i == page);
}

void ScrollLayer::addPage(Node* page, unsigned index) {
    pages.insert(pages.begin() + std::min<size_t>(index, pages.size()), page);
    updatePages();
    // `current` is a number, not a page: inserting at 0 while page 0 is on show brings the new
    // page into view. This also replaces a move that was under way.
    moveToPage(current);
}

void ScrollLayer::removePage(Node* page) {
    const auto found = std::ranges::find(pages, page, &Ref<Node>::get);
    if (found != pages.end()) removePageWithNumber(found - pages.begin());
}

void ScrollLayer::removePageWithNumber(unsigned index) {
    if (index >= pages.size()) return;
    removeChild(pages[index]);
    pages.erase(pages.begin() + index);
    // With three pages and `current` at 2, removing one leaves only 0 and 1, so `current` drops to
    // 1. Otherwise the number stays, and after the removal of the page on show the next one takes
    // its place.
    if (current > 0 && current >= pages.size()) --current;
    updatePages();
    moveToPage(current);
}

void ScrollLayer::replacePage(Node* page, unsigned index) {
    if (index >= pages.size()) return;
    // The reference keeps the old page alive after it has left the list, as its position and
    // visibility are still to be copied.
    const Ref<Node> old = std::exchange(pages[index], page);
    page->setPosition(old->position());
    page->setVisible(old->isVisible());
    removeChild(old);
    addChild(page);
}

// --- places

float ScrollLayer::step() const { return contentSize().width + getPagesWidthOffset(); }

Point ScrollLayer::positionForPageWithNumber(unsigned page) const {
    return getOriginalPosition() - Point{page * step(), 0};
}

unsigned ScrollLayer::pageNumberForPosition() const {
    // Rounds to the nearest page, and a tie to the lower one. With a step of 200, a row 290 to the
    // left gives ceil(1.45 - 0.5) = 1, one at 300 also 1, and one at 310 gives 2.
    const float nearest = std::ceil((getOriginalPosition().x - position().x) / step() - 0.5f);
    return unsigned(std::max(0.f, std::min(nearest, pages.size() - 1.f)));
}

void ScrollLayer::selectPage(unsigned page) {
    if (page >= pages.size()) return;
    // A move left running would carry the row off again and make its own goal the current page.
    stopActionByTag(MoveTag);
    setPosition(positionForPageWithNumber(page));
    current = page;
    showOnly(page);
}

void ScrollLayer::moveToPage(unsigned page) {
    if (page >= pages.size()) return;
    stopActionByTag(MoveTag);
    pending = page;
    run(sequence({moveTo(MoveTime, positionForPageWithNumber(page)), call([this] { moveToPageEnded(); })})
            ->withTag(MoveTag));
}

void ScrollLayer::moveToPageEnded() {
    showOnly(pending);
    // `exchange` returns the old `current`, so a row that falls back to its own page reports only
    // the ending.
    const bool changed = std::exchange(current, pending) != pending;
    if (changed && getDelegate()) getDelegate()->scrollLayerScrolledToPageNumber(this, current);
    if (getDelegate()) getDelegate()->scrollLayerScrollingEnded(this);
}

// --- fingers

/** In the parent's space, so that the row keeps pace with the finger on a page of any scale. */
float ScrollLayer::along(const Touch& touch) const { return parent()->ownPoint(touch.position).x; }

bool ScrollLayer::touchBegan(const Touch& touch) {
    if (finger || pages.empty() || !isShown() || !isUnclippedAt(touch.position)) return false;
    if (getDelegate() && !getDelegate()->scrollLayerHandleTouched(touch, this)) return false;
    finger = touch.finger;
    sliding = false;
    grip = along(touch);
    return true;
}

void ScrollLayer::beginSlide(const Touch& touch) {
    // `touchMoved` places the row relative to `current`, so the move has to be completed before
    // the drag can start from its goal.
    if (actionByTag(MoveTag)) { // a hasty finger finds the row at its goal
        stopActionByTag(MoveTag);
        moveToPageEnded();
        if (!finger) return; // the listener has taken the row away
    }
    sliding = true;
    grip = along(touch); // so that the row doesn't jump
    if (getStealTouches()) Director::instance().touches().claim(touch, this);
    // The neighbours are hidden at rest and must be visible while they slide into the frame.
    for (const auto& page : pages) page->setVisible(true);
}

void ScrollLayer::touchMoved(const Touch& touch) {
    if (finger != touch.finger) return;
    if (!sliding && std::abs(along(touch) - grip) >= getMinimumTouchLengthToSlide()) beginSlide(touch);
    if (!sliding) return;

    Point place = positionForPageWithNumber(current) + Point{along(touch) - grip, 0};
    const float first = getOriginalPosition().x, last = positionForPageWithNumber(pages.size() - 1).x;
    // Pages further on lie further left, so `last` is the smaller x. The result is positive to the
    // right of the first page, negative to the left of the last, and 0 in between.
    const float beyond = place.x - std::max(last, std::min(place.x, first));
    // With a margin of 50 and a width of 200, a finger 40 beyond the end moves the row 40 + 40 *
    // (0.25 - 1) = 10.
    if (getMarginOffset() != getLayerItemWidth())
        place.x += beyond * (getMarginOffset() / getLayerItemWidth() - 1);
    setPosition(place);
    if (getDelegate()) getDelegate()->scrollLayerScrollingStarted(this);
}

bool ScrollLayer::letGo(const Touch& touch) {
    if (finger != touch.finger) return false;
    finger = std::nullopt;
    return sliding || !actionByTag(MoveTag);
}

void ScrollLayer::touchEnded(const Touch& touch) {
    if (!letGo(touch)) return;
    const float way = along(touch) - grip, enough = getMinimumTouchLengthToChangePage();
    const unsigned last = pages.size() - 1;
    unsigned page = current;
    if (std::abs(way) >= enough) {
        page = pageNumberForPosition();
        // A long enough drag changes the page even if the old one is still the nearest: 60 to the
        // left from page 0 with a step of 200 rounds to 0, and this makes it 1.
        if (page == current && way < 0 && page < last) ++page;
        if (page == current && way > 0 && page > 0) --page;
    }
    // Half the way is enough to go round.
    if (way <= -enough / 2 && current == last) page = 0;
    // With the default of 48, dragging 24 to the right at page 0 leads to the last page. With a
    // single page both cases give 0 again.
    if (way >= enough / 2 && current == 0) page = last;
    moveToPage(page);
}

void ScrollLayer::touchCancelled(const Touch& touch) {
    if (letGo(touch)) moveToPage(current);
}

void ScrollLayer::leave() {
    // No release will follow for this finger, so the row snaps to its page instead of staying
    // halfway.
    if (std::exchange(finger, std::nullopt)) selectPage(current);
    Layer::leave();
}
