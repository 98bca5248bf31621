#pragma once

#include "engine/Geometry.h"
#include "engine/Scheduler.h"
#include "engine/Touch.h"

#include <optional>
#include <span>
#include <string>

namespace engine {

class Action;
class Canvas;
class Scheduler;

/** A place in the scene: it has a position among its parent's children, draws itself and them, and may take
 *  touches, keys and timers. */
class Node : public Object {
public:
    static constexpr int NoTag = -1;

    static Node* create() { return make<Node>(); }
    virtual bool init() { return true; }
    ~Node() override;

    // --- place and looks -----------------------------------------------------

    Point position() const { return place; }
    virtual void setPosition(Point p) { place = p, moved(); }
    void setPosition(float x, float y) { setPosition({x, y}); }
    /** Which point of the content lies on the position, as a share of the content size. Fresh sprites, labels
     *  and buttons stand on their middle (0.5, 0.5), plain nodes on their lower-left corner; layers do so
     *  whatever their anchor is, until `setAnchorsPosition`. */
    Point anchor() const { return anchorPoint; }
    void setAnchor(Point p) { anchorPoint = p, moved(); }
    void setAnchor(float x, float y) { setAnchor({x, y}); }
    /** Off: the position is the lower-left corner, and the anchor only the centre of scaling and turning. */
    bool anchorsPosition() const { return anchorCounts; }
    void setAnchorsPosition(bool on) { anchorCounts = on, moved(); }

    float scaleX() const { return scales.x; }
    float scaleY() const { return scales.y; }
    float scale() const { return scales.x; }
    void setScale(float both) { scales = {both, both}, moved(); }
    void setScale(float x, float y) { scales = {x, y}, moved(); }
    /** Degrees, clockwise. */
    float rotation() const { return degrees; }
    void setRotation(float clockwise) { degrees = clockwise, moved(); }

    /** Unscaled. For a picture or a text it is the touch area and may differ from what is drawn. */
    Size contentSize() const { return content; }
    virtual void setContentSize(Size size) { content = size, moved(); }

    bool isVisible() const { return shown; }
    virtual void setVisible(bool on) { shown = on; }
    uint8_t opacity() const { return ownOpacity; }
    virtual void setOpacity(uint8_t value) { ownOpacity = value; }
    Color color() const { return tint; }
    virtual void setColor(Color value) { tint = value; }
    /** On: the children fade with this node. */
    void setCascadesOpacity(bool on) { cascades = on; }
    bool cascadesOpacity() const { return cascades; }

    /** Shows the subtree only inside this rectangle of the node's own space. A clip in a clip intersects. */
    void setClip(std::optional<Rect> area) { clipArea = area; }
    const std::optional<Rect>& clip() const { return clipArea; }

    // --- family --------------------------------------------------------------

    int tag() const { return label; }
    void setTag(int value) { label = value; }
    int z() const { return depth; }
    /** Children with a z below 0 lie behind their parent's own picture. */
    void setZ(int value);

    Node* parent() const { return family; }
    std::span<const Ref<Node>> children() const { return sortedChildren(); }
    Node* childByTag(int tag) const;
    template <class T>
    T* childByTag(int tag) const {
        return dynamic_cast<T*>(childByTag(tag));
    }

    virtual void addChild(Node* child) { insert(child); }
    void addChild(Node* child, int z);
    void addChild(Node* child, int z, int tag);
    /** With clean-up the subtree's actions and timers end; without it they wait for the node's return. */
    void removeFromParent(bool cleanUp = true);
    virtual void removeChild(Node* child, bool cleanUp = true);
    void removeChildByTag(int tag) { removeChild(childByTag(tag)); }
    virtual void removeAllChildren();

    /** In the scene on screen. */
    bool isRunning() const { return running; }
    bool isActive() const override { return running; }

    /** What a player can read on this node itself: scripts find buttons and messages by it. */
    virtual std::string shownText() const { return {}; }

    // --- spaces --------------------------------------------------------------

    const Transform& toParent() const;
    Transform toWindow() const;
    Point windowPoint(Point own) const { return toWindow()(own); }
    Point ownPoint(Point window) const { return toWindow().inverse()(window); }
    /** The same, counted from the anchor. */
    Point ownPointFromAnchor(Point window) const { return ownPoint(window) - anchorOffset(); }
    /** The content's box in the parent's space. */
    Rect box() const { return toParent().bounds({Point{}, content}); }
    /** True for a window point on the content, unless the node or a parent is hidden or clips the point away.
     */
    bool isTouchedAt(Point window) const;
    /** Visible with all its parents. */
    bool isShown() const;
    /** A window point that no clip of the node or its parents hides. */
    bool isUnclippedAt(Point window) const;

    // --- timers and actions --------------------------------------------------

    /** Calls a method of this node every `interval` seconds; scheduling it again only changes the interval.
     */
    template <class T>
    void schedule(void (T::*method)(float), float interval = 0, int times = Scheduler::Forever) {
        T* self = static_cast<T*>(this);
        addTimer(method, interval, [self, method](float seconds) { (self->*method)(seconds); }, times);
    }
    void schedule(const char* name, float interval, std::function<void(float)> call,
                  int times = Scheduler::Forever) {
        addTimer(name, interval, std::move(call), times);
    }
    template <class T>
    void scheduleOnce(void (T::*method)(float), float delay) {
        schedule(method, delay, 1);
    }
    void unschedule(const Scheduler::Key& key);
    void unscheduleAll();

    /** Starts an action and gives it back. */
    Action* run(Action* action);
    void stopAction(const Action* action);
    void stopActionByTag(int tag);
    void stopAllActions();
    Action* actionByTag(int tag) const;
    int runningActions() const;

    // --- touches and keys ----------------------------------------------------

    enum class TouchMode { single, set };
    bool isTouchEnabled() const { return takesTouches; }
    /** The node takes touches while it is in the scene. */
    void setTouchEnabled(bool on) { takesTouches = on; }
    TouchMode touchMode() const { return mode; }
    int touchPriority() const { return priority; }
    bool swallowsTouches() const { return swallows; }
    /** Lower priorities are asked first, and among equals the node that is drawn on top. */
    void setTouch(TouchMode mode, int priority = 0, bool swallows = true);
    void setTouchPriority(int value) { setTouch(mode, value, swallows); }

    /** True claims the touch: only then its moves and its end follow. */
    virtual bool touchBegan(const Touch& touch) { return false; }
    /** A node further down has claimed a touch. True lets its moves and its end come here too: so a list
     * hears of drags that start on a button, and may claim them. */
    virtual bool childTouched(const Touch& touch) { return false; }
    virtual void touchMoved(const Touch& touch) {}
    virtual void touchEnded(const Touch& touch) {}
    virtual void touchCancelled(const Touch& touch) {}
    using Touches = std::vector<Touch>;
    virtual void touchesBegan(const Touches& touches) {}
    virtual void touchesMoved(const Touches& touches) {}
    virtual void touchesEnded(const Touches& touches) {}
    virtual void touchesCancelled(const Touches& touches) {}

    void setKeysEnabled(bool on);
    virtual void backPressed() {}
    virtual void menuPressed() {}
    void setAccelerometerEnabled(bool on);
    /** In units of gravity. */
    virtual void accelerated(float x, float y, float z) {}

    // --- life in the scene ---------------------------------------------------

    /** A parent enters before its children, and leaves after them. Overrides call the base. */
    virtual void enter();
    virtual void leave();
    /** Ends actions and timers of the subtree. */
    virtual void cleanUp();

    void visit(Canvas& canvas);

protected:
    virtual void draw(Canvas& canvas) {}
    Point anchorOffset() const { return {anchorPoint.x * content.width, anchorPoint.y * content.height}; }

private:
    void insert(Node* child);
    const std::vector<Ref<Node>>& sortedChildren() const;
    void addTimer(const Scheduler::Key& key, float interval, std::function<void(float)> call, int times);
    void moved() { stale = true; }

    Point place, anchorPoint, scales{1, 1};
    float degrees = 0;
    Size content;
    mutable Transform transform;
    mutable bool stale = true;
    mutable bool unsorted = false;
    bool anchorCounts = true, shown = true, cascades = false, running = false;
    bool takesTouches = false, swallows = true, takesKeys = false, takesShakes = false;
    uint8_t ownOpacity = 255;
    Color tint;
    TouchMode mode = TouchMode::single;
    int priority = 0, label = NoTag, depth = 0;
    Node* family = nullptr;
    mutable std::vector<Ref<Node>> offspring;
    std::optional<Rect> clipArea;
};

/** A node as large as the screen whose position is its lower-left corner, while it scales and turns about its
 *  centre. */
class Layer : public Node {
public:
    static Layer* create() { return make<Layer>(); }
    bool init() override;
};

/** The root of what is on screen. */
class Scene : public Node {
public:
    static Scene* create() { return make<Scene>(); }
    bool init() override;
};

} // namespace engine
