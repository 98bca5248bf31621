#pragma once

#include "core/game.h"

/** The game's sounds: each is asked for by its number, and the player switches music and effects on and off.
 *
 *  The switches outlive the program. Every press of a button clicks. */
class SoundController : virtual public Trackable {
public:
    static SoundController* Instance();
    static void purgeInstance();

    bool getBgSound() const { return music; }
    bool getEfSound() const { return effects; }
    /** Switched on again, the piece asked for last plays, also when that was in silence. */
    void setBgSound(bool on);
    void setEfSound(bool on);

    /** The music of the first screens. */
    void playStartSound() { playBgSound(1, true); }
    void playBgSound(unsigned id, bool loop);
    void playEfSound(unsigned id);
    void btnClickSound();

    /** While the app is in the background. */
    void pauseBackgroundMusic();
    void resumeBackgroundMusic();
    /** Plays or stops the current piece as the switch says. */
    void stopBgSound();

    void readConfig();
    void saveConfig() const;

private:
    SoundController();

    std::string piece; // empty before the first
    bool music = true, effects = true;
};
