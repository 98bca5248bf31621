/*
 * Looks up the grades of carts, and works out from the remaining time alone where a cart is.
 * cartLeg counts legs back from the end of the route, so no starting time is needed.
 */
#include "battle/escort/carts.h"

#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "core/findBy.h"
#include "core/tables/WorldTables.h"

constexpr CartGrade Grades[] = {
    {60225, "W_Y_JBIAO1", TextColor::White}, {60207, "W_Y_JBIAO2", TextColor::Green},
    {60216, "W_Y_JBIAO3", TextColor::Green}, {60218, "W_Y_JBIAO4", TextColor::Gold},
    {60223, "W_Y_JBIAO5", TextColor::Gold},
};

const CartGrade* findGrade(int grade) {
    return grade >= 1 && grade <= std::ssize(Grades) ? &Grades[grade - 1] : nullptr;
}

static CartLeg::Heading headingOf(Point way) {
    if (way.x > 0 && way.y > 0) return CartLeg::UpRight;
    if (way.x > 0 && way.y < 0) return CartLeg::DownRight;
    return way.x < 0 && way.y > 0 ? CartLeg::UpLeft : CartLeg::DownLeft;
}

std::optional<CartLeg> cartLeg(const ChartDartLineInfo& route, int secondsLeft, int secondsALeg,
                               const std::function<Point(int)>& placeOf) {
    if (secondsLeft < 1 || route.stations.empty()) return {};
    const int legs = int(route.stations.size()) - 1;
    // Rounded up: with legs of 100, 250 seconds are 3 legs left, and 200 are 2. Of four stations,
    // 3 legs left means the first, 2 the second.
    const int legsLeft = secondsALeg > 0 ? (secondsLeft - 1) / secondsALeg + 1 : legs;
    const ChargeDartCfgDetail& last = route.stations[std::max(0, legs - legsLeft)];
    if (!findBy(route.stations, &ChargeDartCfgDetail::stationId, last.stationValue)) return {};

    const Point goal = placeOf(last.stationValue), way = goal - placeOf(last.stationId);
    if (secondsALeg <= 1) return CartLeg{goal, goal, 0, headingOf(way)};
    // Runs from 1 to a full leg: 250 gives 50, so the cart is halfway, and 200 gives 100, so it is
    // just setting out.
    const int seconds = (secondsLeft - 1) % secondsALeg + 1;
    return CartLeg{goal - way * (float(seconds) / float(secondsALeg)), goal, seconds, headingOf(way)};
}
