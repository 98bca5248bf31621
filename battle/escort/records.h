#pragma once

#include "core/net/DataStore.h"

/** Reply 8802: the player's tries, and how their own run stands. */
struct ChargeDartTip : DataStore<ChargeDartTip> {
    int32_t robberies = 0, friendRides = 0, runs = 0; // the last isn't shown
    int32_t routeId = 0;
    int32_t isRunning = 0;
    int32_t secondsLeft = 0, secondsALeg = 0;
    std::string notice;
    auto wire() {
        return std::tie(robberies, friendRides, runs, routeId, isRunning, secondsLeft, secondsALeg, notice);
    }
};

struct OfferedCart {
    int32_t grade = 0;
    int32_t reward = 0;
    auto wire() { return std::tie(grade, reward); }
};

/** Reply 8803: the carts to choose from. */
struct ChargeDartExcort {
    int32_t kept = 0;
    std::vector<OfferedCart> carts;
    int32_t routeId = 0;
    auto wire() { return std::tie(kept, carts, routeId); }
};

/** Somebody's cart on its way. */
struct ChargeDartDetail {
    int32_t userId = 0;
    std::string name;
    int32_t unused1 = 0;
    int16_t unused2 = 0, level = 0;
    int32_t unused3 = 0;
    std::string friendName;
    int16_t unused4 = 0;
    int32_t grade = 0, unused5 = 0;
    int32_t loot = 0;
    auto wire() {
        return std::tie(userId, name, unused1, unused2, level, unused3, friendName, unused4, grade, unused5,
                        loot);
    }
};

/** Reply 8801: a page of the carts at a station. */
struct ChargeDartData {
    int32_t kept1 = 0, pageCount = 0, kept2 = 0;
    std::vector<ChargeDartDetail> carts;
    auto wire() { return std::tie(kept1, pageCount, kept2, carts); }
};

/** Reply 8806. Either text may be empty. */
struct Robbery {
    uint8_t unused = 0;
    std::string tip, battleId;
    auto wire() { return std::tie(unused, tip, battleId); }
};
