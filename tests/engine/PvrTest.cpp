/*
 * Builds PVR pictures byte by byte, with the old or the new header and optionally compressed in a
 * CCZ wrapper, and reads them back. The builders take sizes and lengths as they are given, so the
 * same functions make sound files and lying ones. The first test compares colours, the second cuts
 * files and falsifies their numbers, and the last goes through the texture cache.
 */
#include "engine/readPvr.h"
#include "tests/core/bytes.h"
#include "tests/engine/PictureTest.h"

#include <fstream>
#include <zlib.h>

using namespace engine;

namespace {

std::string bytes(const std::string& hex) { return std::string(packetOf(hex).written()); }

/** A number of four bytes, the lowest first. */
std::string word(unsigned value) { return {reinterpret_cast<const char*>(&value), sizeof value}; }

// The header is 13 words, 52 bytes, and its first word states that length, so the pixels follow
// right after it.
std::string oldFile(int format, unsigned width, unsigned height, const std::string& pixels) {
    std::string file = word(52) + word(height) + word(width) + word(0) + word(0x8000 | format);
    for (int i = 0; i < 6; ++i) file += word(0);
    return file + "PVR!" + word(1) + pixels;
}

// This header also has 52 bytes. Its last word, at byte 48, is the length of the extra data, here
// the 3 bytes "abc", so the pixels start at byte 55.
std::string newFile(const std::string& format, unsigned width, unsigned height, const std::string& pixels,
                    int flags = 0) {
    return "PVR\3" + word(flags) + format + word(0) + word(0) + word(height) + word(width) + word(1) +
           word(1) + word(1) + word(1) + word(3) + "abc" + pixels;
}

// Wraps the content in a 16 byte header and a zlib stream. The length is what the header claims
// for the unpacked content and may be wrong on purpose. Unlike the numbers inside a PVR file, it
// is stored highest byte first.
std::string packed(const std::string& content, unsigned length) {
    uLongf size = compressBound(content.size());
    std::string stream(size, '\0');
    compress(reinterpret_cast<Bytef*>(stream.data()), &size, reinterpret_cast<const Bytef*>(content.data()),
             content.size());
    std::string highestFirst = word(length);
    std::ranges::reverse(highestFirst);
    // compress() has set size to the bytes really used, so the rest of the buffer is cut off.
    return "CCZ!" + bytes("00 00 00 02 00 00 00 00") + highestFirst + stream.substr(0, size);
}
std::string packed(const std::string& content) { return packed(content, unsigned(content.size())); }

Uint32 pixel(const Surface& picture, int x, int y) {
    // The pitch counts bytes, so the row is found before the cast to whole pixels.
    return reinterpret_cast<const Uint32*>(static_cast<char*>(picture->pixels) + y * picture->pitch)[x];
}

TEST(Pvr, ReadsAllPlainFormatsOfBothHeaders) {
    const struct {
        int oldFormat;
        std::string newFormat, pixel;
        Uint32 color;
    } cases[] = {
        {0x10, "72 67 62 61 04 04 04 04", "08 F8", 0x88ff8800},
        {0x11, "72 67 62 61 05 05 05 01", "01 F8", 0xffff0000},
        {0x12, "72 67 62 61 08 08 08 08", "FF 88 00 80", 0x80ff8800},
        {0x13, "72 67 62 00 05 06 05 00", "00 F8", 0xffff0000},
        {0x15, "72 67 62 00 08 08 08 00", "FF 88 00", 0xffff8800},
        {0x1a, "62 67 72 61 08 08 08 08", "00 88 FF 80", 0x80ff8800},
        {0x16, "6C 00 00 00 08 00 00 00", "88", 0xff888888},
        {0x1b, "61 00 00 00 08 00 00 00", "80", 0x80000000},
    };
    for (const auto& c : cases) {
        // Colours have few bits in some formats and are stretched to eight: 08 F8 is the number
        // F808, whose digits F, 8, 0 and 8 become ff, 88, 00 and an alpha of 88.
        const std::string one = bytes(c.pixel), none(one.size(), '\0');
        const std::string pixels = none + none + none + none + none + one; // the last of three times two
        for (const std::string& file :
             {oldFile(c.oldFormat, 3, 2, pixels), newFile(bytes(c.newFormat), 3, 2, pixels)}) {
            SCOPED_TRACE(hexOf(file));
            const Surface picture = readPvr(file);
            ASSERT_TRUE(picture) << SDL_GetError();
            EXPECT_EQ(std::pair(picture->w, picture->h), std::pair(3, 2));
            // The coloured pixel is the last of six, so a wrong row length or start would miss it.
            EXPECT_EQ(pixel(picture, 2, 1), c.color);
            EXPECT_EQ(pixel(picture, 1, 1) & 0xffffff, 0u);
        }
    }
    // Flag 2 says the colours are already multiplied by alpha, and reading divides it out again:
    // 0x80 x 255 / 0x80 is ff, and 0x40 x 255 / 0x80 is 127, or 7f.
    const Surface multiplied = readPvr(newFile(bytes(cases[2].newFormat), 1, 1, bytes("80 40 00 80"), 2));
    EXPECT_EQ(pixel(multiplied, 0, 0), 0x80ff7f00);
}

TEST(Pvr, RefusesWhatIsCutOrLies) {
    const std::string pixels(16, '\x7f'), whole = oldFile(0x12, 2, 2, pixels), small = packed(whole);
    EXPECT_TRUE(readPvr(small));
    for (size_t length = 0; length < whole.size(); ++length) EXPECT_FALSE(readPvr(whole.substr(0, length)));
    for (size_t length = 0; length < small.size(); ++length) EXPECT_FALSE(readPvr(small.substr(0, length)));
    // The true length is 52 + 16 = 68, so 67 is just one too short.
    for (const unsigned length : {0u, 67u, 0x7fffffffu, 0xffffffffu})
        EXPECT_FALSE(readPvr(packed(whole, length)));
    // A side of 3 needs 24 bytes where 16 are present. With 0x40000001 the size, times 2 times 4,
    // would wrap to 8 in 32 bits and seem to fit.
    for (const unsigned side : {0u, 3u, 8193u, 0x40000001u, 0xffffffffu}) {
        EXPECT_FALSE(readPvr(oldFile(0x12, side, 2, pixels))) << side;
        EXPECT_FALSE(readPvr(oldFile(0x12, 2, side, pixels))) << side;
    }
    const std::string format = bytes("72 67 62 61 08 08 08 08");
    // Falsifies the old header's length and the new one's extra data length. The first value
    // leaves no room for pixels, and the second would wrap around when added to 52 in 32 bits.
    for (const std::string& start : {word(unsigned(whole.size())), word(0xffffffff)}) {
        EXPECT_FALSE(readPvr(std::string(whole).replace(0, 4, start)));
        EXPECT_FALSE(readPvr(newFile(format, 2, 2, pixels).replace(48, 4, start)));
    }
}

using PvrPictureTest = PictureTest;

TEST_F(PvrPictureTest, AreFoundByTheirContentAndNamedWhenOnlySomeChipsReadThem) {
    std::ofstream(folder.path + "7@2x.pvr.ccz")
        << packed(oldFile(0x12, 2, 2, bytes("FF 00 00 FF") + std::string(12, '\xff')));
    std::ofstream(folder.path + "8@2x.pvr.ccz") << packed(oldFile(0x19, 8, 8, std::string(32, '\0')));
    ASSERT_TRUE(TextureCache::instance().texture("7@2x.pvr.ccz"));
    // The @2x in the name makes two pixels one point.
    EXPECT_EQ(TextureCache::instance().texture("7@2x.pvr.ccz")->size(), (Size{1, 1}));

    testing::internal::CaptureStderr();
    // Asked for twice, but named once in the log.
    for (int i = 0; i < 2; ++i) EXPECT_FALSE(TextureCache::instance().texture("8@2x.pvr.ccz"));
    EXPECT_EQ(
        testing::internal::GetCapturedStderr(),
        "Broken picture: 8@2x.pvr.ccz (pixels of format 0x19, which only some graphics chips can read)\n");
}

} // namespace
