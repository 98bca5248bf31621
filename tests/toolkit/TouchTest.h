#pragma once

#include "tests/engine/Stage.h"

/** A stage with a finger. */
class TouchTest : public Stage {
protected:
    /** The finger stays down. */
    void drag(engine::Point from, engine::Point to, float seconds = 1) {
        director.touches().began(0, from);
        const int steps = std::max(1, int(std::lround(seconds * 60)));
        for (int i = 1; i <= steps; ++i) {
            director.step();
            finger = from + (to - from) * (float(i) / steps);
            director.touches().moved(0, finger);
        }
    }
    void lift() { director.touches().ended(0, finger); }
    void tap(engine::Point place, engine::Point slip = {}) {
        frames(20); // buttons take two hasty presses for one
        drag(place, place + slip, 0.2f);
        lift();
        frames(1);
    }
    void wait(double seconds) { frames(int(std::lround(seconds * 60))); }

    engine::Point finger;
};
