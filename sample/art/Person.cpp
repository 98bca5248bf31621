/*
 * Paints a person in layers on a canvas, as head and shoulders or as a whole figure. Both entry
 * points hand their clothes as a callback to `withHead`, which works from back to front: the
 * carried thing, the hair behind, the clothes, a shadow under the chin, then face, beard and front
 * hair. Later layers cover the rough ends of earlier ones, so the order of calls is part of the
 * drawing. Coordinates start at the middle of the face and y grows downwards, so a smaller y is
 * higher. The caller's `Random` runs through hair and beard; adding or dropping a draw shifts the
 * values that later steps get.
 */
#include "sample/art/Person.h"
#include "sample/art/Things.h"
#include "sample/art/Trees.h"

#include <map>

using namespace pigment;

namespace {

const Colour line{0x241512};

/** A painted part: its colour, a little light from the upper left, and a fine line around it. */
void part(Canvas& c, const Path& shape, const Colour& colour, double soft = 4, double outline = 0.55) {
    // The shadow and light tones are derived from the one colour, so callers choose just the base.
    // The shadow leans towards a dark purple.
    Material m{mix(colour, Colour(0x2a1630), 0.42), colour, lighter(colour, 0.3), 0, 0, 0, 0.7};
    c.relief(shape, m, soft);
    // Stroked after the relief so the line lies on top of it; an `outline` of 0 or less leaves it
    // out.
    if (outline > 0) c.stroke(shape, outline, line.alpha(0.85));
}

/** Where a point of the face comes to lie when the head turns a little towards the viewer's left. */
Point turned(double x, double y) {
    // The face is treated as an upright cylinder of radius 14.6: x becomes an angle, the turn is
    // added, and the sine brings it back. So x = 0 moves to about -2.9, 6.1 to 3.3 and -6.1 to
    // -8.6, which leaves the far left side narrower than the right. The clamp keeps `asin` in its
    // domain, since a ratio beyond 1 would give NaN.
    constexpr double round = 14.6, turn = -0.2;
    return {round * std::sin(std::asin(std::clamp(x / round, -1.0, 1.0)) + turn), y};
}

Path faceShape(const Person& p) {
    // `chin` is the y of the lowest point, and the jaw points are placed relative to both values,
    // so changing one keeps the outline in proportion.
    double jaw = p.woman ? 8.6 : 10.2, chin = p.woman ? 18 : 19;
    std::vector<Point> outline = {{-12.6, -6},     {-12.4, 2},
                                  {-jaw - 1, 9.5}, {-jaw * 0.5, chin - 2.6},
                                  {0, chin},       {jaw * 0.5, chin - 2.2},
                                  {jaw + 0.6, 10}, {12.6, 2},
                                  {12.8, -6},      {9, -16},
                                  {0, -19},        {-9, -16}};
    // The outline does not go through `turned`. Its lower part is slid to the left instead, by up
    // to 2.1 at the chin, so that it agrees with the turned mouth and nose.
    for (Point& q : outline) q.x -= 2.1 * smooth(0, chin, q.y);
    return Path::through(outline, true);
}

// Draws one eye, with `side` -1 for the left of the picture and 1 for the right. The closed moods
// end early with a single stroke; the open eye is built up as white, clipped iris, then lids over
// the edges.
void eye(Canvas& c, const Person& p, double side) {
    double x = side * 6.1, y = 2.8, wide = p.woman ? 3.9 : 3.8, open = p.woman ? 3.2 : 2.6;
    double tilt = p.mood == "fierce" ? 1.3 : 0.6; // the outer corner stands higher
    // Offsets count from the middle of the eye, with positive `dx` pointing to the outer corner on
    // both sides: for `side` -1, `dx` 1 gives x = -7.1. Mirroring comes before `turned`, so both
    // eyes share one description and still get their different widths.
    auto at = [&](double dx, double dy) { return turned(x + side * dx, y + dy); };
    Point inner = at(-wide, 0.8 + tilt * 0.3), outer = at(wide, -tilt);
    if (p.mood == "closed" || p.mood == "smile") {
        // A negative bow lifts the middle of the stroke into an arch for a smile; a positive one
        // lets it sag like a lowered lid.
        double bow = p.mood == "smile" ? -2.4 : 2;
        brush(c, {inner, at(0, bow * 0.7), outer, at(wide + 1, -tilt - 0.8)}, {0.4, 1.3, 0.8, 0.1}, line);
        return;
    }
    // Narrowed before the outline is built, because the white and the lid strokes are all measured
    // from `open`.
    if (p.mood == "fierce") open *= 0.82;
    Path white;
    // Goes from the inner corner over the top to the outer one and back underneath. The upper
    // control points lie further out than the lower ones, so the upper lid is the more arched.
    white.move(inner).curve(at(-wide * 0.6, -open * 1.25), at(wide * 0.5, -open * 1.4), outer);
    white.curve(at(wide * 0.6, open * 0.95), at(-wide * 0.3, open * 1.05), inner).close();
    c.fill(white, Paint::down(y - open, y + open, {{0, 0xcdbfb6}, {0.5, 0xfffaf2}}));
    // Clipping to the white lets the lids cut off the iris, however narrow the eye is.
    c.inside(white, [&] {
        Point iris = at(-0.2, -0.35);
        double r = p.woman ? 2.5 : 2.15;
        c.fill(Path::ellipse(iris.x, iris.y, r * 0.94, r * 1.12),
               Paint::down(iris.y - r, iris.y + r,
                           {{0, darker(p.eyes, 0.75)}, {0.55, p.eyes}, {1, lighter(p.eyes, 0.45)}}));
        c.fill(Path::circle(iris.x, iris.y, r * 0.42), line);
        // The two lights are set off from the iris in plain picture coordinates, not through `at`,
        // so they are not mirrored and both eyes catch the light on the same side.
        c.fill(Path::circle(iris.x - 0.8, iris.y - r * 0.45, 0.75), Colour(0xffffff));
        c.fill(Path::circle(iris.x + 0.8, iris.y + r * 0.5, 0.4), Colour(0xffffff, 0.7f));
    });
    // Painted after the white and iris to hide the clipped edge. The lash line thickens outwards
    // and runs 1.2 past the corner, rising as it tapers.
    brush(c,
          {inner, at(-wide * 0.45, -open * 0.86), at(wide * 0.35, -open * 0.98), outer,
           at(wide + 1.2, -tilt - 1)},
          {0.3, 1.05, 1.35, 1.1, 0.1}, line);
    brush(c, {at(-wide * 0.4, -open * 1.35), at(wide * 0.4, -open * 1.45), at(wide, -tilt - 1.5)},
          {0.1, 0.35, 0.1}, line.alpha(0.6));
    // The lower lid is marked mainly on its outer half; the inner part stays open.
    brush(c, {at(-wide * 0.1, open * 0.78), at(wide * 0.75, open * 0.4)}, {0.1, 0.45}, line.alpha(0.55));
}

void mouth(Canvas& c, const Person& p) {
    // `curl` moves the corners of the mouth, and positive is down. With y = 12.9 a smile puts them
    // at 11.7 and a fierce mouth at 13.5, while the middle of the parting line stays at 13.
    double curl = p.mood == "fierce"  ? 0.6
                  : p.mood == "smile" ? -1.2
                                      : -0.45,
           wide = p.woman ? 2.7 : 3.4, y = 12.9;
    Colour lip = p.woman ? Colour(0xc93a35) : mix(p.skin, Colour(0xa04a38), 0.55);
    // A woman gets a filled shape with a light on it; otherwise a short shade beneath the mouth
    // suggests the lower lip.
    if (p.woman) {
        c.fill(Path::through({turned(-wide, y + curl), turned(-0.9, y - 0.9), turned(0, y - 0.5),
                              turned(0.9, y - 0.9), turned(wide, y + curl), turned(1.2, y + 1.5),
                              turned(-1.2, y + 1.5)},
                             true),
               lip);
        c.fill(Path::ellipse(turned(0, y).x, y + 0.8, 0.9, 0.3), Colour(0xffc9bd, 0.8f));
    } else
        brush(c, {turned(-1.2, y + 2.1), turned(1.2, y + 2.1)}, {0.2, 0.5, 0.2}, lip.alpha(0.7));
    // The parting line goes on last, over the filled lips, and carries the mood for both kinds of
    // mouth.
    brush(c, {turned(-wide, y + curl), turned(0, y + 0.1), turned(wide, y + curl)}, {0.2, 0.6, 0.2},
          mix(lip, line, 0.6));
}

void face(Canvas& c, const Person& p) {
    Path shape = faceShape(p);
    Colour warm = mix(p.skin, Colour(0xb4523a), 0.5);
    // The ear on the right, the side that the turn brings into view. It is painted before the
    // face, whose fill covers its inner part; the left one is not drawn.
    part(c, Path::ellipse(12.2, 3, 2.2, 3.8), mix(p.skin, warm, 0.3), 2);
    c.fill(shape, Paint::linear({-10, -14}, {12, 16},
                                {{0, lighter(p.skin, 0.25)}, {0.6, p.skin}, {1, mix(p.skin, warm, 0.45)}}));
    // Shadows and blush are soft and would spill over the outline, so they are clipped to the
    // face. The contour follows afterwards and stays crisp.
    c.inside(shape, [&] {
        if (p.style != "bald") // the shadow of the hair
            c.glow(Path::ellipse(0, -15, 15, 6), 2.2, warm.alpha(0.55f));
        c.glow(Path::ellipse(13, 11, 3, 9), 2.4, warm.alpha(0.5f));
        for (double side : {-1.0, 1.0})
            c.glow(Path::ellipse(turned(side * 8, 0).x, 8.2, 2.5, 1.4), 1.5,
                   Colour(0xea6a58, p.woman ? 0.42f : 0.2f));
    });
    c.stroke(shape, 0.55, mix(line, warm, 0.25));
    for (double side : {-1.0, 1.0}) eye(c, p, side);
    // Age overrides the hair colour here, as it does in `beard` and `hairColour`, each with its
    // own pale tone.
    Colour brow = p.old ? Colour(0xcfc8bd) : mix(p.hair, line, 0.4);
    // A positive frown lowers the inner end of the brow and raises the outer one. Fierce gives y =
    // -1.3 inside and about -5.1 outside; a smile makes the two nearly level, at about -3.7 and
    // -3.6.
    double frown = p.mood == "fierce" ? 1.8 : p.mood == "smile" ? -0.6 : 0.1, thick = p.woman ? 0.85 : 1.7;
    for (double side : {-1.0, 1.0})
        brush(c,
              {turned(side * 2.5, -3.1 + frown), turned(side * 7, (p.woman ? -4.7 : -5.2) + frown * 0.2),
               turned(side * 11.3, -4 - frown * 0.6)},
              {thick * 0.8, thick, 0.15}, brow);
    brush(c, {turned(-1.2, 4.4), turned(-1.9, 8), turned(-0.6, 9)}, {0.1, 0.5, 0.35}, mix(warm, line, 0.35));
    c.glow(Path::ellipse(turned(0.1, 0).x, 6.6, 0.6, 1.6), 0.5, Colour(0xffffff, 0.5f));
    mouth(c, p);
    if (p.woman)
        c.fill(Path::through({turned(0, -8.6), turned(0.9, -7), turned(0, -5.2), turned(-0.9, -7)}, true),
               Colour(0xc8342e));
}

// Builds the beard from many tapering strokes with random length and tone. Its points are
// symmetrical about x = 0 and not turned; `withHead` shifts the whole beard to meet the chin.
void beard(Canvas& c, const Person& p, Random& random) {
    if (p.beard == "none") return;
    Colour hair = p.old ? Colour(0xe6e0d6) : p.hair;
    double length = p.beard == "long" ? 26 : p.beard == "full" ? 10 : 8, wide = p.beard == "goatee" ? 3 : 9;
    for (int i = 0; i < (p.beard == "goatee" ? 14 : 46); i++) {
        // `t` runs across the chin from -1 to 1. Roots follow the jaw, from y = 17 in the middle
        // up to 10 at the sides, except for the goatee, whose roots stay level. The sides reach
        // half as far as the middle: a long beard falls about 26 at t = 0 and 13 at t = 1, before
        // the random factor.
        double t = random.between(-1, 1), root = 17 - t * t * (p.beard == "goatee" ? 0 : 7),
               reach = length * (1 - 0.5 * t * t) * random.between(0.75, 1.05);
        brush(c,
              {{t * wide, root - 1.5},
               {t * wide * 0.95 + random.between(-1, 1), root + reach * 0.5},
               {t * wide * 0.45, root + reach}},
              {1.1, 1.0, 0.1}, mix(darker(hair, 0.3), lighter(hair, 0.2), random.unit()));
    }
    // Goes with each kind of beard and is painted after the strands, so it lies over them.
    for (double side : {-1.0, 1.0}) // moustache
        brush(c, {{side * 0.6, 10.6}, {side * 3.4, 11}, {side * 5.6, 14.5}}, {1.0, 0.9, 0.1},
              darker(hair, 0.1));
}

/** Strands that fall from one curve to another. */
void strands(Canvas& c, const Path& shape, const Colour& hair, const std::vector<Point>& roots,
             const std::vector<Point>& tips, int count) {
    c.inside(shape, [&] {
        // Both ends are included, so `count` + 1 strands are drawn. `count` must be above 0, there
        // must be at least two roots, and `tips` needs as many points as `roots`.
        for (int i = 0; i <= count; i++) {
            // `t` is a position along the roots: its whole part picks the segment and `f` the
            // place within it. With three roots and a count of 26, strand 20 has t = 1.54, so it
            // lies 0.54 of the way from point 1 to point 2.
            double t = double(i) / count * (roots.size() - 1), f = t - std::floor(t);
            size_t k = std::min(size_t(t), roots.size() - 2);
            // The last strand has t = 2 in that case, which would need a point 3. `k` is held at
            // 1, and `f` is set to 1 so the strand still ends on the last point.
            if (k != size_t(t)) f = 1;
            Point a = roots[k] * (1 - f) + roots[k + 1] * f, b = tips[k] * (1 - f) + tips[k + 1] * f;
            // The middle is pushed away from x = 0 by 16% of its own x, so a midpoint at 5 moves
            // to 5.8 and the strands swell outwards on both sides.
            Point bow{(a.x + b.x) / 2 + (a.x + b.x) * 0.08, (a.y + b.y) / 2};
            // One strand in three is light and the others dark.
            brush(c, {a, bow, b}, {0.2, 0.5, 0.2},
                  (i % 3 ? darker(hair, 0.5) : lighter(hair, 0.35)).alpha(0.5));
        }
    });
}

Colour hairColour(const Person& p) { return p.old ? Colour(0xdcd6cc) : p.hair; }

/** One lock of hair, with the light along it. */
void lock(Canvas& c, const Person& p, const std::vector<Point>& points, const std::vector<double>& widths) {
    // `widths` is read by the index of the points, so it needs at least as many entries as
    // `points`, and never fewer than two.
    Colour hair = hairColour(p);
    std::vector<double> edge;
    // The same stroke is laid down first a little wider and darker, which leaves a rim that
    // separates overlapping locks.
    for (double w : widths) edge.push_back(w + 0.9);
    brush(c, points, edge, darker(hair, 0.55));
    brush(c, points, widths, hair);
    std::vector<Point> lit;
    // The light is moved to the left by 18% of the local width, 1.4 for a width of 8, to agree
    // with light from the upper left.
    for (size_t i = 0; i < points.size(); i++) lit.push_back({points[i].x - widths[i] * 0.18, points[i].y});
    // Three widths serve here whatever the number of points; they taper the light at both ends.
    brush(c, lit, {0.1, widths[1] * 0.22, 0.1}, lighter(hair, 0.32).alpha(0.75));
}

/** Long hair behind the shoulders, moved by a little wind. */
void backHair(Canvas& c, const Person& p, Random& random) {
    // A hood hides this hair for everybody, and men have it with three styles only. Leaving here
    // also skips the random draws below.
    if (p.style == "hood" || (!p.woman && p.style != "loose" && p.style != "tail" && p.style != "crown"))
        return;
    // Hair wound into buns leaves just a short fall behind the neck.
    double low = p.style == "buns" ? 22 : 54, wide = p.woman ? 19 : 17;
    for (int i = 0; i < 15; i++) {
        // 4 and 15 share no factor, so the 15 steps visit 15 different places from -1 to 1: first
        // -1, then -0.43, 0.14, 0.71, -0.86. Painting out of order keeps the overlaps from running
        // all one way.
        double t = (i * 4 % 15) / 7.0 - 1; // from the middle and the sides in turn
        lock(c, p,
             {{t * 9, -17},
              {t * wide, 2},
              {t * (wide + 1) + 1, low * 0.55},
              {t * (wide + 5) + 4, low * random.between(0.85, 1.08)}},
             {5, 8, 6.5, 0.4});
    }
}

/** Hair over the skull, combed away from `parting`, and the locks beside the face. */
void cap(Canvas& c, const Person& p, double parting) {
    Colour hair = hairColour(p);
    // A man's hairline sits 2 higher, and the shape, both side locks and the fringe are measured
    // from it.
    double brow = p.woman ? -11 : -13;
    // The outline goes over the skull from left to right and returns along the hairline, which
    // rises to its highest point at the parting. The forehead is left open.
    Path shape = Path::through({{-13.2, 2},
                                {-15, -8},
                                {-11.5, -20},
                                {0, -25.5},
                                {11.5, -20},
                                {15, -8},
                                {13.8, 3},
                                {12.2, -4},
                                {9, brow + 1.5},
                                {parting, brow - 3},
                                {-9, brow + 1.5},
                                {-12, -4}},
                               true);
    part(c, shape, hair, 4);
    strands(c, shape, hair, {{-4, -26}, {0, -26.5}, {4, -26}}, {{-14, 3}, {parting, -13}, {14, 3}}, 26);
    c.inside(shape, [&] {
        brush(c, {{-12, -9}, {-8, -17}, {0, -20}, {6, -19}}, {0.2, 2.4, 2.4, 0.2},
              lighter(hair, 0.5).alpha(0.28f));
    });
    double low = p.woman ? 27 : 17, full = p.woman ? 4.6 : 2.6;
    // The locks start at the parting and cover the lower edge of the cap. The right one ends 3
    // lower than the left, at 30 against 27 for a woman, so the two sides are not mirror images.
    lock(c, p, {{parting, brow - 4}, {-9.5, brow + 2}, {-13.8, 3}, {-13.6, low * 0.7}, {-11.5, low}},
         {1, full, full, full * 0.7, 0.2});
    lock(c, p, {{parting, brow - 4}, {9.5, brow + 1}, {14, 3}, {14.2, low * 0.75}, {12.6, low + 3}},
         {1, full, full, full * 0.7, 0.2});
    if (!p.woman) return;
    for (double side : {-1.0, 1.0}) // a thin fringe
        lock(c, p, {{parting + side, brow - 3}, {parting + side * 5, brow + 3}, {parting + side * 8.5, -2.5}},
             {1.2, 1.8, 0.1});
}

/** Hair wound into a ball. */
void knot(Canvas& c, const Person& p, double x, double y, double r) {
    // The strokes gather at the foot, spread to the full radius at the middle and close again at
    // the top, which makes the ball look round. They are not clipped.
    Colour hair = hairColour(p);
    part(c, Path::ellipse(x, y, r, r * 0.86), hair, 4);
    for (int i = -2; i <= 2; i++)
        brush(c, {{x + i * r * 0.34, y + r * 0.8}, {x + i * r * 0.5, y}, {x + i * r * 0.2, y - r * 0.75}},
              {0.2, 0.5, 0.2}, lighter(hair, 0.3).alpha(0.5));
}

/** The small gold crown that holds a topknot. */
void crown(Canvas& c, const Person& p, double size) {
    Path shape = Path::parse(
        "M-6 -24 C-7 -30 -5 -33 -3 -31 C-2 -36 2 -36 3 -31 C5 -33 7 -30 6 -24 C3 -22 -3 -22 -6 -24 Z");
    // Scaled about the foot at y = -24, so a larger crown grows upwards and stays seated on the
    // hair. The stone follows by the same measure: y = -28 at size 1, -29.8 at 1.45.
    c.piece(shape.scaled(size, size, {0, -24}), material::gold, 1.2);
    c.piece(Path::circle(0, -24 - 4 * size, 1.5), material::cinnabar, 1);
    // The bar through the knot is for men and keeps its length whatever the crown's size.
    if (!p.woman) c.piece(Path::round(-11, -27.4, 22, 1.5, 0.7), material::gold, 0.7);
}

// What is worn on the head, by the style's name.

void topknot(Canvas& c, const Person& p) {
    // The knot comes first because the crown has to sit over its lower half.
    knot(c, p, 0, -28, 6.2);
    crown(c, p, 1);
}

void highCrown(Canvas& c, const Person& p) {
    knot(c, p, 0, -28, 6.2);
    crown(c, p, 1.45);
}

void ponytail(Canvas& c, const Person& p) {
    knot(c, p, 0, -28, 6.2);
    // The tail swings out to the right. It is painted between knot and crown, so the crown hides
    // where it begins.
    part(c,
         Path::through({{-3, -30}, {8, -37}, {22, -28}, {27, -8}, {24, 14}, {20, -4}, {13, -20}, {4, -26}},
                       true),
         hairColour(p), 4);
    crown(c, p, 1);
}

void twoBuns(Canvas& c, const Person& p) {
    for (double side : {-1.0, 1.0}) {
        knot(c, p, side * 12.5, -22, 6.4);
        // The ribbon and star follow the bun of their side, to cover the place where it meets the
        // cap.
        brush(c, {{side * 9, -17}, {side * 12, -15.6}, {side * 16, -17.4}}, {1.6, 1.9, 1.4}, p.trim);
        c.piece(Path::star(side * 10, -17, 2.8, 1.4, 5), material::cinnabar, 0.8);
    }
}

void flowersAndBeads(Canvas& c, const Person& p) {
    // A man with loose hair gets no ornaments, just the cap from `frontHair`.
    if (!p.woman) return;
    for (double side : {-1.0, 1.0}) {
        knot(c, p, side * 5, -27, 5);
        for (int k = 0; k < 4; k++)
            c.piece(Path::circle(side * 14.2, -14 + k * 3.1, 0.8), material::gold, 0.6);
    }
    // The middle flower is cinnabar; the outer two are pearl and sit 1.8 lower, following the
    // curve of the head.
    for (int i = -1; i <= 1; i++)
        c.piece(Path::star(i * 6.5, -23 + std::abs(i) * 1.8, 3, 1.4, 5, i * 20),
                i ? material::pearl : material::cinnabar, 0.8);
}

void scholarsHat(Canvas& c, const Person&) {
    part(c,
         Path::through(
             {{-14.6, -9}, {-14, -20}, {-10, -31}, {0, -33}, {10, -31}, {14, -20}, {14.6, -9}, {0, -13}},
             true),
         Colour(0x1f2430), 4);
    part(c, Path::round(-14.6, -14.6, 29.2, 4.6, 1.6), Colour(0x2b3342), 1.6);
    c.piece(Path::round(-2.6, -15, 5.2, 5.2, 1.2), material::jade, 1);
}

void helmet(Canvas& c, const Person&) {
    c.piece(Path::through({{-15.4, -4},
                           {-15, -18},
                           {-9, -27},
                           {0, -30},
                           {9, -27},
                           {15, -18},
                           {15.4, -4},
                           {12.4, -8.5},
                           {5, -11.5},
                           {0, -8.5},
                           {-5, -11.5},
                           {-12.4, -8.5}},
                          true),
            material::steel, 4);
    c.piece(Path::parse("M-2.4 -29 L2.4 -29 L3.2 -10 L0 -6.4 L-3.2 -10 Z"), material::gold, 1.4);
    for (double side : {-1.0, 1.0})
        c.piece(
            Path::through(
                {{side * 12.6, -9}, {side * 16.2, -6}, {side * 16.6, 8}, {side * 12.2, 14}, {side * 12.6, 2}},
                true),
            material::steel, 2);
    // The plume's foot is covered by the gold stud painted after it.
    part(c, Path::through({{0, -29}, {3, -38}, {13, -41}, {22, -34}, {14, -35}, {6, -31}}, true),
         Colour(0xb53024), 2);
    c.piece(Path::circle(0, -30, 2), material::gold, 1);
}

void strawHat(Canvas& c, const Person&) {
    Path hat =
        Path::through({{-30, -11}, {-16, -21}, {-3, -33}, {3, -33}, {16, -21}, {30, -11}, {0, -7}}, true);
    part(c, hat, Colour(0xc9a765), 5);
    // Straws and rings share a centre at y = -34, just above the tip. Both run past the brim, and
    // the clip trims them to the hat.
    c.inside(hat, [&] {
        for (int i = -12; i <= 12; i++)
            c.stroke(Path().move({0, -34}).line({i * 2.8, -6}), 0.35, Colour(0x6b4c22, 0.6f));
        for (int i = 1; i < 5; i++)
            c.stroke(Path::ellipse(0, -34, i * 7, i * 6.4), 0.35, Colour(0x6b4c22, 0.5f));
    });
}

void horns(Canvas& c, const Person&) {
    for (double side : {-1.0, 1.0})
        c.piece(
            Path::through(
                {{side * 7, -19}, {side * 14, -27}, {side * 15, -39}, {side * 19.6, -27}, {side * 14, -15}},
                true),
            material::bronze, 3);
}

void hood(Canvas& c, const Person& p) {
    // The outline runs around the outside and back along the face, which leaves an opening for it.
    // It takes the robe's colour so that hood and robe read as one garment.
    part(c,
         Path::through({{-18, 16},
                        {-19, -8},
                        {-12, -26},
                        {0, -32},
                        {12, -26},
                        {19, -8},
                        {18, 16},
                        {13.2, 4},
                        {12.8, -8},
                        {7, -15},
                        {0, -17},
                        {-7, -15},
                        {-12.8, -8},
                        {-13.2, 4}},
                       true),
         p.robe, 5);
}

void frontHair(Canvas& c, const Person& p, Random& random) {
    // `bald` is not in the table below, so it has to leave before the lookup.
    if (p.style == "bald") return;
    // A new style needs an entry here and a function of this signature; `backHair` also tests
    // style names and may need the same word.
    static const std::map<std::string, void (*)(Canvas&, const Person&)> styles = {
        {"knot", topknot},  {"crown", highCrown},       {"tail", ponytail},
        {"buns", twoBuns},  {"loose", flowersAndBeads}, {"scholar", scholarsHat},
        {"helmet", helmet}, {"straw", strawHat},        {"horns", horns},
        {"hood", hood}};
    // The cap goes under whatever is worn, so hats need not cover the hair completely.
    cap(c, p, random.between(1, 4));
    // `at` throws `std::out_of_range` for a word that is not in the table.
    styles.at(p.style)(c, p);
}

// This is the distance from the middle to one side, not the full width.
double shoulderWidth(const Person& p) { return p.woman ? 27 : 34; }

void neck(Canvas& c, const Person& p) {
    double half = p.woman ? 5 : 6.6;
    // The neck starts at y = 10, well above the chin, and widens down to 42. Face and clothes are
    // painted over both ends, so no gap shows.
    Path shape = Path::through({{-half, 10},
                                {-half - 0.2, 21},
                                {-half - 4, 28},
                                {0, 42},
                                {half + 4, 28},
                                {half + 0.2, 21},
                                {half, 10}},
                               true);
    Colour warm = mix(p.skin, Colour(0xa04a34), 0.4);
    c.fill(shape, p.skin);
    c.inside(shape, [&] { c.glow(Path::ellipse(-1, 15, 10, 8), 2, warm); });
    c.stroke(shape, 0.55, line.alpha(0.85));
}

/** Roundels woven into the cloth. */
void woven(Canvas& c, const Path& cloth, const Colour& colour, double low) {
    Colour thread = lighter(colour, 0.28).alpha(0.35f);
    c.inside(cloth, [&] {
        // Rows are 13 apart from y = 38, as long as their middle lies above `low`: 100 gives five
        // rows, 68 gives three.
        for (int row = 0; 38 + row * 13 < low; row++)
            for (int k = -3; k <= 3; k++) {
                // Odd rows move by half the spacing of 15, so the roundels are staggered.
                double x = k * 15 + (row % 2) * 7.5, y = 38 + row * 13;
                c.stroke(Path::circle(x, y, 3.6), 0.5, thread);
                for (double a : {0.0, 90.0, 180.0, 270.0})
                    c.stroke(Path::arc(x, y, 1.8, a + 10, a + 70), 0.6, thread);
            }
    });
}

/** Crossed collar: the left side lies over the right one, which ends beneath it. */
void collar(Canvas& c, const Person& p) {
    // A lapel is three strokes along one curve: a wide dark one that remains as an outline, the
    // lining over it, and the trim moved 3.4 outwards.
    auto lapel = [&](double side, const std::vector<Point>& inner) {
        brush(c, inner, {6.2, 7.9, 8.7, 8.9}, line);
        brush(c, inner, {5, 6.6, 7.4, 7.6}, p.lining);
        std::vector<Point> edge;
        for (Point q : inner) edge.push_back({q.x + side * 3.4, q.y + 1});
        brush(c, edge, {1.2, 1.5, 1.5, 1.5}, p.trim);
        for (size_t i = 0; i + 1 < inner.size(); i++)
            c.stroke(Path().move(inner[i]).line(inner[i + 1]), 0.35, darker(p.lining, 0.25));
    };
    // Left and right are the wearer's. The side on the right of the picture must come second: it
    // crosses the middle and covers the end of the other one at y = 41. Its own end at y = 70
    // disappears under the belt, which starts at 66.
    lapel(-1, {{-6.6, 21.5}, {-5.6, 29}, {-3.4, 36.5}, {-1.8, 41}});
    lapel(1, {{6.6, 21.5}, {5, 31}, {-4, 48}, {-13, 70}});
}

void belt(Canvas& c, const Person& p, double half) {
    part(c, Path::round(-half, 66, half * 2, 10, 2), darker(p.trim, 0.25), 3);
    c.piece(Path::round(-5, 65.5, 10, 11, 3), material::jade, 2);
}

/** What lies over the shoulders: plates of armour or fur. */
void mantle(Canvas& c, const Person& p) {
    double shoulder = shoulderWidth(p);
    if (p.dress == "armour")
        for (double side : {-1.0, 1.0}) {
            // The lowest plate is painted first so that each higher one overlaps the one below,
            // ending with the gold plate at the top.
            for (int row = 2; row >= 0; row--)
                c.piece(Path::through({{side * (shoulder - 15.0), 30 + row * 7.0},
                                       {side * (shoulder + 1.0), 31 + row * 7.0},
                                       {side * (shoulder + 8.0 + row), 43 + row * 7.0},
                                       {side * (shoulder - 3.0), 46 + row * 7.0},
                                       {side * (shoulder - 14.0), 42 + row * 7.0}},
                                      true),
                        row ? material::steel : material::gold, 2.4);
            c.piece(Path::circle(side * (shoulder - 5.0), 37, 3.2), material::cinnabar, 1.6);
        }
    if (p.dress == "fur") {
        // A generator of its own with a fixed seed keeps the fur the same from picture to picture
        // and leaves the caller's sequence untouched.
        Random random(5);
        for (int i = 0; i < 260; i++) {
            double t = random.between(-1, 1), x = t * (shoulder + 3),
                   y = 27 + std::abs(t) * std::abs(t) * 13 + random.between(-3, 6);
            // The gap in the middle keeps the collar free: with a shoulder of 34, tufts whose x is
            // within 7.4 of the middle are skipped.
            if (std::abs(t) < 0.2) continue;
            brush(c, {{x, y}, {x + t * 3, y + 3}, {x + t * 3 + random.between(-2, 2), y + 7}},
                  {1.3, 1.1, 0.1}, mix(Colour(0x8d7a68), Colour(0xfbf4e6), random.unit()));
        }
    }
}

/** A robe's shoulders and sleeves down to `low`. */
Path shoulders(double half) {
    // The hem is fixed at y = 112. The last point dips to 34 between the neck points, which opens
    // the neckline.
    return Path::through({{-9, 24},
                          {-half * 0.52, 28},
                          {-half + 3, 33},
                          {-half - 2, 42},
                          {-half - 5, 62},
                          {-half - 6, 112},
                          {half + 6, 112},
                          {half + 5, 62},
                          {half + 2, 42},
                          {half - 3, 33},
                          {half * 0.52, 28},
                          {9, 24},
                          {0, 34}},
                         true);
}

void chest(Canvas& c, const Person& p) {
    double half = shoulderWidth(p);
    neck(c, p);
    Path torso = shoulders(half);
    c.fill(torso, Paint::linear({-half, 28}, {half, 90},
                                {{0, lighter(p.robe, 0.2)}, {0.45, p.robe}, {1, darker(p.robe, 0.4)}}));
    // Woven before the folds are laid on, so that their shadows fall across the pattern too.
    woven(c, torso, p.robe, 100);
    Colour fold = darker(p.robe, 0.6);
    c.inside(torso, [&] {
        for (double side : {-1.0, 1.0}) {
            c.glow(Path::through({{side * (half - 9), 48},
                                  {side * (half - 6), 70},
                                  {side * (half - 8), 112},
                                  {side * (half - 14), 112},
                                  {side * (half - 13), 66}},
                                 true),
                   2.5, fold.alpha(0.6f));
            brush(c, {{side * (half - 8), 43}, {side * (half - 10), 56}, {side * (half - 8), 112}},
                  {0.2, 1.2, 1.2}, fold);
            for (int i = 0; i < 3; i++)
                brush(c,
                      {{side * (half + 3 - i), 44 + i * 8.0},
                       {side * (half - 3), 50 + i * 9.0},
                       {side * (half - 8), 52 + i * 10.0}},
                      {0.2, 1.0, 0.1}, fold.alpha(0.8f));
            brush(c, {{side * 12, 29}, {side * (half - 14), 35}, {side * (half - 10), 44}}, {0.1, 0.8, 0.1},
                  fold.alpha(0.7f));
        }
    });
    // Stroked after the clipped shading, which would otherwise darken the line unevenly. Collar,
    // belt and mantle then follow in the order in which they are worn.
    c.stroke(torso, 0.6, line.alpha(0.9));
    collar(c, p);
    belt(c, p, half * 0.78);
    mantle(c, p);
}

/** The whole robe, hands folded in its wide sleeves. */
void robe(Canvas& c, const Person& p) {
    // The standing figure is 3 narrower on each side than the bust; `mantle` works out its own
    // width and does not take this reduction.
    double shoulder = shoulderWidth(p) - 3;
    neck(c, p);
    // The shoes come first, so the hem hides their upper part.
    for (double side : {-1.0, 1.0}) part(c, Path::ellipse(side * 9, 172, 8, 4), Colour(0x1d1512), 2);
    Path skirt = Path::through(
        {{-19, 66}, {-27, 110}, {-35, 168}, {-18, 173}, {0, 170}, {18, 173}, {35, 168}, {27, 110}, {19, 66}},
        true);
    part(c, skirt, p.robe, 8);
    for (int i = -3; i <= 3; i++)
        brush(c, {{i * 4.6, 80}, {i * 6.4, 120}, {i * 9.6, 168}}, {0.3, 1.3, 0.5},
              darker(p.robe, 0.5).alpha(0.6));
    brush(c, {{-34, 166}, {-18, 171}, {0, 168}, {18, 171}, {34, 166}}, {3, 3.4, 3.4, 3.4, 3}, p.trim);
    // The torso ends at y = 68 and the skirt begins at 66; the belt from 66 to 76 covers the join.
    Path torso = Path::through({{-7, 24},
                                {-shoulder * 0.6, 28},
                                {-shoulder, 37},
                                {-22, 68},
                                {22, 68},
                                {shoulder, 37},
                                {shoulder * 0.6, 28},
                                {7, 24},
                                {0, 34}},
                               true);
    part(c, torso, p.robe, 6);
    woven(c, torso, p.robe, 68);
    collar(c, p);
    belt(c, p, 21);
    part(c, Path::round(-3.4, 76, 6.8, 62, 2), p.trim, 2);
    // The sleeves come after belt and sash because the folded arms lie in front of them. Their
    // slightly lighter tone sets them off from the robe.
    for (double side : {-1.0, 1.0}) {
        Path sleeve = Path::through({{side * (shoulder - 9), 32},
                                     {side * (shoulder + 3), 42},
                                     {side * (shoulder + 11), 72},
                                     {side * (shoulder + 4), 96},
                                     {side * 16, 108},
                                     {side * 3, 100},
                                     {side * 1.5, 82},
                                     {side * 15, 74},
                                     {side * 20, 56}},
                                    true);
        part(c, sleeve, lighter(p.robe, 0.06), 6);
        brush(c, {{side * 2, 82}, {side * 3.4, 92}, {side * 5, 102}}, {4, 4.6, 4}, p.lining);
        for (int i = 0; i < 3; i++)
            brush(c,
                  {{side * (shoulder - 2), 52 + i * 6.0},
                   {side * (shoulder - 1 - i * 3), 76 + i * 4.0},
                   {side * (12 + i * 2), 94 + i * 3.0}},
                  {0.2, 1.1, 0.3}, darker(p.robe, 0.5).alpha(0.6));
    }
    mantle(c, p);
}

/** Everything above the neck, and what hangs behind the back. */
void withHead(Canvas& c, const Person& p, Random& random, const std::function<void()>& clothes) {
    // Painted before hair and clothes, so the body hides its middle and it seems to hang behind
    // the back.
    if (p.holds != "none") thing(c, p.holds, p.woman ? 19 : 23, 2, 66, p.holdsTint, p.woman ? 24 : 28);
    backHair(c, p, random);
    clothes();
    // The chin's shadow has to fall on the neck and collar, so it comes after the clothes and
    // before the face.
    c.at(0.6, 3, 1, 0, [&] { c.glow(Path::ellipse(0, 17, 9, 5), 2.5, Colour(0x3a1a10, 0.45f)); });
    // No two faces are equally wide.
    double wide = random.between(0.95, 1.05), high = random.between(0.98, 1.03);
    // The scaling works about the middle of the face and takes in beard and front hair, so hats
    // still fit. The restore ends it; body and back hair are already painted and keep their size.
    cairo_save(c.cairo());
    cairo_scale(c.cairo(), wide, high);
    face(c, p);
    // Moved 2 to the left to sit on the chin, which `faceShape` has shifted by about as much.
    c.at(-2, 0, 1, 0, [&] { beard(c, p, random); });
    frontHair(c, p, random);
    cairo_restore(c.cairo());
}

} // namespace

void bust(Canvas& c, const Person& p, Random& random) {
    // `withHead` calls the lambda before it returns, so capturing by reference is enough.
    withHead(c, p, random, [&] { chest(c, p); });
}

void standing(Canvas& c, const Person& p, Random& random) {
    withHead(c, p, random, [&] { robe(c, p); });
}
