#pragma once

#include "engine/Geometry.h"
#include "engine/Surface.h"
#include "engine/Texture.h"

#include <SDL_render.h>
#include <span>

namespace engine {

enum class Blend { normal, additive };

/** What nodes draw on: SDL's renderer under the design area, with a transform, an opacity and a clip that
 * follow the walk through the scene. */
class Canvas {
public:
    /** `renderer` stays the caller's. */
    explicit Canvas(SDL_Renderer* renderer);

    /** Clears the frame and fits the design area to the renderer's output, over both directions. */
    void begin();
    /** From then on the frame keeps the design area's proportions, with a margin where the output is too wide or
     *  too tall. */
    void keepProportions() { hasMargins = true; }
    /** The same for a picture of `area` points that starts transparent. */
    void beginTransparent(Size area);

    /** From the current node's space to the design area. The walk sets and restores it. */
    Transform transform;
    /** What the parents leave of a node's opacity, 0 to 1. */
    float opacity = 1;

    /** Cuts the clip down to this rectangle of the current space and gives back the one before. */
    Rect clipTo(const Rect& area);
    void setClip(const Rect& designArea);
    const Rect& clip() const { return clipArea; }

    struct Paint {
        Color color;
        uint8_t opacity = 255;
        Blend blend = Blend::normal;
    };
    /** Draws `source` (whole pixels from the picture's upper left) into `target` (points of the current
     * space). */
    void picture(const Texture& texture, const Rect& source, const Rect& target, const Paint& paint);

    struct Vertex {
        Point position;
        Point source; // pixels of the texture
        Color color;
        uint8_t opacity = 255;
    };
    /** Triangles, three vertices each; without a texture they are filled with their colours. */
    void triangles(const Texture* texture, std::span<const Vertex> vertices, Blend blend = Blend::normal);
    void rectangle(const Rect& area, Color color, uint8_t opacity);

    SDL_Renderer* renderer() const { return sdl; }
    /** Pixels of the output for one point of the design area. */
    Point pixelsPerPoint() const { return {output.a, -output.d}; }

    /** What has been drawn, in SDL's ARGB format. In a window only before it is presented. */
    Surface pixels() const;
    /** The same as a PNG file, or a JPEG for a name in ".jpg"; false when it can't be written. */
    bool save(const std::string& path) const;

private:
    void fit(Size area);
    uint8_t alphaOf(uint8_t own) const { return uint8_t(own * opacity + 0.5f); }

    SDL_Renderer* sdl;
    bool hasMargins = false;
    bool software; // SDL's own drawing cuts coordinates to whole pixels
    int width = 0, height = 0;
    Transform output; // from the design area to pixels, whose origin is the upper left
    Rect clipArea;
    std::vector<SDL_Vertex> buffer;
};

} // namespace engine
