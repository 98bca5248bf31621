#pragma once

#include "core/net/DataStore.h"

struct CBuildLevelInfo {
    int32_t buildId = 0;
    int32_t level = 0;
    auto wire() { return std::tie(buildId, level); }
};

/** Reply 5700: how far the buildings of the player's city have been built. */
struct CBuildLevelData : DataStore<CBuildLevelData> {
    std::vector<CBuildLevelInfo> builds;
    auto wire() { return std::tie(builds); }
};
