#pragma once

#include "core/net/DataStore.h"

/** An area of adventures, and where its picture lies. */
struct CAdventureDetail {
    int32_t sceneId = 0;
    std::string name;
    int16_t value = 0;
    uint8_t flag = 0;
    int16_t x = 0, y = 0;
    int32_t picture = 0;
    auto wire() { return std::tie(sceneId, name, value, flag, x, y, picture); }
};

/** Reply 5003: the adventure areas that a place of the world map leads to. */
struct CAdventureSceneData : DataStore<CAdventureSceneData> {
    std::vector<CAdventureDetail> scenes;
    auto wire() { return std::tie(scenes); }
};
