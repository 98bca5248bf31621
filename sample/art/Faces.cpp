#include "sample/art/Order.h"
#include "sample/art/Things.h"
#include "sample/art/Trees.h"

using namespace pigment;

namespace {

/**
 * A chat face on 60 x 60, put together from parts: the eyes, the mouth, the colour of the skin and what else
 * belongs to the mood.
 */
void chatFace(Order& o) {
    Canvas& c = o.canvas;
    Colour line = 0x47210c;
    c.at(o.w / 2, o.h / 2, std::min(o.w, o.h) / 60, 0, [&] {
        std::string skin = o.text("skin", "yellow"), eyes = o.text("eyes", "dots"),
                    mouth = o.text("mouth", "smile");
        Material m{0xb86a12, 0xffc640, 0xfff3ae, 0.5};
        if (skin == "red") m = {0x7d1408, 0xee5333, 0xffb48c, 0.5};
        if (skin == "green") m = {0x466310, 0xa9c84e, 0xeefaa8, 0.5};
        if (skin == "blue") m = {0x2b5d86, 0x8fc6e6, 0xe8f8ff, 0.5};
        c.piece(Path::circle(0, 0, 27), m, 12);

        auto eye = [&](double s) {
            double x = s * 10, y = -5;
            std::string look = s > 0 ? o.text("right", eyes) : eyes;
            if (look == "dots")
                c.fill(Path::ellipse(x, y, 3.6, 4.8), line), c.fill(Path::circle(x - 1, y - 1.8, 1.3), white);
            if (look == "wide")
                c.fill(Path::circle(x, y, 6.6), white), c.stroke(Path::circle(x, y, 6.6), 1.4, line),
                    c.fill(Path::circle(x, y, 2.6), line);
            if (look == "happy") c.stroke(Path::arc(x, y + 3, 5.4, 200, 340), 2.8, line);
            if (look == "shut") c.stroke(Path::arc(x, y - 3, 5.4, 20, 160), 2.8, line);
            if (look == "flat") c.stroke(Path().move({x - 5, y}).line({x + 5, y}), 2.8, line);
            if (look == "side")
                c.fill(Path::circle(x, y, 6), white), c.stroke(Path::circle(x, y, 6), 1.2, line),
                    c.fill(Path::circle(x + 3, y, 3), line);
            if (look == "cross")
                c.stroke(Path()
                             .move({x - 4, y - 4})
                             .line({x + 4, y + 4})
                             .move({x + 4, y - 4})
                             .line({x - 4, y + 4}),
                         2.8, line);
            if (look == "swirl")
                c.stroke(Path::through({{x, y},
                                        {x + 2, y + 1},
                                        {x, y + 3},
                                        {x - 3.4, y},
                                        {x, y - 4},
                                        {x + 5, y},
                                        {x, y + 6}}),
                         1.6, line);
            if (look == "hearts")
                c.at(x, y, 0.25, 0, [&] {
                    c.piece(Path::parse("=M30 17 C34 4 56 4 55 24 C54 38 40 46 30 55").moved(-30, -30),
                            material::cinnabar, 8);
                });
            if (look == "stars") c.piece(Path::star(x, y, 7.4, 3.2, 5), material::pearl, 1.5);
        };
        for (double s : {-1.0, 1.0}) {
            eye(s);
            std::string brows = o.text("brows");
            if (brows == "angry") brush(c, {{s * 4, -11}, {s * 10, -14}, {s * 16, -18}}, {2.6, 3, 1.6}, line);
            if (brows == "sad") brush(c, {{s * 4, -18}, {s * 10, -16}, {s * 16, -12}}, {1.6, 2.4, 1.4}, line);
            if (brows == "up")
                brush(c,
                      {{s * 5, s > 0 ? -20.0 : -14},
                       {s * 10, s > 0 ? -22.0 : -14},
                       {s * 16, s > 0 ? -19.0 : -13}},
                      {1.6, 2.4, 1.4}, line);
            if (o.says("blush")) c.glow(Path::ellipse(s * 16, 5, 4.6, 3), 2.4, Colour(0xf0432e, 0.75f));
        }

        if (mouth == "smile") c.stroke(Path::arc(0, 3, 11, 25, 155), 2.8, line);
        if (mouth == "grin" || mouth == "laugh") {
            Path open = Path::parse("M-14 5 C-8 7 8 7 14 5 C13 20 -13 20 -14 5 Z");
            c.fill(open, Colour(0x5e1710));
            c.inside(open, [&] {
                c.fill(Path::box(-15, 4, 30, mouth == "grin" ? 9 : 5), white);
                if (mouth == "laugh") c.fill(Path::ellipse(0, 18, 8, 5), Colour(0xe8604a));
            });
            c.stroke(open, 1.6, line);
        }
        if (mouth == "sad") c.stroke(Path::arc(0, 19, 9, 205, 335), 2.8, line);
        if (mouth == "flat") c.stroke(Path().move({-8, 11}).line({8, 11}), 2.8, line);
        if (mouth == "slant") c.stroke(Path().move({-7, 13}).line({9, 8}), 2.8, line);
        if (mouth == "smirk") c.stroke(Path::through({{-6, 11}, {3, 12}, {11, 6}}), 2.8, line);
        if (mouth == "open") c.fill(Path::ellipse(0, 12, 6, 7.4), Colour(0x5e1710));
        if (mouth == "shout")
            c.fill(Path::ellipse(0, 13, 9, 10), Colour(0x5e1710)),
                c.fill(Path::ellipse(0, 19, 6, 3.4), Colour(0xe8604a));
        if (mouth == "kiss")
            c.fill(Path::parse("M-1 5 C6 5 6 10 2 10.4 C7 11 6 17 -1 17 C3 14 2 12 -2 11 C2 10 3 8 -1 5 Z"),
                   Colour(0xc22a1a));
        if (mouth == "wave")
            c.stroke(Path::through({{-11, 12}, {-6, 8}, {0, 12}, {6, 8}, {11, 12}}), 2.8, line);
        if (mouth == "zip") {
            c.stroke(Path().move({-12, 11}).line({12, 11}), 3.4, Colour(0x8a8f98));
            for (int i = -4; i <= 4; i++)
                c.stroke(Path().move({i * 2.8, 8.4}).line({i * 2.8, 13.6}), 1.1, Colour(0x3d4148));
        }
        if (mouth == "tongue") {
            c.stroke(Path::arc(0, 3, 11, 15, 165), 2.8, line);
            c.piece(Path::parse("M0 13 L10 11 C12 22 1 24 0 13 Z"), material::cinnabar, 3);
        }

        for (const std::string& word : o.words) {
            if (word == "tear")
                c.piece(Path::parse("M-10 3 C-4 10 -5 16 -10 16 C-15 16 -16 10 -10 3 Z"), material::azure,
                        2.5);
            if (word == "tears")
                for (double s : {-1.0, 1.0})
                    c.piece(Path::round(s * 12 - 3.4, 0, 6.8, 22, 3), material::azure, 2.5);
            if (word == "sweat")
                c.piece(Path::parse("M20 -22 C26 -14 26 -8 20 -8 C14 -8 14 -14 20 -22 Z"), material::azure,
                        2.5);
            if (word == "glasses") {
                for (double s : {-1.0, 1.0})
                    c.piece(Path::round(s * 11 - 9, -12, 18, 13, 5), material::ink, 3);
                c.stroke(Path().move({-24, -10}).line({24, -10}), 2.4, Colour(0x17120f));
            }
            if (word == "sleep") {
                c.piece(Path::text("z", plainFont, 17, 14, -17), material::azure, 1.2);
                c.piece(Path::text("Z", plainFont, 17, 23, -23), material::azure, 1.2);
            }
            if (word == "steam")
                for (double s : {-1.0, 1.0})
                    c.piece(Path::through({{s * 20, -18}, {s * 29, -27}, {s * 25, -20}, {s * 29, -14}}, true),
                            material::pearl, 2);
            if (word == "dots")
                for (int i = 0; i < 3; i++) c.fill(Path::circle(-10 + i * 10, -22, 2.4), line);
            if (word == "hand") thing(c, "hand", 18, 16, 30);
            if (word == "hands")
                for (double s : {-1.0, 1.0}) thing(c, "hand", s * 10, 19, 26, "", s * 14);
            if (word == "chin") thing(c, "pointer", 9, 22, 26, "", -30);
            if (word == "fists")
                for (double s : {-1.0, 1.0}) thing(c, "fist", s * 20, 14, 22);
        }
    });
}

} // namespace

void addFaces(Painters& painters) { painters["face"] = chatFace; }
