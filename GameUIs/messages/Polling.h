#pragma once

#include "core/net/Sent.h"
#include "engine/Node.h"

/** Keeps a screen up to date with what others do: while it is shown, it asks again by itself.
 *
 *      Polling polling{this, [this](bool quietly) {
 *          return (quietly ? GameAction::Action8706.quietly() : GameAction::Action8706())
 *              .then(this, &TeamRoom::show);
 *      }};
 *
 *      polling.every(20); // quietly: where answers stay away, the player could else press nothing
 *      polling.ask();     // at once, and the player waits
 *
 *  A lost answer is asked for again the next time. A refusal ends the asking until `ask` is called again, or the
 *  player would get the same notice each time. */
class Polling {
public:
    Polling(engine::Node* screen, std::function<Sent(bool quietly)> send)
        : screen(screen), send(std::move(send)) {}

    /** Counted from now, and from whatever is asked in between. */
    void every(float seconds);
    void stop() { every(0); }
    bool isOn() const { return interval > 0; }
    void ask(bool quietly = false);

private:
    engine::Node* screen;
    std::function<Sent(bool quietly)> send;
    float interval = 0;
    int asked = 0; // questions so far
};
