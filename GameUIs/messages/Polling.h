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
 *  Whatever has come of a question, the next one follows. The player hears of a refusal once, and of another only
 *  after an answer, or after they have waited for one. */
class Polling {
public:
    Polling(engine::Node* screen, std::function<Sent(bool quietly)> send)
        : screen(screen), question(std::move(send)) {}

    /** Counted from now, and from whatever is asked in between. */
    void every(float seconds);
    void stop() { every(0); }
    bool isOn() const { return interval > 0; }
    void ask(bool quietly = false);

    /** Sends it in the way that this question wants. */
    template <class... Arguments>
    static Sent send(bool quietly, const GameAction::Question<Arguments...>& question,
                     std::type_identity_t<Arguments>... arguments) {
        return quietly ? question.quietly(arguments...) : question(arguments...);
    }

private:
    engine::Node* screen;
    std::function<Sent(bool quietly)> question;
    float interval = 0;
    bool isRefusalTold = false;
};
