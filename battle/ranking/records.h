/*
 * Describes the ranking arena's replies. Each wire() names the fields in the order in which the
 * packet carries them, so a change of order, type or number there shifts what is read after it.
 * Reply 8400 nests lists of the smaller records, and this one answer serves the three pages.
 */
#pragma once

#include "core/net/wire.h"

/** Somebody on the ladder. */
struct CThreeMemData {
    int32_t userId = 0;
    int32_t portrait = 0;
    int16_t level = 0;
    std::string name;
    int32_t rank = 0;
    auto wire() { return std::tie(userId, portrait, level, name, rank); }
};
using CThreeSortDetaill = CThreeMemData;

/** A report of one of the player's battles. */
struct CThreeBattleData {
    enum Kind { Challenged = 1, Defended };
    enum Result { Won = 1, Lost };
    int32_t kind = 0, result = 0;
    int32_t age = 0; // seconds
    // The kept fields hold their place in wire(), so that opponent and battleId are read from the
    // right spot.
    int32_t keptInt1 = 0;
    std::string keptText;
    int32_t keptInt2 = 0;
    std::string opponent, battleId;
    auto wire() { return std::tie(kind, result, age, keptInt1, keptText, keptInt2, opponent, battleId); }
};

/** All that the ranking arena shows: reply 8400. */
struct CThreeSortSysData {
    int32_t keptInt = 0;
    int32_t tries = 0, streak = 0, points = 0, rank = 0;
    std::string title;
    std::vector<CThreeMemData> opponents;
    std::vector<CThreeBattleData> reports;
    std::vector<CThreeSortDetaill> board;
    int32_t coolDown = 0; // seconds
    std::string notice;   // with markup
    auto wire() {
        return std::tie(keptInt, tries, streak, points, rank, title, opponents, reports, board, coolDown,
                        notice);
    }
};

/** Reply 8401. */
struct RankingChallenge {
    uint8_t status = 0;
    std::string message, battleId;
    // Not a plain tie, because the battle id follows only with status 1, and status has to be read
    // before it is tested.
    void wire(auto& field) {
        field(status, message);
        if (status == 1) field(battleId);
    }
};

/** Reply 8404. */
struct RankReward {
    std::string description; // with markup
    auto wire() { return std::tie(description); }
};
