#pragma once

#include "core/data/CardValues.h"

// --- Forging and upgrade

struct CNeedItemDetail {
    int32_t typeId = 0;
    int32_t needNum = 0, ownNum = 0;
    auto wire() { return std::tie(typeId, needNum, ownNum); }
};

/** A piece in the bag, and what it can become. */
struct CPlayerPackDetail {
    int32_t itemId = 0;
    int32_t typeId = 0, resultTypeId = 0; // rows in the table of goods
    int32_t cost = 0;
    std::vector<CNeedItemDetail> needs;
    auto wire() { return std::tie(itemId, typeId, resultTypeId, cost, needs); }
};

/** The same for one that is worn. */
struct CPlayerEquipDetail : CPlayerPackDetail {
    int32_t part = 0;
    auto wire() { return std::tie(itemId, typeId, part, resultTypeId, cost, needs); }
};

struct CPlayerCardInfo {
    int32_t heroId = 0; // its row in the table of heroes, so two heroes may have the same
    std::vector<CPlayerEquipDetail> equips;
    int32_t xiuWeiA = 0, xiuWeiB = 0; // a row in the table of cultivation
    std::array<int16_t, 2> unread1{};
    int32_t unread2 = 0;
    CardValues card;
    auto wire() { return std::tie(heroId, equips, xiuWeiA, xiuWeiB, unread1, unread2, card); }
};

/** Reply 1107: all that can be forged, or upgraded. */
struct CPlayerForgeData {
    std::vector<CPlayerPackDetail> pack;
    std::vector<CPlayerCardInfo> heroes;
    auto wire() { return std::tie(pack, heroes); }
};

// --- Strengthening

struct CEStrenthPack {
    int32_t itemId = 0, typeId = 0, pictureId = 0;
    std::string name, text2;
    int32_t cost = 0;
    int16_t value16 = 0;
    auto wire() { return std::tie(itemId, typeId, pictureId, name, text2, cost, value16); }
};
using CEStrenthEquip = CEStrenthPack;

/** Reply 1103: the equipment in the bag, and that of one hero. */
struct CEquipStrenthData {
    std::vector<CEStrenthPack> pack;
    std::vector<CEStrenthEquip> equips;
    int32_t xiuWeiA = 0, xiuWeiB = 0;
    std::array<int16_t, 2> unread{};
    CardValues card;
    int32_t countdown = 0;
    auto wire() { return std::tie(pack, equips, xiuWeiA, xiuWeiB, unread, card, countdown); }
};

/** A piece at one level of strengthening. */
struct StrengthLevel {
    int32_t quality = 0, level = 0;
    int32_t physAttack = 0, physDefence = 0, magicAttack = 0, magicDefence = 0, life = 0, speed = 0;
    // In hundredths of a percent.
    int32_t physAttackRate = 0, magicAttackRate = 0, physHitRate = 0, magicHitRate = 0;
    auto wire() {
        return std::tie(quality, level, physAttack, physDefence, magicAttack, magicDefence, life, speed,
                        physAttackRate, magicAttackRate, physHitRate, magicHitRate);
    }
};

/** Reply 1106: what the next strengthening brings. */
struct EquipStenLook {
    std::string name;
    int32_t lookId = 0;
    StrengthLevel current;
    uint8_t hasNext = 0;
    StrengthLevel next;
    int32_t cost = 0;
    std::string maxText;
    int16_t needLevel = 0;

    void wire(auto& field) {
        field(name, lookId, current, hasNext);
        hasNext ? field(next, cost) : field(maxText);
        field(needLevel);
    }
};

// --- Inlay

struct CFightGhostPack {
    int32_t ghostTypeId = 0; // by which requests name the piece
    int32_t typeId = 0;      // its row in the table of goods
    auto wire() { return std::tie(ghostTypeId, typeId); }
};

struct CFightGhostEquip : CFightGhostPack {
    int32_t unread = 0;
    auto wire() { return std::tie(ghostTypeId, typeId, unread); }
};

/** Reply 5600: what takes an inlay, in the bag and on one hero. */
struct CFightGhostData {
    std::vector<CFightGhostPack> pack;
    std::vector<CFightGhostEquip> equips;
    std::array<int16_t, 2> unread1{};
    std::array<int32_t, 3> unread2{};
    CardValues card;

    void wire(auto& field) {
        field(pack, equips, unread1, card.proficiency, unread2, card.resonances, card.evolutionLv,
              card.starText, card.hp, card.qualityLv, as<int32_t>(card.heroLv));
    }
};

struct GoodsLink {
    int32_t goodsId = 0;
    auto wire() { return std::tie(goodsId); }
};

/** Reply 5601: the inlay of one piece. */
struct CFightGhostInfoData {
    int32_t ghostTypeId = 0;
    std::string title, text;     // what it gives now, and at the next level
    int32_t exp = 0, expMax = 0; // at the top the maximum is 0
    int16_t ownCount = 0;        // splinters in the bag
    int32_t nextValue = 0;
    std::vector<GoodsLink> links;
    auto wire() { return std::tie(ghostTypeId, title, text, exp, expMax, ownCount, nextValue, links); }
};

// --- Suit stones

struct CSpecificGoodsID {
    int32_t fsid = 0; // by which a request names the stone
    int32_t goodsId = 0;
    auto wire() { return std::tie(fsid, goodsId); }
};

/** Reply 2012: the player's goods of one category. */
struct CSpecificGoodsData {
    std::vector<CSpecificGoodsID> goods;
    auto wire() { return std::tie(goods); }
};

/** Reply 5300. */
struct StoneResult {
    int16_t isFinal = 0; // 0: the message is a question
    uint8_t status = 0;
    std::string message;
    auto wire() { return std::tie(isFinal, status, message); }
};
