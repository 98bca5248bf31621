#include "engine/Audio.h"

#include "engine/Files.h"
#include "tests/TempFolder.h"

#include <SDL.h>
#include <chrono>
#include <cstdlib>
#include <fstream>
#include <gtest/gtest.h>
#include <thread>

using namespace engine;

namespace {

/** A fifth of a second of one level: it is silent to the ear and easy to tell in the mixed output. */
void writeSound(const std::string& path, int16_t level) {
    const uint32_t rate = 44100, count = rate / 5, bytes = count * 2;
    const auto number = [](uint32_t value, int size) {
        return std::string(reinterpret_cast<const char*>(&value), static_cast<size_t>(size));
    };
    std::ofstream file(path, std::ios::binary);
    file << "RIFF" << number(36 + bytes, 4) << "WAVEfmt " << number(16, 4) << number(1, 2) << number(1, 2)
         << number(rate, 4) << number(rate * 2, 4) << number(2, 2) << number(16, 2) << "data"
         << number(bytes, 4);
    for (uint32_t i = 0; i < count; ++i) file << number(static_cast<uint16_t>(level), 2);
}

class AudioTest : public testing::Test {
protected:
    const TempFolder temp;
    const std::string folder = temp.path, output = folder + "mixed.raw";

    void SetUp() override {
        SDL_LogSetAllPriority(SDL_NUM_LOG_PRIORITIES); // the driver announces itself
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", output.c_str(), 1);
        setenv("SDL_DISKAUDIODELAY", "2", 1);
        Files::instance().setSearchPath({folder});
    }
    void TearDown() override {
        Audio::instance().close();
        Files::instance().setSearchPath({});
        unsetenv("SDL_AUDIODRIVER");
    }

    /** True when the device goes on to play this level, within five seconds. Looks at every sample since the
     *  last answer, so that a busy machine misses no short sound. */
    bool plays(int expected) {
        for (int i = 0; i < 5000; ++i) {
            std::ifstream file(output, std::ios::binary);
            file.seekg(heard);
            for (int16_t frame[2]; file.read(reinterpret_cast<char*>(frame), sizeof frame);) {
                heard += sizeof frame;
                if (std::abs(frame[0] - expected) <= 40) return true;
            }
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return false;
    }
    std::streamoff heard = 0;
};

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
    for (int i = 0; i < 3; ++i) {
        audio.playEffect("broken.mp3");
        audio.playMusic("missing.mp3");
    }
    audio.playMusic("good.mp3");
    EXPECT_TRUE(plays(3000));
    audio.close();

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
