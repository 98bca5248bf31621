/*
 * Draws single frames of the battle animations: blows, words over a figure, the rise of the
 * fallen, and the launch, flight and impact of skills. Each painter turns its order into a Moment,
 * which bundles canvas, random source, colours, middle and progress, and then draws with the
 * Moment's helpers. An impact is passed on to one of twelve functions by the name of its power.
 * Frames share nothing here but constant tables, so movement has to come from t. Heights grow
 * downward, and what is drawn later lies in front.
 */
#include "sample/art/Effects.h"
#include "sample/art/Things.h"
#include "sample/art/Trees.h"

#include <stdexcept>

namespace {

/** What a blow or a skill is made of. The deep colour edges its shapes, so that they show on bright ground. */
struct Power {
    Colour deep, bright;
    const char* sign; // one of the things
    const char* tint = "";
};

// The table is static and constant, so the reference that a Moment keeps stays valid. An unknown
// name throws.
const Power& powerNamed(const std::string& name) {
    static const std::map<std::string, Power> powers = {
        {"fire", {0xc2230c, 0xffb52e, "flame", "cinnabar"}},
        {"ice", {0x1f6fc0, 0xb4ecff, "snowflake"}},
        {"thunder", {0x6a48e0, 0xfff08a, "lightning"}},
        {"wind", {0x1f8f86, 0xd4fff0, "wind"}},
        {"water", {0x14509c, 0x6fd0ff, "wave"}},
        {"healing", {0x1c8a45, 0xa8ffb4, "leaf"}},
        {"swords", {0xa8231c, 0xffd9c4, "sword"}},
        {"ink", {0x120c1c, 0xb888ff, "moon"}},
        {"poison", {0x2f5c12, 0xb6f03c, "skull"}},
        {"guard", {0xa8620c, 0xffe07a, "shield"}},
        {"blaze", {0x9c0f2e, 0xff8a4a, "phoenix"}},
        {"storm", {0x1c3fd0, 0x9fe8ff, "spiral", "azure"}},
    };
    const auto found = powers.find(name);
    if (found == powers.end()) throw std::runtime_error("there is no power '" + name + "'");
    return found->second;
}

/** A frame being drawn around `at`. `t` ends at 1: an impact is at its height when the hit follows. */
struct Moment {
    Canvas& c;
    Random& random;
    const Power& power;
    Point at;
    double t;

    // The angle is in radians, and `flat` squeezes the height: a quarter turn at distance 10 with
    // flat 0.5 lands 5 below the middle.
    Point around(double angle, double far, double flat = 1) const {
        return at + Point{std::cos(angle) * far, std::sin(angle) * far * flat};
    }
    // White in the middle, then bright, then deep, and fully clear at the rim, so that no edge
    // shows.
    void halo(Point middle, double radius, double strength = 1) const {
        c.fill(Path::circle(middle.x, middle.y, radius),
               Paint::radial(middle, radius,
                             {{0, Colour(0xffffff, float(strength))},
                              {0.35, power.bright.alpha(float(0.8 * strength))},
                              {0.7, power.deep.alpha(float(0.35 * strength))},
                              {1, power.deep.alpha(0)}}));
    }
    /** A line of light that is pointed at both ends. */
    void streak(const std::vector<Point>& course, double wide) const {
        // The coats lie on each other from wide and deep to narrow and white. For a width of 10
        // they are about 10, 6.2 and 2.6 wide.
        const std::pair<double, Colour> coats[] = {
            {1, power.deep.alpha(0.75f)}, {0.62, power.bright}, {0.26, Colour(0xffffff)}};
        for (const auto& [share, colour] : coats) {
            std::vector<double> widths;
            // The sine is 0 at both ends and 1 halfway, and 0.1 keeps the tips from having no
            // width. The course needs at least two points, since its size less one is the divisor.
            for (size_t i = 0; i < course.size(); i++)
                widths.push_back(0.1 + wide * share * std::sin(double(i) / double(course.size() - 1) * M_PI));
            brush(c, course, widths, colour);
        }
    }
    // The middle point is needed: with the two ends alone, both widths would be 0.1 and the ray a
    // mere hair.
    void ray(Point from, Point to, double wide) const { streak({from, (from + to) * 0.5, to}, wide); }
    void arc(Point middle, double radius, double flat, double from, double to, double wide) const {
        std::vector<Point> course;
        for (int i = 0; i <= 12; i++) {
            const double angle = lerp(from, to, i / 12.0);
            course.push_back(middle + Point{std::cos(angle) * radius, std::sin(angle) * radius * flat});
        }
        streak(course, wide);
    }
    // The deep line is twice as wide as the bright one, so it shows as an edge on both sides.
    void ring(Point middle, double radius, double flat, double wide) const {
        const Path line = Path::ellipse(middle.x, middle.y, radius, radius * flat);
        c.stroke(line, wide * 2, power.deep.alpha(0.6f));
        c.stroke(line, wide, power.bright);
    }
    void splinters(double reach, int count) const {
        for (int i = 0; i < count; i++) {
            // The jitter is at most 0.3 of a step, so neighbours stay at least 0.4 of a step apart
            // and go round evenly.
            const double angle = (i + random.between(-0.3, 0.3)) * 2 * M_PI / count;
            const double far = reach * random.between(0.65, 1) * (0.45 + 0.55 * t);
            // The inner end moves outward with t. Near 0 a splinter starts at the middle; at 1
            // just the outer 40% of its way is drawn.
            ray(around(angle, far * t * 0.6), around(angle, far), reach * 0.13);
        }
    }
    /** Sparks that rise over the whole card. */
    void motes(int count) const {
        for (int i = 0; i < count; i++) {
            const Point place = at + Point{random.between(-22, 22), random.between(-8, 28) - 22 * t};
            spark(c, place.x, place.y, random.between(2, 4.5), power.bright);
        }
    }
    void sign(Point place, double size, double turn = 0) const {
        thing(c, power.sign, place.x, place.y, size, power.tint, turn);
    }
};

// One frame's share is added to the progress, or the last frame would stop short of 1. With "of=8"
// the share is 0.125; without "of" it is 1.
Moment momentOf(Order& o, const std::string& power) {
    return {o.canvas, o.random, powerNamed(power), {o.w / 2, o.h / 2}, progress(o) + 1 / o.number("of", 1)};
}

// --- Blows

/** The trace of a blade. */
void slash(Order& o) {
    const Moment m = momentOf(o, "ice");
    // The head is due at its end angle, 1.5, at t = 0.7. The tail is due there at 1.25, after the
    // last frame, so the trace shortens from behind but does not vanish.
    const double head = -1.7 + 3.2 * smooth(-0.2, 0.7, m.t), tail = -1.7 + 3.2 * smooth(0.3, 1.25, m.t);
    // The flatness cancels the width: the upright radius is 0.5 w * 0.8 h / w, or 0.4 of the
    // height in a picture of any shape.
    m.arc(m.at - Point{o.w * 0.2, 0}, o.w * 0.5, 0.8 * o.h / o.w, tail, head, 9);
}

/** Splinters of light where a blow lands. */
void hit(Order& o) {
    const Moment m = momentOf(o, "fire");
    // The limits stand in falling order, so this fades out from t = 0.5. Zero is due at 1.3, so
    // the last frame still shows something.
    m.c.layer(smooth(1.3, 0.5, m.t), [&] {
        m.halo(m.at, o.w * 0.3, 1.1 - m.t);
        m.splinters(o.w * 0.48, 7);
    });
}

/** A word over a figure: "saying 闪避 wind", before the power's sign if it says "signed". */
void saying(Order& o) {
    // The first word is the text to write, the second the power that colours it.
    const Moment m = momentOf(o, o.word(1));
    m.c.layer(smooth(1.2, 0.8, m.t), [&] {
        if (o.says("signed")) m.sign(m.at, o.w * (0.72 + 0.2 * smooth(0, 0.4, m.t)));
        const double size = o.w * 0.4 * (0.75 + 0.25 * smooth(0, 0.3, m.t));
        const Path word = Path::text(o.word(0), signFont, size, m.at.x, m.at.y + o.h * 0.06 * (1 - 2 * m.t));
        // The outline comes before the filling, which covers its inner half and keeps the letters
        // whole.
        m.c.stroke(word, size * 0.22, darker(m.power.deep, 0.55));
        m.c.fill(word,
                 Paint::down(m.at.y - size / 2, m.at.y + size / 2, {{0, 0xffffff}, {1, m.power.bright}}));
    });
}

/** A pillar of light in which the fallen rise. */
void revival(Order& o) {
    const Moment m = momentOf(o, "guard");
    m.c.layer(smooth(1.1, 0.6, m.t), [&] {
        m.c.glow(Path::ellipse(m.at.x, m.at.y, o.w * 0.26, o.h * 0.4), 5, m.power.bright.alpha(0.6f));
        // Both rings start 0.34 of the height below the middle. The second rises faster: at t = 1
        // they are 0.21 and 0.46 above it.
        for (double lead : {0.0, 0.25})
            m.ring(m.at + Point{0, o.h * (0.34 - 0.55 * m.t - lead * m.t)}, o.w * 0.42, 0.25, 1.6);
        m.motes(12);
    });
}

// --- Skills. An impact is 64 wide, and the card under it 33 by 52.

void fire(const Moment& m) {
    // The middle flame is the tallest and comes last, so it stands in front of the two at its
    // sides.
    for (double x : {-13.0, 13.0, 0.0})
        flames(m.c, m.at.x + x, m.at.y + 27, 30, (x ? 44 : 62) * (0.35 + 0.65 * m.t), m.t, m.power.deep,
               m.power.bright, m.random.next());
    m.motes(7);
}

void ice(const Moment& m) {
    // From the most slanted to the nearly upright, which so lies in front. Slant costs height: at
    // full growth -44 gives 31.8 and -2 gives 54.9.
    for (double lean : {-44.0, 42.0, -22.0, 20.0, -2.0}) {
        const double high = (56 - std::abs(lean) * 0.55) * smooth(-0.2, 0.8, m.t);
        m.c.at(m.at.x + lean * 0.12, m.at.y + 27, 1, lean, [&] {
            // One half is pale and its mirror image darker, which makes a flat shape look like a
            // cut crystal.
            const Path left = Path::polygon({{0, 0}, {-5.5, -high * 0.62}, {0, -high}});
            m.c.fill(left, Colour(0xeafaff, 0.92f));
            m.c.fill(left.scaled(-1, 1), Colour(0x5ab0ec, 0.92f));
            m.c.stroke(Path(left).add(left.scaled(-1, 1)), 0.6, m.power.deep);
        });
    }
    m.motes(6);
}

void thunder(const Moment& m) {
    m.halo(m.at + Point{0, 8}, 18 + 12 * m.t, 0.85);
    // A source of its own, seeded by t, makes the bolts depend on the moment and not on what was
    // drawn before. At t = 0.5 the seed is 50, at 0.625 it is 62.
    Random flicker(uint64_t(m.t * 100));
    for (double wide : {1.0, 0.45, 0.45}) {
        Path bolt = Path().move(m.at + Point{flicker.between(-6, 6), -38});
        // Six steps of 10.5 lead from 38 above the middle to 25 below it, swinging from side to
        // side. The thin bolts swing up to 17.8, the thick one up to 8.
        for (int i = 1; i <= 6; i++)
            bolt.line(m.at + Point{(i % 2 ? 1 : -1) * flicker.between(2, 8 / wide), -38 + i * 10.5});
        m.c.stroke(bolt, 5.5 * wide, m.power.deep.alpha(0.7f));
        m.c.stroke(bolt, 3 * wide, m.power.bright);
        m.c.stroke(bolt, 1.3 * wide, Colour(0xffffff));
    }
    m.ring(m.at + Point{0, 26}, 12 + 16 * m.t, 0.28, 1.2);
}

void wind(const Moment& m) {
    // The funnel grows upward: four hoops at t = 0.125, five at 0.5 and seven at 1, each 8.5
    // higher and 3.2 wider than the one below.
    for (int i = 0; i < 3 + 4 * m.t; i++) {
        const double turn = m.t * 9 + i * 1.9;
        m.arc(m.at + Point{std::sin(turn) * 2, 25 - i * 8.5}, 8 + i * 3.2, 0.3, turn, turn + 4.6, 4.5);
    }
    for (int i = 0; i < 4; i++) {
        const Point place = m.around(m.t * 6 + i * 1.6, 23);
        thing(m.c, "leaf", place.x, place.y, 9, "", m.t * 400 + i * 90);
    }
}

void water(const Moment& m) {
    for (double side : {-1.0, 1.0})
        for (double far : {10.0, 19.0, 28.0}) {
            const Point foot = m.at + Point{0, 26};
            // The farther a jet reaches sideways the lower it is: at t = 1 the inner ones rise 56
            // and the outer ones 30.8.
            const double high = (70 - far * 1.4) * (0.3 + 0.7 * m.t);
            m.streak({foot, foot + Point{side * far * 0.35, -high * 0.7}, foot + Point{side * far, -high}},
                     8);
        }
    m.ring(m.at + Point{0, 26}, 12 + 17 * m.t, 0.28, 1.5);
    m.motes(8);
}

void healing(const Moment& m) {
    m.halo(m.at, 30, 0.5 * m.t);
    m.ring(m.at + Point{0, 25 - 44 * m.t}, 23, 0.25, 1.1);
    thing(m.c, "lotus", m.at.x, m.at.y + 17, 16 + 20 * m.t, "pearl");
    m.motes(12);
}

void swords(const Moment& m) {
    // The first sword lands at t = 1 / 1.9, about 0.53, so the splinters set in just before it.
    if (m.t > 0.5) m.splinters(28, 9);
    // From the sides inward, so that the middle sword lies in front.
    for (int i : {0, 4, 1, 3, 2}) {
        // The remainder mixes the order of falling: the delays for i from 0 to 4 are 0, 0.4, 0.8,
        // 0.2 and 0.6. The middle sword thus starts last, at t = 0.42, and lands at 0.95.
        const double fallen = clamp01(m.t * 1.9 - 0.2 * (i * 2 % 5)), side = i - 2;
        if (fallen <= 0) continue;
        const Point place =
            m.at + Point{side * (12 - 4 * fallen), lerp(-20, 13 - std::abs(side) * 3, fallen)};
        m.ray(place - Point{-side * 2, 19}, place, 3);
        m.sign(place, 30, 180 + side * 9);
    }
}

void ink(const Moment& m) {
    m.halo(m.at, 31, m.t);
    const Colour black = m.power.deep.alpha(0.94f);
    for (int i = 0; i < 11; i++) {
        // 0.571 is an eleventh of a full turn, so the arms go once round before the jitter.
        const double angle = i * 0.571 + m.random.between(-0.2, 0.2);
        const double far = m.random.between(17, 26) * (0.4 + 0.6 * m.t);
        brush(m.c, {m.at, m.around(angle + 0.15, far * 0.6), m.around(angle, far)}, {11, 4.5, 0.6}, black);
        const Point drop = m.around(angle, far + 3);
        m.c.fill(Path::circle(drop.x, drop.y, m.random.between(0.8, 2.2)), black);
    }
    m.arc(m.at, 9, 1, m.t * 5, m.t * 5 + 4.5, 3);
}

void poison(const Moment& m) {
    for (int i = 0; i < 14; i++) {
        // Steps of 2.4 radians, close to the golden angle, scatter the puffs without visible rows.
        const Point puff = m.around(i * 2.4 + m.t, m.random.between(6, 18) * (0.4 + 0.6 * m.t), 1.3);
        m.c.glow(Path::circle(puff.x, puff.y, 5 + 3 * m.t), 2.5,
                 mix(m.power.deep, m.power.bright, m.random.unit()).alpha(0.65f));
    }
    for (int i = 0; i < 6; i++)
        m.ring(m.at + Point{m.random.between(-22, 22), m.random.between(-8, 26) - 20 * m.t}, 2, 1, 0.5);
    m.c.layer(m.t, [&] { m.sign(m.at - Point{0, 6 * m.t}, 14 + 10 * m.t); });
}

void guard(const Moment& m) {
    const double grown = smooth(-0.5, 0.7, m.t);
    const Path shell = Path::ellipse(m.at.x, m.at.y, 25 * grown, 33 * grown);
    m.c.innerGlow(shell, 6, m.power.bright);
    // 1.32 is 33 / 25, the shell's own proportion, so the ring runs along its edge.
    m.ring(m.at, 25 * grown, 1.32, 1);
    m.c.layer(0.9 * grown, [&] { m.sign(m.at + Point{0, 6}, 26 * grown); });
    m.motes(6);
}

void blaze(const Moment& m) {
    m.halo(m.at, 31, m.t);
    for (int i = 0; i < 5; i++)
        flames(m.c, m.at.x + (i - 2) * 10, m.at.y + 28, 20, 30, m.t, m.power.deep, m.power.bright,
               m.random.next());
    // The sign climbs from 14 below the middle to 8 above it, while it grows from 24 to 56.
    m.sign(m.at + Point{0, 14 - 22 * m.t}, 24 + 32 * m.t);
    m.motes(8);
}

void storm(const Moment& m) {
    m.halo(m.at, 16 + 15 * m.t);
    Random flicker(uint64_t(m.t * 100));
    for (int i = 0; i < 7; i++) {
        Path bolt = Path().move(m.at);
        for (int bend = 1; bend <= 4; bend++)
            bolt.line(m.around(i * 0.9 + m.t * 2 + flicker.between(-0.3, 0.3), bend * 7.3, 1.15));
        m.c.stroke(bolt, 3, m.power.deep.alpha(0.7f));
        m.c.stroke(bolt, 1.2, lighter(m.power.bright, 0.6));
    }
    m.ring(m.at, 8 + 21 * m.t, 1, 0.9);
}

/** The seal that marks a skill's way: its sign in a ring that turns. */
void launch(Order& o) {
    const Moment m = momentOf(o, o.word(0));
    const double radius = o.w * (0.28 + 0.14 * m.t);
    m.halo(m.at, radius, 0.7);
    for (int i = 0; i < 3; i++) {
        // Three arcs start a third of a turn apart, about 2.09 radians, and are 1.8 long, which
        // leaves gaps between them.
        const double turn = m.t * 3 + i * 2 * M_PI / 3;
        m.arc(m.at, radius, 1, turn, turn + 1.8, 3.4);
    }
    m.sign(m.at, radius * 1.2);
}

/** What a skill throws, with its tail: to the right, or "down". */
void flight(Order& o) {
    Moment m = momentOf(o, o.word(0));
    // `back` points against the flight and is as long as the picture; `aside` is square to it.
    // What follows is measured in these two, so it serves both directions.
    const Point back = o.says("down") ? Point{0, -o.h} : Point{-o.w, 0}, aside{-back.y, back.x};
    // The head moves forward to leave room for the tail.
    m.at = m.at - back * 0.22;
    for (int i = -2; i <= 2; i++) {
        // The flicker makes one whole swing while t runs from 0 to 1, so a repeated flight joins
        // without a jump.
        const double length = 0.68 - 0.13 * std::abs(i) - 0.06 * std::sin(m.t * 2 * M_PI + i * 2);
        const Point from = m.at + aside * (0.05 * i);
        m.ray(from, from + back * length, 5.5 - std::abs(i));
    }
    m.halo(m.at, 14);
    m.sign(m.at, 19, o.word(0) == "swords" ? 180 : 14 * std::sin(m.t * 2 * M_PI));
}

/** What a skill does to a card. The game places it a little below the card's middle. */
void impact(Order& o) {
    static const std::map<std::string, void (*)(const Moment&)> impacts = {
        {"fire", fire},     {"ice", ice},         {"thunder", thunder}, {"wind", wind},
        {"water", water},   {"healing", healing}, {"swords", swords},   {"ink", ink},
        {"poison", poison}, {"guard", guard},     {"blaze", blaze},     {"storm", storm}};
    Moment m = momentOf(o, o.word(0));
    // Moves the drawing up, against the game's lower placing.
    m.at.y -= 5;
    // A new power needs an entry in this table as well as in powerNamed; launch and flight do with
    // the latter.
    impacts.at(o.word(0))(m);
}

} // namespace

void addBattleEffects(Painters& painters) {
    painters["slash"] = slash;
    painters["hit"] = hit;
    painters["saying"] = saying;
    painters["revival"] = revival;
    painters["launch"] = launch;
    painters["flight"] = flight;
    painters["impact"] = impact;
}
