#pragma once

#include "core/data/CChatMsgInfo.h"

/** Reply 30000: what has been said since the last poll. */
struct ChatNews {
    int32_t index = 0;                    // goes out with the next poll
    std::vector<CChatMsgDetail> messages; // oldest first
    auto wire() { return std::tie(index, messages); }
};

/** Reply 30001. */
struct ChatReceipt {
    uint8_t status = 0; // 0: refused
    std::string message;
    void wire(auto& field) {
        field(status);
        if (status == 0) field(message);
    }
};
