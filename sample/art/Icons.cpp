/*
 * Turns written orders for small pictures into drawings: things on tiles, letters, badges, seals
 * and banners. addIcons enters the painters into a table by name, and whoever looks one up there
 * hands it an Order with the canvas, the words and the named settings. Tiles and bare things end
 * in stillLife, which sets the thing over the ground already laid. Lettering, digits, badges and
 * ribbons choose colours or material through write. Drawing order matters throughout, as later
 * layers cover earlier ones.
 */
#include "sample/art/Frames.h"
#include "sample/art/Order.h"
#include "sample/art/Quality.h"
#include "sample/art/Things.h"

using namespace pigment;

namespace {

/** A thing by itself. "glow=" names the quality whose light surrounds it; "right=" and "below=" lead it out
 * of the middle. */
void icon(Order& o) {
    // Measured by the shorter side, so that a thing keeps its size in a picture that is longer one
    // way.
    double size = std::min(o.w, o.h) * o.number("size", 0.94);
    if (std::string light = o.text("glow"); !light.empty())
        o.canvas.glow(Path::circle(o.w / 2, o.h / 2, size * 0.3), size * 0.16,
                      quality(light).glow.alpha(0.9f));
    // The shifts are shares of the picture: right=0.25 in one 64 wide puts the thing at 48 instead
    // of 32.
    stillLife(o, o.w * (0.5 + o.number("right")), o.h * (0.5 + o.number("below")), size);
}

/** Goods: a thing on a painted tile. "ground=" gives its colour. */
void goods(Order& o) {
    Canvas& c = o.canvas;
    static const std::map<std::string, Colour> cloths = {
        {"umber", 0x6b4327},  {"jade", 0x2c6a57},  {"azure", 0x2b5678}, {"cinnabar", 0x8b2f20},
        {"violet", 0x553a78}, {"amber", 0xa06722}, {"grey", 0x55524c},  {"night", 0x28304a}};
    // An unknown name gives the same umber as a missing one, so a misspelt ground shows up as
    // brown and not as an error.
    auto found = cloths.find(o.text("ground", "umber"));
    Colour cloth = found == cloths.end() ? Colour(0x6b4327) : found->second;
    Path tile = Path::round(1, 1, o.w - 2, o.h - 2, 4);
    // Drawn once, before the shading, because the function below runs for many points and they
    // must all sample the same noise.
    uint32_t seed = o.random.next();
    c.shade(tile, [&](double x, double y) {
        // The light sits a little above the middle. A lower corner is hypot(0.5, 0.55) = 0.74
        // away, past the 0.72 where the dark cloth is reached; an upper one is 0.67 away and stays
        // a trace lighter.
        double far = std::hypot(x / o.w - 0.5, y / o.h - 0.45);
        double wash = clouds(x * 0.07, y * 0.07, 4, seed);
        Colour colour = mix(lighter(cloth, 0.32), darker(cloth, 0.55), smooth(0.05, 0.72, far + wash * 0.12));
        return wash > 0 ? lighter(colour, wash * 0.12) : darker(colour, -wash * 0.2);
    });
    c.stroke(tile, 0.8, darker(cloth, 0.75));
    c.glow(Path::circle(o.w / 2, o.h / 2, o.w * 0.2), o.w * 0.12, Colour(0xffe6b0, 0.3f));
    stillLife(o, o.w / 2, o.h / 2, std::min(o.w, o.h) * o.number("size", 0.9));
}

/** A skill or a status: a sign before rays of its power. "power=" is red, azure, gold, violet, green or
 * white. */
void skill(Order& o) {
    Canvas& c = o.canvas;
    static const std::map<std::string, Colour> powers = {{"red", 0xe8542c},   {"azure", 0x3f9be0},
                                                         {"gold", 0xe8a93a},  {"violet", 0xa45ae0},
                                                         {"green", 0x4fb85c}, {"white", 0xcfd6dc}};
    // Without a known power the sign stands before gold.
    auto found = powers.find(o.text("power"));
    Colour power = found == powers.end() ? Colour(0xe8a93a) : found->second;
    Path tile = Path::round(1, 1, o.w - 2, o.h - 2, o.w * 0.08);
    uint32_t seed = o.random.next();
    c.shade(tile, [&](double x, double y) {
        double dx = x / o.w - 0.5, dy = y / o.h - 0.5, far = std::hypot(dx, dy), turn = std::atan2(dy, dx);
        // The noise is sampled along a circle by cosine and sine, not by the angle itself, which
        // jumps from pi to -pi on the left and would leave a seam there. Adding the distance lets
        // a ray change on its way outwards.
        double rays = noise(std::cos(turn) * 5 + far * 2, std::sin(turn) * 5, seed) * 0.5 +
                      clouds(dx * 5, dy * 5, 3, seed + 4) * 0.4;
        // Two steps from the light middle through the pure colour to the dark rim. The rays are
        // taken off the distance, so where they are 0.5 the dark begins 0.11 of the tile further
        // out.
        Colour colour = mix(lighter(power, 0.75), power, smooth(0.02, 0.28, far - rays * 0.08));
        return mix(colour, darker(power, 0.86), smooth(0.2, 0.68, far - rays * 0.22));
    });
    c.stroke(tile, 1, darker(power, 0.8));
    stillLife(o, o.w / 2, o.h / 2, std::min(o.w, o.h) * o.number("size", 0.72));
}

// Serves the lettering style "stone" alone; a stone badge takes material::stone.
const Material palestone{0x57524a, 0xc9c0ae, 0xffffff, 0.1, 0, 0.12};

/** What signs are written in. */
void write(Canvas& c, const std::string& style, const Path& letters, double size, double top, double low) {
    // These styles are worked as solid pieces and ignore top and low, which place the gradient of
    // the flat styles.
    if (style == "gold" || style == "cinnabar" || style == "stone" || style == "jade") {
        const Material& m = style == "gold"    ? material::gold
                            : style == "stone" ? palestone
                            : style == "jade"  ? material::jade
                                               : material::cinnabar;
        // The bevel grows with the letters but stays at least 0.7, which holds for sizes below
        // about 12; at size 20 it is 1.2.
        return c.piece(letters, m, std::max(0.7, size * 0.06));
    }
    // White is also what an unknown style gets.
    Colour upper = 0xffffff, lower = 0xe9dcc2;
    if (style == "yellow") upper = 0xfff7c0, lower = 0xf2a93a;
    if (style == "red") upper = 0xffc0a0, lower = 0xe03a20;
    // Shadow, outline, then fill: the outline is centred on the letters' edge, and the fill covers
    // its inner half so that thin strokes stay readable.
    c.glow(letters, std::max(0.7, size * 0.06), Colour(0x0a0403, 0.9f), size * 0.05);
    c.stroke(letters, std::max(0.8, size * 0.12), Colour(0x1c0c07));
    c.fill(letters, Paint::down(top, low, {{0, upper}, {1, lower}}));
}

// A font name other than brush or plain gives the sign font.
const char* face(const Order& o) {
    std::string font = o.text("font", "sign");
    return font == "brush" ? brushFont : font == "plain" ? plainFont : signFont;
}

/** Letters alone, as large as the picture allows. */
void lettering(Order& o) {
    std::string text = o.word(0);
    // A trial at size 100 measures the ink, from which the real size follows by proportion.
    Path probe = Path::text(text, face(o), 100, 0, 0);
    cairo_t* cr = o.canvas.cairo();
    double left, top, right, low;
    probe.trace(cr);
    cairo_path_extents(cr, &left, &top, &right, &low);
    // The trial is still cairo's current path; left there, it would join the next shape drawn.
    cairo_new_path(cr);
    // One unit stays free on each side. Trial ink of 400 by 80 in a picture of 202 by 62 allows
    // 0.5 across and 0.75 down, so the size becomes 50.
    double size = 100 * std::min((o.w - 2) / (right - left), (o.h - 2) / (low - top)) * o.number("size", 1);
    write(o.canvas, o.text("style", "white"), Path::text(text, face(o), size, o.w / 2, o.h / 2),
          std::min(size, o.h), o.h * 0.1, o.h * 0.9);
}

// A cell 10 wide and 16 high gives min(19.5, 16.2) = 16.2; the width decides here.
Path digit(const Order& o, const std::string& text, double x, double y, double w, double h) {
    // All digits share one size, whatever their own ink measures.
    double size = std::min(h * 1.22, w * 1.62) * o.number("size", 1);
    return Path::text(text, face(o), size, x, y);
}

void digits(Order& o) {
    std::string text = o.word(0), style = o.text("style", "white");
    // Equal cells, one for each byte, so the text must be of single-byte characters. Ten digits in
    // a width of 100 have their middles at 5, 15, 25 and so on.
    double cell = o.w / double(text.size());
    for (size_t i = 0; i < text.size(); i++)
        write(o.canvas, style, digit(o, text.substr(i, 1), cell * (i + 0.5), o.h / 2, cell, o.h), o.h, 0,
              o.h);
}

/** A round badge: "badge jade text=1", "badge cinnabar sign=star". `above=Lv` is a small caption for a
 *  number that the game adds. */
void badge(Order& o) {
    Canvas& c = o.canvas;
    double x = o.w / 2, y = o.h / 2, r = std::min(x, y) - 1;
    static const std::map<std::string, const Material*> made = {
        {"gold", &material::gold},       {"jade", &material::jade},   {"cinnabar", &material::cinnabar},
        {"lacquer", &material::lacquer}, {"azure", &material::azure}, {"violet", &material::violet},
        {"paper", &material::paper},     {"stone", &material::stone}, {"steel", &material::steel}};
    auto found = made.find(o.word(0));
    // A word that is no material here is taken as the name of a quality, whose material is used
    // instead.
    const Material& m = found != made.end() ? *found->second : quality(o.word(0)).material;
    // From the outside in: shadow, dark edge, rim, dark groove, face. For r = 20 the radii of the
    // last four are 20, 19.5, 16 and 15.4, and each disc leaves a ring of the one before.
    c.glow(Path::circle(x, y + 0.6, r), 1, Colour(0, 0, 0, 0.4f));
    c.fill(Path::circle(x, y, r), Colour(0x140907));
    c.relief(Path::circle(x, y, r - 0.5), o.says("flat") ? m : material::gold, r * 0.14);
    c.fill(Path::circle(x, y, r * 0.8), Colour(0x140907));
    c.relief(Path::circle(x, y, r * 0.77), m, r * 0.5);
    double size = r * 1.2;
    if (std::string text = o.text("text"); !text.empty())
        write(c, o.text("style", "white"), Path::text(text, face(o), size, x, y), size, y - size / 2,
              y + size / 2);
    // Text and sign share the middle and the size; an order with both has the sign over the text.
    if (std::string sign = o.text("sign"); !sign.empty()) thing(c, sign, x, y, size, o.text("tint"));
    if (std::string caption = o.text("above"); !caption.empty())
        c.fill(Path::text(caption, plainFont, r * 0.5, x, y - r * 0.38), Colour(0xf2e2bb));
}

/** A red seal as pressed from carved stone, its characters in white. */
void seal(Order& o) {
    Canvas& c = o.canvas;
    double size = std::min(o.w, o.h) * 0.9, x = o.w / 2, y = o.h / 2;
    // The origin moves to the middle of the picture, so the shapes inside are laid around 0, 0.
    c.at(x, y, 1, o.number("turn", -8), [&] {
        // The layer keeps the wiping out below to the seal itself; without it, holes would go
        // through whatever the canvas already holds.
        c.layer(0.95, [&] {
            Path shape = o.says("round") ? Path::circle(0, 0, size / 2)
                                         : Path::round(-o.w * 0.45, -size / 2 + 1, o.w * 0.9, size - 2, 3);
            c.fill(shape, Colour(0xc22a1a));
            c.stroke(o.says("round") ? Path::circle(0, 0, size * 0.43)
                                     : Path::round(-o.w * 0.41, -size / 2 + 3, o.w * 0.82, size - 6, 2),
                     0.8, Colour(0xfff1dc, 0.9f));
            // Bytes divided by three count the characters, as a Chinese one takes three bytes in
            // UTF-8. Two of them in a picture of 60 by 40 give min(22.3, 21.6) = 21.6. The lower
            // bound of 1 keeps short words from growing and an empty one from dividing by zero.
            double high =
                std::min(size * 0.62, o.w * 0.9 / std::max<double>(1, o.word(0).size() / 3.0) * 0.8);
            if (o.word(0) == "tick")
                thing(c, "tick", 0, 0, size * 0.66, "pearl");
            else
                c.fill(Path::text(o.word(0), brushFont, high, 0, 0), Colour(0xfff1dc));
            // Where the stone took no colour.
            cairo_set_operator(c.cairo(), CAIRO_OPERATOR_DEST_OUT);
            uint32_t seed = o.random.next();
            // Under this operator just the opacity counts: it takes away up to 0.75 of the colour
            // in patches.
            c.shade(Path::box(-o.w / 2, -o.h / 2, o.w, o.h), [&](double px, double py) {
                return Colour(0, 0, 0, float(0.75 * smooth(0.32, 0.5, clouds(px * 0.5, py * 0.5, 3, seed))));
            });
        });
    });
}

/** A banner with a word: victory, defeat, titles of areas. */
void ribbon(Order& o) {
    Canvas& c = o.canvas;
    bool grey = o.says("grey");
    Colour top = 0xd9472e, low = 0x761a12;
    if (grey) top = 0x8f8d8a, low = 0x45433f;
    // Azure and gold come after grey and replace its cloth, while the edge and the letters ask for
    // grey first.
    if (o.says("azure")) top = 0x4a94c8, low = 0x1c456a;
    if (o.says("gold")) top = 0xe2a63c, low = 0x8a5417;
    double w = o.w, h = o.h, fold = h * 0.2;
    for (double s : {-1.0, 1.0}) {
        // The left tail with its notch; the right one is its mirror image about the middle. Both
        // reach in to 0.16 of the width, under the body that starts at 0.1, so they must be drawn
        // before it.
        Path tail =
            Path::polygon({{0, fold}, {w * 0.16, fold}, {w * 0.16, h - 1}, {0, h - 1}, {w * 0.05, h * 0.6}});
        c.fill(s < 0 ? tail : tail.scaled(-1, 1, {w / 2, 0}), darker(low, 0.3));
    }
    Path body = Path::polygon({{w * 0.1, 1}, {w * 0.9, 1}, {w * 0.9, h - fold}, {w * 0.1, h - fold}});
    c.fill(body, Paint::down(0, h, {{0, top}, {1, low}}));
    Material edge = grey ? material::steel : material::gold;
    for (double y : {2.0, h - fold - 3.4}) c.relief(Path::box(w * 0.1, y, w * 0.8, 1.6), even(edge), 0.8);
    // Counts characters by three bytes, as the seal does. At 200 by 40, four characters keep 31.2
    // from the height, while six are held to 22.9 by the width.
    double size = std::min(h * 0.78, w * 0.8 / (o.word(0).size() / 3.0) * 0.86);
    write(c,
          grey             ? "white"
          : o.says("gold") ? "cinnabar"
                           : "gold",
          Path::text(o.word(0), o.h > 24 ? brushFont : signFont, size, w / 2, (h - fold) / 2 + 0.5), size, 0,
          h);
}

/** The emblem in the corner of a goods card, and the leaf it lies on. */
void cornerLeaf(Order& o) {
    const Quality& q = quality(o.word(0));
    // The leaf is drawn on a grid of 34 and scaled before it is worked, so the bevel of 3 and the
    // line of 0.7 stay the same at every picture size.
    o.canvas.piece(Path::parse("M1 1 L32 1 C30 8 24 8 22 14 C20 20 14 20 14 22 C8 24 8 30 1 32 Z")
                       .scaled(o.w / 34, o.h / 34),
                   q.material, 3);
    o.canvas.stroke(Path::parse("M4 4 L25 4 C22 8 20 8 18 12 C16 16 12 16 12 18 C8 20 8 22 4 25 Z")
                        .scaled(o.w / 34, o.h / 34),
                    0.7, Colour(0xffe7a6, 0.8f));
}

} // namespace

// The keys are the words by which orders call the painters, in lower case; a painter already
// entered under one of them is replaced.
void addIcons(Painters& painters) {
    painters["icon"] = icon;
    painters["goods"] = goods;
    painters["skill"] = skill;
    painters["lettering"] = lettering;
    painters["digits"] = digits;
    painters["badge"] = badge;
    painters["seal"] = seal;
    painters["ribbon"] = ribbon;
    painters["cornerleaf"] = cornerLeaf;
}
