#pragma once

#include "core/data/GoodsNumbers.h"
#include "core/net/wire.h"

/** A stack that the player can pick from the bag. */
struct CPackInfoDetail {
    int32_t itemId = 0;                                      // by which requests name the stack
    int32_t kind = 0, subType = 0, subKind = 0, quality = 0; // as in `GoodsNumbers`
    uint8_t bindState = 0;                                   // 1: bound
    int32_t unread = 0;
    std::string name;
    int32_t pictureId = 0; // 0: none
    int16_t count = 0;
    int32_t level = 0;
    int32_t goodsTypeId = 0; // its row in the table of goods

    bool isHeroCard() const { return kind == GoodsKind::Item && subType == GoodsNumbers::heroCardCategory; }
    auto wire() {
        return std::tie(itemId, kind, subType, subKind, quality, bindState, unread, name, pictureId, count,
                        level, goodsTypeId);
    }
};

/** Reply 2010: a page of those stacks of the bag that pass a filter. */
struct CPackEmailData {
    int32_t listHead1 = 0;
    int32_t pageCount = 0;
    int32_t listHead3 = 0;
    std::vector<CPackInfoDetail> records;
    auto wire() { return std::tie(listHead1, pageCount, listHead3, records); }
};
