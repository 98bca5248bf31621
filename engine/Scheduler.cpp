/*
 * Runs timers, which two lists share: `byTarget` finds them by owner and key, `order` holds them
 * in the order they were scheduled. Cancelling marks a timer and takes it out of `byTarget`, but
 * `order` is only swept at the end of tick(), so a call may cancel or add timers while the loop
 * runs.
 */
#include "engine/Scheduler.h"

#include <algorithm>

namespace engine {

struct Scheduler::Timer {
    Weak<Trackable> target;
    Key key;
    std::function<void(float)> call;
    float interval;
    int timesLeft;
    float elapsed = 0;
    bool cancelled = false;
};

// Frame times are not exact: a timer of one frame's length must fire on every frame.
static constexpr float Tolerance = 0.0005f;

void Scheduler::schedule(Trackable* target, const Key& key, float interval, std::function<void(float)> call,
                         int times) {
    if (!target || times == 0) return;
    auto& timers = byTarget[target];
    // A dead object's address may have been given to this one.
    std::erase_if(timers, [&](auto& timer) { return timer->cancelled || !timer->target; });
    for (auto& timer : timers) {
        if (timer->key != key) continue;
        // The call and the times passed now are dropped, and the time already elapsed still
        // counts.
        timer->interval = interval;
        return;
    }
    timers.push_back(std::make_shared<Timer>(Timer{target, key, std::move(call), interval, times}));
    order.push_back(timers.back());
}

void Scheduler::unschedule(const Trackable* target, const Key& key) {
    const auto found = byTarget.find(target);
    if (found == byTarget.end()) return;
    std::erase_if(found->second, [&](auto& timer) {
        if (timer->key != key) return false;
        return timer->cancelled = true;
    });
    if (found->second.empty()) byTarget.erase(found);
}

void Scheduler::unscheduleAll(const Trackable* target) {
    const auto found = byTarget.find(target);
    if (found == byTarget.end()) return;
    for (auto& timer : found->second) timer->cancelled = true;
    byTarget.erase(found);
}

void Scheduler::tick(float seconds) {
    const size_t count = order.size();
    for (size_t i = 0; i < count; ++i) {
        // The copy also keeps the timer and its function alive if the call cancels it.
        const std::shared_ptr<Timer> timer = order[i]; // the call may add timers and so move the list
        const Trackable* target = timer->target.get();
        if (timer->cancelled || !target || !target->isActive()) continue;
        timer->elapsed += seconds;
        if (timer->elapsed + Tolerance < timer->interval) continue;
        // Starts again from zero, and missed intervals are not made up: an interval of 0.1 in a
        // frame of 0.25 gives one call, which is told 0.25.
        const float passed = std::exchange(timer->elapsed, 0.f);
        const bool last = timer->timesLeft > 0 && --timer->timesLeft == 0;
        // Before the call, so that the call can schedule the same key anew.
        if (last) unschedule(target, timer->key);
        timer->call(passed);
    }
    if (std::erase_if(order, [](auto& timer) { return timer->cancelled || !timer->target; }) == 0) return;
    std::erase_if(byTarget, [](auto& entry) {
        return std::ranges::all_of(entry.second,
                                   [](auto& timer) { return timer->cancelled || !timer->target; });
    });
}

} // namespace engine
