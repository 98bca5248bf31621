/*
 * Draws tiered houses with swung roofs, and lanterns, as layered fills and strokes on a Canvas.
 * house() lays the stone platform, then climbs from the ground up, calling walls() and roof() for
 * each tier and making the upper part of one roof the foot of the next tier. Later shapes cover
 * earlier ones, so the order of the calls decides what is hidden. y grows downwards throughout.
 */
#include "sample/art/Buildings.h"

using namespace pigment;

// With wide 100, high 40 and ridge 0.5, the flat top runs 25 to each side of x at y - 40, the
// corners lie 50 out at y - 12, and the middle of the eave hangs down to y + 2.4.
void roof(Canvas& c, const Colour& tiles, double x, double y, double wide, double high, double ridge) {
    double half = wide / 2, top = half * ridge, lift = high * 0.3, sag = high * 0.06;
    Path shape;
    shape.move({x - top, y - high}).line({x + top, y - high});
    shape.curve({x + top + (half - top) * 0.25, y - high * 0.35}, {x + half * 0.86, y - lift * 0.55},
                {x + half, y - lift});
    shape.curve({x + half * 0.84, y - lift * 0.1}, {x + half * 0.5, y + sag}, {x, y + sag});
    shape.curve({x - half * 0.5, y + sag}, {x - half * 0.84, y - lift * 0.1}, {x - half, y - lift});
    shape
        .curve({x - half * 0.86, y - lift * 0.55}, {x - top - (half - top) * 0.25, y - high * 0.35},
               {x - top, y - high})
        .close();

    // The dark space under the eaves, the tiles, and the lines of their rows.
    c.at(0, high * 0.08, 1, 0, [&] { c.fill(shape, Colour(0x1a0f0c, 0.75f)); });
    c.fill(shape,
           Paint::down(y - high, y, {{0, darker(tiles, 0.25)}, {0.45, tiles}, {1, lighter(tiles, 0.28)}}));
    c.inside(shape, [&] {
        // At least six gaps, so that narrow roofs keep their rows: wide 100 gives 31, wide 16
        // gives 6 rather than 5. The loop draws one line more than that.
        int rows = std::max(6, int(wide / 3.2));
        for (int i = 0; i <= rows; i++) {
            double t = 2.0 * i / rows - 1;
            Path row;
            // Each row runs down to y + sag even where the eave swings up; the clip trims the
            // ends.
            row.move({x + t * top, y - high})
                .curve({x + t * (top + (half - top) * 0.3), y - high * 0.4},
                       {x + t * half * 0.9, y - high * 0.15}, {x + t * half, y + sag});
            c.stroke(row, wide / rows * 0.34, darker(tiles, 0.5).alpha(0.55));
            c.at(-wide / rows * 0.22, 0, 1, 0,
                 [&] { c.stroke(row, wide / rows * 0.16, lighter(tiles, 0.5).alpha(0.5)); });
        }
    });
    double line = std::max(0.6, high * 0.07);
    Path eave;
    // The same control points as the lower edge of the shape, or the gold line would leave the
    // tiles.
    eave.move({x - half, y - lift})
        .curve({x - half * 0.84, y - lift * 0.1}, {x - half * 0.5, y + sag}, {x, y + sag});
    eave.curve({x + half * 0.5, y + sag}, {x + half * 0.84, y - lift * 0.1}, {x + half, y - lift});
    c.stroke(eave, line * 1.3, darker(tiles, 0.6));
    c.stroke(eave, line * 0.6, Colour(0xd9a94e));
    // Ridge with its raised ends.
    Path ridgeLine;
    ridgeLine.move({x - top - line, y - high - line * 2.4})
        .curve({x - top * 0.7, y - high}, {x - top * 0.3, y - high}, {x, y - high});
    ridgeLine.curve({x + top * 0.3, y - high}, {x + top * 0.7, y - high},
                    {x + top + line, y - high - line * 2.4});
    c.stroke(ridgeLine, line * 2, darker(tiles, 0.6));
    c.stroke(ridgeLine, line * 0.8, lighter(tiles, 0.35));
}

void lantern(Canvas& c, double x, double y, double size) {
    c.glow(Path::circle(x, y, size * 0.6), size, Colour(0xffb14a, 0.5f));
    c.stroke(Path().move({x, y - size}).line({x, y + size}), size * 0.12, Colour(0x5e2a12));
    c.fill(Path::ellipse(x, y, size * 0.55, size * 0.48),
           Paint::radial({x, y}, size * 0.6, {{0, 0xffd98a}, {0.5, 0xe8552e}, {1, 0xa5241a}}));
    c.fill(Path::box(x - size * 0.25, y - size * 0.55, size * 0.5, size * 0.14), Colour(0xd9a94e));
    c.fill(Path::box(x - size * 0.25, y + size * 0.42, size * 0.5, size * 0.14), Colour(0xd9a94e));
}

namespace {

// There must be at least one bay, since the width is divided by their number.
void walls(Canvas& c, const House& s, double x, double top, double low, double wide) {
    double left = x - wide / 2, high = low - top, bay = wide / s.bays,
           post = std::min(bay * 0.16, high * 0.16);
    c.fill(Path::box(left, top, wide, high),
           Paint::down(top, low, {{0, darker(s.wall, 0.45)}, {0.35, s.wall}, {1, darker(s.wall, 0.12)}}));
    for (int i = 0; i < s.bays; i++) {
        double bx = left + i * bay + bay * 0.18, bw = bay * 0.64, by = top + high * 0.22, bh = high * 0.78;
        // Whole-number division: of 3 bays number 1 is the passage, of 4 it is number 2, right of
        // the middle.
        bool passage = s.gate && i == s.bays / 2;
        if (passage) {
            // The rounded box runs on a whole bay below the floor and the clip cuts it there, so
            // only its upper corners show, as an arch.
            c.inside(Path::box(left, top, wide, high), [&] {
                c.fill(Path::round(bx - bay * 0.08, by, bw + bay * 0.16, bh + bay, bw * 0.5),
                       Paint::down(by, low, {{0, 0x1c100c}, {1, 0x6b4020}}));
            });
            continue;
        }
        Colour light = s.lit ? Colour(0xffc96b) : Colour(0xe3c794); // paper windows
        c.fill(Path::box(bx, by, bw, bh),
               Paint::down(by, low,
                           {{0, darker(light, s.lit ? 0.1 : 0.4)}, {1, lighter(light, s.lit ? 0.25 : 0)}}));
        double thin = std::max(0.35, bay * 0.028);
        for (int k = 0; k <= 4; k++)
            c.stroke(Path().move({bx + bw * k / 4, by}).line({bx + bw * k / 4, low}), thin,
                     darker(s.pillar, 0.45));
        for (int k = 0; k <= 3; k++)
            c.stroke(Path().move({bx, by + bh * k * 0.2}).line({bx + bw, by + bh * k * 0.2}), thin,
                     darker(s.pillar, 0.45));
        c.fill(Path::box(bx, by + bh * 0.66, bw, bh * 0.34), darker(s.pillar, 0.35));
    }
    // One post more than bays, centred on the borders between them. Half a post is at most 0.08 of
    // a bay, and openings begin 0.1 or more from the border, so none is covered.
    for (int i = 0; i <= s.bays; i++) {
        double px = left + i * bay;
        c.fill(Path::box(px - post / 2, top, post, high),
               Paint::across(px - post / 2, px + post / 2,
                             {{0, lighter(s.pillar, 0.25)}, {0.4, s.pillar}, {1, darker(s.pillar, 0.5)}}));
    }
    // Painted beam under the roof.
    c.fill(Path::box(left, top, wide, high * 0.13), mix(Colour(0x2c6a62), s.pillar, 0.15));
    for (int i = 0; i < s.bays * 4; i++)
        c.fill(Path::box(left + wide * (i + 0.25) / (s.bays * 4), top + high * 0.04, wide / s.bays / 8,
                         high * 0.05),
               Colour(0xd9a94e));
    c.fill(Path::box(left, top, wide, high * 0.3),
           Paint::down(top, top + high * 0.3, {{0, Colour(0, 0, 0, 0.5)}, {1, Colour(0, 0, 0, 0)}}));
}

} // namespace

void house(Canvas& c, const House& s, double x, double y, double wide, double high) {
    double base = high * s.base;
    if (base > 0) {
        double over = wide * 1.16;
        c.fill(Path::box(x - over / 2, y - base, over, base),
               Paint::down(y - base, y, {{0, 0xd8d2c0}, {0.25, 0xa9a595}, {1, 0x6d6a60}}));
        for (int i = 1; i < 4; i++)
            c.stroke(Path().move({x - over / 2, y - base * i / 4}).line({x + over / 2, y - base * i / 4}),
                     0.4, Colour(0x3f3c36, 0.6f));
        double steps = wide / s.bays * 0.9;
        for (int i = 0; i < 4; i++)
            c.fill(Path::box(x - steps / 2 - i * 0.6, y - base + base * i / 4, steps + i * 1.2, base / 4),
                   lighter(Colour(0x8f8b7d), 0.35 - i * 0.08));
    }
    // Tiers shrink upwards; the lowest has the tallest walls.
    double left = high - base, total = 0, size = 1;
    // With three tiers and a taper of 0.78 the total is 1 + 0.78 + 0.6084 = 2.3884, so the lowest
    // tier takes about 42 % of the height above the platform.
    for (int i = 0; i < s.tiers; i++, size *= s.taper) total += size;
    double low = y - base, tierWide = wide;
    size = 1;
    for (int i = 0; i < s.tiers; i++, size *= s.taper, tierWide *= s.taper) {
        double tier = left * size / total, roofHigh = tier * s.roof, eave = low - tier + roofHigh;
        House part = s;
        part.gate = s.gate && i == 0;
        // The walls go 0.15 of the roof's height above the eave line, and the roof, drawn after
        // them, covers their upper edge.
        walls(c, part, x, eave - roofHigh * 0.15, low, tierWide);
        // A ridge of taper / eaves makes the flat top of a lower roof as wide as the walls it
        // carries: walls of 100 under eaves of 1.3 get a roof of 130, and with a taper of 0.78 the
        // ridge is 0.6 and the top 78.
        roof(c, s.tiles, x, eave, tierWide * s.eaves, roofHigh * (i + 1 < s.tiers ? 0.82 : 1),
             i + 1 < s.tiers ? s.taper / s.eaves : 0.5);
        // A lower roof ends at 0.82 of roofHigh, so the next walls start 0.04 inside it and no gap
        // shows.
        low = eave - roofHigh * 0.78;
    }
}
