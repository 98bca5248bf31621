#pragma once

#include "sample/art/Canvas.h"
#include "sample/art/Noise.h"

/** The colours of a place, from the sky down to the ground. */
struct Palette {
    const char* name;
    Colour skyTop, skyLow, mist;
    Colour far, crown, flank, foot; // distant hills, then the near ones from their tops down
    Colour line;                    // brush lines
    Colour leaf, bloom;             // trees
    Colour ground, groundShade;
    Colour sun;
    Colour air; // what the light of the place lays over everything near
};

const Palette& palette(std::string_view name);

/** Sky with a soft light at `sun` and thin clouds. */
void sky(Canvas& canvas, const Palette& p, Point sun, double sunSize, uint32_t seed);
/** One hill in the blue-green manner: coloured crown, folded flanks, foot lost in mist. */
void peak(Canvas& canvas, const Palette& p, double x, double foot, double wide, double high, double near,
          uint32_t seed);
/** A row of hills across the picture; `near` runs from 0, almost sky, to 1. */
void range(Canvas& canvas, const Palette& p, double foot, double high, double near, Random& random,
           int count);
/** Meadow from the horizon at `top` down to the picture's lower edge. */
void meadow(Canvas& canvas, const Palette& p, double top, uint32_t seed);
/** A way over the meadow through these points, narrower far away unless the ground is seen flat, as on a map.
 */
void road(Canvas& canvas, const Palette& p, const std::vector<Point>& points, double wide, uint32_t seed,
          bool flat = false);
/** Still water inside the shape, mirroring the sky. */
void water(Canvas& canvas, const Palette& p, const Path& shape, uint32_t seed);
/** A band of mist with a soft upper and lower edge. */
void mist(Canvas& canvas, const Palette& p, double y, double high, double strength, uint32_t seed);
/** Draws what stands in front, in the light of the place. */
void inLight(Canvas& canvas, const Palette& p, const std::function<void()>& draw);
