/*
 * Draws the running scene into a texture in memory and reads pixels or a file back from it. All
 * screens share one software renderer, and each has its own target texture. Since the renderer has
 * just one current target, every method that draws or reads sets its own first.
 */
#include "engine/MemoryScreen.h"

#include "engine/Director.h"

#include <SDL.h>

namespace engine {

/** One renderer serves every screen, so that pictures stay loaded from one to the next. */
static SDL_Renderer* renderer() {
    static SDL_Renderer* shared = [] {
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        // A single pixel is enough here, because drawing goes to the screens' target textures.
        return SDL_CreateSoftwareRenderer(
            SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_RGB888));
    }();
    return shared;
}

static SDL_Texture* makeTarget(int width, int height) {
    TextureCache::instance().setRenderer(renderer());
    SDL_Texture* target =
        SDL_CreateTexture(renderer(), SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_TARGET, width, height);
    SDL_SetRenderTarget(renderer(), target);
    return target;
}

// The target is declared before the canvas, so the canvas is built when the new texture is already
// the renderer's target.
MemoryScreen::MemoryScreen(int width, int height) : target(makeTarget(width, height)), surface(renderer()) {}

MemoryScreen::~MemoryScreen() { SDL_DestroyTexture(target); }

void MemoryScreen::draw() {
    SDL_SetRenderTarget(renderer(), target);
    Director::instance().draw(surface);
}

Color MemoryScreen::at(Point point) const {
    const Point scale = surface.pixelsPerPoint();
    int height = 0;
    SDL_QueryTexture(target, nullptr, nullptr, nullptr, &height);
    // Points count from below, pixel rows from above: with 640 rows and a scale of 1, y = 0 is row
    // 639.
    const SDL_Rect place{int(point.x * scale.x), height - 1 - int(point.y * scale.y), 1, 1};
    Color color;
    SDL_SetRenderTarget(renderer(), target);
    SDL_RenderReadPixels(renderer(), &place, SDL_PIXELFORMAT_RGB24, &color, 3);
    return color;
}

bool MemoryScreen::save(const std::string& path) const {
    SDL_SetRenderTarget(renderer(), target);
    return surface.save(path);
}

} // namespace engine
