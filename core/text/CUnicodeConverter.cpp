/*
 * Converts text by taking one character at a time off the front, as a 32-bit number, and appending
 * it in the other encoding. The single steps report how much they have read or written, and the
 * loops over whole strings move on by that count and stop at 0. The URL coding stands apart and
 * works on plain bytes.
 */
#include "core/text/CUnicodeConverter.h"

#include <cstdint>

int CUnicodeConverter::UTF16_To_UCS4(std::u16string_view text, char32_t& character) {
    if (text.empty()) return 0;
    char16_t first = text[0];
    if (first < 0xD800 || first > 0xDFFF) {
        character = first;
        return 1;
    }
    // A pair needs a first unit in D800 to DBFF and a second in DC00 to DFFF; anything else is no
    // character.
    if (first > 0xDBFF || text.size() < 2 || text[1] < 0xDC00 || text[1] > 0xDFFF) return 0;
    // Each unit carries ten bits: D83D DE00 gives 0x10000 + 0xF400 + 0x200 = 0x1F600.
    character = 0x10000 + ((first & 0x3FF) << 10) + (text[1] & 0x3FF);
    return 2;
}

int CUnicodeConverter::UCS4_To_UTF8(char32_t character, std::string& out) {
    if (character >= 0x80000000) return 0;
    if (character < 0x80) {
        out += char(character);
        return 1;
    }
    int length = character < 0x800       ? 2
                 : character < 0x10000   ? 3
                 : character < 0x200000  ? 4
                 : character < 0x4000000 ? 5
                                         : 6;
    // The low byte has as many leading ones as the sequence has bytes; the cast drops the rest.
    // For 0x20AC the length is 3, the mark E0, and the bytes are E2 82 AC.
    int lead = 0xFF00 >> length;
    out += char(lead | (character >> (6 * (length - 1))));
    for (int left = length - 2; left >= 0; --left) out += char(0x80 | ((character >> (6 * left)) & 0x3F));
    return length;
}

int CUnicodeConverter::UTF8_To_UCS4(std::string_view text, char32_t& character) {
    if (text.empty()) return 0;
    uint8_t lead = text[0];
    size_t length = lead < 0x80             ? 1
                    : (lead & 0xE0) == 0xC0 ? 2
                    : (lead & 0xF0) == 0xE0 ? 3
                    : (lead & 0xF8) == 0xF0 ? 4
                                            : 5;
    // A sequence cut off at the end counts as no character, which ends the loop in
    // UTF8StrToUnicode.
    if (length > text.size()) return 0;
    // What starts like no character at all counts as five bytes, of which the last three are kept.
    static constexpr uint8_t leadBits[] = {0, 0x7F, 0x1F, 0x0F, 0x07, 0};
    character = lead & leadBits[length];
    for (size_t i = 1; i < length; ++i) character = character << 6 | (text[i] & 0x3F);
    if (length == 5) character &= 0xFFFF;
    return int(length);
}

int CUnicodeConverter::UCS4_To_UTF16(char32_t character, std::u16string& out) {
    if (character > 0x10FFFF) return 0;
    if (character < 0x10000) {
        out += char16_t(character);
        return 1;
    }
    // The reverse of the pair above: 0x1F600 gives D83D DE00. The low half needs no subtraction,
    // as the lowest ten bits of 0x10000 are zero.
    out += char16_t(0xD800 + ((character - 0x10000) >> 10));
    out += char16_t(0xDC00 + (character & 0x3FF));
    return 2;
}

std::string CUnicodeConverter::UTF16Str_To_UTF8Str(std::u16string_view text) {
    std::string out;
    text = text.substr(0, text.find(u'\0'));
    while (!text.empty()) {
        char32_t character;
        int used = UTF16_To_UCS4(text, character);
        if (!used) return {};
        UCS4_To_UTF8(character, out);
        text.remove_prefix(used);
    }
    return out;
}

std::u16string CUnicodeConverter::UTF8StrToUnicode(std::string_view text, size_t maxUnits) {
    std::u16string out;
    char32_t character;
    while (int used = UTF8_To_UCS4(text, character)) {
        size_t before = out.size();
        // Appends nothing for a number above 0x10FFFF, which four bytes can spell; its bytes are
        // skipped all the same.
        UCS4_To_UTF16(character, out);
        // With a limit of 3 and 2 units written, a pair would make 4, so both its halves are taken
        // back.
        if (maxUnits && out.size() > maxUnits) {
            out.resize(before);
            break;
        }
        text.remove_prefix(used);
    }
    return out;
}

bool CUnicodeConverter::ConvertStringToURLCoding(std::string& out, std::string_view text) {
    static constexpr char digits[] = "0123456789ABCDEF";
    out.clear();
    // Unsigned, so that bytes from 0x80 up give valid indexes into the digits: C3 A9 becomes
    // "%C3%A9".
    for (uint8_t byte : text) {
        if ((byte >= '0' && byte <= '9') || (byte >= 'A' && byte <= 'Z') || (byte >= 'a' && byte <= 'z')) {
            out += char(byte);
        } else if (byte == ' ') {
            out += '+';
        } else {
            out += '%';
            out += digits[byte >> 4];
            out += digits[byte & 15];
        }
    }
    return !text.empty();
}
