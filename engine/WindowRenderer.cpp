#include "engine/WindowRenderer.h"

#include <SDL.h>
#include <algorithm>
#include <array>
#include <filesystem>
#include <string>

namespace engine {

static bool usesX11() { return std::string(SDL_GetCurrentVideoDriver()) == "x11"; }

/** Known without asking GL, whose emulation would take 60 MB for good just to give its name. */
static bool lacksGraphicsDevice() {
    std::error_code error;
    return std::ranges::none_of(std::array{"/dev/dri", "/dev/nvidiactl", "/dev/dxg"},
                                [&](const char* device) { return std::filesystem::exists(device, error); });
}

static bool drawsWithoutGraphicsChip() {
    constexpr unsigned Renderer = 0x1F01; // GL_RENDERER
    using GetString = const char* (*)(unsigned);
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const char* found = getString && SDL_GL_GetCurrentContext() ? getString(Renderer) : nullptr;
    const std::string name = found ? found : "";
    return name.find("llvmpipe") != std::string::npos || name.find("softpipe") != std::string::npos;
}

static SDL_Renderer* createSoftwareRenderer(SDL_Window* window) {
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
    // Else the finished picture would still go through the emulated GL. Wayland has no other way to show it.
    if (usesX11()) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    return SDL_CreateRenderer(window, -1, 0);
}

SDL_Renderer* createWindowRenderer(SDL_Window* window) {
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    if (usesX11() && lacksGraphicsDevice()) return createSoftwareRenderer(window);
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC);
    if (renderer && !drawsWithoutGraphicsChip()) return renderer;
    if (renderer) SDL_DestroyRenderer(renderer);
    return createSoftwareRenderer(window);
}

} // namespace engine
