#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"

#include <vector>

namespace engine {

class Frame;
class Node;

/** Something that happens to a node over time. Run one with `node->run(...)`; build them from the functions
 *  below. An action runs on one node at a time; `copy` gives a fresh one. */
class Action : public Object {
public:
    /** What `advance` gives back while the action isn't done. */
    static constexpr float Unfinished = -1;

    int tag() const { return label; }
    Action* withTag(int value) {
        label = value;
        return this;
    }

    Action* copy() const { return fresh()->withTag(label); }
    /** The same way back: for movements "by", fades, delays, and what is made of them. Others stay as they
     * are. */
    Action* reversed() const { return back()->withTag(label); }
    /** Seconds; 0 for what is done at once. */
    virtual float duration() const { return 0; }

    virtual void start(Node* node);
    virtual void stop();
    bool isRunning() const { return target != nullptr; }
    /** Goes on by `seconds` and gives back the time left over, or `Unfinished`. */
    virtual float advance(float seconds) = 0;

protected:
    virtual Action* fresh() const = 0;
    virtual Action* back() const { return fresh(); }

    Node* target = nullptr;
    /** Counts starts and stops: a call in the middle of `advance` may have ended this very run. */
    unsigned turn = 0;

private:
    int label = -1;
};

Action* moveTo(float seconds, Point position);
Action* moveBy(float seconds, Point way);
/** Arcs of `height`. A jump to where the node stands already is done at once. */
Action* jumpTo(float seconds, Point position, float height, int jumps = 1);
Action* jumpBy(float seconds, Point way, float height, int jumps = 1);
Action* scaleTo(float seconds, float scale);
Action* scaleTo(float seconds, float x, float y);
Action* scaleBy(float seconds, float factor);
Action* rotateTo(float seconds, float degrees);
Action* rotateBy(float seconds, float degrees);
/** From invisible to whole, whatever the opacity was. */
Action* fadeIn(float seconds);
Action* fadeOut(float seconds);
Action* fadeTo(float seconds, uint8_t opacity);
Action* tintTo(float seconds, Color color);
/** Shows the frames one after another on a sprite, and in the end the one from before if told so. */
Action* animate(float secondsPerFrame, std::vector<Ref<Frame>> frames, bool restore = false);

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
/** What takes no time happens once a frame. */
Action* repeatForever(Action* action);

/** Starts fast and ends slowly. */
Action* easeOut(Action* action, float rate = 3);
Action* easeIn(Action* action, float rate = 3);

/** Moves on the actions of all running nodes. */
class ActionManager {
public:
    /** An action that runs already starts anew. */
    void run(Node* node, Action* action);
    void stop(const Node* node, const Action* action);
    void stopByTag(const Node* node, int tag);
    void stopAll(const Node* node);
    Action* byTag(const Node* node, int tag) const;
    int count(const Node* node) const;
    /** Actions added meanwhile start with the next frame. */
    void tick(float seconds);

private:
    struct Run {
        Weak<Node> node;
        Ref<Action> action; // null once it has ended
    };
    template <class Condition>
    void stopWhere(Condition condition);
    std::vector<Run> runs;
};

} // namespace engine
