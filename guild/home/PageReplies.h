#pragma once

#include "core/net/wire.h"

/** What the server answers the pages of the home land's window. */

// --- Pills

struct MakeDanDetail {
    int32_t pillId = 0;
    std::string name;
    int32_t materials = 0; // for one pill
    int32_t picture = 0;
    auto wire() { return std::tie(pillId, name, materials, picture); }
};

/** Reply 2905: a page of the pills that the player can make. */
struct MakeDanData {
    int32_t total = 0, pageCount = 0, pageIndex = 0;
    int32_t materials = 0; // in store
    std::vector<MakeDanDetail> pills;
    auto wire() { return std::tie(total, pageCount, pageIndex, materials, pills); }
};

/** Reply 2908: a pill's recipe. */
struct PillData {
    std::string name;
    int32_t picture = 0;
    int32_t unread1 = 0;
    int16_t unread2 = 0;
    int32_t gold = 0, spirit = 0, materialsInStore = 0, materials = 0;
    std::array<int32_t, 6> unread3{};
    int32_t yield = 0;
    std::string description;
    auto wire() {
        return std::tie(name, picture, unread1, unread2, gold, spirit, materialsInStore, materials, unread3,
                        yield, description);
    }
};

// --- Buildings

/** A building, and what its next level takes. */
struct CBuildedDetail {
    static constexpr int TopLevel = 10;

    /** Another building, which must be so high. Without a name there is none. */
    struct Needed {
        int32_t unread = 0;
        std::string name;
        int16_t level = 0;
    };

    std::string name;
    int16_t level = 0;
    int32_t picture = 0;
    std::string description;
    int32_t gold = 0, premium = 0;
    int16_t playerLevel = 0;
    std::array<Needed, 2> needed{};
    int16_t type = 0; // by which request 2904 names it

    void wire(auto& field) {
        field(name, level, picture, description, gold, premium, playerLevel);
        for (Needed& other : needed) field(other.unread, other.name, other.level);
        field(type);
    }
};

/** Reply 2913. */
struct CBuildedData {
    std::vector<CBuildedDetail> buildings;
    auto wire() { return std::tie(buildings); }
};

/** Reply 2904. */
struct BuildingUpgradeResult {
    int32_t unread = 0;
    uint8_t status = 0;
    std::string message;
    auto wire() { return std::tie(unread, status, message); }
};

// --- Plunder and events

struct PlunderTarget {
    int32_t userId = 0;
    std::string name;
    int16_t sect = 0, level = 0;
    auto wire() { return std::tie(userId, name, sect, level); }
};

/** Reply 2910: a page of those whose homes the player may plunder. */
struct CPlunderFamily {
    int32_t total = 0, pageCount = 0, pageIndex = 0;
    std::vector<PlunderTarget> targets;
    auto wire() { return std::tie(total, pageCount, pageIndex, targets); }
};

struct HomeEventLine {
    std::string text;
    auto wire() { return std::tie(text); }
};

/** Reply 2902: a page of the events of one type. */
struct CFamilySysData {
    int32_t total = 0, pageCount = 0, pageIndex = 0;
    int32_t type = 0;
    std::vector<HomeEventLine> events;
    auto wire() { return std::tie(total, pageCount, pageIndex, type, events); }
};

// --- The market

/** The materials are those of the sects, 1 to 4. A filter has one number more. */
constexpr int MaterialCount = 4, AnyMaterial = 5;

struct MaterialSaleDetail {
    std::string seller, id;
    int32_t offered = 0, offeredAmount = 0, asked = 0, askedAmount = 0;
    auto wire() { return std::tie(seller, id, offered, offeredAmount, asked, askedAmount); }
};

/** Reply 2914: a page of the consignments. */
struct MaterialSaleData {
    int32_t total = 0, pageCount = 0, pageIndex = 0;
    std::vector<MaterialSaleDetail> consignments;
    auto wire() { return std::tie(total, pageCount, pageIndex, consignments); }
};

// --- The warehouse

struct HwareHouseList {
    static constexpr int16_t HomePill = 30; // as `kind`

    std::string itemId; // a decimal number
    std::string name;
    int32_t count = 0;
    int32_t goodsTypeId = 0; // also its picture
    int16_t kind = 0;
    auto wire() { return std::tie(itemId, name, count, goodsTypeId, kind); }
};

/** Reply 2916: a page of the home's store. */
struct HwareHouseData {
    int16_t unread1 = 0, unread2 = 0;
    int16_t openSlots = 0; // on this page
    int32_t total = 0, pageCount = 0, pageIndex = 0;
    std::vector<HwareHouseList> items;
    auto wire() { return std::tie(unread1, unread2, openSlots, total, pageCount, pageIndex, items); }
};
