#pragma once

#include "core/net/wire.h"

/** The two careers, as the table of ranks (`COffcialInfoData`) numbers them. */
namespace RankTrack {
enum : int16_t { Government = 1, Jianghu = 2 };
}

/** Reply 8203: the ranks that the player holds, and the points for the next ones. */
struct COfficialInfoData {
    std::string name;
    int16_t level = 0;
    int32_t governmentRank = 0, governmentPoints = 0;
    int32_t jianghuPoints = 0, jianghuRank = 0;
    auto wire() {
        return std::tie(name, level, governmentRank, governmentPoints, jianghuPoints, jianghuRank);
    }
};
