#include "engine/Touch.h"

#include "engine/Node.h"

#include <algorithm>

namespace engine {

void TouchDispatcher::add(Node* handler) {
    remove(handler);
    auto& list = handler->touchMode() == Node::TouchMode::single ? single : sets;
    const Entry entry{handler, handler->touchPriority(), ++registrations};
    // Ascending priority, the newest first among equals.
    const auto place =
        std::ranges::find_if(list, [&](auto& other) { return other.priority >= entry.priority; });
    list.insert(place, entry);
}

void TouchDispatcher::remove(const Node* handler) {
    const auto is = [&](auto& entry) { return !entry.node || entry.node == handler; };
    std::erase_if(single, is);
    std::erase_if(sets, is);
}

void TouchDispatcher::deliver(Phase phase, Node& node, const Touch& touch) {
    switch (phase) {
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
    const std::vector<Entry> handlers = sets; // handlers come and go while the touch is handed out
    const Node::Touches touches{finger.touch};
    for (const Entry& entry : handlers) {
        Node* node = entry.node.get();
        if (!node || !node->isRunning() || !node->isTouchEnabled() || !node->isShown()) continue;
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

TouchDispatcher::Finger* TouchDispatcher::find(int id) {
    const auto found = std::ranges::find(fingers, id, [](auto& finger) { return finger.touch.finger; });
    return found == fingers.end() ? nullptr : &*found;
}

void TouchDispatcher::offer(const Touch& touch) {
    const auto hold = [&](Node* node) {
        Finger* finger = find(touch.finger);
        if (!finger || finger->swallowed) return; // cancelled or claimed by a handler that was asked
        if (std::ranges::find(finger->claimers, node) == finger->claimers.end())
            finger->claimers.push_back(node);
    };
    const std::vector<Entry> handlers = single; // handlers come and go while the touch is handed out
    for (const Entry& entry : handlers) {
        Node* node = entry.node.get();
        if (!node || !node->isRunning() || !node->isTouchEnabled() || !node->isShown()) continue;
        // Scrolled out of sight. A clip of the node's own is its own business.
        if (node->parent() && !node->parent()->isUnclippedAt(touch.position)) continue;
        if (!node->touchBegan(touch)) continue;
        hold(node);
        for (Node* above = node->parent(); above; above = above->parent())
            if (above->childTouched(touch)) hold(above);
        Finger* finger = find(touch.finger);
        if (!finger) return;
        finger->swallowed |= node->swallowsTouches();
        if (finger->swallowed) return;
    }
    deliverSet(Phase::began, {touch, {}, false});
}

void TouchDispatcher::dispatch(Phase phase, int id, Point position) {
    if (phase == Phase::began) {
        if (!enabled) return;
        if (find(id)) dispatch(Phase::cancelled, id, position); // its end got lost
        const Touch touch{id, position, position, position};
        fingers.push_back({touch, {}, false});
        return offer(touch);
    }

    Finger* held = find(id);
    if (!held) return;
    held->touch.previous = held->touch.position;
    held->touch.position = position;
    const Finger finger = *held;
    if (phase != Phase::moved) std::erase_if(fingers, [&](auto& other) { return other.touch.finger == id; });
    for (const Weak<Node>& claimer : finger.claimers) {
        Node* node = claimer.get();
        if (!node || !node->isRunning()) continue;
        if (phase == Phase::moved) {
            // An earlier claimer may have taken the touch for itself.
            held = find(id);
            if (!held) return;
            if (std::ranges::find(held->claimers, claimer) == held->claimers.end()) continue;
        }
        deliver(phase, *node, finger.touch);
    }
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
    finger->claimers = {handler};
    finger->swallowed = true;
    for (const Weak<Node>& claimer : before.claimers)
        if (claimer && !(claimer == handler)) claimer->touchCancelled(touch);
    if (!before.swallowed) deliverSet(Phase::cancelled, before);
}

} // namespace engine
