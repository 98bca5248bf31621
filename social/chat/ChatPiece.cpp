/*
 * Switches the chat between three states: collapsed strip, open strip, and window with the strip
 * hidden. `switchEvent` goes one step further at each press, and `collapse` leads back from any
 * state, also when the piece is hidden or leaves.
 */
#include "social/chat/ChatPiece.h"

constexpr int WindowZ = 19887; // on the area

bool ChatPiece::init() {
    window = make<LageSpeakLayer>(on(this, &ChatPiece::collapse));
    strip = make<SpeakLayer>(on(this, &ChatPiece::switchEvent), on(window.get(), &LageSpeakLayer::showShout));
    addChild(strip);
    return true;
}

void ChatPiece::switchEvent() {
    if (!strip->isOpen()) return strip->open();
    strip->close();
    strip->setVisible(false);
    if (!window->parent()) parent()->addChild(window, WindowZ);
    window->open();
}

void ChatPiece::collapse() {
    window->close();
    strip->close();
    strip->setVisible(true);
}

void ChatPiece::setVisible(bool on) {
    if (!on) collapse();
    DisplayPiece::setVisible(on);
}

void ChatPiece::leave() {
    collapse();
    // It hangs on the parent, so it wouldn't go with this piece.
    window->removeFromParent();
    DisplayPiece::leave();
}
