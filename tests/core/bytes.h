#pragma once

#include "core/net/wire.h"

#include <gtest/gtest.h>

#include <sstream>

/** Packets as a developer writes them down: "E8 03 00 00" in hexadecimal digits, blanks wherever they help.
 */
inline ByteArray packetOf(const std::string& hex) {
    ByteArray packet;
    std::istringstream digits(hex);
    for (std::string byte; digits >> byte;) packet.write_uchar(std::stoi(byte, nullptr, 16));
    return packet;
}

inline std::string hexOf(std::string_view bytes) {
    std::string hex;
    char digits[4];
    for (uint8_t byte : bytes) {
        std::snprintf(digits, sizeof digits, "%02X ", byte);
        hex += digits;
    }
    if (!hex.empty()) hex.pop_back();
    return hex;
}

/** The same field by field: "i1" is an int32 of 1, "s2" an int16, "b3" a byte, "'x" a wide string, and "+2"
 *  the tail of a list's record with so many bytes. */
inline ByteArray packetOfFields(const std::string& layout) {
    ByteArray packet;
    auto put = [&](int bytes, int value) {
        for (int i = 0; i < bytes; ++i) packet.write_uchar(uint8_t(value >> 8 * i));
    };
    std::istringstream fields(layout);
    for (std::string field; fields >> field;) {
        const std::string rest = field.substr(1);
        if (field[0] == '\'') {
            put(2, 2 * int(rest.size()));
            for (char letter : rest) put(2, letter);
            continue;
        }
        put(field[0] == 'i' ? 4 : field[0] == 'b' ? 1 : 2, std::stoi(rest));
        for (int i = 0; field[0] == '+' && i < std::stoi(rest); ++i) put(1, 0xEE);
    }
    return packet;
}

/** The bytes, a reply without its header, are exactly one such record. */
template <class Record>
Record readWhole(ByteArray packet) {
    Record record;
    readRecord(packet, record);
    EXPECT_EQ(packet.length(), 0u) << "left over of " << hexOf(packet.written());
    EXPECT_FALSE(packet.ranPastEnd()) << "bytes are missing behind " << hexOf(packet.written());
    return record;
}
template <class Record>
Record readWhole(const std::string& hex) {
    return readWhole<Record>(packetOf(hex));
}
template <class Record>
Record readFields(const std::string& layout) {
    return readWhole<Record>(packetOfFields(layout));
}

/** An answer of the test's own: `server.mishap(9000, {.body = replyOf(9000, versions)})`. */
template <class Record>
std::string replyOf(int action, const Record& record) {
    ByteArray packet;
    packet.write_int16(int16_t(action));
    packet.write_int16(0);
    writeRecord(packet, record);
    return std::string(packet.written());
}
