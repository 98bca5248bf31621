#pragma once

#include "sample/art/Canvas.h"
#include "sample/art/Noise.h"

#include <string>

/** How somebody looks. The words are those of the tables; what isn't said there is chosen by the picture's
 * name. */
struct Person {
    bool woman = false;
    bool old = false;
    Colour skin = 0xf7d7b5, hair = 0x1d1719, eyes = 0x3a2416;
    Colour robe = 0x2f5d78, lining = 0xf0e2c3, trim = 0xd9a94e;
    std::string style =
        "knot";                // hair or hat: knot tail loose buns crown scholar helmet straw bald horns hood
    std::string mood = "calm"; // calm fierce smile closed
    std::string beard = "none"; // none goatee full long
    std::string dress = "robe"; // robe armour fur
    std::string holds = "none"; // none, or one of the things, carried on the back
    std::string holdsTint;
};

/** Head and shoulders; the face is centred on the origin and 40 from chin to crown. */
void bust(Canvas& canvas, const Person& person, Random& random);
/** The whole figure in the same measure: its feet stand 174 below the middle of the face. */
void standing(Canvas& canvas, const Person& person, Random& random);
