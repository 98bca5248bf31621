/*
 * Draws pines, blossom trees, willows, bamboo and bushes out of many small strokes and shapes. The
 * first three start with a shared trunk, whose seven points from root to tip tell them where
 * branches may grow; bamboo builds its own stalks, and a bush is only leaves. What is painted
 * later covers what came before, so the order runs from bark to foliage and from dark to light.
 * Upwards means a smaller y, and chance comes from the caller's generator, so another draw changes
 * whatever is drawn after it.
 */
#include "sample/art/Trees.h"

using namespace pigment;

// Needs at least one width; if there are fewer widths than points, the last one serves for the
// rest.
void brush(Canvas& c, const std::vector<Point>& points, const std::vector<double>& widths,
           const Colour& colour) {
    // Both edges of the line, then one shape through them.
    std::vector<Point> left, right;
    int n = int(points.size());
    for (int i = 0; i < n; i++) {
        // The direction at a point is taken from its neighbours on both sides, at the ends from
        // the only one, so the edges turn smoothly through bends.
        Point along = points[std::min(i + 1, n - 1)] - points[std::max(i - 1, 0)];
        // The lower limit keeps points that coincide, or a single point, from dividing by zero.
        double length = std::max(1e-6, std::hypot(along.x, along.y)),
               half = widths[std::min<size_t>(i, widths.size() - 1)] / 2;
        Point aside{-along.y / length * half, along.x / length * half};
        left.push_back(points[i] + aside);
        right.push_back(points[i] - aside);
    }
    // The right edge is added backwards, so that the outline goes up one side and down the other
    // without crossing itself.
    left.insert(left.end(), right.rbegin(), right.rend());
    c.fill(Path::through(left, true), colour);
}

namespace {

/** A trunk that sways as it rises; gives its points from root to tip. */
std::vector<Point> trunk(Canvas& c, double x, double y, double high, double sway, double thick,
                         const Colour& bark, Random& random) {
    std::vector<Point> points;
    std::vector<double> widths;
    double lean = random.between(-1, 1) * sway;
    for (int i = 0; i <= 6; i++) {
        double t = i / 6.0;
        // The swaying term is multiplied by `t`, so the root stays exactly on (x, y) and the trunk
        // swings more the higher it gets.
        points.push_back(
            {x + lean * high * t + std::sin(t * 5 + lean * 9) * high * sway * 0.35 * t, y - high * t});
        widths.push_back(thick * (1.25 - t));
    }
    brush(c, points, widths, bark);
    for (size_t i = 0; i + 1 < points.size(); i++) {
        Point a = points[i], b = points[i + 1];
        // A lighter stripe left of the middle makes the trunk look round.
        c.stroke(Path().move({a.x - widths[i] * 0.15, a.y}).line({b.x - widths[i + 1] * 0.15, b.y}),
                 widths[i] * 0.22, lighter(bark, 0.35).alpha(0.6));
    }
    // Scales of the bark.
    for (int i = 0; i < int(thick * 7); i++) {
        // Stopping at 0.8 leaves the tip bare and keeps `k` at 4 or less, so `points[k + 1]`
        // exists.
        double t = random.unit() * 0.8;
        size_t k = size_t(t * 6);
        Point at = points[k] + (points[k + 1] - points[k]) * (t * 6 - double(k));
        double side = random.between(-0.42, 0.42) * widths[k], size = thick * random.between(0.08, 0.16);
        c.stroke(Path::arc(at.x + side, at.y, size, 20, 160), thick * 0.035, darker(bark, 0.55).alpha(0.8));
    }
    return points;
}

/** A flat cushion of needles, dark below and light on top. */
void cushion(Canvas& c, const Palette& p, double x, double y, double wide, Random& random) {
    // The parts are at most 33 wide, so they are never divided again: one of 60 becomes five of 24
    // to 30. The outer ones are painted first and the raised middle one last, over the others.
    if (wide > 34) { // a near one consists of several
        for (double t : {-1.0, 1.0, -0.55, 0.6, 0.05})
            cushion(c, p, x + t * wide * 0.32,
                    y - (1 - t * t) * wide * 0.07 + wide * random.between(-0.03, 0.03),
                    std::min(33.0, wide * random.between(0.4, 0.5)), random);
        return;
    }
    double high = wide * 0.34;
    c.fill(Path::ellipse(x, y, wide / 2, high * 0.45), darker(p.leaf, 0.55).alpha(0.85));
    int needles = std::clamp(int(wide * 2.2), 12, 90);
    for (int layer = 0; layer < 3; layer++)
        for (int i = 0; i < needles; i++) {
            // Each layer starts higher than the one before and is lighter. The needles' roots draw
            // together towards the ends, and `fan` tilts them outwards there, which rounds the
            // cushion.
            double t = random.between(-1, 1), root = x + t * wide * 0.46,
                   base = y + high * (0.25 - layer * 0.2) * (1 - t * t * 0.5);
            double length = high * random.between(0.45, 0.75), fan = t * 0.9 + random.between(-0.35, 0.35);
            Colour needle =
                mix(darker(p.leaf, 0.45), lighter(p.leaf, 0.3), layer * 0.45 + random.between(-0.1, 0.15));
            c.stroke(Path()
                         .move({root, base})
                         .line({root + std::sin(fan) * length, base - std::cos(fan) * length}),
                     std::max(0.4, wide * 0.014), needle);
        }
}

} // namespace

void pine(Canvas& c, const Palette& p, double x, double y, double high, Random& random) {
    Colour bark = mix(Colour(0x4a2e20), p.line, 0.35);
    std::vector<Point> points = trunk(c, x, y, high * 0.86, 0.16, high * 0.07, bark, random);
    // Branches go from the bottom up, left and right in turn, and their cushions shrink from about
    // 0.58 to 0.3 of the height. The last sits straight on the tip, as its side is 0.
    for (int i = 2; i <= 6; i++) {
        double wide = high * (0.72 - i * 0.07) * random.between(0.85, 1.15),
               side = (i % 2 ? 1 : -1) * (i == 6 ? 0 : 1);
        Point root = points[i], tip{root.x + side * wide * 0.45, root.y - high * 0.03};
        brush(c, {root, {(root.x + tip.x) / 2, root.y + high * 0.01}, tip},
              {high * 0.025, high * 0.018, high * 0.008}, bark);
        cushion(c, p, root.x + side * wide * 0.34, root.y - high * 0.04, wide, random);
    }
}

void blossomTree(Canvas& c, const Palette& p, double x, double y, double high, Random& random) {
    Colour bark = mix(Colour(0x3a2420), p.line, 0.3);
    std::vector<Point> points = trunk(c, x, y, high * 0.7, 0.22, high * 0.075, bark, random);
    // The ends of all branches are gathered first, so that no branch is painted over the petals.
    std::vector<Point> crowns;
    for (int i = 2; i <= 6; i++)
        for (double side : {-1.0, 1.0}) {
            Point root = points[i], tip{root.x + side * high * random.between(0.14, 0.4) * (1.1 - i * 0.08),
                                        root.y - high * random.between(0.08, 0.24)};
            brush(c, {root, {(root.x * 0.4 + tip.x * 0.6), root.y - high * 0.02}, tip},
                  {high * 0.028, high * 0.018, high * 0.007}, bark);
            crowns.push_back(tip);
        }
    // Near trees have more petals, not larger ones.
    double size = std::min(high, 80.0);
    // Up to a height of 80 a crown gets 26 petals in each layer; at 160 it is 26 * 2^1.6, so 78,
    // while their size stays that of a tree of 80.
    int petals = int(26 * std::pow(high / size, 1.6));
    for (int layer = 0; layer < 3; layer++)
        for (Point crown : crowns)
            for (int i = 0; i < petals; i++) {
                // The square root spreads the petals evenly over the crown; without it they would
                // crowd in the middle.
                double a = random.between(0, 2 * M_PI), r = high * 0.15 * std::sqrt(random.unit());
                Colour petal = mix(darker(p.bloom, 0.28), mix(p.bloom, p.sun, 0.6),
                                   layer * 0.4 + random.between(0, 0.25));
                c.fill(Path::circle(crown.x + std::cos(a) * r * 1.25,
                                    crown.y + std::sin(a) * r * 0.8 - layer * high * 0.015,
                                    size * random.between(0.009, 0.02)),
                       petal.alpha(0.9));
            }
}

void willow(Canvas& c, const Palette& p, double x, double y, double high, Random& random) {
    std::vector<Point> points =
        trunk(c, x, y, high * 0.75, 0.14, high * 0.07, mix(Colour(0x4d3a26), p.line, 0.3), random);
    for (int i = 0; i < 70; i++) {
        // Twigs start only from the upper half of the trunk, points 3 to 6.
        Point root = points[3 + random.below(4)];
        double side = random.between(-1, 1), reach = high * 0.38 * side,
               drop = high * random.between(0.3, 0.68);
        // Twigs that reach less far arch higher: 0.12 of the height in the middle, 0.048 at the
        // widest.
        Point shoulder{root.x + reach * 0.7, root.y - high * 0.12 * (1 - std::abs(side) * 0.6)};
        Path twig = Path::through({root,
                                   shoulder,
                                   {root.x + reach, shoulder.y + drop * 0.45},
                                   {root.x + reach * 1.04, shoulder.y + drop}});
        c.stroke(twig, high * 0.008,
                 mix(darker(p.leaf, 0.3), lighter(mix(p.leaf, Colour(0xc9d36a), 0.5), 0.25), random.unit())
                     .alpha(0.85));
    }
}

void bamboo(Canvas& c, const Palette& p, double x, double y, double high, Random& random) {
    for (int stalk = 0; stalk < 4; stalk++) {
        double sx = x + (stalk - 1.5) * high * 0.07, tall = high * random.between(0.75, 1),
               lean = random.between(-0.08, 0.08);
        Colour green =
            mix(darker(p.leaf, 0.3), lighter(mix(p.leaf, Colour(0xa9b86a), 0.4), 0.15), random.unit());
        for (int joint = 0; joint < 8; joint++) {
            // Each piece ends a little before the next begins, and this gap shows as the joint.
            // The lean grows with the square of the height, so stalks stand upright at the foot
            // and bend at the top.
            double a = joint / 8.0, b = (joint + 0.92) / 8.0;
            c.stroke(Path()
                         .move({sx + lean * tall * a * a, y - tall * a})
                         .line({sx + lean * tall * b * b, y - tall * b}),
                     high * 0.022 * (1.2 - a), green);
        }
        for (int leaf = 0; leaf < 22; leaf++) {
            double t = random.between(0.35, 1.02),
                   angle = random.between(0.25, 1.3) * (random.chance(0.5) ? 1 : -1),
                   length = high * random.between(0.07, 0.13);
            // Uses the same curve as the joints, or the leaves would float beside the stalk.
            Point root{sx + lean * tall * t * t, y - tall * t},
                tip{root.x + std::sin(angle) * length, root.y + std::cos(angle) * length};
            brush(c, {root, {(root.x + tip.x) / 2, (root.y + tip.y) / 2}, tip}, {0.1, high * 0.02, 0.1},
                  mix(darker(green, 0.2), lighter(green, 0.15), random.unit()));
        }
    }
}

void bush(Canvas& c, const Palette& p, double x, double y, double wide, Random& random) {
    for (int layer = 0; layer < 3; layer++)
        for (int i = 0; i < 14; i++) {
            // Leaves at the sides can't go as high as those in the middle, which gives the bush
            // its dome.
            double t = random.between(-1, 1), up = random.unit() * (1 - t * t);
            Colour leaf = mix(darker(p.leaf, 0.5), lighter(p.leaf, 0.25), layer * 0.4 + up * 0.3);
            c.fill(Path::circle(x + t * wide * 0.42, y - up * wide * 0.4 - layer * wide * 0.03,
                                wide * random.between(0.06, 0.11)),
                   leaf);
        }
}
