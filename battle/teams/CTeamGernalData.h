#pragma once

#include "core/net/wire.h"

/** A team's formation has a row for each member. Its points run down the columns, from right to left:
 *
 *      7 4 1
 *      8 5 2
 *      9 6 3 */
namespace TeamPoint {
constexpr int Rows = 3, Count = 9;
enum Row { Upper, Middle, Lower };
constexpr bool exists(int point) { return point >= 1 && point <= Count; }
constexpr int row(int point) { return (point - 1) % Rows; }
/** From the right. */
constexpr int rank(int point) { return (point - 1) / Rows; }
constexpr int at(int row, int rank) { return rank * Rows + row + 1; }
} // namespace TeamPoint

/** One of the player's heroes. */
struct CTeamGernalMember {
    int32_t petId = 0;
    std::string name;
    int32_t pictureId = 0;
    auto wire() { return std::tie(petId, name, pictureId); }
};

/** A hero whom a member has placed. */
struct CTeamGernalFighter {
    int32_t ownerId = 0, petId = 0;
    std::string name;
    int32_t pictureId = 0;
    int32_t unread1 = 0, unread2 = 0;
    int32_t point = 0;
    uint8_t ready = 0; // 1: its owner is, and can't move it
    int16_t unread3 = 0;
    std::string secondName; // shown in turn with the first
    auto wire() {
        return std::tie(ownerId, petId, name, pictureId, unread1, unread2, point, ready, unread3, secondName);
    }
};

/** Reply 8706: the room of the player's team. */
struct CTeamGernalData {
    uint8_t canStart = 0;
    int32_t target = 0; // a storey
    uint8_t inTeam = 0, leader = 0;
    std::vector<CTeamGernalMember> heroes;
    std::vector<CTeamGernalFighter> cards;
    int32_t challengesLeft = 0;
    int32_t countdown = 0; // seconds
    uint8_t unread = 0;
    auto wire() {
        return std::tie(canStart, target, inTeam, leader, heroes, cards, challengesLeft, countdown, unread);
    }
    bool leads() const { return leader == 1; }
};
