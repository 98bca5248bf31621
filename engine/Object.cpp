#include "engine/Object.h"

#include <vector>

namespace engine {

void Trackable::Life::release() {
    if (--holders == 0) delete this;
}

void Trackable::endLife() {
    if (!life) return;
    life->over = true;
    life->release();
    life = nullptr;
}

static std::vector<Object*>& unowned() {
    static auto* objects = new std::vector<Object*>; // never freed: objects may die while the program ends
    return *objects;
}

void Object::await() {
    if (awaiting) return;
    awaiting = true;
    unowned().push_back(this);
}

void Object::deleteUnowned() {
    auto& waiting = unowned();
    // Deleting an object may leave others without an owner: they are appended and go in the same walk.
    for (size_t i = 0; i < waiting.size(); ++i) {
        Object* object = waiting[i];
        object->awaiting = false;
        if (object->references > 0) continue;
        object->awaiting = true; // references taken and dropped while it dies must not queue it again
        object->endLife();
        delete object;
    }
    waiting.clear();
}

} // namespace engine
