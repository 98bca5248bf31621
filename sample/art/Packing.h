#pragma once

#include "sample/art/Path.h"

/** Places for boxes in rows of at most `width`, a point apart so that neighbours don't shine in; sets the
 * height needed. */
std::vector<Point> pack(const std::vector<Point>& sizes, double width, double& high);
