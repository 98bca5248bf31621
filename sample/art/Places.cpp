#include "sample/art/Buildings.h"
#include "sample/art/Frames.h"
#include "sample/art/Order.h"
#include "sample/art/Things.h"
#include "sample/art/Trees.h"

using namespace pigment;

namespace {

const std::map<std::string, Colour> tileColours = {
    {"azure", 0x35506a}, {"jade", 0x2f6b5a},   {"gold", 0xb98632}, {"grey", 0x565a5e},
    {"red", 0x8d3a2a},   {"violet", 0x514372}, {"straw", 0xa98a52}};

House styled(const Order& o) {
    House h;
    h.tiers = int(o.number("tiers", h.tiers));
    h.bays = int(o.number("bays", h.bays));
    h.roof = o.number("roof", h.roof);
    h.taper = o.number("taper", h.taper);
    h.eaves = o.number("eaves", h.eaves);
    h.base = o.number("base", h.base);
    auto tiles = tileColours.find(o.text("tiles", "azure"));
    if (tiles != tileColours.end()) h.tiles = tiles->second;
    h.lit = o.says("lit");
    h.gate = o.says("gate");
    return h;
}

/** What a place is for: a thing on a round board. */
void board(Canvas& c, const std::string& sign, double x, double y, double size) {
    c.fill(Path::circle(x, y, size * 0.62), Colour(0x2a1510));
    c.stroke(Path::circle(x, y, size * 0.62), 1.2, Colour(0xe3b15c));
    thing(c, sign, x, y, size * 0.9);
}

/** A building as it stands in an area, with a little green at its foot and its trade on a sign. */
void building(Order& o) {
    Canvas& c = o.canvas;
    House h = styled(o);
    double wide = o.w / h.eaves * 0.94, ground = o.h - 4;
    c.glow(Path::ellipse(o.w / 2, ground, wide * 0.5, 3), 3, Colour(0x0b1410, 0.5f));
    house(c, h, o.w / 2, ground, wide, (ground - 2) * 0.92); // the ends of the ridge rise above the house
    if (!o.says("bare")) {
        const Palette& p = palette("spring");
        bush(c, p, o.w * 0.12, ground + 2, o.w * 0.15, o.random);
        bush(c, p, o.w * 0.89, ground + 2, o.w * 0.13, o.random);
    }
    std::string sign = o.text("sign");
    if (sign.empty()) return;
    double size = std::min(o.w, o.h) * 0.23;
    // Low on the door: a city puts the name plate across the picture's middle.
    board(c, sign, o.w / 2, ground - ground * h.base - size * 0.4, size);
}

/** A wild place on the map: hills in its colours, and what one finds there. */
void wilds(Order& o) {
    Canvas& c = o.canvas;
    const Palette& p = palette(o.text("at", "spring"));
    uint32_t seed = o.random.next();
    c.glow(Path::ellipse(o.w / 2, o.h * 0.86, o.w * 0.36, o.h * 0.07), 4, p.mist);
    peak(c, p, o.w * 0.27, o.h * 0.92, o.w * 0.5, o.h * 0.6, 1, seed);
    peak(c, p, o.w * 0.75, o.h * 0.92, o.w * 0.46, o.h * 0.52, 1, seed + 1);
    peak(c, p, o.w * 0.5, o.h, o.w * 0.6, o.h * 0.86, 1, seed + 2);
    board(c, o.text("sign"), o.w / 2, o.h * 0.64, o.w * 0.52);
}

/** A field seen at a slant: `bare`, or with `young` or `ripe` plants. */
void fieldPlot(Order& o) {
    Canvas& c = o.canvas;
    double x = o.w / 2, y = o.h / 2, hw = o.w / 2 - 2, hh = o.h / 2 - 5;
    Path top = Path::polygon({{x, y - hh - 2}, {x + hw, y - 2}, {x, y + hh - 2}, {x - hw, y - 2}});
    Path side = Path::polygon({{x - hw, y - 2},
                               {x, y + hh - 2},
                               {x + hw, y - 2},
                               {x + hw, y + 3},
                               {x, y + hh + 3},
                               {x - hw, y + 3}});
    c.fill(side,
           Paint::across(x - hw, x + hw, {{0, 0x5a3a20}, {0.5, 0x6f4828}, {0.501, 0x472c18}, {1, 0x38220f}}));
    uint32_t seed = 17;
    c.shade(top, [&](double px, double py) {
        // Furrows run from the upper left edge to the lower right one.
        double u = (px - x) / hw + (py - y) / hh, v = (px - x) / hw - (py - y) / hh;
        double furrow = std::sin(v * 17), soil = clouds(px * 0.25, py * 0.5, 3, seed);
        Colour earth = mix(Colour(0x6b4527), Colour(0xa67645), 0.5 + furrow * 0.35 + soil * 0.5);
        return mix(earth, Colour(0x4a3018), smooth(0.9, 1.0, std::max(std::abs(u), std::abs(v))));
    });
    c.stroke(top, 1, Colour(0x8fae52));
    std::string crop = o.word(0);
    if (crop == "bare") return;
    const Palette& p = palette("spring");
    for (int row = -3; row <= 3; row++)
        for (int k = -3; k <= 3; k++) {
            // Rows lie along the furrows; the far ones are drawn first.
            double u = k * 0.25 + 0.0, v = -row * 0.25, px = x + (u + v) / 2 * hw,
                   py = y - 2 + (u - v) / 2 * hh;
            double size = o.random.between(8, 10);
            if (crop == "young") {
                for (double s : {-1.0, -0.4, 0.4, 1.0})
                    brush(c, {{px, py}, {px + s * 2.4, py - size * 0.6}, {px + s * 5, py - size * 0.8}},
                          {0.7, 1.9, 0.2}, mix(darker(p.leaf, 0.2), Colour(0x9fd06a), o.random.unit()));
            } else {
                Colour glow = 0xffc84a;
                brush(c, {{px, py}, {px + 0.6, py - size}}, {0.9, 0.6}, p.leaf);
                for (double s : {-1.0, 1.0})
                    brush(c, {{px, py - 1}, {px + s * 2.6, py - 4}, {px + s * 4.6, py - 3.4}},
                          {0.5, 1.6, 0.2}, lighter(p.leaf, 0.15));
                c.fill(
                    Path::circle(px + 0.6, py - size, 4.4),
                    Paint::radial({px + 0.6, py - size}, 4.4, {{0, glow.alpha(0.8f)}, {1, glow.alpha(0)}}));
                c.fill(Path::star(px + 0.6, py - size, 2.6, 1.2, 5), lighter(glow, 0.55));
            }
        }
}

} // namespace

void addPlaces(Painters& painters) {
    painters["building"] = building;
    painters["wilds"] = wilds;
    painters["field"] = fieldPlot;
}
