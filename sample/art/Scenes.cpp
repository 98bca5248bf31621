/*
 * Paints the wide backgrounds that areas and pages stand on, and the rock for the bosses. scene
 * reads the first word of an order and hands over to one painter per place; names it doesn't know
 * go to journey. The painters work from back to front, so later calls cover earlier ones, and mist
 * between the layers hides where hills and trees meet the ground. Most places are fractions of the
 * picture's width and height. Chance values come from the order's generator, while fixed seeds
 * keep certain shapes the same from picture to picture.
 */
#include "sample/art/Buildings.h"
#include "sample/art/Order.h"
#include "sample/art/Things.h"
#include "sample/art/Trees.h"

using namespace pigment;

namespace {

using Tree = void (*)(Canvas&, const Palette&, double, double, double, Random&);

/** A wood along a line: far trees first, so that near ones cover them. */
void wood(Canvas& c, const Palette& p, double left, double right, double top, double low, int count,
          double high, Random& random, std::vector<Tree> kinds) {
    // Each tree has its own slice of depth and uses at most 0.8 of it, so depth grows with i and
    // no sorting is needed. With five trees the first lies between 0 and 0.16, the last between
    // 0.8 and 0.96. The same t makes far trees smaller, down to 0.6 of the near size. A count of 0
    // draws nothing.
    for (int i = 0; i < count; i++) {
        double t = (i + random.unit() * 0.8) / count,
               size = high * random.between(0.75, 1.15) * (0.6 + 0.4 * t);
        Point foot{random.between(left, right), lerp(top, low, t)};
        // The soft shadow goes down before its own tree but after the ones behind, so it also
        // falls on their trunks. It sits a little to the right of the foot.
        c.glow(Path::ellipse(foot.x + size * 0.08, foot.y, size * 0.26, size * 0.05), size * 0.05,
               darker(p.groundShade, 0.6).alpha(0.45f));
        // kinds must hold at least one tree, since the index is drawn from its size. Naming a tree
        // twice doubles its chance: {pine, blossomTree, pine} gives about two pines for one
        // blossom tree.
        kinds[size_t(random.below(int(kinds.size())))](c, p, foot.x, foot.y, size, random);
    }
}

/** Leaves and flowers on still water, around (x, y). */
void lotuses(Canvas& c, const Palette& p, double x, double y, double wide, double high, Random& random) {
    for (int i = 0; i < 16; i++) {
        double px = x + random.between(-0.5, 0.5) * wide, py = y + random.between(-0.5, 0.5) * high,
               size = random.between(3, 5.5);
        // A darker copy, slightly lower and to the right, lifts the leaf off the water. Both are
        // flattened to 0.42 of their width because the pond is seen at a slant.
        c.fill(Path::ellipse(px + 0.5, py + 0.9, size, size * 0.42), darker(p.crown, 0.4).alpha(0.5f));
        c.fill(Path::ellipse(px, py, size, size * 0.42), mix(p.leaf, p.ground, random.between(0.1, 0.7)));
        c.stroke(Path().move({px, py}).line({px + size * 0.8, py - size * 0.2}), 0.4, darker(p.leaf, 0.4));
        // Leaves 0, 4, 8 and 12 carry a flower, so a patch has four of them. Later leaves may
        // cover an earlier flower.
        if (i % 4 == 0) thing(c, "lotus", px, py - size * 0.7, size * 2.4);
    }
}

/** Cranes on their way, the first one at (x, y). */
void cranes(Canvas& c, double x, double y, double size, const Colour& colour) {
    for (int i = 0; i < 5; i++) {
        // Every bird is 9 percent of the first one's size smaller than the one before, so the
        // fifth has 0.64 of it. Odd birds hang below the line and even ones above, further out
        // with each step: at size 10 the offsets are 0, 4.95, -3.6, 14.85 and -7.2. That opens the
        // flock into an uneven wedge.
        double s = size * (1 - i * 0.09), px = x + i * size * 1.9,
               py = y + (i % 2 ? 1.1 : -0.4) * i * size * 0.45;
        // Three brush strokes make a bird: the body, one wing, then the other wing in a darker
        // tone so that the two can be told apart where they overlap. The second list gives the
        // stroke's width at each point.
        brush(c, {{px - s * 1.2, py + s * 0.1}, {px, py}, {px + s * 1.1, py + s * 0.12}},
              {0.1, s * 0.22, s * 0.05}, colour);
        brush(c, {{px, py}, {px + s * 0.1, py - s * 0.6}, {px + s * 0.7, py - s * 1.05}},
              {s * 0.3, s * 0.26, 0.1}, colour);
        brush(c, {{px, py}, {px + s * 0.35, py - s * 0.35}, {px + s * 1.05, py - s * 0.5}},
              {s * 0.3, s * 0.22, 0.1}, darker(colour, 0.12));
    }
}

/** Far hills behind a meadow: what most areas begin with. */
void country(Order& o, const Palette& p, double horizon, Point sun, double sunSize) {
    Canvas& c = o.canvas;
    // One draw serves the sky, both mists and the meadow, with 1, 2 and 3 added so that their
    // patterns differ. The two ranges take further values from the generator, so a painter that
    // calls this first gets its own draws after them.
    uint32_t seed = o.random.next();
    sky(c, p, sun, sunSize, seed);
    // The number passed last grows with the picture but stays at 3 or more: a width of 550 gives 5
    // here, and 330 or less gives 3.
    range(c, p, horizon + 18, horizon * 0.7 + o.h * 0.12, 0.12, o.random, std::max(3, int(o.w / 110)));
    mist(c, p, horizon - 6, 18, 0.8, seed + 1);
    range(c, p, horizon + 24, horizon * 0.5 + o.h * 0.12, 0.5, o.random, std::max(3, int(o.w / 120)));
    mist(c, p, horizon + 8, 16, 0.85, seed + 2);
    // The meadow comes last because it covers the lower parts of the hills and the mist below the
    // horizon.
    meadow(c, p, horizon, seed + 3);
}

// Day and night share one composition and differ in palette, sun or moon, stars, cranes and
// lanterns. The places are fractions of the picture, but the buildings, the peaks' widths and the
// trees beside the hall have fixed sizes, so a larger picture moves them apart without enlarging
// them.
void temple(Order& o, bool night) {
    Canvas& c = o.canvas;
    const Palette& p = palette(night ? "night" : "dawn");
    double w = o.w, h = o.h;
    sky(c, p, {w * (night ? 0.24 : 0.3), h * 0.27}, night ? 17 : 24, 5);
    // The power of 1.4 crowds the stars towards the top: a draw of 0.5 becomes 0.38 and lands at
    // 0.21 of the height. None lies below 0.55. These draws come before the hills and trees, so
    // the night's hills and trees don't match the day's.
    if (night)
        for (int i = 0; i < 90; i++)
            c.fill(Path::circle(o.random.between(0, w), h * 0.55 * std::pow(o.random.unit(), 1.4),
                                o.random.between(0.25, 0.8)),
                   Colour(0xffffff, float(o.random.between(0.3, 0.9))));
    if (!night) cranes(c, w * 0.4, h * 0.22, 8, Colour(0xfffaf0));
    range(c, p, h * 0.72, h * 0.42, 0.1, o.random, 5);
    mist(c, p, h * 0.64, 24, 0.85, 8);
    range(c, p, h * 0.86, h * 0.42, 0.42, o.random, 4);
    mist(c, p, h * 0.79, 24, 0.9, 9);
    // The two peaks carry the buildings, so their seeds are fixed: a shape that changed with the
    // generator could leave the hall or the tower in the air.
    peak(c, p, w * 0.98, h * 1.06, 210, h * 0.86, 1, 71);
    peak(c, p, w * 0.72, h * 1.04, 190, h * 0.62, 1, 72);
    inLight(c, p, [&] {
        House low;
        low.bays = 5;
        low.lit = true;
        low.tiles = 0x2f5f5a;
        House tower;
        tower.tiers = 4;
        tower.lit = true;
        tower.taper = 0.84;
        tower.base = 0.05;
        // The tower is drawn first and stands behind the hall. low is then given its second tier,
        // and the two pines come last to cover the sides of the buildings.
        house(c, tower, w * 0.9, h * 0.52, 30, 104);
        low.tiers = 2;
        house(c, low, w * 0.735, h * 0.63, 74, 74);
        pine(c, p, w * 0.615, h * 0.66, 40, o.random);
        pine(c, p, w * 0.835, h * 0.62, 46, o.random);
    });
    if (night)
        for (double x : {0.66, 0.81}) lantern(c, w * x, h * 0.57, 4.4);
    // From here on the layers lie in front of the temple: mist over the foot of its hills, a near
    // peak on the left, then large trees. Some of those trees have their feet below the lower
    // edge, as at 1.04 of the height, and the last mist softens what is left.
    mist(c, p, h * 0.72, 22, 0.75, 10);
    peak(c, p, w * 0.06, h * 1.1, 200, h * 0.56, 1, 73);
    mist(c, p, h * 0.97, 26, 0.95, 11);
    inLight(c, p, [&] {
        pine(c, p, w * 0.085, h * 0.98, h * 0.62, o.random);
        blossomTree(c, p, w * 0.95, h * 1.04, h * 0.42, o.random);
        blossomTree(c, p, w * 0.35, h * 1.08, h * 0.24, o.random);
    });
    mist(c, p, h * 1.02, 16, 0.8, 12);
}

void battlefield(Order& o) {
    Canvas& c = o.canvas;
    const Palette& p = palette("autumn");
    double w = o.w, h = o.h, horizon = h * 0.2;
    // The general landscape has to come first, since the bare earth below is partly transparent
    // and lets its meadow show through.
    country(o, p, horizon, {w * 0.5, h * 0.09}, 13);
    // The trodden ground where both sides stand.
    uint32_t seed = o.random.next();
    c.shade(Path::box(0, horizon, w, h - horizon), [&](double x, double y) {
        // dx runs from -1 to 1 across the picture and dy is 0 at 0.64 of the height, so the bare
        // ground is a wide oval around that point. At the side edges on that line the distance is
        // the root of 0.75, about 0.87, which lies between the bounds 0.6 and 1.2: grass and earth
        // mix there. The clouds break up the outline.
        double dx = (x / w - 0.5) * 2, dy = (y / h - 0.64) / 0.4, patch = clouds(x * 0.02, y * 0.05, 4, seed);
        double bare = smooth(1.2, 0.6, std::sqrt(dx * dx * 0.75 + dy * dy) + patch * 0.5);
        double crack = smooth(0.93, 0.99, crests(x * 0.02, y * 0.045, 2, seed + 5) * 1.34),
               grit = noise(x * 1.1, y * 1.9, seed + 3) * 0.1;
        Colour earth = mix(Colour(0xdab981), Colour(0xb98d58), clamp01(0.45 + patch * 0.6 + grit));
        // Bareness becomes opacity, at most 0.88, so a trace of grass remains even in the middle.
        return darker(earth, crack * 0.16).alpha(float(bare * 0.88));
    });
    for (int i = 0; i < 70; i++) { // stones
        // The square root moves the stones towards the viewer: a draw of 0.25 becomes 0.5. The
        // same t lets them grow, from 0.7 at the far end to at most 2.9 at the near one.
        double t = std::sqrt(o.random.unit()), x = o.random.between(0, w), y = lerp(horizon + 22, h, t),
               size = 0.7 + 2.2 * t * o.random.unit();
        c.fill(Path::ellipse(x, y + size * 0.4, size * 1.3, size * 0.6), Colour(0x6d4c2a, 0.5f));
        c.fill(Path::ellipse(x, y, size * 1.1, size * 0.7),
               mix(Colour(0xc9b593), Colour(0x917a5c), o.random.unit()));
    }
    inLight(c, p, [&] {
        for (int i = 0; i < 9; i++) {
            // Nine equal slots with a flag pole in the middle of each, the first at 1/18 of the
            // width. Small changes of height and foot keep the row from looking ruled.
            double x = w * (i + 0.5) / 9, high = o.random.between(24, 32),
                   y = horizon + 17 + o.random.between(-3, 3);
            c.stroke(Path().move({x, y}).line({x, y - high}), 1, Colour(0x4b2c16));
            Path flag = Path::through({{x, y - high},
                                       {x + 8, y - high + 2.5},
                                       {x + 16, y - high - 0.5},
                                       {x + 15, y - high + 9},
                                       {x + 7, y - high + 12},
                                       {x, y - high + 10}},
                                      true);
            c.fill(flag, i % 2 ? Colour(0xa83a26) : Colour(0x2f5c6e));
            c.stroke(flag, 0.5, Colour(0x3a1e12));
        }
        for (double side : {0.0, 0.86})
            wood(c, p, w * side, w * (side + 0.14), horizon + 22, horizon + 50, 4, 48, o.random,
                 {pine, blossomTree});
    });
    // About half of the bushes follow the far edge of the field and the rest the lower edge of the
    // picture, so that the space where the fighters stand stays open.
    for (int i = 0; i < 40; i++)
        bush(c, p, o.random.between(0, w),
             o.random.chance(0.5) ? horizon + o.random.between(20, 40) : h * o.random.between(0.96, 1.03),
             o.random.between(5, 14), o.random);
}

void arena(Order& o) {
    Canvas& c = o.canvas;
    const Palette& p = palette("dawn");
    double w = o.w, h = o.h;
    sky(c, p, {w * 0.5, h * 0.1}, 16, 4);
    range(c, p, h * 0.36, h * 0.3, 0.2, o.random, 5);
    // Stands in rising rows, full of people.
    for (int row = 5; row >= 0; row--) {
        // The loop starts with the highest row, number 5 at 0.245 of the height, and ends with row
        // 0 at 0.42. The rows are 0.035 apart but more than twice as high, so each lower one hides
        // the foot of the one above. Higher rows are also darker, which sets them back.
        double y = h * (0.42 - row * 0.035), high = h * 0.07;
        c.fill(Path::box(0, y, w, high + 4), Paint::down(y, y + high,
                                                         {{0, darker(Colour(0x7a4a30), row * 0.07)},
                                                          {1, darker(Colour(0x4a2a1a), row * 0.07)}}));
        // Every row starts at a chance offset, so the spectators don't stand in columns. One is
        // drawn every 6.2 units, which is roughly a hundred in a row 620 wide.
        for (double x = o.random.between(0, 5); x < w; x += 6.2) {
            static const Colour robes[] = {0x9a3a2a, 0x2f5c7a, 0x4b7a5a, 0xb88a3a, 0x6a4a7a, 0xcbbd9a};
            double px = x + o.random.between(-1, 1);
            // Robe, face and hair, in that order: the hair is a circle 0.9 higher than the face
            // and covers all but its lower part.
            c.fill(Path::ellipse(px, y + 2, 2.7, 4), darker(robes[o.random.below(6)], 0.25 + row * 0.03));
            c.fill(Path::circle(px, y - 2.6, 1.7), darker(Colour(0xe9bd92), 0.15));
            c.fill(Path::circle(px, y - 3.5, 1.6), Colour(0x1d1512));
        }
    }
    // Seven pillars enclose six gaps. The first and last are centred on the picture's edges and
    // show half their width. Drum and lantern belong in the middle of a gap, w / 12 further on,
    // which is why the last pillar has none.
    for (int i = 0; i < 7; i++) {
        double x = w * i / 6;
        c.fill(Path::box(x - 4, h * 0.1, 8, h * 0.42),
               Paint::across(x - 4, x + 4, {{0, 0xd05a3a}, {0.4, 0xa8321f}, {1, 0x561510}}));
        if (i < 6) {
            thing(c, "drum", x + w / 12, h * 0.46, 30);
            lantern(c, x + w / 12, h * 0.19, 8);
        }
    }
    // The roof follows the pillars, so that it covers them where they meet, and it is wider than
    // the picture, so its ends lie outside.
    roof(c, 0x35506a, w / 2, h * 0.13, w * 1.08, h * 0.14, 0.9);
    // The floor: a stone platform with the sign of the two principles.
    double top = h * 0.5;
    c.shade(Path::box(0, top, w, h - top), [&](double x, double y) {
        // Turns a pixel into a place on a floor that recedes. depth is 4 at the far edge and 0.8
        // at the near one, so u spans 20 tiles across the width at the back and 4 at the front.
        double depth = 1 / (0.25 + (y - top) / (h - top)), u = (x / w - 0.5) * depth * 5, v = depth * 4;
        // Joints lie where u or v is a whole number, and gap is the distance to the nearest one.
        // Rounding u + 0.5 and v + 0.5 instead gives one value for a whole tile, so the noise
        // tones each stone evenly.
        double gap = std::min(std::abs(u - std::round(u)), std::abs(v - std::round(v)) * 0.8);
        double tile = noise(std::round(u + 0.5) * 3.7, std::round(v + 0.5) * 2.3, 5) * 0.12 +
                      clouds(x * 0.05, y * 0.1, 3, 6) * 0.2;
        Colour stone = mix(Colour(0xb9a583), Colour(0x7f6c54), clamp01(0.4 + tile));
        return darker(stone, 0.4 * smooth(0.05, 0.0, gap) + 0.3 * smooth(0.15, 0, (y - top) / (h - top)));
    });
    c.at(w / 2, h * 0.76, 1, 0, [&] {
        // Squeezes the circles so that they seem to lie on the floor: the outer one is 108 units
        // in radius across but about 45 down.
        cairo_scale(c.cairo(), 1, 0.42);
        c.stroke(Path::circle(0, 0, 108), 5, Colour(0x6d1f17, 0.7f));
        c.stroke(Path::circle(0, 0, 98), 2, Colour(0xd9a94e, 0.8f));
        // The dark half: down the right side in a large half circle, then back up through the
        // centre in two small ones. Handles of 4/3 of the radius bring a curve close to a half
        // circle, so 86 needs about 114 and 43 needs 57. The dots sit at 43 above and below the
        // centre, each in the colour opposite to its lobe.
        Path half = Path::parse("M0 -86 C114 -86 114 86 0 86 C-57 86 -57 0 0 0 C57 0 57 -86 0 -86 Z");
        c.fill(Path::circle(0, 0, 86), Colour(0xe9d9b6, 0.55f));
        c.fill(half, Colour(0x3a1e16, 0.6f));
        c.fill(Path::circle(0, -43, 12), Colour(0x3a1e16, 0.7f));
        c.fill(Path::circle(0, 43, 12), Colour(0xe9d9b6, 0.7f));
    });
}

/** The home land: a meadow with room for nine fields in its middle. */
void garden(Order& o) {
    Canvas& c = o.canvas;
    const Palette& p = palette("spring");
    double w = o.w, h = o.h;
    country(o, p, h * 0.16, {w * 0.8, h * 0.07}, 10);
    // The pond's outline runs past the left and lower edges, so its shore shows only on the side
    // towards the meadow. The points are joined by a smooth closed curve.
    water(c, p,
          Path::through({{-10, h * 0.78},
                         {w * 0.1, h * 0.72},
                         {w * 0.2, h * 0.8},
                         {w * 0.19, h * 0.93},
                         {w * 0.26, h * 1.05},
                         {-10, h * 1.05}},
                        true),
          31);
    lotuses(c, p, w * 0.08, h * 0.9, w * 0.12, h * 0.14, o.random);
    road(c, p,
         {{w * 0.12, h * 0.3},
          {w * 0.17, h * 0.42},
          {w * 0.12, h * 0.55},
          {w * 0.22, h * 0.7},
          {w * 0.42, h * 0.86},
          {w * 0.6, h * 1.04}},
         11, 3);
    inLight(c, p, [&] {
        House home;
        home.tiles = 0x4a5a4a;
        wood(c, p, w * 0.2, w * 0.42, h * 0.2, h * 0.24, 5, 40, o.random, {pine, bamboo});
        // The house is drawn after the road, whose far end at 0.3 of the height disappears behind
        // it. The trees keep to the back and the sides, because the fields need the middle.
        house(c, home, w * 0.12, h * 0.34, 52, 50);
        blossomTree(c, p, w * 0.03, h * 0.4, 62, o.random);
        willow(c, p, w * 0.05, h * 0.76, 78, o.random);
        wood(c, p, w * 0.86, w, h * 0.2, h * 0.34, 5, 54, o.random, {bamboo, pine, blossomTree});
        wood(c, p, w * 0.9, w * 1.02, h * 0.84, h * 1.02, 4, 66, o.random, {blossomTree, pine});
    });
    // The bushes form one strip behind the fields and one before them. They begin at 0.24 of the
    // width, which keeps them off the pond.
    for (int i = 0; i < 34; i++)
        bush(c, p, o.random.between(w * 0.24, w),
             h * (o.random.chance(0.5) ? o.random.between(0.24, 0.32) : o.random.between(0.94, 1.02)),
             o.random.between(6, 13), o.random);
}

/** An open court between walls, with room for a hall in the middle. */
void court(Order& o) {
    Canvas& c = o.canvas;
    const Palette& p = palette("spring");
    double w = o.w, h = o.h;
    country(o, p, h * 0.24, {w * 0.2, h * 0.1}, 13);
    // The paved court narrows towards the back: 0.76 of the width at the far edge and 1.24 at the
    // near one, where its corners lie outside the picture.
    c.shade(Path::polygon({{w * 0.12, h * 0.42}, {w * 0.88, h * 0.42}, {w * 1.12, h}, {-w * 0.12, h}}),
            [&](double x, double y) {
                // The same way of receding as a tiled floor needs anywhere: t goes from 0 at the
                // back to 1 in front and depth from 2.5 to about 0.71. A row of slabs across the
                // full width thus counts 17.5 at the back and 5 in front. Changing 0.4 changes how
                // steeply the floor seems to tilt.
                double t = (y - h * 0.42) / (h * 0.58), depth = 1 / (0.4 + t), u = (x / w - 0.5) * depth * 7,
                       v = depth * 5;
                double gap = std::min(std::abs(u - std::round(u)), std::abs(v - std::round(v)));
                double tone = noise(std::round(u + 0.5) * 3.1, std::round(v + 0.5) * 5.7, 8) * 0.25 +
                              clouds(x * 0.03, y * 0.06, 3, 9) * 0.25;
                return darker(mix(Colour(0xd6ccb4), Colour(0xa59a80), clamp01(0.45 + tone)),
                              0.25 * smooth(0.045, 0, gap));
            });
    inLight(c, p, [&] {
        // side mirrors whatever is placed from the middle, so the court stays symmetrical when one
        // of these numbers changes.
        for (double side : {-1.0, 1.0}) {
            for (int i = 0; i < 3; i++) {
                House wing;
                wing.bays = 2;
                wing.tiles = 0x35506a;
                // The wings come towards the viewer: each next one is further out, lower and
                // larger, and covers part of the one before. The third is centred at 0.5 + 0.51 =
                // 1.01 of the width, so about half of it is cut off by the edge.
                house(c, wing, w / 2 + side * w * (0.34 + i * 0.085), h * (0.43 + i * 0.075), 40 + i * 7,
                      44 + i * 9);
            }
            pine(c, p, w / 2 + side * w * 0.29, h * 0.45, 54, o.random);
            thing(c, "banner", w / 2 + side * w * 0.2, h * 0.48, 46);
            thing(c, "furnace", w / 2 + side * w * 0.24, h * 0.86, 40);
        }
        wood(c, p, -10, w * 0.08, h * 0.8, h * 1.04, 3, 86, o.random, {blossomTree});
        wood(c, p, w * 0.92, w + 10, h * 0.8, h * 1.04, 3, 86, o.random, {blossomTree});
    });
}

void storm(Order& o) {
    Canvas& c = o.canvas;
    const Palette& p = palette("storm");
    double w = o.w, h = o.h;
    uint32_t seed = o.random.next();
    c.shade([&](double x, double y) {
        // The sky turns around a point near the middle. The added angle is 2.2 radians at that
        // point and fades outwards, to about 0.8 at a distance of 0.42, which winds the clouds
        // into a spiral.
        double dx = x / w - 0.52, dy = y / h - 0.46, far = std::hypot(dx, dy * 0.8),
               turn = std::atan2(dy, dx) + 2.2 * std::exp(-far * 2.4);
        // The clouds are sampled by the sine and cosine of the angle. The angle itself jumps by a
        // full turn at one side and would leave a seam there. The second layer is shifted by the
        // first, so its wisps follow the swirl.
        double swirl = clouds(std::cos(turn) * 2.2 + far * 4, std::sin(turn) * 2.2 - far * 2, 6, seed),
               thick = clouds(x * 0.013 + swirl, y * 0.02 + swirl, 5, seed + 7);
        Colour air = mix(p.skyTop, p.skyLow, smooth(-0.45, 0.55, swirl + thick * 0.6));
        // The light has a share of 0.75 at the centre and dies away quickly; thick cloud adds up
        // to 0.2 elsewhere.
        air = mix(air, p.sun, 0.75 * std::exp(-far * 6.5) + 0.2 * smooth(0.25, 0.6, thick));
        return air;
    });
    for (int bolt = 0; bolt < 3; bolt++) {
        // The three bolts start near 0.14, 0.47 and 0.8 of the width, each up to 0.06 off, so they
        // can't fall on one another at the top.
        double x = w * (0.14 + bolt * 0.33 + o.random.between(-0.06, 0.06)), y = 0;
        std::vector<Point> way;
        // Each step goes down by 9 or more, so the loop ends, while x wanders either way. The
        // first point is at the very top, and the line has to begin there with a move before it
        // can continue.
        while (y < h * 0.62)
            way.push_back({x, y}), x += o.random.between(-13, 13), y += o.random.between(9, 20);
        Path line;
        for (size_t i = 0; i < way.size(); i++) i ? line.line(way[i]) : line.move(way[i]);
        // Two wide, faint strokes under a thin bright one look like a glow. Where they overlap the
        // violet is stronger, so the light fades outwards.
        for (double wide : {7.0, 3.6}) c.stroke(line, wide, Colour(0xb48cff, 0.16f));
        c.stroke(line, 1.1, Colour(0xf4ecff, 0.95f));
    }
    // The peaks are drawn after the lightning, so that the bolts come down behind them.
    peak(c, p, w * 0.05, h * 1.08, 190, h * 0.5, 0.85, seed + 1);
    peak(c, p, w * 0.93, h * 1.08, 210, h * 0.56, 0.85, seed + 2);
    peak(c, p, w * 0.28, h * 1.1, 150, h * 0.3, 0.7, seed + 3);
    mist(c, p, h * 0.95, 30, 0.8, seed + 4);
}

void bambooGrove(Order& o) {
    Canvas& c = o.canvas;
    const Palette& p = palette("bamboo");
    country(o, p, o.h * 0.34, {o.w * 0.5, o.h * 0.16}, 14);
    road(c, p,
         {{o.w * 0.5, o.h * 0.38},
          {o.w * 0.45, o.h * 0.52},
          {o.w * 0.58, o.h * 0.72},
          {o.w * 0.46, o.h * 1.05}},
         30, 4);
    inLight(c, p, [&] {
        for (double side : {-1.0, 1.0})
            for (int i = 0; i < 9; i++) {
                // Nine clumps on each side go from far to near. t moves them from 0.2 to 0.5 of
                // the width away from the middle, down from 0.42 to 1.02 of the height, and lets
                // them grow from 0.4 to the full height. With the chance shift of 0.05 they still
                // leave 0.15 free on either side of the middle for the path.
                double t = i / 8.0;
                bamboo(c, p, o.w / 2 + side * o.w * (0.2 + 0.3 * t + o.random.between(-0.05, 0.05)),
                       o.h * (0.42 + 0.6 * t), o.h * (0.4 + 0.6 * t), o.random);
            }
    });
    mist(c, p, o.h * 0.4, 18, 0.7, 7);
}

/** A tower that rises out of the evening mist. */
void pagoda(Order& o) {
    Canvas& c = o.canvas;
    const Palette& p = palette("dawn");
    country(o, p, o.h * 0.6, {o.w * 0.7, o.h * 0.3}, o.h * 0.1);
    // Both peaks have fixed seeds and stand behind the tower, one to each side, leaving the sky in
    // the middle to its roofs.
    peak(c, p, o.w * 0.16, o.h * 1.05, o.w * 0.3, o.h * 0.8, 1, 61);
    peak(c, p, o.w * 0.88, o.h * 1.05, o.w * 0.3, o.h * 0.66, 1, 62);
    // Fields named this way must follow the order in which House declares them; those left out
    // keep their defaults.
    const House tower = {.tiers = 5, .taper = 0.86, .base = 0.05, .tiles = 0x3f7d68, .lit = true};
    house(c, tower, o.w / 2, o.h * 0.99, o.h * 0.5, o.h * 0.9);
    // The two small woods reach from 0.27 to 0.4 and from 0.6 to 0.73 of the width, so they
    // overlap the tower's sides but leave its middle open. The mist that follows covers their feet
    // and the tower's.
    inLight(c, p, [&] {
        for (double left : {0.27, 0.6})
            wood(c, p, o.w * left, o.w * (left + 0.13), o.h * 0.85, o.h * 1.04, 3, o.h * 0.4, o.random,
                 {pine, blossomTree});
    });
    mist(c, p, o.h * 0.98, o.h * 0.08, 0.7, 63);
}

/** A plain landscape of the palette's kind with a road, a wood and some houses; strips of it mark the escort
 * routes. */
void journey(Order& o, const std::string& kind) {
    Canvas& c = o.canvas;
    static const std::map<std::string, const char*> moods = {
        {"forest", "spring"}, {"river", "spring"}, {"pass", "dawn"}, {"desert", "desert"}, {"snow", "snow"}};
    // A kind without an entry is itself taken as the name of a palette, so a landscape can be
    // ordered by its palette alone. It then gets the general road, woods and horizon.
    auto mood = moods.find(kind);
    const Palette& p = palette(mood == moods.end() ? kind : mood->second);
    double w = o.w, h = o.h, horizon = h * (kind == "pass" ? 0.62 : 0.42);
    country(o, p, horizon, {w * 0.78, h * 0.22}, h * 0.07);
    // The pass has its horizon at 0.62 instead of 0.42, which leaves height for two great peaks.
    // They go in before the road, so that the road runs out from between them, and the mist hides
    // their feet.
    if (kind == "pass") {
        peak(c, p, w * 0.2, h * 0.86, w * 0.4, h * 0.8, 1, 41);
        peak(c, p, w * 0.86, h * 0.86, w * 0.44, h * 0.76, 1, 42);
        mist(c, p, h * 0.76, h * 0.1, 0.8, 43);
    }
    // The river widens towards the viewer, to 0.68 of the width at the lower edge. It leaves the
    // right bank free, and the road takes that side instead of the middle.
    if (kind == "river")
        water(c, p,
              Path::through({{w * 0.62, horizon + 2},
                             {w * 0.5, h * 0.6},
                             {w * 0.3, h * 0.74},
                             {w * 0.1, h * 1.05},
                             {w * 0.78, h * 1.05},
                             {w * 0.66, h * 0.74},
                             {w * 0.7, h * 0.56}},
                            true),
              44);
    double wide = h * 0.09;
    if (kind == "river")
        road(c, p, {{w * 0.76, horizon + 4}, {w * 0.8, h * 0.62}, {w * 0.9, h * 0.8}, {w * 0.86, h * 1.05}},
             wide, 45);
    else
        road(c, p, {{w * 0.52, horizon + 3}, {w * 0.44, h * 0.6}, {w * 0.6, h * 0.76}, {w * 0.44, h * 1.05}},
             wide, 45);
    mist(c, p, horizon + h * 0.02, h * 0.05, 0.9, 46); // the far ends of the ways
    inLight(c, p, [&] {
        std::vector<Tree> kinds = {pine, blossomTree};
        if (kind == "forest") kinds = {pine};
        if (kind == "river") kinds = {willow, bamboo};
        if (kind == "desert") kinds = {bush};
        // Height and number go together: a forest has nine tall pines on a side, a desert ten low
        // bushes at a tenth of the height, and the rest five trees of middling size.
        double high = h * (kind == "forest" ? 0.62 : kind == "desert" ? 0.1 : 0.46);
        int count = kind == "forest" ? 9 : kind == "desert" ? 10 : 5;
        wood(c, p, 0, w * 0.33, horizon + h * 0.1, h * 1.02, count, high, o.random, kinds);
        // By the river this side belongs to the road, so there is no second wood.
        if (kind != "river")
            wood(c, p, w * 0.68, w, horizon + h * 0.1, h * 1.02, count, high, o.random, kinds);
    });
}

/** The ground of areas where many buildings stand: meadow seen from above, ways between the places, trees
 * around. */
void grounds(Order& o, const std::string& kind) {
    Canvas& c = o.canvas;
    const bool isAutumn = kind == "market" || kind == "mapletown";
    const Palette& p = palette(isAutumn ? "autumn" : kind == "herocity" ? "dawn" : "spring");
    double w = o.w, h = o.h;
    country(o, p, h * 0.13, {w * 0.3, h * 0.05}, 9);
    if (kind == "homes" || kind == "market") {
        // A street before each of the four slanting rows of three houses.
        for (int i = 0; i < 4; i++) {
            // Streets are counted in pixels from the lower left corner, each 50 further right and
            // 46 higher, and fall by 0.33 for each step to the right. start is how far they reach
            // back: at most 340, and no higher than 0.27 of the picture. With a height of 400 the
            // first is held at -340, while the fourth, at y = 176, stops at (108 - 176) / 0.33,
            // about -206.
            double x = 82 + 50 * i, y = h - 86 - 46 * i, start = std::max(-340.0, (h * 0.27 - y) / 0.33);
            road(c, p,
                 {{x + start, y + start * 0.33}, {x + 80, y + 27}, {x + 200, y + 66}, {x + 440, y + 146}}, 13,
                 uint32_t(50 + i), true);
        }
    } else {
        // The other kinds get two roads that cross near the middle, at about 0.62 of the height.
        // The second one enters and leaves 10 units outside the picture, so no road end is
        // visible.
        road(c, p, {{w * 0.5, h * 0.2}, {w * 0.47, h * 0.45}, {w * 0.53, h * 0.7}, {w * 0.5, h * 1.05}}, 26,
             51);
        road(c, p,
             {{-10, h * 0.62},
              {w * 0.25, h * 0.56},
              {w * 0.5, h * 0.62},
              {w * 0.75, h * 0.55},
              {w + 10, h * 0.6}},
             20, 52);
        const bool isCrowded = kind == "city"; // its pond makes room for the station
        // The pond and its lotuses are drawn inside one shift, so they move together and their
        // places need to be written only once.
        c.at(isCrowded ? w * 0.1 : 0, isCrowded ? h * 0.13 : 0, 1, 0, [&] {
            water(c, p,
                  Path::through({{w * 0.6, h * 0.72},
                                 {w * 0.74, h * 0.68},
                                 {w * 0.85, h * 0.76},
                                 {w * 0.78, h * 0.88},
                                 {w * 0.64, h * 0.86}},
                                true),
                  53);
            lotuses(c, p, w * 0.78, h * 0.78, w * 0.08, h * 0.1, o.random);
            lotuses(c, p, w * 0.66, h * 0.82, w * 0.06, h * 0.06, o.random);
        });
    }
    inLight(c, p, [&] {
        // The row at the back gets a tree for every 34 units of width, ten at 340. The two side
        // woods start or end 10 units outside the picture, so the edges look overgrown.
        wood(c, p, 0, w, h * 0.17, h * 0.21, int(w / 34), 34, o.random, {pine, blossomTree, pine});
        wood(c, p, -10, w * 0.05, h * 0.3, h * 1.03, 6, 64, o.random, {pine, blossomTree, bamboo});
        wood(c, p, w * 0.95, w + 10, h * 0.3, h * 1.03, 6, 64, o.random, {blossomTree, bamboo, pine});
        // Single trees at chosen spots: a count of 1 with equal top and low fixes the height, and
        // only 4 units of play remain sideways. The first entry is written out as a Point so that
        // the type of the whole list is known.
        if (kind == "city" || kind == "mapletown") // between the buildings
            for (Point at : {Point{0.42, 0.3},
                             {0.8, 0.38},
                             {0.21, 0.36},
                             {0.17, 0.58},
                             {0.385, 0.645},
                             {0.83, 0.64},
                             {0.14, 0.8},
                             {0.67, 0.92}})
                wood(c, p, w * at.x - 4, w * at.x + 4, h * at.y, h * at.y, 1, 56, o.random,
                     {blossomTree, pine, blossomTree});
    });
    for (int i = 0; i < 30; i++)
        bush(c, p, o.random.between(0, w), h * o.random.between(0.25, 1.0), o.random.between(4, 9), o.random);
}

// Exact names are tested first, and the last line takes whatever is left. A new scene therefore
// needs its test above that call, or its name is treated as a kind of landscape.
void scene(Order& o) {
    std::string name = o.word(0);
    if (name == "temple" || name == "nighttemple") return temple(o, name != "temple");
    if (name == "battlefield") return battlefield(o);
    if (name == "arena") return arena(o);
    if (name == "garden") return garden(o);
    if (name == "court") return court(o);
    if (name == "pagoda") return pagoda(o);
    if (name == "storm") return storm(o);
    if (name == "bamboo") return bambooGrove(o);
    for (const char* kind : {"city", "mapletown", "herocity", "homes", "market"})
        if (name == kind) return grounds(o, name);
    journey(o, name);
}

/** The floating rock on which the bosses stand. */
void rockStage(Order& o) {
    Canvas& c = o.canvas;
    double w = o.w, h = o.h, top = h * 0.39, flat = h * 0.29;
    // A fixed seed gives the rock the same outline, cracks and moss each time. Only the loose
    // stones below it use the order's generator.
    uint32_t seed = 5;
    std::vector<Point> outline;
    for (int i = 0; i <= 30; i++) {
        // deep is 0 at both ends and 1 in the middle, and all the depth terms depend on it, so the
        // underside meets the plate at its rims. The square root makes the sides drop steeply: at
        // deep = 0.25 half of that part is already reached.
        double t = i / 30.0, x = lerp(w * 0.04, w * 0.96, t), deep = std::sin(t * M_PI);
        outline.push_back({x, top + flat * std::sqrt(deep) + deep * h * 0.16 +
                                  std::abs(noise(t * 9, 1, seed)) * h * 0.3 * deep});
    }
    // The outline runs along the bottom from left to right, and the two added points close it
    // along the line through the plate's middle. The plate is drawn later and covers that straight
    // edge.
    Path under = Path::polygon([&] {
        auto all = outline;
        all.push_back({w * 0.96, top});
        all.push_back({w * 0.04, top});
        return all;
    }());
    c.shade(under, [&](double x, double y) {
        double crack = crests(x * 0.045, y * 0.02, 4, seed), deep = (y - top) / (h - top);
        return mix(lighter(Colour(0x6a5a6c), 0.25 * crack), Colour(0x1f1628),
                   clamp01(deep * 1.1 + 0.55 - crack * 0.7));
    });
    Path plate = Path::ellipse(w / 2, top, w * 0.47, flat);
    c.shade(plate, [&](double x, double y) {
        // Scaled so that r is 1 at the plate's rim in every direction. Rings and shading that
        // depend on r thus follow the ellipse.
        double dx = (x - w / 2) / (w * 0.47), dy = (y - top) / flat, r = std::hypot(dx, dy);
        double crack = crests(x * 0.03, y * 0.06, 4, seed + 3),
               moss = clouds(x * 0.03, y * 0.05, 3, seed + 6);
        Colour stone = mix(Colour(0xa99c94), Colour(0x6b5f66), clamp01(0.6 - crack * 0.7 + r * 0.3));
        if (moss > 0.05) stone = mix(stone, Colour(0x6f8a5c), smooth(0.05, 0.35, moss) * 0.6);
        // Two gold rings, at 0.45 and 0.82 of the radius; the nearer one counts. The line fades
        // between 0.006 and 0.018 from its centre.
        double ring = std::min(std::abs(r - 0.82), std::abs(r - 0.45));
        stone = mix(stone, Colour(0xe0a84e), 0.65 * smooth(0.018, 0.006, ring));
        return darker(stone, 0.35 * smooth(0.9, 1, r));
    });
    c.stroke(plate, 1, Colour(0xd9c9a0, 0.55f));
    for (int i = 0; i < 8; i++) {
        // The signs are 45 degrees apart, and 0.39 turns them by about half a step, so that none
        // stands straight in front or behind. Their distance of 0.3 w and 0.19 h is about 0.65 of
        // the plate's radius, between the two rings.
        double a = i * M_PI / 4 + 0.39;
        // Each sign takes three bytes in UTF-8, so sign i begins at byte 3 * i. A sign of another
        // length, or another encoding of the text, would cut characters apart.
        c.fill(Path::text(std::string(&"乾兑离震巽坎艮坤"[i * 3], 3), brushFont, 15,
                          w / 2 + std::cos(a) * w * 0.3, top + std::sin(a) * h * 0.19),
               Colour(0xe0a84e, 0.7f));
    }
    // Seven small stones float below, evenly spread from 0.14 to 0.86 of the width and at chance
    // heights near the lower edge.
    for (int i = 0; i < 7; i++) {
        double x = w * (0.14 + 0.12 * i), y = h * o.random.between(0.86, 0.98);
        c.relief(Path::through({{x - 6, y - 3}, {x, y - 6}, {x + 6, y - 2}, {x + 1, y + 6}}, true),
                 {0x1f1628, 0x574a5c, 0xa698a4, 0.05, 0, 0.2}, 3);
    }
}

} // namespace

// The name stored here chooses the painter; for "scene" the order's first word then chooses the
// place.
void addScenes(Painters& painters) {
    painters["scene"] = scene;
    painters["rockstage"] = rockStage;
}
