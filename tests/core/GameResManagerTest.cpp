/*
 * Checks that animations are loaded by name once, kept, and loaded again after removal. A replaced
 * reader notes each file it is asked for, so the test sees what came from disk and what from
 * memory.
 */
#include "core/update/GameResManager.h"

#include "core/game.h"
#include "tests/TempFolder.h"

#include <fstream>

/** An animation that nobody looks into. */
static GameResManager::Animation someAnimation() {
    // The pointer shares ownership of an int and is only compared, so it must not be dereferenced.
    const auto data = std::make_shared<int>();
    return {data, reinterpret_cast<CCBinData*>(data.get())};
}

TEST(GameResManagerTest, ReadsAFileOnceAndForgetsBrokenOnes) {
    const TempFolder temp;
    const std::string folder = temp.path + "animations.d/";
    std::filesystem::create_directory(folder);
    std::ofstream(folder + "8000240.anu") << "whole";
    std::ofstream(folder + "1.anu") << "broken";
    Files::instance().addSearchFolder(folder);

    GameResManager manager;
    std::vector<std::string> read;
    manager.reader = [&](const std::string& path) {
        read.push_back(std::filesystem::path(path).filename());
        return Files::instance().read(path) == "whole" ? someAnimation() : nullptr;
    };

    const auto first = manager.animation("8000240");
    EXPECT_TRUE(first);
    EXPECT_EQ(manager.animation("8000240"), first);
    EXPECT_EQ(manager.getCCBinData("8000240"), first);
    // A failure is not remembered: both calls reach the reader.
    for (int i = 0; i < 2; ++i) EXPECT_FALSE(manager.animation("1"));
    EXPECT_FALSE(manager.animation("missing"));
    // The same animation by its full path is refused without another read.
    EXPECT_FALSE(manager.addCCBinData(folder + "8000240"));
    EXPECT_EQ(read, (std::vector<std::string>{"8000240.anu", "1.anu", "1.anu"}));

    EXPECT_TRUE(manager.deleteCCBinData("8000240"));
    EXPECT_FALSE(manager.deleteCCBinData("8000240"));
    // getCCBinData only looks among the loaded ones; animation() below loads the file again.
    EXPECT_FALSE(manager.getCCBinData("8000240"));
    EXPECT_TRUE(manager.animation("8000240"));
}
