#pragma once

#include "engine/Audio.h"
#include "engine/Files.h"
#include "tests/TempFolder.h"

#include <SDL.h>
#include <chrono>
#include <cstdlib>
#include <fstream>
#include <gtest/gtest.h>
#include <thread>

/** A fifth of a second of one level: it is silent to the ear and easy to tell in the mixed output. */
inline void writeSound(const std::string& path, int16_t level) {
    const uint32_t rate = 44100, count = rate / 5, bytes = count * 2;
    const auto number = [](uint32_t value, int size) {
        return std::string(reinterpret_cast<const char*>(&value), size_t(size));
    };
    std::ofstream file(path, std::ios::binary);
    file << "RIFF" << number(36 + bytes, 4) << "WAVEfmt " << number(16, 4) << number(1, 2) << number(1, 2)
         << number(rate, 4) << number(rate * 2, 4) << number(2, 2) << number(16, 2) << "data"
         << number(bytes, 4);
    for (uint32_t i = 0; i < count; ++i) file << number(uint16_t(level), 2);
}

/** Hears what the game plays once its `Audio` is open. */
class Listener {
public:
    const TempFolder temp;
    const std::string folder = temp.path, output = folder + "mixed.raw";

    Listener() {
        SDL_LogSetAllPriority(SDL_NUM_LOG_PRIORITIES); // the driver announces itself
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", output.c_str(), 1);
        setenv("SDL_DISKAUDIODELAY", "2", 1);
    }
    ~Listener() {
        engine::Audio::instance().close();
        unsetenv("SDL_AUDIODRIVER");
    }

    /** True when the device goes on to play this level, within five seconds. Looks at every sample since the
     *  last answer, so that a busy machine misses no short sound. */
    bool plays(int expected) {
        loudest = 0;
        for (int i = 0; i < 5000; ++i) {
            std::ifstream file(output, std::ios::binary);
            file.seekg(heard);
            for (int16_t frame[2]; file.read(reinterpret_cast<char*>(frame), sizeof frame);) {
                heard += sizeof frame;
                loudest = std::max(loudest, std::abs(frame[0]));
                if (std::abs(frame[0] - expected) <= 40) return true;
            }
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return false;
    }
    std::streamoff heard = 0;
    int loudest = 0; // on the way to the last answer
};

/** Knows no sounds but those that the test writes into its folder. */
class SoundTest : public testing::Test, protected Listener {
protected:
    void SetUp() override { engine::Files::instance().setSearchPath({folder}); }
    void TearDown() override {
        engine::Audio::instance().close();
        engine::Files::instance().setSearchPath({});
    }
};
