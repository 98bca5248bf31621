/*
 * Keeps a tree of nodes and passes placing, drawing, entering and leaving down through it. A
 * parent owns its children by Ref while a child has a plain pointer back, so insert and
 * removeChild must change both sides together. Sorting by z and building the transform wait until
 * somebody asks, marked by the unsorted and stale flags. Handlers may add or remove nodes during
 * enter, leave and cleanUp, so these walk copies of the child list. Timers, actions and input go
 * on to the director's services.
 */
#include "engine/Node.h"

#include "engine/Action.h"
#include "engine/Canvas.h"
#include "engine/Director.h"

#include <algorithm>
#include <numbers>

namespace engine {

Node::~Node() {
    // A child may outlive its parent through another Ref, and its plain pointer back must not
    // dangle.
    for (auto& child : offspring) child->family = nullptr;
}

// --- family ------------------------------------------------------------------

void Node::setZ(int value) {
    if (depth == value) return;
    depth = value;
    if (!family) return;
    // Among equals the node last reordered lies on top.
    auto& siblings = family->offspring;
    const auto self = std::ranges::find(siblings, this, [](auto& sibling) { return sibling.get(); });
    // Moving the node to the end is enough, as the later sort is stable: a, b, c with z 0 become
    // b, c, a once a has gone to z 1 and back.
    std::rotate(self, self + 1, siblings.end());
    family->unsorted = true;
}

const std::vector<Ref<Node>>& Node::sortedChildren() const {
    if (std::exchange(unsorted, false))
        std::ranges::stable_sort(offspring, {}, [](auto& child) { return child->depth; });
    return offspring;
}

// Looks at direct children only. When several share the tag, the lowest z wins, and among equals
// the one that is drawn first.
Node* Node::childByTag(int tag) const {
    for (auto& child : sortedChildren())
        if (child->label == tag) return child;
    return nullptr;
}

void Node::addChild(Node* child, int z) {
    if (child) child->setZ(z);
    addChild(child);
}

void Node::addChild(Node* child, int z, int tag) {
    if (child) child->setTag(tag);
    addChild(child, z);
}

void Node::insert(Node* child) {
    // Refuses the node itself and its ancestors: they would close a ring, and the walks up the
    // family would never end.
    for (const Node* ancestor = this; ancestor; ancestor = ancestor->family)
        if (ancestor == child) return;
    if (!child) return;
    const Ref<Node> kept = child;
    // Without clean-up, so that actions and timers survive the move to a new parent.
    child->removeFromParent(false);
    offspring.push_back(kept);
    unsorted = true;
    child->family = this;
    if (running) child->enter();
}

void Node::removeFromParent(bool cleanUp) {
    if (family) family->removeChild(this, cleanUp);
}

void Node::removeChild(Node* child, bool cleanUp) {
    if (!child || child->family != this) return;
    const Ref<Node> kept = child;
    // Both farewells run while the child still has its parent, so overrides can reach it.
    if (child->running) child->leave();
    if (cleanUp) child->cleanUp();
    if (child->family != this) return; // its own farewell has moved it elsewhere
    child->family = nullptr;
    std::erase_if(offspring, [&](auto& other) { return other.get() == child; });
}

void Node::removeAllChildren() {
    for (const auto& child : std::vector(offspring)) removeChild(child);
}

// --- spaces ------------------------------------------------------------------

const Transform& Node::toParent() const {
    if (!std::exchange(stale, false)) return transform;
    Transform& t = transform;
    if (degrees == 0) {
        t = {scales.x, 0, 0, scales.y, 0, 0};
    } else {
        const float radians = -degrees * std::numbers::pi_v<float> / 180;
        const float cosine = std::cos(radians), sine = std::sin(radians);
        t = {cosine * scales.x, sine * scales.x, -sine * scales.y, cosine * scales.y, 0, 0};
    }
    const Point pivot = anchorOffset();
    // The transform has no shift yet, so it gives the pivot scaled and turned; subtracting that
    // puts the anchor on the position. With content 100 by 50, anchor (0.5, 0.5), scale 2 and
    // position (200, 100) the shift is (100, 50). When the anchor doesn't count, the pivot is
    // added back and the shift is (150, 75).
    const Point shift = place - t(pivot) + (anchorCounts ? Point{} : pivot);
    t.tx = shift.x;
    t.ty = shift.y;
    return t;
}

Transform Node::toWindow() const {
    Transform result = toParent();
    for (const Node* node = family; node; node = node->family) result = node->toParent() * result;
    return result;
}

bool Node::isShown() const {
    for (const Node* node = this; node; node = node->family)
        if (!node->shown) return false;
    return true;
}

bool Node::isUnclippedAt(Point window) const {
    for (const Node* node = this; node; node = node->family)
        if (node->clipArea && !node->clipArea->contains(node->ownPoint(window))) return false;
    return true;
}

bool Node::isTouchedAt(Point window) const {
    return Rect({}, content).contains(ownPoint(window)) && isShown() && isUnclippedAt(window);
}

// --- timers and actions ------------------------------------------------------

void Node::addTimer(const Scheduler::Key& key, float interval, std::function<void(float)> call, int times) {
    Director::instance().scheduler().schedule(this, key, interval, std::move(call), times);
}

void Node::unschedule(const Scheduler::Key& key) { Director::instance().scheduler().unschedule(this, key); }
void Node::unscheduleAll() { Director::instance().scheduler().unscheduleAll(this); }

Action* Node::run(Action* action) {
    Director::instance().actions().run(this, action);
    return action;
}
void Node::stopAction(const Action* action) { Director::instance().actions().stop(this, action); }
void Node::stopActionByTag(int tag) { Director::instance().actions().stopByTag(this, tag); }
void Node::stopAllActions() { Director::instance().actions().stopAll(this); }
Action* Node::actionByTag(int tag) const { return Director::instance().actions().byTag(this, tag); }
int Node::runningActions() const { return Director::instance().actions().count(this); }

// --- touches and keys --------------------------------------------------------

void Node::setTouch(TouchMode newMode, int newPriority, bool newSwallows) {
    mode = newMode;
    priority = newPriority;
    swallows = newSwallows;
}

void Node::setKeysEnabled(bool on) {
    // Only a running node is registered at once; for others the flag waits until enter.
    takesKeys = on;
    if (running) Director::instance().listen(this, takesKeys, takesShakes);
}

void Node::setAccelerometerEnabled(bool on) {
    takesShakes = on;
    if (running) Director::instance().listen(this, takesKeys, takesShakes);
}

// --- life in the scene -------------------------------------------------------

void Node::enter() {
    running = true;
    if (takesKeys || takesShakes) Director::instance().listen(this, takesKeys, takesShakes);
    // An earlier child's enter may have removed this one, entered it already or taken the whole
    // node out of the scene, so all three are checked again before each call.
    for (const auto& child : std::vector(sortedChildren()))
        if (child->family == this && !child->running && running) child->enter();
}

void Node::leave() {
    running = false;
    // The node's own two flags stay as they are, so the next enter registers it again.
    if (takesKeys || takesShakes) Director::instance().listen(this, false, false);
    for (const auto& child : std::vector(offspring))
        if (child->family == this && child->running) child->leave();
}

void Node::cleanUp() {
    unscheduleAll();
    stopAllActions();
    for (const auto& child : std::vector(offspring)) child->cleanUp();
}

// --- drawing -----------------------------------------------------------------

void Node::visit(Canvas& canvas) {
    if (!shown) return;
    const Transform outer = canvas.transform;
    const float outerOpacity = canvas.opacity;
    canvas.transform = outer * toParent();
    // Has to follow the new transform, because the clip is given in the node's own space.
    const std::optional<Rect> outerClip = clipArea ? std::optional(canvas.clipTo(*clipArea)) : std::nullopt;

    const auto& all = sortedChildren();
    // With an outer opacity of 0.5 and an own one of 128 the children get about 0.25. Without
    // cascading they get 1, so a fade from further up stops here too.
    const float childOpacity = cascades ? outerOpacity * ownOpacity / 255 : 1;
    auto child = all.begin();
    canvas.opacity = childOpacity;
    // Children with z -1, 0, 2 are drawn as -1, then the node itself, then 0 and 2. The iterator
    // runs on the live list, so drawing must not add, remove or reorder children of this node.
    for (; child != all.end() && (*child)->depth < 0; ++child) (*child)->visit(canvas);
    canvas.opacity = outerOpacity;
    draw(canvas);
    canvas.opacity = childOpacity;
    for (; child != all.end(); ++child) (*child)->visit(canvas);

    if (outerClip) canvas.setClip(*outerClip);
    canvas.opacity = outerOpacity;
    canvas.transform = outer;
}

// --- layers and scenes -------------------------------------------------------

bool Layer::init() {
    // On a screen of 480 by 320 a layer at (0, 0) with scale 2 is shifted by (-240, -160), which
    // leaves the middle where it was.
    setAnchorsPosition(false);
    setAnchor(0.5f, 0.5f);
    setContentSize(Director::instance().size());
    return true;
}

bool Scene::init() {
    setContentSize(Director::instance().size());
    return true;
}

} // namespace engine
