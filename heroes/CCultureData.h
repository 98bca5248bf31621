#pragma once

#include "core/data/CardValues.h"

/** What culture adds to the four attributes, or how a roll changes that. */
struct CultureValues {
    int32_t strength = 0, agility = 0, physique = 0, intelligence = 0;
    auto wire() { return std::tie(strength, agility, physique, intelligence); }
    bool operator==(const CultureValues&) const = default;
};

struct CCultureDetail {
    int16_t typeId = 0;
    std::string costText;
    auto wire() { return std::tie(typeId, costText); }
};

/** Reply 5400: the culture of a hero, or of the role. */
struct CCultureData {
    std::vector<CCultureDetail> types;
    CultureValues values;
    int32_t maximum = 0;   // of each value
    CultureValues pending; // rolled, and neither saved nor cancelled
    CardValues card;
    auto wire() { return std::tie(types, values, maximum, pending, card); }
};

/** Reply 5401 */
struct CCultureResult {
    uint8_t status = 0; // 1: rolled
    std::string message;
    CultureValues changes;
    auto wire() { return std::tie(status, message, changes); }
};
