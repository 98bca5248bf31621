#pragma once

#include "core/net/wire.h"

struct CRaidsMonster {
    int32_t id = 0;
    std::string name;
    auto wire() { return std::tie(id, name); }
};

/** A line of a round's spoils. */
struct CRaidExpDetail {
    std::string text;
    auto wire() { return std::tie(text); }
};

/** A round of a sweep. */
struct CRaidsExpress {
    int32_t id = 0;
    std::string text;
    std::vector<CRaidExpDetail> lines;
    auto wire() { return std::tie(id, text, lines); }
};

/** Reply 5006: how the sweep stands. */
struct CRaidsSysData {
    int32_t price = 0;    // of each minute that the player doesn't want to wait
    uint8_t sweeping = 0; // 1: it runs
    int32_t unshown = 0;
    int32_t secondsLeft = 0;
    int32_t roundsLeft = 0, freePlaces = 0; // in the bag
    uint8_t durationType = 0;
    std::vector<CRaidsMonster> monsters;
    std::vector<CRaidsExpress> records; // the newest first
    auto wire() {
        return std::tie(price, sweeping, unshown, secondsLeft, roundsLeft, freePlaces, durationType, monsters,
                        records);
    }
};

/** Reply 5007. */
struct SweepSwitched {
    uint8_t status = 0; // 1: done
    std::string message;
    void wire(auto& field) {
        field(status);
        if (status != 1) field(message);
    }
};

/** Reply 5008. */
struct SweepFinished {
    uint8_t status = 0; // 1: done
    std::string message;
    std::vector<CRaidsExpress> records;
    void wire(auto& field) {
        field(status, message);
        if (status == 1) field(records);
    }
};

/** What it costs to finish at once. */
inline int finishingPrice(int pricePerMinute, int secondsLeft) {
    return int(std::clamp(float(pricePerMinute) * (float(secondsLeft) / 60 + 1), 0.f, 2e9f));
}
