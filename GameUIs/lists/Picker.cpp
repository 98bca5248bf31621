/*
 * Puts a picker into a window of its own, and tells taps from long presses. A touch sets
 * `isPressed`, and whichever comes first of lifting, slipping, holding or cancelling clears it
 * through `letGo`. One touch therefore runs at most one of the two functions.
 */
#include "GameUIs/lists/Picker.h"

#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/Window.h"

constexpr float HoldTime = 0.5f;

void Picker::open(Size size, const std::string& titleKey) {
    window = titleKey.empty() ? frame(size, "", nullptr) : frame(size, titleKey);
    setContentSize(size);
    window->addChild(this, 1);
    window->show();
    closeAt(PageEnds | SceneSwitches | LogOut, this, on(this, &Picker::close));
}

void Picker::close() {
    // The window is held weakly, so closing again after it has gone does nothing.
    if (window) window->dimiss();
}

// --- taps

bool TapArea::init(Size size, std::function<void()> onTap, std::function<void()> onHold, float points) {
    tapped = std::move(onTap);
    held = std::move(onHold);
    slack = points;
    setContentSize(size);
    setAnchor(0.5f, 0.5f);
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    return true;
}

bool TapArea::touchBegan(const Touch& touch) {
    if (!isTouchedAt(touch.position)) return false;
    isPressed = true;
    if (held) scheduleOnce(&TapArea::hold, HoldTime);
    return true;
}

void TapArea::touchMoved(const Touch& touch) {
    const Point way = touch.position - touch.start;
    if (std::abs(way.x) > slack || std::abs(way.y) > slack) letGo();
}

void TapArea::touchEnded(const Touch&) {
    if (letGo()) tapped();
}

void TapArea::hold(float) {
    if (letGo()) held();
}

bool TapArea::letGo() {
    // Also takes back the scheduled hold, which would otherwise fire into a later touch.
    unscheduleAll();
    return std::exchange(isPressed, false);
}
