#include "core/TimerManager.h"

#include <algorithm>

static std::unique_ptr<TimerManager> manager;

TimerManager* TimerManager::Instance() {
    if (!manager) manager = std::make_unique<TimerManager>();
    return manager.get();
}

void TimerManager::purgeInstance() {
    if (manager) manager->stopSchedule();
    manager.reset();
}

void TimerManager::startSchedule() {
    Director::instance().scheduler().schedule(this, &TimerManager::handleLoop, Director::FrameInterval,
                                              [this](float seconds) { handleLoop(seconds); });
}

void TimerManager::stopSchedule() {
    Director::instance().scheduler().unschedule(this, &TimerManager::handleLoop);
}

Ref<TimerStruct>* TimerManager::find(int id, const Trackable* target) {
    const auto found = std::ranges::find_if(timers, [&](const auto& timer) {
        return timer && target && timer->id == id && timer->target == target;
    });
    return found == timers.end() ? nullptr : &*found;
}

TimerStruct* TimerManager::addTimer(TimerStruct* timer) {
    if (const auto* running = find(timer->id, timer->target.get())) return *running;
    timers.push_back(timer);
    return timer;
}

void TimerManager::removeTimer(int id, const Trackable* target) {
    if (auto* timer = find(id, target)) *timer = nullptr;
}

void TimerManager::handleRemoveAll() { std::ranges::fill(timers, nullptr); }

void TimerManager::handleLoop(float seconds) {
    const size_t count = timers.size(); // what is added meanwhile starts with the next frame
    for (size_t i = 0; i < count; ++i)
        if (const Ref timer = timers[i]) step(*timer, seconds);
    std::erase_if(timers, [](auto& timer) { return !timer || !timer->target; });
}

void TimerManager::catchUp(int seconds) {
    if (seconds <= 0) return;
    for (const auto& timer : timers) {
        if (!timer) continue;
        timer->remaining -= float(seconds);
        if (!timer->perSecond) continue;
        // The last of them is left to the next frame, so that the owner hears at once, and only once.
        timer->remaining += 1;
        timer->accumulator += 1;
    }
}

void TimerManager::step(TimerStruct& timer, float seconds) {
    if (timer.perSecond) {
        timer.accumulator += seconds;
        // At most one second a frame: after a long frame the countdown catches up step by step.
        if (timer.accumulator <= 1) return;
        timer.accumulator -= 1;
        seconds = 1;
    }
    timer.remaining -= seconds;
    if (timer.remaining <= 0) {
        timer.remaining = 0;
        // Before the call, which may start the same countdown anew.
        removeTimer(timer.id, timer.target.get());
    }
    timer.callback(timer.node, &timer.remaining);
}
