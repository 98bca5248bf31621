#pragma once

#include "engine/Surface.h"

#include <string_view>

namespace engine {

/** Whether these are the bytes of a ".pvr" file, plain or packed as ".pvr.ccz". */
bool isPvr(std::string_view file);

/** The picture in such a file. Null when it is broken, or when only some graphics chips could read its pixels:
 *  `SDL_GetError` then says so. */
Surface readPvr(std::string_view file);

} // namespace engine
