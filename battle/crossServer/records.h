#pragma once

#include "core/net/wire.h"

/** The contest is held in three areas, 0 to 2. */
constexpr int ContestAreas = 3;

/** Reply 1801. */
struct ContestEntry {
    int32_t rewardId = 0; // goods
    int32_t signedUp = 0;
    auto wire() { return std::tie(rewardId, signedUp); }
};

struct CServerPKPetDetail {
    int32_t picture = 0;
    int32_t unread = 0;
    auto wire() { return std::tie(picture, unread); }
};

struct Contestant {
    int32_t userId = 0;
    std::string name;
    int32_t picture = 0;
    int32_t rating = 0;
    std::string server;
    std::vector<CServerPKPetDetail> heroes;
    auto wire() { return std::tie(userId, name, picture, rating, server, heroes); }
};

/** One battle of a pairing. */
struct CServerPkBaDetail {
    int32_t number = 0;
    int32_t winnerId = 0;
    std::string battleId;
    auto wire() { return std::tie(number, winnerId, battleId); }
};

/** A pairing. */
struct CServerPkCountInfo {
    std::array<Contestant, 2> players;
    std::vector<CServerPkBaDetail> battles;
    std::string id;
    std::array<std::string, 2> values; // what the players are worth; markup
    auto wire() { return std::tie(players, battles, id, values); }

    /** 0 or 1. What the first player hasn't won counts for the second. */
    int winnerOf(const CServerPkBaDetail& battle) const { return battle.winnerId != players[0].userId; }
};

/** A round. */
struct CServerPkCountDetail {
    std::vector<CServerPkCountInfo> pairings;
    int32_t number = 0;
    auto wire() { return std::tie(pairings, number); }
};

struct CServerPkYearDetail {
    int32_t season = 0;
    auto wire() { return std::tie(season); }
};

/** Reply 1803: one season of one area. */
struct CServerPkData {
    std::vector<CServerPkYearDetail> seasons;
    std::vector<CServerPkCountDetail> rounds;
    int32_t hasChampion = 0;
    std::string championName; // markup
    int32_t championPicture = 0;
    int32_t countdown = 0; // seconds until the next event
    std::string caption;   // of the countdown; markup
    auto wire() {
        return std::tie(seasons, rounds, hasChampion, championName, championPicture, countdown, caption);
    }
};

struct OwnContestBattle {
    std::string unread, opponent;
    uint8_t isWon = 0;
    std::string battleId;
    auto wire() { return std::tie(unread, opponent, isWon, battleId); }
};

/** Reply 1804. */
struct OwnContestBattles {
    std::vector<OwnContestBattle> battles;
    auto wire() { return std::tie(battles); }
};

/** Reply 1805: what a bet on a player takes. */
struct BetTerms {
    uint8_t status = 0; // 0 refuses
    std::string message;
    int32_t mostVotes = 0;
    int32_t value = 0;
    std::string explanation; // markup
    auto wire() { return std::tie(status, message, mostVotes, value, explanation); }
};

struct CServerMyPollDetail {
    int32_t area = 0, round = 0;
    std::string name;
    int32_t votes = 0;
    uint8_t isSettled = 0;
    int32_t gold = 0, goodsId = 0, goodsCount = 0; // what it has won
    auto wire() { return std::tie(area, round, name, votes, isSettled, gold, goodsId, goodsCount); }
};

/** Reply 1806: the player's bets of a season, the latest last. */
struct CServerMyPollData {
    std::vector<CServerMyPollDetail> bets;
    auto wire() { return std::tie(bets); }
};

struct CSocialStatusDetail {
    int32_t unread = 0;
    std::string name, value;
    auto wire() { return std::tie(unread, name, value); }
};

/** Reply 1807: the standings of an area, the last place first. */
struct CServerSocialStatusData {
    std::vector<CSocialStatusDetail> places;
    auto wire() { return std::tie(places); }
};
