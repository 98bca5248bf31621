#pragma once

#include <string>

/** Where the game plays: lets its time pass and shows its pictures. */
class Stage {
public:
    virtual ~Stage() = default;

    /** Lets one frame pass. False once the game has ended. */
    virtual bool frame() = 0;
    /** Writes what is on the screen now to a PNG file. */
    virtual bool save(const std::string& path) = 0;

    /** The next frame is the last. */
    void end() { ended = true; }

protected:
    bool ended = false;
};
