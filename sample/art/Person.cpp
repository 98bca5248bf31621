#include "sample/art/Person.h"
#include "sample/art/Things.h"
#include "sample/art/Trees.h"

#include <map>

using namespace pigment;

namespace {

const Colour line{0x241512};

/** A painted part: its colour, soft shadow towards the lower right, and a brush line around it. */
void part(Canvas& c, const Path& shape, const Colour& colour, double soft = 4, double outline = 0.55) {
    Material m{mix(colour, Colour(0x2a1630), 0.55), colour, lighter(colour, 0.45), 0, 0, 0, 0.8};
    c.relief(shape, m, soft);
    if (outline > 0) c.stroke(shape, outline, line.alpha(0.85));
}

Path faceShape(const Person& p) {
    double jaw = p.woman ? 7.2 : 8.8, chin = p.woman ? 17.6 : 18.4, cheek = p.woman ? 12.2 : 12.8;
    return Path::through({{-cheek, -6},
                          {-cheek + 0.1, 3},
                          {-jaw - 2, 10.5},
                          {-jaw * 0.45, chin - 1.6},
                          {0, chin},
                          {jaw * 0.45, chin - 1.6},
                          {jaw + 2, 10.5},
                          {cheek - 0.1, 3},
                          {cheek, -6},
                          {9, -16},
                          {0, -19},
                          {-9, -16}},
                         true);
}

void eye(Canvas& c, const Person& p, double side) {
    double x = side * 5.9, y = 2.2, wide = p.woman ? 3.7 : 3.5, open = p.woman ? 2.5 : 1.9;
    if (p.mood == "fierce") open *= 0.85;
    double tilt = p.mood == "fierce" ? 1.1 : 0.45; // the outer corner stands higher
    Point inner{x - side * wide, y + tilt * 0.5}, outer{x + side * wide, y - tilt * 0.8};
    if (p.mood == "closed" || p.mood == "smile") {
        double bow = p.mood == "smile" ? -2.2 : 1.8;
        brush(c, {inner, {x, y + bow * 0.6}, outer}, {0.5, 1.1, 0.6}, line);
        return;
    }
    Path white;
    white.move(inner).curve({x - side * wide * 0.5, y - open * 1.3}, {x + side * wide * 0.5, y - open * 1.5},
                            outer);
    white.curve({x + side * wide * 0.5, y + open * 0.9}, {x - side * wide * 0.4, y + open * 0.9}, inner)
        .close();
    c.fill(white, Colour(0xfffaf2));
    c.inside(white, [&] {
        double r = open * 1.02;
        c.fill(Path::ellipse(x + side * 0.1, y - 0.1, r, r * 1.15),
               Paint::down(y - r, y + r, {{0, darker(p.eyes, 0.6)}, {1, lighter(p.eyes, 0.35)}}));
        c.fill(Path::circle(x + side * 0.1, y - 0.1, r * 0.45), line);
        c.fill(Path::circle(x - 0.8, y - r * 0.5, 0.55), Colour(0xffffff));
        c.fill(Path::box(x - 5, y - open * 2, 10, open * 1.1), Colour(0x5a3030, 0.25f));
    });
    brush(c,
          {inner,
           {x - side * wide * 0.3, y - open * 1.02},
           {x + side * wide * 0.45, y - open * 1.0},
           outer,
           outer + Point{side * 0.9, -0.7}},
          {0.35, 1.0, 1.15, 0.8, 0.1}, line);
    brush(c, {{x - side * wide * 0.4, y + open * 0.72}, {x + side * wide * 0.6, y + open * 0.45}},
          {0.15, 0.35}, line.alpha(0.7));
}

void face(Canvas& c, const Person& p) {
    Path shape = faceShape(p);
    for (double side : {-1.0, 1.0})
        part(c, Path::ellipse(side * 12.9, 2.5, 1.9, 3.4), darker(p.skin, 0.08), 2);
    part(c, shape, p.skin, 5);
    for (double side : {-1.0, 1.0})
        c.glow(Path::ellipse(side * 7.6, 8, 2.4, 1.3), 1.6, Colour(0xe8705a, p.woman ? 0.34f : 0.16f));
    for (double side : {-1.0, 1.0}) eye(c, p, side);
    Colour brow = p.old ? Colour(0xcfc8bd) : mix(p.hair, line, 0.4);
    double frown = p.mood == "fierce" ? 1.9 : p.mood == "smile" ? -0.5 : 0.2, thick = p.woman ? 0.75 : 1.5;
    for (double side : {-1.0, 1.0})
        brush(c,
              {{side * 2.6, -2.6 + frown}, {side * 6.4, -4.1 + frown * 0.2}, {side * 10, -3.6 - frown * 0.5}},
              {thick * 0.8, thick, 0.15}, brow);
    brush(c, {{0.9, 5.2}, {1.3, 7.9}, {0, 8.4}}, {0.1, 0.45, 0.3}, mix(p.skin, line, 0.55));
    Colour lip = p.woman ? Colour(0xc8342e) : mix(p.skin, Colour(0x8a3a2c), 0.65);
    double curl = p.mood == "fierce" ? 0.5 : p.mood == "smile" ? -1.0 : -0.35;
    if (p.woman) {
        c.fill(Path::through({{-2.2, 12.3 + curl * 0.5},
                              {-0.8, 11.6},
                              {0, 11.9},
                              {0.8, 11.6},
                              {2.2, 12.3 + curl * 0.5},
                              {0, 13.6}},
                             true),
               lip);
    }
    brush(c, {{-2.6, 12.3 + curl}, {0, 12.6}, {2.6, 12.3 + curl}}, {0.2, 0.65, 0.2}, mix(lip, line, 0.6));
    if (p.woman)
        c.fill(Path::through({{0, -8.2}, {0.9, -6.6}, {0, -5}, {-0.9, -6.6}}, true), Colour(0xc8342e));
}

void beard(Canvas& c, const Person& p, Random& random) {
    if (p.beard == "none") return;
    Colour hair = p.old ? Colour(0xe6e0d6) : p.hair;
    double length = p.beard == "long" ? 26 : p.beard == "full" ? 10 : 8, wide = p.beard == "goatee" ? 3 : 9;
    for (int i = 0; i < (p.beard == "goatee" ? 14 : 46); i++) {
        double t = random.between(-1, 1), root = 17 - t * t * (p.beard == "goatee" ? 0 : 7),
               reach = length * (1 - 0.5 * t * t) * random.between(0.75, 1.05);
        brush(c,
              {{t * wide, root - 1.5},
               {t * wide * 0.95 + random.between(-1, 1), root + reach * 0.5},
               {t * wide * 0.45, root + reach}},
              {1.1, 1.0, 0.1}, mix(darker(hair, 0.3), lighter(hair, 0.2), random.unit()));
    }
    for (double side : {-1.0, 1.0}) // moustache
        brush(c, {{side * 0.6, 10.6}, {side * 3.4, 11}, {side * 5.6, 14.5}}, {1.0, 0.9, 0.1},
              darker(hair, 0.1));
}

/** Strands that fall from one curve to another. */
void strands(Canvas& c, const Path& shape, const Colour& hair, const std::vector<Point>& roots,
             const std::vector<Point>& tips, int count) {
    c.inside(shape, [&] {
        for (int i = 0; i <= count; i++) {
            double t = double(i) / count * (roots.size() - 1), f = t - std::floor(t);
            size_t k = std::min(size_t(t), roots.size() - 2);
            if (k != size_t(t)) f = 1;
            Point a = roots[k] * (1 - f) + roots[k + 1] * f, b = tips[k] * (1 - f) + tips[k + 1] * f;
            Point bow{(a.x + b.x) / 2 + (a.x + b.x) * 0.08, (a.y + b.y) / 2};
            brush(c, {a, bow, b}, {0.2, 0.5, 0.2},
                  (i % 3 ? darker(hair, 0.5) : lighter(hair, 0.35)).alpha(0.5));
        }
    });
}

void backHair(Canvas& c, const Person& p) {
    if (p.style == "loose" || p.style == "tail" || p.style == "crown" || p.woman) {
        double wide = p.woman ? 21 : 18, low = p.style == "buns" ? 20 : 52;
        Path fall = Path::through({{-12, -16},
                                   {-wide, 4},
                                   {-wide - 1, low * 0.6},
                                   {-wide + 5, low},
                                   {0, low - 4},
                                   {wide - 5, low},
                                   {wide + 1, low * 0.6},
                                   {wide, 4},
                                   {12, -16},
                                   {0, -23}},
                                  true);
        part(c, fall, p.hair, 6);
        strands(c, fall, p.hair, {{-10, -18}, {0, -22}, {10, -18}}, {{-wide, low}, {0, low}, {wide, low}},
                26);
    }
}

Colour hairColour(const Person& p) { return p.old ? Colour(0xdcd6cc) : p.hair; }

/** Hair over the skull, parted at `parting`, and a lock at each side of the face. */
void cap(Canvas& c, const Person& p, double parting) {
    Colour hair = hairColour(p);
    Path shape = Path::through({{-13.8, 3},
                                {-14.6, -8},
                                {-11, -19},
                                {0, -24},
                                {11, -19},
                                {14.6, -8},
                                {13.8, 3},
                                {12.1, -3},
                                {9.5, -9.5},
                                {parting + 2, -13.6},
                                {parting, -14.2},
                                {parting - 2, -13.6},
                                {-9.5, -9.5},
                                {-12.1, -3}},
                               true);
    part(c, shape, hair, 4);
    strands(c, shape, hair, {{-4, -24}, {0, -24.5}, {4, -24}}, {{-14, 3}, {parting, -13}, {14, 3}}, 22);
    double low = p.woman ? 24 : 14;
    for (double side : {-1.0, 1.0})
        part(c,
             Path::through({{side * 11, -9},
                            {side * 14.6, -4},
                            {side * 14.8, 8},
                            {side * 13.2, low},
                            {side * 12.4, 8},
                            {side * 12, 0}},
                           true),
             hair, 2, 0.4);
}

/** Hair wound into a ball. */
void knot(Canvas& c, const Person& p, double x, double y, double r) {
    Colour hair = hairColour(p);
    part(c, Path::ellipse(x, y, r, r * 0.86), hair, 4);
    for (int i = -2; i <= 2; i++)
        brush(c, {{x + i * r * 0.34, y + r * 0.8}, {x + i * r * 0.5, y}, {x + i * r * 0.2, y - r * 0.75}},
              {0.2, 0.5, 0.2}, lighter(hair, 0.3).alpha(0.5));
}

/** The small gold crown that holds a topknot. */
void crown(Canvas& c, const Person& p, double size) {
    Path shape = Path::parse(
        "M-6 -24 C-7 -30 -5 -33 -3 -31 C-2 -36 2 -36 3 -31 C5 -33 7 -30 6 -24 C3 -22 -3 -22 -6 -24 Z");
    c.piece(shape.scaled(size, size, {0, -24}), material::gold, 1.2);
    c.piece(Path::circle(0, -24 - 4 * size, 1.5), material::cinnabar, 1);
    if (!p.woman) c.piece(Path::round(-11, -27.4, 22, 1.5, 0.7), material::gold, 0.7);
}

// What is worn on the head, by the style's name.

void topknot(Canvas& c, const Person& p) {
    knot(c, p, 0, -28, 6.2);
    crown(c, p, 1);
}

void highCrown(Canvas& c, const Person& p) {
    knot(c, p, 0, -28, 6.2);
    crown(c, p, 1.45);
}

void ponytail(Canvas& c, const Person& p) {
    knot(c, p, 0, -28, 6.2);
    part(c,
         Path::through({{-3, -30}, {8, -37}, {22, -28}, {27, -8}, {24, 14}, {20, -4}, {13, -20}, {4, -26}},
                       true),
         hairColour(p), 4);
    crown(c, p, 1);
}

void twoBuns(Canvas& c, const Person& p) {
    for (double side : {-1.0, 1.0}) {
        knot(c, p, side * 12.5, -22, 6.4);
        brush(c, {{side * 9, -17}, {side * 12, -15.6}, {side * 16, -17.4}}, {1.6, 1.9, 1.4}, p.trim);
        c.piece(Path::star(side * 10, -17, 2.8, 1.4, 5), material::cinnabar, 0.8);
    }
}

void flowersAndBeads(Canvas& c, const Person& p) {
    if (!p.woman) return;
    for (double side : {-1.0, 1.0}) {
        knot(c, p, side * 5, -27, 5);
        for (int k = 0; k < 4; k++)
            c.piece(Path::circle(side * 14.2, -14 + k * 3.1, 0.8), material::gold, 0.6);
    }
    for (int i = -1; i <= 1; i++)
        c.piece(Path::star(i * 6.5, -23 + std::abs(i) * 1.8, 3, 1.4, 5, i * 20),
                i ? material::pearl : material::cinnabar, 0.8);
}

void scholarsHat(Canvas& c, const Person&) {
    part(c,
         Path::through(
             {{-14.6, -9}, {-14, -20}, {-10, -31}, {0, -33}, {10, -31}, {14, -20}, {14.6, -9}, {0, -13}},
             true),
         Colour(0x1f2430), 4);
    part(c, Path::round(-14.6, -14.6, 29.2, 4.6, 1.6), Colour(0x2b3342), 1.6);
    c.piece(Path::round(-2.6, -15, 5.2, 5.2, 1.2), material::jade, 1);
}

void helmet(Canvas& c, const Person&) {
    c.piece(Path::through({{-15.4, -4},
                           {-15, -18},
                           {-9, -27},
                           {0, -30},
                           {9, -27},
                           {15, -18},
                           {15.4, -4},
                           {12.4, -8.5},
                           {5, -11.5},
                           {0, -8.5},
                           {-5, -11.5},
                           {-12.4, -8.5}},
                          true),
            material::steel, 4);
    c.piece(Path::parse("M-2.4 -29 L2.4 -29 L3.2 -10 L0 -6.4 L-3.2 -10 Z"), material::gold, 1.4);
    for (double side : {-1.0, 1.0})
        c.piece(
            Path::through(
                {{side * 12.6, -9}, {side * 16.2, -6}, {side * 16.6, 8}, {side * 12.2, 14}, {side * 12.6, 2}},
                true),
            material::steel, 2);
    part(c, Path::through({{0, -29}, {3, -38}, {13, -41}, {22, -34}, {14, -35}, {6, -31}}, true),
         Colour(0xb53024), 2);
    c.piece(Path::circle(0, -30, 2), material::gold, 1);
}

void strawHat(Canvas& c, const Person&) {
    Path hat =
        Path::through({{-30, -11}, {-16, -21}, {-3, -33}, {3, -33}, {16, -21}, {30, -11}, {0, -7}}, true);
    part(c, hat, Colour(0xc9a765), 5);
    c.inside(hat, [&] {
        for (int i = -12; i <= 12; i++)
            c.stroke(Path().move({0, -34}).line({i * 2.8, -6}), 0.35, Colour(0x6b4c22, 0.6f));
        for (int i = 1; i < 5; i++)
            c.stroke(Path::ellipse(0, -34, i * 7, i * 6.4), 0.35, Colour(0x6b4c22, 0.5f));
    });
}

void horns(Canvas& c, const Person&) {
    for (double side : {-1.0, 1.0})
        c.piece(
            Path::through(
                {{side * 7, -19}, {side * 14, -27}, {side * 15, -39}, {side * 19.6, -27}, {side * 14, -15}},
                true),
            material::bronze, 3);
}

void hood(Canvas& c, const Person& p) {
    part(c,
         Path::through({{-18, 16},
                        {-19, -8},
                        {-12, -26},
                        {0, -32},
                        {12, -26},
                        {19, -8},
                        {18, 16},
                        {13.2, 4},
                        {12.8, -8},
                        {7, -15},
                        {0, -17},
                        {-7, -15},
                        {-12.8, -8},
                        {-13.2, 4}},
                       true),
         p.robe, 5);
}

void frontHair(Canvas& c, const Person& p, Random& random) {
    if (p.style == "bald") return;
    static const std::map<std::string, void (*)(Canvas&, const Person&)> styles = {
        {"knot", topknot},  {"crown", highCrown},       {"tail", ponytail},
        {"buns", twoBuns},  {"loose", flowersAndBeads}, {"scholar", scholarsHat},
        {"helmet", helmet}, {"straw", strawHat},        {"horns", horns},
        {"hood", hood}};
    cap(c, p, random.between(-3, 3));
    styles.at(p.style)(c, p);
}

double shoulderWidth(const Person& p) { return p.woman ? 27 : 34; }

void neck(Canvas& c, const Person& p) {
    part(c, Path::through({{-5, 12}, {-5.6, 24}, {-9, 30}, {9, 30}, {5.6, 24}, {5, 12}}, true),
         darker(p.skin, 0.14), 3);
}

/** Roundels woven into the cloth. */
void woven(Canvas& c, const Path& cloth, const Colour& colour, double low) {
    Colour thread = lighter(colour, 0.28).alpha(0.35f);
    c.inside(cloth, [&] {
        for (int row = 0; 38 + row * 13 < low; row++)
            for (int k = -3; k <= 3; k++) {
                double x = k * 15 + (row % 2) * 7.5, y = 38 + row * 13;
                c.stroke(Path::circle(x, y, 3.6), 0.5, thread);
                for (double a : {0.0, 90.0, 180.0, 270.0})
                    c.stroke(Path::arc(x, y, 1.8, a + 10, a + 70), 0.6, thread);
            }
    });
}

/** Crossed collar: the left side lies over the right one, which ends beneath it. */
void collar(Canvas& c, const Person& p) {
    auto lapel = [&](double side, const std::vector<Point>& inner) {
        brush(c, inner, {6.2, 7.9, 8.7, 8.9}, line);
        brush(c, inner, {5, 6.6, 7.4, 7.6}, p.lining);
        std::vector<Point> edge;
        for (Point q : inner) edge.push_back({q.x + side * 3.4, q.y + 1});
        brush(c, edge, {1.2, 1.5, 1.5, 1.5}, p.trim);
        for (size_t i = 0; i + 1 < inner.size(); i++)
            c.stroke(Path().move(inner[i]).line(inner[i + 1]), 0.35, darker(p.lining, 0.25));
    };
    lapel(-1, {{-6.6, 21.5}, {-5.6, 29}, {-3.4, 36.5}, {-1.8, 41}});
    lapel(1, {{6.6, 21.5}, {5, 31}, {-4, 48}, {-13, 70}});
}

void belt(Canvas& c, const Person& p, double half) {
    part(c, Path::round(-half, 66, half * 2, 10, 2), darker(p.trim, 0.25), 3);
    c.piece(Path::round(-5, 65.5, 10, 11, 3), material::jade, 2);
}

/** What lies over the shoulders: plates of armour or fur. */
void mantle(Canvas& c, const Person& p) {
    double shoulder = shoulderWidth(p);
    if (p.dress == "armour")
        for (double side : {-1.0, 1.0}) {
            for (int row = 2; row >= 0; row--)
                c.piece(Path::through({{side * (shoulder - 15.0), 30 + row * 7.0},
                                       {side * (shoulder + 1.0), 31 + row * 7.0},
                                       {side * (shoulder + 8.0 + row), 43 + row * 7.0},
                                       {side * (shoulder - 3.0), 46 + row * 7.0},
                                       {side * (shoulder - 14.0), 42 + row * 7.0}},
                                      true),
                        row ? material::steel : material::gold, 2.4);
            c.piece(Path::circle(side * (shoulder - 5.0), 37, 3.2), material::cinnabar, 1.6);
        }
    if (p.dress == "fur") {
        Random random(5);
        for (int i = 0; i < 260; i++) {
            double t = random.between(-1, 1), x = t * (shoulder + 3),
                   y = 27 + std::abs(t) * std::abs(t) * 13 + random.between(-3, 6);
            if (std::abs(t) < 0.2) continue;
            brush(c, {{x, y}, {x + t * 3, y + 3}, {x + t * 3 + random.between(-2, 2), y + 7}},
                  {1.3, 1.1, 0.1}, mix(Colour(0x8d7a68), Colour(0xfbf4e6), random.unit()));
        }
    }
}

void chest(Canvas& c, const Person& p) {
    double shoulder = shoulderWidth(p);
    neck(c, p);
    Path torso = Path::through({{-7, 24},
                                {-shoulder * 0.6, 28},
                                {-shoulder, 36},
                                {-shoulder - 7, 60},
                                {-shoulder - 10, 110},
                                {shoulder + 10, 110},
                                {shoulder + 7, 60},
                                {shoulder, 36},
                                {shoulder * 0.6, 28},
                                {7, 24},
                                {0, 34}},
                               true);
    part(c, torso, p.robe, 8);
    for (double side : {-1.0, 1.0}) // folds of the sleeves
        for (int i = 0; i < 4; i++)
            brush(c,
                  {{side * (shoulder - 9 - i * 2), 42 + i * 5.0},
                   {side * (shoulder - 5 - i), 62 + i * 4.0},
                   {side * (shoulder - 11 + i * 3), 96}},
                  {0.2, 1.1, 0.3}, darker(p.robe, 0.5).alpha(0.6));
    woven(c, torso, p.robe, 100);
    collar(c, p);
    belt(c, p, shoulder * 0.78);
    mantle(c, p);
}

/** The whole robe, hands folded in its wide sleeves. */
void robe(Canvas& c, const Person& p) {
    double shoulder = shoulderWidth(p) - 3;
    neck(c, p);
    for (double side : {-1.0, 1.0}) part(c, Path::ellipse(side * 9, 172, 8, 4), Colour(0x1d1512), 2);
    Path skirt = Path::through(
        {{-19, 66}, {-27, 110}, {-35, 168}, {-18, 173}, {0, 170}, {18, 173}, {35, 168}, {27, 110}, {19, 66}},
        true);
    part(c, skirt, p.robe, 8);
    for (int i = -3; i <= 3; i++)
        brush(c, {{i * 4.6, 80}, {i * 6.4, 120}, {i * 9.6, 168}}, {0.3, 1.3, 0.5},
              darker(p.robe, 0.5).alpha(0.6));
    brush(c, {{-34, 166}, {-18, 171}, {0, 168}, {18, 171}, {34, 166}}, {3, 3.4, 3.4, 3.4, 3}, p.trim);
    Path torso = Path::through({{-7, 24},
                                {-shoulder * 0.6, 28},
                                {-shoulder, 37},
                                {-22, 68},
                                {22, 68},
                                {shoulder, 37},
                                {shoulder * 0.6, 28},
                                {7, 24},
                                {0, 34}},
                               true);
    part(c, torso, p.robe, 6);
    woven(c, torso, p.robe, 68);
    collar(c, p);
    belt(c, p, 21);
    part(c, Path::round(-3.4, 76, 6.8, 62, 2), p.trim, 2);
    for (double side : {-1.0, 1.0}) {
        Path sleeve = Path::through({{side * (shoulder - 9), 32},
                                     {side * (shoulder + 3), 42},
                                     {side * (shoulder + 11), 72},
                                     {side * (shoulder + 4), 96},
                                     {side * 16, 108},
                                     {side * 3, 100},
                                     {side * 1.5, 82},
                                     {side * 15, 74},
                                     {side * 20, 56}},
                                    true);
        part(c, sleeve, lighter(p.robe, 0.06), 6);
        brush(c, {{side * 2, 82}, {side * 3.4, 92}, {side * 5, 102}}, {4, 4.6, 4}, p.lining);
        for (int i = 0; i < 3; i++)
            brush(c,
                  {{side * (shoulder - 2), 52 + i * 6.0},
                   {side * (shoulder - 1 - i * 3), 76 + i * 4.0},
                   {side * (12 + i * 2), 94 + i * 3.0}},
                  {0.2, 1.1, 0.3}, darker(p.robe, 0.5).alpha(0.6));
    }
    mantle(c, p);
}

/** Everything above the neck, and what hangs behind the back. */
void withHead(Canvas& c, const Person& p, Random& random, const std::function<void()>& clothes) {
    if (p.holds != "none") thing(c, p.holds, p.woman ? 19 : 23, 2, 66, p.holdsTint, p.woman ? 24 : 28);
    backHair(c, p);
    clothes();
    c.at(0.6, 3, 1, 0, [&] { c.glow(Path::ellipse(0, 17, 9, 5), 2.5, Colour(0x3a1a10, 0.45f)); });
    // No two faces are equally wide.
    double wide = random.between(0.95, 1.05), high = random.between(0.98, 1.03);
    cairo_save(c.cairo());
    cairo_scale(c.cairo(), wide, high);
    face(c, p);
    beard(c, p, random);
    frontHair(c, p, random);
    cairo_restore(c.cairo());
}

} // namespace

void bust(Canvas& c, const Person& p, Random& random) {
    withHead(c, p, random, [&] { chest(c, p); });
}

void standing(Canvas& c, const Person& p, Random& random) {
    withHead(c, p, random, [&] { robe(c, p); });
}
