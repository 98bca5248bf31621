#pragma once

#include "core/data/CardValues.h"
#include "core/net/wire.h"

/** What free points are spent on. Replies about heroes tell them in this order; the role's have another. */
struct BaseAttributes {
    int16_t strength = 0, agility = 0, physique = 0, intelligence = 0;
    auto wire() { return std::tie(strength, agility, physique, intelligence); }
    bool operator==(const BaseAttributes&) const = default;
};

struct CPetType {
    int32_t heroId = 0;
    int32_t kindId = 0; // its row in the table of heroes
    int16_t unread = 0;
    uint8_t isLocked = 0; // in the fair arena
    auto wire() { return std::tie(heroId, kindId, unread, isLocked); }
};

using CHeroResonateInfo = CHeroGuid;

struct CPetDetailData {
    int32_t heroId = 0;
    std::string name;
    int32_t planClass = 0; // finds the advice on spending points
    int32_t qualityBadge = 0;
    int32_t unread1 = 0;
    int32_t kindId = 0;
    int16_t level = 0;
    int32_t experience = 0, experienceNeeded = 0;
    int32_t life = 0;
    uint8_t isFighter = 0;
    BaseAttributes attributes;
    int16_t freePoints = 0;
    int32_t physAttack = 0, magAttack = 0, physDefence = 0, magDefence = 0;
    int32_t cardLife = 0;
    int32_t speed = 0;
    std::array<int16_t, 6> talents{}; // of strength, agility, physique, intelligence, life and speed
    std::array<int32_t, 6> unread2{};
    uint8_t unread3 = 0;
    int16_t criticalRate = 0, blockRate = 0, dodgeRate = 0;
    int16_t unread4 = 0;
    int32_t rating = 0;
    uint8_t hasCultivation = 0;
    int32_t cultivationLevel = 0, cultivationStage = 0;
    int32_t potential = 0;
    std::array<int32_t, 5> unread5{};
    std::string growth; // a decimal number; each half of it is a star
    int32_t unread6 = 0;
    auto wire() {
        return std::tie(heroId, name, planClass, qualityBadge, unread1, kindId, level, experience,
                        experienceNeeded, life, isFighter, attributes, freePoints, physAttack, magAttack,
                        physDefence, magDefence, cardLife, speed, talents, unread2, unread3, criticalRate,
                        blockRate, dodgeRate, unread4, rating, hasCultivation, cultivationLevel,
                        cultivationStage, potential, unread5, growth, unread6);
    }
};

/** Reply 8001: somebody's heroes, and all about one of them. It ends after an empty list. */
struct CPetData {
    std::vector<CPetType> heroes;
    CPetDetailData detail;
    std::vector<CHeroResonateInfo> resonances;
    std::string planText; // how its points are spent
    int16_t evolutionLevel = 0;
    int32_t rerollPrice = 0;    // in the fair arena
    uint8_t rerollCurrency = 0; // 0: premium, 1: gold, 4: tokens

    void wire(auto& field) {
        field(heroes);
        if (!heroes.empty()) field(detail, resonances, planText, evolutionLevel, rerollPrice, rerollCurrency);
    }

    CPetDetailData getCPetDetailData() const { return detail; }
    void setCPetDetailData(const CPetDetailData& hero) { detail = hero; }
};
