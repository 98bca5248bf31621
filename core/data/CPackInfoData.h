#pragma once

#include "core/data/CardValues.h"
#include "core/net/wire.h"

/** A stack in the bag. */
struct CPackInfoGoods {
    int32_t itemId = 0;      // by which requests name the stack
    int32_t goodsTypeId = 0; // its row in the table of goods
    std::string name;
    int32_t pictureId = 0;
    int16_t position = 0; // in the whole bag, from 0
    int32_t part = 0;     // where equipment is worn
    int32_t kind = 0;     // a `GoodsKind`
    int16_t subType = 0;  // an item's category: the low half of an int32
    int16_t unread = 0;
    int16_t count = 0;
    void wire(auto& field) {
        field(itemId, goodsTypeId, name, pictureId, position, part, kind, as<int32_t>(subType), unread,
              count);
    }
};

/** A piece that a hero wears. */
struct CPackInfoEquip {
    int32_t itemId = 0;
    std::string name;
    int32_t pictureId = 0;
    int32_t part = 0;
    int32_t unread1 = 0, unread2 = 0;
    int32_t goodsTypeId = 0;
    auto wire() { return std::tie(itemId, name, pictureId, part, unread1, unread2, goodsTypeId); }
};

struct CPackHeros {
    int32_t heroId = 0;   // by which requests name the hero
    int32_t heroKind = 0; // its row in the table of heroes
    std::vector<CPackInfoEquip> equipment;
    CardValues card;
    int16_t unread = 0;
    int16_t badgeGroup = 0, badgeStep = 0; // groups 1 to 3 have two more badges
    auto wire() { return std::tie(heroId, heroKind, equipment, card, unread, badgeGroup, badgeStep); }
};

/** Reply 2001: a page of the bag, and all heroes with what they wear. */
struct CPackInfoData {
    int16_t capacity = 0, usedCount = 0; // places
    std::array<int32_t, 4> unread1{};
    int32_t pageCount = 0;
    int32_t pageIndex = 0; // from 0
    int16_t openCells = 0; // of this page; the others aren't the player's yet
    std::vector<CPackInfoGoods> goods;
    std::vector<CPackHeros> heroes;
    int32_t xiuWeiKey1 = 0, xiuWeiKey2 = 0; // the player's row in the table of cultivation
    std::array<int16_t, 2> unread2{};

    bool isFull() const { return capacity <= usedCount; }
    auto wire() {
        return std::tie(capacity, usedCount, unread1, pageCount, pageIndex, openCells, goods, heroes,
                        xiuWeiKey1, xiuWeiKey2, unread2);
    }
};
