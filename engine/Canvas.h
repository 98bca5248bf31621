#pragma once

#include "engine/Geometry.h"
#include "engine/Texture.h"

#include <SDL.h>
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
        bool flipX = false, flipY = false;
    };
    /** Draws `source` (pixels from the picture's upper left) into `target` (points of the current space). */
    void picture(const Texture& texture, const Rect& source, const Rect& target, const Paint& paint);

    struct Vertex {
        Point position;
        Point source; ///< pixels of the texture
        Color color;
        uint8_t opacity = 255;
    };
    /** Triangles, three vertices each; without a texture they are filled with their colours. */
    void triangles(const Texture* texture, std::span<const Vertex> vertices, Blend blend = Blend::normal);
    void rectangle(const Rect& area, Color color, uint8_t opacity);

    SDL_Renderer* renderer() const { return sdl; }
    /** Pixels of the output for one point of the design area. */
    Point pixelsPerPoint() const { return scale; }
    /** Draws into `target` instead of the frame until called with null; its lower left is the design area's.
     */
    void drawInto(Texture* target);

private:
    SDL_Renderer* sdl;
    Point scale{1, 1};
    Rect clipArea;
    SDL_FPoint toPixels(Point own) const;
};

} // namespace engine
