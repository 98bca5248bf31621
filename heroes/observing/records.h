/*
 * Holds the answer about another player: two players, each with heroes, each hero with equipment.
 * The order inside wire() is the order of the data, and changing it shifts whatever follows.
 */
#pragma once

#include "core/data/CardValues.h"

struct CLookOthEquip {
    int32_t itemId = 0, goodsTypeId = 0, pictureId = 0, part = 0;
    auto wire() { return std::tie(itemId, goodsTypeId, pictureId, part); }
};

struct CLookOthPet {
    int32_t heroId = 0;
    std::string name;
    int32_t pictureId = 0, kindId = 0;
    int32_t cultivationLevel = 0, cultivationStage = 0;
    std::vector<CLookOthEquip> equipment;
    CardValues card;

    void wire(auto& field) {
        // The hero's level comes right after the name, and the rest of the card only after the
        // equipment, so the order differs from that of the fields above.
        field(heroId, name, as<int32_t>(card.heroLv), pictureId, kindId, cultivationLevel, cultivationStage,
              equipment, card.resonances, card.evolutionLv, card.starText, card.hp, card.qualityLv,
              card.proficiency);
    }
};

struct CLookOthPlayer {
    int32_t userId = 0;
    std::string name;
    int32_t level = 0;
    int32_t rankId = 0; // the official rank
    // Both must be read although they have no use here, or the heroes would start at the wrong
    // byte.
    int32_t spareA = 0, spareB = 0;
    std::vector<CLookOthPet> heroes;
    auto wire() { return std::tie(userId, name, level, rankId, spareA, spareB, heroes); }
};

/** Reply 1601: the one who looks, then the other player. */
struct CLookEquipInfo {
    CLookOthPlayer own, other;
    auto wire() { return std::tie(own, other); }
};
