#pragma once

#include "core/net/wire.h"

struct CPetManListDetail {
    int32_t petId = 0;  // by which requests name the hero
    int32_t kindId = 0; // its row in the table of heroes
    std::string name;
    uint16_t level = 0;
    int32_t experience = 0, experienceNeeded = 0; // within this level
    auto wire() { return std::tie(petId, kindId, name, level, experience, experienceNeeded); }
};

/** Reply 2402: a page of somebody's heroes. */
struct CPetManListData {
    int32_t listHead1 = 0;
    int32_t pageCount = 0; // 0 without heroes
    int32_t listHead3 = 0;
    std::vector<CPetManListDetail> rows;
    auto wire() { return std::tie(listHead1, pageCount, listHead3, rows); }
};
