#pragma once

#include <SDL.h>

/** A part of SDL, such as SDL_INIT_VIDEO, for as long as somebody needs it. SDL counts them. */
class Subsystem {
public:
    explicit Subsystem(Uint32 part) : part(SDL_InitSubSystem(part) == 0 ? part : 0) {}
    ~Subsystem() { SDL_QuitSubSystem(part); }
    Subsystem(const Subsystem&) = delete;
    Subsystem& operator=(const Subsystem&) = delete;
    /** Whether the device has it. */
    explicit operator bool() const { return part != 0; }

private:
    const Uint32 part;
};
