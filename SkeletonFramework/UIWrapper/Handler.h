#pragma once

#include <concepts>
#include <functional>

/** What a control calls when it is used: `on(this, &Bag::sell)`. The function may take the control, to tell
 *  apart several by their tags, or nothing. */
template <class Control>
class Handler {
public:
    Handler(std::nullptr_t = nullptr) {}
    template <std::invocable<Control*> Function>
    Handler(Function function) : call(std::move(function)) {}
    template <std::invocable Function>
        requires(!std::invocable<Function, Control*>)
    Handler(Function function) : call([function = std::move(function)](Control*) mutable { function(); }) {}

    explicit operator bool() const { return bool(call); }
    void operator()(Control* control) const {
        if (call) call(control);
    }

private:
    std::function<void(Control*)> call;
};
