/*
 * Writes append at the write end after `resize` has made room; reads copy out and then move the
 * read position through `rd_ptr(n)`, which notes when more was asked for than was left.
 * `toPayload` clears that note and starts the reading over.
 */
#include "core/net/ByteArray.h"

#include "core/text/CUnicodeConverter.h"
#include "core/text/strFormat.h"

#include <algorithm>
#include <bit>
#include <cstring>

static_assert(std::endian::native == std::endian::little, "numbers are copied as they lie in memory");

namespace {
constexpr unsigned growth = 32768;
constexpr unsigned longestText = 65535;
} // namespace

// Grows in whole steps: one missing byte adds 32768, 32769 add 65536. Pointers taken into the
// buffer earlier are void afterwards.
void ByteArray::resize(unsigned more) {
    if (space() >= more) return;
    unsigned missing = more - space();
    buffer.resize(buffer.size() + (missing + growth - 1) / growth * growth);
}

// Adds in 64 bits, so that a step back below 0 ends at 0 instead of wrapping round.
unsigned ByteArray::moved(unsigned offset, int n) const {
    return unsigned(std::clamp<int64_t>(int64_t(offset) + n, 0, capacity()));
}

void ByteArray::rd_ptr(int n) {
    if (n > 0 && unsigned(n) > length()) markPastEnd();
    rd_offset = moved(rd_offset, n);
}

void ByteArray::wr_ptr(int n) {
    if (n > 0) resize(n);
    wr_offset = moved(wr_offset, n);
}

/** An action id is followed by a second number; a message and a failure start right behind the first. */
unsigned ByteArray::payload() const {
    int16_t id = 0;
    if (wr_offset >= sizeof id) std::memcpy(&id, base(), sizeof id);
    return id > 0 ? 4 : 2;
}

void ByteArray::toPayload() {
    rd_offset = std::min(payload(), capacity());
    pastEnd = false;
}

// Bytes that aren't there leave `target` untouched, so callers zero it first. The full `n` is
// skipped, or `pastEnd` would stay unset.
void ByteArray::take(void* target, unsigned n) {
    unsigned there = std::min(n, length());
    if (there) std::memcpy(target, rd_ptr(), there);
    rd_skip(int(n));
}

int ByteArray::copy(const char* source, int n) {
    if (n <= 0) return 0;
    resize(n);
    std::memcpy(wr_ptr(), source, n);
    wr_offset += n;
    return 0;
}

void ByteArray::read_string(char* target, unsigned n) {
    std::fill_n(target, n, '\0');
    take(target, n);
}

std::string ByteArray::read_string() {
    unsigned n = read_ushort();
    std::string text(std::min(n, length()), '\0');
    take(text.data(), text.size());
    // With 10 promised and 4 there, this skips the other 6 and so marks the packet as cut short.
    rd_skip(int(n - text.size()));
    return text;
}

std::string ByteArray::read_wstring() {
    unsigned n = read_ushort();
    unsigned there = std::min(n, length());
    if (there < n) there -= there % 2; // half a character at the packet's end is none
    // Rounded up: 5 bytes fill 3 units, the last with a high byte of 0.
    std::u16string units((there + 1) / 2, u'\0');
    if (there) std::memcpy(units.data(), rd_ptr(), there);
    rd_skip(int(n));

    std::string text = CUnicodeConverter::UTF16Str_To_UTF8Str(units);
    constexpr std::string_view escaped = "\\n";
    // Asked before the replacement, after which a real line break at the end would look the same.
    bool endsWithBreak = text.ends_with(escaped);
    Replace_all_distinct(text, escaped, "\n");
    if (endsWithBreak) text.pop_back();
    return text;
}

int ByteArray::read_string_length() {
    int high = read_uchar(), middle = read_uchar();
    // Read in a statement of its own, as `|` doesn't fix the order of its operands. The bytes 1,
    // 2, 3 give 66051.
    return high << 16 | middle << 8 | read_uchar();
}

void ByteArray::write_string(const std::string& text) {
    unsigned n = std::min<size_t>(text.size(), longestText);
    write_ushort(n);
    copy(text.data(), n);
}

void ByteArray::write_wstring(const std::string& text) {
    std::u16string units = CUnicodeConverter::UTF8StrToUnicode(text, longestText / 2);
    // The length counts bytes: 32767 units make 65534.
    write_ushort(units.size() * 2);
    copy(reinterpret_cast<const char*>(units.data()), units.size() * 2);
}

void ByteArray::write_string_length(int value) {
    for (int shift : {16, 8, 0}) write_uchar(value >> shift & 255);
}
