#pragma once

#include "core/net/DataStore.h"

/** A plot of a home land. Requests name it by its row in the list, not by its `place`. */
struct ManorSysDetail {
    enum State : int16_t { Growing = 1, Free = 2 };

    int16_t place = 0; // where it lies, 0 to 8
    int16_t state = 0;
    int32_t seconds = 0; // until the harvest
    int16_t kind = 0;    // how it looks, 0 to 2
    int16_t seedLevel = 0;
    uint8_t harvestsItself = 0;
    auto wire() { return std::tie(place, state, seconds, kind, seedLevel, harvestsItself); }
};

/** Reply 2917: a home land, the player's own or another's. The store holds the one on show. */
struct ManorSysData : DataStore<ManorSysData> {
    std::string name;
    int32_t level = 0;
    int32_t upgradeSeconds = 0; // until the manor's next level
    int32_t spiritLimit = 0, spirit = 0;
    int32_t materialCost = 0, heroCost = 0; // the spirit that planting takes
    std::vector<ManorSysDetail> plots;
    int32_t pictureBase = 0;
    std::array<uint8_t, 2> canUpgradeFields{}; // by the type of the upgrade, 1 and 2
    uint8_t canRaiseLimit = 0;
    auto wire() {
        return std::tie(name, level, upgradeSeconds, spiritLimit, spirit, materialCost, heroCost, plots,
                        pictureBase, canUpgradeFields, canRaiseLimit);
    }
};
