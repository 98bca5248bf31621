/*
 * Plays music and effects by number, as far as two saved switches allow. The controller is created
 * at the first call of Instance, and from then on it also answers button clicks. The last music
 * asked for is kept in `piece` even while music is off, so that stopBgSound can start it once the
 * switch is on again.
 */
#include "SkeletonFramework/UIWrapper/SoundController.h"

#include "core/files/SavedFile.h"

static const std::string ConfigFile = "SoundConfig.bin";
using Switches = std::array<int16_t, 2>; // music, effects
static constexpr unsigned Click = 2;
static constexpr unsigned Music[] = {1, 0, 4, 5, 6};
static constexpr unsigned Effects[] = {2,  3,  7,  8,  9,  10, 14, 15, 12, 16, 17, 18, 19,
                                       20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31};

// Sound 2 is the file 70000002.mp3.
static std::string fileOf(unsigned id) { return std::to_string(70000000 + id) + ".mp3"; }

static std::unique_ptr<SoundController> controller;

SoundController* SoundController::Instance() {
    // The constructor is private, so make_unique could not call it.
    if (!controller) controller.reset(new SoundController);
    return controller.get();
}

// The next call of Instance builds a new controller, which reads the switches from the file again
// but has forgotten the current piece.
void SoundController::purgeInstance() { controller.reset(); }

SoundController::SoundController() {
    // The switches are read before the click observer is set up, so the first click already obeys
    // them.
    readConfig();
    Audio& audio = Audio::instance();
    for (const unsigned id : Music) audio.preloadMusic(fileOf(id));
    for (const unsigned id : Effects) audio.preloadEffect(fileOf(id));
    audio.setEffectsVolume(0.5f);
    Notifications::instance().observe(this, "BUTTON_CLICK", [this] { btnClickSound(); });
}

// --- switches ----------------------------------------------------------------

void SoundController::setBgSound(bool on) {
    // The switch has to change first, because stopBgSound decides by it whether to play or to
    // stop.
    music = on;
    stopBgSound();
    saveConfig();
}

void SoundController::setEfSound(bool on) {
    effects = on;
    saveConfig();
}

void SoundController::readConfig() {
    const auto switches = load<Switches>(ConfigFile);
    // With nothing to load, both switches keep their default and are on.
    if (!switches) return;
    music = (*switches)[0] != 0;
    effects = (*switches)[1] != 0;
}

// The order, music and then effects, must match readConfig.
void SoundController::saveConfig() const { save(ConfigFile, Switches{music, effects}); }

// --- sounds ------------------------------------------------------------------

void SoundController::playBgSound(unsigned id, bool loop) {
    // Remembered before the switch is checked, so a piece asked for in silence can still start
    // later.
    piece = fileOf(id);
    if (music) Audio::instance().playMusic(piece, loop);
}

void SoundController::stopBgSound() {
    if (!music)
        Audio::instance().stopMusic();
    else if (!piece.empty())
        Audio::instance().playMusic(piece);
}

void SoundController::playEfSound(unsigned id) {
    // An effect asked for while the switch is off is dropped, not kept for later as music is.
    if (effects) Audio::instance().playEffect(fileOf(id));
}

void SoundController::btnClickSound() { playEfSound(Click); }

void SoundController::pauseBackgroundMusic() { Audio::instance().pauseMusic(); }

void SoundController::resumeBackgroundMusic() {
    // Pausing needs no check, but resuming does: music that was switched off has to stay silent
    // when the app returns.
    if (music) Audio::instance().resumeMusic();
}
