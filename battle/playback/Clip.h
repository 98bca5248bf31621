#pragma once

#include <string>

class CCMPlayer;

/** One animation of an ".anu" file, at the pace of battles. */
struct Clip {
    std::string file;
    int animation = 0;

    /** Seconds; 0 where the file or the animation is missing. */
    float length() const;
    /** Null where it is missing. One that plays once removes itself at its end. */
    CCMPlayer* play(bool loops = false) const;
};
