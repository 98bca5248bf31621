#pragma once

#include "core/net/DataStore.h"

struct CClallengeDetail {
    int32_t ringId = 0;
    std::string name;
    auto wire() { return std::tie(ringId, name); }
};

/** A fight that has been fought in a ring. */
struct CClallengeMaster {
    int32_t number = 0;
    std::string battleId, firstName, secondName;
    auto wire() { return std::tie(number, battleId, firstName, secondName); }
};

/** A row of table 9028 that the player can claim. */
struct CRewardInfo {
    int32_t rewardId = 0;
    auto wire() { return std::tie(rewardId); }
};

struct CChallengePlayerInfo {
    int32_t userId = 0;
    std::string name;
    auto wire() { return std::tie(userId, name); }
};

/** All rings, and how one of them stands: reply 8501. It is kept while the ring's page is in a window. */
struct CClallengeSysData : DataStore<CClallengeSysData> {
    std::vector<CClallengeDetail> rings;
    uint8_t keptByte = 0;
    int32_t coolDown = 0; // seconds, as all times here
    int32_t masterId = 0; // 0: nobody holds the ring
    std::string masterText;
    int32_t keptInt1 = 0;
    int32_t roundTime = 0;
    int32_t entrants = 0, mostEntrants = 0;
    uint8_t isBlocked = 0;
    int16_t challengesMade = 0;
    std::vector<CClallengeMaster> fights;
    uint8_t isAuto = 0;
    int32_t autoTime = 0;
    int32_t keptInt2 = 0;
    std::string reignText, winsText;
    std::vector<CRewardInfo> claimable;
    std::vector<CChallengePlayerInfo> challengers;
    std::string entryText;

    auto wire() {
        return std::tie(rings, keptByte, coolDown, masterId, masterText, keptInt1, roundTime, entrants,
                        mostEntrants, isBlocked, challengesMade, fights, isAuto, autoTime, keptInt2,
                        reignText, winsText, claimable, challengers, entryText);
    }
};

/** Reply 8503. */
struct CClallGetData {
    std::vector<CRewardInfo> claimable;
    auto wire() { return std::tie(claimable); }
};
