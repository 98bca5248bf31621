#pragma once

#include "sample/art/Canvas.h"

#include <string>

struct Order;

/** By its name in the tables, or by that of a quality. Throws when there is none. */
const Material& materialNamed(std::string_view name);

/**
 * Draws one of the things that icons are made of, `size` wide, around (x, y). `tint`, a material's name,
 * replaces what the thing is mostly made of. Throws when there is no such thing.
 */
void thing(Canvas& canvas, const std::string& name, double x, double y, double size,
           const std::string& tint = {}, double turn = 0);

/**
 * The things of the order's words as one group: the first in the middle, "tint=" and "turn=" for it. Further
 * ones say "name:size:right:below:tint:turn", all but the name optional and measured in the first one's size.
 */
void stillLife(Order& order, double x, double y, double size);
