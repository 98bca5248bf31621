#include "engine/ScrollView.h"

#include "engine/Director.h"

namespace engine {

/** A finger catches content that is faster than this, and content slower than that rests. Points a second. */
static constexpr float CatchSpeed = 50, RestSpeed = 4, RestDistance = 0.25f;
/** How quickly the speed fades inside the range and beyond it, and the distance to the range; e^-n a second.
 */
static constexpr float Friction = 3, Brake = 40, Spring = 12;
/** How far the content follows the finger beyond its end. */
static constexpr float Stretch = 0.5f;

bool ScrollView::init(Size view, Node* container) {
    inner = container ? container : Node::create();
    addChild(inner);
    setContentSize(view);
    setTouch(TouchMode::single, -128, true);
    setTouchEnabled(true);
    return true;
}

void ScrollView::setContentSize(Size view) {
    Node::setContentSize(view);
    setClip(Rect{{}, view});
}

// --- places ------------------------------------------------------------------

Point ScrollView::leastOffset() const {
    const Size content = inner->contentSize();
    return {contentSize().width - content.width * inner->scaleX(),
            contentSize().height - content.height * inner->scaleY()};
}

Point ScrollView::inRange(Point value) const {
    const Point least = leastOffset();
    return {std::min(std::max(value.x, least.x), 0.f), std::max(std::min(value.y, 0.f), least.y)};
}

void ScrollView::place(Point value) {
    if (value == offset()) return;
    inner->setPosition(value);
    scrolled();
}

void ScrollView::setOffset(Point value, bool animated) {
    if (animated && dragged) return; // the finger is stronger
    speed = {};
    goal = std::nullopt;
    if (animated) {
        goal = inRange(value);
        schedule(&ScrollView::glide);
        return;
    }
    grip = grip + value - offset(); // a drag goes on from here
    before = value;
    place(value);
}

// --- fingers -----------------------------------------------------------------

bool ScrollView::touchBegan(const Touch& touch) {
    if (!isTouchedAt(touch.position)) return false;
    if (held) return true; // one finger scrolls, others do nothing
    hold(touch);
    if (dragged) return true;
    pressing = true;
    pressed(touch);
    return true;
}

bool ScrollView::childTouched(const Touch& touch) {
    if (held && held->finger != touch.finger) return false;
    if (held)
        endPress(touch, false);
    else
        hold(touch);
    return true;
}

void ScrollView::hold(const Touch& touch) {
    held = touch;
    goal = std::nullopt;
    // A finger that stops a glide means the content, not what happens to pass under it.
    if (std::exchange(speed, {}).length() > CatchSpeed) startDrag(touch);
}

void ScrollView::startDrag(const Touch& touch) {
    held = touch;
    dragged = true;
    speed = {};
    before = offset();
    const Point nearest = inRange(before);
    grip = nearest + (before - nearest) * (1 / Stretch);
    schedule(&ScrollView::glide);
    Director::instance().touches().claim(touch, this);
}

void ScrollView::touchMoved(const Touch& touch) {
    if (!held || held->finger != touch.finger || !isShown()) return;
    Point step = ownPoint(touch.position) - ownPoint(held->position);
    if (pressing && step.length() > dragStart) endPress(touch, false);
    const Point least = leastOffset();
    if (way == Direction::vertical || least.x >= 0) step.x = 0;
    if (way == Direction::horizontal || least.y >= 0) step.y = 0;
    if (!dragged) {
        if (step.length() > dragStart) startDrag(touch);
        return;
    }
    const Point wanted = grip + step, nearest = inRange(wanted);
    place(bounces ? nearest + (wanted - nearest) * Stretch : nearest);
}

void ScrollView::letGo(const Touch& touch, bool lifted) {
    if (!held || held->finger != touch.finger) return;
    held = std::nullopt;
    dragged = false;
    if (!lifted) speed = {};
    schedule(&ScrollView::glide);
    endPress(touch, lifted);
}

void ScrollView::endPress(const Touch& touch, bool tap) {
    if (std::exchange(pressing, false)) unpressed(touch, tap);
}

void ScrollView::leave() {
    if (held) letGo(Touch(*held), false);
    speed = {};
    place(goal.value_or(inRange(offset())));
    goal = std::nullopt;
    Node::leave();
}

// --- motion ------------------------------------------------------------------

void ScrollView::glide(float seconds) {
    if (seconds <= 0) return;
    if (dragged) {
        // The finger's speed: the latest frames count most, so that a pause before lifting ends the motion.
        speed = (speed + (offset() - before) * (1 / seconds)) * 0.5f;
        before = offset();
        return;
    }
    const Point home = goal.value_or(inRange(offset()));
    const auto step = [&](float now, float end, float& pace) {
        pace *= std::exp(-seconds * (now == end ? Friction : Brake));
        return now + pace * seconds + (end - now) * (1 - std::exp(-seconds * Spring));
    };
    Point next{step(offset().x, home.x, speed.x), step(offset().y, home.y, speed.y)};
    if (!bounces && next != inRange(next)) {
        next = inRange(next);
        speed = {};
    }
    const Point end = goal.value_or(inRange(next));
    if (speed.length() < RestSpeed && (next - end).length() < RestDistance) {
        next = end;
        speed = {};
        goal = std::nullopt;
        unschedule(&ScrollView::glide);
    }
    place(next);
}

} // namespace engine
