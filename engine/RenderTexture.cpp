/*
 * Collects drawn nodes in one picture. add() draws the present frame and then the node into a
 * temporary SDL target, reads the pixels back and makes them the sprite's new frame, so each call
 * builds on the one before.
 */
#include "engine/RenderTexture.h"

namespace engine {

// Pixels per point: a size of 100 by 50 makes a target of 200 by 100.
static constexpr float Density = 2;

RenderTexture* RenderTexture::create(Size size) {
    auto* texture = make<RenderTexture>();
    texture->size = size;
    texture->setContentSize(size);
    return texture;
}

/** What is drawn over nothing comes out multiplied with its opacity; pictures hold their full colours. */
static void divideByAlpha(SDL_Surface& surface) {
    for (int y = 0; y < surface.h; ++y) {
        // The pitch counts bytes and may include padding, so rows are found by it and not by the
        // width.
        auto* row = static_cast<Uint32*>(surface.pixels) + y * (surface.pitch / 4);
        for (int x = 0; x < surface.w; ++x) {
            const Uint32 pixel = row[x], alpha = pixel >> 24;
            // Zero would be a divisor below, and full opacity changes nothing.
            if (alpha == 0 || alpha == 255) continue;
            const auto full = [&](int shift) {
                // Half the divisor is added to round to the nearest: 64 at an alpha of 128 becomes
                // 128.
                return std::min(255u, ((pixel >> shift & 255) * 255 + alpha / 2) / alpha) << shift;
            };
            row[x] = alpha << 24 | full(16) | full(8) | full(0);
        }
    }
}

void RenderTexture::add(Node* node) {
    SDL_Renderer* renderer = TextureCache::instance().renderer();
    if (!renderer || !node) return;
    SDL_Texture* outer = SDL_GetRenderTarget(renderer);
    SDL_Texture* target = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                                            int(size.width * Density), int(size.height * Density));
    if (!target) return;
    SDL_SetRenderTarget(renderer, target);
    Canvas canvas(renderer);
    canvas.beginTransparent(size);
    if (frame()) canvas.picture(*frame()->texture(), frame()->source(), {Point{}, size}, {});
    node->visit(canvas);
    // The pixels have to be read while the target is still set and alive.
    const Surface picture = canvas.pixels();
    SDL_SetRenderTarget(renderer, outer);
    SDL_DestroyTexture(target);
    if (!picture) return;
    divideByAlpha(*picture);
    setFrame(Frame::create(TextureCache::instance().fromSurface(picture.get(), Density)));
}

} // namespace engine
