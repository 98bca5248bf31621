#pragma once

#include "engine/Canvas.h"

namespace engine {

/** The game's screen without a window: the processor draws into memory. For scripts, tests and pictures. */
class MemoryScreen {
public:
    explicit MemoryScreen(int width = 960, int height = 640);
    ~MemoryScreen();
    MemoryScreen(const MemoryScreen&) = delete;
    MemoryScreen& operator=(const MemoryScreen&) = delete;

    Canvas& canvas() { return surface; }
    /** Draws the running scene. */
    void draw();
    /** The colour at a point of the design area. */
    Color at(Point point) const;
    /** As a PNG file; false when it can't be written. */
    bool save(const std::string& path) const;

private:
    SDL_Texture* target;
    Canvas surface;
};

} // namespace engine
