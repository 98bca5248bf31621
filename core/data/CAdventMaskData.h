#pragma once

#include "core/net/wire.h"

/** A stage of an adventure. */
struct CAdventMaskDetail {
    int32_t stageId = 0;
    int16_t unread1 = 0;
    std::string name;
    int16_t unread2 = 0;
    int32_t picture = 0;              // below 100: a number, to be drawn in digits
    uint8_t passed = 0;               // 1: passed
    int32_t experience = 0, gold = 0; // what a victory brings
    std::string description;          // rich text
    auto wire() {
        return std::tie(stageId, unread1, name, unread2, picture, passed, experience, gold, description);
    }
};

/** Reply 5004: the stages of one area. */
struct CAdventMaskData {
    int16_t stamina = 0; // what each of them takes
    std::vector<CAdventMaskDetail> stages;
    int32_t trailer1 = 0;
    int32_t currentAreaId = 0; // how far the player has come in this mode
    auto wire() { return std::tie(stamina, stages, trailer1, currentAreaId); }
};
