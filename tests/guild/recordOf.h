#pragma once

#include "tests/core/bytes.h"

#include <gtest/gtest.h>

/** Reads a reply from bytes written by hand, which must be enough for it. */
template <class Record>
Record recordOf(const std::string& payload) {
    ByteArray packet = packetOf("F1 0A 00 00 " + payload);
    const auto record = readReply<Record>(packet);
    EXPECT_FALSE(packet.ranPastEnd());
    return record;
}
