#pragma once

#include <SDL_render.h>

namespace engine {

/** What the game draws a window with: GL ES 2. Where GL itself has only the processor to draw with, SDL does
 * that many times faster, so it draws by itself. Null when the window can't be drawn to. */
SDL_Renderer* createWindowRenderer(SDL_Window* window);

} // namespace engine
