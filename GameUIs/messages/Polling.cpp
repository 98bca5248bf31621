/*
 * Restarts the timer before each question is sent, so the next one is due a full interval later,
 * whatever becomes of this one.
 */
#include "GameUIs/messages/Polling.h"

#include "core/net/listens.h"

constexpr const char* Timer = "poll";

void Polling::every(float seconds) {
    interval = seconds;
    screen->unschedule(Timer);
    if (isOn()) screen->schedule(Timer, interval, [this](float) { ask(true); });
}

void Polling::ask(bool quietly) {
    every(interval);
    if (!listens(screen)) return;
    // A question that isn't quiet clears the mark, so its refusal is told.
    isRefusalTold &= quietly;
    const Sent sent = question(quietly);
    if (isRefusalTold) sent.telling(Sent::Tells::Nothing);
    sent.then(screen, [this] { isRefusalTold = false; }).orElse(screen, [this](Sent::Failure failure) {
        isRefusalTold |= failure == Sent::Failure::Refused;
    });
}
