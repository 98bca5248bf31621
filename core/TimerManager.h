#pragma once

#include "core/game.h"

/** One countdown: it tells its owner the seconds left at every step. */
struct TimerStruct : Object {
    /** The owner's method gets `node` as it is, and may change the seconds left. With `perSecond` the
     * countdown steps in whole seconds, else every frame. */
    template <class T>
    static TimerStruct* CCTimerStruct(int id, float seconds, T* target, void (T::*callback)(Node*, float*),
                                      Node* node, bool perSecond) {
        auto* timer = new TimerStruct;
        timer->id = id;
        timer->remaining = seconds;
        timer->perSecond = perSecond;
        timer->target = target;
        timer->callback = on(target, callback);
        timer->node = node;
        return timer;
    }

    int id = 0;
    float remaining = 0;
    /** Time gathered towards the next whole second. */
    float accumulator = 0;
    bool perSecond = true;
    Weak<Trackable> target;
    std::function<void(Node*, float*)> callback;
    Ref<Node> node;
};

/** Runs the countdowns of all panels. A timer ends at 0, when it is removed, or with its target. */
class TimerManager : public Trackable {
public:
    static TimerManager* Instance();
    static void purgeInstance();

    void startSchedule();
    void stopSchedule();

    /** Gives back the timer that counts: the one that runs already for this target and id, else this one. */
    TimerStruct* addTimer(TimerStruct* timer);
    void removeTimer(int id, const Trackable* target);
    void handleRemoveAll();

    void handleLoop(float seconds);
    /** So much time has passed outside of the game. The next frame shows what is left. */
    void catchUp(int seconds);

private:
    Ref<TimerStruct>* find(int id, const Trackable* target);
    void step(TimerStruct& timer, float seconds);

    /** A removed timer leaves a gap until the walk is over. */
    std::vector<Ref<TimerStruct>> timers;
};
