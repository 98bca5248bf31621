#pragma once

#include "engine/Object.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

/** Tells observers of a name at once. Observers may come and go while a notice is handed out. */
class Notifications {
public:
    static Notifications& instance();

    /** Observing a name again replaces the observer's call. */
    void observe(Trackable* observer, const std::string& name, std::function<void()> call);
    void stop(const Trackable* observer, const std::string& name);
    void stopAll(const Trackable* observer);
    void post(const std::string& name);

private:
    struct Entry {
        Weak<Trackable> observer;
        std::string name;
        std::function<void()> call;
    };
    std::vector<std::shared_ptr<Entry>> entries;
};

} // namespace engine
