/*
 * Paints the frames, strips and bars of the game's windows. The first functions are tools that
 * other painters can use too; below them stand the painters, which addFrames() enters under the
 * word that calls them. Each gets an Order with its canvas, its size in points and its words.
 * Layers go from the ground upwards, with gold edges after the fills whose ends they cover. Some
 * pictures are cut and tiled by the game, so their colours stay even in the middle and their
 * patterns fit a whole number of times.
 */
#include "sample/art/Frames.h"
#include "sample/art/Order.h"
#include "sample/art/Quality.h"
#include "sample/art/Trees.h"

#include <stdexcept>

using namespace pigment;

Path trayEdge(double x, double y, double w, double h, double r) {
    // A quarter circle drawn as one Bézier curve needs its handles at 0.5523 of the radius: r = 10
    // gives k = 5.523. The circles stand on the corners of the box, so they cut into it. `r` must
    // not exceed half the shorter side, or the straight sides would run backwards.
    double k = r * 0.5523, right = x + w, low = y + h;
    Path path;
    path.move({x + r, y}).line({right - r, y}).curve({right - r, y + k}, {right - k, y + r}, {right, y + r});
    path.line({right, low - r}).curve({right - k, low - r}, {right - r, low - k}, {right - r, low});
    path.line({x + r, low}).curve({x + r, low - k}, {x + k, low - r}, {x, low - r});
    path.line({x, y + r}).curve({x + k, y + r}, {x + r, y + k}, {x + r, y});
    return path.close();
}

Paint tileable(double h, const Colour& top, const Colour& middle, const Colour& low) {
    // Both inner stops hold the same colour: at h = 30 nothing changes from 10 to 20. The run
    // starts at 0 of the picture, not at the top of the shape.
    return Paint::down(0, h, {{0, top}, {1 / 3.0, middle}, {2 / 3.0, middle}, {1, low}});
}

void goldEdge(Canvas& canvas, const Path& path, double width, double strength) {
    double h = canvas.height();
    // Three strokes on one course, each narrower than the one before; the dark one shows for half
    // a point on both sides. `strength` fades only this dark line.
    canvas.stroke(path, width + 1, Colour(0x0f0705, 0.8f * float(strength)));
    canvas.stroke(path, width, tileable(h, Colour(0xffe7a6), Colour(0xc58f3e), Colour(0x8e5c25)));
    canvas.stroke(path, width * 0.35, tileable(h, Colour(0xfffbe6), Colour(0xf5cf83), Colour(0xd09a4d)));
}

void captionBand(Canvas& canvas, const std::string& caption, double x, double foot) {
    constexpr double Band = 12.5, Wide = 29;
    const Path band = Path::round(x - Wide / 2, foot - Band, Wide, Band, 4);
    canvas.fill(band, Colour(0x1c0c07, 0.92f));
    canvas.stroke(band, 0.6, Colour(0xe9bd69, 0.85f));
    const Path letters = Path::text(caption, plainFont, 10.5, x, foot - Band / 2);
    canvas.stroke(letters, 0.25, Colour(0xfff1cf));
    canvas.fill(letters, Colour(0xfff1cf));
}

void brocade(Canvas& canvas, const Path& path, double cellX, double cellY, const Colour& colour) {
    canvas.inside(path, [&] {
        // The grid starts at the corner of the canvas, not of the path, so tiles join. It runs one
        // cell too far because a diamond is centred on its grid point and reaches half a cell back
        // into the picture. Both cell sizes must be above 0, or the loops never end.
        for (double x = 0; x < canvas.width() + cellX; x += cellX)
            for (double y = 0; y < canvas.height() + cellY; y += cellY) {
                Path diamond = Path::polygon(
                    {{x, y - cellY / 2}, {x + cellX / 2, y}, {x, y + cellY / 2}, {x - cellX / 2, y}});
                canvas.stroke(diamond, 0.5, colour);
                canvas.fill(Path::circle(x, y, 0.9), colour);
            }
    });
}

namespace {

/** What a box is filled with, the shadow along its edge and the fine line inside. */
struct Ground {
    const char* name;
    Colour fill, edge, line;
    // Up to 0.5 this is the alpha of a thin line. Above that box() draws the full goldEdge(), so
    // 0.7 and 1 look alike.
    double gold; // strength of the gold edge
    double pattern;
};

const Ground grounds[] = {
    {"lacquer", {0x2f1913}, {0x8a3322, 0.6f}, {0xd9a94e, 0.5f}, 1, 0.05},
    {"lacquerlight", {0x3a2018}, {0xa5502f, 0.65f}, {0xe8bd68, 0.55f}, 1, 0.05},
    {"wood", {0x4a2c1a}, {0x1d0f08, 0.8f}, {0xe6bd74, 0.35f}, 1, 0},
    {"paper", {0xf3e7cb}, {0xb98f55, 0.6f}, {0x9d6b3a, 0.6f}, 1, 0},
    {"glass", {0x120a08, 0.8f}, {0, 0, 0, 0.3f}, {0xd9a94e, 0}, 0.35, 0},
    {"sunken", {0x0e0706, 0.82f}, {0, 0, 0, 0.9f}, {0, 0}, 0.4, 0},
    {"thin", {0x1a0e0a, 0.35f}, {0, 0}, {0, 0}, 0.7, 0},
    {"light", {0xf6ead0, 0.2f}, {0xffe2a0, 0.75f}, {0, 0}, 1, 0},
    {"open", {0, 0}, {0, 0}, {0xe6bd74, 0.7f}, 1, 0},
    {"shining", {0, 0}, {0xffd35e, 0.9f}, {0, 0}, 1, 0},
};

const Ground& ground(const std::string& name) {
    for (const Ground& g : grounds)
        if (name == g.name) return g;
    throw std::runtime_error("there is no ground '" + name + "'");
}

/** Popup frames, grounds of rows and fields. The game cuts them into thirds and repeats or stretches the
 * middle. */
void box(Order& o) {
    Canvas& c = o.canvas;
    const Ground& g = ground(o.word(0));
    // Boxes under 30 points on their shorter side get thinner margins: 15 points give 0.5, so the
    // inner line lies 2 points in, not 4. Larger ones stay at 1.
    double small = std::min(1.0, std::min(o.w, o.h) / 30), inset = 4 * small, out = 1.2 * small;
    Path edge = Path::round(out, out, o.w - 2 * out, o.h - 2 * out, 2.5 * small);
    if (g.fill.a > 0) c.fill(edge, g.fill);
    if (g.edge.a > 0) c.innerGlow(edge, 3.5 * small, g.edge);
    // Fits whole cells of about 10 points into a third, so that the pattern goes on when the
    // middle is repeated: 24 points give 2 cells of 12, and 4 points one cell of 4.
    auto repeated = [](double third) { return third / std::max(1.0, std::round(third / 10)); };
    if (g.pattern > 0)
        brocade(c, edge, repeated(o.w / 3), repeated(o.h / 3), Colour(gold).alpha(float(g.pattern)));
    if (g.gold > 0.5)
        goldEdge(c, edge, 1.1 * std::max(0.8, small));
    else
        c.stroke(edge, 0.6, Colour(gold).alpha(float(g.gold)));
    if (g.line.a > 0)
        c.stroke(trayEdge(inset, inset, o.w - 2 * inset, o.h - 2 * inset, 2.6 * small), 0.5, g.line);
}

/** A gold ornament of clouds in the corner at (x, y), turned inwards by the signs. */
void cornerCloud(Canvas& c, double x, double y, double sx, double sy, double size) {
    // Drawn for the upper left corner, with its point at the origin. window() passes -1 for `sy`
    // to turn it upwards in the lower corners, and -1 for `sx` too on the right.
    Path cloud = Path::parse("M0 0 L17 0 C20 0 21 4 18 5 C16 5.6 14.6 3.6 16 2.4 L8 3.4 C10 7 7 10 3.4 8 "
                             "L2.4 16 C3.6 14.6 5.6 16 5 18 C4 21 0 20 0 17 Z");
    c.piece(cloud.scaled(sx * size, sy * size).moved(x, y), even(material::gold), 1);
}

/** The standard window: a band for the tabs and the close button above, a wide body below. */
void window(Order& o) {
    Canvas& c = o.canvas;
    double band = o.number("band", 27);
    Path edge = Path::round(1.5, 1.5, o.w - 3, o.h - 3, 5);
    c.fill(edge, Paint::radial({o.w / 2, o.h * 0.45}, o.w * 0.6, {{0, 0x341c15}, {1, 0x1c0f0b}}));
    // Cells follow the size of the window, 30 across and 21 down, so each third holds 10 by 7 of
    // them.
    brocade(c, edge, o.w / 30, o.h / 21, Colour(0xd9a94e, 0.045f));
    // The strips are plain boxes; clipping them keeps their corners inside the round edge.
    c.inside(edge, [&] {
        c.fill(Path::box(0, 0, o.w, band),
               Paint::down(0, band, {{0, Colour(0x5b2a1c)}, {1, Colour(0x2b1510)}}));
        c.fill(Path::box(0, band, o.w, 9),
               Paint::down(band, band + 9, {{0, Colour(0, 0, 0, 0.5)}, {1, Colour(0, 0, 0, 0)}}));
        c.fill(Path::box(0, band - 0.6, o.w, 1.2), Colour(0xc58f3e));
        c.fill(Path::box(0, band - 0.6, o.w, 0.5), Colour(0xffe7a6));
    });
    c.innerGlow(edge, 6, Colour(0x7c2d1d, 0.5f));
    goldEdge(c, edge, 1.6);
    // Starts 3 points below the band and ends 4.6 above the foot of the window, level with the
    // corner clouds.
    c.stroke(Path::round(4.6, band + 3, o.w - 9.2, o.h - band - 7.6, 2), 0.5, Colour(0xd9a94e, 0.4f));
    cornerCloud(c, 4.6, o.h - 4.6, 1, -1, 0.9);
    cornerCloud(c, o.w - 4.6, o.h - 4.6, -1, -1, 0.9);
}

/** A card in a grid: a coloured head strip for the name, room for a picture, an even foot for buttons. */
void cell(Order& o) {
    Canvas& c = o.canvas;
    double head = o.number("head", 18), foot = o.number("foot", 24);
    Path edge = Path::round(1, 1, o.w - 2, o.h - 2, 3.5);
    c.fill(edge,
           Paint::down(
               0, o.h,
               {{0, Colour(0x4b2c1e, 0.96f)}, {0.5, Colour(0x37201a, 0.96f)}, {1, Colour(0x241410, 0.96f)}}));
    // The light sits midway between head and foot and stops a point short of the nearest side. For
    // 100 x 120 points: middle 57, radius min(50, 39) - 1 = 38. Head and foot must leave more than
    // 2 points of height.
    double middle = head + (o.h - head - foot) / 2, light = std::min(o.w / 2, middle - head) - 1;
    c.fill(Path::circle(o.w / 2, middle, light),
           Paint::radial(
               {o.w / 2, middle}, light,
               {{0, Colour(0xffca7a, 0.34f)}, {0.5, Colour(0xffca7a, 0.12f)}, {1, Colour(0xffca7a, 0.f)}}));
    c.inside(edge, [&] {
        if (head > 0) {
            c.fill(Path::box(0, 0, o.w, head),
                   Paint::down(0, head, {{0, Colour(0xb34a30)}, {1, Colour(0x6d1f17)}}));
            c.fill(Path::box(0, head - 0.3, o.w, 0.8), Colour(0xe3b15c));
        }
        if (foot > 0) {
            c.fill(Path::box(0, o.h - foot, o.w, foot), Colour(0x150a08, 0.45f));
            c.fill(Path::box(0, o.h - foot, o.w, 0.5), Colour(0xd9a94e, 0.4f));
        }
    });
    goldEdge(c, edge, 1.1);
}

/** A strip behind a line of text: "plain", "banner" with pointed ends, "wood", "soft" or "chosen". */
void plate(Order& o) {
    Canvas& c = o.canvas;
    std::string style = o.word(0, "plain");
    double w = o.w, h = o.h, tip = h * 0.42;
    if (style == "soft" || style == "chosen") {
        Colour fill = style == "soft" ? Colour(0x120a08, 0.8f) : Colour(0xc8561f, 0.72f);
        // The ends keep the colour and lose only their alpha, so the strip fades without changing
        // its tint.
        auto fading = [](const Colour& f) {
            return Paint::Stops{{0, f.alpha(0)}, {0.16, f}, {0.84, f}, {1, f.alpha(0)}};
        };
        c.fill(Path::box(0, 0, w, h), Paint::across(0, w, fading(fill)));
        for (double y : {0.25, h - 0.25})
            c.stroke(Path().move({0, y}).line({w, y}), 0.5,
                     Paint::across(0, w, fading(Colour(0xffdf97, 0.9f))));
        return;
    }
    if (style == "plain") {
        // Cut into thirds: even inside, thin lines above and below.
        c.fill(Path::box(0, 0, w, h), Colour(0x3a2118, 0.75f));
        c.fill(Path::box(0, 0, w, 0.5), Colour(0xd9a94e, 0.6f));
        c.fill(Path::box(0, h - 0.5, w, 0.5), Colour(0xd9a94e, 0.6f));
        return;
    }
    // Six corners with the points at half height. At h = 20 the tip is 8.4, so the straight upper
    // side begins at 9.4; the strip must be wider than 2 * tip + 2.
    Path shape = Path::polygon(
        {{1 + tip, 1}, {w - 1 - tip, 1}, {w - 1, h / 2}, {w - 1 - tip, h - 1}, {1 + tip, h - 1}, {1, h / 2}});
    if (style == "wood") {
        shape = Path::round(1, 1, w - 2, h - 2, h * 0.28);
        c.relief(shape, {0x7b5530, 0xdcb883, 0xfff0cd, 0.05, 0, 0.1}, 2);
        c.stroke(shape, 0.9, Colour(0x4b2c16));
        for (double x : {4.5, w - 4.5}) c.piece(Path::circle(x, h / 2, 1.1), material::bronze, 0.7);
        return;
    }
    // The colours of "banner", and of any style not named here; an unknown word is not refused.
    Colour top = 0x8c3323, low = 0x4c1410;
    if (style == "bright") top = 0xd9683f, low = 0x9a2a1b;
    if (style == "dark") top = 0x4a2b20, low = 0x20110d;
    if (style == "azure") top = 0x3f7ea6, low = 0x1b3f5e;
    if (style == "gold") top = 0xf0c468, low = 0xa46a21;
    if (style == "celadon") top = 0xd3ecd2, low = 0x86b99a;
    if (style == "rose") top = 0xfadbd3, low = 0xdb958f;
    c.fill(shape, Paint::down(0, h, {{0, top}, {1, low}}));
    c.inside(shape, [&] { c.fill(Path::box(0, 0, w, h * 0.42), Colour(1, 1, 1, 0.09)); });
    c.stroke(shape, 1.7, Colour(0x0f0705, 0.8f));
    c.stroke(shape, 0.9, Paint::down(0, h, {{0, 0xffe7a6}, {1, 0xa87031}}));
    // Only the pointed strips get this far, so "text=" does nothing for the styles that returned
    // above.
    if (std::string text = o.text("text"); !text.empty()) {
        Path letters = Path::text(text, signFont, h * 0.72, w / 2, h / 2);
        c.glow(letters, 1, Colour(0, 0, 0, 0.7f));
        c.fill(letters, Paint::down(h * 0.1, h * 0.9, {{0, 0xfffbe8}, {1, 0xffd98a}}));
    }
}

/** Dividers. "even" ones are tiled, the others fade out at their ends. */
void rule(Order& o) {
    Canvas& c = o.canvas;
    Colour colour = o.says("bright") ? Colour(0xffd35e)
                    : o.says("dim")  ? Colour(0x8a735c)
                                     : Colour(0xc08c42, 0.85f);
    if (o.says("even")) {
        c.fill(Path::box(0, 0, o.w, o.h), colour);
        // A line that lies has light above and shade below.
        if (o.w > o.h) c.fill(Path::box(0, o.h * 2 / 3, o.w, o.h / 3), Colour(0x1a0b05, 0.6f));
        return;
    }
    c.fill(Path::box(0, 0, o.w, o.h), Paint::across(0, o.w,
                                                    {{0, colour.alpha(0)},
                                                     {0.25, colour},
                                                     {0.5, Colour(0xffe2a0)},
                                                     {0.75, colour},
                                                     {1, colour.alpha(0)}}));
}

Colour barColour(const std::string& name) {
    if (name == "green") return 0x4dbd62;
    if (name == "red") return 0xd0402c;
    if (name == "blue") return 0x3f9bd8;
    if (name == "gold") return 0xe7a93a;
    return 0xd9a94e;
}

/** The fill of a progress bar: even along its length, shining along its upper side. One that has its trough's
 * size lies "in=" points inside of it, with round corners. */
void bar(Order& o) {
    Colour colour = barColour(o.word(0));
    const double in = o.number("in");
    const Path shape =
        in > 0 ? Path::round(in, in, o.w - 2 * in, o.h - 2 * in, 2) : Path::box(0, 0, o.w, o.h);
    // Counts from the fill's own edges: with in = 2 and a height of 12 the colours run from 2 to
    // 10.
    o.canvas.fill(shape, Paint::down(in, o.h - in,
                                     {{0, lighter(colour, 0.25)},
                                      {0.28, lighter(colour, 0.45)},
                                      {0.42, colour},
                                      {1, darker(colour, 0.45)}}));
}

void trough(Order& o) {
    Canvas& c = o.canvas;
    // Thinner for low troughs: a height of 8 gives 1, and from 9.6 upwards it stays at 1.2.
    double out = std::min(1.2, o.h / 8);
    Path edge = Path::round(out, out, o.w - 2 * out, o.h - 2 * out, std::min(o.h / 2, 3.0));
    c.fill(edge, tileable(o.h, 0x080403, 0x1c100c, 0x3a231a));
    c.stroke(edge, out * 0.8, tileable(o.h, 0x8e5c25, 0xc58f3e, 0xffe0a0));
}

/** A dark strip that fades out to one side. */
void fade(Order& o) {
    Colour dark(0x0c0504, 0.75f);
    bool both = o.says("both");
    // Without "both" the left end is dark from the start, and only the right one fades.
    o.canvas.fill(
        Path::box(0, 0, o.w, o.h),
        Paint::across(0, o.w,
                      {{0, both ? dark.alpha(0) : dark}, {0.45, dark}, {0.55, dark}, {1, dark.alpha(0)}}));
}

/** A gold line of the brush with its dark edge and its light. */
void goldLine(Canvas& c, const std::vector<Point>& course, const std::vector<double>& widths) {
    std::vector<double> edge, light;
    // The rim adds a fixed width, so that it still shows where the line thins out, while the light
    // shrinks with the line. crest() gives one width for each point of its course.
    for (double width : widths) edge.push_back(width + 1.1), light.push_back(width * 0.35);
    brush(c, course, edge, Colour(0x2a1206));
    brush(c, course, widths, Colour(0xd79d3f));
    brush(c, course, light, Colour(0xffefb8));
}

/** The ornament on the upper edge of popups: clouds that roll out from a jade disc. */
void crest(Order& o) {
    Canvas& c = o.canvas;
    // The ornament is laid out 12 units high around the middle of the picture.
    double k = o.h / 12;
    cairo_save(c.cairo());
    cairo_translate(c.cairo(), o.w / 2, o.h / 2);
    for (double side : {-1.0, 1.0}) {
        cairo_save(c.cairo());
        // The right half is drawn twice, once flipped. The restore below ends the scale too, which
        // is why the discs multiply by k themselves.
        cairo_scale(c.cairo(), side * k, k);
        goldLine(c, {{4, 3}, {20, 3.6}, {40, 3.4}, {57, 3.8}}, {2, 1.8, 1.2, 0.2});
        goldLine(c, {{27, 3.2}, {33, -1}, {38, -1.8}, {40.4, 0.2}, {38.6, 1.8}, {36.8, 0.6}},
                 {0.6, 1.3, 1.5, 1.4, 1.2, 0.9});
        goldLine(c, {{5, 2}, {12, -3.4}, {19, -4.4}, {23, -1.4}, {20.6, 1.4}, {17.4, 0.4}, {18.6, -1.6}},
                 {1, 1.8, 2, 1.9, 1.6, 1.3, 0.9});
        cairo_restore(c.cairo());
    }
    c.piece(Path::circle(0, 0, 5 * k), material::gold, 1.4);
    c.piece(Path::circle(0, 0, 3.4 * k), material::jade, 2);
    cairo_restore(c.cairo());
}

/** A fully transparent picture. */
void nothing(Order&) {}

/** One dark colour all over, "in=" points from the edge. */
void veil(Order& o) {
    double in = o.number("in");
    o.canvas.fill(Path::round(in, in, o.w - 2 * in, o.h - 2 * in, o.number("round")),
                  Colour(0x080403, float(o.number("dark", 0.55))));
}

} // namespace

// paint() finds a painter by the first word of the drawing and takes that word off, so word(0) in
// a painter is the one after it.
void addFrames(Painters& painters) {
    painters["box"] = box;
    painters["window"] = window;
    painters["cell"] = cell;
    painters["plate"] = plate;
    painters["rule"] = rule;
    painters["bar"] = bar;
    painters["trough"] = trough;
    painters["fade"] = fade;
    painters["crest"] = crest;
    painters["nothing"] = nothing;
    painters["veil"] = veil;
}
