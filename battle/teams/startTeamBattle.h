#pragma once

#include "GameUIs/areas/startBattle.h"
#include "core/net/wire.h"

/** Reply 8710. Battles may come with a refusal, too. */
struct TeamBattles {
    struct Battle {
        std::string battleId;
        auto wire() { return std::tie(battleId); }
    };
    uint8_t status = 0; // 1: fought
    std::string message;
    std::vector<Battle> battles;
    auto wire() { return std::tie(status, message, battles); }
};

/** Has the player's team fight for a storey, and shows the battles or the refusal. */
void startTeamBattle(engine::Trackable* page, int storeyId, BattleFlags flags = {});
