/*
 * Checks music, effects and the two switches that are kept in a file. Every sound file is written
 * at its own level, so the loudness of the output tells which sounds are playing. The controller
 * is a single shared object that reads its switches when it is created, so tests drop it to have
 * the file read anew.
 */
#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "core/data/HistoryData.h"
#include "tests/core/bytes.h"
#include "tests/engine/SoundTest.h"

namespace {

class SoundControllerTest : public SoundTest {
protected:
    void SetUp() override {
        SoundTest::SetUp();
        writeSound(folder + "70000001.mp3", 4000);
        writeSound(folder + "70000006.mp3", 8000);
        // The level heard is therefore 1000 for the click and 3000 for effect 7, while music keeps
        // its full level.
        writeSound(folder + "70000002.mp3", 2000); // the click; effects play at half their volume
        writeSound(folder + "70000007.mp3", 6000);
        Files::instance().setWritableFolder(folder);
        Audio::instance().open();
    }
    void TearDown() override {
        // The controller has to go before the base class takes down what it plays on.
        SoundController::purgeInstance();
        HistoryData::freeInstance();
        SoundTest::TearDown();
    }
    void writeConfig(const std::string& hex) {
        std::ofstream(config, std::ios::binary) << packetOf(hex).written();
        // Without this an existing controller would keep its old switches and ignore the new file.
        SoundController::purgeInstance();
    }
    std::string readConfig() { return hexOf(Files::instance().read(config).value_or("")); }
    const std::string config = folder + "SoundConfig.bin";
};

TEST_F(SoundControllerTest, MusicComesBackWithThePieceAskedForLast) {
    SoundController& sounds = *SoundController::Instance();
    sounds.setBgSound(true); // no piece yet
    sounds.playStartSound();
    EXPECT_TRUE(plays(4000));
    sounds.setBgSound(false);
    // The change is in the file at once; the first two bytes stand for music, the last two for
    // effects.
    EXPECT_EQ(readConfig(), "00 00 01 00");
    EXPECT_TRUE(plays(0));
    // With music off the piece is merely remembered, and resuming does not start it. It is heard
    // at 8000 once the switch is on again.
    sounds.playBgSound(6, false);
    sounds.resumeBackgroundMusic();
    sounds.playEfSound(7);
    EXPECT_TRUE(plays(3000)) << "the effect alone";
    sounds.setBgSound(true);
    EXPECT_TRUE(plays(8000));
}

TEST_F(SoundControllerTest, ButtonsClickUnlessEffectsAreOff) {
    const auto click = [] { Notifications::instance().post("BUTTON_CLICK"); };
    writeConfig("02 00 00 00");
    SoundController& sounds = *SoundController::Instance();
    // The controller must exist before the click, since it is the one that listens for it.
    click();
    sounds.setEfSound(true);
    // The 2 that stood for music is written back as 1: any value but zero means on.
    EXPECT_EQ(readConfig(), "01 00 01 00");
    sounds.playEfSound(7);
    EXPECT_TRUE(plays(3000));
    // A late click would add its 1000 to the effect's 3000 and exceed this limit.
    EXPECT_LT(loudest, 3500) << "no click below it";
    EXPECT_TRUE(plays(0));
    click();
    EXPECT_TRUE(plays(1000));
}

TEST_F(SoundControllerTest, ReadsItsSwitchesAndDoesWithoutThem) {
    // A file that is too short is ignored as a whole: "00 00" would switch music off, yet both
    // switches stay on, as they do with an empty file.
    const struct {
        const char* file;
        bool music, effects;
    } cases[] = {
        {"00 00 02 00", false, true}, {"00 01 00 00", true, false}, {"00 00", true, true}, {"", true, true}};
    for (const auto& c : cases) {
        writeConfig(c.file);
        EXPECT_EQ(SoundController::Instance()->getBgSound(), c.music) << c.file;
        EXPECT_EQ(SoundController::Instance()->getEfSound(), c.effects) << c.file;
    }
}

} // namespace
