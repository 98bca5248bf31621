#pragma once

#include "core/net/DataStore.h"

/** A chat message. */
struct CChatMsgDetail {
    uint8_t kind = 0;     // 1 private, 2 the own copy of one that was sent; others: to a channel
    int32_t senderId = 0; // of an own copy: whom it went to
    std::string senderName;
    std::string content, content1;
    uint8_t channel = 0;
    auto wire() { return std::tie(kind, senderId, senderName, content, content1, channel); }
};

/** The chat messages of all channels. Replies add to them; only a new login or the player empties the store.
 */
struct CChatMsgInfo : DataStore<CChatMsgInfo> {
    int32_t lastIndex = 0; // where the server goes on with the next reply
    int16_t lastCount = 0; // messages in the last reply, and in all
    int16_t total = 0;
    std::vector<CChatMsgDetail> messages; // oldest first
};
