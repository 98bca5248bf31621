#pragma once

#include "core/net/wire.h"

#include <array>

// --- The souls of a hero and of the bag

struct CSoulGoodsDetail {
    int32_t soulId = 0;
    int32_t goodsId = 0;
    int32_t pictureId = 0; // 0: it has none
    std::string name;
    int16_t level = 0;
    int32_t slot = 0; // from 1, while it is worn
    auto wire() { return std::tie(soulId, goodsId, pictureId, name, level, slot); }
};
using CSoulEquipDetail = CSoulGoodsDetail;

/** Reply 2101: a page of the soul bag, and all that one hero wears. */
struct CSoulSysData {
    int32_t listHead1 = 0;
    int32_t pageCount = 0;
    int32_t listHead3 = 0;
    std::vector<CSoulGoodsDetail> bag;
    std::vector<CSoulEquipDetail> worn;
    auto wire() { return std::tie(listHead1, pageCount, listHead3, bag, worn); }
};

/** Reply 2102 */
struct WearResult {
    int16_t status = 0;
    std::string message;
    auto wire() { return std::tie(status, message); }
};

// --- One soul

struct CAttriTipsInfo {
    enum Kind : int16_t { Attribute = 2, Extra = 3 }; // only extra lines can be locked and refined
    int32_t lineId = 0;
    uint8_t isLocked = 0;
    int16_t kind = 0;
    int16_t attribute = 0; // for `getSmallAttr`
    int32_t value = 0;
    int32_t grade = 0; // its colour
    int16_t isPercent = 0;
    int32_t minimum = 0, maximum = 0; // of what refining can bring
    auto wire() {
        return std::tie(lineId, isLocked, kind, attribute, value, grade, isPercent, minimum, maximum);
    }
};

/** Reply 2107 */
struct CAttriTipsData {
    int32_t soulId = 0;
    std::string name;
    int32_t quality = 0, level = 0;
    std::array<int32_t, 10> attributes{}; // as `goodsAttributes`, in hundredths of a percent
    int32_t spareA = 0, pictureId = 0, spareB = 0;
    std::string refineCost; // with markup
    std::vector<CAttriTipsInfo> lines;
    int16_t spareC = 0;
    auto wire() {
        return std::tie(soulId, name, quality, level, attributes, spareA, pictureId, spareB, refineCost,
                        lines, spareC);
    }
};

/** Reply 2106 */
struct RefineResult {
    uint8_t status = 0;
    std::string message;
    uint8_t isDone = 0; // else the message is a question
    auto wire() { return std::tie(status, message, isDone); }
};

// --- Another player's souls

struct CLookOthSoulEquip {
    int32_t soulId = 0, pictureId = 0, slot = 0;
    auto wire() { return std::tie(soulId, pictureId, slot); }
};

struct CLookOthPetSoul {
    int32_t heroId = 0;
    std::string name;
    int32_t level = 0, spareA = 0, spareB = 0;
    std::vector<CLookOthSoulEquip> souls;
    auto wire() { return std::tie(heroId, name, level, spareA, spareB, souls); }
};

/** Reply 1602: the heroes of the one who looks, then those of the other player. */
struct CLookOthSoul {
    std::vector<CLookOthPetSoul> own, other;
    auto wire() { return std::tie(own, other); }
};

// --- The hunt

/** Reply 8601 */
struct HuntResult {
    uint8_t status = 0;
    std::string message;
    uint8_t spare = 0;
    int32_t godId = 0; // goods; 0: nobody has answered the prayer
    std::string godName;
    int32_t godValue = 0;

    void wire(auto& field) {
        field(status, message, spare, godId);
        if (status == 1 && godId != 0) field(godName, godValue);
    }
};

/** Reply 8602: the terms of the next hunt. */
struct HuntInfo {
    int32_t coolDown = 0;  // seconds
    uint8_t freeHunts = 0; // 0: it costs
    int32_t cost = 0;      // gold
    uint8_t offersFirstBatch = 0;
    int32_t spare = 0;
    uint8_t offersSecondBatch = 0;
    auto wire() { return std::tie(coolDown, freeHunts, cost, offersFirstBatch, spare, offersSecondBatch); }
};
