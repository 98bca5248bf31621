#pragma once

#include "sample/art/Canvas.h"

/** A box whose corners are hollowed by quarter circles, as on lacquer trays. */
Path trayEdge(double x, double y, double w, double h, double hollow);

/**
 * Colours that run from above to below but stay even in the middle third, so that the picture can be cut into
 * tiles and drawn at any height.
 */
Paint tileable(double h, const Colour& top, const Colour& middle, const Colour& low);

/** A thin edge of gold, bright above and on its inner side, on a dark line. */
void goldEdge(Canvas& canvas, const Path& path, double width, double strength = 1);

/** Two characters on a dark band with a gold edge, whose foot is at this place. */
void captionBand(Canvas& canvas, const std::string& caption, double x, double foot);

/** A faint brocade of diamonds, one every (cellX, cellY) points, that goes on from tile to tile. */
void brocade(Canvas& canvas, const Path& path, double cellX, double cellY, const Colour& colour);
