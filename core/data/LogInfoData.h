/*
 * Reply in three levels: types, the entries of each type, and an entry's two texts and two
 * numbers, in the order given by `wire`.
 */
#pragma once

#include "core/net/DataStore.h"

struct LogInfoDetail {
    std::string text1, text2;
    int32_t value1 = 0, value2 = 0;
    auto wire() { return std::tie(text1, text2, value1, value2); }
};

struct LogInfoType {
    int32_t typeId = 0;
    std::vector<LogInfoDetail> details;
    auto wire() { return std::tie(typeId, details); }
};

/** Reply 9200: what has happened to the player. */
struct LogInfoData : DataStore<LogInfoData> {
    std::vector<LogInfoType> types;
    auto wire() { return std::tie(types); }
};
