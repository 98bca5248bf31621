#include "SkeletonFramework/UIWrapper/SoundController.h"

#include "core/CCFileManager.h"
#include "core/HistoryData.h"

static const std::string ConfigFile = "SoundConfig.bin";
static constexpr unsigned Click = 2;
static constexpr unsigned Music[] = {1, 0, 4, 5, 6};
static constexpr unsigned Effects[] = {2,  3,  7,  8,  9,  10, 14, 15, 12, 16, 17, 18, 19,
                                       20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31};

static std::string fileOf(unsigned id) { return std::to_string(70000000 + id) + ".mp3"; }

static std::unique_ptr<SoundController> controller;

SoundController* SoundController::Instance() {
    if (!controller) controller.reset(new SoundController);
    return controller.get();
}

void SoundController::purgeInstance() { controller.reset(); }

SoundController::SoundController() {
    readConfig();
    Audio& audio = Audio::instance();
    for (const unsigned id : Music) audio.preloadMusic(fileOf(id));
    for (const unsigned id : Effects) audio.preloadEffect(fileOf(id));
    audio.setEffectsVolume(0.5f);
    Notifications::instance().observe(this, "BUTTON_CLICK", [this] { btnClickSound(); });
}

// --- switches ----------------------------------------------------------------

void SoundController::setBgSound(bool on) {
    music = on;
    stopBgSound();
    saveConfig();
}

void SoundController::setEfSound(bool on) {
    effects = on;
    saveConfig();
}

void SoundController::readConfig() {
    const auto file = HistoryData::instance()->getByteArrayByBinName(ConfigFile);
    if (!file || file->length() < 4) return;
    music = file->read_int16() != 0;
    effects = file->read_int16() != 0;
}

void SoundController::saveConfig() const {
    ByteArray file(4);
    file.write_int16(music);
    file.write_int16(effects);
    CCFileManager::Instance()->saveFileToPath(HistoryData::instance()->writablePath + ConfigFile, &file);
}

// --- sounds ------------------------------------------------------------------

void SoundController::playBgSound(unsigned id, bool loop) {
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
    if (effects) Audio::instance().playEffect(fileOf(id));
}

void SoundController::btnClickSound() { playEfSound(Click); }

void SoundController::pauseBackgroundMusic() { Audio::instance().pauseMusic(); }

void SoundController::resumeBackgroundMusic() {
    if (music) Audio::instance().resumeMusic();
}
