#pragma once

#include "core/net/wire.h"

/** Replies 3004, 3006 and 3007: unlike other commands, the shops' send the message first. */
struct PurchaseResult {
    enum : uint8_t { Refused, Bought, NeedsRecharge };
    std::string message;
    uint8_t status = Refused;
    auto wire() { return std::tie(message, status); }
};
