#pragma once

#include <SDL_render.h>

namespace engine {

/** What the game draws a window with: GL ES 2. Where there is none, or GL itself has only the processor to
 * draw with, SDL draws by itself, which is many times faster. Null when the window can't be drawn to. */
SDL_Renderer* createWindowRenderer(SDL_Window* window);

} // namespace engine
