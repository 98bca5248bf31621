/*
 * Calls the observers of a name one after another, before post returns. The list holds shared
 * entries, so a post walks a copy of the list yet sees at once when an entry has lost its
 * observer.
 */
#include "engine/Notifications.h"

namespace engine {

Notifications& Notifications::instance() {
    static Notifications center;
    return center;
}

// An entry that is taken out loses its observer too: a post that is under way has a copy of the list.

void Notifications::observe(Trackable* observer, const std::string& name, std::function<void()> call) {
    auto added = std::make_shared<Entry>(observer, name, std::move(call));
    for (auto& entry : entries)
        if (entry->observer == observer && entry->name == name) {
            // The new entry takes the old one's place in the order, but a post under way doesn't
            // call it.
            entry->observer = nullptr;
            entry = std::move(added);
            return;
        }
    entries.push_back(std::move(added));
}

void Notifications::stop(const Trackable* observer, const std::string& name) {
    std::erase_if(entries, [&](const auto& entry) {
        if (entry->observer.get() != observer || entry->name != name) return false;
        entry->observer = nullptr;
        return true;
    });
}

void Notifications::stopAll(const Trackable* observer) {
    std::erase_if(entries, [&](const auto& entry) {
        if (entry->observer.get() != observer) return false;
        entry->observer = nullptr;
        return true;
    });
}

void Notifications::post(const std::string& name) {
    // Observers that died without calling stop are dropped here.
    std::erase_if(entries, [](const auto& entry) { return !entry->observer; });
    // Observers added during the calls are first told by the next post.
    const auto now = entries;
    for (const auto& entry : now)
        if (entry->observer && entry->name == name) entry->call();
}

} // namespace engine
