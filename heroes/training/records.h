#pragma once

#include "core/data/CPetData.h"
#include "core/data/CardValues.h"

// --- Evolution

struct CPetCureffect {
    std::string text;
    auto wire() { return std::tie(text); }
};

struct CPetNexteffect {
    std::string text;
    uint8_t colorFlag = 0; // 1: green
    auto wire() { return std::tie(text, colorFlag); }
};

struct CPetEvolutionInfo {
    int32_t heroId = 0, kindId = 0;
    std::string name;
    int32_t unread1 = 0;
    int32_t level = 0, experience = 0, experienceNeeded = 0;
    int32_t potentialNeeded = 0, storeyNeeded = 0; // for the next level
    int32_t unread2 = 0, unread3 = 0;
    int32_t potential = 0;
    std::vector<CPetCureffect> effects;
    std::vector<CPetNexteffect> nextEffects;
    auto wire() {
        return std::tie(heroId, kindId, name, unread1, level, experience, experienceNeeded, potentialNeeded,
                        storeyNeeded, unread2, unread3, potential, effects, nextEffects);
    }
};

/** Reply 8032 */
struct CPetEvolutionData {
    int32_t countdown = 0; // seconds until gold can be fed again
    std::vector<CPetEvolutionInfo> heroes;
    auto wire() { return std::tie(countdown, heroes); }
};

struct CPetEatCardDetail {
    int32_t itemId = 0, goodsTypeId = 0;
    std::string name;
    int32_t experience = 0; // that it gives
    auto wire() { return std::tie(itemId, goodsTypeId, name, experience); }
};

/** Reply 8034: a hero, and the cards that it may swallow. */
struct CPetEatCardData {
    int32_t heroId = 0, kindId = 0;
    std::string name;
    int32_t level = 0, experience = 0, experienceNeeded = 0;
    std::vector<CPetEatCardDetail> cards;
    auto wire() { return std::tie(heroId, kindId, name, level, experience, experienceNeeded, cards); }
};

// --- Cultivation

struct AshramDetail {
    static constexpr int LastStage = 3;
    int32_t level = 0, stage = 0;
    int32_t progress = 0, required = 0; // towards the next stage, in pills
    int32_t unread = 0;
    int32_t pillId = 0;
    std::string pillName;
    auto wire() { return std::tie(level, stage, progress, required, unread, pillId, pillName); }
};

/** Reply 2906: what a hero has reached, and what it can cultivate. */
struct AshramData {
    int32_t level = 0, stage = 0;
    std::vector<AshramDetail> entries;
    CardValues card;
    auto wire() { return std::tie(level, stage, entries, card); }
};

/** Reply 2922 */
struct Breakthrough {
    uint8_t phase = 0; // 0: the message is a question
    uint8_t status = 0;
    std::string message;
    auto wire() { return std::tie(phase, status, message); }
};

// --- Inheritance

/** A column of a hero's table. */
struct InheritanceData {
    int16_t column = 0;
    BaseAttributes values;
    auto wire() { return std::tie(column, values); }
};

struct InheritancePetDetail {
    int32_t heroId = 0;
    std::string name;
    int32_t kindId = 0;
    int16_t level = 0, potential = 0, cultivationLevel = 0, cultivationStage = 0;
    std::vector<InheritanceData> lines;
    std::array<int32_t, 2> unread{};
    auto wire() {
        return std::tie(heroId, name, kindId, level, potential, cultivationLevel, cultivationStage, lines,
                        unread);
    }
};

/** Reply 5500: the heroes that may give. */
struct InheritancePetList {
    std::vector<InheritancePetDetail> givers;
    auto wire() { return std::tie(givers); }
};

struct InheritanceInfoDetail {
    int32_t heroId = 0;
    std::string name;
    int32_t kindId = 0;
    int16_t level = 0, levelAfter = 0, potential = 0, potentialAfter = 0;
    int16_t cultivationLevel = 0, cultivationStage = 0;
    std::vector<InheritanceData> lines;   // as they are
    std::vector<InheritanceData> changes; // of columns 1 and 2
    std::array<int32_t, 3> unread{};
    auto wire() {
        return std::tie(heroId, name, kindId, level, levelAfter, potential, potentialAfter, cultivationLevel,
                        cultivationStage, lines, changes, unread);
    }
};

/** Reply 5503: those that may receive from one giver. */
struct InheritanceEnabelList {
    std::vector<InheritanceInfoDetail> receivers;
    auto wire() { return std::tie(receivers); }
};
