#pragma once

#include "core/net/wire.h"

struct CRandomShopDetail {
    int32_t buyNpcId = 0, guid = 0; // by which a purchase names the shop and the offer
    int32_t goodsTypeId = 0;
    int32_t spare = 0;
    uint8_t currency = 0; // 0 the premium currency, 1 gold, 4 silver tokens
    int32_t price = 0;
    int32_t stock = 0; // 0: sold out
    auto wire() { return std::tie(buyNpcId, guid, goodsTypeId, spare, currency, price, stock); }
};

/** Reply 3005: what a shop with changing goods offers now. */
struct CRandomShopData {
    std::vector<CRandomShopDetail> offers;
    int32_t refreshSeconds = 0;       // until the goods change; below 1: no countdown
    int32_t tokens = 0, prestige = 0; // the player's
    auto wire() { return std::tie(offers, refreshSeconds, tokens, prestige); }
};
