#pragma once

#include <functional>
#include <string>
#include <type_traits>
#include <utility>

namespace engine {

/** Anything that others may remember without owning it: a `Weak` to it turns null when it dies.
 *
 *  Always a virtual base, so that a class with several listener interfaces has one life. */
class Trackable {
public:
    Trackable() = default;
    Trackable(const Trackable&) {}
    Trackable& operator=(const Trackable&) { return *this; }
    virtual ~Trackable() { endLife(); }

    /** Timers and actions of a target that isn't active stand still. */
    virtual bool isActive() const { return true; }

protected:
    void endLife();

private:
    template <class T>
    friend class Weak;
    /** Stays until the object and the last `Weak` to it are gone. */
    struct Life {
        int holders = 1;
        bool over = false;
        void release();
    };
    mutable Life* life = nullptr;
};

/** A pointer that turns null when its object dies. */
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    Weak(T* object) : object(object) {
        if (!object) return;
        const Trackable& target = *object;
        if (!target.life) target.life = new Trackable::Life;
        watch(target.life);
    }
    Weak(const Weak& other) : object(other.object) { watch(other.life); }
    Weak(Weak&& other) noexcept
        : object(std::exchange(other.object, nullptr)), life(std::exchange(other.life, nullptr)) {}
    Weak& operator=(Weak other) noexcept {
        std::swap(object, other.object);
        std::swap(life, other.life);
        return *this;
    }
    ~Weak() {
        if (life) life->release();
    }

    T* get() const { return life && !life->over ? object : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    explicit operator bool() const { return get() != nullptr; }
    friend bool operator==(const Weak& a, const Weak& b) { return a.get() == b.get(); }
    friend bool operator==(const Weak& a, const T* b) { return a.get() == b; }

private:
    void watch(Trackable::Life* watched) {
        life = watched;
        if (life) ++life->holders;
    }
    T* object = nullptr;
    Trackable::Life* life = nullptr;
};

/** A reference-counted object. While nobody holds a `Ref` to it, it lives until the current frame ends:
 *  so a fresh object needs no owner yet, and a handler may remove its own button, window or scene and go on.
 */
class Object : virtual public Trackable {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    /** For caches: whether anybody else holds it too. */
    bool isShared() const { return references > 1; }

    /** Deletes what nobody holds. The director calls it after every frame. */
    static void deleteUnowned();

protected:
    Object() { await(); }
    ~Object() override = default;

private:
    template <class T>
    friend class Ref;
    void retain() { ++references; }
    void release() {
        if (--references == 0) await();
    }
    void await();
    int references = 0;
    bool awaiting = false;
};

/** Owns one reference to an object. */
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object(object) {
        if (object) counted().retain();
    }
    Ref(const Ref& other) : Ref(other.object) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) : Ref(other.get()) {}
    Ref(Ref&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    Ref& operator=(Ref other) noexcept {
        std::swap(object, other.object);
        return *this;
    }
    ~Ref() {
        if (object) counted().release();
    }

    T* get() const { return object; }
    T* operator->() const { return object; }
    T& operator*() const { return *object; }
    operator T*() const { return object; }

private:
    /** As a plain object: its class may have methods called "retain" and "release" too. */
    Object& counted() const { return *object; }
    T* object = nullptr;
};

/** Makes an object and calls its `init` with the arguments; null when `init` returns false. */
template <class T, class... Arguments>
T* make(Arguments&&... arguments) {
    T* object = new T;
    return object->init(std::forward<Arguments>(arguments)...) ? object : nullptr;
}

/** A callback to a method that does nothing (and returns a default value) once the receiver is dead. */
template <class T, class Base, class Result, class... Arguments>
std::function<Result(Arguments...)> on(T* receiver, Result (Base::*method)(Arguments...)) {
    return [weak = Weak<T>(receiver), method](Arguments... arguments) -> Result {
        if (T* alive = weak.get()) return (alive->*method)(std::forward<Arguments>(arguments)...);
        return Result();
    };
}

/** The same for a lambda: it runs only while the receiver lives. */
template <class T, class Function>
    requires std::is_class_v<std::decay_t<Function>>
auto on(T* receiver, Function function) {
    return [weak = Weak<T>(receiver), function = std::move(function)](
               auto&&... arguments) mutable -> std::invoke_result_t<Function&, decltype(arguments)...> {
        using Result = std::invoke_result_t<Function&, decltype(arguments)...>;
        if (weak.get()) return function(std::forward<decltype(arguments)>(arguments)...);
        return Result();
    };
}

} // namespace engine
