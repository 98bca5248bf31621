#pragma once

#include "core/net/wire.h"

/** How the server answers most commands. */
struct StatusMessage {
    uint8_t status = 0; // 0: refused
    std::string message;
    auto wire() { return std::tie(status, message); }
};
