#pragma once

#include "core/net/wire.h"

struct VIPFirstPayDetail {
    int32_t goodsTypeId = 0, count = 0;
    auto wire() { return std::tie(goodsTypeId, count); }
};

/** What a first recharge of a certain size brings besides. All three may have markup. */
struct VIPFirstPayInfo {
    std::string condition, summary, details;
    auto wire() { return std::tie(condition, summary, details); }
};

/** Reply 1703: the gifts for the first recharge. */
struct VIPFirstPayData {
    std::vector<VIPFirstPayDetail> goods;
    std::vector<VIPFirstPayInfo> tiers;
    auto wire() { return std::tie(goods, tiers); }
};
