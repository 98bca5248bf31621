#pragma once

#include "core/net/wire.h"

struct CNpcGoodsType {
    enum : uint8_t { Equipment = 1, Materials, Heroes, Food };
    uint8_t kind = 0;
    auto wire() { return std::tie(kind); }
};

struct CNpcGoodsDetail {
    int32_t goodsTypeId = 0;
    auto wire() { return std::tie(goodsTypeId); }
};

/** Reply 3002: a page of one category of an NPC's shop. */
struct CNpcGoodsData {
    std::vector<CNpcGoodsType> categories;
    int32_t spare = 0;
    int32_t pageCount = 0, pageIndex = 0;
    std::vector<CNpcGoodsDetail> goods;
    int32_t npcId = 0;
    auto wire() { return std::tie(categories, spare, pageCount, pageIndex, goods, npcId); }
};

/** Reply 3001: only its words tell whether the goods were bought. */
struct NpcPurchase {
    std::string message;
    auto wire() { return std::tie(message); }
};
