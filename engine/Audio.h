#pragma once

#include <memory>
#include <string>

namespace engine {

/** Plays one piece of music at a time, and short effects over it.
 *
 *  A thread of its own opens, decodes and starts sounds, so that no call waits. What can't be played (no
 * sound device, a missing or broken file) is silence. So is everything until `open` and after `close`. */
class Audio {
public:
    static Audio& instance();

    void open();
    void close();

    /** Takes the place of the piece before. */
    void playMusic(const std::string& name, bool loop = true);
    void pauseMusic();
    void resumeMusic();
    void stopMusic();
    void playEffect(const std::string& name);

    /** From 0 to 1. */
    void setEffectsVolume(float volume);

    /** The first playing then starts at once. */
    void preloadMusic(const std::string& name);
    void preloadEffect(const std::string& name);

private:
    Audio();
    ~Audio();
    class Mixer;
    std::unique_ptr<Mixer> mixer;
};

} // namespace engine
