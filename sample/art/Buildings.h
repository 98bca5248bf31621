#pragma once

#include "sample/art/Landscape.h"

/** How a house is built; plain numbers, so that every building of the game is a line of a table. */
struct House {
    int tiers = 1;            // roofs above one another
    int bays = 3;             // openings between the pillars
    double roof = 0.5;        // the roof's share of a tier's height
    double taper = 0.78;      // width of each tier over the one below
    double eaves = 1.3;       // width of a roof over its walls
    double base = 0.12;       // share of the stone platform
    Colour tiles = 0x35506a;  // glazed roof tiles
    Colour wall = 0xe9dcc0;   // plaster
    Colour pillar = 0xa63a26; // lacquered wood
    bool lit = false;         // light behind the windows
    bool gate = false;        // an open passage in the middle
};

/** Stands on (x, y), `wide` over its walls and `high` in all. */
void house(Canvas& canvas, const House& style, double x, double y, double wide, double high);
/** A roof with swung eaves whose lower edge lies at y. */
void roof(Canvas& canvas, const Colour& tiles, double x, double y, double wide, double high,
          double ridge = 0.55);
void lantern(Canvas& canvas, double x, double y, double size);
