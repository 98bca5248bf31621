/*
 * Builds a menu item from picture ids and keeps its state, disabled flag and title.
 */
#include "SkeletonFramework/UIWrapper/CCScrollButton.h"

CCScrollButton* CCScrollButton::buttonWithFiles(Handler<CCScrollButton> handler, int normal, int selected,
                                                int disabled) {
    auto* button = make<CCScrollButton>();
    button->handler = std::move(handler);
    button->setFiles(normal, selected, disabled);
    return button;
}

void CCScrollButton::setState(int newState) {
    if (images.show(newState)) state = newState;
}

void CCScrollButton::setDisable(bool on) {
    // Set apart from the state: without a picture for Disabled, setState changes nothing, yet
    // isDisabled answers true.
    disabled = on;
    setState(on ? Disabled : Normal);
}

void CCScrollButton::setTitle(const std::string& newText, float size) {
    text = newText;
    showTitle(text, size);
}

void CCScrollButton::setTitleColor(Color value) {
    color = value;
    if (title) title->setColor(color);
}
