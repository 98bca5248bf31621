#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"

#include <vector>

namespace engine {

class Node;

/** One finger on the screen, in points of the design area. */
struct Touch {
    int finger = 0;
    Point position, previous, start;
    Point step() const { return position - previous; }
};

/** Hands touches to the nodes that asked for them.
 *
 *  Single-finger handlers are asked first, by ascending priority and among equals the one drawn on top first;
 *  a claim that swallows ends the search. Handlers of whole sets get what nobody swallowed. While the scene
 *  changes, new touches go nowhere. */
class TouchDispatcher {
public:
    void began(int finger, Point position) { dispatch(Phase::began, finger, position); }
    void moved(int finger, Point position) { dispatch(Phase::moved, finger, position); }
    void ended(int finger, Point position) { dispatch(Phase::ended, finger, position); }
    void cancelled(int finger, Point position) { dispatch(Phase::cancelled, finger, position); }
    void cancelAll();

    /** Takes a touch from everybody who holds it (they hear "cancelled") and gives it to `handler` alone. */
    void claim(const Touch& touch, Node* handler);

private:
    enum class Phase { began, moved, ended, cancelled };
    struct Finger {
        Touch touch;
        std::vector<Weak<Node>> claimers, setHandlers;
        bool swallowed = false;
    };
    void dispatch(Phase phase, int finger, Point position);
    void offer(const Touch& touch);
    Finger* find(int finger);
    void deliver(Phase phase, Node& node, const Touch& touch);
    void deliverSet(Phase phase, const Finger& finger);
    std::vector<Finger> fingers;
};

} // namespace engine
