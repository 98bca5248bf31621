#pragma once

#include "core/data/CPetSkillData.h"
#include "core/net/wire.h"

/** Who has won a match or a battle. Any other value: nobody yet. */
namespace FairSide {
enum : uint8_t { First = 1, Second = 2 };
}

/** One battle of a match. */
struct CFairArenaDetail {
    uint8_t winnerSide = 0;
    int32_t unread = 0;
    std::string battleId;
    auto wire() { return std::tie(winnerSide, unread, battleId); }
};

struct FairEntrant {
    int32_t userId = 0; // 0: the place is empty
    int32_t unread = 0;
    std::string name;
    auto wire() { return std::tie(userId, unread, name); }
};

/** A match. */
struct CFairArenaInfo {
    uint8_t winnerSide = 0;
    uint8_t number = 0; // 1 to 8 are the first round, 15 is the final
    std::string unread;
    std::array<FairEntrant, 2> entrants;
    std::vector<CFairArenaDetail> battles;
    auto wire() { return std::tie(winnerSide, number, unread, entrants, battles); }
};

/** Reply 1815: the tournament of one arena. */
struct CFairArenaData {
    std::string caption;
    int32_t countdown = 0; // seconds until the next stage
    int32_t unread = 0;
    int32_t championId = 0;
    std::string championName;
    std::vector<CFairArenaInfo> matches; // in any order
    uint8_t signedUp = 0;
    auto wire() { return std::tie(caption, countdown, unread, championId, championName, matches, signedUp); }
};

/** Reply 1822: with whom an entrant fights. */
struct FairLineup {
    std::string name;
    int32_t portrait = 0;
    int32_t rating = 0;
    std::string server;
    std::string pictures; // "20102|20103|"
    auto wire() { return std::tie(name, portrait, rating, server, pictures); }
};

struct CMyFairBattleDetail {
    std::string round, opponent;
    uint8_t isWon = 0;
    std::string battleId;
    auto wire() { return std::tie(round, opponent, isWon, battleId); }
};

/** Reply 1823: the player's own battles, the oldest first. */
struct CMyFairBattleData {
    std::vector<CMyFairBattleDetail> battles;
    std::string footer; // markup
    auto wire() { return std::tie(battles, footer); }
};

struct FairHeroName {
    int32_t heroId = 0;
    std::string name;
    int32_t unread = 0;
    auto wire() { return std::tie(heroId, name, unread); }
};

/** Reply 8012 for borrowed heroes, whose layout isn't that of `CPetSkillData`. */
struct FairSkills {
    std::vector<FairHeroName> heroes;
    std::vector<CPetSkillList> skills;
    int32_t openSlots = 0;
    int32_t rerollPrice = 0;
    uint8_t rerollCurrency = 0;
    auto wire() { return std::tie(heroes, skills, openSlots, rerollPrice, rerollCurrency); }
};
