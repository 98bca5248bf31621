/*
 * Plays the settings window from the outside: scripts tap its buttons, then the tests compare the
 * saved files, the texture format and the calls that reach Java. Each test begins with
 * openSettings, and may call it again as a restart, since the saved files stay while the
 * singletons are wiped.
 */
#include "login/settings/GameConfig.h"
#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "login/settings/SoundButtons.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

const std::string Music = "tap 163 170\n", Effects = "tap 313 170\n", Quality = "tap \"高画质\"\n";

class GameConfigTest : public GameTest {
protected:
    // javaCall holds a lambda that captures this fixture, so it has to go before the fixture does.
    ~GameConfigTest() override { forget(); }

    /** What only the program's end wipes out. */
    void forget() {
        SoundController::purgeInstance();
        TextureCache::instance().setPixelFormat(PixelFormat::bits32);
        javaCall = nullptr;
    }
    void openSettings() {
        forget();
        start("one");
        play(R"(include shared/login.play
                open settings
                expect "系统设置")");
        calls.clear();
        javaCall = [this](const char* method, const char*, const auto&) {
            calls += method + std::string(" ");
            return std::nullopt;
        };
    }
    std::string file(const std::string& name) {
        // A missing file reads as an empty text, so it can't pass for the expected bytes.
        return hexOf(Files::instance().read(folder.path + name).value_or(""));
    }

    std::string calls; // to Java, from the open window on
};

TEST_F(GameConfigTest, KeepsWhatThePlayerSwitches) {
    openSettings();
    play(Music + Quality);
    // Two bytes for the music come first, then two for the effects: one tap on Music leaves 00 00
    // and 01 00, and the later taps on both turn them round.
    EXPECT_EQ(file("SoundConfig.bin"), "00 00 01 00");
    EXPECT_EQ(file("TextureQuilityConfig.bin"), "00 00");

    openSettings();
    // Selected is how a button shows that its sound is off.
    EXPECT_EQ(musicButton()->getState(), CCButton::Selected);
    EXPECT_EQ(effectsButton()->getState(), CCButton::Normal);
    EXPECT_EQ(TextureCache::instance().pixelFormat(), PixelFormat::bits16);
    play(Music + Effects + Quality);
    EXPECT_EQ(file("SoundConfig.bin"), "01 00 00 00");
    EXPECT_EQ(file("TextureQuilityConfig.bin"), "01 00");
    EXPECT_EQ(TextureCache::instance().pixelFormat(), PixelFormat::bits32);
}

TEST_F(GameConfigTest, LeadsToThePlatformsPages) {
    openSettings();
    play("tap \"反馈\"\ntap \"论坛\"\ntap \"个人中心\"\nwait 0.2");
    EXPECT_EQ(calls, "userFeedback klEnterAppBBS enterPlatform ");
}

TEST_F(GameConfigTest, EveryWayOutLeadsToTheServers) {
    openSettings();
    GameConfig::initGameConfig()->backTips();
    play("refuse \"注销\"\ntap \"确定\"\nsettle\nexpect \"服务器列表\"");
    EXPECT_EQ(calls, "enterPlatform ");

    openSettings();
    GameConfig::initGameConfig()->qarnBackTips();
    play("tap \"确定\"\nsettle\nexpect \"服务器列表\"");

    openSettings();
    Notifications::instance().post("LOG_OUT");
    play("settle\nexpect \"服务器列表\"\nrefuse \"系统设置\"");
    Notifications::instance().post("LOG_OUT"); // nobody listens any more
    // With the listener gone, the second LOG_OUT must not start another change of scene.
    EXPECT_FALSE(Director::instance().isChangingScene());
}

} // namespace
