#pragma once

#include <SDL_ttf.h>
#include <string>

namespace engine {

/** The font that a key stands for, set to a size in pixels until the next call.
 *
 *  Screens name a font by the phone's system font ("Arial") or by a file of the assets ("linxin.TTF"). That
 * file wins where the assets have it; otherwise an installed font with Chinese characters stands in. Null
 * when there is none at all. */
TTF_Font* openFont(const std::string& key, int pixels);

} // namespace engine
