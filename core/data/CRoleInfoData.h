#pragma once

#include "core/net/DataStore.h"

/** The attributes of a role, the player's own or another's: reply 1006. */
struct CRoleInfoData : DataStore<CRoleInfoData> {
    int32_t userId = 0;
    std::string name;
    uint16_t sect = 0; // 1 to 4
    uint16_t level = 0;
    int32_t exp = 0, expNext = 0;
    int32_t hp = 0, hpMax = 0;
    uint16_t strength = 0, constitution = 0, intellect = 0, agility = 0;
    uint16_t freePoints = 0;
    int32_t physicalAttack = 0, magicAttack = 0, physicalDefence = 0, magicDefence = 0;
    uint16_t criticalRate = 0, blockRate = 0, dodgeRate = 0; // hundredths of a percent
    uint16_t stamina = 0, staminaMax = 0;
    int32_t rating = 0;
    std::string ratingText;
    int32_t titleId = 0; // a row of the skill table
    int32_t rankId = 0;  // the official rank
    int32_t speed = 0;
    std::string text; // the first row of the player's page

    auto wire() {
        return std::tie(userId, name, sect, level, exp, expNext, hp, hpMax, strength, constitution, intellect,
                        agility, freePoints, physicalAttack, magicAttack, physicalDefence, magicDefence,
                        criticalRate, blockRate, dodgeRate, stamina, staminaMax, rating, ratingText, titleId,
                        rankId, speed, text);
    }
};
