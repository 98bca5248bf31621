#pragma once

#include "core/net/wire.h"

#include <functional>

class CCAlertLayer;

/** Reply 1901. */
struct CountOffer {
    uint8_t status = 0;
    std::string message;
    int32_t maxCount = 0;
    int32_t unitCost = 0; // in gold
    auto wire() { return std::tie(status, message, maxCount, unitCost); }
};

/** Adds a list of counts up to the offer's maximum, and their total cost, to a question. `onCount` hears the
 *  1 that it begins with, and then every choice. */
void addCountChooser(CCAlertLayer* question, const std::string& captionKey, const CountOffer& offer,
                     std::function<void(int)> onCount);
