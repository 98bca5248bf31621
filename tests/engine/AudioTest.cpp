/*
 * Listens to the mixed output by its level. The sound files get different levels, so the number
 * that plays() expects tells which of them sound together. Music is one piece at a time and
 * effects are added to it.
 */
#include "tests/engine/SoundTest.h"

using namespace engine;

namespace {

using AudioTest = SoundTest;

TEST_F(AudioTest, MixesOnePieceOfMusicWithEffects) {
    writeSound(folder + "first.mp3", 8000); // a wave file, whatever its name says
    writeSound(folder + "second.mp3", 4000);
    writeSound(folder + "click.mp3", 2000);
    Audio& audio = Audio::instance();
    audio.open();
    audio.setEffectsVolume(0.5f);
    audio.preloadEffect("click.mp3");
    audio.playMusic("first.mp3");
    EXPECT_TRUE(plays(8000));
    // The effect counts half: 8000 + 2000 * 0.5 = 9000.
    audio.playEffect("click.mp3");
    EXPECT_TRUE(plays(9000));
    EXPECT_TRUE(plays(8000)) << "the effect ends, the music goes on";
    audio.pauseMusic();
    EXPECT_TRUE(plays(0));
    audio.resumeMusic();
    EXPECT_TRUE(plays(8000));
    audio.playMusic("second.mp3", false);
    EXPECT_TRUE(plays(4000));
    EXPECT_TRUE(plays(0)) << "not looped";
    audio.playMusic("second.mp3");
    EXPECT_TRUE(plays(4000));
    audio.stopMusic();
    EXPECT_TRUE(plays(0));
}

TEST_F(AudioTest, WhatCannotBePlayedIsSilenceAndNamedOnce) {
    std::ofstream(folder + "broken.mp3") << "no sound at all";
    writeSound(folder + "good.mp3", 3000);
    testing::internal::CaptureStderr();
    Audio& audio = Audio::instance();
    audio.playMusic("good.mp3"); // before the device is open
    audio.open();
    // Three rounds name each bad file once, and the missing music mustn't keep the good piece from
    // playing afterwards.
    for (int i = 0; i < 3; ++i) {
        audio.playEffect("broken.mp3");
        audio.playMusic("missing.mp3");
    }
    audio.playMusic("good.mp3");
    EXPECT_TRUE(plays(3000));
    audio.close();

    // The device is closed first, so that the next open() has to look for this driver and fails.
    // Two attempts give one more line, three in all.
    setenv("SDL_AUDIODRIVER", "no such driver", 1);
    for (int i = 0; i < 2; ++i) {
        audio.open();
        audio.playMusic("good.mp3");
        audio.close();
    }
    const std::string said = testing::internal::GetCapturedStderr();
    EXPECT_EQ(said.substr(0, said.find("No sound: ")),
              "Broken sound: broken.mp3\nMissing sound: missing.mp3\n");
    EXPECT_EQ(std::count(said.begin(), said.end(), '\n'), 3) << said;
}

} // namespace
