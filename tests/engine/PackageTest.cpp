/*
 * Checks that text, pictures, fonts and music are found through a Package, for which the fixture's
 * temporary folder is filled first. Two folders hold an a.txt with different words, so the text
 * read tells which one was searched first.
 */
#include "tests/Package.h"

#include "engine/Text.h"
#include "tests/engine/PictureTest.h"
#include "tests/engine/SoundTest.h"

using namespace engine;

namespace {

using PackageTest = PictureTest;

TEST_F(PackageTest, AssetsAreFoundWhereOnlySdlLooks) {
    Listener listener;
    std::filesystem::create_directory(folder.path + "iphone");
    std::ofstream(folder.path + "iphone/a.txt") << "first";
    std::ofstream(folder.path + "a.txt") << "second";
    std::filesystem::create_symlink("/usr/share/fonts/truetype/arphic/ukai.ttc", folder.path + "Packed.TTF");
    writeSound(folder.path + "packed.mp3", 8000);

    const Package package(folder.path);
    const AssetFolders packed{"iphone", ""};
    const Files& files = Files::instance();
    EXPECT_EQ(files.read("a.txt"), "first");
    EXPECT_EQ(files.read(files.searchPath()[1] + "a.txt"), "second") << "a full path";
    EXPECT_EQ(files.read("b.txt"), std::nullopt);

    Sprite* sprite = Sprite::create("quarters.png");
    ASSERT_TRUE(sprite);
    sprite->setPosition(100, 100);
    scene->addChild(sprite);
    // The sprite is centred on (100, 100), so this point lies in its upper left quarter, which the
    // fixture painted red.
    EXPECT_EQ(drawn({90, 110}), (Color{255, 0, 0}));
    EXPECT_EQ(textSize("W", "Packed.TTF", 12).width, 6);
    Audio::instance().open();
    Audio::instance().playMusic("packed.mp3");
    EXPECT_TRUE(listener.plays(8000));
}

} // namespace
