/*
 * Inflates zlib and gzip data in one go into a buffer whose length is known beforehand, and
 * decodes Base64. `unpackGzip` takes that length from the file's end and leaves the rest to
 * `unpack`.
 */
#include "engine/unpack.h"

#include <cstdint>
#include <zlib.h>

namespace engine {

static constexpr size_t Longest = size_t(8192) * 8192 * 4; // as the largest of pictures
static constexpr size_t MostToOne = 1032;                  // no stream holds more for a byte of its own
// Adding 32 makes zlib tell the two kinds of header apart by itself.
static constexpr int ZlibOrGzip = MAX_WBITS + 32;

std::string unpack(std::string_view packed, size_t length) {
    // Tested before the buffer is allocated: 10 packed bytes can't claim 11352 or more. The limit
    // also keeps `length` within `uInt`.
    if (length > Longest || length / MostToOne > packed.size()) return {};
    std::string content(length, '\0');
    z_stream stream{};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = uInt(packed.size());
    stream.next_out = reinterpret_cast<Bytef*>(content.data());
    stream.avail_out = uInt(length);
    if (inflateInit2(&stream, ZlibOrGzip) != Z_OK) return {};
    const bool isWhole = inflate(&stream, Z_FINISH) == Z_STREAM_END;
    // A shorter stream is cut to its real length; one that doesn't end within the buffer gives
    // nothing.
    content.resize(isWhole ? stream.total_out : 0);
    inflateEnd(&stream);
    return content;
}

std::string unpackGzip(std::string file) {
    if (!file.starts_with("\x1f\x8b")) return file;
    size_t length = 0; // the last four bytes, the lowest first
    for (size_t i = 1; i <= 4 && i <= file.size(); ++i) length = length << 8 | uint8_t(file[file.size() - i]);
    return unpack(file, length);
}

std::string fromBase64(std::string_view text) {
    constexpr std::string_view Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    std::string bytes;
    unsigned bits = 0, count = 0;
    for (const char letter : text) {
        const size_t digit = Digits.find(letter);
        if (digit == std::string_view::npos) continue;
        // Old bits drop off the top. "TW" gives 19 and 22, together 0x4d6: the byte 0x4d goes out
        // and 4 bits wait.
        bits = bits << 6 | unsigned(digit);
        count += 6;
        if (count < 8) continue;
        count -= 8;
        bytes += char(bits >> count);
    }
    return bytes;
}

} // namespace engine
