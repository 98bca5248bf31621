#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"

#include <initializer_list>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

class Frame;
class Node;

/** Something that happens to a node over time. Run one with `node->run(...)`; build them from the functions
 * below. An action runs on one node at a time; `copy` gives a fresh one. */
class Action : public Object {
public:
    int tag() const { return label; }
    Action* withTag(int value) {
        label = value;
        return this;
    }

    virtual Action* copy() const = 0;
    /** The same way back: for movements "by", fades, delays, and what is made of them. */
    virtual Action* reversed() const;
    /** Seconds; 0 for what is done at once. */
    virtual float duration() const { return 0; }

    virtual void start(Node* node) { target = node; }
    /** Goes on by `seconds` and gives back the time left over, or a negative number while it isn't done. */
    virtual float advance(float seconds) = 0;

protected:
    Node* target = nullptr;

private:
    int label = -1;
};

Action* moveTo(float seconds, Point position);
Action* moveBy(float seconds, Point way);
/** Arcs of `height`. Without a way and a height it is done at once. */
Action* jumpTo(float seconds, Point position, float height, int jumps = 1);
Action* jumpBy(float seconds, Point way, float height, int jumps = 1);
Action* scaleTo(float seconds, float scale);
Action* scaleTo(float seconds, float x, float y);
Action* scaleBy(float seconds, float factor);
Action* rotateTo(float seconds, float degrees);
Action* rotateBy(float seconds, float degrees);
Action* fadeIn(float seconds);
Action* fadeOut(float seconds);
Action* fadeTo(float seconds, uint8_t opacity);
Action* tintTo(float seconds, Color color);
/** Shows the frames one after another on a sprite. */
Action* animate(float secondsPerFrame, std::vector<Ref<Frame>> frames, bool restoreFirst = false);

Action* delay(float seconds);
Action* call(std::function<void()> function);
Action* callWithNode(std::function<void(Node*)> function);
Action* show();
Action* hide();
Action* removeSelf();

/** One after another; time left over passes on to the next. */
Action* sequence(std::vector<Ref<Action>> steps);
/** All at once. */
Action* together(std::vector<Ref<Action>> parts);
Action* repeat(Action* action, int times);
Action* repeatForever(Action* action);

/** Starts fast and ends slowly. */
Action* easeOut(Action* action, float rate = 3);
Action* easeIn(Action* action, float rate = 3);

/** Moves on the actions of all running nodes. */
class ActionManager {
public:
    void run(Node* node, Action* action);
    void stop(const Node* node, const Action* action);
    void stopByTag(const Node* node, int tag);
    void stopAll(const Node* node);
    Action* byTag(const Node* node, int tag) const;
    int count(const Node* node) const;
    void tick(float seconds);

private:
    struct Run {
        Weak<Node> node;
        const Node* key;
        Ref<Action> action;
        bool stopped = false;
    };
    std::vector<std::shared_ptr<Run>> runs;
    std::unordered_map<const Node*, std::vector<std::shared_ptr<Run>>> byNode;
};

} // namespace engine
