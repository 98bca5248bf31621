/*
 * Paints a map from one height field. map() fixes a Land from the size, the word "inland" and a
 * random seed, colours the canvas by height, then lays rivers, roads, hills with woods, and edge
 * clouds over it in that order. Colouring, rivers and woods ask the same Land, so they agree about
 * where the coast runs. Rivers, woods and clouds draw in turn from the order's one random
 * sequence, so an added draw changes what follows it.
 */
#include "sample/art/Order.h"
#include "sample/art/Trees.h"

namespace {

/** The lie of a mapped land; everything on the map follows from it. */
struct Land {
    double w, h;
    bool inland;
    uint32_t seed;

    /** Below 0.2 lies the sea. */
    double height(double x, double y) const {
        // Both are 0 in the middle and 1 at the edges, and their cubes keep the middle nearly
        // level. The base is 0.62 there, -0.13 halfway down a side and -0.75 in a corner, which
        // puts the sea around the land.
        double dx = std::abs(x / w - 0.5) * 2, dy = std::abs(y / h - 0.5) * 2;
        double shore = inland ? 0.9 : 0.62 - dx * dx * dx * 0.75 - dy * dy * dy * 0.62;
        return shore + clouds(x * 0.006, y * 0.008, 5, seed) * 1.05;
    }
    // The north is cold, the west dry.
    double drift(double x, double y) const { return clouds(x * 0.004, y * 0.004, 3, seed + 5) * 0.35; }
    // The limits run from high to low, so cold grows towards the top. The drift bends the border:
    // at y/h = 0.35 a drift of -0.1 gives 0.25, midway between them.
    double cold(double x, double y) const { return smooth(0.3, 0.2, y / h + drift(x, y)); }
    double dry(double x, double y) const { return smooth(0.33, 0.23, x / w + drift(x, y)); }
};

/** Sea with rows of scales, the old sign for waves. */
Colour seaAt(double x, double y, double height) {
    double depth = smooth(0.2, -0.5, height), row = std::floor(y / 6), sx = (x + (int(row) & 1) * 7) / 14;
    // Distance to the nearest scale's centre on the row's lower edge; odd rows are shifted by half
    // a scale. At (7, 18.9) the row is 3, sx is 1 and bow is 5.1, which leaves 1.7 after 3.4, so a
    // line runs there.
    double bow = std::hypot((sx - std::round(sx)) * 14, y - row * 6 - 6);
    double line = std::abs(std::fmod(bow, 3.4) - 1.7) < 0.35 ? 0.12 * depth : 0;
    return mix(lighter(mix(Colour(0x8fc2bd), Colour(0x2f6f8c), depth), line), Colour(0xf4ead0),
               smooth(0.15, 0.2, height) * 0.75);
}

Colour groundAt(const Land& land, double x, double y, double height) {
    double patch = clamp01(0.5 + clouds(x * 0.03, y * 0.05, 4, land.seed + 2));
    Colour meadow = mix(Colour(0xbac883), Colour(0x7fa566), patch),
           sand = mix(Colour(0xe3c688), Colour(0xc79a5c), patch),
           snow = mix(Colour(0xe9eef0), Colour(0xb9cad8), patch);
    // Snow is mixed in last and covers sand where a place is both cold and dry; hillsAndWoods()
    // gives cold the same precedence.
    Colour ground = mix(mix(meadow, sand, land.dry(x, y)), snow, land.cold(x, y));
    return darker(mix(Colour(0xd8bd84), ground, smooth(0.2, 0.3, height)), 0.35 * smooth(0.215, 0.2, height));
}

/** Rivers find their way down to the sea, or end in a lake. */
void rivers(Order& o, const Land& land, int count) {
    const Colour water = 0x6fb0b4;
    for (int i = 0; i < count; i++) {
        Point at{o.w * o.random.between(0.3, 0.7), o.h * o.random.between(0.25, 0.7)};
        std::vector<Point> way{at};
        std::vector<double> wide{0.8};
        // Ends at 0.16, a little below the sea's 0.2, so that the mouth reaches into the water.
        for (int k = 0; k < 60 && land.height(at.x, at.y) > 0.16; k++) {
            Point slope{land.height(at.x + 8, at.y) - land.height(at.x - 8, at.y),
                        land.height(at.x, at.y + 8) - land.height(at.x, at.y - 8)};
            double steep = std::hypot(slope.x, slope.y) + 1e-6;
            Point next = at - slope * (9 / steep) + Point{o.random.between(-2, 2), o.random.between(-2, 2)};
            // A step that would climb ends the river in a lake; the way so far is still drawn if
            // it has more than 4 points.
            if (land.height(next.x, next.y) > land.height(at.x, at.y)) {
                o.canvas.fill(Path::ellipse(at.x, at.y, 10, 5.5), water);
                break;
            }
            way.push_back(at = next);
            wide.push_back(std::min(4.0, 0.8 + 0.12 * k));
        }
        if (way.size() > 4) brush(o.canvas, way, wide, water);
    }
}

/** Hills and woods, drawn from north to south. */
void hillsAndWoods(Order& o, const Land& land) {
    const Palette &green = palette("spring"), &sand = palette("desert"), &snow = palette("snow");
    std::vector<Point> places;
    for (int i = 0; i < int(o.w * o.h / 520); i++)
        places.push_back({o.random.between(0, o.w), o.random.between(0, o.h)});
    // Things further down must be drawn later, because they overlap those behind them.
    std::sort(places.begin(), places.end(), [](Point a, Point b) { return a.y < b.y; });
    for (Point at : places) {
        if (land.height(at.x, at.y) < 0.34) continue;
        bool cold = land.cold(at.x, at.y) > 0.6, dry = !cold && land.dry(at.x, at.y) > 0.6;
        const Palette& p = cold ? snow : dry ? sand : green;
        if (clouds(at.x * 0.009, at.y * 0.011, 3, land.seed + 13) > 0.06) {
            if (o.random.chance(0.42))
                peak(o.canvas, p, at.x, at.y + 12, o.random.between(34, 62), o.random.between(24, 48), 0.95,
                     o.random.next());
        } else if (clouds(at.x * 0.02, at.y * 0.02, 2, land.seed + 17) > 0.12) {
            if (!dry && o.random.chance(0.3))
                pine(o.canvas, p, at.x, at.y, o.random.between(12, 17), o.random);
            else
                bush(o.canvas, p, at.x, at.y, o.random.between(6, 11), o.random);
        }
    }
}

/** A map on silk: land and sea with small hills and woods, as old charts show them; "inland" without a sea.
 */
void map(Order& o) {
    Canvas& c = o.canvas;
    double w = o.w, h = o.h;
    const Land land{w, h, o.says("inland"), o.random.next()};
    c.shade([&](double x, double y) {
        double height = land.height(x, y),
               thread = (noise(x * 2.2, y * 0.25, 7) + noise(x * 0.25, y * 2.2, 8)) * 0.025;
        Colour colour = height < 0.2 ? seaAt(x, y, height) : groundAt(land, x, y, height);
        return thread > 0 ? lighter(colour, thread) : darker(colour, -thread);
    });
    rivers(o, land, land.inland ? 3 : 5);
    // Roads take their seed from i and nothing from o.random, so asking for them leaves the woods
    // and clouds as they were.
    if (o.says("roads"))
        for (int i = 0; i < 4; i++)
            road(c, palette("spring"),
                 {{-10, h * (0.2 + i * 0.2)},
                  {w * 0.3, h * (0.3 + 0.12 * i)},
                  {w * 0.52, h * (0.18 + 0.22 * i)},
                  {w * 0.75, h * (0.3 + 0.13 * i)},
                  {w + 10, h * (0.12 + 0.22 * i)}},
                 5, uint32_t(i), true);
    hillsAndWoods(o, land);
    // Clouds gather along the edges.
    for (int i = 0; i < int(w / 22); i++) {
        double along = o.random.unit(), near = o.random.between(-10, 18);
        bool far = o.random.chance(0.5);
        // Odd clouds lie along the top or bottom, even ones along the sides, from 10 outside the
        // picture to 18 inside.
        Point at = i % 2 ? Point{along * w, far ? h - near : near} : Point{far ? w - near : near, along * h};
        c.glow(Path::ellipse(at.x, at.y, o.random.between(22, 46), o.random.between(6, 12)), 9,
               Colour(0xfbf4e2, 0.75f));
    }
}

} // namespace

void addMaps(Painters& painters) { painters["map"] = map; }
