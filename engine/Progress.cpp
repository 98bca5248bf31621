/*
 * Draws the share of a sprite's picture that setPercent() chose. draw() lets orient() place the
 * frame, then either cuts the picture off at the right or hands over to drawSweep(), which builds
 * a fan of triangles around the centre with outline points from edge().
 */
#include "engine/Progress.h"

#include <array>
#include <numbers>

namespace engine {

Progress* Progress::create(Frame* frame, Kind kind) {
    if (!frame) return nullptr;
    auto* progress = make<Progress>();
    progress->setFrame(frame);
    progress->kind = kind;
    return progress;
}

void Progress::draw(Canvas& canvas) {
    if (!frame() || share == 0) return;
    const Transform outer = canvas.transform;
    Rect place = orient(canvas, frame()->size(), frame()->visible()), source = frame()->source();
    if (kind == Kind::radial) {
        drawSweep(canvas, place);
    } else {
        // Cut at a whole texture pixel, and the place shrinks by the same ratio so that nothing is
        // stretched: 50 pixels at a share of 0.25 give 13, shown at 13/50 of the width.
        const float width = std::round(source.width * share);
        place.width *= width / source.width;
        source.width = width;
        canvas.picture(*frame()->texture(), source, place, paint());
    }
    canvas.transform = outer;
}

/** Where the hand of a clock meets the edge of a square of size 1 around it; y points down. */
static Point edge(float turn) {
    const float angle = turn * 2 * std::numbers::pi_v<float>;
    const Point hand{std::sin(angle), -std::cos(angle)};
    // Stretches the hand until its longer coordinate is 0.5: an eighth of a turn gives (0.5,
    // -0.5), the upper right corner.
    return hand * (0.5f / std::max(std::abs(hand.x), std::abs(hand.y)));
}

void Progress::drawSweep(Canvas& canvas, const Rect& place) const {
    const Rect& source = frame()->source();
    std::array<Canvas::Vertex, 15>
        vertices; // a triangle for the way to every corner, and one back to the top
    size_t count = 0;
    const auto add = [&](Point point) {
        vertices[count++] = {
            {place.center().x + point.x * place.width, place.center().y - point.y * place.height},
            {source.center().x + point.x * source.width, source.center().y + point.y * source.height},
            color(),
            opacity()};
    };
    float from = 0;
    // The corners split the sweep so that each triangle follows a straight edge. A share of 0.5
    // gives three triangles, ending at 0.125, 0.375 and 0.5.
    for (const float corner : {0.125f, 0.375f, 0.625f, 0.875f, 1.f}) {
        const float to = std::min(corner, share);
        if (to <= from) break;
        add({});
        add(edge(from));
        add(edge(to));
        from = to;
    }
    canvas.triangles(frame()->texture(), std::span(vertices).first(count));
}

} // namespace engine
