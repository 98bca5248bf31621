#pragma once

#include "core/net/wire.h"

/** Reply 2909. */
struct PlunderResult {
    uint8_t status = 0;
    std::string message, battleId;
    auto wire() { return std::tie(status, message, battleId); }
};

/** Reply 2925. */
struct FieldUpgradeResult {
    int16_t phase = 0; // the SubmitType that it answers
    uint8_t status = 0;
    std::string message;
    auto wire() { return std::tie(phase, status, message); }
};

/** What a seed yields. */
enum SeedType : int16_t { ExperienceSeed = 0, MaterialSeed = 1 };
/** What request 2918 does to the seed. */
enum SeedRoll : int16_t { RollAnyLevel = 0, RollTopLevel = 1, OnlyLook = 2 };

/** Reply 2918: the seed of a free plot. */
struct CGainFlashData {
    static constexpr int Levels = 5;

    int16_t status = 0; // not 0: the level has changed
    uint8_t asks = 0;
    std::string message;
    int16_t seedType = 0;
    int16_t count = 0;
    std::array<int32_t, Levels> yields{}; // zeros where the reply tells nothing of the seed
    int16_t level = 0;
    uint8_t allowsAutoHarvest = 0, allowsRolledHarvest = 0;
    auto wire() {
        return std::tie(status, asks, message, seedType, count, yields, level, allowsAutoHarvest,
                        allowsRolledHarvest);
    }

    bool isQuestion() const { return !status && asks == 1; }
};
