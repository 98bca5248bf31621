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
    question(quietly).orElse(screen, [this, number = ++asked](Sent::Failure failure) {
        if (failure == Sent::Failure::Refused && number == asked) screen->unschedule(Timer);
    });
}
