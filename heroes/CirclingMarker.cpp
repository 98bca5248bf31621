/*
 * Moves a marker round a ring of spots on a timer; a tick ends the run once a goal is set, the
 * laps are done and the spot fits.
 */
#include "heroes/CirclingMarker.h"

#include "core/luck.h"

#include <utility>

bool CirclingMarker::init(Node* face, std::vector<Point> ring, Pace speed) {
    spots = std::move(ring);
    pace = speed;
    firstSpot = randomBelow(int(spots.size()));
    addChild(face);
    setPosition(spots[firstSpot]);
    return true;
}

void CirclingMarker::start() {
    stop();
    // The spot is read before steps is reset, since getSpot adds the two.
    firstSpot = getSpot();
    steps = 0;
    circling = true;
    schedule(&CirclingMarker::step, pace.stepSeconds);
}

void CirclingMarker::stopAt(int spot, std::function<void()> function) {
    if (!circling) start();
    goal = spot;
    arrived = std::move(function);
}

void CirclingMarker::stop() {
    circling = false;
    arrived = nullptr;
    unschedule(&CirclingMarker::step);
}

void CirclingMarker::step(float) {
    const bool isThere = getSpot() == goal || goal < 0 || goal >= spotCount();
    if (arrived && isThere && steps >= pace.laps * spotCount()) {
        // The callback is moved out first because stop clears it, and it is called last so that it
        // may start a new run.
        const auto tell = std::move(arrived);
        stop();
        return tell();
    }
    ++steps;
    setPosition(spots[getSpot()]);
}
