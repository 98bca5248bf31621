/*
 * Shows menu items in the look of their state and turns touches into choices. Menu remembers the
 * item under the finger, and press() moves that mark along, so one item at most looks pressed.
 * Lifting the finger chooses the marked item; cancelling the touch or leaving the scene only
 * clears the mark.
 */
#include "engine/Menu.h"

namespace engine {

bool MenuItem::init(Node* normalLook, Node* pressedLook, Node* disabledLook, std::function<void()> choose) {
    if (!normalLook) return false;
    normal = normalLook;
    pressed = pressedLook;
    disabled = disabledLook;
    chosen = std::move(choose);
    setContentSize(normal->contentSize());
    setAnchor(0.5f, 0.5f);
    // The looks are centred on the normal one, whose size is the item's. As children they live as
    // long as the item, which keeps only plain pointers to them.
    for (Node* look : {normal, pressed, disabled}) {
        if (!look) continue;
        look->setAnchor(0.5f, 0.5f);
        look->setPosition(contentSize().width / 2, contentSize().height / 2);
        addChild(look);
    }
    showState();
    return true;
}

void MenuItem::showState() {
    // Disabled wins over pressed, and a missing look falls back to the normal one, so exactly one
    // is visible.
    Node* wanted = !enabled ? disabled : isPressed ? pressed : normal;
    for (Node* look : {normal, pressed, disabled})
        if (look) look->setVisible(look == (wanted ? wanted : normal));
}

void MenuItem::setEnabled(bool on) {
    enabled = on;
    showState();
}

void MenuItem::setPressed(bool on) {
    isPressed = on;
    showState();
}

void MenuItem::choose() {
    if (enabled && chosen) chosen();
}

bool Menu::init(std::initializer_list<MenuItem*> items) {
    for (MenuItem* each : items) addChild(each);
    setTouch(TouchMode::single, -128, true);
    setTouchEnabled(true);
    return true;
}

MenuItem* Menu::itemAt(Point window) const {
    const auto all = children();
    // Backwards, so that of overlapping items the one added later gets the touch. Disabled items
    // are passed over and let one beneath them answer.
    for (auto child = all.rbegin(); child != all.rend(); ++child) {
        auto* found = dynamic_cast<MenuItem*>(child->get());
        if (found && found->isEnabled() && found->isTouchedAt(window)) return found;
    }
    return nullptr;
}

void Menu::press(MenuItem* next) {
    if (item == next) return;
    if (item) item->setPressed(false);
    item = next;
    if (item) item->setPressed(true);
}

bool Menu::touchBegan(const Touch& touch) {
    if (item) return false; // one finger at a time
    press(itemAt(touch.position));
    return bool(item);
}

void Menu::touchMoved(const Touch& touch) { press(itemAt(touch.position)); }

void Menu::touchEnded(const Touch& touch) {
    // Held by a strong reference, because press() clears the weak one and the item's callback may
    // remove the menu. The mark is cleared before the callback runs, and nothing of the menu is
    // used after it.
    const Ref<MenuItem> last = item.get();
    press(nullptr);
    if (last) last->choose();
}

void Menu::leave() {
    // Otherwise the item would still look pressed, and the menu refuse new touches, when it is
    // shown again.
    press(nullptr);
    Node::leave();
}

} // namespace engine
