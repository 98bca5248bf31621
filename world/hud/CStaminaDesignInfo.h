#pragma once

#include "core/net/wire.h"

/** Reply 3201: what stamina costs today. */
struct CStaminaDesignInfo {
    int32_t mode = 0;         // 0 fills it up, 1 raises the most that the player can have
    int16_t currencyKind = 0; // 0: the one bought with money, others: gold
    int32_t price = 0;
    int16_t amount = 0;
    int16_t remaining = 0;   // purchases left today
    uint8_t extraButton = 0; // the most can be raised too
    auto wire() { return std::tie(mode, currencyKind, price, amount, remaining, extraButton); }
};

/** Reply 3202: how the purchase went. */
struct StaminaPurchase {
    int32_t value = 0;
    uint8_t isDone = 0;
    std::string message;
    auto wire() { return std::tie(value, isDone, message); }
};
