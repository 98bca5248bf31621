/*
 * Paints the larger one-off pictures of the interface, such as altars, a title, a hall, window
 * grounds and buttons. A painter takes an Order, reads its words and size, and lays shapes on the
 * order's canvas from back to front, so the order of the calls decides what covers what. The altar
 * pictures share a few helpers for stone, signs and sunken places, while the other painters stand
 * alone. Several layouts use fixed points and fit only one picture size; some of these count y
 * from the lower edge and are flipped before drawing. At the end the painters are entered by name
 * in the table they are looked up in.
 */
#include "sample/art/Buildings.h"
#include "sample/art/Frames.h"
#include "sample/art/Order.h"
#include "sample/art/Person.h"
#include "sample/art/Things.h"
#include "sample/art/Trees.h"

using namespace pigment;

namespace {

// Hardly shines and doesn't mirror, but has a visible grain. The last field, `sky`, keeps its
// default of 1, so pieces are lighter above than below.
const Material carved{0x3c3632, 0x9a8f80, 0xe4dac6, 0.08, 0, 0.12};

/** A disc of carved stone with gold lines, the ground of all altars. */
void stoneDisc(Canvas& c, double x, double y, double r) {
    // The shadow goes down first and 1.5 points lower than the disc, so that only a soft rim of it
    // shows below the stone.
    c.glow(Path::circle(x, y + 1.5, r * 0.98), 2, Colour(0, 0, 0, 0.5f));
    c.relief(Path::circle(x, y, r), carved, 4);
    c.stroke(Path::circle(x, y, r), 0.8, Colour(0x1d1613));
    // This gold ring takes up 0.89 to 0.93 of the radius; what is drawn on the disc should end
    // inside 0.89.
    c.relief(Path::ring(x, y, r * 0.93, r * 0.89), material::gold, 0.8);
}

/** The eight signs of three lines each, in a ring. */
void trigrams(Canvas& c, double x, double y, double r, double size, const Colour& colour) {
    // One number for a sign, one bit for a line: a set bit is a whole line, a clear one a broken
    // line. Bit 0 is the line farthest from the middle. The numbers 0 to 7 occur once, so no sign
    // is repeated.
    static const int lines[] = {7, 3, 5, 1, 6, 2, 4, 0};
    for (int i = 0; i < 8; i++)
        c.at(x, y, 1, i * 45, [&] {
            for (int k = 0; k < 3; k++) {
                // The origin is the middle of the ring and up is negative, so the second line lies
                // exactly at radius `r` and the others 0.36 of `size` outside and inside it. With
                // their thickness the signs reach 0.46 of `size` to either side of `r`.
                double ly = -r - size * 0.36 + k * size * 0.36, thick = size * 0.2;
                // The shift binds tighter than the `&`. The number 3 has bits 0 and 1 set: two
                // whole lines outside, a broken one inside. The halves of a broken line run from
                // 0.08 to 0.5 of `size` on both sides, so it is as long as a whole one with a gap
                // of 0.16.
                if (lines[i] >> k & 1)
                    c.fill(Path::box(-size / 2, ly - thick / 2, size, thick), colour);
                else
                    for (double s : {-1.0, 1.0})
                        c.fill(Path::box(s * size * 0.29 - size * 0.21, ly - thick / 2, size * 0.42, thick),
                               colour);
            }
        });
}

// A sunken round place. `r` is the radius of the opening; the gold rim reaches 3 points farther,
// which callers must allow for near an edge.
void hollowPlace(Canvas& c, double x, double y, double r) {
    c.relief(Path::circle(x, y, r + 3), material::gold, 1.4);
    c.fill(Path::circle(x, y, r), Colour(0x1c100d));
    c.innerGlow(Path::circle(x, y, r), 5, Colour(0x49b79a, 0.6f));
}

/** Four places round the bright middle where things are joined. */
void fourPlaces(Canvas& c) {
    double w = c.width(), h = c.height(), x = w / 2, y = h / 2;
    // Fixed points with y counted from the lower edge, turned round by `h - p.y` below. They don't
    // grow with the canvas, so another picture size needs other numbers.
    static const Point places[] = {{32, 111}, {138, 111}, {25, 41}, {144, 41}};
    Path ground = Path::round(1, 1, w - 2, h - 2, 8);
    c.relief(ground, carved, 5);
    goldEdge(c, ground, 1.3);
    for (Point p : places) {
        Point at{p.x, h - p.y};
        // A wide dark line under a thin bright one makes a glowing groove. Both run from middle to
        // middle; the disc and the places drawn later hide their ends.
        c.stroke(Path().move(at).line({x, y}), 5, Colour(0x2a1f1a, 0.8f));
        c.stroke(Path().move(at).line({x, y}), 1.6, Colour(0x67d8b8, 0.9f));
    }
    stoneDisc(c, x, y, 36);
    trigrams(c, x, y, 25, 7, Colour(0x6d1f17, 0.8f));
    hollowPlace(c, x, y, 17);
    // The last stop keeps the hue and only loses its alpha, so the light fades out without turning
    // grey or dark at the rim.
    c.fill(Path::circle(x, y, 17),
           Paint::radial(
               {x, y}, 17,
               {{0, Colour(0xd9fff0, 0.95f)}, {0.5, Colour(0x49b79a, 0.6f)}, {1, Colour(0x49b79a, 0.f)}}));
    // Comes last, to cover the ends of the grooves that start in the middle of these places.
    for (Point p : places) hollowPlace(c, p.x, h - p.y, 18.5);
}

/** Nine places of gods round a furnace. */
void ninePlaces(Canvas& c) {
    double w = c.width(), h = c.height(), x = w / 2, y = h / 2;
    // Again fixed points with y from the lower edge.
    static const Point gods[] = {{45, 36},     {18.5, 82}, {27, 139.5}, {70.5, 176.5}, {129, 176.5},
                                 {172, 139.5}, {183, 82},  {153.5, 36}, {99.5, 15.5}};
    stoneDisc(c, x, y, 68);
    // At radius 50 and size 12 the signs take up about 44.5 to 55.5: outside the fire's 38 and
    // inside the gold ring, which begins at 60.5.
    trigrams(c, x, y, 50, 12, Colour(0x6d1f17, 0.8f));
    c.fill(Path::circle(x, y, 38),
           Paint::radial(
               {x, y}, 38,
               {{0, Colour(0xfff4c4, 0.95f)}, {0.4, Colour(0xffb03a, 0.5f)}, {1, Colour(0xffb03a, 0.f)}}));
    thing(c, "furnace", x, y, 44);
    for (Point p : gods) {
        // A vector three tenths of the way to the middle; the line drawn with it points at the
        // furnace without reaching it.
        Point at{p.x, h - p.y}, inward = (Point{x, y} - at) * 0.3;
        c.stroke(Path().move(at).line(at + inward), 1.2, Colour(0xffc24a, 0.8f));
    }
    // A second loop, so that the places cover the starts of the lines. A place is 17 points in
    // radius with its rim, and the clamp to 18 keeps it whole on the picture: a point 15.5 above
    // the lower edge moves up to 18. Width and height must be at least 36, or the clamp's limits
    // would cross.
    for (Point p : gods) hollowPlace(c, std::clamp(p.x, 18.0, w - 18), std::clamp(h - p.y, 18.0, h - 18), 14);
}

// Paints one part of an altar, chosen by the order's first word; an unknown word leaves the canvas
// as it is. "four" and "nine" bring their own measures and don't use `r`, the others grow with the
// picture.
void altar(Order& o) {
    Canvas& c = o.canvas;
    double w = o.w, h = o.h, x = w / 2, y = h / 2, r = std::min(x, y) - 2;
    std::string part = o.word(0);
    if (part == "base") {
        stoneDisc(c, x, y, r);
        // The signs reach from about 0.71 to 0.87 of the radius, just between the inner gold ring
        // at 0.69 and the disc's own at 0.89.
        trigrams(c, x, y, r * 0.79, r * 0.17, Colour(0x6d1f17, 0.8f));
        c.relief(Path::ring(x, y, r * 0.69, r * 0.67), material::gold, 0.7);
    } else if (part == "plate") {
        stoneDisc(c, x, y, r);
        // Sixteen lines at 22.5 degrees close the circle. They end at 0.86 of the radius, short of
        // the gold ring.
        for (int i = 0; i < 16; i++)
            c.at(x, y, 1, i * 22.5, [&] {
                c.stroke(Path().move({0, -r * 0.4}).line({0, -r * 0.86}), 0.6, Colour(0x4a4038, 0.7f));
            });
    } else if (part == "ring") {
        // The lit ring reaches farther in than the gold one, 0.84 against 0.88, so light is left
        // on the inner side. The middle stays empty for what lies underneath.
        c.layer(1, [&] { c.glow(Path::ring(x, y, r * 0.96, r * 0.84), 3, Colour(0xffb52e, 0.8f)); });
        c.piece(Path::ring(x, y, r * 0.96, r * 0.88), material::gold, 1.6);
        for (int i = 0; i < 8; i++)
            c.at(x, y, 1, i * 45, [&] {
                // The lozenges reach across the ring in proportion to `r`, but their half width is
                // a fixed 4 points.
                c.piece(Path::polygon({{0, -r * 0.99}, {4, -r * 0.92}, {0, -r * 0.82}, {-4, -r * 0.92}}),
                        material::cinnabar, 1.4);
            });
    } else if (part == "hub") {
        c.piece(Path::star(x, y, r, r * 0.8, 8), material::bronze, 2.5);
        c.piece(Path::circle(x, y, r * 0.72), material::gold, 2);
        // Covers the gold up to 0.58 of the radius, which leaves a ring from 0.58 to 0.72.
        c.fill(Path::circle(x, y, r * 0.58), Colour(0x1c100d));
    } else if (part == "four")
        fourPlaces(c);
    else if (part == "nine")
        ninePlaces(c);
}

/** A standing figure with the nine places where souls dwell. */
void soulFigure(Order& o) {
    Canvas& c = o.canvas;
    // In units of half a point, so they are halved wherever they are used; y runs from the top.
    // The links below go by index: whoever changes the order here must change them too.
    static const Point places[] = {{85, 350},  {195, 300}, {304, 350}, {104, 217}, {195, 217},
                                   {285, 217}, {84, 80},   {195, 120}, {305, 80}};
    double x = o.w / 2;
    uint32_t seed = 3;
    c.shade(Path::round(0, 0, o.w, o.h, 6), [&](double px, double py) {
        // The distance is measured in shares of width and height: 0 in the middle, 0.5 where an
        // axis meets the edge.
        double flow = clouds(px * 0.015, py * 0.015, 5, seed),
               far = std::hypot((px - x) / o.w, (py - o.h * 0.5) / o.h);
        // The noise bends the colours both ways, but enters the alpha by its absolute value, so it
        // can only pull the fade inwards. At a distance of 0.5 the alpha is 0 whatever the noise,
        // and no hard edge shows.
        return mix(Colour(0x3f7a78), Colour(0x16120f), smooth(0.05, 0.6, far + flow * 0.3))
            .alpha(float(smooth(0.5, 0.32, far + std::abs(flow) * 0.16)));
    });
    c.glow(Path::ellipse(x, o.h * 0.55, 36, 80), 14, Colour(0x8ff0d8, 0.35f));
    // Head, robe with wide sleeves, and the feet lost in cloud.
    Path body = Path::parse(
        "M97.5 30 C107 30 112 37 111 46 C110 55 105 60 103.5 63 C106 68 117 70 126 75 C142 84 160 112 172 "
        "134 C166 144 154 148 146 146 C138 134 130 122 125 114 C127 138 134 170 138 196 C124 206 71 206 57 "
        "196 C61 170 68 138 70 114 C65 122 57 134 49 146 C41 148 29 144 23 134 C35 112 53 84 69 75 C78 70 89 "
        "68 91.5 63 C90 60 85 55 84 46 C83 37 88 30 97.5 30 Z");
    // The robe's path is drawn round x = 97.5, while folds and glow go by `o.w / 2`; they meet
    // only on a picture 195 points wide. The alpha falls towards the hem, so the figure melts into
    // the ground.
    c.fill(body,
           Paint::down(
               30, 200,
               {{0, Colour(0xf4e9d0, 0.92f)}, {0.5, Colour(0xb9d6cb, 0.85f)}, {1, Colour(0x6fa8a0, 0.25f)}}));
    c.stroke(body, 1, Colour(0x17302c, 0.85f));
    c.fill(Path::circle(97.5, 27, 6), Colour(0x17120f));
    brush(c, {{92, 66}, {100, 84}, {112, 104}}, {1, 2.6, 1}, Colour(0x17302c, 0.7f));
    brush(c, {{103, 66}, {95, 84}, {86, 104}}, {1, 2.6, 1}, Colour(0x17302c, 0.7f));
    for (double s : {-1.0, 1.0})
        brush(c, {{x + s * 20, 116}, {x + s * 24, 150}, {x + s * 32, 192}}, {0.3, 1.5, 0.4},
              Colour(0x17302c, 0.5f));
    // Place 4 is the middle of the web: 0, 1, 2 and 7 are joined to it here.
    for (int i : {0, 1, 2, 4, 7})
        c.stroke(Path()
                     .move(places[i] * 0.5)
                     .line(places[i == 7   ? 4
                                  : i == 4 ? 1
                                           : 4] *
                           0.5),
                 0.8, Colour(0xffe08a, 0.7f));
    // 3 and 5 go to the middle as well, 6 and 8 to place 7 above it. Place 6, for example, gives a
    // line from (42, 40) to (97.5, 60).
    for (int i : {3, 5, 6, 8})
        c.stroke(Path().move(places[i] * 0.5).line(places[i > 5 ? 7 : 4] * 0.5), 0.8, Colour(0xffe08a, 0.7f));
    for (Point p : places)
        c.fill(Path::circle(p.x / 2, p.y / 2, 15),
               Paint::radial(
                   p * 0.5, 15,
                   {{0, Colour(0xfff2b0, 0.9f)}, {0.3, Colour(0xffc24a, 0.4f)}, {1, Colour(0xffc24a, 0.f)}}));
}

/** The game's name in gold brush letters with a cinnabar seal, before clouds. */
void title(Order& o) {
    Canvas& c = o.canvas;
    // Text is counted as three bytes a sign, which holds for common Chinese signs in UTF-8. Latin
    // letters would be counted wrongly and a seal's text cut in the wrong places.
    std::string text = o.word(0), sealed = o.text("seal");
    // The lettering keeps to the lowest 50 points. The size is bound by height or by width,
    // whichever is tighter: four signs on 200 by 50 points give 46 by height and 44.1 by width, so
    // 44.1 is taken.
    double high = std::min(o.h, 50.0), y = o.h - high / 2,
           size = std::min(high * 0.92, (o.w - 20) / (text.size() / 3.0) * 0.98);
    double wide = size * double(text.size() / 3), x = o.w / 2 - (sealed.empty() ? 0 : 9);
    c.glow(Path::ellipse(o.w / 2, y, o.w * 0.42, high * 0.26), 9, Colour(0x1a0805, 0.55f));
    Path letters = Path::text(text, brushFont, size, x, y);
    // Three coats from wide to narrow: a soft dark one, red grown by 1.5, gold grown by 0.35. The
    // red is left as a border of 1.15 points round the gold.
    c.glow(letters, 2.2, Colour(0x2a0d06, 0.95f), 1.2);
    c.relief(letters, {0x3a0e08, 0x7d1f14, 0xc8432c, 0.1}, 1.5, 1.5);
    c.relief(letters, material::gold, 2, 0.35);
    if (!sealed.empty()) {
        // In spite of its name this is the middle of the seal, which reaches 8 points to both
        // sides; the limit keeps it one point inside the picture. In the example above it is 91 +
        // 88.2 + 10 = 189.2.
        double right = std::min(x + wide / 2 + 10, o.w - 9);
        c.fill(Path::round(right - 8, y - 15, 16, 30, 2), Colour(0xc22a1a));
        // Signs stand one below the other, 14 points apart, from `y - 7`. Two fill the seal
        // evenly; a third would fall below its edge.
        for (size_t i = 0; i < sealed.size() / 3; i++)
            c.fill(Path::text(sealed.substr(i * 3, 3), brushFont, 12, right, y - 7 + 14 * double(i)),
                   Colour(0xfff1dc));
    }
    // Above 60 points `high` is 50, and the sun's lower edge stays 3 points clear of the
    // lettering's strip.
    if (o.h > 60) {
        // Above the lettering, where a screen may cut it off: a crane before the sun.
        c.fill(Path::circle(o.w / 2, o.h - high - 16, 13), Colour(0xd2492f, 0.9f));
        thing(c, "phoenix", o.w / 2, o.h - high - 15, 26);
    }
}

/** The plate in the upper left corner: a round place for the head, troughs for two bars, a strip for the
 * name. */
void headerPlate(Order& o) {
    Canvas& c = o.canvas;
    // Drawn on a grid of 138 by 56 and stretched to the order's size. The troughs, strip and head
    // place below use fixed points, so they only fit a plate near that size.
    Path plate =
        Path::parse("M20 2 L126 13 L135 18 L135 41 L126 54 L10 54 L3 48 L3 16 Z").scaled(o.w / 138, o.h / 56);
    c.fill(plate, Paint::across(0, o.w, {{0, Colour(0x4a1d14, 0.96f)}, {1, Colour(0x1d0f0b, 0.88f)}}));
    brocade(c, plate, 10, 10, Colour(0xd9a94e, 0.07f));
    goldEdge(c, plate, 1.1);
    // Bars start at (49, 28) and (45, 19) from the lower left.
    for (double up : {28.0, 19.0}) {
        // `up` is the height of the bar's middle line and also tells the bars apart: 28 gives one
        // from 49 to 129, 19 one from 45 to 133.
        double x = up > 20 ? 49 : 45, wide = up > 20 ? 80 : 88;
        c.fill(Path::round(x - 1.5, o.h - up - 5, wide + 3, 10, 3), Colour(0xc58f3e));
        // Smaller than the gold below it by 0.8 points all round, which is the rim that stays
        // visible.
        c.fill(Path::round(x - 0.7, o.h - up - 4.2, wide + 1.4, 8.4, 2.4), Colour(0x120806));
    }
    c.fill(Path::round(44, 41.5, 62, 11, 3), Colour(0x0f0705, 0.75f));
    double r = 23;
    // Painted after the troughs because it laps over their left ends.
    c.relief(Path::circle(24, 26, r + 2), material::gold, 2);
    c.fill(Path::circle(24, 26, r - 1), Colour(0x2a1510));
    c.innerGlow(Path::circle(24, 26, r - 1), 4, Colour(0, 0, 0, 0.8f));
}

/** Stone set in gold with a plain middle for a number, a title or a boss. */
void medallion(Order& o) {
    Canvas& c = o.canvas;
    double x = o.w / 2, y = o.h / 2, r = std::min(x, y) - 2;
    c.glow(Path::circle(x, y + 1, r), 1.5, Colour(0, 0, 0, 0.5f));
    // From here smaller discs are stacked on larger ones, and what is left uncovered forms the
    // rings: gold to 0.9, stone to 0.77, a thin gold line to 0.73, then the middle.
    c.relief(Path::circle(x, y, r), material::gold, 2.4);
    c.relief(Path::circle(x, y, r * 0.9), o.says("dark") ? material::lacquer : carved, 2);
    // Twelve studs at 0.825 of the radius, in the middle of the stone ring.
    for (int i = 0; i < 12; i++)
        c.at(x, y, 1, i * 30, [&] { c.fill(Path::circle(0, -r * 0.825, r * 0.03), Colour(0xe9bd69)); });
    c.relief(Path::circle(x, y, r * 0.77), material::gold, 1);
    c.fill(Path::circle(x, y, r * 0.73),
           o.says("dark") ? Paint::radial({x, y}, r * 0.73, {{0, 0x6b2b1c}, {1, 0x1c0d0a}})
                          : Paint::radial({x, y}, r * 0.73, {{0, 0xcfc5b0}, {1, 0x8f8473}}));
}

void speechBubble(Order& o) {
    Canvas& c = o.canvas;
    double w = o.w, h = o.h, low = h - 8;
    Path bubble = Path::round(1.5, 1.5, w - 3, low - 1.5, 7);
    Path tail = Path::polygon({{w / 2 - 7, low - 1.5}, {w / 2 + 7, low - 1.5}, {w / 2 - 1, h - 1.5}});
    // Both outlines come before both fills. The fills then hide the line where tail and bubble
    // meet, and the two look like one shape.
    c.stroke(tail, 1.6, Colour(0x5e3d20));
    c.stroke(bubble, 1.6, Colour(0x5e3d20));
    c.fill(bubble, Paint::down(0, low, {{0, 0xfffaec}, {1, 0xf0dfba}}));
    // The same colour as the lower end of the bubble's gradient, so no seam shows.
    c.fill(tail, Colour(0xf0dfba));
}

/** The chat's grounds: places for the texts and the column of buttons. */
void chatWindow(Order& o) {
    Canvas& c = o.canvas;
    Path edge = Path::round(1.5, 1.5, o.w - 3, o.h - 3, 5);
    c.fill(edge, Colour(0x1d0f0b, 0.93f));
    brocade(c, edge, 14, 14, Colour(0xd9a94e, 0.04f));
    c.innerGlow(edge, 6, Colour(0x7c2d1d, 0.5f));
    goldEdge(c, edge, 1.5);
    // The flip is done here alone: a part at 45 with a height of 164 gets its top at `o.h - 209`.
    auto sunken = [&](double x, double y, double w, double h) {
        // From the lower left, as the window counts.
        Path part = Path::round(x, o.h - y - h, w, h, 3);
        c.fill(part, Colour(0x0c0504, 0.6f));
        c.stroke(part, 0.6, Colour(0xd9a94e, 0.45f));
    };
    // A strip has one ground only and ends here, without the places of the full window.
    if (o.says("strip")) return sunken(4, 35, 302, 159);
    sunken(72, 45, 396, 164);
    sunken(72, 212, 396, 71);
    // The column of buttons follows the window's height, with 8 points free below and 7 above.
    sunken(6, 8, 62, o.h - 15);
}

/** The strip behind the side menu: the same all the way up, since it is stretched. */
void sideStrip(Order& o) {
    Canvas& c = o.canvas;
    // The colour changes only from left to right, so stretching the strip in height can't be seen.
    c.fill(Path::box(0, 0, o.w, o.h),
           Paint::across(
               0, o.w,
               {{0, Colour(0x120a08, 0.f)}, {0.25, Colour(0x120a08, 0.6f)}, {1, Colour(0x120a08, 0.85f)}}));
    c.fill(Path::box(o.w * 0.16, 0, 0.6, o.h), Colour(0xd9a94e, 0.45f));
}

/** A long bar's frame whose left end lies under a round button. */
void spiritFrame(Order& o) {
    Canvas& c = o.canvas;
    double y = o.h / 2;
    Path trough = Path::round(50, y - 8, o.w - 52, 16, 7);
    c.fill(trough, Colour(0x140907, 0.92f));
    goldEdge(c, trough, 1.2);
    c.relief(Path::circle(24, y, 21), material::gold, 2);
    c.fill(Path::circle(24, y, 18.5), Colour(0x2a1510));
    // Bridges the gap between the round rim, which ends at 45, and the trough, which begins at 50;
    // it goes last to lie over both.
    c.piece(Path::polygon({{44, y - 10}, {54, y - 6}, {54, y + 6}, {44, y + 10}}), material::gold, 1.5);
}

/** Two dragons that face a flaming pearl. */
void dragons(Order& o) {
    Canvas& c = o.canvas;
    // The dragon is drawn for a height of 30 points with the pearl at the origin. Its tail lies 62
    // units out, so the picture must be over four times as wide as high.
    double k = o.h / 30;
    for (double side : {-1.0, 1.0}) {
        // Cairo is used directly since a negative scale in x alone mirrors the dragon, and `at`
        // takes only one scale. Without save and restore the second dragon and the pearl would
        // start from the first one's place and scale.
        cairo_save(c.cairo());
        cairo_translate(c.cairo(), o.w / 2, o.h / 2);
        cairo_scale(c.cairo(), side * k, k);
        // From the tail, far from the pearl, to the neck.
        std::vector<Point> body{{62, -6}, {56, 1}, {49, 6}, {41, 2}, {35, -5}, {28, -4}, {23, 2}};
        // One width for each point of `body`; the two lists must stay equally long, as the fins
        // below read both by the same index.
        std::vector<double> wide{0.5, 3, 5, 6, 6.4, 6, 5.4}, outline, belly;
        for (double w : wide) outline.push_back(w + 1.6), belly.push_back(w * 0.3);
        // Starts at 1, as the tail's tip is too thin for a fin. A fin's root lies 0.4 of the width
        // above the body's line: at (41, 2) with width 6 it is (41, -0.4). Fins and legs are
        // painted before the body, which hides their roots.
        for (size_t i = 1; i < body.size(); i++) {
            Point back = body[i] + Point{0, -wide[i] * 0.4};
            brush(c, {back, back + Point{2.4, -3.4}, back + Point{5, -4}}, {2.4, 1.8, 0.2}, Colour(0xc23a26));
        }
        for (double x : {47.0, 31.0})
            brush(c, {{x, 3}, {x - 2, 9}, {x - 5, 9.4}}, {2.4, 1.8, 0.4}, Colour(0xb5812f));
        brush(c, body, outline, Colour(0x35130a));
        brush(c, body, wide, Colour(0xd79d3f));
        brush(c, body, belly, Colour(0xffe9ad));
        // Horns, mane, head with open jaws, eye and whisker.
        for (double up : {0.0, 2.2})
            brush(c, {{18, -3 - up}, {24, -8 - up}, {28, -7.4 - up}}, {1.6, 1.2, 0.2}, Colour(0xffe9ad));
        for (int i = 0; i < 4; i++)
            brush(c, {{20, -2 + i * 2.0}, {25, -3 + i * 2.4}, {29, -1 + i * 2.6}}, {2, 1.6, 0.2},
                  Colour(0xc23a26));
        c.piece(Path::parse("M23 -2 C21 -6 17 -7 14 -5.4 L8.6 -5 L7.6 -3 L10 -1.4 L14 -1 L9 1.6 L10.4 3.6 "
                            "L16 4.4 C20 5 23 2 23 -2 Z"),
                material::gold, 1.4);
        c.fill(Path::circle(15.6, -3.2, 1), Colour(0x5c0f0a));
        brush(c, {{9, -3}, {6.6, 2}, {9.6, 7}}, {0.7, 0.6, 0.1}, Colour(0xffe9ad));
        cairo_restore(c.cairo());
    }
    double x = o.w / 2, y = o.h / 2;
    // The scale has been restored by now, so the pearl multiplies its measures by `k` itself.
    c.glow(Path::circle(x, y, 4 * k), 2.4 * k, Colour(0xff8a3a, 0.9f));
    c.piece(Path::circle(x, y, 3.8 * k), material::cinnabar, 2);
}

/** A hall with pillars and hangings, its floor empty for what is shown there. */
void hall(Order& o) {
    Canvas& c = o.canvas;
    // `floor` is the line where the back wall meets the ground.
    double w = o.w, h = o.h, floor = h * 0.64;
    Path edge = Path::round(0, 0, w, h, 4);
    c.inside(edge, [&] {
        c.fill(Path::box(0, 0, w, floor),
               Paint::radial({w / 2, h * 0.45}, w * 0.6, {{0, 0x8a4a2a}, {0.5, 0x4a2318}, {1, 0x1d0e0b}}));
        c.fill(Path::box(0, floor, w, h - floor), Paint::down(floor, h, {{0, 0x3a1e16}, {1, 0x8a5a3a}}));
        // Boards 18 points apart at the wall and 60 at the front edge give the ground its depth.
        for (int i = -8; i <= 8; i++)
            c.stroke(Path().move({w / 2 + i * 18, floor}).line({w / 2 + i * 60, h}), 0.5,
                     Colour(0x1d0e0b, 0.6f));
        // The squares set the cross lines at 0.05, 0.2, 0.45 and 0.8 of the ground, wider apart
        // towards the viewer. The product is a double before the division, so nothing is cut off.
        for (int i = 1; i < 5; i++)
            c.stroke(Path()
                         .move({0, floor + (h - floor) * i * i / 20})
                         .line({w, floor + (h - floor) * i * i / 20}),
                     0.5, Colour(0x1d0e0b, 0.6f));
        c.fill(Path::polygon({{w / 2 - 22, floor}, {w / 2 + 22, floor}, {w / 2 + 70, h}, {w / 2 - 70, h}}),
               Paint::down(floor, h, {{0, 0x7d1f17}, {1, 0xb83a28}}));
        for (double s : {-1.0, 1.0})
            c.stroke(Path().move({w / 2 + s * 20, floor}).line({w / 2 + s * 64, h}), 1.2, Colour(0xd9a94e));
        c.glow(Path::circle(w / 2, h * 0.36, 26), 14, Colour(0xffcf7a, 0.7f));
        c.relief(Path::ring(w / 2, h * 0.36, 34, 30), material::gold, 1.4);
        // `near` is 1 for the outermost pillars and 0.2 for the two beside the middle. It makes
        // the outer ones thicker, 18 against 10.8 points, and sets their feet lower, as if they
        // stood closer.
        for (int i = 0; i < 6; i++) {
            double t = i / 5.0, x = lerp(w * 0.05, w * 0.95, t), near = std::abs(t - 0.5) * 2,
                   wide = 9 + near * 9, low = floor + near * (h - floor) * 0.45;
            c.fill(
                Path::box(x - wide / 2, 0, wide, low),
                Paint::across(x - wide / 2, x + wide / 2, {{0, 0xd9583a}, {0.35, 0xa8321f}, {1, 0x45100c}}));
            c.relief(Path::box(x - wide * 0.62, low - wide * 0.4, wide * 1.24, wide * 0.45), carved, 1.5);
            for (double y : {h * 0.1, low - wide})
                c.relief(Path::box(x - wide / 2, y, wide, 3), material::gold, 1);
            // Six pillars have five gaps; `t + 0.1` is the middle of the gap to the right.
            if (i < 5) {
                double bx = lerp(w * 0.05, w * 0.95, t + 0.1), bw = 22 + near * 5,
                       bh = h * (0.26 + near * 0.06);
                // The middle gap stays free for the light and the gold ring on the wall.
                if (i == 2) continue;
                Path hanging = Path::polygon({{bx - bw / 2, 8},
                                              {bx + bw / 2, 8},
                                              {bx + bw / 2, 8 + bh},
                                              {bx, 8 + bh * 0.86},
                                              {bx - bw / 2, 8 + bh}});
                c.fill(hanging, Paint::down(8, 8 + bh, {{0, 0x1f4a5e}, {1, 0x2f7a78}}));
                c.stroke(hanging, 0.9, Colour(0xd9a94e));
                thing(c, i % 2 ? "phoenix" : "lotus", bx, 8 + bh * 0.42, bw * 0.7);
            }
        }
        // Painted after the pillars and hangings to cover their upper ends.
        c.fill(Path::box(0, 0, w, h * 0.09), Paint::down(0, h * 0.09, {{0, 0x12201f}, {1, 0x2c6a62}}));
        // A tooth is half as wide as its step, and the offset of 0.25 centres it there.
        for (int i = 0; i < 26; i++)
            c.fill(Path::box(w * (i + 0.25) / 26, h * 0.03, w / 52, h * 0.03), Colour(0xd9a94e));
    });
    // Outside the clipped part, so the edge line isn't cut off by the clip.
    goldEdge(c, Path::round(0.8, 0.8, w - 1.6, h - 1.6, 4), 1.3);
}

// Sizes go by the height and the distance between the fires by the width, so a narrow picture
// pushes them over the statue, which is painted first.
void statueAndFires(Order& o) {
    thing(o.canvas, "statue", o.w / 2, o.h * 0.48, o.h * 0.95, "bronze");
    for (double s : {-1.0, 1.0}) thing(o.canvas, "furnace", o.w / 2 + s * o.w * 0.34, o.h * 0.66, o.h * 0.55);
}

/** The guide book with a friendly face. */
void guideBook(Order& o) {
    Canvas& c = o.canvas;
    const Path cover = Path::round(3, 3, o.w - 8, o.h - 7, 5);
    // Has to come before the pages and the cover, so that only the light around the book is left.
    if (o.says("glow")) c.glow(cover, 2, Colour(0xffd35e, 0.95f));
    // As large as the cover but 3 points to the right and 2 lower, so the pages show at these two
    // sides.
    c.piece(Path::round(6, 5, o.w - 8, o.h - 7, 4), material::paper, 1);
    c.fill(cover, Paint::down(0, o.h, {{0, 0xa03524}, {1, 0x4c130d}}));
    // Faint: what the game writes on the cover has to be read.
    c.layer(o.says("glow") ? 0.5 : 0.3, [&] { thing(c, "face", o.w / 2 - 1, o.h / 2, o.h * 0.62); });
    c.fill(Path::box(9, 4, 1.2, o.h - 9), Colour(0xd9a94e, 0.8f));
    goldEdge(c, cover, 1.3);
}

/** Opens and closes the side menu: three bars and a small face. */
void menuButton(Order& o) {
    Canvas& c = o.canvas;
    Path plate = Path::round(1.5, 1.5, o.w - 3, o.h - 3, 8);
    c.fill(plate, Paint::down(0, o.h, {{0, 0x9c3a26}, {1, 0x35100c}}));
    goldEdge(c, plate, 1.3);
    // The shares are the middles of the bars, hence the 2 points taken off for a height of 4.
    for (double y : {0.3, 0.5, 0.7}) c.piece(Path::round(7, o.h * y - 2, 17, 4, 2), material::gold, 1);
    thing(c, "face", o.w * 0.72, o.h / 2, o.h * 0.6);
}

/** A row of hanging flags behind the upper half of a table; it fades out below. */
void flags(Order& o) {
    Canvas& c = o.canvas;
    c.fill(Path::box(0, 4, o.w, 2), Colour(0xc58f3e));
    // Rounded down, so flags are at least 30 points wide and share the whole width: 100 points
    // give three of 33.3. Below 30 there are none, and the loop that divides by `count` isn't
    // entered.
    int count = int(o.w / 30);
    static const Colour cloth[] = {0xa8321f, 0x2f6b5a, 0x2b5678, 0xb98632};
    for (int i = 0; i < count; i++) {
        double x = o.w * i / count, wide = o.w / count, low = o.h * (i % 2 ? 0.74 : 0.94);
        Colour colour = cloth[i % 4];
        Path flag = Path::polygon({{x + 1, 5},
                                   {x + wide - 1, 5},
                                   {x + wide - 1, low - 12},
                                   {x + wide / 2, low},
                                   {x + 1, low - 12}});
        // Fades to a quarter of the colour at the tip, so what lies below shows through.
        c.fill(flag, Paint::down(5, low, {{0, colour}, {0.6, colour.alpha(0.7f)}, {1, colour.alpha(0.25f)}}));
        c.stroke(flag, 0.7, Colour(0xe9bd69, 0.6f));
        c.fill(Path::circle(x + wide / 2, 28, wide * 0.26), Colour(0xe9bd69, 0.55f));
        // The flag's own colour over the gold disc leaves a gold ring.
        c.fill(Path::circle(x + wide / 2, 28, wide * 0.17), colour);
    }
}

} // namespace

// Enters the painters under the names that orders use, which aren't always those of the functions:
// "bubble", "menuface". A painter already entered under such a name is replaced.
void addCompositions(Painters& painters) {
    painters["altar"] = altar;
    painters["soulfigure"] = soulFigure;
    painters["title"] = title;
    painters["headerplate"] = headerPlate;
    painters["medallion"] = medallion;
    painters["bubble"] = speechBubble;
    painters["chatwindow"] = chatWindow;
    painters["sidestrip"] = sideStrip;
    painters["spiritframe"] = spiritFrame;
    painters["dragons"] = dragons;
    painters["hall"] = hall;
    painters["statuefires"] = statueAndFires;
    painters["guidebook"] = guideBook;
    painters["menuface"] = menuButton;
    painters["flags"] = flags;
}
