/*
 * Draws a monster from a table of outlines, as a card, a square picture with a background, or a
 * cut-out head. The painter looks up the beast, lays down background and fire if they are ordered,
 * and then scales one common set of coordinates to the picture, in which the body comes first and
 * the face over it. Outlines are kept for one side where both are alike, and the other side is
 * mirrored at x = 30. Painting order decides what covers what throughout.
 */
#include "sample/art/Effects.h"
#include "sample/art/Landscape.h"
#include "sample/art/Things.h"

#include <stdexcept>

namespace {

/** A piece of a face that is 60 wide. The material "main" is the row's tint. An outline that begins with "="
 *  is one half of a piece, one that begins with "2" the right one of a pair. */
struct Part {
    // Names a material for materialNamed, apart from "main", which face replaces with the tint.
    std::string_view material;
    double depth;
    std::string_view outline;
};

struct Beast {
    // A fang or tongue has to come after the mouth it stands in, or the mouth would cover it.
    std::vector<Part> parts; // from back to front
    Point eye;               // the right one
    Colour glare;
    // Last of the fields, so that a row may leave it out and get these shoulders. The snake and
    // the golem bring their own.
    std::string_view body = "=M30 34 C44 34 52 44 56 54 L60 55 L58 60 C66 66 68 80 68 96 L30 96";
};

// Heights grow downward from the top of the face, so negative ones are ears, horns and crests that
// stick out above it. A new beast needs a row here and no other change, as it is found by its
// name.
const std::map<std::string, Beast, std::less<>> beasts = {
    {"wolf",
     {{{"main", 3, "2M36 14 L52 -4 C56 6 55 16 51 25 Z"},
       {"ink", 1, "2M42 15 L50.5 3 C52 9 51.5 15 49.5 20 Z"},
       {"pearl", 4, "=M30 20 L50 22 L59 35 L53 36 L56 44 L48 44 L48 51 L40 50 L30 64"},
       {"main", 7, "=M30 10 C42 10 50 16 54 30 C48 34 42 35 38 42 L30 46"},
       {"lacquer", 1, "=M30 44 L37 44 C37 52 34 56 30 57"},
       {"pearl", 1, "2M33 46 L36.6 45 L35 53 Z"},
       {"pearl", 4, "=M30 28 C34 28 35 35 38.5 42 C39 47 34 49 30 47"},
       {"ink", 2, "=M30 37 C33 37 35 38 34.5 40 C33.5 42 32 43.5 30 44"}},
      {40, 27},
      0xffd23c}},
    {"boar",
     {{{"ink", 2, "=M30 -3 L33 6 L38 0 L39 9 L45 6 L44 16 L30 18"},
       {"main", 3, "2M42 14 C48 6 56 4 61 6 C60 14 56 21 50 24 Z"},
       {"main", 9, "=M30 9 C44 9 52 20 55 34 C57 46 44 57 30 57"},
       {"ink", 1, "=M30 46 L42 45 C40 52 35 54 30 54"},
       {"pearl", 2, "2M38 50 C46 49 49 43 48 32 C55 42 52 54 40 55 Z"},
       {"skin", 4, "=M30 32 C37 32 41 38 40 44 C39 48 34 49 30 49"},
       {"ink", 1, "2O34 41 2.3"}},
      {41, 26},
      0xff5a2a}},
    {"ape",
     {{{"main", 5, "=M30 -2 L36 5 L44 2 L46 10 L55 11 L54 19 L61 25 L56 31 L60 40 L52 43 L51 52 L30 58"},
       {"gold", 3, "=M30 44 L44 44 L41 55 L37 55 L30 67"},
       {"lacquer", 4, "=M30 18 C36 12 48 14 48 24 C48 34 44 52 30 55"},
       {"azure", 3, "2M33 29 L45 30 C45 36 41 43 36 45 Z"},
       {"ink", 1, "=M30 46 L39 45 C38 52 34 54 30 54"},
       {"pearl", 1, "2M33.5 46 L37.5 45.5 L35.5 54 Z"},
       {"cinnabar", 3, "=M30 22 L32.5 22 L33 37 C38 40 38 46 30 46"},
       {"ink", 0.6, "2O33 42.5 1.3"}},
      {39.5, 24},
      0xffb52a}},
    {"snake",
     {{{"main", 8, "=M30 0 C50 0 60 14 58 30 C56 46 42 52 41 70 L30 70"},
       {"gold", 2, "2M46 20 C53 22 54 34 44 44 C47 36 48 28 46 20 Z"},
       {"paper", 2, "R22 44 16 7 3 R22 52 16 7 3 R22 60 16 7 3 R22 68 16 7 3"},
       {"lacquer", 1, "=M30 28 L41 28 C40 40 36 47 30 48"},
       {"cinnabar", 0.8, "=M30 36 L31.2 36 L31.2 49 L34.5 56 L30 52"},
       {"pearl", 1, "2M34.5 31 L38.5 30 L36 42 Z"},
       {"main", 6, "=M30 8 C40 8 46 14 45 22 C44 29 37 35 30 35"},
       {"ink", 0.5, "2O33 30 0.9"}},
      {38.5, 21},
      0xffe23c,
      "=M30 62 C50 58 62 64 60 74 C70 78 70 96 60 96 L30 96"}},
    {"golem",
     {{{"main", 3, "2M46 20 L57 24 L58 38 L48 42 Z"},
       {"main", 4, "=M30 3 L42 5 L50 15 L51 40 L30 44"},
       {"leaf", 2, "M14 11 L19 4 L31 1 L42 4 L38 9 L31 7 L26 12 L21 9 Z"},
       {"ink", 1, "R14 22 32 9 2 R17 38 26 8 1"},
       {"main", 2, "2M31 21 L49 15 L51 22 L33 25 Z"},
       {"main", 2, "=M30 22 L33 22 L36 36 L30 38"},
       {"main", 3, "=M30 45 L36 45 L38 40 L42 45 L50 41 L48 54 L39 59 L30 59"},
       {"azure", 2, "=M30 9 L33 14 L30 19"}},
      {40, 27},
      0x6fe6ff,
      "=M30 40 L52 44 L66 52 L70 96 L30 96"}},
    {"ghost",
     {{{"ink", 4, "=M30 1 C48 1 53 16 53 32 C53 48 58 60 54 76 L50 62 L47 80 L43 60 L39 72 L30 50"},
       {"main", 7, "=M30 10 C42 10 46 20 46 30 C46 42 37 55 30 55"},
       {"ink", 2, "2M30 5 C44 5 50 18 48 40 C45 26 39 17 30 13 Z"},
       {"ink", 1, "2O38 29 5.2"},
       {"ink", 1, "=M30 39 C34 39 35 50 30 51"},
       {"azure", 0.8, "2M38 34 C40 39 40 43 38.5 43 C37 43 37 39 38 34 Z"}},
      {38, 29},
      0x7dffe0}},
    {"tiger",
     {{{"main", 3, "2O48 12 8"},
       {"ink", 1, "2O48.5 12 4"},
       {"pearl", 4, "=M30 20 L53 22 L60 34 L56 36 L59 44 L52 45 L51 52 L42 53 L30 61"},
       {"main", 8, "=M30 7 C45 7 54 18 54 33 C52 42 42 46 30 46"},
       {"ink", 0.4, "R23 11 14 2 1 R24.5 15 11 2 1 R22 19 16 2 1 R29 11 2 10 1"},
       {"ink", 0.4, "2M54 27 L44 33 L54 31 Z M52 36 L43 38 L50 40 Z M48 16 L42 20 L51 20 Z"},
       {"lacquer", 1, "=M30 43 L39 43 C39 52 35 56 30 56"},
       {"pearl", 1, "2M34 45 L38 45 L36 54 Z"},
       {"pearl", 3, "2O35 41.5 6"},
       {"cinnabar", 1.5, "=M30 34 L35 34 C35 37 32 39 30 40.5"}},
      {40, 27},
      0xb6ff5a}},
    {"dragon",
     {{{"gold", 2, "2M36 16 L42 4 L40 -5 L45 1 L52 -8 L50 2 L58 0 L47 9 L43 19 Z"},
       {"pearl", 3, "=M30 14 L48 14 L61 17 L53 24 L62 31 L52 34 L58 45 L46 44 L46 54 L38 53 L30 68"},
       {"main", 6, "=M30 10 C42 10 49 16 49 27 C48 35 42 38 41 50 C38 57 34 58 30 58"},
       {"lacquer", 1, "=M30 44 L39 44 C38 51 35 54 30 54"},
       {"pearl", 1, "2M34 45 L38 44 L36 53 Z"},
       {"gold", 0.8, "2M39 40 C50 36 54 46 52 52 C51 58 56 62 60 60 C54 66 48 59 50 51 C51 45 47 39 39 42 Z"},
       {"main", 4, "=M30 26 C34 26 35 33 39 36 C44 42 38 48 30 46"},
       {"ink", 0.6, "2O35 40 1.8"},
       {"gold", 1.5, "2M32 23 L50 13 L47 21 Z"},
       {"pearl", 2, "O30 15 3"}},
      {40.5, 26},
      0xfff27a}},
    {"demon",
     {{{"ink", 3, "=M30 2 L37 7 L46 6 L51 16 L60 20 L56 29 L63 38 L55 42 L57 53 L30 56"},
       {"gold", 3, "2M38 14 C48 12 52 4 49 -8 C62 2 60 18 47 23 Z"},
       {"main", 2, "2M48 28 L60 22 C59 32 55 38 48 39 Z"},
       {"main", 8, "=M30 9 C44 9 51 18 51 32 C51 48 42 59 30 59"},
       {"lacquer", 1, "=M30 43 C36 43 41 41 45 38 C45 50 37 54 30 54"},
       {"pearl", 0.8, "R23 43 14 3.4 1"},
       {"pearl", 1.2, "2M37 52 L43 47 L43 35 Z"},
       {"main", 3, "=M30 26 L33 27 L37 37 C36 40 32 40 30 41"},
       {"ink", 1.5, "2M31 25 L40 18 L50 16 L47 22 L33 28 Z"},
       {"gold", 1.5, "=M30 12 L33 17 L30 22"}},
      {41, 28},
      0xffe23c}},
    {"bird",
     {{{"amber", 3, "2M36 60 C54 52 64 30 66 6 L60 16 L58 6 L54 22 L50 16 C50 34 44 44 36 48 Z"},
       {"gold", 2, "2M32 18 C36 8 44 6 46 -4 C52 8 44 18 36 22 Z"},
       {"gold", 2, "=M30 -8 C38 2 36 12 30 22"},
       {"main", 7, "=M30 13 C42 13 47 22 47 31 L51 39 L45 39 L47 49 L40 47 L38 58 L30 66"},
       {"pearl", 2, "2M32 31 C35 24 42 22 48 20 C46 31 40 36 33 36 Z"},
       {"gold", 3, "=M30 28 C34 29 36 34 36 37 C34 42 32 46 30 52"},
       {"jade", 2, "O30 20 2.8"}},
      {39.5, 29},
      0xff8a2a}},
    {"shade",
     {{{"gold", 2, "=M30 -9 L34 1 L43 -6 L43 5 L54 1 L48 18 L30 18"},
       {"main", 7, "=M30 2 C44 4 53 20 54 38 C56 50 44 58 30 66"},
       {"ink", 1, "=M30 13 C40 17 47 28 46 39 C44 48 36 53 30 58"},
       {"gold", 2, "=M30 58 L36 64 L30 72"},
       {"cinnabar", 1.5, "O30 64.5 2.4"}},
      {37.5, 33},
      0xe9a6ff}},
};

// Turns x into 60 - x: the wolf's right eye at 40 gets its partner at 20.
Path mirrored(const Path& right) { return right.scaled(-1, 1, {30, 0}); }

void face(Canvas& c, const Beast& beast, const Material& main) {
    for (const Part& part : beast.parts) {
        const Material& material = part.material == "main" ? main : materialNamed(part.material);
        // The flag serves as the number of characters to skip below: 1 drops the leading "2", 0
        // leaves the outline as it is, with its "=" for the parser.
        const bool isPair = part.outline.starts_with('2');
        const Path outline = Path::parse(part.outline.substr(isPair));
        c.piece(outline, material, part.depth);
        // The partner is a piece of its own, so each ear or fang gets its own depth instead of
        // sharing one shape.
        if (isPair) c.piece(mirrored(outline), material, part.depth);
    }
    const auto [x, y] = beast.eye;
    // Drawn around the origin and then moved to its place. The inner corner lies lower than the
    // outer one, which gives the beasts their angry look.
    const Path eye = Path::parse("M-4.6 1.8 C-2 -1.6 2 -3 5.2 -3 C5 1.6 1 3.4 -4.6 1.8 Z").moved(x, y);
    const Path pupil = Path::ellipse(x + 0.4, y - 0.1, 0.9, 2);
    for (const Path& each : {eye, mirrored(eye)}) {
        // Glow, outline, filling: the filling covers the inner half of the outline, so the ink
        // stays around the eye.
        c.glow(each, 2.2, beast.glare.alpha(0.7f));
        c.stroke(each, 1.5, pigment::ink);
        c.fill(each, beast.glare);
    }
    // The pupils come after the eyes, whose filling would hide them.
    for (const Path& each : {pupil, mirrored(pupil)}) c.fill(each, pigment::ink);
}

/** A monster: "beast wolf tint=steel at=night", at any palette. A square picture shows only its head, which
 *  without a place is cut out; a tall one is a card, and "blazing" sets fire behind it. */
void beast(Order& o) {
    const auto found = beasts.find(o.word(0));
    // A misspelt name stops the work instead of leaving an empty picture.
    if (found == beasts.end()) throw std::runtime_error("there is no beast '" + o.word(0) + "'");
    const Beast& beast = found->second;
    const Material& main = materialNamed(o.text("tint"));
    Canvas& c = o.canvas;
    // These two choose the form: a tall picture is a card, and a place gives it a background and
    // the beast its body.
    const bool isCard = o.h > o.w, hasGround = !o.text("at").empty();
    if (hasGround) {
        const Palette& place = palette(o.text("at"));
        sky(c, place, {o.w * 0.5, o.h * 0.3}, o.w * 0.3, o.random.next());
        for (double x : {0.08, 0.94})
            peak(c, place, o.w * x, o.h, o.w * 0.9, o.h * 0.8, 0.6, o.random.next());
        // A veil in the beast's own dark shade sets the background back. Before a fire it is
        // thicker, so that the flames stand out.
        c.fill(Path::box(0, 0, o.w, o.h), darker(main.shade, 0.3).alpha(o.says("blazing") ? 0.75f : 0.25f));
    }
    // The fire comes after the veil, which would dim it, and before the beast. The middle flame is
    // painted last, in front. `x` also serves as the flames' time, so the three differ in phase.
    if (o.says("blazing"))
        for (double x : {0.1, 0.9, 0.5})
            flames(c, o.w * x, o.h * 0.8, o.w * 0.8, o.h * 0.9, x, main.base, beast.glare, o.random.next());

    // The divisor is how many units of the face's coordinates fit across the picture. A cut-out
    // head gets 74, since the bird's feathers reach from -6 to 66, which is 72.
    const double size = o.w / (isCard ? 66 : hasGround ? 68 : 74);
    // Puts the point (30, 30) of the face at the middle of the width, a little above or below half
    // the height. A card of 132 by 200 has size 2 and starts at (6, 32), so that point falls on
    // (66, 92).
    c.at(o.w / 2 - 30 * size, o.h * (isCard ? 0.46 : 0.52) - 30 * size, size, 0, [&] {
        // Without a background there is no body, and the head stands alone.
        if (hasGround) c.piece(Path::parse(beast.body), main, 10);
        face(c, beast, main);
    });
    if (isCard) // the lower edge sinks into shade, where numbers stand
        c.fill(Path::box(0, o.h * 0.68, o.w, o.h * 0.32),
               Paint::down(o.h * 0.68, o.h, {{0, Colour(0x1a0d0a, 0.f)}, {1, Colour(0x1a0d0a, 0.72f)}}));
    else if (hasGround)
        c.cut(Path::round(1, 1, o.w - 2, o.h - 2, 4));
}

} // namespace

// "beast" is the word by which an order reaches this painter; the kind of beast follows as its
// first word.
void addBeasts(Painters& painters) { painters["beast"] = beast; }
