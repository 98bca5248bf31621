#pragma once

#include "core/game.h"

#include <map>

/** What is to happen when, counted from a beginning. All lengths in a battle are known beforehand, so
 *  nothing waits for a report that might not come, or come twice:
 *
 *      Cues cues;
 *      cues.then([=] { actor->bump(); });
 *      cues.wait(BattleTime::Bump);
 *      cues.then([=] { target->wobble(); });
 *      node->run(cues.action());
 */
class Cues {
public:
    using Cue = std::function<void()>;

    /** When the next cue comes; in the end, how long it all takes. */
    float now() const { return end; }
    void wait(float seconds) { end += std::max(0.f, seconds); }
    void then(Cue cue) { at(end, std::move(cue)); }
    /** Beside the others. Cues of the same time come in the order in which they were given. */
    void at(float seconds, Cue cue) { cues.emplace(seconds, std::move(cue)); }

    Action* action() const;

private:
    std::multimap<float, Cue> cues;
    float end = 0;
};
