#pragma once

#include "engine/Object.h"

#include <array>
#include <cstring>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

/** Calls methods of nodes and other objects at intervals of game time.
 *
 *  The first call comes after one full interval; interval 0 means every frame. A timer ends with its target.
 */
class Scheduler {
public:
    static constexpr int Forever = -1;

    /** Names one timer of a target: a method or a text. */
    struct Key {
        std::array<char, 16> method{};
        std::string name;
        template <class Method>
            requires std::is_member_function_pointer_v<Method>
        Key(Method pointer) {
            static_assert(sizeof(pointer) <= 16);
            std::memcpy(method.data(), &pointer, sizeof(pointer));
        }
        Key(std::string name) : name(std::move(name)) {}
        Key(const char* name) : name(name) {}
        friend bool operator==(const Key&, const Key&) = default;
    };

    /** Scheduling a key again only changes its interval. */
    void schedule(Trackable* target, const Key& key, float interval, std::function<void(float)> call,
                  int times = Forever);
    void unschedule(const Trackable* target, const Key& key);
    void unscheduleAll(const Trackable* target);

    /** `seconds` is game time, already scaled. Calls added meanwhile start with the next frame. */
    void tick(float seconds);

private:
    struct Timer;
    std::unordered_map<const Trackable*, std::vector<std::shared_ptr<Timer>>> byTarget;
    std::vector<std::shared_ptr<Timer>> order;
};

} // namespace engine
