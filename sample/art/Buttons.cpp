#include "sample/art/Frames.h"
#include "sample/art/Order.h"
#include "sample/art/Things.h"

#include <stdexcept>

using namespace pigment;

namespace {

/** What buttons are glazed with: above, in the middle and below. */
struct Glaze {
    const char* name;
    Colour top, middle, low;
};

const Glaze glazes[] = {
    {"jade", 0x4fa889, 0x236a57, 0x0f3d33},      {"cinnabar", 0xdb6244, 0xa52f1e, 0x5c1410},
    {"gold", 0xffd477, 0xc07d22, 0x7a4210},      {"umber", 0x8b6442, 0x55341f, 0x2b180e},
    {"azure", 0x5b9cc0, 0x2a5f86, 0x123350},     {"grey", 0x8d8780, 0x5f5a55, 0x3b3734},
    {"lightwood", 0xd3a668, 0xaa7d48, 0x7f5528}, {"darkwood", 0x9c7343, 0x7d5530, 0x56371c},
};

Glaze glaze(const std::string& name) {
    for (const Glaze& glaze : glazes)
        if (name == glaze.name) return glaze;
    throw std::runtime_error("there is no glaze '" + name + "'");
}

Glaze chosenGlaze(const Order& o) {
    Glaze g = glaze(o.says("off") ? "grey" : o.word(0));
    if (o.says("pressed")) g = {"", darker(g.low, 0.2), darker(g.middle, 0.25), darker(g.middle, 0.05)};
    return g;
}

void edge(Canvas& c, const Path& shape, bool off) {
    if (!off) return goldEdge(c, shape, 1.1);
    c.stroke(shape, 2, Colour(0x1a1614, 0.8f));
    c.stroke(shape, 1, Colour(0xa59d92));
}

void caption(Canvas& c, const std::string& text, double size, double x, double y) {
    Path letters = Path::text(text, signFont, size, x, y);
    c.glow(letters, 1.2, Colour(0x1a0805, 0.9f), 0.4);
    c.fill(letters, Paint::down(y - size / 2, y + size / 2, {{0, 0xfffdf2}, {1, 0xffe3a3}}));
}

/**
 * A text button: a glazed plate in a gold edge. Its middle third is even, so that the game can draw it at any
 * size. "text=" writes on it, "sign=" puts one of the things at its left.
 */
void button(Order& o) {
    Canvas& c = o.canvas;
    bool pressed = o.says("pressed");
    Glaze g = chosenGlaze(o);
    Path plate = Path::round(1.6, 1.6, o.w - 3.2, o.h - 3.2, std::min(o.h / 3 - 1, 7.0));
    c.fill(plate, tileable(o.h, g.top, g.middle, g.low));
    c.inside(plate, [&] {
        if (pressed)
            c.innerGlow(plate, 2.5, Colour(0, 0, 0, 0.55));
        else
            c.fill(Path::round(3.6, 3, o.w - 7.2, o.h * 0.3, 4),
                   Paint::down(3, o.h / 3, {{0, Colour(1, 1, 1, 0.3)}, {1, Colour(1, 1, 1, 0)}}));
        c.stroke(trayEdge(4, 4, o.w - 8, o.h - 8, 2.4), 0.5,
                 lighter(g.top, 0.5).alpha(pressed ? 0.2f : 0.5f));
    });
    edge(c, plate, o.says("off"));
    if (std::string text = o.text("text"); !text.empty())
        caption(c, text, std::min(o.h * 0.56, o.w * 0.36), o.w / 2, o.h / 2);
}

/** A signpost: a board that ends in a point. */
void signpost(Order& o) {
    Canvas& c = o.canvas;
    Glaze g = chosenGlaze(o);
    Path board = Path::polygon(
        {{2, 2}, {o.w - 12, 2}, {o.w - 2, o.h / 2}, {o.w - 12, o.h - 2}, {2, o.h - 2}, {6, o.h / 2}});
    c.relief(board, {g.low, g.middle, g.top, 0.1, 0, 0.12}, 2.5);
    edge(c, board, false);
}

/** A tab on the upper edge of a window; the chosen one is open below. */
void tab(Order& o) {
    Canvas& c = o.canvas;
    bool chosen = o.says("chosen");
    double r = 5, w = o.w - 1.5, h = o.h;
    Path shape;
    shape.move({1.5, h}).line({1.5, 2 + r}).curve({1.5, 2 + r / 2}, {1.5 + r / 2, 2}, {1.5 + r, 2});
    shape.line({w - r, 2}).curve({w - r / 2, 2}, {w, 2 + r / 2}, {w, 2 + r}).line({w, h});
    Path closed = Path(shape).close();
    if (chosen)
        c.fill(closed, Paint::down(0, h, {{0, 0xe27a4c}, {0.5, 0xb33c26}, {1, 0x7d2418}}));
    else
        c.fill(closed, Paint::down(0, h, {{0, 0x6d4630}, {0.5, 0x432619}, {1, 0x2a1610}}));
    c.inside(closed,
             [&] { c.fill(Path::round(4, 4, o.w - 8, h * 0.34, 3), Colour(1, 1, 1, chosen ? 0.2f : 0.1f)); });
    c.stroke(shape, 2, Colour(0x0f0705, 0.8f));
    c.stroke(shape, 1.1,
             Paint::down(0, h,
                         {{0, chosen ? Colour(0xfff0b8) : Colour(0xcf9c55)},
                          {1, chosen ? Colour(0xc58f3e) : Colour(0x7c5120)}}));
}

/** A small round button with a sign in the middle. */
void roundButton(Order& o) {
    Canvas& c = o.canvas;
    Glaze g = chosenGlaze(o);
    double x = o.w / 2, y = o.h / 2, r = std::min(x, y) - 1.6;
    Path disc = Path::circle(x, y, r);
    c.fill(disc, Paint::radial({x, y - r * 0.4}, r * 1.5, {{0, g.top}, {0.6, g.middle}, {1, g.low}}));
    c.fill(Path::ellipse(x, y - r * 0.48, r * 0.68, r * 0.38),
           Paint::down(y - r, y, {{0, Colour(1, 1, 1, 0.4)}, {1, Colour(1, 1, 1, 0)}}));
    edge(c, disc, o.says("off"));
    if (std::string sign = o.text("sign"); !sign.empty())
        thing(c, sign, x, y, r * o.number("size", 1.15), o.text("tint"));
    if (o.says("struck")) {
        Path line = Path().move({x - r * 0.6, y - r * 0.6}).line({x + r * 0.6, y + r * 0.6});
        c.stroke(line, r * 0.3, Colour(0x1c0c08));
        c.stroke(line, r * 0.17, Colour(0xe04a30));
    }
}

/** A menu button: one of the things on a lacquer disc, larger than the disc where it likes to be.
 *  "caption=" is written across its foot. */
void medal(Order& o) {
    Canvas& c = o.canvas;
    double x = o.w / 2, y = o.h / 2, r = std::min(x, y) - 1.5;
    bool wide = o.w > o.h * 1.1;
    Path disc = wide ? Path::round(1.5, 1.5, o.w - 3, o.h - 3, o.h * 0.3) : Path::circle(x, y, r);
    c.fill(disc, Paint::radial({x, y}, r * 1.3, {{0, 0x9c3a26}, {0.55, 0x5a1c14}, {1, 0x220d0a}}));
    c.innerGlow(disc, 3, Colour(0, 0, 0, 0.5));
    goldEdge(c, disc, 1.4);
    if (!wide) c.stroke(Path::circle(x, y, r - 2.6), 0.5, Colour(0xe9bd69, 0.55f));
    double size = std::min(o.w, o.h) * o.number("size", 0.74);
    const std::string caption = o.text("caption");
    if (caption.empty()) return stillLife(o, x, y, size);

    stillLife(o, x, y - 4.5, size * 0.86);
    captionBand(c, caption, x, o.h - 0.5);
}

/** A medal for the game to tint. That darkens it, and so it is brighter than the others. */
void brightMedal(Order& o) {
    medal(o);
    o.canvas.recolour([](const Colour& now, double, double) {
        const auto brighter = [](float part) { return std::min(1.f, part * 1.25f); };
        return Colour(brighter(now.r), brighter(now.g), brighter(now.b), now.a);
    });
}

/** An empty check box, or the same with its tick. */
void check(Order& o) {
    Canvas& c = o.canvas;
    Path box = Path::round(2, 2, o.w - 4, o.h - 4, 3);
    c.fill(box, Colour(0x160c09));
    c.innerGlow(box, 2.5, Colour(0, 0, 0, 0.9));
    goldEdge(c, box, 1.1);
    if (o.says("ticked")) thing(c, "tick", o.w / 2 + 0.5, o.h / 2 - 0.5, o.w * 0.78);
}

/** Broad arrows for turning pages; they point left. */
void pageArrow(Order& o) {
    Canvas& c = o.canvas;
    double w = o.w, h = o.h;
    Path arrow = Path::polygon({{w * 0.06, h / 2},
                                {w * 0.7, h * 0.05},
                                {w * 0.7, h * 0.3},
                                {w * 0.95, h * 0.3},
                                {w * 0.95, h * 0.7},
                                {w * 0.7, h * 0.7},
                                {w * 0.7, h * 0.95}});
    if (o.says("simple"))
        arrow =
            Path::polygon({{w * 0.08, h / 2}, {w * 0.9, h * 0.06}, {w * 0.66, h / 2}, {w * 0.9, h * 0.94}});
    Material m = material::gold;
    if (o.says("pressed")) m = material::bronze;
    c.piece(arrow, m, std::min(w, h) * 0.1);
}

} // namespace

void addButtons(Painters& painters) {
    painters["button"] = button;
    painters["signpost"] = signpost;
    painters["tab"] = tab;
    painters["roundbutton"] = roundButton;
    painters["medal"] = medal;
    painters["brightmedal"] = brightMedal;
    painters["check"] = check;
    painters["pagearrow"] = pageArrow;
}
