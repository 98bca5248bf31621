/*
 * Looks a name up in a table built on the first call and runs its action before returning: Back,
 * Menu and shaking go to the director, Enter and Delete to the keyboard.
 */
#include "window/Keys.h"

#include "engine/Director.h"
#include "engine/TextInput.h"

#include <functional>
#include <map>

using namespace engine;

bool pressKey(const std::string& name) {
    static const std::map<std::string, std::function<void()>> keys = {
        {"back", [] { Director::instance().keyPressed(Director::Key::back); }},
        {"menu", [] { Director::instance().keyPressed(Director::Key::menu); }},
        {"enter", [] { Keyboard::instance().insert("\n"); }},
        {"delete", [] { Keyboard::instance().deleteBackward(); }},
        {"shake",
         [] {
             // Two readings in units of gravity, one right after the other: the jump between them
             // makes the jerk.
             Director::instance().accelerated(3, 0, 0);
             Director::instance().accelerated(0, 0, -1); // at rest, face up
         }},
    };
    const auto key = keys.find(name);
    if (key == keys.end()) return false;
    key->second();
    return true;
}
