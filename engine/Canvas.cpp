/*
 * Turns what nodes draw into SDL calls. A point goes from the node's space through `transform` to
 * the design area, and from there through `output` to pixels, where y runs downwards. Each picture
 * or frame has to start with one of the two begin methods, because they compute `output` and reset
 * transform, opacity and clip. The clip is kept in design coordinates, to skip what can't be seen,
 * and is also given to SDL in pixels, to cut the rest.
 */
#include "engine/Canvas.h"

#include "engine/Director.h"

#include <SDL_image.h>
#include <array>
#include <cmath>
#include <numbers>

namespace engine {

static SDL_BlendMode sdlBlend(Blend blend, bool opaque) {
    if (blend == Blend::additive) return SDL_BLENDMODE_ADD;
    // What is opaque hides everything below it, so it can replace the pixels without mixing.
    return opaque ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND;
}

/** Halves go the same way on both sides of 0, so that a picture keeps its width wherever it lies. */
static float wholePixel(float place) { return std::floor(place + 0.5f); }

/** The upright box between two corners, on whole pixels: so pictures stay sharp, and neighbours touch. */
static SDL_FRect pixelBox(Point corner, Point opposite) {
    // Edges are rounded, not sizes: boxes from 0 to 10.4 and from 10.4 to 20.8 become 0 to 10 and
    // 10 to 21, without a gap.
    const float left = wholePixel(corner.x), top = wholePixel(corner.y);
    const float right = wholePixel(opposite.x), bottom = wholePixel(opposite.y);
    // Under a mirroring transform the corners arrive in reverse order; the box still gets a
    // positive size, and its caller has to see to the flip.
    return {std::min(left, right), std::min(top, bottom), std::abs(right - left), std::abs(bottom - top)};
}

Canvas::Canvas(SDL_Renderer* renderer) : sdl(renderer) {
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(renderer, &info);
    software = info.flags & SDL_RENDERER_SOFTWARE;
}

/** As large as fits in, in the middle. */
static SDL_Rect boxWithin(int width, int height, Size shape) {
    // The tighter direction decides: 480 x 320 in 1000 x 600 gives min(2.083, 1.875), so a box of
    // 900 x 600 with 50 pixels left on each side.
    const float scale = std::min(float(width) / shape.width, float(height) / shape.height);
    const int w = std::max(1, int(std::lround(shape.width * scale)));
    const int h = std::max(1, int(std::lround(shape.height * scale)));
    return {(width - w) / 2, (height - h) / 2, w, h};
}

void Canvas::begin() {
    fit(Director::DesignSize);
    SDL_SetRenderDrawColor(sdl, 0, 0, 0, 255);
    // SDL clears the whole target regardless of the viewport, so the margins turn black too.
    SDL_RenderClear(sdl);
}

void Canvas::beginTransparent(Size area) {
    fit(area);
    SDL_SetRenderDrawColor(sdl, 0, 0, 0, 0);
    SDL_RenderClear(sdl);
}

void Canvas::fit(Size area) {
    // The size comes from the target that is set at this moment, so a texture to draw into must be
    // set before.
    if (SDL_Texture* target = SDL_GetRenderTarget(sdl)) {
        SDL_QueryTexture(target, nullptr, nullptr, &width, &height);
    } else {
        SDL_GetRendererOutputSize(sdl, &width, &height);
        if (hasMargins) {
            const SDL_Rect frame = boxWithin(width, height, area);
            SDL_RenderSetViewport(sdl, &frame); // SDL forgets it when the window's size changes
            width = frame.w;
            height = frame.h;
        }
    }
    const auto pixelHeight = float(height);
    // Flips y: with 960 x 640 pixels for 480 x 320 points, y = 0 lands on pixel row 640 and y =
    // 320 on row 0.
    output = {float(width) / area.width, 0, 0, -pixelHeight / area.height, 0, pixelHeight};
    transform = {};
    opacity = 1;
    // Needs the new `output`, to convert the clip to pixels.
    setClip({Point{}, area});
}

Rect Canvas::clipTo(const Rect& area) {
    const Rect before = clipArea;
    // The intersection keeps an inner clip from reaching beyond an outer one. Under a turned
    // transform it is the upright box around the area. The caller hands the returned clip to
    // setClip when done.
    setClip(transform.bounds(area).intersection(clipArea));
    return before;
}

void Canvas::setClip(const Rect& designArea) {
    clipArea = designArea;
    const SDL_FRect box =
        pixelBox(output({clipArea.x, clipArea.top()}), output({clipArea.right(), clipArea.y}));
    const SDL_Rect pixels{int(box.x), int(box.y), int(box.w), int(box.h)};
    SDL_RenderSetClipRect(sdl, &pixels);
}

/** The two triangles of a picture. */
static std::array<Canvas::Vertex, 6> corners(const Rect& source, const Rect& target,
                                             const Canvas::Paint& paint) {
    // x and y are shares from the upper left corner; source rows count downwards but target points
    // upwards, hence the two signs.
    const auto vertex = [&](float x, float y) {
        return Canvas::Vertex{{target.x + x * target.width, target.top() - y * target.height},
                              {source.x + x * source.width, source.y + y * source.height},
                              paint.color,
                              paint.opacity};
    };
    const auto a = vertex(0, 0), b = vertex(1, 0), c = vertex(1, 1), d = vertex(0, 1);
    return {a, b, c, a, c, d};
}

/** Where a clip leaves at most half a source pixel of a stretched picture, SDL's own drawing would leave that out. This
 *  cuts one direction of both boxes down to it, and to the whole pixel that it lies in. */
static void keepSliver(int& source, int& sourceSize, float& place, float& size, int clip, int clipSize) {
    // For example, 10 source pixels stretched over 100 from 0, with a clip from 42 to 46, show 4 *
    // 0.1 = 0.4 of a source pixel. That leaves source pixel 4 alone, drawn at 42 with size 4.
    const float begin = std::max(place, float(clip)), end = std::min(place + size, float(clip + clipSize));
    const float scale = float(sourceSize) / size, rest = (end - begin) * scale;
    // Written as a negation so that the NaN from dividing by an empty size leaves here as well.
    if (!(rest > 0 && rest <= 0.5f)) return; // also where picture or target are empty
    source += std::min(int((begin - place) * scale), sourceSize - 1);
    sourceSize = 1;
    place = begin;
    size = end - begin;
}

void Canvas::picture(const Texture& texture, const Rect& source, const Rect& target, const Paint& paint) {
    SDL_Texture* image = texture.sdl();
    const uint8_t alpha = alphaOf(paint.opacity);
    if (!image || alpha == 0 || !transform.bounds(target).overlaps(clipArea)) return;

    const Transform toPixels = output * transform;
    // The picture's upper left corner and its two edges as vectors in pixels. Without a transform,
    // at 2 pixels per point, 100 x 50 points give across (200, 0) and down (0, 100).
    const Point corner = toPixels({target.x, target.top()});
    const Point across{toPixels.a * target.width, toPixels.b * target.width};
    const Point down{-toPixels.c * target.height, -toPixels.d * target.height};
    const bool upright = across.y == 0 && down.x == 0;
    // The dot product of the edges is 0 while they stay at right angles. SDL can turn a rectangle
    // but not slant it, so slanted pictures need triangles; the limit grows with the edges and so
    // holds for any size.
    const float skew = across.x * down.x + across.y * down.y;
    // Where the processor draws, SDL turns rectangles more smoothly than it fills triangles.
    if (!upright && (!software || std::abs(skew) > 0.001f * across.length() * down.length()))
        return triangles(&texture, corners(source, target, paint), paint.blend);

    // Colour, alpha and blend mode stay with the SDL texture, so they are set anew for each
    // drawing.
    SDL_SetTextureColorMod(image, paint.color.r, paint.color.g, paint.color.b);
    SDL_SetTextureAlphaMod(image, alpha);
    SDL_SetTextureBlendMode(image, sdlBlend(paint.blend, texture.isOpaque() && alpha == 255));
    SDL_Rect from{int(source.x), int(source.y), int(source.width), int(source.height)};
    if (upright) {
        SDL_FRect to = pixelBox(corner, corner + across + down);
        const int flip = (across.x < 0 ? SDL_FLIP_HORIZONTAL : 0) | (down.y < 0 ? SDL_FLIP_VERTICAL : 0);
        // A flipped picture is left out, because keepSliver counts source pixels from the left and
        // from the top.
        if (software && !flip) {
            SDL_Rect clip;
            SDL_RenderGetClipRect(sdl, &clip);
            keepSliver(from.x, from.w, to.x, to.w, clip.x, clip.w);
            keepSliver(from.y, from.h, to.y, to.h, clip.y, clip.h);
        }
        SDL_RenderCopyExF(sdl, image, &from, &to, 0, nullptr, static_cast<SDL_RendererFlip>(flip));
    } else {
        // SDL turns a box about its middle, so it gets the unturned box with the same middle and
        // edge lengths.
        const Point center = corner + (across + down) * 0.5f, half{across.length() / 2, down.length() / 2};
        const SDL_FRect to = pixelBox(center - half, center + half);
        const double degrees = std::atan2(across.y, across.x) * 180 / std::numbers::pi;
        // The cross product of the edges is negative when the picture is mirrored. One vertical
        // flip is enough, as the angle already follows the upper edge.
        const bool mirrored = across.x * down.y < across.y * down.x;
        SDL_RenderCopyExF(sdl, image, &from, &to, degrees, nullptr,
                          mirrored ? SDL_FLIP_VERTICAL : SDL_FLIP_NONE);
    }
}

void Canvas::triangles(const Texture* texture, std::span<const Vertex> vertices, Blend blend) {
    SDL_Texture* image = texture ? texture->sdl() : nullptr;
    if (texture && !image) return;
    const Transform toPixels = output * transform;
    const Size share = texture ? Size{1 / texture->pixels().width, 1 / texture->pixels().height} : Size{};
    buffer.clear();
    for (const Vertex& vertex : vertices) {
        Point place = toPixels(vertex.position);
        // Rounded as in pixelBox, since cutting would move 10.9 to 10 instead of 11.
        if (software) place = {wholePixel(place.x), wholePixel(place.y)};
        buffer.push_back({{place.x, place.y},
                          {vertex.color.r, vertex.color.g, vertex.color.b, alphaOf(vertex.opacity)},
                          {vertex.source.x * share.width, vertex.source.y * share.height}});
    }
    // SDL takes the blend mode from the texture, or from the renderer when there is none. Vertices
    // may differ in opacity, so the drawing is never treated as opaque.
    if (image)
        SDL_SetTextureBlendMode(image, sdlBlend(blend, false));
    else
        SDL_SetRenderDrawBlendMode(sdl, sdlBlend(blend, false));
    SDL_RenderGeometry(sdl, image, buffer.data(), int(buffer.size()), nullptr, 0);
}

void Canvas::rectangle(const Rect& area, Color color, uint8_t opacity) {
    const uint8_t alpha = alphaOf(opacity);
    if (alpha == 0 || !transform.bounds(area).overlaps(clipArea)) return;
    // Passes the node's own opacity, not `alpha`: triangles applies the canvas's opacity itself,
    // and 200 at 0.5 would otherwise become 50 instead of 100.
    if (transform.b != 0 || transform.c != 0) return triangles(nullptr, corners({}, area, {color, opacity}));
    const Transform toPixels = output * transform;
    const SDL_FRect box = pixelBox(toPixels(area.origin()), toPixels({area.right(), area.top()}));
    SDL_SetRenderDrawBlendMode(sdl, sdlBlend(Blend::normal, alpha == 255));
    SDL_SetRenderDrawColor(sdl, color.r, color.g, color.b, alpha);
    SDL_RenderFillRectF(sdl, &box);
}

Surface Canvas::pixels() const {
    // The size is the one found by the last begin.
    Surface surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
    if (surface) SDL_RenderReadPixels(sdl, nullptr, surface->format->format, surface->pixels, surface->pitch);
    return surface;
}

bool Canvas::save(const std::string& path) const {
    const Surface surface = pixels();
    if (!surface) return false;
    constexpr int Quality = 85;
    // Both calls return 0 on success.
    return (path.ends_with(".jpg") ? IMG_SaveJPG(surface.get(), path.c_str(), Quality)
                                   : IMG_SavePNG(surface.get(), path.c_str())) == 0;
}

} // namespace engine
