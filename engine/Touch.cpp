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

void TouchDispatcher::dispatch(Phase phase, int id, Point position) {
    auto found = std::ranges::find(fingers, id, [](auto& finger) { return finger.touch.finger; });
    if (phase == Phase::began) {
        if (!enabled) return;
        if (found != fingers.end()) dispatch(Phase::cancelled, id, position); // its end got lost
        Finger finger{{id, position, position, position}, {}, false};
        fingers.push_back(finger);
        const std::vector<Entry> handlers = single;
        for (const Entry& entry : handlers) {
            Node* node = entry.node.get();
            if (!node || !node->isRunning() || !node->isTouchEnabled() || !node->isShown()) continue;
            if (!node->touchBegan(finger.touch)) continue;
            found = std::ranges::find(fingers, id, [](auto& other) { return other.touch.finger; });
            if (found == fingers.end()) return; // cancelled by the handler itself
            found->claimers.push_back(node);
            if (!node->swallowsTouches()) continue;
            found->swallowed = true;
            return;
        }
        return deliverSet(phase, finger);
    }

    if (found == fingers.end()) return;
    found->touch.previous = found->touch.position;
    found->touch.position = position;
    const Finger finger = *found;
    if (phase != Phase::moved) fingers.erase(found);
    for (const Weak<Node>& claimer : finger.claimers) {
        Node* node = claimer.get();
        if (!node || !node->isRunning()) continue;
        if (phase == Phase::moved) {
            // An earlier claimer may have taken the touch for itself.
            found = std::ranges::find(fingers, id, [](auto& other) { return other.touch.finger; });
            if (found == fingers.end()) return;
            if (std::ranges::find(found->claimers, claimer) == found->claimers.end()) continue;
        }
        deliver(phase, *node, finger.touch);
    }
    if (!finger.swallowed) deliverSet(phase, finger);
}

void TouchDispatcher::cancelAll() {
    while (!fingers.empty()) cancelled(fingers.front().touch.finger, fingers.front().touch.position);
}

void TouchDispatcher::claim(const Touch& touch, Node* handler) {
    const auto found =
        std::ranges::find(fingers, touch.finger, [](auto& finger) { return finger.touch.finger; });
    if (found == fingers.end()) return;
    const Finger before = *found;
    found->claimers = {handler};
    found->swallowed = true;
    for (const Weak<Node>& claimer : before.claimers)
        if (claimer && !(claimer == handler)) claimer->touchCancelled(touch);
    if (!before.swallowed) deliverSet(Phase::cancelled, before);
}

} // namespace engine
