/*
 * Records the SDL calls of a frame while still passing them on to SDL. While record has `kept`
 * point to a list, each wrapper adds a replay of its call there before making the real one. The
 * replays own copies of rectangles and vertices, but only point to the renderer and the textures,
 * which must outlive them.
 */
#include "bench/DrawCalls.h"

#include <SDL.h>

// The linker leads every call of these functions here, and `__real_…` to SDL (see CMakeLists.txt).

static DrawCalls* kept = nullptr;

extern "C" {

int __real_SDL_RenderClear(SDL_Renderer*);
int __wrap_SDL_RenderClear(SDL_Renderer* renderer) {
    // The replay calls SDL's own function, so playing a list back neither passes through the
    // wrapper nor records anything.
    if (kept) kept->push_back([=] { __real_SDL_RenderClear(renderer); });
    return __real_SDL_RenderClear(renderer);
}

int __real_SDL_RenderSetClipRect(SDL_Renderer*, const SDL_Rect*);
int __wrap_SDL_RenderSetClipRect(SDL_Renderer* renderer, const SDL_Rect* area) {
    if (kept) kept->push_back([renderer, to = *area] { __real_SDL_RenderSetClipRect(renderer, &to); });
    return __real_SDL_RenderSetClipRect(renderer, area);
}

int __real_SDL_RenderFillRectF(SDL_Renderer*, const SDL_FRect*);
int __wrap_SDL_RenderFillRectF(SDL_Renderer* renderer, const SDL_FRect* area) {
    if (kept) kept->push_back([renderer, to = *area] { __real_SDL_RenderFillRectF(renderer, &to); });
    return __real_SDL_RenderFillRectF(renderer, area);
}

using Copy = int(SDL_Renderer*, SDL_Texture*, const SDL_Rect*, const SDL_FRect*, double, const SDL_FPoint*,
                 SDL_RendererFlip);
Copy __real_SDL_RenderCopyExF;
int __wrap_SDL_RenderCopyExF(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Rect* from,
                             const SDL_FRect* to, double angle, const SDL_FPoint* center,
                             SDL_RendererFlip flip) {
    if (kept)
        kept->push_back([=, from = *from, to = *to] {
            // The replay gives no center, so SDL turns the picture about the middle of its target.
            __real_SDL_RenderCopyExF(renderer, texture, &from, &to, angle, nullptr, flip);
        });
    return __real_SDL_RenderCopyExF(renderer, texture, from, to, angle, center, flip);
}

using Geometry = int(SDL_Renderer*, SDL_Texture*, const SDL_Vertex*, int, const int*, int);
Geometry __real_SDL_RenderGeometry;
int __wrap_SDL_RenderGeometry(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Vertex* vertices,
                              int count, const int* indices, int indexCount) {
    if (kept)
        kept->push_back([=, copy = std::vector(vertices, vertices + count)] {
            // The replay leaves the indices out, so SDL takes the vertices in order, three to a
            // triangle: 6 make 2 triangles.
            __real_SDL_RenderGeometry(renderer, texture, copy.data(), count, nullptr, 0);
        });
    return __real_SDL_RenderGeometry(renderer, texture, vertices, count, indices, indexCount);
}

} // extern "C"

DrawCalls record(const std::function<void()>& frame) {
    DrawCalls calls;
    kept = &calls;
    frame();
    // Must be cleared before the list leaves this function, or later calls would write to it. For
    // the same reason recordings can't be nested: the inner one would end the outer.
    kept = nullptr;
    return calls;
}
