#pragma once

#include "core/text/strFormat.h"

/** A span of time: 3725 seconds read "01:02:05". The hours go on beyond 24, and below 0 it is all zeros. */
inline std::string clockText(int seconds) {
    if (seconds < 0) seconds = 0;
    return strFormat("%02d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
}
