#pragma once

#include "core/net/DataStore.h"

struct CGeneralNPCTask {
    int32_t taskId = 0;
    std::string name;
    uint8_t state = 0;
    auto wire() { return std::tie(taskId, name, state); }
    bool operator==(const CGeneralNPCTask&) const = default;
};

struct CGeneralDetail {
    int32_t npcId = 0;
    std::vector<CGeneralNPCTask> tasks;
    auto wire() { return std::tie(npcId, tasks); }
};

/** Reply 5001: the people of a scene, and the tasks that each has for the player. */
struct CGeneralSceneData : DataStore<CGeneralSceneData> {
    uint8_t status = 0; // 1: the player may be there
    std::string message;
    std::vector<CGeneralDetail> npcs;

    void wire(auto& field) {
        int32_t unused = 0;
        field(status, message);
        if (status == 1) field(npcs, unused);
    }
};
