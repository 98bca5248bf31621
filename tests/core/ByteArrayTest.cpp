/*
 * Checks the packet buffer byte by byte, along with the text conversions next to it. Reading and
 * writing move separate positions, and length() is what lies between them, the bytes still unread.
 * Numbers are stored low byte first, except the three-byte string length, which has its high byte
 * first. Reading beyond the end gives zero or an empty text, and moves past either end stop there.
 */
#include "core/text/CUnicodeConverter.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

namespace {

std::string repeated(const std::string& text, size_t times) {
    std::string all;
    for (size_t i = 0; i < times; ++i) all += text;
    return all;
}

TEST(ByteArray, ReadsEveryWidth) {
    ByteArray packet = packetOf("FF FF 05 00 FF FF FF FF FE FF FF FF FE FF FF FF 00 00 20 41 "
                                "01 00 00 00 00 00 00 80 00 00 00 00 00 00 F8 3F 03 00 61 62 63 01 02 03 07");
    // Read unsigned, so FF is 255 and not -1; the bool too gives the raw byte and not just 0 or 1.
    EXPECT_EQ(packet.read_char(), 255);
    EXPECT_EQ(packet.read_bool(), 255);
    EXPECT_EQ(packet.read_short(), 5);
    EXPECT_EQ(packet.read_int16(), -1);
    EXPECT_EQ(packet.read_ushort(), 65535);
    EXPECT_EQ(packet.read_long(), -2);
    EXPECT_EQ(packet.read_uint(), 4294967294u);
    EXPECT_EQ(packet.read_float(), 10.0f);
    EXPECT_EQ(packet.read_uint64(), 0x8000000000000001u);
    EXPECT_EQ(packet.read_double(), 1.5);
    EXPECT_EQ(packet.read_string(), "abc");
    EXPECT_EQ(packet.read_string_length(), 0x010203);
    EXPECT_EQ(packet.length(), 1u);
    // Three bytes back from the last one lies the 01 of the length just read. The larger skips are
    // cut off at the start and the end.
    packet.rd_skip(-3);
    EXPECT_EQ(packet.read_byte(), 1);
    packet.rd_skip(-1000);
    EXPECT_EQ(packet.rd_ptr(), packet.base());
    packet.rd_skip(1 << 30);
    EXPECT_EQ(packet.rd_ptr(), packet.end());
    EXPECT_EQ(packet.length(), 0u);
    EXPECT_EQ(packet.read_int(), 0);
    EXPECT_EQ(packet.read_wstring(), "");
}

TEST(ByteArray, WritesEveryWidth) {
    ByteArray packet(2);
    packet.write_byte(-1);
    // One of the two bytes is taken, so the four of the int don't fit and the buffer grows by a
    // fixed 32768.
    packet.write_int(-2); // grows
    EXPECT_EQ(packet.capacity(), 2u + 32768);
    packet.write_short(5);
    packet.write_int64(-1);
    packet.write_float(10);
    packet.write_double(1.5);
    packet.write_string("ab");
    packet.write_wstring("中");
    packet.write_string_length(0x010203);
    packet.write_bool(true);
    EXPECT_EQ(hexOf(packet.written()), "FF FE FF FF FF 05 00 FF FF FF FF FF FF FF FF 00 00 20 41 "
                                       "00 00 00 00 00 00 F8 3F 02 00 61 62 02 00 2D 4E 01 02 03 01");
    packet.wr_ptr(-1000);
    EXPECT_EQ(packet.length(), 0u);
}

// A written-out \n, the two characters 5C and 6E, becomes a line break but is dropped at the end
// of a text. A zero character ends the text, though its remaining bytes are still consumed. With
// the odd length 3 the single last byte 62 counts as b, whereas the lone 2D of the overlong text
// yields nothing.
TEST(ByteArray, ReadsWideTexts) {
    const struct {
        const char* bytes;
        const char* text;
        unsigned left;
    } cases[] = {
        {"00 00 07", "", 1},
        {"08 00 61 00 5C 00 6E 00 62 00", "a\nb", 0},
        {"06 00 61 00 5C 00 6E 00", "a", 0},
        {"06 00 5C 00 6E 00 62 00", "\nb", 0},
        {"0C 00 61 00 5C 00 6E 00 5C 00 6E 00 62 00", "a\n\nb", 0},
        {"04 00 3D D8 00 DE 07", "\U0001F600", 1},
        {"04 00 61 00 00 DC 07", "", 1}, // a surrogate alone spoils the text, not the rest of the packet
        {"04 00 3D D8 61 00 07", "", 1},
        {"02 00 3D D8 07", "", 1},
        {"06 00 61 00 00 00 62 00", "a", 0},
        {"03 00 61 00 62", "ab", 0},
        {"FF FF 61 00 2D 4E 2D", "a中", 0}, // longer than the packet
        {"02", "", 0},
    };
    for (const auto& [bytes, text, left] : cases) {
        ByteArray packet = packetOf(bytes);
        EXPECT_EQ(packet.read_wstring(), text) << bytes;
        EXPECT_EQ(packet.length(), left) << bytes;
    }
}

// The length has two bytes, so at most 65535 fit. At two bytes each that is 32767 characters
// (65534 bytes), and at four bytes 16383 (65532); one more would need 65536.
TEST(ByteArray, CutsTextsThatDontFitTheirLength) {
    const struct {
        std::string text, read;
    } cases[] = {
        {repeated("中", 40000), repeated("中", 32767)},
        {repeated("\U0001F600", 20000), repeated("\U0001F600", 16383)}, // never half a character
    };
    for (const auto& [text, read] : cases) {
        ByteArray packet;
        packet.write_wstring(text);
        // Compared inside EXPECT_TRUE so that a failure doesn't print both of the huge texts.
        EXPECT_TRUE(packet.read_wstring() == read);
        EXPECT_EQ(packet.length(), 0u);
    }
    ByteArray packet;
    packet.write_string(std::string(70000, 'x'));
    EXPECT_EQ(packet.read_string().size(), 65535u);
}

// The first two bytes decide: EC 03 is 1004 and has two more bytes before the payload, while the
// negative -1 and -7 are followed by it directly.
TEST(ByteArray, KnowsWhereThePayloadBegins) {
    for (auto [bytes, payload] : {std::pair("EC 03 09 09 01", 4), {"FF FF 07 00", 2}, {"F9 FF 07 00", 2}}) {
        ByteArray packet = packetOf(bytes);
        packet.toPayload();
        EXPECT_EQ(packet.rd_ptr() - packet.base(), payload);
    }
}

// The output is replaced, not appended to. An empty input returns false and still clears it.
TEST(CUnicodeConverter, EncodesTypedText) {
    std::string out = "old";
    EXPECT_TRUE(CUnicodeConverter::ConvertStringToURLCoding(out, "a b/中"));
    EXPECT_EQ(out, "a+b%2F%E4%B8%AD");
    EXPECT_FALSE(CUnicodeConverter::ConvertStringToURLCoding(out, ""));
    EXPECT_EQ(out, "");
}

// Sequences cut short and bytes that can't start a character give nothing, but the intact text
// before them is kept.
TEST(CUnicodeConverter, SurvivesBrokenText) {
    for (const char* text : {"\xE4\xB8", "\xF0\x9F\x98", "\x80", "\xFF", "\xC3"})
        EXPECT_TRUE(CUnicodeConverter::UTF8StrToUnicode(text).empty());
    EXPECT_EQ(CUnicodeConverter::UTF8StrToUnicode("a\xE4\xB8"), u"a");
}

} // namespace
