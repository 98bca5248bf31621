#pragma once

#include "core/net/wire.h"

struct CPetEquipItem {
    int32_t itemId = 0, typeId = 0;
    int16_t slot = 0;      // 0 weapon, 1 clothes, 2 necklace
    int32_t pictureId = 0; // 0: it isn't drawn
    std::string name;
    int16_t value16b = 0;
    auto wire() { return std::tie(itemId, typeId, slot, pictureId, name, value16b); }
};

struct CPetEquipListDetail {
    int32_t petId = 0;
    std::string name;
    int32_t figureId = 0; // the name of its animations; 0: none
    int16_t value16 = 0;
    std::vector<CPetEquipItem> items;
    void wire(auto& field) { field(petId, name, figureId, value16, untailed(items)); }
};

/** Reply 8016: the player's pets, and what they wear. */
struct CPetEquipListData {
    std::vector<CPetEquipListDetail> pets;
    auto wire() { return std::tie(pets); }
};
