#pragma once

#include "core/net/DataStore.h"

namespace StallState {
enum : uint8_t { Open = 1, Closed, Offered };
}

/** A stack on a shelf. */
struct CStallGoodsDetail {
    int32_t goodsId = 0; // by which requests name the stack; no row of the table
    std::string name;
    int32_t count = 0;
    int32_t pictureId = 0;
    int32_t price = 0; // of one, in gold
    auto wire() { return std::tie(goodsId, name, count, pictureId, price); }
};

/** Reply 2706: a stall with its goods. */
struct CStallGoodsData {
    enum View : uint8_t { Own, Others };
    uint8_t viewKind = Own;
    uint8_t hasStall = 0;
    int32_t ownerId = 0;
    std::string name;
    int32_t key = 0;           // by which a purchase names the stall
    uint8_t state = 0;         // a `StallState`
    int32_t transferPrice = 0; // in gold
    std::vector<CStallGoodsDetail> goods;

    void wire(auto& field) {
        field(viewKind, hasStall);
        if (hasStall) field(ownerId, name, key, state, transferPrice, goods);
    }
};

struct CSaleStoreList {
    int32_t entryId = 0;
    std::string name;
    uint8_t isGold = 0; // or else the price is in crystals
    int32_t price = 0;
    auto wire() { return std::tie(entryId, name, isGold, price); }
};

/** Reply 2708: a page of the stalls that are for sale. */
struct CSaleListData {
    int32_t unread = 0;
    int32_t pageCount = 0, pageIndex = 0;
    std::vector<CSaleStoreList> entries;
    auto wire() { return std::tie(unread, pageCount, pageIndex, entries); }
};

struct CStallListDetail {
    int32_t ownerId = 0;
    int32_t unread1 = 0;
    std::string name;
    int32_t unread2 = 0;
    uint8_t unread3 = 0;
    int32_t pictureId = 0; // its signboard; 0 for the plain one, below 0 for that of the stall before
    auto wire() { return std::tie(ownerId, unread1, name, unread2, unread3, pictureId); }
};

/** Reply 2705: a page of the street, or of what a search has found. The store keeps only the last search by
 *  kind. */
struct CStallListData : DataStore<CStallListData> {
    int32_t unread = 0;
    int32_t pageCount = 0, pageIndex = 0;
    std::vector<CStallListDetail> stalls;
    auto wire() { return std::tie(unread, pageCount, pageIndex, stalls); }
};
