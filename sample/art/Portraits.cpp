/*
 * Paints people in four settings: a hero's card, a small head, a speaker and a standing figure.
 * Each painter passes its order through withPerson, which puts a ready-made description before the
 * row's own words, and then through described, which folds the words into a Person for bust or
 * standing to draw. The painters take their chance values from the order's one generator, so
 * adding, removing or moving a draw changes what is drawn after it.
 */
#include "sample/art/Landscape.h"
#include "sample/art/Order.h"
#include "sample/art/Person.h"
#include "sample/art/Quality.h"
#include "sample/art/Things.h"
#include "sample/art/Trees.h"

using namespace pigment;

namespace {

// Robe colours by word. A word found here sets nothing but the robe; tints of grounds and washes
// are then mixed from that robe.
const std::map<std::string, Colour, std::less<>> cloths = {
    {"azure", 0x2f5d78},  {"red", 0xa83a2c},    {"green", 0x4b8a66}, {"white", 0xe4ddcb},
    {"grey", 0x6d7f8c},   {"black", 0x25242e},  {"brown", 0x5a3f2a}, {"gold", 0xc08a32},
    {"orange", 0xc2702a}, {"violet", 0x5a4586}, {"pink", 0xd98a94},  {"teal", 0x2c7a78},
};

/** Ready-made people for rows that name one; every word of the row's own comes after and wins. */
const std::map<std::string, const char*, std::less<>> people = {
    {"youth", "knot calm azure holds=sword"},
    {"maiden", "woman loose calm red"},
    {"general", "helmet fierce goatee armour red holds=halberd"},
    {"sage", "old knot closed long grey holds=staff"},
    {"scholar", "scholar calm goatee white holds=fan"},
    {"girl", "woman buns smile green holds=flute"},
    {"swordsman", "tail fierce black holds=sword"},
    {"demon", "horns fierce full fur brown holds=axe"},
    {"queen", "woman crown calm gold"},
    {"wanderer", "straw calm brown holds=spear"},
    {"monk", "bald smile orange holds=staff"},
    {"witch", "woman hood closed violet holds=staff"},
    {"archer", "woman tail calm green armour holds=bow"},
    {"merchant", "scholar smile full gold"},
    {"smith", "bald fierce full brown holds=hammer"},
    {"guard", "helmet calm armour azure holds=spear"},
};

// Words are applied in order and a later one overwrites an earlier one: "general green" first gets
// the general's red robe, then a green one. A word that matches nothing is skipped without an
// error, so a misspelt look simply leaves the value as it was.
Person described(const std::vector<std::string>& words) {
    Person p;
    // Each look word points to the field it sets, and the word itself is the value stored there. A
    // new look therefore needs one entry here, plus drawing code that knows the word. "shaven" is
    // the exception and is stored as "none".
    static const std::map<std::string, std::string Person::*, std::less<>> looks = {
        {"knot", &Person::style},   {"tail", &Person::style},  {"loose", &Person::style},
        {"buns", &Person::style},   {"crown", &Person::style}, {"scholar", &Person::style},
        {"helmet", &Person::style}, {"straw", &Person::style}, {"bald", &Person::style},
        {"horns", &Person::style},  {"hood", &Person::style},  {"calm", &Person::mood},
        {"fierce", &Person::mood},  {"smile", &Person::mood},  {"closed", &Person::mood},
        {"goatee", &Person::beard}, {"full", &Person::beard},  {"long", &Person::beard},
        {"shaven", &Person::beard}, {"robe", &Person::dress},  {"armour", &Person::dress},
        {"fur", &Person::dress},
    };
    for (const std::string& word : words) {
        if (auto look = looks.find(word); look != looks.end())
            p.*look->second = word == "shaven" ? "none" : word;
        if (auto cloth = cloths.find(word); cloth != cloths.end()) p.robe = cloth->second;
        if (word == "woman") p.woman = true;
        if (word == "old") p.old = true;
        if (word == "dark") p.skin = 0xc98f63;
        if (word == "pale") p.skin = 0xfbe6d4;
        if (word == "redface") p.skin = 0xd98a62;
        if (word == "whitehair") p.hair = 0xd9d6d4;
        if (word == "redhair") p.hair = 0x6d2418;
        // 6 and 10 are the lengths of the two prefixes. "holdstint=" doesn't match the first test,
        // because its sixth letter is a t and not the equals sign.
        if (word.starts_with("holds=")) p.holds = word.substr(6);
        if (word.starts_with("holdstint=")) p.holdsTint = word.substr(10);
    }
    // This waits until the loop is over, so that it lightens whichever skin was chosen: "woman
    // dark" and "dark woman" give the same colour.
    if (p.woman) p.skin = mix(p.skin, Colour(0xfff0e2), 0.35);
    return p;
}

std::vector<std::string> withPerson(const Order& o) {
    std::vector<std::string> words;
    if (auto ready = people.find(o.word(0)); ready != people.end()) {
        std::string word;
        // The loop has no end condition because the closing null must still pass through the body:
        // it ends the last word just as a space ends the others, and then breaks. Two spaces in a
        // row would store an empty word.
        for (const char* at = ready->second;; at++) {
            if (*at && *at != ' ') {
                word += *at;
                continue;
            }
            words.push_back(word);
            word.clear();
            if (!*at) break;
        }
    }
    words.insert(words.end(), o.words.begin(), o.words.end());
    return words;
}

/** The wash behind a hero: a tint that runs out towards the edges, and a sign of where the hero belongs. */
void wash(Order& o, const Person& p, const std::string& place) {
    Canvas& c = o.canvas;
    double w = o.w, h = o.h;
    Colour tint = mix(p.robe, Colour(0x9fb9ae), 0.45), paper = 0xf1e3c4;
    // Drawn once, before the shading, so that neighbouring pixels sample the same clouds. The
    // peaks below use seed + 1 and seed + 2 to get shapes of their own.
    uint32_t seed = o.random.next();
    c.shade([&](double x, double y) {
        double flow = clouds(x * 0.022, y * 0.016, 5, seed),
               far = std::hypot((x / w - 0.5) * 1.2, y / h - 0.4);
        // The bounds run from high to low, so wetness falls as the distance from a point above the
        // middle grows. Adding the clouds to that distance frays the edge of the wash.
        double wet = smooth(0.75, 0.1, far + flow * 0.45);
        // Colour gathers where a wash has dried.
        double rim = smooth(0.05, 0, std::abs(wet - 0.5)) * 0.1;
        // The share of tint is 0.2 where the paper is dry and 0.75 where it is fully wet. Halfway,
        // at wet = 0.5, the rim adds its full 0.1: 0.2 + 0.275 + 0.1 = 0.575.
        Colour colour = mix(paper, tint, 0.2 + wet * 0.55 + rim);
        double thread = (noise(x * 2.2, y * 0.25, 7) + noise(x * 0.25, y * 2.2, 8)) * 0.03;
        return thread > 0 ? lighter(colour, thread) : darker(colour, -thread);
    });
    const Palette& spring = palette(place == "fire" ? "autumn" : place == "moon" ? "night" : "spring");
    // The disc comes before the hills, so that with "moon", which has both, the peaks stand in
    // front of it. A place that none of these tests knows leaves the plain wash.
    if (place == "sun" || place == "moon" || place == "fire") {
        Colour disc = place == "moon" ? Colour(0xfdf6d8) : Colour(0xd2492f);
        c.glow(Path::circle(w * 0.5, h * 0.3, w * 0.34), 5, disc.alpha(0.35f));
        c.fill(Path::circle(w * 0.5, h * 0.3, w * 0.34), disc.alpha(0.82f));
    }
    if (place == "hills" || place == "moon") {
        peak(c, spring, w * 0.12, h * 0.78, w * 0.8, h * 0.56, 0.5, seed + 1);
        peak(c, spring, w * 0.92, h * 0.78, w * 0.8, h * 0.62, 0.5, seed + 2);
    }
    if (place == "blossom") {
        blossomTree(c, spring, w * 0.06, h * 0.8, h * 0.74, o.random);
        blossomTree(c, spring, w * 0.98, h * 0.66, h * 0.5, o.random);
    }
    if (place == "bamboo") {
        bamboo(c, spring, w * 0.12, h * 0.95, h * 0.95, o.random);
        bamboo(c, spring, w * 0.9, h * 0.95, h * 0.9, o.random);
    }
    if (place == "pine") pine(c, spring, w * 0.14, h * 0.78, h * 0.72, o.random);
}

/** A hero's card picture: "hero general at=fire", or any words that describe somebody. */
void hero(Order& o) {
    Canvas& c = o.canvas;
    Person p = described(withPerson(o));
    static const char* places[] = {"hills", "sun", "blossom", "bamboo", "pine", "moon"};
    // The default place is picked before text() is called, so the generator moves on even if the
    // row names a place. "fire" isn't among the six and appears only when a row asks for it.
    wash(o, p, o.text("at", places[o.random.below(6)]));
    double size = o.w / 95 * o.number("size", 1.36);
    c.at(o.w / 2, o.h * 0.41, size, o.number("lean", o.random.between(-3, 3)), [&] { bust(c, p, o.random); });
    // The lower edge sinks into shade, where numbers stand.
    c.fill(Path::box(0, o.h * 0.68, o.w, o.h * 0.32),
           Paint::down(o.h * 0.68, o.h, {{0, Colour(0x1a0d0a, 0.f)}, {1, Colour(0x1a0d0a, 0.72f)}}));
    // Petals before the figure.
    if (o.text("at") == "blossom")
        for (int i = 0; i < 9; i++)
            c.at(o.random.between(0, o.w), o.random.between(0, o.h), 1, o.random.between(0, 360),
                 [&] { c.fill(Path::ellipse(0, 0, 2, 1.1), Colour(0xffc4cc, 0.9f)); });
}

/** A head for rows, headers and talks, on a tinted ground. */
void head(Order& o) {
    Canvas& c = o.canvas;
    if (o.word(0) == "shadow") {
        Path ground = Path::round(1, 1, o.w - 2, o.h - 2, 4);
        c.fill(ground, Paint::down(0, o.h, {{0, 0x8d8a84}, {1, 0x4c4a47}}));
        // The shoulders reach down to 0.98 + 0.34 = 1.32 of the height, so they have to be cut off
        // at the ground's outline.
        c.inside(ground, [&] {
            Colour grey = 0x2e2c2a;
            c.fill(Path::ellipse(o.w / 2, o.h * 0.4, o.w * 0.19, o.h * 0.22), grey);
            c.fill(Path::ellipse(o.w / 2, o.h * 0.98, o.w * 0.4, o.h * 0.34), grey);
            c.fill(Path::circle(o.w / 2, o.h * 0.15, o.w * 0.07), grey);
        });
        return;
    }
    Person p = described(withPerson(o));
    // Set after the words are read, so it overrules both a ready-made person's weapon and a holds=
    // in the row.
    p.holds = "none";
    Path ground = o.says("round") ? Path::circle(o.w / 2, o.h / 2, o.w / 2 - 1)
                                  : Path::round(1, 1, o.w - 2, o.h - 2, 4);
    Colour tint = mix(p.robe, Colour(0xd9c79a), 0.55);
    c.fill(ground, Paint::radial({o.w / 2, o.h * 0.4}, o.w * 0.75,
                                 {{0, lighter(tint, 0.55)}, {1, darker(tint, 0.25)}}));
    // Over the top of a round one the game writes the VIP level.
    bool round = o.says("round");
    double size = o.w / 60 * o.number("size", round ? 1.1 : 1.18);
    // The bust is larger than the ground and is clipped to it. The outline is stroked afterwards,
    // outside the clip, so that it keeps its full width and lies over the figure.
    c.inside(ground,
             [&] { c.at(o.w / 2, o.h * (round ? 0.66 : 0.62), size, 0, [&] { bust(c, p, o.random); }); });
    c.stroke(ground, 0.8, Colour(0x2a1510, 0.8f));
}

/** Somebody who speaks or stands beside a page: cut out, without a ground, fading below. */
void speaker(Order& o) {
    Canvas& c = o.canvas;
    Person p = described(withPerson(o));
    // The smaller of the two scales keeps the bust within both sides: a picture of 168 by 174
    // allows 2 across but 1.5 down, so 1.5 is used.
    double size = std::min(o.w / 84, o.h / 116) * o.number("size", 1);
    c.at(o.w / 2, o.h * 0.4, size, 0, [&] { bust(c, p, o.random); });
    if (std::string with = o.text("with"); !with.empty()) thing(c, with, o.w * 0.5, o.h * 0.8, o.w * 0.5);
}

/** Somebody who stands in an area. */
void figure(Order& o) {
    Canvas& c = o.canvas;
    Person p = described(withPerson(o));
    // A standing person is reckoned as 222 units high and 96 wide, with 4 pixels kept free for the
    // ground shadow: 226 by 96 pixels gives a scale of exactly 1.
    double size = std::min((o.h - 4) / 222, o.w / 96);
    c.glow(Path::ellipse(o.w / 2, o.h - 4, 34 * size, 5 * size), 3 * size, Colour(0x0b1410, 0.5f));
    // An animation of it breathes.
    double breath = 1 + 0.012 * std::sin((o.number("frame", 1) - 1) / o.number("of", 1) * 2 * M_PI);
    c.at(o.w / 2, o.h - 3, size, 0, [&] {
        // The origin is at the feet here, so the stretch lifts the head while the feet stay put.
        // Frame 1 has a sine of 0 and a factor of 1; frame 3 of 8 is a quarter turn and gives
        // 1.012. The shadow is drawn outside and doesn't move.
        cairo_scale(c.cairo(), 1, breath);
        // standing is placed with its own origin 174 units above the ground, inside the stretch,
        // so that this distance breathes too.
        c.at(0, -174, 1, 0, [&] { standing(c, p, o.random); });
    });
}

} // namespace

// Makes the four painters available by name. The functions are local to this file, so this is how
// the rest of the program reaches them.
void addPortraits(Painters& painters) {
    painters["hero"] = hero;
    painters["head"] = head;
    painters["speaker"] = speaker;
    painters["figure"] = figure;
}
