/*
 * Checks the reader of .anu animation files. A small file written out in hex is compared number by
 * number, then cut short or given wrong counts to see when it is refused. The fixture writes such
 * bytes to 7.anu in a temporary folder that also serves as the asset folder, so the file can be
 * read by its path or through GameResManager as "7". The last test reads the real figures and
 * shows their steps one after another.
 */
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "core/update/GameResManager.h"
#include "engine/MemoryScreen.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"
#include "tests/core/bytes.h"

#include <fstream>

namespace {

/** One animation of two steps, with a piece cut from each of two pictures and an area that can be hit. */
const std::string Whole = "46 49 47 55 52 45 31 "                                            // not looked at
                          "01  00 00 00 01 "                                                 // animations
                          "00 02  00 01 03 00 04 FF FE  00 00 FF 00 00 00 00 "               // steps
                          "00 0C  00 02  00 02  00 01 FF F6 00 14 0A  00 00 00 01 00 02 0F " // frames
                          "00 01  00 00 FF FF FF EC 01 "
                          "00 02 02  00 01  00 05 00 06 01 00 00 08  00 01  00 00 00 00 00 20 00 10 " // clips
                          "00 01  00 01 00 02 00 03 00 04 00 00 00 05 "
                          "FF FF  00 00 "
                          "00 00 "
                          "00 01  00 1E 00 28"; // areas that can be hit

class CCBinDataTest : public testing::Test {
protected:
    std::shared_ptr<CCBinData> read(std::string_view bytes) {
        // The stream is a temporary that closes at the end of this statement, so the bytes are on
        // disk before the reader opens the file.
        std::ofstream(path, std::ios::binary) << bytes;
        return CCBinData::getCCBinDataByFileName(path);
    }
    std::shared_ptr<CCBinData> readWith(const std::string& hex, const std::string& instead) {
        std::string changed = Whole;
        // Only the first match is replaced, so the hex must be unique up to there. If it is not
        // found, replace throws.
        return read(packetOf(changed.replace(changed.find(hex), hex.size(), instead)).written());
    }
    // Has to be declared before the two members below, which are initialised from its path.
    const TempFolder folder;
    const AssetFolders assets{folder.path};
    const std::string path = folder.path + "7.anu";
};

TEST_F(CCBinDataTest, ReadsFiguresAndKeepsThem) {
    ASSERT_TRUE(read(packetOf(Whole).written()));
    const auto data = GameResManager::Instance()->animation("7");
    ASSERT_TRUE(data);
    EXPECT_EQ(GameResManager::Instance()->getCCBinData("7"), data);
    // The test holds its own share of the data, so the figures stay readable after the store is
    // emptied.
    GameResManager::Instance()->clearCCBinDatas();

    EXPECT_EQ(data->getAnuFileName(), path);
    ASSERT_EQ(data->animations.size(), 1u);
    EXPECT_EQ(data->animations[0].wire(), std::tuple(0, 1));
    ASSERT_EQ(data->steps.size(), 2u);
    // Read from 00 01, 03, 00 04 and FF FE: big-endian 16-bit numbers with a sign, and a single
    // byte for the delay.
    EXPECT_EQ(data->steps[0].wire(), std::tuple(1, 3, 4, -2));
    // The delay byte has no sign, so FF is 255 and not -1.
    EXPECT_EQ(data->steps[1].delay, 255);
    ASSERT_EQ(data->frames.size(), 2u);
    ASSERT_EQ(data->frames[0].size(), 2u);
    const auto& piece = data->frames[0][0];
    EXPECT_EQ(std::tuple(piece.clip, piece.x, piece.y), std::tuple(1, -10, 20));
    // These three values are packed into one byte, 0A, the last of the piece.
    EXPECT_EQ(std::tuple(piece.isHidden(), piece.flip(), piece.image()), std::tuple(false, 1, 1));
    EXPECT_TRUE(data->frames[0][1].isCollision());
    ASSERT_EQ(data->clips.size(), 2u);
    EXPECT_EQ(data->clips[0].wire(), std::tuple(5, 6, 256, 8));
    EXPECT_EQ(data->clips[1].wire(), std::tuple(0, 0, 32, 16));
    ASSERT_EQ(data->table1.size(), 1u);
    EXPECT_EQ(data->table1[0].e, 5);
    ASSERT_EQ(data->collisions.size(), 1u);
    EXPECT_EQ(data->collisions[0].wire(), std::tuple(30, 40));
}

TEST_F(CCBinDataTest, RefusesWhatDoesNotHoldAllThatIsShown) {
    EXPECT_FALSE(CCBinData::getCCBinDataByFileName(folder.path + "missing.anu"));
    const ByteArray whole = packetOf(Whole);
    // The length up to the end of the clips. What follows is not needed to show a figure, so a
    // file that breaks off later is still accepted.
    const size_t shown = packetOf(Whole.substr(0, Whole.find("00 01  00 01 00 02 00 03"))).written().size();
    for (size_t length = 0; length < whole.written().size(); ++length) {
        const auto data = read(whole.written().substr(0, length));
        EXPECT_EQ(data != nullptr, length >= shown) << "cut to " << length;
        // Even a cut through the middle of the single area must not leave a half-read one behind.
        if (data) EXPECT_TRUE(data->collisions.empty());
    }
    // The three pieces need 12, or 0C, which is four for each; 8 is enough for two.
    EXPECT_FALSE(readWith("00 0C ", "00 08 ")) << "room for two pieces, not three";
    EXPECT_FALSE(readWith("00 02 02 ", "00 01 02 ")) << "room for one clip, not two";
}

TEST(Art, EveryFigureCanBeReadAndShown) {
    const AssetFolders assets{ArtFolder + "/iphone"};
    const MemoryScreen screen;
    int figures = 0;
    for (const auto& file : std::filesystem::directory_iterator(ArtFolder + "/iphone")) {
        if (file.path().extension() != ".anu") continue;
        const auto data = CCBinData::getCCBinDataByFileName(file.path());
        ASSERT_TRUE(data) << file.path();
        EXPECT_FALSE(data->animations.empty()) << file.path();
        CCMPlayer* player = CCMPlayer::figure(file.path().stem());
        for (int animation = 0; animation < std::ssize(data->animations); ++animation) {
            player->setAnimation(animation);
            const auto [first, last] = data->animations[animation];
            // Both ends belong to the animation, so first 0 and last 1 give two steps. The player
            // counts steps from the animation's start, not from the file's.
            for (int step = 0; step <= last - first; ++step) {
                // Takes away the picture of the step before, which would otherwise hide a step
                // that sets none.
                player->Sprite::setFrame(nullptr);
                player->setFrame(step);
                ASSERT_TRUE(player->frame()) << file.path() << " step " << first + step;
                // The sheet is measured at twice the player's units, so a piece that reached over
                // the sheet's edge and was trimmed would come out too small.
                EXPECT_EQ(player->frame()->source().size(), player->contentSize() * 2) << "cut off its sheet";
            }
        }
        ++figures;
    }
    // Without this, a folder that holds no figures would pass unnoticed.
    EXPECT_GT(figures, 0);
    GameResManager::Instance()->clearCCBinDatas();
}

} // namespace
