/*
 * Draws chat faces out of vector strokes. The tables map a word to a list of marks, and draw()
 * paints such a list around the current origin. chatFace() sets up the coordinates, then paints
 * skin, eyes, brows, mouth and signs or hands in this order, so that later parts cover earlier
 * ones. Eyes lie around their own middle, while mouths, brows and signs count from the middle of
 * the face.
 */
#include "sample/art/Order.h"
#include "sample/art/Things.h"

#include <stdexcept>

using namespace pigment;

namespace {

/** One stroke of a face: its colour, its width (0 fills the shape), its course. */
struct Mark {
    Colour colour;
    double width;
    const char* course;
};
using Marks = std::map<std::string, std::vector<Mark>, std::less<>>;

const Colour dark = 0x47210c, throat = 0x5e1710, red = 0xd8402c, blue = 0x5ab4e6;

/** An eye around its own middle. */
const Marks eyes = {
    {"dots", {{dark, 0, "O0 0 4.3"}, {white, 0, "O-1.2 -1.7 1.3"}}},
    {"wide", {{white, 0, "O0 0 6.6"}, {dark, 1.4, "O0 0 6.6"}, {dark, 0, "O0 0 2.6"}}},
    {"side", {{white, 0, "O0 0 6"}, {dark, 1.2, "O0 0 6"}, {dark, 0, "O3 0 3"}}},
    {"happy", {{dark, 2.8, "M-5.2 2 Q0 -7 5.2 2"}}},
    {"shut", {{dark, 2.8, "M-5.2 -2 Q0 6 5.2 -2"}}},
    {"flat", {{dark, 2.8, "M-5 0 L5 0"}}},
    {"swirl", {{dark, 1.6, "M0 0 C3 1 2 4 -1 3 C-5 1 -3 -5 1 -5 C6 -4 7 4 1 6"}}},
    {"hearts",
     {{red, 0, "M0 -2 C1.4 -7 9 -7 8.6 0 C8 4.6 3 6.6 0 9.5 C-3 6.6 -8 4.6 -8.6 0 C-9 -7 -1.4 -7 0 -2 Z"}}},
    {"stars",
     {{white, 0, "M0 -7.5 L2 -2.4 L7.2 -2.4 L3 1 L4.6 6.4 L0 3.2 L-4.6 6.4 L-3 1 L-7.2 -2.4 L-2 -2.4 Z"}}},
};

/** The brow of the right eye; the left one is its mirror image. */
const Marks brows = {
    {"angry", {{dark, 2.8, "M4 -11 L16 -18"}}},
    {"sad", {{dark, 2.4, "M4 -18 Q11 -17 16 -12"}}},
    {"raised", {{dark, 2.4, "M5 -19 Q11 -24 16 -18"}}},
};

// Places count from the middle of the face, y downwards. The marks of one entry are painted in
// their order: "laugh" needs the throat first, then teeth and tongue on top of it.
const Marks mouths = {
    {"smile", {{dark, 2.8, "M-10 7.6 Q0 19 10 7.6"}}},
    {"sad", {{dark, 2.8, "M-8 15 Q0 5 8 15"}}},
    {"flat", {{dark, 2.8, "M-8 11 L8 11"}}},
    {"slant", {{dark, 2.8, "M-7 13 L9 8"}}},
    {"smirk", {{dark, 2.8, "M-6 11 Q6 15 11 6"}}},
    {"wave", {{dark, 2.8, "M-11 12 Q-6 5 -1 11 Q4 16 11 9"}}},
    {"open", {{throat, 0, "O0 12 6.6"}}},
    {"shout", {{throat, 0, "O0 13 9.4"}, {red, 0, "M-6 18 Q0 13 6 18 Q0 25 -6 18 Z"}}},
    {"grin",
     {{white, 0, "M-14 5 C-8 7 8 7 14 5 C13 20 -13 20 -14 5 Z"},
      {dark, 1.8, "M-14 5 C-8 7 8 7 14 5 C13 20 -13 20 -14 5 Z M-12 11 L12 11"}}},
    {"laugh",
     {{throat, 0, "M-14 5 C-8 7 8 7 14 5 C13 21 -13 21 -14 5 Z"},
      {white, 0, "M-13 5.4 C-8 7 8 7 13 5.4 L12 9 L-12 9 Z"},
      {red, 0, "M-7 15 Q0 11 7 15 Q0 19 -7 15 Z"}}},
    {"kiss", {{red, 0, "M-1 5 C6 5 6 10 2 10.4 C7 11 6 17 -1 17 C3 14 2 12 -2 11 C2 10 3 8 -1 5 Z"}}},
    {"zip",
     {{0x8a8f98, 3.4, "M-12 11 L12 11"},
      {0x3d4148, 1.1, "M-9 8 L-9 14 M-6 8 L-6 14 M-3 8 L-3 14 M0 8 L0 14 M3 8 L3 14 M6 8 L6 14 M9 8 L9 14"}}},
    {"tongue", {{red, 0, "M0 13 L10 10 C13 22 1 24 0 13 Z"}, {dark, 2.8, "M-10 7.6 Q0 19 10 7.6"}}},
};

/** What else belongs to a mood. */
const Marks signs = {
    {"tear", {{blue, 0, "M-10 2 C-4 10 -5 16 -10 16 C-15 16 -16 10 -10 2 Z"}}},
    {"tears", {{blue, 0, "R-15.4 0 6.8 22 3 R8.6 0 6.8 22 3"}}},
    {"sweat", {{blue, 0, "M20 -23 C26 -14 26 -8 20 -8 C14 -8 14 -14 20 -23 Z"}}},
    {"glasses",
     {{0x17120f, 0, "R-20 -12 18 13 5 R2 -12 18 13 5"},
      {0x17120f, 2.4, "M-24 -10 L24 -10"},
      {0x6d7480, 1.6, "M-16 -8 L-11 -3 M6 -8 L11 -3"}}},
    {"steam", {{white, 3, "M-21 -18 Q-27 -21 -25 -27 M21 -18 Q27 -21 25 -27"}}},
    {"dots", {{dark, 0, "O-10 -20 2.4 O0 -20 2.4 O10 -20 2.4"}}},
    {"sleep", {{blue, 2.4, "M10 -20 L17 -20 L10 -12 L17 -12 M18 -28 L27 -28 L18 -19 L27 -19"}}},
};

// An unknown name throws, so a wrong "eyes=" or "mouth=" stops the picture instead of leaving a
// blank.
void draw(Canvas& c, const Marks& marks, const std::string& name) {
    auto found = marks.find(name);
    if (found == marks.end()) throw std::runtime_error("no face has '" + name + "'");
    for (const Mark& mark : found->second)
        if (mark.width > 0)
            c.stroke(Path::parse(mark.course), mark.width, mark.colour);
        else
            c.fill(Path::parse(mark.course), mark.colour);
}

// Unlike draw() this accepts any name: what isn't red, green or blue gets the yellow skin.
Material skin(const std::string& name) {
    if (name == "red") return {0x7d1408, 0xee5333, 0xffb48c, 0.5};
    if (name == "green") return {0x466310, 0xa9c84e, 0xeefaa8, 0.5};
    if (name == "blue") return {0x2b5d86, 0x8fc6e6, 0xe8f8ff, 0.5};
    return {0xb86a12, 0xffc640, 0xfff3ae, 0.5};
}

// Takes any word and draws nothing for those it doesn't know, so that chatFace() can pass all of
// its words. For the pairs, `side` changes the sign of x: "fists" lie at -20 and 20.
void hands(Canvas& c, const std::string& word) {
    if (word == "hand") thing(c, "hand", 18, 16, 30);
    if (word == "chin") thing(c, "pointer", 9, 22, 26, "", -30);
    for (double side : {-1.0, 1.0}) {
        if (word == "hands") thing(c, "hand", side * 10, 19, 26, "", side * 14);
        if (word == "fists") thing(c, "fist", side * 20, 14, 22);
    }
}

/** A chat face: "face eyes=happy mouth=laugh tears", with "right=" for one eye, "brows=", "skin=" and further
 * signs. */
void chatFace(Order& o) {
    Canvas& c = o.canvas;
    // The face is drawn in units of a sixtieth of the shorter side. In a picture of 90 x 30 points
    // the scale is 0.5, so the skin's radius of 27 becomes 13.5 points and leaves 1.5 points to
    // the edge above and below.
    c.at(o.w / 2, o.h / 2, std::min(o.w, o.h) / 60, 0, [&] {
        c.piece(Path::circle(0, 0, 27), skin(o.text("skin")), 12);
        std::string look = o.text("eyes", "dots"), brow = o.text("brows");
        c.at(-10, -5, 1, 0, [&] { draw(c, eyes, look); });
        // Without "right=" the second eye takes the look of the first.
        c.at(10, -5, 1, 0, [&] { draw(c, eyes, o.text("right", look)); });
        for (double side : {-1.0, 1.0}) {
            // Brow and cheek are given for the right side and flipped by a scale of -1 for the
            // left. The restore must stay within the loop, or the flip of the first turn would
            // still hold in the second.
            cairo_save(c.cairo());
            cairo_scale(c.cairo(), side, 1);
            if (!brow.empty()) draw(c, brows, brow);
            if (o.says("blush")) c.glow(Path::ellipse(16, 5, 4.6, 3), 2.4, Colour(0xf0432e, 0.75f));
            cairo_restore(c.cairo());
        }
        draw(c, mouths, o.text("mouth", "smile"));
        for (const std::string& word : o.words) {
            // Asked first because draw() would throw at words such as "blush" or "hand", which are
            // no signs.
            if (signs.contains(word)) draw(c, signs, word);
            hands(c, word);
        }
    });
}

} // namespace

void addFaces(Painters& painters) { painters["face"] = chatFace; }
