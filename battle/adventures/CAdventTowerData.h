#pragma once

#include "core/net/wire.h"

/** A floor of the tower. */
struct CAdventTowerDetail {
    int32_t floorId = 0;
    std::string name;
    int32_t picture = 0; // below 100: a number, to be drawn in digits
    uint8_t passed = 0;  // 1: passed
    std::string unshownText;
    auto wire() { return std::tie(floorId, name, picture, passed, unshownText); }
};

/** Reply 5101. */
struct CAdventTowerData {
    std::vector<CAdventTowerDetail> floors;
    int32_t stamina = 0; // what a challenge takes
    auto wire() { return std::tie(floors, stamina); }
};

/** Reply 5102: the battles of a challenge. They may come with a refusal, too. */
struct TowerBattles {
    struct Battle {
        int32_t unread = 0;
        std::string battleId;
        auto wire() { return std::tie(unread, battleId); }
    };
    uint8_t status = 0; // 1: fought
    std::string message;
    std::vector<Battle> battles;
    auto wire() { return std::tie(status, message, battles); }
};

/** How somebody has won a floor. */
struct CAdventTowerHisDetail {
    struct Battle {
        std::string battleId;
        auto wire() { return std::tie(battleId); }
    };
    int32_t id = 0;
    std::string name;
    int32_t level = 0;
    std::vector<Battle> battles;
    auto wire() { return std::tie(id, name, level, battles); }
};

/** Reply 5104. */
struct CAdventTowerHisData {
    std::vector<CAdventTowerHisDetail> wins;
    auto wire() { return std::tie(wins); }
};
