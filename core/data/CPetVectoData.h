#pragma once

#include "core/net/wire.h"

struct CPetVectoDetail {
    int32_t petId = 0;  // by which requests name the hero
    int32_t typeId = 0; // its row in the table of heroes
    std::string name;
    auto wire() { return std::tie(petId, typeId, name); }
};

/** Reply 8030: the player's heroes, to choose one. */
struct CPetVectoData {
    std::vector<CPetVectoDetail> pets;
    auto wire() { return std::tie(pets); }
};
