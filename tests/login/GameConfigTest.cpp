#include "login/GameConfig.h"
#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "core/HistoryData.h"
#include "core/TextureQuality.h"
#include "engine/MemoryScreen.h"
#include "tests/TempFolder.h"
#include "tests/core/bytes.h"
#include "tests/engine/Stage.h"

namespace {

/** The window lies at (110, 60). */
class GameConfigTest : public Stage, virtual public Trackable {
protected:
    void SetUp() override {
        Stage::SetUp();
        Files::instance().setSearchPath({ART "/iphone"});
        start();
    }
    void TearDown() override {
        Stage::TearDown();
        chooseTextureQuality(true);
        HistoryData::freeInstance();
        SoundController::purgeInstance();
        Files::instance().setSearchPath({});
        TextureCache::instance().removeAll();
    }
    /** The program's next start. */
    void start() {
        HistoryData::forceInstance()->writablePath = data.path;
        SoundController::purgeInstance();
        TextureCache::instance().setPixelFormat(PixelFormat::bits32);
        restoreTextureQuality();
        GameConfig::initGameConfig();
    }
    void tap(Point place) {
        director.touches().began(0, place);
        director.touches().ended(0, place);
        frames(15);
    }
    std::string file(const std::string& name) {
        return hexOf(Files::instance().read(data.path + name).value_or(""));
    }
    TempFolder data;
    MemoryScreen screen; ///< buttons are as large as their pictures
};

const Point Music{163, 170}, Effects{313, 170}, Quality{210, 160}, Cross{355, 245};

TEST_F(GameConfigTest, KeepsWhatThePlayerSwitches) {
    tap(Music);
    tap(Quality);
    EXPECT_EQ(file("SoundConfig.bin"), "00 00 01 00");
    EXPECT_EQ(file("TextureQuilityConfig.bin"), "00 00");
    EXPECT_EQ(TextureCache::instance().pixelFormat(), PixelFormat::bits16);

    start();
    EXPECT_EQ(TextureCache::instance().pixelFormat(), PixelFormat::bits16);
    tap(Music);
    tap(Effects);
    tap(Quality);
    EXPECT_EQ(file("SoundConfig.bin"), "01 00 00 00");
    EXPECT_EQ(file("TextureQuilityConfig.bin"), "01 00");
}

TEST_F(GameConfigTest, SaysThatItCloses) {
    Notifications::instance().observe(this, "SETTINGS_CLOSED", [this] { notes += "closed "; });
    tap(Cross);
    EXPECT_EQ(take(), "closed ");
    EXPECT_TRUE(scene->children().empty());
}

} // namespace
