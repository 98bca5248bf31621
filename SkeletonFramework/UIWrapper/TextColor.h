#pragma once

#include "core/game.h"

/** What most texts are written in: captions in white, values in green, names and headings in gold. A long text
 *  is white, and what stands over it gold. */
namespace TextColor {
constexpr Color White{254, 254, 254}, Green{1, 254, 1}, Gold{254, 200, 10};
}
