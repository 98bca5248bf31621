/*
 * Tests how files are saved and read back, how picture numbers map to the ranges of a plist, and
 * how the texture quality sets the pixel format. The file tests work in temporary folders.
 * HistoryData is shared by the whole process, so the range test frees it before and after, to have
 * it read this plist and to leave none of it behind.
 */
#include "core/data/HistoryData.h"
#include "core/files/CCFileManager.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"
#include "tests/core/bytes.h"

#include <fstream>
#include <sys/wait.h>
#include <unistd.h>

namespace {

TEST(CCFileManager, SavesWholeFilesOrNothing) {
    const TempFolder folder;
    CCFileManager& files = *CCFileManager::Instance();
    const std::string path = folder.path + "12ResConfig.bin";
    EXPECT_EQ(files.readFileFromPath(path), nullptr);
    EXPECT_FALSE(files.saveFileToPath(path, nullptr));
    // The longer packet is saved first, so that a tail of old bytes would show after the shorter
    // save.
    ByteArray longer = packetOf("01 02 03 04 05 06"), data = packetOf("01 02 03 04");
    EXPECT_TRUE(files.saveFileToPath(path, &longer));
    data.read_int(); // what has been read is saved too
    EXPECT_TRUE(files.saveFileToPath(path, &data));
    auto read = files.readFileFromPath(path);
    ASSERT_NE(read, nullptr);
    EXPECT_EQ(hexOf(read->written()), "01 02 03 04");
    EXPECT_EQ(read->capacity(), 10u);

    // A save writes to this name, with the process id in it, before it touches the real file.
    // Writing to /dev/full fails, and the 4 bytes saved earlier must survive, as checked below.
    std::filesystem::create_symlink("/dev/full",
                                    path + '.' + std::to_string(getpid()) + ".new"); // the disk is full
    EXPECT_FALSE(files.saveFileToPath(path, &longer));
    EXPECT_FALSE(files.saveFileToPath(folder.path + "missing/x", &longer));
    EXPECT_EQ(files.readFileFromPath(path)->length(), 4u);

    EXPECT_TRUE(files.checkFileIsExist(path));
    EXPECT_TRUE(files.removeFile(path));
    EXPECT_FALSE(files.checkFileIsExist(path));
    EXPECT_FALSE(files.removeFile(path));
    std::ofstream(folder.path + "empty");
    EXPECT_EQ(files.readFileFromPath(folder.path + "empty"), nullptr);
}

TEST(CCFileManager, TwoGamesMayShareTheFolder) {
    const TempFolder folder;
    const auto saveOften = [path = folder.path + "version.bin"](const std::string& text) {
        int failed = 0;
        for (int i = 0; i < 2000; ++i) failed += !CCFileManager::Instance()->saveTextToPath(path, text);
        return failed;
    };
    const pid_t other = fork();
    // _exit skips the destructors, so the child doesn't remove the folder that the parent still
    // uses. The count is reduced to 0 or 1 because an exit status keeps only 8 bits: 256 failures
    // would look like none.
    if (other == 0) _exit(saveOften("other") > 0);
    EXPECT_EQ(saveOften("this"), 0);
    // Starts as a failure, so a waitpid that fails isn't taken for success.
    int status = -1;
    waitpid(other, &status, 0);
    EXPECT_EQ(status, 0);
}

TEST(HistoryData, KnowsThePictureRanges) {
    const TempFolder folder;
    auto entry = [](const std::string& key, const std::string& begin, const std::string& end,
                    const std::string& id) {
        return "<key>" + key + "</key><dict><key>begin</key><integer>" + begin +
               "</integer><key>end</key><integer>" + end + "</integer><key>replaceID</key><string>" + id +
               "</string></dict>";
    };
    // The ranges overlap and their numbering has gaps. 60160 lies in ios1 and ios3 and gets the
    // first, while 60155 lies in both replacements and gets the later one, y. 60300 shows that the
    // end belongs to the range.
    std::ofstream(folder.path + "ResouceCfg.plist")
        << "<plist version=\"1.0\"><dict>" << entry("ios1", "60100", "60199", "")
        << entry("ios3", "60150", "60300", "") << entry("replace - 1", "60100", "60199", "x")
        << entry("replace - 43", "60150", "60160", "y") << "</dict></plist>";
    const AssetFolders assets{folder.path};
    HistoryData::freeInstance();
    const HistoryData& session = *HistoryData::instance();

    EXPECT_EQ(HistoryData::getPlistName(60160), "60100_60199");
    EXPECT_EQ(HistoryData::getPlistName(60300), "60150_60300");
    EXPECT_EQ(HistoryData::getPlistName(1), "");
    const std::pair<const char*, const char*> replacements[] = {
        {"60123.png", "x.png"}, {"60155.png", "y.png"}, {"70000.png", "70000.png"}, {"abc.png", "abc.png"}};
    for (auto [name, replaced] : replacements) EXPECT_EQ(session.getReplaceName(name), replaced);
    HistoryData::freeInstance();
}

TEST(HistoryData, TextureQualityIsTheFormatOfNewTextures) {
    HistoryData::setDefaultAlphaPixexFormatByQuliaty(false);
    EXPECT_EQ(TextureCache::instance().pixelFormat(), PixelFormat::bits16);
    HistoryData::instance()->setDefaultAlphaPixelFormat(PixelFormat::bits32);
    HistoryData::instance()->setDefaultAlphaPixelFormatToLast();
    EXPECT_EQ(TextureCache::instance().pixelFormat(), PixelFormat::bits16);
    HistoryData::setDefaultAlphaPixexFormatByQuliaty(true);
    EXPECT_EQ(TextureCache::instance().pixelFormat(), PixelFormat::bits32);
}

} // namespace
