/*
 * Draws one picture as a panel of a chosen size, cut into three columns and three rows. Both
 * create calls end in the one that takes a frame, where a null frame gives a null panel. Each draw
 * finds the cuts twice, in pixels on the picture and in points on the panel, and stretches each
 * part from one to the other.
 */
#include "engine/NineSlice.h"

#include <array>

namespace engine {

NineSlice* NineSlice::create(const std::string& file, Size size) {
    return create(Frame::create(TextureCache::instance().texture(file)), size);
}

NineSlice* NineSlice::create(Frame* frame, Size size) {
    if (!frame) return nullptr;
    auto* panel = make<NineSlice>();
    panel->setFrame(frame);
    if (!(size == Size{})) panel->setContentSize(size);
    return panel;
}

/** Four places where a side is cut: at its ends, and at a corner's length from them. */
static std::array<float, 4> cuts(float length, float corner) {
    corner = std::min(corner, length / 2); // a panel smaller than its corners shrinks them
    return {0, corner, length - corner, length};
}

void NineSlice::draw(Canvas& canvas) {
    if (!frame()) return;
    const Transform outer = canvas.transform;
    const Size size = orient(canvas, contentSize(), {Point{}, contentSize()}).size();
    const Rect& source = frame()->source();
    const Size corner{std::floor(source.width / 3), std::floor(source.height / 3)};
    const Size drawn = corner * (1 / frame()->texture()->pixelsPerPoint());
    // A picture 30 pixels wide at 2 pixels per point is cut at 0, 10, 20, 30. On a panel 100 wide
    // these go to 0, 5, 95, 100; on one 8 wide to 0, 4, 4, 8, and the empty middle is skipped.
    const auto fromX = cuts(source.width, corner.width), fromY = cuts(source.height, corner.height);
    const auto toX = cuts(size.width, drawn.width), toY = cuts(size.height, drawn.height);
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x) {
            const Rect part(source.x + fromX[x], source.y + fromY[y], fromX[x + 1] - fromX[x],
                            fromY[y + 1] - fromY[y]);
            // Rows count from the top but y grows upwards: in a panel 100 high, a top row 5 high
            // goes to y 95.
            const Rect place(toX[x], size.height - toY[y + 1], toX[x + 1] - toX[x], toY[y + 1] - toY[y]);
            if (!part.isEmpty() && !place.isEmpty())
                canvas.picture(*frame()->texture(), part, place, paint());
        }
    canvas.transform = outer;
}

} // namespace engine
