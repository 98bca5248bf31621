/*
 * Paints the parts of a landscape in the colours of a named palette: sky, hills, meadow, road,
 * water, mist and the light over things in front. The functions share no state but the canvas, and
 * a caller lays them from the back to the front, since each covers or tints what is there. Shapes
 * come from noise and seeds, while range draws on its caller's Random and so moves it along.
 * Distance is shown by mixing towards mist and far colours and by thinner or fainter lines.
 */
#include "sample/art/Landscape.h"
#include "sample/art/Trees.h"

using namespace pigment;

namespace {

// Sky above and low, mist; far hills, crown, flank and foot of near ones; brush lines; leaves, blossoms;
// ground and its shade; sun; the light that falls on everything in front.
const Palette palettes[] = {
    {"spring",
     0xa9c9c4,
     0xf6e8c4,
     0xf4ecd6,
     0x9fbfb4,
     0x2c7391,
     0x4f9c80,
     0xc9a869,
     0x23302e,
     0x3d7a4a,
     0xf2a9b0,
     0x9fb06b,
     0x6c8a4c,
     0xfff3cf,
     {1, 1, 1, 0}},
    {"dawn",
     0x6f8fae,
     0xffd3a0,
     0xfde3c4,
     0xb79aa6,
     0x355f86,
     0x5d8a86,
     0xd49b6a,
     0x2a2430,
     0x3e6b52,
     0xf2849c,
     0xa9965f,
     0x71683f,
     0xfff0c2,
     {0xff9a5a, 0.12f}},
    {"night",
     0x0b1230,
     0x3c5580,
     0x6d86a8,
     0x2f4468,
     0x17284e,
     0x27466a,
     0x49668a,
     0x070a18,
     0x1d4038,
     0xc68aa6,
     0x2c3f55,
     0x18253c,
     0xfdf6d8,
     {0x0f1c46, 0.46f}},
    {"autumn",
     0x93b0b4,
     0xfbdca4,
     0xf9e6c6,
     0xc2a98c,
     0x8a4a2e,
     0xc07a3a,
     0xdcae62,
     0x33211c,
     0x76803a,
     0xdc3f18,
     0xbd9852,
     0x8a6434,
     0xfff0c0,
     {0xff9a3a, 0.08f}},
    {"snow",
     0x8ea9c4,
     0xe9eef0,
     0xf7fafb,
     0xb4c4d4,
     0xf2f6f8,
     0xa9c0d2,
     0x6f8ba6,
     0x2c3a4c,
     0x4d7272,
     0xe8b4bc,
     0xe9eff2,
     0xb3c6d6,
     0xffffff,
     {0xbcd2ea, 0.16f}},
    {"desert",
     0x86b4bd,
     0xfbd98c,
     0xfae3b2,
     0xd6a878,
     0xa8522c,
     0xd08a4c,
     0xe9bd76,
     0x3c2118,
     0x7d8a44,
     0xe0653a,
     0xe3bb74,
     0xb98646,
     0xfff2b8,
     {0xffa03a, 0.1f}},
    {"storm",
     0x1c1a34,
     0x7a4a5e,
     0x9c7c92,
     0x3c2f4e,
     0x241c3c,
     0x43345a,
     0x6c4c66,
     0x0c0814,
     0x2c3a3a,
     0xd0503a,
     0x4a3c4e,
     0x2a2034,
     0xffc27a,
     {0x2a1246, 0.3f}},
    {"bamboo",
     0x9fc4a4,
     0xe9f0c4,
     0xe9f2d4,
     0x9cc09c,
     0x2f6f5a,
     0x5fa070,
     0xb0bd72,
     0x1c3026,
     0x3f8a4a,
     0xe9e2a4,
     0x86a85c,
     0x547c40,
     0xfdffd6,
     {0x6ac06a, 0.06f}},
};

} // namespace

// An unknown name gives the first palette, spring, so the table's first place is also the
// fallback. The reference points into the constant table and stays valid.
const Palette& palette(std::string_view name) {
    for (const Palette& p : palettes)
        if (name == p.name) return p;
    return palettes[0];
}

void sky(Canvas& c, const Palette& p, Point sun, double size, uint32_t seed) {
    double w = c.width(), h = c.height();
    c.shade([&](double x, double y) {
        // Places are taken as shares of the canvas, so a larger sky shows the same clouds larger.
        // The higher factor for y makes them lie flat.
        double drift = clouds(x / w * 3, y / h * 9, 4, seed);
        Colour air = mix(p.skyTop, p.skyLow, smooth(0, 0.75, y / h + drift * 0.12));
        double far = std::hypot(x - sun.x, y - sun.y);
        // The halo fades with the size of the sun: four sizes from its middle 0.55 has dropped to
        // about 0.2.
        air = mix(air, p.sun, 0.55 * std::exp(-far / (size * 4)));
        double cloud = smooth(0.02, 0.4, clouds(x / w * 2.5 + drift * 0.3, y / h * 8, 5, seed + 40));
        // Clouds thin out downwards and are gone at 0.9 of the height, leaving the horizon clear.
        air = mix(air, p.mist, cloud * 0.45 * smooth(0.9, 0.3, y / h));
        // The threads of the silk it is painted on.
        double thread = noise(x * 2.2, y * 0.25, 7) + noise(x * 0.25, y * 2.2, 8);
        // The threads are measured in canvas units with fixed seeds, so the weave is the same in
        // every sky.
        return thread > 0 ? lighter(air, thread * 0.03) : darker(air, -thread * 0.03);
    });
    // A size of 0 leaves out the disc and its glow.
    if (size > 0) {
        c.glow(Path::circle(sun.x, sun.y, size), size * 0.5, p.sun.alpha(0.5));
        c.fill(Path::circle(sun.x, sun.y, size), p.sun);
    }
}

void peak(Canvas& c, const Palette& p, double cx, double foot, double wide, double high, double near,
          uint32_t seed) {
    // The skyline: a steep dome with shoulders, roughened by noise.
    Random random(seed);
    // The order of these draws is part of a hill's shape: another one put between them changes
    // every hill.
    double lean = random.between(-0.25, 0.25), sharp = random.between(1.3, 2.1),
           shoulder = random.between(0.1, 0.3);
    // About two points for each unit of width, and at least two steps: a hill 100 wide has 202
    // steps and 203 heights.
    int steps = int(wide * 2) + 2;
    std::vector<double> skyline(steps + 1);
    for (int i = 0; i <= steps; i++) {
        // t runs from -1 to 1. The lean moves the summit sideways but is multiplied by 0 at both
        // ends, so the feet stay in place.
        double t = 2.0 * i / steps - 1, bent = t + lean * (1 - t * t);
        // The inner bound matters at the feet, where rounding could make the base negative and pow
        // would give no number.
        double dome = std::pow(std::max(0.0, 1 - std::pow(std::abs(bent), sharp)), 0.85);
        double rough =
            clouds(t * 3, seed * 0.37, 4, seed) * 0.3 + std::abs(noise(t * 5, 3.3, seed + 5)) * shoulder;
        skyline[i] = foot - high * std::max(0.0, dome * (0.9 + rough));
    }
    auto top = [&](double x) {
        // Stops just short of the last step, so that i + 1 is still a height of the skyline, even
        // for an x beyond the foot.
        double at = std::clamp((x - cx + wide / 2) / wide * steps, 0.0, steps - 0.001);
        int i = int(at);
        return lerp(skyline[i], skyline[i + 1], at - i);
    };
    Path shape;
    shape.move({cx - wide / 2, foot});
    for (int i = 0; i <= steps; i++) shape.line({cx - wide / 2 + wide * i / steps, skyline[i]});
    shape.line({cx + wide / 2, foot}).close();

    // Higher hills get coarser folds: 38 for a height of 100.
    double grain = 26 + high * 0.12;
    c.shade(shape, [&](double x, double y) {
        // Across, t is -1 at the left foot and 1 at the right. v is the depth below the skyline as
        // a share of the full height, so the colours follow the ridge and not level lines.
        double t = (x - cx) / (wide / 2), below = y - top(x), v = below / high;
        double bend = clouds(x / grain, y / grain, 3, seed + 11) * 1.4;
        // Folds run down the slopes, away from the summit.
        double fold = crests(x / grain * 2.2 - t * v * 1.5 + bend, y / grain * 0.55, 3, seed + 20);
        Colour rock = mix(p.crown, p.flank, smooth(0.0, 0.42, v + bend * 0.12));
        rock = mix(rock, p.foot, smooth(0.35, 0.85, v + bend * 0.1));
        // Folds give most of the relief; the left side is lit, the right lies in shade, and a
        // strip below the skyline is lifted a little.
        double light = (fold - 0.55) * 0.75 - t * 0.16 + 0.1 * (1 - smooth(0, 0.2, v));
        rock = light > 0 ? mix(rock, lighter(p.foot, 0.35), light * 0.9) : mix(rock, p.line, -light * 1.1);
        // Measured across the slope, so that steep edges are as thick as flat ones.
        double slope = top(x + 0.5) - top(x - 0.5), inward = below / std::sqrt(1 + slope * slope);
        // The dark contour lies within 1.6 of the skyline and weakens with distance.
        double edge = smooth(1.6, 0.2, inward) * near;
        rock = mix(rock, p.line, edge * 0.65);
        // Air between the viewer and the hill: nothing at near = 1, and 0.23 + 0.15 = 0.38 of the
        // far colour at 0.5.
        rock = mix(rock, p.far, 0.92 * (1 - near) * (1 - near) + 0.3 * (1 - near));
        // A gold line just inside the dark contour, for nearer hills.
        if (near > 0.4) rock = mix(rock, gold, 0.5 * near * smooth(1.0, 0.3, std::abs(inward - 2.1)));
        // The foot is lost in mist.
        double up = (foot - y) / high + bend * 0.05;
        // After the contours, so that they sink into the mist too. The opacity below then falls to
        // 0 at the foot, and the hill stands on whatever was painted before without a hard edge.
        rock = mix(p.mist, rock, smooth(-0.05, 0.5, up));
        rock.a = float(smooth(0.0, 0.3, up));
        return rock;
    });
}

void range(Canvas& c, const Palette& p, double foot, double high, double near, Random& random, int count) {
    double step = c.width() / count;
    // The second row is lower and narrower and stands before the first, filling its gaps.
    for (int layer = 0; layer < 2; layer++)
        for (int i = -1; i <= count; i++) {
            // Counting from -1 to count sets a hill beyond either side, so the row doesn't end
            // inside the picture; a count of 5 gives 7 in each row.
            double tall = high * random.between(0.45, 1.0) * (layer ? 0.6 : 1);
            peak(c, p, (i + 0.5 + random.between(-0.4, 0.4)) * step, foot,
                 step * random.between(1.3, 2.3) * (layer ? 0.8 : 1), tall, near, random.next());
        }
}

void meadow(Canvas& c, const Palette& p, double top, uint32_t seed) {
    double h = c.height() - top;
    // Begins 6 above the top to leave room for the uneven upper edge that the opacity makes.
    c.shade(Path::box(0, top - 6, c.width(), h + 6), [&](double x, double y) {
        double patch = clouds(x / 46, y / 17, 4, seed), blades = noise(x * 1.3, y * 0.7, seed + 9),
               deep = (y - top) / h;
        // Swells of the ground, lit from the upper left.
        double swell = noise(x / 95 + 0.1, y / 34 + 0.2, seed + 3) - noise(x / 95, y / 34, seed + 3);
        Colour grass = mix(p.groundShade, p.ground, clamp01(0.6 + patch * 0.75 - deep * 0.12));
        // Slopes towards the light take the sun's colour, the others that of leaves, so even the
        // shade stays green where the leaves are.
        grass = swell > 0 ? mix(grass, p.sun, swell * 0.8) : mix(grass, p.leaf, -swell * 1.2);
        grass = blades > 0 ? lighter(grass, blades * 0.09) : darker(grass, -blades * 0.09);
        // The far edge pales into mist, as the feet of the hills do.
        grass = mix(p.mist, grass, smooth(-0.02, 0.3, deep + patch * 0.06));
        return grass.alpha(float(smooth(top - 6, top + 4, y + patch * 6)));
    });
    // Tufts, larger towards the viewer.
    Random random(seed);
    // One tuft for every 260 units of area: 400 by 130 gives 200.
    for (int i = 0; i < int(c.width() * h / 260); i++) {
        // The root crowds the tufts towards the viewer, and the lerp keeps the top 0.14 free,
        // where the ground is still misty.
        double t = std::sqrt(random.unit()), x = random.between(0, c.width()), y = top + h * lerp(0.14, 1, t),
               size = 1.2 + 3 * t;
        Colour blade = (random.chance(0.5) ? lighter(p.ground, 0.22) : darker(p.groundShade, 0.15))
                           .alpha(float(0.25 + 0.45 * t));
        for (double lean : {-0.5, 0.1, 0.6})
            c.stroke(Path().move({x, y}).line({x + lean * size, y - size}), 0.35 + 0.3 * t, blade);
        // About one tuft in 29 carries a blossom.
        if (random.chance(0.035)) c.fill(Path::circle(x, y - size, 0.5 + t * 0.7), lighter(p.bloom, 0.35));
    }
}

// A flat road keeps its width all along and gets no grass over its edges; otherwise it narrows
// upwards as into the distance.
void road(Canvas& c, const Palette& p, const std::vector<Point>& points, double wide, uint32_t seed,
          bool flat) {
    Colour sand = mix(p.foot, p.skyLow, 0.45);
    Random random(seed);
    // Finer steps than the corners give, each as wide as its distance makes it.
    std::vector<Point> way;
    std::vector<double> widths, verge;
    for (size_t i = 0; i + 1 < points.size(); i++)
        for (int k = 0; k < 8; k++) {
            // Beyond either end the outermost point is repeated, since the curve needs a neighbour
            // on both sides.
            auto at = [&](int n) {
                return points[size_t(std::clamp(int(i) + n, 0, int(points.size()) - 1))];
            };
            double t = k / 8.0, t2 = t * t, t3 = t2 * t;
            // A Catmull-Rom curve: at t = 0 it gives the point itself, so the road passes through
            // its corners instead of cutting them.
            Point q = (at(0) * 2 + (at(1) - at(-1)) * t + (at(-1) * 2 - at(0) * 5 + at(1) * 4 - at(2)) * t2 +
                       (at(0) * 3 - at(1) * 3 + at(2) - at(-1)) * t3) *
                      0.5;
            way.push_back(q);
            // Halfway down the canvas the road has 0.12 + 0.475, about 0.6 of its full width; at
            // the top 0.12 remains. Noise makes the sides uneven.
            widths.push_back(wide * (flat ? 1 : clamp01(0.12 + 0.95 * q.y / c.height())) *
                             (1 + 0.1 * noise(double(way.size()) * 0.4, 0, seed)));
            verge.push_back(widths.back() * 1.1 + 1.2);
        }
    // The verge goes under the sand and shows as a rim on both sides.
    c.layer(0.94, [&] {
        brush(c, way, verge, mix(darker(p.groundShade, 0.1), sand, 0.35));
        brush(c, way, widths, sand);
        // From here on paint stays on the road already in the layer, so ruts and pebbles can't
        // spill onto the meadow.
        cairo_set_operator(c.cairo(), CAIRO_OPERATOR_ATOP);
        for (double side : {-0.27, 0.27}) { // ruts
            std::vector<Point> rut;
            std::vector<double> thin;
            for (size_t i = 0; i < way.size(); i++) {
                // The direction is taken from the point before to the one after, which keeps the
                // ruts smooth in bends. Turned by a right angle, it leads 0.27 of the width to
                // either side.
                Point along = way[std::min(i + 1, way.size() - 1)] - way[i > 0 ? i - 1 : 0];
                // The lower bound prevents a division by zero where neighbouring points coincide.
                double length = std::max(1e-6, std::hypot(along.x, along.y)), off = side * widths[i] / length;
                rut.push_back({way[i].x - along.y * off, way[i].y + along.x * off});
                thin.push_back(widths[i] * 0.16);
            }
            brush(c, rut, thin, darker(sand, 0.35).alpha(0.28f));
        }
        for (size_t i = 0; i < way.size() * 9; i++) {
            size_t k = size_t(random.below(int(way.size())));
            double w = widths[k];
            c.fill(Path::ellipse(way[k].x + random.between(-0.7, 0.7) * w,
                                 way[k].y + random.between(-0.5, 0.5) * w, w * random.between(0.04, 0.14),
                                 w * random.between(0.02, 0.05)),
                   (random.chance(0.5) ? lighter(sand, 0.3) : darker(sand, 0.25)).alpha(0.4f));
        }
    });
    if (flat) return;

    // Grass grows over its edges.
    for (size_t i = 0; i < way.size() * 20; i++) {
        // One less than the number of points, because k + 1 is used as well.
        size_t k = size_t(random.below(int(way.size()) - 1));
        double t = random.unit(), w = lerp(widths[k], widths[k + 1], t),
               size = w * random.between(0.05, 0.12);
        Point along = way[k + 1] - way[k], at = way[k] + along * t;
        // Half the width is the edge of the sand, so tufts at 0.49 to 0.6 straddle it.
        double length = std::max(1e-6, std::hypot(along.x, along.y)),
               off = (random.chance(0.5) ? 1 : -1) * w * random.between(0.49, 0.6) / length;
        at = {at.x - along.y * off, at.y + along.x * off};
        c.fill(Path::ellipse(at.x, at.y, size * 1.3, size * 0.6),
               mix(p.ground, p.groundShade, random.unit()).alpha(0.6f));
        for (double lean : {-0.7, 0.0, 0.7})
            c.stroke(Path().move(at).line({at.x + lean * size, at.y - size}), w * 0.02 + 0.2,
                     mix(p.groundShade, p.leaf, random.between(0, 0.35)).alpha(0.8f));
    }
}

void water(Canvas& c, const Palette& p, const Path& shape, uint32_t seed) {
    Colour deep = mix(Colour(0x2f7f8c), p.skyTop, 0.15), bright = mix(p.skyTop, p.skyLow, 0.45);
    // Must come before the water, which covers the inside and leaves just the rim outside the
    // shape.
    c.glow(shape, 2.5, mix(p.foot, p.groundShade, 0.4).alpha(0.9f), 2.5); // the wet shore
    c.shade(shape, [&](double x, double y) {
        // Much finer down than across, so that reflections and ripples lie level.
        double sky = clouds(x * 0.012, y * 0.05, 3, seed), ripple = clouds(x * 0.05, y * 0.5, 2, seed + 4);
        Colour colour = mix(deep, bright, 0.5 + sky * 0.9 + ripple * 0.16);
        // Glints of the sun, on the crests of the ripples alone.
        return mix(colour, p.sun, 0.6 * smooth(0.42, 0.62, ripple + sky * 0.3));
    });
    c.innerGlow(shape, 5, darker(deep, 0.25).alpha(0.55f));
    c.stroke(shape, 0.7, lighter(bright, 0.5).alpha(0.7f));
}

// Tints what draw paints without touching the background: it goes into a layer of its own, and the
// light is then laid just where that layer holds paint. So draw has to run first. In spring the
// light has no opacity and changes nothing.
void inLight(Canvas& c, const Palette& p, const std::function<void()>& draw) {
    c.layer(1, [&] {
        draw();
        cairo_set_operator(c.cairo(), CAIRO_OPERATOR_ATOP);
        c.fill(Path::box(0, 0, c.width(), c.height()), p.air);
    });
}

void mist(Canvas& c, const Palette& p, double y, double high, double strength, uint32_t seed) {
    c.shade(Path::box(0, y - high, c.width(), high * 2), [&](double px, double py) {
        // Measured by the height of the band, so a thicker one has larger wisps, drawn out
        // sideways.
        double drift = clouds(px / high * 0.5, py / high * 1.6, 4, seed);
        // Thickest along y and thinning upwards and downwards; the drift bends that middle line,
        // or the mist would be a straight stripe.
        double thick = smooth(1, 0, std::abs((py - y) / high + drift * 0.9));
        // The strength sets the opacity of the thickest part, and the drift thins it in places.
        return p.mist.alpha(float(thick * strength * clamp01(0.75 + drift)));
    });
}
