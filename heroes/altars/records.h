#pragma once

#include "core/net/wire.h"

// --- Identification

struct CPetIndefineDetail {
    int32_t petId = 0;
    std::string name;
    int32_t hasPicture = 0;
    int32_t pictureId = 0;
    int16_t unread = 0;
    int32_t potential = 0;
    auto wire() { return std::tie(petId, name, hasPicture, pictureId, unread, potential); }
};

/** Reply 8006: a page of the heroes that can be identified. */
struct CPetIndefineData {
    int32_t listHead1 = 0;
    int32_t pageCount = 0;
    int32_t listHead3 = 0;
    std::vector<CPetIndefineDetail> heroes;
    auto wire() { return std::tie(listHead1, pageCount, listHead3, heroes); }
};

/** Reply 8007 */
struct IdentifyResult {
    int16_t status = 0;
    std::string message;
    auto wire() { return std::tie(status, message); }
};

// --- Combining

struct CPetCombinDetail {
    int32_t petId = 0;
    std::string name;
    int16_t level = 0;
    int32_t pictureId = 0; // 0: it has none
    int32_t unread1 = 0, unread2 = 0;
    int32_t quality = 0; // its frame: 6 is white, 10 orange
    int32_t potential = 0;
    auto wire() { return std::tie(petId, name, level, pictureId, unread1, unread2, quality, potential); }
};

/** Reply 8022: a page of the heroes that can be combined. */
struct CPetCombinData {
    int32_t listHead1 = 0;
    int32_t pageCount = 0;
    int32_t listHead3 = 0;
    std::vector<CPetCombinDetail> heroes;
    int32_t restSeconds = 0;
    int32_t cost = 0; // gold
    auto wire() { return std::tie(listHead1, pageCount, listHead3, heroes, restSeconds, cost); }
};

/** What combining can change in a hero. All are equally wide here, so that a table can name them. */
struct CombinedValues {
    int32_t physAttack = 0, magAttack = 0, physDefence = 0, magDefence = 0, life = 0, speed = 0;
    int32_t physAttackTalent = 0, physDefenceTalent = 0, magAttackTalent = 0, magDefenceTalent = 0;
    int32_t lifeTalent = 0, speedTalent = 0;
    int32_t potential = 0, rating = 0; // these two come apart from the others

    void wire(auto& field) {
        for (int32_t* value : {&physAttack, &magAttack, &physDefence, &magDefence, &life, &speed})
            field(as<int16_t>(*value));
        field(physAttackTalent, physDefenceTalent, magAttackTalent, magDefenceTalent, lifeTalent,
              speedTalent);
    }
};

/** Reply 8024 */
struct CPetCombinBufData {
    uint8_t status = 0;
    std::string message;
    CombinedValues before, after;

    void wire(auto& field) {
        field(status, message);
        if (status == 1) field(before, after, before.potential, after.potential, before.rating, after.rating);
    }
};
