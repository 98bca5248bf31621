/*
 * Draws the game's light effects and small animated figures, one frame per call. addEffects files
 * each painter under a name; a painter then reads the frame number, size, words and random source
 * from its Order and paints on that Order's canvas. Animated painters turn the frame into a
 * fraction through progress and derive positions, sizes and opacity from it, keeping nothing
 * between calls, so each frame can be drawn by itself. The helpers spark and flames sit outside
 * the unnamed namespace and are shared by several painters.
 */
#include "sample/art/Effects.h"

#include "sample/art/Frames.h"
#include "sample/art/Quality.h"
#include "sample/art/Things.h"
#include "sample/art/Trees.h"

using namespace pigment;

// Frames count from 1, so frame 1 of 8 gives 0 and frame 8 of 8 gives 0.875. The value 1 is not
// reached within a run, which lets looping effects treat it as the first frame again. Without
// "frame" and "of" the result is 0; "of" must not be 0.
double progress(const Order& o) { return (o.number("frame", 1) - 1) / o.number("of", 1); }

// Lays a round halo under a thin four-pointed star. The halo fades to nothing at its rim so that
// no edge shows, while the star is white and takes only the opacity of the given colour.
void spark(Canvas& c, double x, double y, double size, const Colour& colour) {
    c.fill(Path::circle(x, y, size),
           Paint::radial({x, y}, size,
                         {{0, colour.alpha(0.9f)}, {0.35, colour.alpha(0.3f)}, {1, colour.alpha(0)}}));
    c.fill(Path::star(x, y, size, size * 0.1, 4), Colour(0xffffff, colour.a));
}

// Shades a flame pixel by pixel from a "body" value that is highest in the core and falls towards
// the sides and the tip. The point (x, y) is the middle of the base, not of the flame. The same
// seed with a slowly changing t gives a moving flame; another seed gives another shape.
void flames(Canvas& c, double x, double y, double wide, double high, double t, const Colour& outer,
            const Colour& inner, uint32_t seed) {
    // The box is wider and taller than the flame itself, and reaches a little below the base, so
    // that swaying tongues are not cut off.
    c.shade(Path::box(x - wide, y - high * 1.2, wide * 2, high * 1.3), [&](double px, double py) {
        // "up" is 0 at the base and 1 at the height "high", as y grows downwards; "across" is 1 or
        // -1 at half of "wide" from the middle.
        double up = (y - py) / high, across = (px - x) / (wide * 0.5);
        // The clamp holds the foot nearly still: the sway has a fifth of its strength at the base
        // and all of it from up = 0.8. Adding t to the noise's y makes the pattern travel upwards
        // as t grows.
        double sway = clouds(px / wide * 1.6, py / high * 1.3 + t * 2.2, 3, seed) * 0.9 * clamp01(up + 0.2);
        // On the axis, without sway, body is 1 at the base and 1 - 0.75 * 0.9 = 0.325 at up = 1.
        // The last term cuts the flame off quickly below its base.
        double body = 1 - std::abs(across + sway) * (0.85 + up * 0.9) - std::max(0.0, up - 0.25) * 0.9 -
                      std::max(0.0, -up) * 9;
        Colour flame = mix(outer, inner, smooth(0.25, 0.75, body));
        return mix(flame, Colour(0xffffff), smooth(0.7, 1, body)).alpha(float(smooth(0.02, 0.35, body)));
    });
}

namespace {

// Turns the word in an order into a light colour. The four names here are tried first; another
// word is taken as the name of a quality and gives that quality's glow, so both kinds of word work
// in the same place.
Colour light(const std::string& name) {
    if (name == "gold") return 0xffc24a;
    if (name == "azure") return 0x6fd0ff;
    if (name == "violet") return 0xc38bff;
    if (name == "red") return 0xff6a3c;
    return quality(name).glow;
}

void softSpark(Order& o) {
    Point middle{o.w / 2, o.h / 2};
    Colour white = 0xffffff;
    // The disc's radius comes from the width alone. The paint reaches zero opacity exactly at that
    // radius, which keeps the rim from showing.
    o.canvas.fill(
        Path::circle(middle.x, middle.y, o.w / 2),
        Paint::radial(
            middle, o.w / 2,
            {{0, white}, {0.2, white.alpha(0.8f)}, {0.55, white.alpha(0.22f)}, {1, white.alpha(0)}}));
}

/** A cloud that drifts over the map. */
void cloud(Order& o) {
    // Drawn once, before the shading: all pixels must share one seed, or the noise would not join
    // up from one pixel to the next.
    uint32_t seed = o.random.next();
    double lean = o.random.between(-0.2, 0.2);
    // Density of the cloud at a point: a tilted oval, frayed by noise. The fall is steeper below
    // the middle (2.6 against 1.5), which gives a flatter underside, and the noise changes faster
    // in y than in x, so the puffs are wider than they are high.
    auto thickness = [&](double x, double y) {
        double dx = (x / o.w - 0.5) * 2, dy = (y / o.h - 0.56) * 2 + lean * dx;
        double body = 1 - (dx * dx * 1.25 + dy * dy * (dy > 0 ? 2.6 : 1.5));
        return body + clouds(x * 0.035, y * 0.06, 5, seed) * 1.1;
    };
    o.canvas.shade([&](double x, double y) {
        // The second sample lies up and to the left. Where the cloud is thinner there, the point
        // faces the light and turns whiter; where it is thicker, the point lies in shade.
        double here = thickness(x, y), above = thickness(x - 2, y - 5);
        // Fades the outer fifth on each side to nothing, so noise that reaches the border of the
        // picture is not cut in a straight line. Bounds given in reverse make smooth fall instead
        // of rise.
        double edge = smooth(0, 0.2, x / o.w) * smooth(1, 0.8, x / o.w) * smooth(0, 0.2, y / o.h) *
                      smooth(1, 0.8, y / o.h);
        Colour colour = mix(Colour(0xbfcfd6), Colour(0xffffff), clamp01(0.55 + (here - above) * 1.5));
        return colour.alpha(float(smooth(0.12, 0.75, here) * edge * 0.92));
    });
}

/** A crane that flies to the left, its wings from up to down. */
void bird(Order& o) {
    Canvas& c = o.canvas;
    // A run covers only the downstroke: frame 1 of 8 gives 1, frame 5 gives 0. The upstroke needs
    // the same frames played backwards.
    double beat = std::cos(progress(o) * M_PI); // 1 up, -1 down
    // The body moves against the wings: it sits 2 lower when they are up and 2 higher when they
    // are down.
    c.at(o.w / 2, o.h / 2 + beat * 2, 1, 6, [&] {
        // All coordinates below describe a bird facing right; this mirrors it to face left.
        cairo_scale(c.cairo(), -1, 1);
        Colour feather(0xfbf8f0), tip(0x2a2522), line(0x4b423c);
        // Builds a wing from the root through elbow and tip. The tip swings 12 and the elbow 7 to
        // either side, so the wing bends as it beats. The shift dx sets the far wing apart from
        // the near one.
        auto wing = [&](double shade, double dx) {
            Point elbow{dx - 3, -1 - beat * 7}, end{dx - 8, -1 - beat * 12};
            Path shape = Path::through(
                {{dx + 4, 0}, elbow + Point{4, -1}, end, elbow + Point{-5, 4}, {dx - 5, 1.5}}, true);
            c.fill(shape, darker(feather, shade));
            c.stroke(shape, 0.4, line);
            brush(c, {end, {(end.x + elbow.x) / 2 - 4, (end.y + elbow.y) / 2 + 2}, {dx - 7, 1}},
                  {0.6, 2.2, 0.4}, tip);
        };
        // The order of drawing makes the depth: the darker far wing goes first, then legs and body
        // over it, and the near wing last.
        wing(0.18, 3);
        brush(c, {{-16, 3.4}, {-9, 1.4}, {-3, 0.6}}, {0.3, 0.6, 1}, tip); // legs
        Path body = Path::through({{-8, 1.4}, {0, -2.4}, {7, -1.4}, {3, 2.4}, {-3, 3}}, true);
        c.fill(body, feather);
        c.stroke(body, 0.4, line);
        brush(c, {{5, -0.6}, {10, -1.4}, {14, -4}}, {2.4, 1.5, 1.3}, feather);
        c.fill(Path::circle(14.4, -4.2, 1.3), feather);
        c.fill(Path::circle(14.4, -5.1, 0.8), Colour(0xd0301e));
        brush(c, {{15.4, -4.2}, {18, -4}}, {0.8, 0.2}, line);
        wing(0, 0);
    });
}

/** The outline of a card in light, with sparks that run along it. */
void cardGlow(Order& o) {
    Canvas& c = o.canvas;
    // The offset 0.06 gives the first frame some light, about 0.19 of full power, instead of none.
    // The inset shrinks from 16 towards 10, so the outline widens as it plays.
    double t = progress(o), power = std::sin((t + 0.06) * M_PI), in = 16 - 6 * t;
    Path edge = Path::round(in, in, o.w - 2 * in, o.h - 2 * in, 8);
    c.layer(1, [&] {
        c.glow(edge, 9, Colour(0xffa62e, float(0.95 * power)), 2);
        // From here on, drawing erases: the blurred inner shape takes the glow away from the
        // middle of the card and leaves a frame of light. It must happen inside the layer, so that
        // only the glow is erased and not what the canvas already holds.
        cairo_set_operator(c.cairo(), CAIRO_OPERATOR_DEST_OUT);
        c.glow(Path::round(in + 3, in + 3, o.w - 2 * in - 6, o.h - 2 * in - 6, 6), 2, Colour(0, 0, 0, 1));
    });
    c.stroke(edge, 1.6, Colour(0xfff1b8, float(power)));
    for (int i = 0; i < 10; i++) {
        // Ten sparks stand a tenth of a turn apart and move half a turn over the run, that is five
        // places, so at the end each would stand where another began.
        double along = (i / 10.0 + t * 0.5) * 2 * M_PI;
        // Stretching the circle by 1.3 and clamping it presses the path flat against the sides, so
        // the sparks follow the card's outline with cut corners.
        double x = o.w / 2 + std::clamp(std::cos(along) * 1.3, -1.0, 1.0) * (o.w / 2 - in),
               y = o.h / 2 + std::clamp(std::sin(along) * 1.3, -1.0, 1.0) * (o.h / 2 - in);
        spark(c, x, y, 3 + 4 * power, Colour(0xffe08a, float(power)));
    }
}

/** Light that runs round an icon. */
void shine(Order& o) {
    Canvas& c = o.canvas;
    Colour colour = light(o.word(0));
    double t = progress(o), in = 4, side = o.w - 2 * in;
    // Maps a share of the way round, clockwise from the top left, to a point on the square. Whole
    // turns are dropped, also for negative values, which the tails need. For example 0.6 becomes
    // 2.4: side 2, the bottom, 0.4 of the way from right to left.
    auto at = [&](double along) {
        along = (along - std::floor(along)) * 4;
        double f = along - std::floor(along);
        switch (int(along)) {
        case 0:
            return Point{in + side * f, in};
        case 1:
            return Point{in + side, in + side * f};
        case 2:
            return Point{in + side * (1 - f), in + side};
        default:
            return Point{in, in + side * (1 - f)};
        }
    };
    c.stroke(Path::round(in, in, side, side, 3), 1, colour.alpha(0.35f));
    // Two lights run half a turn apart. Each tail covers 30 * 0.007 = 0.21 of the way round and is
    // drawn from its oldest point to its newest, so the bright head lies on top.
    for (double half : {0.0, 0.5})
        for (int i = 30; i >= 0; i--) {
            Point p = at(t + half - i * 0.007);
            // Dividing by 31 rather than 30 keeps the oldest point just above zero, at about 0.03.
            double fresh = 1 - i / 31.0;
            c.fill(Path::circle(p.x, p.y, 1 + 3 * fresh),
                   Paint::radial(
                       p, 1 + 3 * fresh,
                       {{0, lighter(colour, 0.5 * fresh).alpha(float(0.5 * fresh))}, {1, colour.alpha(0)}}));
        }
    for (double half : {0.0, 0.5}) spark(c, at(t + half).x, at(t + half).y, 6, lighter(colour, 0.4));
}

/** A ring of light; "target" has marks that point inwards. */
void lightRing(Order& o) {
    Canvas& c = o.canvas;
    double x = o.w / 2, y = o.h / 2, r = std::min(x, y) * 0.78;
    Colour colour = light(o.word(0));
    // A wide soft glow lies under a narrower, denser one; the bright line drawn afterwards forms
    // the core. All widths depend on r, and the floor of 0.8 keeps the line visible on small
    // pictures.
    c.layer(1, [&] {
        c.glow(Path::ring(x, y, r + 1.4, r - 1.4), r * 0.12, colour);
        c.glow(Path::ring(x, y, r + 0.8, r - 0.8), r * 0.05, colour);
    });
    c.stroke(Path::circle(x, y, r), std::max(0.8, r * 0.05), lighter(colour, 0.7));
    // The word "sparks" adds six of them on the ring, 60 degrees apart, turned by 0.4 radians so
    // that none sits exactly at the right.
    if (o.says("sparks"))
        for (int i = 0; i < 6; i++)
            spark(c, x + std::cos(i * M_PI / 3 + 0.4) * r, y + std::sin(i * M_PI / 3 + 0.4) * r, r * 0.2,
                  lighter(colour, 0.3));
}

/** The arrow that hangs over the boss to be attacked. */
void target(Order& o) {
    double t = progress(o), drop = t * 4;
    Path arrow =
        Path::parse("M-11 -12 L-4 -8 L-4 -13 L4 -13 L4 -8 L11 -12 L0 6 Z").moved(o.w / 2, o.h / 2 + 2 + drop);
    o.canvas.glow(arrow, 3, Colour(0xff5a2a, 0.9f));
    // Only the first frame has t = 0, so it alone is cinnabar and the frames that drop are amber.
    // An order without a frame number also gets cinnabar.
    o.canvas.piece(arrow, t > 0 ? material::amber : material::cinnabar, 2.5);
}

/** A hand that taps; where it touches, a ring spreads. */
void tapping(Order& o) {
    Canvas& c = o.canvas;
    // The hand is fully down at t = 0.5 and drawn back by 6 in both directions at the start.
    double t = progress(o), down = std::sin(t * M_PI);
    Point touch{o.w * 0.36, o.h * 0.34};
    // The rings start just before the hand is fully down, and widen while they thin and fade. At t
    // = 0.7, spread is 0.5 and the outer ring has radius 11, width 1.5 and half opacity. They are
    // drawn before the hand and so lie under it.
    if (t > 0.4) {
        double spread = (t - 0.4) / 0.6;
        c.stroke(Path::circle(touch.x, touch.y, 4 + 14 * spread), 2.4 * (1 - spread) + 0.3,
                 Colour(0xffe08a, float(1 - spread)));
        c.stroke(Path::circle(touch.x, touch.y, 2 + 8 * spread), 1.6 * (1 - spread) + 0.2,
                 Colour(0xffffff, float(1 - spread)));
    }
    thing(c, "pointer", o.w * 0.56 + 6 * (1 - down), o.h * 0.62 + 6 * (1 - down), o.w * 0.64, "", -14);
}

/** A soul flame; its frames make a loop. */
void soulFlame(Order& o) {
    // Here t is an angle, not a fraction. Only its sine and cosine are used below, so a whole turn
    // leads back to the first frame.
    double t = progress(o) * 2 * M_PI;
    Colour colour = light(o.word(0, "azure"));
    o.canvas.glow(Path::circle(o.w / 2, o.h * 0.6, o.w * 0.17), o.w * 0.1, colour.alpha(0.7f));
    // Two flickers that change places: the last frame runs into the first.
    o.canvas.layer(1, [&] {
        // The seeds are fixed on purpose: a seed that changed between frames would make the flame
        // jump. The large, darker flame goes first and the smaller, brighter one burns in front of
        // it.
        flames(o.canvas, o.w / 2, o.h * 0.86, o.w * 0.62, o.h * 0.78, std::cos(t) * 0.3, darker(colour, 0.15),
               lighter(colour, 0.65), 21);
        flames(o.canvas, o.w / 2 + std::sin(t) * 2, o.h * 0.86, o.w * 0.4, o.h * 0.56, std::sin(t) * 0.3,
               colour, lighter(colour, 0.8), 22);
    });
}

/** Light that bursts from the middle and is gone at the end. */
void burst(Order& o) {
    Canvas& c = o.canvas;
    // The square root makes the burst shoot out early and then slow down: r is 0.35 of the half
    // width at t = 0 and already 0.665 at t = 0.25. The fading works the other way, slow at first
    // and quick later.
    double t = progress(o), x = o.w / 2, y = o.h / 2, r = o.w / 2 * (0.35 + 0.63 * std::sqrt(t)),
           fading = 1 - t * t * 0.9;
    Colour colour = light(o.word(0, "gold"));
    c.layer(fading, [&] {
        c.fill(Path::circle(x, y, r * 0.8), Paint::radial({x, y}, r * 0.8,
                                                          {{0, Colour(0xffffff, float(1 - t * 0.6))},
                                                           {0.4, colour.alpha(0.75f)},
                                                           {1, colour.alpha(0)}}));
        for (int i = 0; i < 14; i++) {
            // The random turn of 0.12 is less than half the gap between rays (about 0.22), so
            // neighbours cannot swap places. "near" stays at or below 0.55 r while "far" is at
            // least 0.7 r, so a ray comes away from the middle but never turns inside out.
            double a = i * 2 * M_PI / 14 + o.random.between(-0.12, 0.12), far = r * o.random.between(0.7, 1),
                   near = r * t * 0.55;
            Point from{x + std::cos(a) * near, y + std::sin(a) * near},
                to{x + std::cos(a) * far, y + std::sin(a) * far};
            brush(c, {from, (from + to) * 0.5, to}, {0.2, o.w * 0.035 * (1 - t * 0.6), 0.1},
                  lighter(colour, 0.55));
        }
        c.stroke(Path::circle(x, y, r * 0.72), o.w * 0.02 * (1 - t) + 0.4, lighter(colour, 0.7).alpha(0.8f));
    });
}

/** The five elements in their circle, each feeding the next. */
void elements(Order& o) {
    Canvas& c = o.canvas;
    // The order matters: each element feeds the one after it, and the last feeds the first.
    // Positions and lines are worked out from the index.
    static const struct {
        const char* sign;
        Colour colour;
    } five[] = {{"木", 0x4ea35a}, {"火", 0xd8452c}, {"土", 0xc69a45}, {"金", 0xd8d4c6}, {"水", 0x3f86c0}};
    double x = o.w / 2, y = o.h / 2 + 3, r = std::min(o.w, o.h) * 0.365, dot = r * 0.3;
    // Index 0 is at the top, and the rest follow clockwise.
    auto at = [&](int i) {
        return Point{x + std::sin(i * 2 * M_PI / 5) * r, y - std::cos(i * 2 * M_PI / 5) * r};
    };
    c.stroke(Path::circle(x, y, r), 1.8, Colour(0xe9bd69, 0.8f));
    // Joining each element to the one two places on draws the five-pointed star of the overcoming
    // cycle, such as wood to earth. The circle shows the feeding cycle.
    for (int i = 0; i < 5; i++)
        c.stroke(Path().move(at(i)).line(at((i + 2) % 5)), 1, Colour(0xe9bd69, 0.55f));
    // The discs come after all the lines so that they cover the line ends; a slightly larger dark
    // disc gives each a rim.
    for (int i = 0; i < 5; i++) {
        Point p = at(i);
        c.fill(Path::circle(p.x, p.y, dot + 0.9), Colour(0x1d110d));
        c.fill(Path::circle(p.x, p.y, dot),
               Paint::radial({p.x, p.y - dot * 0.4}, dot * 1.4,
                             {{0, lighter(five[i].colour, 0.4)}, {1, darker(five[i].colour, 0.3)}}));
        c.fill(Path::text(five[i].sign, brushFont, dot * 1.35, p.x, p.y), Colour(0x17100c));
    }
}

/** The battle emblem; it grows until it covers the window, so its disc is closed. */
void battleEmblem(Order& o) {
    Canvas& c = o.canvas;
    // The radius comes from the width, less 1 so that the edge of the disc is not cut off.
    double x = o.w / 2, y = o.h / 2, r = x - 1;
    c.fill(Path::circle(x, y, r), Paint::radial({x, y}, r, {{0, 0xa23422}, {0.7, 0x4d1510}, {1, 0x1c0a08}}));
    // The 24 rays end at 0.72 r, just inside the inner ring, which starts at 0.76 r.
    for (int i = 0; i < 24; i++)
        c.stroke(Path()
                     .move({x + std::cos(i * M_PI / 12) * r * 0.3, y + std::sin(i * M_PI / 12) * r * 0.3})
                     .line({x + std::cos(i * M_PI / 12) * r * 0.72, y + std::sin(i * M_PI / 12) * r * 0.72}),
                 0.6, Colour(0xe9bd69, 0.25f));
    c.relief(Path::ring(x, y, r * 0.97, r * 0.86), material::gold, 1.6);
    c.relief(Path::ring(x, y, r * 0.79, r * 0.76), material::gold, 0.8);
    thing(c, "sword", x, y, r * 1.5, "", 45);
    thing(c, "sword", x, y, r * 1.5, "", -45);
}

/** The little rider on the end of the loading bar: a crane that trails flames. */
void rider(Order& o) {
    Canvas& c = o.canvas;
    for (int i = 0; i < 7; i++) {
        // Follows the trail from the crane back to the left: t grows from 0 to 6/7 while the
        // flames shrink, redden and fade. It does not depend on the frame; the sine only gives a
        // fixed wobble.
        double t = i / 7.0;
        c.glow(Path::ellipse(o.w * (0.55 - t * 0.5), o.h * 0.56 + std::sin(i * 1.7) * 1.6, 5 * (1 - t) + 1,
                             2.6 * (1 - t) + 0.6),
               1.6, mix(Colour(0xfff0a0), Colour(0xf0481e), t).alpha(float(0.9 - t * 0.7)));
    }
    thing(c, "phoenix", o.w * 0.66, o.h * 0.5, o.h * 0.9, "", 78);
}

/** Cloud and light that turn while the player waits. */
void spinner(Order& o) {
    Canvas& c = o.canvas;
    double x = o.w / 2, y = o.h / 2, r = x * 0.68, turn = progress(o) * 360;
    c.fill(Path::circle(x, y, x - 2), Colour(0x120806, 0.55f));
    for (int i = 0; i < 12; i++) {
        // Later dots are brighter and larger and lie further along the turn, so the brightest
        // leads and the others form its tail. One run is a full turn, which closes the loop for
        // the dots.
        double fresh = i / 12.0, a = (turn + i * 30) * M_PI / 180;
        Point p{x + std::cos(a) * r, y + std::sin(a) * r};
        c.fill(Path::circle(p.x, p.y, 1.2 + 3.2 * fresh),
               mix(Colour(0x8e5c25, 0.5f), Colour(0xffe9ad), fresh));
    }
    // The lotus turns at half the speed of the dots, 180 degrees in a run.
    c.at(x, y, 1, turn * 0.5, [&] { thing(c, "lotus", 0, 0, x * 0.7); });
}

/** Rays, a ring and sparks, and the words that a new level has come. */
void levelUp(Order& o) {
    Canvas& c = o.canvas;
    // Everything has grown to full size by t = 0.3 and starts to fade only at 0.75.
    double t = progress(o), x = o.w / 2, y = o.h * 0.52, fading = smooth(1, 0.75, t),
           grown = smooth(0, 0.3, t);
    c.layer(fading, [&] {
        for (int i = 0; i < 16; i++) {
            // Every second ray is a quarter shorter, and the whole wreath turns up to 40 degrees.
            double a = (i * 22.5 + t * 40) * M_PI / 180, far = o.h * 0.5 * grown * (i % 2 ? 0.75 : 1);
            Point to{x + std::cos(a) * far * 1.15, y + std::sin(a) * far};
            brush(c, {{x, y}, (Point{x, y} + to) * 0.5, to}, {1, 7, 0.3}, Colour(0xffd467, 0.34f));
        }
        // "grown" is 0 in the first frame; the added 0.1 keeps the radius of the paint above zero.
        c.fill(Path::circle(x, y, 52 * grown), Paint::radial({x, y}, 52 * grown + 0.1,
                                                             {{0, Colour(0xfffbe6, 0.9f)},
                                                              {0.4, Colour(0xffc24a, 0.45f)},
                                                              {1, Colour(0xffc24a, 0.f)}}));
        c.stroke(Path::ellipse(x, y, 62 * grown, 44 * grown), 2.5 * (1 - t) + 0.5, Colour(0xfff1b8));
        for (int i = 0; i < 14; i++) {
            // Each spark takes three random values: angle, distance and size. Adding or dropping a
            // draw changes all the sparks after it. With t they fly outwards and also rise by up
            // to 16.
            double a = o.random.between(0, 2 * M_PI), far = o.random.between(20, 74) * (0.35 + t);
            spark(c, x + std::cos(a) * far, y + std::sin(a) * far * 0.85 - t * 16, o.random.between(2, 5),
                  Colour(0xffe9ad));
        }
        // The text is laid out around the origin, so the scale from 0.6 to 1 grows it from its own
        // middle.
        c.at(x, y - 4 * t, 0.6 + 0.4 * grown, 0, [&] {
            Path words = Path::text("升级", brushFont, 44, 0, 0);
            c.glow(words, 3, Colour(0x5c1a0a, 0.9f), 1);
            c.piece(words, material::gold, 2);
        });
    });
}

/** A gift trembles, bursts open and leaves its light. */
void opening(Order& o) {
    Canvas& c = o.canvas;
    double t = progress(o), x = o.w / 2, y = o.h / 2, size = o.w * 0.46;
    // Rises from 0.35 to 0.6, holds, and falls from 0.8 on. Inside this painter the name hides the
    // function light, which cannot be called here.
    double light = smooth(0.35, 0.6, t) * smooth(1, 0.8, t);
    if (light > 0) {
        c.fill(Path::circle(x, y, o.w / 2), Paint::radial({x, y}, o.w / 2,
                                                          {{0, Colour(0xfffbe6, float(light))},
                                                           {0.35, Colour(0xffc24a, float(0.6 * light))},
                                                           {1, Colour(0xffc24a, 0.f)}}));
        for (int i = 0; i < 12; i++) {
            double a = i * M_PI / 6 + t, far = o.w * 0.47 * light;
            Point to{x + std::cos(a) * far, y + std::sin(a) * far};
            brush(c, {{x, y}, (Point{x, y} + to) * 0.5, to}, {1, 6, 0.2}, Colour(0xfff1b8, 0.6f));
        }
    }
    // The trembling grows steadily to 9 degrees and stops at t = 0.42, as the gift starts to
    // swell. It fades from t = 0.5, behind the light that is already up.
    double shake = t < 0.42 ? std::sin(t * 60) * 9 * t / 0.42 : 0, grown = 1 + 0.35 * smooth(0.4, 0.7, t);
    c.layer(smooth(0.85, 0.5, t), [&] { thing(c, o.word(0), x, y, size * grown, "", shake); });
    if (t > 0.45)
        for (int i = 0; i < 12; i++) {
            // Measured from 0.4 though sparks appear only after 0.45, so they start a little way
            // out. At t = 0.9 the furthest is 0.5 * 0.75 = 0.375 of the width from the middle.
            double a = o.random.between(0, 2 * M_PI), far = (t - 0.4) * o.w * o.random.between(0.35, 0.75);
            spark(c, x + std::cos(a) * far, y + std::sin(a) * far, o.random.between(2, 6),
                  Colour(0xffe08a, float(smooth(1.05, 0.8, t))));
        }
}

/** Lights that run into one another. */
void merging(Order& o) {
    Canvas& c = o.canvas;
    double t = progress(o), x = o.w / 2, y = o.h / 2;
    for (int i = 0; i < 10; i++)
        for (int tail = 5; tail >= 0; tail--) {
            // Each tail point shows its light as it was up to 0.15 earlier. The floor at 0 stops
            // the tail from reaching back before the start, so in the first frame all six points
            // lie together. The distance shrinks to nothing while the angle winds on, which makes
            // a spiral.
            double past = std::max(0.0, t - tail * 0.03), r = (1 - past) * std::min(x, y) * 0.92,
                   a = i * M_PI / 5 + past * 4.5;
            // The tail runs from 5 down to 0, so sizes grow from 0.9 to 5.4 and the head is drawn
            // last, on top.
            double size = (6 - tail) * 0.9;
            Point p{x + std::cos(a) * r * 1.1, y + std::sin(a) * r};
            c.fill(Path::circle(p.x, p.y, size),
                   Paint::radial(p, size,
                                 {{0, Colour(i % 2 ? 0xbff3e0 : 0xffe9ad, 0.9f)},
                                  {1, Colour(i % 2 ? 0x49b79a : 0xffb347, 0.f)}}));
        }
    double core = 8 + 26 * t;
    c.fill(Path::circle(x, y, core), Paint::radial({x, y}, core,
                                                   {{0, Colour(0xffffff, float(0.4 + 0.6 * t))},
                                                    {0.4, Colour(0xffd467, float(0.7 * t))},
                                                    {1, Colour(0xffb347, 0.f)}}));
}

/** The escort cart on the map: "left" or "right", "up" or "down". */
void ride(Order& o) {
    Canvas& c = o.canvas;
    // Without "left" the cart faces right, and without "up" it goes down. The bounce is an
    // absolute sine, so it lifts twice in each run and never sinks below the road.
    double t = progress(o), side = o.says("left") ? -1 : 1, slope = o.says("up") ? -14 : 14,
           bounce = std::abs(std::sin(t * M_PI * 2)) * 1.6;
    // The shadow is drawn outside the bouncing part, so it stays on the ground.
    c.glow(Path::ellipse(o.w / 2, o.h * 0.76, 16, 3), 2, Colour(0, 0, 0, 0.5f));
    c.at(o.w / 2, o.h / 2 - bounce, 1, 0, [&] {
        // The mirror must come before the slope: the tilt is then mirrored too, and "up" climbs in
        // the direction of travel on both sides.
        cairo_scale(c.cairo(), side, 1);
        c.at(0, 0, 1, slope, [&] {
            thing(c, "cart", -4, 0, 30, "orange");
            thing(c, "banner", -12, -11, 20, "", -6);
            brush(c, {{10, 4}, {17, 1}, {22, 2}}, {1.4, 1.2, 1}, Colour(0x5a3a20));
            // The horse: tail, body with neck and head, mane.
            brush(c, {{12, -1}, {9.6, 1}, {9, 5}}, {1.6, 1.6, 0.3}, Colour(0x2a160c));
            c.piece(
                Path::parse(
                    "M12 -1 C13 -4 19 -4 22 -3 L24.6 -9 L25.4 -11.4 L26.8 -9.8 L31 -6.6 L30 -4.8 L26.8 -5.4 "
                    "L25.6 0 C24.6 3.4 21 3 19 2.6 C16 3.6 11.4 3.4 12 -1 Z"),
                material::leather, 1.6);
            brush(c, {{25, -10.4}, {22.4, -6.6}, {21, -3}}, {0.6, 1.6, 0.4}, Colour(0x2a160c));
            for (int leg = 0; leg < 4; leg++) {
                // Even legs are the hind pair at 14.5, odd ones the front pair at 21.5. The two
                // legs of a pair are half a step apart and so swing against each other.
                double swing = std::sin(t * 2 * M_PI + leg * M_PI / 2) * 2.4, root = 14.5 + (leg % 2) * 7;
                c.stroke(Path().move({root, 2}).line({root + swing, 9}), 1.5, Colour(0x3a2114));
            }
        });
    });
}

/** A badge over a battle figure, with light that wanders across. */
void proficiency(Order& o) {
    Canvas& c = o.canvas;
    double t = progress(o), x = o.w / 2, y = o.h / 2;
    const Quality& q = quality(o.word(0));
    c.fill(Path::circle(x, y, x),
           Paint::radial({x, y}, x,
                         {{0, q.glow.alpha(0.6f)},
                          {0.6, q.glow.alpha(float(0.25 + 0.15 * std::sin(t * 2 * M_PI)))},
                          {1, q.glow.alpha(0)}}));
    // The star has eight points and turns 45 degrees in a run, exactly one point, so the last
    // frame leads into the first without a jump.
    Path badge = Path::star(x, y, x * 0.72, x * 0.52, 8, t * 45);
    c.piece(badge, q.material, 3);
    thing(c, "sword", x, y, x, "", 45);
    thing(c, "sword", x, y, x, "", -45);
    c.inside(badge, [&] {
        // The strip starts 0.7 of the width before the left side and leaves the right side at
        // about t = 0.71. It is out of sight at both ends of the run, which hides its return.
        double at = (t * 2.4 - 0.7) * o.w;
        c.fill(Path::polygon({{at, 0}, {at + 5, 0}, {at - 9, o.h}, {at - 14, o.h}}), Colour(0xffffff, 0.45f));
    });
}

} // namespace

// The only way to reach the painters above, as they are local to this file. The keys are the names
// that orders use, and assigning to a name already present replaces its painter. Note that "spark"
// leads to softSpark, not to the helper spark.
void addEffects(Painters& painters) {
    painters["spark"] = softSpark;
    painters["cloud"] = cloud;
    painters["bird"] = bird;
    painters["cardglow"] = cardGlow;
    painters["shine"] = shine;
    painters["lightring"] = lightRing;
    painters["target"] = target;
    painters["tapping"] = tapping;
    painters["soulflame"] = soulFlame;
    painters["burst"] = burst;
    painters["elements"] = elements;
    painters["battleemblem"] = battleEmblem;
    painters["rider"] = rider;
    painters["spinner"] = spinner;
    painters["levelup"] = levelUp;
    painters["opening"] = opening;
    painters["merging"] = merging;
    painters["ride"] = ride;
    painters["proficiency"] = proficiency;
}
