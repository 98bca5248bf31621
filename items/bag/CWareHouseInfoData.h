#pragma once

#include "core/net/wire.h"

/** A stack in the warehouse. */
struct CWareGoodData {
    int32_t itemId = 0;
    std::string name;
    int32_t pictureId = 0;
    int16_t position = 0; // in the whole warehouse, from 0
    int16_t count = 0;
    auto wire() { return std::tie(itemId, name, pictureId, position, count); }
};

/** Reply 2008: a page of the warehouse. */
struct CWareHouseInfoData {
    int16_t capacity = 0, usedCount = 0; // places
    int32_t unread = 0;
    int32_t pageCount = 0;
    int32_t pageIndex = 0; // from 0
    int16_t openCells = 0; // of this page; the others aren't the player's yet
    std::vector<CWareGoodData> goods;
    auto wire() { return std::tie(capacity, usedCount, unread, pageCount, pageIndex, openCells, goods); }
};
