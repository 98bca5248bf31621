#pragma once

#include "engine/Node.h"

namespace engine {

/** Something to choose from a menu: a picture or a text with a look for each state. */
class MenuItem : public Node {
public:
    /** Without a look for a state the normal one stands in. */
    static MenuItem* create(Node* normal, Node* pressed, Node* disabled, std::function<void()> choose) {
        return make<MenuItem>(normal, pressed, disabled, std::move(choose));
    }
    static MenuItem* create(Node* normal, std::function<void()> choose) {
        return create(normal, nullptr, nullptr, std::move(choose));
    }
    bool init(Node* normal, Node* pressed, Node* disabled, std::function<void()> choose);

    bool isEnabled() const { return enabled; }
    void setEnabled(bool on);
    void setPressed(bool on);
    void choose();

private:
    void showState();
    Node *normal = nullptr, *pressed = nullptr, *disabled = nullptr;
    std::function<void()> chosen;
    bool enabled = true, isPressed = false;
};

/** Holds items and hands them the player's touches. A finger may slide from one item to another. */
class Menu : public Node {
public:
    static Menu* create(std::initializer_list<MenuItem*> items) { return make<Menu>(items); }
    bool init(std::initializer_list<MenuItem*> items);

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override { press(nullptr); }
    void leave() override;

private:
    MenuItem* itemAt(Point window) const;
    void press(MenuItem* item);
    Weak<MenuItem> item; // under the finger
};

} // namespace engine
