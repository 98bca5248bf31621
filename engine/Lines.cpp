/*
 * Turns each line into two triangles when it is added and draws the whole collection in one call,
 * with the node's opacity worked into the canvas's for that time.
 */
#include "engine/Lines.h"

namespace engine {

void Lines::add(Point from, Point to, Color color, float width) {
    const Point way = to - from;
    if (way.length() == 0) return;
    // From (0, 0) to (10, 0) with width 2 this is (0, 1).
    const Point half = Point{-way.y, way.x} * (width / 2 / way.length());
    for (const Point corner : {from + half, from - half, to - half, from + half, to - half, to + half})
        vertices.push_back({corner, {}, color});
}

void Lines::draw(Canvas& canvas) {
    const float outer = std::exchange(canvas.opacity, canvas.opacity * opacity() / 255);
    canvas.triangles(nullptr, vertices);
    canvas.opacity = outer;
}

} // namespace engine
