#pragma once

#include "core/requests/Request.h"
#include "engine/Node.h"

/** Keeps a screen up to date with what others do: while it is shown, it asks again by itself.
 *
 *      Polling polling{this, [this](bool quietly) {
 *          return Polling::send(quietly, GameAction::Action8706).then(this, &TeamRoom::show);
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
        : screen(screen), question(std::move(send)) {}

    /** Counted from now, and from whatever is asked in between. */
    void every(float seconds);
    void stop() { every(0); }
    bool isOn() const { return interval > 0; }
    void ask(bool quietly = false);

    /** Sends a request in the way that this question wants. */
    template <class... Arguments>
    static Sent send(bool quietly, const GameAction::Request<Arguments...>& request,
                     std::type_identity_t<Arguments>... arguments) {
        return quietly ? request.quietly(arguments...) : request(arguments...);
    }

private:
    engine::Node* screen;
    std::function<Sent(bool quietly)> question;
    float interval = 0;
    int asked = 0; // questions so far
};
