#pragma once

#include "core/net/wire.h"

struct CWBossDetail {
    int32_t bossId = 0; // its row in the table of bosses
    int32_t maxLife = 0, life = 0;
    uint8_t state = 0;
    auto wire() { return std::tie(bossId, maxLife, life, state); }
};

/** A line of the damage board. */
struct CWBossCountDetail {
    int32_t unread1 = 0, unread2 = 0;
    std::string name;
    int32_t damage = 0, rank = 0;
    auto wire() { return std::tie(unread1, unread2, name, damage, rank); }
};

/** Replies 3501 and 2829: how the fight against the bosses stands. */
struct CWBossData {
    std::vector<CWBossDetail> bosses;
    std::vector<CWBossCountDetail> damages;
    int32_t coolDown = 0; // seconds until the player may attack again
    int32_t unread = 0;
    int32_t ownDamage = 0, totalDamage = 0;
    auto wire() { return std::tie(bosses, damages, coolDown, unread, ownDamage, totalDamage); }
};

/** Replies 3502 and 2830. */
struct BossAttack {
    uint8_t status = 0;
    std::string message;  // a question, a refusal, or what the player reads after the battle
    std::string battleId; // only of an attack that has been made
    auto wire() { return std::tie(status, message, battleId); }
};
