/*
 * Checks that a setting comes from the plist unless the environment has it under GAME_ and the key
 * in capitals, and that a value of another length than asked for counts as empty.
 */
#include "core/Settings.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"

#include <fstream>

TEST(Settings, EnvironmentBeforeFile) {
    const TempFolder folder;
    std::ofstream(folder.path + "RetailConfig.plist")
        << "<plist><dict><key>SignSalt</key><string>pepper</string></dict></plist>";
    const AssetFolders assets{folder.path};

    EXPECT_EQ(setting("SignSalt"), "pepper");
    EXPECT_EQ(setting("SignSalt", 6), "pepper");
    EXPECT_EQ(setting("SignSalt", 8), "") << "of another length";
    EXPECT_EQ(setting("PayHost"), "");
    setenv("GAME_SIGNSALT", "ginger", 1);
    EXPECT_EQ(setting("SignSalt"), "ginger");
    unsetenv("GAME_SIGNSALT");
}
