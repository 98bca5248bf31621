/*
 * Enciphers a password with a variant of DES and writes the result in characters that fit in a
 * URL; the way back, up to the escapes, is here as well. Des_Go cuts the text into 8-byte blocks,
 * makes round keys from the key's first 8 bytes and from the next 8, and sends each block through
 * encipher or decipher. Both rest on pick, which carries out the permutations, and on scramble,
 * the step with the boxes. DES_String chains the cipher, Base64 and the URL escapes in that order.
 * Nothing is kept between calls.
 */
#include "core/net/PasswordCipher.h"

#include "core/Settings.h"
#include "core/text/strFormat.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <openssl/evp.h>

namespace {

// The tables of FIPS 46-3. They count positions from 1.

constexpr uint8_t initialPermutation[64] = {58, 50, 42, 34, 26, 18, 10, 2, 60, 52, 44, 36, 28, 20, 12, 4,
                                            62, 54, 46, 38, 30, 22, 14, 6, 64, 56, 48, 40, 32, 24, 16, 8,
                                            57, 49, 41, 33, 25, 17, 9,  1, 59, 51, 43, 35, 27, 19, 11, 3,
                                            61, 53, 45, 37, 29, 21, 13, 5, 63, 55, 47, 39, 31, 23, 15, 7};

// The inverse of initialPermutation: that one brings position 58 to position 1, this one brings
// position 1 back to 58. decipher relies on it, as its first step has to cancel encipher's last.
constexpr uint8_t finalPermutation[64] = {40, 8, 48, 16, 56, 24, 64, 32, 39, 7, 47, 15, 55, 23, 63, 31,
                                          38, 6, 46, 14, 54, 22, 62, 30, 37, 5, 45, 13, 53, 21, 61, 29,
                                          36, 4, 44, 12, 52, 20, 60, 28, 35, 3, 43, 11, 51, 19, 59, 27,
                                          34, 2, 42, 10, 50, 18, 58, 26, 33, 1, 41, 9,  49, 17, 57, 25};

// Each group of six shares its last two positions with the start of the next, and the last group
// wraps round to 32 and 1. So 32 bits become 48.
constexpr uint8_t expansion[48] = {32, 1,  2,  3,  4,  5,  4,  5,  6,  7,  8,  9,  8,  9,  10, 11,
                                   12, 13, 12, 13, 14, 15, 16, 17, 16, 17, 18, 19, 20, 21, 20, 21,
                                   22, 23, 24, 25, 24, 25, 26, 27, 28, 29, 28, 29, 30, 31, 32, 1};

constexpr uint8_t roundPermutation[32] = {16, 7, 20, 21, 29, 12, 28, 17, 1,  15, 23, 26, 5,  18, 31, 10,
                                          2,  8, 24, 14, 32, 27, 3,  9,  19, 13, 30, 6,  22, 11, 4,  25};

// Positions 8, 16 and so on up to 64 are missing, so the highest bit of each key byte has no
// effect.
constexpr uint8_t keyChoice1[56] = {57, 49, 41, 33, 25, 17, 9,  1,  58, 50, 42, 34, 26, 18,
                                    10, 2,  59, 51, 43, 35, 27, 19, 11, 3,  60, 52, 44, 36,
                                    63, 55, 47, 39, 31, 23, 15, 7,  62, 54, 46, 38, 30, 22,
                                    14, 6,  61, 53, 45, 37, 29, 21, 13, 5,  28, 20, 12, 4};

constexpr uint8_t keyChoice2[48] = {14, 17, 11, 24, 1,  5,  3,  28, 15, 6,  21, 10, 23, 19, 12, 4,
                                    26, 8,  16, 7,  27, 20, 13, 2,  41, 52, 31, 37, 47, 55, 30, 40,
                                    51, 45, 33, 48, 44, 49, 39, 56, 34, 53, 46, 42, 50, 36, 29, 32};

// They add up to 28, the length of a key half, so the last round finds both halves back where they
// began.
constexpr uint8_t keyRotations[16] = {1, 1, 2, 2, 2, 2, 2, 2, 1, 2, 2, 2, 2, 2, 2, 1};

// Read as box, row, column. No value exceeds 15, so that scramble can pack eight of them into 32
// bits.
constexpr uint8_t boxes[8][4][16] = {{{14, 4, 13, 1, 2, 15, 11, 8, 3, 10, 6, 12, 5, 9, 0, 7},
                                      {0, 15, 7, 4, 14, 2, 13, 1, 10, 6, 12, 11, 9, 5, 3, 8},
                                      {4, 1, 14, 8, 13, 6, 2, 11, 15, 12, 9, 7, 3, 10, 5, 0},
                                      {15, 12, 8, 2, 4, 9, 1, 7, 5, 11, 3, 14, 10, 0, 6, 13}},
                                     {{15, 1, 8, 14, 6, 11, 3, 4, 9, 7, 2, 13, 12, 0, 5, 10},
                                      {3, 13, 4, 7, 15, 2, 8, 14, 12, 0, 1, 10, 6, 9, 11, 5},
                                      {0, 14, 7, 11, 10, 4, 13, 1, 5, 8, 12, 6, 9, 3, 2, 15},
                                      {13, 8, 10, 1, 3, 15, 4, 2, 11, 6, 7, 12, 0, 5, 14, 9}},
                                     {{10, 0, 9, 14, 6, 3, 15, 5, 1, 13, 12, 7, 11, 4, 2, 8},
                                      {13, 7, 0, 9, 3, 4, 6, 10, 2, 8, 5, 14, 12, 11, 15, 1},
                                      {13, 6, 4, 9, 8, 15, 3, 0, 11, 1, 2, 12, 5, 10, 14, 7},
                                      {1, 10, 13, 0, 6, 9, 8, 7, 4, 15, 14, 3, 11, 5, 2, 12}},
                                     {{7, 13, 14, 3, 0, 6, 9, 10, 1, 2, 8, 5, 11, 12, 4, 15},
                                      {13, 8, 11, 5, 6, 15, 0, 3, 4, 7, 2, 12, 1, 10, 14, 9},
                                      {10, 6, 9, 0, 12, 11, 7, 13, 15, 1, 3, 14, 5, 2, 8, 4},
                                      {3, 15, 0, 6, 10, 1, 13, 8, 9, 4, 5, 11, 12, 7, 2, 14}},
                                     {{2, 12, 4, 1, 7, 10, 11, 6, 8, 5, 3, 15, 13, 0, 14, 9},
                                      {14, 11, 2, 12, 4, 7, 13, 1, 5, 0, 15, 10, 3, 9, 8, 6},
                                      {4, 2, 1, 11, 10, 13, 7, 8, 15, 9, 12, 5, 6, 3, 0, 14},
                                      {11, 8, 12, 7, 1, 14, 2, 13, 6, 15, 0, 9, 10, 4, 5, 3}},
                                     {{12, 1, 10, 15, 9, 2, 6, 8, 0, 13, 3, 4, 14, 7, 5, 11},
                                      {10, 15, 4, 2, 7, 12, 9, 5, 6, 1, 13, 14, 0, 11, 3, 8},
                                      {9, 14, 15, 5, 2, 8, 12, 3, 7, 0, 4, 10, 1, 13, 11, 6},
                                      {4, 3, 2, 12, 9, 5, 15, 10, 11, 14, 1, 7, 6, 0, 8, 13}},
                                     {{4, 11, 2, 14, 15, 0, 8, 13, 3, 12, 9, 7, 5, 10, 6, 1},
                                      {13, 0, 11, 7, 4, 9, 1, 10, 14, 3, 5, 12, 2, 15, 8, 6},
                                      {1, 4, 11, 13, 12, 3, 7, 14, 10, 15, 6, 8, 0, 5, 9, 2},
                                      {6, 11, 13, 8, 1, 4, 10, 7, 9, 5, 0, 15, 14, 2, 3, 12}},
                                     {{13, 2, 8, 4, 6, 15, 11, 1, 10, 9, 3, 14, 5, 0, 12, 7},
                                      {1, 15, 13, 8, 10, 3, 7, 4, 12, 5, 6, 11, 0, 14, 9, 2},
                                      {7, 11, 4, 1, 9, 12, 14, 2, 0, 6, 10, 13, 15, 3, 5, 8},
                                      {2, 1, 14, 7, 4, 10, 8, 13, 15, 12, 9, 0, 3, 5, 6, 11}}};

// The server's cipher isn't quite the standard one: it counts positions from the lowest bit of the first byte
// on, also where a box's value is laid down, and doesn't exchange the halves after the last round. Here
// position n is bit n - 1 of a number read from the bytes with the lowest first, which gives the first two
// for free.

template <size_t size>
uint64_t pick(uint64_t bits, const uint8_t (&positions)[size]) {
    // Bit i of the result is the input's bit at positions[i]: with initialPermutation, bit 0 comes
    // from position 58, which is bit 57. The table's length decides how many bits come out.
    // Entries must lie between 1 and 64, or the shift is undefined.
    uint64_t picked = 0;
    for (size_t i = 0; i < size; ++i) picked |= (bits >> (positions[i] - 1) & 1) << i;
    return picked;
}

// The first byte becomes the lowest: "AB" gives 0x4241. Bytes past the end count as zero, which
// fills up a short last block or key. Without the cast to uint8_t, a negative char would spread
// its sign over the higher bytes.
uint64_t load(std::string_view text, size_t from) {
    uint64_t bits = 0;
    for (size_t i = 0; i < 8 && from + i < text.size(); ++i)
        bits |= uint64_t(uint8_t(text[from + i])) << 8 * i;
    return bits;
}

using RoundKeys = std::array<uint64_t, 16>;

RoundKeys roundKeys(uint64_t key) {
    constexpr uint64_t half = (1 << 28) - 1;
    const uint64_t chosen = pick(key, keyChoice1);
    uint64_t c = chosen & half, d = chosen >> 28;
    RoundKeys keys;
    for (size_t i = 0; i < keys.size(); ++i) {
        const int by = keyRotations[i];
        // A rotation towards position 1, which is to the right here because position 1 is the
        // lowest bit. The mask cuts off what the left shift pushes beyond 28 bits. The rotations
        // build on each other, so the keys must be made in order.
        c = (c >> by | c << (28 - by)) & half;
        d = (d >> by | d << (28 - by)) & half;
        keys[i] = pick(c | d << 28, keyChoice2);
    }
    return keys;
}

uint64_t scramble(uint64_t half, uint64_t key) {
    const uint64_t groups = pick(half, expansion) ^ key;
    uint64_t out = 0;
    for (int box = 0; box < 8; ++box) {
        const auto bit = [&](int n) { return groups >> (6 * box + n) & 1; };
        // The outer two of the six bits choose the row, the inner four the column, each with its
        // first bit as the highest. Bits 0 and 4 alone give row 2, column 1; in the second box
        // that is 14, which lands in bits 4 to 7.
        const auto row = bit(0) << 1 | bit(5), column = bit(1) << 3 | bit(2) << 2 | bit(3) << 1 | bit(4);
        out |= uint64_t(boxes[box][row][column]) << 4 * box;
    }
    return pick(out, roundPermutation);
}

uint64_t encipher(uint64_t block, const RoundKeys& keys) {
    const uint64_t start = pick(block, initialPermutation);
    uint64_t left = start & UINT32_MAX, right = start >> 32;
    for (const uint64_t key : keys) {
        left ^= scramble(right, key);
        // Happens after the last round, too, so decipher has to begin with an exchange.
        std::swap(left, right);
    }
    return pick(left | right << 32, finalPermutation);
}

// Runs encipher's rounds backwards, each with its two steps in reverse order. Calling encipher
// with the keys reversed wouldn't do, because the halves stay unexchanged at the end.
uint64_t decipher(uint64_t block, const RoundKeys& keys) {
    const uint64_t end = pick(block, initialPermutation);
    uint64_t left = end & UINT32_MAX, right = end >> 32;
    for (size_t i = keys.size(); i-- > 0;) {
        std::swap(left, right);
        left ^= scramble(right, keys[i]);
    }
    return pick(left | right << 32, finalPermutation);
}

} // namespace

std::string Des_Go(std::string_view text, std::string_view key, bool decrypt) {
    if (key.empty()) return {};
    const bool twoKeys = key.size() > 8;
    // A key of up to 8 bytes leaves the second set unused. Bytes after the sixteenth are never
    // read.
    const RoundKeys first = roundKeys(load(key, 0)), second = roundKeys(load(key, 8));
    const auto there = decrypt ? decipher : encipher, back = decrypt ? encipher : decipher;
    std::string out;
    for (size_t from = 0; from < text.size(); from += 8) {
        uint64_t block = there(load(text, from), first);
        // With two keys a block is enciphered, deciphered with the second and enciphered again;
        // decrypting swaps the roles and so undoes the three steps from the last to the first.
        if (twoKeys) block = there(back(block, second), first);
        // Lowest byte first, as load reads them. Whole blocks come out, so 10 bytes give 16, and a
        // decrypted text keeps the zero bytes that filled it up.
        for (int i = 0; i < 8; ++i) out += char(block >> 8 * i);
    }
    return out;
}

std::string DES_String(std::string_view text) {
    if (text.empty()) return {};
    return charReplace(base64_encode(Des_Go(text, setting("PasswordKey", 8), false)));
}

std::string base64_encode(std::string_view data) {
    // The extra byte is for the zero that EVP_EncodeBlock writes at the end; its return value
    // doesn't count it. 8 bytes need 13 here and leave 12 characters.
    std::string text((data.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()),
                                reinterpret_cast<const uint8_t*>(data.data()), int(data.size())));
    std::ranges::replace(text, '=', '~');
    return text;
}

std::string base64_decode(std::string_view text) {
    std::string standard(text), data(text.size(), '\0');
    std::ranges::replace(standard, '~', '=');
    const int size = EVP_DecodeBlock(reinterpret_cast<uint8_t*>(data.data()),
                                     reinterpret_cast<const uint8_t*>(standard.data()), int(standard.size()));
    // EVP_DecodeBlock counts padding as decoded zero bytes: 12 characters with one "~" yield 9, of
    // which 8 are data. On bad input it returns -1, and the result is empty.
    const auto padding = std::ranges::count(text, '~');
    data.resize(size > padding ? size - padding : 0);
    return data;
}

// No escape contains a character that a later step looks for, so nothing is escaped twice.
std::string charReplace(std::string text) {
    Replace_all_distinct(text, "+", "%2b");
    Replace_all_distinct(text, "/", "%2f");
    Replace_all_distinct(text, "~", "%7e");
    return text;
}
