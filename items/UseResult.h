#pragma once

#include "core/net/wire.h"

/** Reply 2201: an item has been used. It may offer goods that the use needs, such as the key to a chest. */
struct UseResult {
    uint8_t status = 0; // 0: refused
    std::string message;
    int32_t goodsId = 0; // 0: no offer
    int32_t unitPrice = 0;
    uint8_t priceType = 0; // 0 the premium currency, 1 gold
    int32_t buyId = 0;     // for request 3004
    void wire(auto& field) {
        field(status, message, goodsId);
        if (goodsId > 0) field(unitPrice, priceType, buyId);
    }
};

/** Reply 2002: a hero's card has been used. */
struct CardUseResult {
    uint8_t status = 0;
    uint8_t isSilent = 0; // a refusal that the player isn't told of
    std::string message;
    auto wire() { return std::tie(status, isSilent, message); }
};
