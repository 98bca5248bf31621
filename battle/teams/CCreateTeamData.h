#pragma once

#include "core/net/wire.h"

/** Whom a team takes. */
struct CLVLimitedInfo {
    int32_t limitId = 0;
    int32_t lower = 0, upper = 0;
    auto wire() { return std::tie(limitId, lower, upper); }
};
using CScoreLimitedInfo = CLVLimitedInfo;

/** A storey that a team can aim at. */
struct CTeamAdentInfo {
    int32_t storeyId = 0;
    std::string name;
    uint8_t teamType = 0;
    auto wire() { return std::tie(storeyId, name, teamType); }
};

/** Reply 8701: what the founder of a team can choose from. */
struct CCreateTeamData {
    std::vector<CLVLimitedInfo> levelLimits;
    std::vector<CScoreLimitedInfo> scoreLimits;
    std::vector<CTeamAdentInfo> storeys;
    auto wire() { return std::tie(levelLimits, scoreLimits, storeys); }
};
