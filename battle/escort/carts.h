#pragma once

#include "core/game.h"

#include <optional>

struct ChartDartLineInfo;

/** The beginners' guide that points at the escort's controls. */
constexpr int EscortGuide = 10;

struct CartGrade {
    int picture;
    const char* name; // its key
    Color color;
};
/** Null for all but 1 to 5. */
const CartGrade* findGrade(int grade);

/** Where a cart is, and how it gets to the next station. */
struct CartLeg {
    /** As the figure numbers its animations. */
    enum Heading { DownLeft, UpLeft, UpRight, DownRight };
    Point place, goal;
    int seconds = 0;
    Heading heading = DownLeft;
};
/** Nothing when the time is up, or the route doesn't lead on. */
std::optional<CartLeg> cartLeg(const ChartDartLineInfo& route, int secondsLeft, int secondsALeg,
                               const std::function<Point(int stationId)>& placeOf);
