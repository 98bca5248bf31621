#pragma once

#include "core/net/wire.h"

#include <array>

struct CMarkShopDetail {
    static constexpr int32_t Discounted = 1 << 3; // among the flags

    int32_t offerId = 0;
    int32_t goodsTypeId = 0;
    int32_t stock = 0; // 0: sold out; below 0: it never runs out
    uint8_t priceKind = 0;
    int32_t price = 0;
    int32_t flags = 0;
    std::array<int32_t, 3> spare{};
    int32_t secondsLeft = 0; // below 1: the offer stays
    int32_t discountedPrice = 0;
    auto wire() {
        return std::tie(offerId, goodsTypeId, stock, priceKind, price, flags, spare, secondsLeft,
                        discountedPrice);
    }
};

/** Reply 3003: all offers of an exchange shop, and what the player has to pay with. */
struct CMarkShopData {
    std::vector<CMarkShopDetail> offers;
    int32_t tokens = 0, prestige = 0;
    uint8_t shopType = 0;
    int32_t honour = 0;
    auto wire() { return std::tie(offers, tokens, prestige, shopType, honour); }
};
