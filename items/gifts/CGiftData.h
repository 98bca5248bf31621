#pragma once

#include "core/net/wire.h"

struct CGiftDetail {
    std::string itemIdText; // in decimal
    int32_t goodsTypeId = 0;
    int32_t count = 0;
    auto wire() { return std::tie(itemIdText, goodsTypeId, count); }
};

/** Reply 2016: a page of the player's gift packs. */
struct CGiftData {
    int32_t head = 0;
    int32_t pageCount = 0;
    int32_t spare = 0;
    std::vector<CGiftDetail> gifts;
    auto wire() { return std::tie(head, pageCount, spare, gifts); }
};
