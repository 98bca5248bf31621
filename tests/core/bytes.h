#pragma once

#include "core/net/wire.h"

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

/** An answer of the test's own: `server.mishap(9000, {.body = replyOf(9000, versions)})`. */
template <class Record>
std::string replyOf(int action, const Record& record) {
    ByteArray packet;
    packet.write_int16(int16_t(action));
    packet.write_int16(0);
    writeRecord(packet, record);
    return std::string(packet.written());
}
