#include "engine/WindowRenderer.h"

#include <SDL.h>
#include <string>

namespace engine {

static bool drawsWithoutGraphicsChip() {
    constexpr unsigned Renderer = 0x1F01; // GL_RENDERER
    using GetString = const char* (*)(unsigned);
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const char* found = getString && SDL_GL_GetCurrentContext() ? getString(Renderer) : nullptr;
    const std::string name = found ? found : "";
    return name.find("llvmpipe") != std::string::npos || name.find("softpipe") != std::string::npos;
}

SDL_Renderer* createWindowRenderer(SDL_Window* window) {
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC);
    if (!renderer || !drawsWithoutGraphicsChip()) return renderer;
    SDL_DestroyRenderer(renderer);
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
    // Else the finished picture would still go through the emulated GL. Wayland has no other way to show it.
    if (std::string(SDL_GetCurrentVideoDriver()) == "x11")
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    return SDL_CreateRenderer(window, -1, 0);
}

} // namespace engine
