#pragma once

#include "sample/art/Order.h"

/** How far an animation has come, from 0 to below 1: "frame=3 of=8". */
double progress(const Order& o);
void spark(Canvas& c, double x, double y, double size, const Colour& colour);
/** Flames that rise from (x, y); `t` makes them flicker. */
void flames(Canvas& c, double x, double y, double wide, double high, double t, const Colour& outer,
            const Colour& inner, uint32_t seed);
