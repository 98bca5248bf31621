#pragma once

#include "sample/art/Landscape.h"

/** A line of the brush: thick and thin by `widths`, one a point. */
void brush(Canvas& canvas, const std::vector<Point>& points, const std::vector<double>& widths,
           const Colour& colour);

/** Trees stand on (x, y) and are about `high` tall. */
void pine(Canvas& canvas, const Palette& p, double x, double y, double high, Random& random);
void blossomTree(Canvas& canvas, const Palette& p, double x, double y, double high, Random& random);
void willow(Canvas& canvas, const Palette& p, double x, double y, double high, Random& random);
void bamboo(Canvas& canvas, const Palette& p, double x, double y, double high, Random& random);
/** A round bush, or far away a tree's crown. */
void bush(Canvas& canvas, const Palette& p, double x, double y, double wide, Random& random);
