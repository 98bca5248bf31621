#include "sample/art/Frames.h"
#include "sample/art/Order.h"
#include "sample/art/Quality.h"
#include "sample/art/Things.h"

using namespace pigment;

namespace {

/** `outer` without `inner`, as one shape. */
Path hollow(const Path& outer, double x, double y, double w, double h, double r) {
    // A hole runs the other way round than its edge.
    return Path(outer).add(Path::round(x, y, w, h, r).scaled(-1, 1, {x + w / 2, y}));
}

/** Enamel of the quality's colour between two gold lines. */
void enamel(Canvas& c, const Path& ring, const Path& outer, const Path& inner, const Quality& q,
            double depth) {
    c.relief(ring, q.material, depth);
    goldEdge(c, outer, 1);
    goldEdge(c, inner, 0.7);
}

/** The frame of a hero's card: a plate for the name above, the portrait's window below. */
void heroCard(Order& o) {
    Canvas& c = o.canvas;
    bool boss = o.says("boss");
    Quality q = quality(boss ? "orange" : o.word(0));
    if (boss) q.material = {0x1e0406, 0x6d1411, 0xe0623c, 0.5, 0.2};
    double w = o.w, h = o.h, side = 5.5, head = 18;
    Path outer = Path::round(1, 1, w - 2, h - 2, 5),
         inner = Path::round(side, head, w - 2 * side, h - head - side, 2.5);
    enamel(c, hollow(outer, side, head, w - 2 * side, h - head - side, 2.5), outer, inner, q, 3);

    Path name = Path::polygon({{16, 3.4}, {w - 16, 3.4}, {w - 11, 10}, {w - 16, 16.6}, {16, 16.6}, {11, 10}});
    c.fill(name, Paint::down(3, 17, {{0, Colour(0x160b09)}, {1, Colour(0x3a1e16)}}));
    c.stroke(name, 0.7, Colour(0xe9bd69));
    auto corner = [&](double x, double y, double sx, double sy) {
        Path leaf = Path::parse("M0 0 L15 0 C13 3 10 3 9 6 C8 9 4 8 6 6 C3 8 3 10 3 15 L0 17 Z");
        c.piece(leaf.scaled(sx, sy).moved(x, y), material::gold, 1.2);
    };
    corner(2, h - 2, 1, -1);
    corner(w - 2, h - 2, -1, -1);
    c.piece(
        Path::polygon({{w / 2 - 10, h - 2.4}, {w / 2 - 5, h - 7}, {w / 2 + 5, h - 7}, {w / 2 + 10, h - 2.4}}),
        material::gold, 1.2);
    c.piece(Path::polygon({{w / 2, h - 8}, {w / 2 + 4, h - 4.4}, {w / 2, h - 1}, {w / 2 - 4, h - 4.4}}),
            q.material, 1.6);
    if (boss)
        for (double s : {-1.0, 1.0})
            c.piece(Path::parse("M0 20 C-3 10 4 2 18 1 C12 5 10 9 11 16 Z")
                        .scaled(s, 1)
                        .moved(w / 2 - s * (w / 2 - 1), 0),
                    material::bronze, 3);
}

/** A kind of recruiting, with somebody who stands for it: "recruitcard green who=monk at=pine text=豪杰". */
void recruitCard(Order& o) {
    Canvas& c = o.canvas;
    double w = o.w, h = o.h, side = 4.5, scale = w / 95;
    Path outer = Path::round(1, 1, w - 2, h - 2, 5),
         inner = Path::round(side, side, w - 2 * side, h - 2 * side, 2.5);
    Order portrait{c, 95, h / scale, {o.text("who"), "at=" + o.text("at")}, o.random};
    c.inside(inner, [&] { c.at(0, 0, scale, 0, [&] { painters().at("hero")(portrait); }); });
    enamel(c, hollow(outer, side, side, w - 2 * side, h - 2 * side, 2.5), outer, inner, quality(o.word(0)),
           2.5);

    double y = h - 11;
    Path name =
        Path::polygon({{14, y - 8}, {w - 14, y - 8}, {w - 8, y}, {w - 14, y + 8}, {14, y + 8}, {8, y}});
    c.fill(name, Paint::down(y - 8, y + 8, {{0, Colour(0x160b09)}, {1, Colour(0x3a1e16)}}));
    c.stroke(name, 0.7, Colour(0xe9bd69));
    c.fill(Path::text(o.text("text"), signFont, 12, w / 2, y), Colour(0xffeab8));
}

/** The face of a goods card: paper in a plain frame, with a plate for the name beside a seal, and a trough
 * for the experience bar. */
void goodsCard(Order& o) {
    Canvas& c = o.canvas;
    double w = o.w, h = o.h;
    double head = 19;
    Path outer = Path::round(1, 1, w - 2, h - 2, 5), inner = Path::round(6, head, w - 12, h - head - 6, 3);
    c.relief(outer, {0x1b0d09, 0x4a291b, 0xa8704a, 0.2}, 3);
    c.shade(inner, [&](double x, double y) {
        double far = std::hypot((x - w / 2) / w, (y - h * 0.44) / h);
        Colour paper = mix(Colour(0xf7ecd0), Colour(0xc9a871), smooth(0.15, 0.75, far));
        return darker(paper, 0.05 * std::abs(clouds(x * 0.2, y * 0.2, 3, 4)));
    });
    goldEdge(c, outer, 1);
    goldEdge(c, inner, 0.7);
    c.stroke(trayEdge(9, head + 3, w - 18, h - head - 12, 4), 0.6, Colour(0x9d6b3a, 0.7f));
    c.fill(Path::box(7, h - 27, w - 14, 19), Colour(0x2a1510, 0.75f));

    Path name = Path::polygon({{22, 3.4}, {w - 9, 3.4}, {w - 4, 10}, {w - 9, 16.6}, {22, 16.6}});
    c.fill(name, Paint::down(3, 17, {{0, Colour(0x160b09)}, {1, Colour(0x3a1e16)}}));
    c.stroke(name, 0.7, Colour(0xe9bd69));
    c.relief(Path::circle(15, 11, 9), material::gold, 2);
    c.fill(Path::circle(15, 11, 6.5), Colour(0xa8281a));
    thing(c, "lotus", 15, 11, 10);
}

/** A bright frame that lies round a card or a slot. */
void selection(Order& o) {
    Canvas& c = o.canvas;
    double in = std::min(o.w, o.h) * (o.says("wide") ? 0.08 : 0.06) + 1, r = in * 1.2;
    Path edge = Path::round(in, in, o.w - 2 * in, o.h - 2 * in, r);
    c.layer(1, [&] {
        for (double soft : {in * 0.9, in * 0.45}) {
            // The glow of the line alone: the shape's glow without its inside.
            Path ring = hollow(Path::round(in - 0.8, in - 0.8, o.w - 2 * in + 1.6, o.h - 2 * in + 1.6, r),
                               in + 0.8, in + 0.8, o.w - 2 * in - 1.6, o.h - 2 * in - 1.6, r);
            c.glow(ring, soft, Colour(0xffb52e, 0.9f));
        }
    });
    c.stroke(edge, 1.6, Colour(0xffd467));
    c.stroke(edge, 0.7, Colour(0xfffbe6));
}

/** Where a card may stand: its outline lying on the ground. */
void place(Order& o) {
    Canvas& c = o.canvas;
    Colour colour = o.word(0) == "green" ? Colour(0x6fe08a)
                    : o.word(0) == "red" ? Colour(0xff6a4a)
                                         : Colour(0xf2e2bb);
    Path edge = Path::round(4, 4, o.w - 8, o.h - 8, 5);
    c.fill(edge, Paint::down(0, o.h, {{0, colour.alpha(0.08f)}, {1, colour.alpha(0.34f)}}));
    c.innerGlow(edge, 5, colour.alpha(0.5f));
    c.glow(Path(edge), 2.5, colour.alpha(0.16f));
    c.stroke(edge, 1.1, colour.alpha(0.9f));
    c.stroke(trayEdge(8, 8, o.w - 16, o.h - 16, 4), 0.6, colour.alpha(0.6f));
}

/** Square frame of a quality round the icon of goods or a skill. */
void goodsFrame(Order& o) {
    const Quality& q = quality(o.word(0));
    double wide = o.w * 0.075, in = wide + 0.8;
    Path outer = Path::round(0.8, 0.8, o.w - 1.6, o.h - 1.6, 4),
         inner = Path::round(in, in, o.w - 2 * in, o.h - 2 * in, 2.4);
    Canvas& c = o.canvas;
    c.relief(hollow(outer, in, in, o.w - 2 * in, o.h - 2 * in, 2.4), q.material, 2);
    c.stroke(outer, 0.8, darker(q.material.shade, 0.4));
    c.stroke(inner, 0.8, darker(q.material.shade, 0.4));
    for (double x : {0.0, o.w})
        for (double y : {0.0, o.h}) {
            double sx = x > 0 ? -1 : 1, sy = y > 0 ? -1 : 1;
            c.piece(Path::parse("M0.6 0.6 L13 0.6 L9.4 4.6 L5.6 5.6 L4.6 9.4 L0.6 13 Z")
                        .scaled(sx, sy)
                        .moved(x, y),
                    q.material, 1.6);
        }
}

/** The same for a hero's head: a little card with a pointed foot. */
void headFrame(Order& o) {
    const Quality& q = quality(o.word(0));
    Canvas& c = o.canvas;
    double w = o.w, h = o.h, in = 5;
    Path outer = Path::round(1, 1, w - 2, h - 2, 9), inner = Path::round(in, in, w - 2 * in, h - 2 * in, 6);
    c.relief(hollow(outer, in, in, w - 2 * in, h - 2 * in, 6), q.material, 2);
    goldEdge(c, inner, 0.7);
    c.stroke(outer, 0.9, darker(q.material.shade, 0.4));
    c.piece(
        Path::polygon({{w / 2 - 12, h - 1.4}, {w / 2 - 6, h - 7}, {w / 2 + 6, h - 7}, {w / 2 + 12, h - 1.4}}),
        q.material, 1.4);
    c.piece(Path::circle(w / 2, h - 5, 3), material::gold, 1.4);
    for (double s : {-1.0, 1.0})
        c.piece(Path::circle(w / 2 + s * (w / 2 - 5.5), 5.5, 2.6), material::gold, 1.2);
}

/** A small slot with a rim that shines; drawn large it is the light behind an icon. */
void slotGlow(Order& o) {
    const Quality& q = quality(o.word(0));
    Canvas& c = o.canvas;
    Path edge = Path::round(3.5, 3.5, o.w - 7, o.h - 7, 2.5);
    c.glow(edge, 3, q.glow.alpha(0.85f));
    c.fill(edge, Colour(0x1d110d, 0.92f));
    c.innerGlow(edge, 4, q.glow.alpha(0.75f));
    c.stroke(edge, 0.8, lighter(q.glow, 0.3));
}

/** An empty place for goods, a hero or a skill. */
void slot(Order& o) {
    Canvas& c = o.canvas;
    double out = o.w * 0.03 + 0.4, r = o.w * 0.05;
    Path edge = Path::round(out, out, o.w - 2 * out, o.h - 2 * out, r);
    if (o.says("round")) edge = Path::circle(o.w / 2, o.h / 2, o.w / 2 - out);
    c.fill(edge, Colour(0x170c09, 0.9f));
    c.innerGlow(edge, o.w * 0.09, Colour(0, 0, 0, 0.85));
    if (!o.says("plain")) c.innerGlow(edge, o.w * 0.03, Colour(0xb06a35, 0.35f));
    goldEdge(c, edge, std::clamp(o.w * 0.025, 0.8, 1.4));
}

/** A square ring: the border of a small slot, its opening `open` wide. */
void slotRing(Order& o) {
    Canvas& c = o.canvas;
    double open = o.number("open", o.w * 0.7), in = (o.w - open) / 2;
    Path outer = Path::round(1, 1, o.w - 2, o.h - 2, 4), inner = Path::round(in, in, open, open, 2);
    c.relief(hollow(outer, in, in, open, open, 2), {0x26140d, 0x62391f, 0xc98f56, 0.3}, 1.8);
    goldEdge(c, outer, 0.9);
    goldEdge(c, inner, 0.7);
}

/** The outline that marks a free place for a soul or a material. */
void freePlace(Order& o) {
    Canvas& c = o.canvas;
    double r = o.w / 2 - 2.5;
    c.fill(Path::circle(o.w / 2, o.h / 2, r), Colour(0x160c0a, 0.6f));
    c.innerGlow(Path::circle(o.w / 2, o.h / 2, r), 4, Colour(0x7fd8c0, 0.6f));
    c.stroke(Path::circle(o.w / 2, o.h / 2, r), 1, Colour(0xd9f5e6));
    for (int i = 0; i < 8; i++)
        c.stroke(Path::arc(o.w / 2, o.h / 2, r - 2.6, i * 45 + 8, i * 45 + 37), 0.6, Colour(0xa9e3cf, 0.8f));
}

/** Four bright corners laid on what was chosen. */
void corners(Order& o) {
    for (double sx : {-1.0, 1.0})
        for (double sy : {-1.0, 1.0}) {
            Path mark = Path::parse("M0 0 L15 0 L13 4 L4 4 L4 13 L0 15 Z")
                            .scaled(-sx, -sy)
                            .moved(o.w / 2 + sx * (o.w / 2 - 1.5), o.h / 2 + sy * (o.h / 2 - 1.5));
            o.canvas.glow(mark, 2, Colour(0xffc24a, 0.8f));
            o.canvas.piece(mark, material::gold, 1.2);
        }
}

} // namespace

void addCards(Painters& painters) {
    painters["herocard"] = heroCard;
    painters["recruitcard"] = recruitCard;
    painters["goodscard"] = goodsCard;
    painters["selection"] = selection;
    painters["place"] = place;
    painters["goodsframe"] = goodsFrame;
    painters["headframe"] = headFrame;
    painters["slotglow"] = slotGlow;
    painters["slot"] = slot;
    painters["slotring"] = slotRing;
    painters["freeplace"] = freePlace;
    painters["corners"] = corners;
}
