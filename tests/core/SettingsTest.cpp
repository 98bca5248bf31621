#include "core/Settings.h"
#include "engine/Files.h"
#include "tests/TempFolder.h"

#include <fstream>

TEST(Settings, EnvironmentBeforeFile) {
    const TempFolder folder;
    std::ofstream(folder.path + "RetailConfig.plist")
        << "<plist><dict><key>SignSalt</key><string>pepper</string></dict></plist>";
    const auto before = engine::Files::instance().searchPath();
    engine::Files::instance().setSearchPath({folder.path});

    EXPECT_EQ(setting("SignSalt"), "pepper");
    EXPECT_EQ(setting("SignSalt", 6), "pepper");
    EXPECT_EQ(setting("SignSalt", 8), "") << "of another length";
    EXPECT_EQ(setting("PayHost"), "");
    setenv("GAME_SIGNSALT", "ginger", 1);
    EXPECT_EQ(setting("SignSalt"), "ginger");
    unsetenv("GAME_SIGNSALT");

    engine::Files::instance().setSearchPath(before);
}
