#pragma once

#include "core/game.h"

/** For a text that goes by itself: it is gone after these seconds, and can be read for most of them. */
inline Action* stayAndFade(float seconds) {
    const float fading = std::min(1.f, seconds / 3);
    return sequence({delay(seconds - fading), fadeOut(fading)});
}
