#pragma once

#include "host/Host.h"

#include <memory>

/** Where the game plays: lets its time pass and shows its pictures. */
class Stage {
public:
    /** A window, or for headless play a picture in memory. Throws std::runtime_error when no window can be
     * opened. */
    static std::unique_ptr<Stage> open(const Options& options, const HostedGame& game);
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
