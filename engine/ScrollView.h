#pragma once

#include "engine/Node.h"

namespace engine {

/** A window onto a larger content, which the player drags and flicks, and which springs back at its ends.
 *
 *  A drag may start on a button inside the content: the button then hears "cancelled". */
class ScrollView : public Node {
public:
    enum class Direction { vertical, horizontal, both };

    static ScrollView* create(Size view, Node* container = nullptr) {
        return make<ScrollView>(view, container);
    }
    bool init(Size view, Node* container = nullptr);
    void setContentSize(Size view) override;

    /** Holds what is scrolled; its content size is the area to scroll over. */
    Node* container() const { return inner; }
    Direction direction() const { return way; }
    void setDirection(Direction value) { way = value; }
    /** Off: the content stops dead at its ends. */
    void setBounces(bool on) { bounces = on; }
    /** A finger is never quite still: a drag begins after this many points. */
    void setDragStart(float points) { dragStart = points; }

    /** Where the container's lower-left corner lies: at 0 the bottom is in sight, at `leastOffset` the top.
     */
    Point offset() const { return inner->position(); }
    /** At once the offset may be any; with animation it ends where the content fills the view. */
    void setOffset(Point value, bool animated = false);
    Point leastOffset() const;
    /** The nearest offset at which the content fills the view; smaller content lies at the upper left. */
    Point inRange(Point value) const;
    /** Brings the content back to where it fills the view. */
    void settle() { setOffset(offset(), true); }

    /** Told after every move of the content. */
    std::function<void()> onScroll;

    bool touchBegan(const Touch& touch) override;
    bool childTouched(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    /** One that ends on a view hidden meanwhile counts as cancelled. */
    void touchEnded(const Touch& touch) override { letGo(touch, isShown()); }
    void touchCancelled(const Touch& touch) override { letGo(touch, false); }
    void leave() override;

protected:
    virtual void scrolled() {
        if (onScroll) onScroll();
    }
    /** A finger went down on the content itself, on none of its buttons. */
    virtual void pressed(const Touch& touch) {}
    /** It left, or began a drag; with `tap` it was lifted where it had gone down. */
    virtual void unpressed(const Touch& touch, bool tap) {}

private:
    void hold(const Touch& touch);
    void letGo(const Touch& touch, bool lifted);
    void endPress(const Touch& touch, bool tap);
    void startDrag(const Touch& touch);
    void glide(float seconds);
    void place(Point value);

    Node* inner = nullptr;
    Direction way = Direction::vertical;
    bool bounces = true;
    float dragStart = 8;

    std::optional<Touch> held; // the finger's first touch, or the one that began the drag
    bool pressing = false, dragged = false;
    Point grip; // the offset when the drag began, without stretching
    Point speed, before;
    std::optional<Point> goal;
};

} // namespace engine
