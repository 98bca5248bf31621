/*
 * Turns the cues, sorted by time, into one sequence of waits and calls.
 */
#include "battle/playback/Cues.h"

Action* Cues::action() const {
    std::vector<Ref<Action>> steps;
    float last = 0;
    for (const auto& [time, cue] : cues) {
        steps.push_back(delay(time - last));
        steps.push_back(call(cue));
        last = time;
    }
    // Time after the last cue counts too.
    steps.push_back(delay(end - last));
    return sequence(std::move(steps));
}
