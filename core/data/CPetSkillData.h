#pragma once

#include "core/net/wire.h"

struct CPetListDetail {
    int32_t heroId = 0;
    std::string name;
    int32_t pictureId = 0;
    int16_t unused = 0;
    int32_t level = 0;
    auto wire() { return std::tie(heroId, name, pictureId, unused, level); }
};

struct CPetSkillList {
    int32_t skillId = 0;
    uint8_t isUsed = 0;
    uint8_t lockState = 0; // in the fair arena, 1 keeps it through a re-roll
    auto wire() { return std::tie(skillId, isUsed, lockState); }
};

/** Reply 8012: a player's heroes, and the skills of the one that was asked for, by slot. */
struct CPetSkillData {
    std::vector<CPetListDetail> heroes;
    std::vector<CPetSkillList> skills;
    int32_t openSlots = 0;
    auto wire() { return std::tie(heroes, skills, openSlots); }
};

/** Replies 8026 and 8031. Where goods are missing, they are offered. */
struct SkillChange {
    uint8_t status = 0;
    std::string message;
    int32_t goodsId = 0, unitPrice = 0;
    uint8_t priceType = 0;
    int32_t buyId = 0;
    auto wire() { return std::tie(status, message, goodsId, unitPrice, priceType, buyId); }
};
