/*
 * Lets one finger drag or flick a content node inside a clipped view and brings it back within its
 * limits. A touch enters by touchBegan, or by childTouched when it began on a button; both call
 * hold, and touchMoved then shifts contentLayer. On release the content glides on or goes straight
 * to constraintContent, which settles it at once or lets it glide home. The finger that is held
 * guards all of this: touches by others don't move the content.
 */
#include "SkeletonFramework/UIWrapper/CCScrollLayerExt.h"

#include "SkeletonFramework/UIWrapper/SceneOrder.h"

constexpr float FlickSpeed = 500; // points a second
constexpr float GlideTime = 0.3f;
constexpr float IndicatorWidth = 4;
constexpr Color IndicatorColor{50, 50, 50};

bool CCScrollLayerExt::init(const Rect& frame) {
    // Has to exist before the base init, as setContentSize and setClipsToBounds of this class work
    // on it.
    view = Node::create();
    if (!Layer::init()) return false;
    setPosition(frame.origin());
    setContentSize(frame.size());
    setClipsToBounds(true);
    addChild(view);

    contentLayer = Node::create();
    contentLayer->setContentSize(frame.size());
    // The content hangs from the middle of its top edge, so its position is that point and a
    // higher content grows downwards.
    contentLayer->setAnchor(0.5f, 1);
    contentLayer->setPosition(frame.width / 2, frame.height);
    view->addChild(contentLayer);

    for (auto* indicator : {&horizontalIndicator, &verticalIndicator}) {
        *indicator = ColorLayer::create(IndicatorColor, 180);
        (*indicator)->setAnchorsPosition(true);
        // Children of the view, not of the content, so that they don't scroll away with it.
        view->addChild(*indicator);
    }
    updateIndicators(0);
    schedule(&CCScrollLayerExt::updateIndicators);

    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    return true;
}

void CCScrollLayerExt::setContentSize(Size size) {
    Layer::setContentSize(size);
    // The clip is a fixed rectangle made from the size, so a new size needs a new one.
    if (getClipsToBounds()) setClipsToBounds(true);
}

void CCScrollLayerExt::setClipsToBounds(bool on) {
    view->setClip(on ? std::optional(Rect({}, contentSize())) : std::nullopt);
}

void CCScrollLayerExt::updateIndicators(float) {
    // A view of 200 over a content of 800 gets a bar of 50. A content that fits gives the full
    // 200, which hides the bar below.
    const auto bar = [](float view, float content) { return view * view / std::max(view, content); };
    const Size size = contentSize(), content = contentLayer->contentSize();
    const Point corner = contentLayer->box().origin();

    const float width = bar(size.width, content.width);
    horizontalIndicator->setVisible(getShowsHorizontalScrollIndicator() && width < size.width);
    horizontalIndicator->setContentSize({width, IndicatorWidth});
    horizontalIndicator->setPosition(width / 2 - corner.x * width / size.width, IndicatorWidth / 2);

    const float height = bar(size.height, content.height);
    verticalIndicator->setVisible(getShowsVerticalScrollIndicator() && height < size.height);
    verticalIndicator->setContentSize({IndicatorWidth, height});
    // In that example the content's lower edge is at -600 when its top is showing: 25 + 600 * 50 /
    // 200 = 175, the upper end. Scrolled to the bottom it is at 0 and the bar at 25.
    verticalIndicator->setPosition(size.width - IndicatorWidth / 2,
                                   height / 2 - corner.y * height / size.height);
}

void CCScrollLayerExt::addToContentLayer(Node* node) {
    const Size content = contentLayer->contentSize();
    const Point place = node->position();
    if (place.y <= content.height) {
        // The caller counts y down from the content's top: in a content 300 high, 100 becomes 200.
        node->setPosition(place.x, content.height - place.y);
    } else {
        // A node beyond the lower end makes the content as high as its y. Positions count from the
        // bottom, so the children already there are stacked anew from the top by their heights:
        // with y 400 and children 100 and 80 high, they go to 300 and 220. Their former y is lost.
        setContentLayerSize({content.width, place.y});
        float y = place.y;
        for (const auto& other : contentLayer->children())
            other->setPosition(other->position().x, y -= other->contentSize().height);
        node->setPosition(place.x, node->contentSize().height / 2);
    }
    contentLayer->addChild(node);
}

// --- motion

Point CCScrollLayerExt::inRange(Point position) const {
    // For a view of 200 by 200 and a content of 300 by 800, x stays within 50 to 150 and y within
    // 200 to 800. The min comes last, so a smaller content lies against the left and lower edges.
    const Size size = contentSize(), content = contentLayer->contentSize();
    return {std::min(std::max(position.x, size.width - content.width / 2), content.width / 2),
            std::min(std::max(position.y, size.height), content.height)};
}

void CCScrollLayerExt::setContentOffset(Point position, bool animated) {
    if (animated) return glideTo(position, &CCScrollLayerExt::constraintContent);
    // A glide still running would overwrite the new position and later call its follow-up.
    contentLayer->stopAllActions();
    contentLayer->setPosition(position);
    rest();
}

void CCScrollLayerExt::constraintContent() {
    const Point home = inRange(contentLayer->position());
    // rest moves the content into range itself, without a glide, so it serves both when nothing is
    // out of range and when gliding home is switched off.
    if (home == contentLayer->position() || !getIsContentOffsetScroling()) return rest();
    glideTo(home, &CCScrollLayerExt::scrollingEnd);
}

void CCScrollLayerExt::rest() {
    contentLayer->setPosition(inRange(contentLayer->position()));
    setIsScrolling(false);
    if (getScrollDelegate()) getScrollDelegate()->scrollViewDidEndMoving(this);
}

void CCScrollLayerExt::glideTo(Point position, void (CCScrollLayerExt::*then)()) {
    setIsScrolling(true);
    if (getScrollDelegate()) getScrollDelegate()->scrllViewWillBeginDecelerating(this);
    // Drops an earlier glide together with its follow-up, so that one motion at a time drives the
    // content.
    contentLayer->stopAllActions();
    contentLayer->run(sequence({easeOut(moveTo(GlideTime, position)), call(on(this, then))}));
}

void CCScrollLayerExt::scrollingEnd() {
    setIsScrolling(false);
    if (getScrollDelegate()) getScrollDelegate()->scrollViewDidEndDecelerating(this);
}

// --- fingers

Point CCScrollLayerExt::unlocked(Point way) const {
    return {getLockHorizontal() ? 0 : way.x, getLockVertical() ? 0 : way.y};
}

bool CCScrollLayerExt::accepts(const Touch& touch) const {
    return !getTouchDispatch() && isTouchedAt(touch.position);
}

void CCScrollLayerExt::hold(const Touch& touch) {
    finger = touch.finger;
    touchedAt = Director::instance().now();
    // A touch halts a glide on the spot. Its follow-up is dropped, so touchEnded or touchCancelled
    // has to settle the content.
    contentLayer->stopAllActions();
    setIsTouch(true);
}

void CCScrollLayerExt::letGo() {
    finger = std::nullopt;
    setIsTouch(false);
}

bool CCScrollLayerExt::touchBegan(const Touch& touch) {
    if (!accepts(touch)) return false;
    if (finger) return true; // one finger scrolls, others do nothing
    hold(touch);
    tap = true;
    onButton = false;
    return true;
}

bool CCScrollLayerExt::childTouched(const Touch& touch) {
    if (finger || !accepts(touch)) return false;
    hold(touch);
    // The touch belongs to a button, so it is no tap on the content, and the content stands still
    // until the finger has moved far enough to scroll.
    tap = false;
    onButton = true;
    return true;
}

void CCScrollLayerExt::touchMoved(const Touch& touch) {
    // Also true when no finger is held, so moves that arrive after letGo are ignored.
    if (finger != touch.finger) return;
    const Point here = ownPoint(touch.position), way = here - ownPoint(touch.start);
    if (way.length() > DragStart) tap = false;
    // Only movement along a free axis claims the touch. A sideways swipe with the horizontal axis
    // locked ends the tap but leaves the touch to the button or an outer view.
    if (unlocked(way).length() > DragStart) {
        Director::instance().touches().claim(touch, this); // no button's any more, nor an outer view's
        onButton = false;
    }
    if (onButton) return;
    contentLayer->setPosition(contentLayer->position() + unlocked(here - ownPoint(touch.previous)));
    setIsScrolling(true);
    if (getScrollDelegate()) getScrollDelegate()->scrollViewTouchMoving(this);
}

void CCScrollLayerExt::touchEnded(const Touch& touch) {
    if (finger != touch.finger) return;
    letGo();
    const Point way = ownPoint(touch.position) - ownPoint(touch.start), glide = unlocked(way);
    const double seconds = Director::instance().now() - touchedAt;
    // The average speed over the whole touch decides: 100 points in 0.15 s pass the 75 required,
    // in 0.3 s they miss the 150. A flick carries the content as far again as the finger went,
    // perhaps out of range, which constraintContent then corrects.
    if (!onButton && glide.length() > 0 && way.length() >= FlickSpeed * seconds)
        glideTo(contentLayer->position() + glide, &CCScrollLayerExt::constraintContent);
    else
        constraintContent();
    if (tap) tapped(touch);
}

void CCScrollLayerExt::touchCancelled(const Touch& touch) {
    if (finger != touch.finger) return;
    letGo();
    constraintContent();
}

void CCScrollLayerExt::leave() {
    // A finger still held here would make touchBegan take every later touch for a second finger.
    letGo();
    // Settled without a glide and without telling the delegate.
    contentLayer->setPosition(inRange(contentLayer->position()));
    Layer::leave();
}
