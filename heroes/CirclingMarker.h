#pragma once

#include "core/game.h"

/** The light of a lottery: it runs round a ring of spots, and stops on what the server has granted.
 *
 *      marker = make<CirclingMarker>(getCCSpriteByID(60824), spots, CirclingMarker::Pace{0.05f, 1});
 *      addChild(marker);                                   // it stands on one of the spots, by chance
 *      marker->start();
 *      marker->stopAt(index, [this] { showPrize(); });     // the answer has come
 *      marker->stop();                                     // a refusal, or none
 */
class CirclingMarker : public Node {
public:
    struct Pace {
        float stepSeconds;
        int laps; // at least, before it stops on a prize
    };
    /** The spots are in the order of its way, and there is at least one. */
    bool init(Node* face, std::vector<Point> spots, Pace pace);

    /** From where it stands, until it is told to stop. */
    void start();
    /** Runs on until the laps are done and it is on this spot. For a spot that it hasn't, such as -1, the
     *  laps are enough. */
    void stopAt(int spot, std::function<void()> arrived);
    /** At once, and nobody is called. */
    void stop();

    bool isCircling() const { return circling; }
    int getSpot() const { return (firstSpot + steps) % spotCount(); }

private:
    int spotCount() const { return int(spots.size()); }
    void step(float);

    std::vector<Point> spots;
    Pace pace{};
    int firstSpot = 0, steps = 0; // of this run
    bool circling = false;
    int goal = -1;
    std::function<void()> arrived; // empty while there is no goal
};
