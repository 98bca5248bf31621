#pragma once

#include "core/net/Sent.h"

#include <array>
#include <numeric>

/** Free points as the player shares them out among four attributes, before the server hears of it. The page says which attribute has which index. */
class PlannedPoints {
public:
    static constexpr int Attributes = 4;

    explicit PlannedPoints(int freePoints = 0) : unplanned(freePoints > 0 ? freePoints : 0) {}

    /** So many are free now. That ends the plan, unless screens only look again and none has been spent. */
    void renew(int freePoints) {
        const int known = std::accumulate(planned.begin(), planned.end(), unplanned);
        if (!isLookingAgain() || freePoints != known) *this = PlannedPoints(freePoints);
    }

    /** One point, or all there are. */
    void add(int attribute, bool all = false) { move(unplanned, planned.at(attribute), all); }
    void takeBack(int attribute, bool all = false) { move(planned.at(attribute), unplanned, all); }

    int addedTo(int attribute) const { return planned.at(attribute); }
    int left() const { return unplanned; }
    bool isEmpty() const { return planned == decltype(planned){}; }

private:
    static void move(int& from, int& to, bool all) {
        const int count = all || from == 0 ? from : 1;
        from -= count;
        to += count;
    }

    std::array<int, Attributes> planned{};
    int unplanned;
};
