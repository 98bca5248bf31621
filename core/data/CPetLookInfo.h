#pragma once

#include "core/net/wire.h"

struct PetLookSkill {
    int32_t skillId = 0;
    uint8_t unread = 0;
    auto wire() { return std::tie(skillId, unread); }
};

struct PetLookResonance {
    int32_t resonanceId = 0;
    auto wire() { return std::tie(resonanceId); }
};

struct HeroTalents {
    int16_t physAttack = 0, physDefence = 0, magAttack = 0, magDefence = 0, life = 0, speed = 0;
    auto wire() { return std::tie(physAttack, physDefence, magAttack, magDefence, life, speed); }
};

/** Reply 8025: what the popup of somebody's hero shows. It has no status. */
struct CPetLookInfo {
    std::string name;
    int32_t lookFaceId = 0;   // with the card level it finds the hero's row (core/tables/rows.h)
    int32_t qualityBadge = 0; // a picture; 0: none
    int16_t level = 0;
    int32_t rating = 0;
    HeroTalents talents;
    std::vector<PetLookSkill> skills;
    int32_t potential = 0;
    int32_t unread1 = 0, unread2 = 0;
    int32_t cardLevel = 0;
    std::vector<PetLookResonance> resonances; // the active ones
    int16_t evolutionLevel = 0;
    std::string starText; // a decimal number; each half of it is a star
    int32_t hp = 0;
    auto wire() {
        return std::tie(name, lookFaceId, qualityBadge, level, rating, talents, skills, potential, unread1,
                        unread2, cardLevel, resonances, evolutionLevel, starText, hp);
    }
};
