/*
 * Keeps a record of each finger that is down and routes its events to nodes. A press gathers the
 * handlers from the running scene, offers the touch to the single-finger ones and then, if nobody
 * swallowed it, to the set handlers. Moves, ends and cancels go to those recorded at the press,
 * without a new search. Handlers may call back into the dispatcher and change the list of fingers,
 * so the code works on copies and looks a finger up again by its id after each call.
 */
#include "engine/Touch.h"

#include "engine/Director.h"
#include "engine/TextInput.h"

#include <algorithm>

namespace engine {

using Handlers = std::vector<Weak<Node>>;

/** In the order in which they are drawn. */
static void collect(Node& node, Node::TouchMode mode, std::vector<Node*>& found) {
    // An invisible node hides its whole subtree from touches.
    if (!node.isVisible()) return;
    const auto children = node.children();
    auto child = children.begin();
    // Relies on children sorted by z: with -1, 0 and 2, the first comes before the node itself and
    // the others after it.
    for (; child != children.end() && (*child)->z() < 0; ++child) collect(**child, mode, found);
    if (node.isTouchEnabled() && node.touchMode() == mode) found.push_back(&node);
    for (; child != children.end(); ++child) collect(**child, mode, found);
}

/** The handlers on screen, in the order in which they are asked. */
static Handlers handlersOf(Node::TouchMode mode) {
    std::vector<Node*> found;
    if (Scene* scene = Director::instance().runningScene()) collect(*scene, mode, found);
    // Reversed first, because the stable sort keeps the order of equals. A, B, C drawn in that
    // order with priorities 0, -1, 0 are asked as B, C, A.
    std::ranges::reverse(found);
    std::ranges::stable_sort(found, {}, &Node::touchPriority);
    return {found.begin(), found.end()};
}

/** Handlers come and go while a touch is handed out. */
static bool listens(const Node* node) {
    return node && node->isRunning() && node->isTouchEnabled() && node->isShown();
}

void TouchDispatcher::deliver(Phase phase, Node& node, const Touch& touch) {
    switch (phase) {
    // `offer` calls `touchBegan` itself, as it needs the answer.
    case Phase::began:
        break;
    case Phase::moved:
        return node.touchMoved(touch);
    case Phase::ended:
        return node.touchEnded(touch);
    case Phase::cancelled:
        return node.touchCancelled(touch);
    }
}

void TouchDispatcher::deliverSet(Phase phase, const Finger& finger) {
    const Node::Touches touches{finger.touch};
    for (const Weak<Node>& node : finger.setHandlers) {
        if (!listens(node.get())) continue;
        switch (phase) {
        case Phase::began:
            node->touchesBegan(touches);
            break;
        case Phase::moved:
            node->touchesMoved(touches);
            break;
        case Phase::ended:
            node->touchesEnded(touches);
            break;
        case Phase::cancelled:
            node->touchesCancelled(touches);
            break;
        }
    }
}

// The pointer goes stale as soon as a finger is added or removed, so don't keep it across a call
// to a handler.
TouchDispatcher::Finger* TouchDispatcher::find(int id) {
    const auto found = std::ranges::find(fingers, id, [](auto& finger) { return finger.touch.finger; });
    return found == fingers.end() ? nullptr : &*found;
}

void TouchDispatcher::offer(const Touch& touch) {
    const auto hold = [&](Node* node) {
        Finger* finger = find(touch.finger);
        if (!finger || finger->swallowed) return; // cancelled or claimed by a handler that was asked
        // Several children can share an ancestor, which must still hear each event once.
        if (std::ranges::find(finger->claimers, node) == finger->claimers.end())
            finger->claimers.push_back(node);
    };
    for (const Weak<Node>& handler : handlersOf(Node::TouchMode::single)) {
        Node* node = handler.get();
        if (!listens(node)) continue;
        // Scrolled out of sight. A clip of the node's own is its own business.
        if (node->parent() && !node->parent()->isUnclippedAt(touch.position)) continue;
        if (!node->touchBegan(touch)) continue;
        hold(node);
        for (Node* above = node->parent(); above; above = above->parent())
            if (above->childTouched(touch)) hold(above);
        Finger* finger = find(touch.finger);
        if (!finger) return;
        // Or-ed, so that a `claim` made inside `touchBegan` stays in force even if this node
        // doesn't swallow.
        finger->swallowed |= node->swallowsTouches();
        if (finger->swallowed) return;
    }
    if (const Finger* finger = find(touch.finger)) deliverSet(Phase::began, Finger(*finger));
}

void TouchDispatcher::dispatch(Phase phase, int id, Point position) {
    if (phase == Phase::began) {
        // No finger is recorded, so the later moves and the end of this press are dropped too.
        if (Director::instance().isChangingScene()) return;
        if (find(id)) dispatch(Phase::cancelled, id, position); // its end got lost
        const Touch touch{id, position, position, position};
        // Set handlers are gathered before the offer: nodes that appear during it don't get this
        // touch.
        fingers.push_back({touch, {}, handlersOf(Node::TouchMode::set), false});
        offer(touch);
        // Not before: the end of typing may turn a page, and the press is meant for what the player has seen.
        return Keyboard::instance().pressedAt(position);
    }

    Finger* held = find(id);
    if (!held) return;
    held->touch.previous = held->touch.position;
    held->touch.position = position;
    const Finger finger = *held;
    // Removed before the handlers run, so that a nested call can't end the same touch twice.
    // `cancelAll` also needs this to come to its end.
    if (phase != Phase::moved) std::erase_if(fingers, [&](auto& other) { return other.touch.finger == id; });
    for (const Weak<Node>& claimer : finger.claimers) {
        Node* node = claimer.get();
        // Less strict than `listens`: a claimer that was hidden or disabled meanwhile still hears
        // how its touch ends.
        if (!node || !node->isRunning()) continue;
        if (phase == Phase::moved) {
            // An earlier claimer may have taken the touch for itself.
            held = find(id);
            if (!held) return;
            if (std::ranges::find(held->claimers, claimer) == held->claimers.end()) continue;
        }
        deliver(phase, *node, finger.touch);
    }
    // After an end or a cancel only the copy is left to ask; after a move a claimer may have
    // claimed or cancelled the touch.
    const Finger* now = phase == Phase::moved ? find(id) : &finger;
    if (now && !now->swallowed) deliverSet(phase, finger);
}

void TouchDispatcher::cancelAll() {
    while (!fingers.empty()) cancelled(fingers.front().touch.finger, fingers.front().touch.position);
}

void TouchDispatcher::claim(const Touch& touch, Node* handler) {
    Finger* finger = find(touch.finger);
    if (!finger) return;
    const Finger before = *finger;
    // The new owner is recorded before the others hear of it, so calls from their `touchCancelled`
    // already find the touch claimed.
    finger->claimers = {handler};
    finger->swallowed = true;
    for (const Weak<Node>& claimer : before.claimers)
        if (claimer && !(claimer == handler)) claimer->touchCancelled(touch);
    if (!before.swallowed) deliverSet(Phase::cancelled, before);
}

} // namespace engine
