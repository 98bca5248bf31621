#pragma once

#include "core/data/GoodsNumbers.h"
#include "core/net/DataStore.h"

struct CFightGhostDes {
    std::string text;
    auto wire() { return std::tie(text); }
};

/** What an inlay gives from a certain progress on. */
struct CFightGhostLv {
    int16_t level = 0; // reached when `inlayCount` is no smaller
    std::vector<CFightGhostDes> lines;
    auto wire() { return std::tie(level, lines); }
};

/** A line of a soul. */
struct CGoodsAttriTipsInfo {
    enum : int16_t { Attribute = 2, Extra = 3 };
    int16_t tipKind = 0;
    int16_t SmallAttr = 0; // 1 to 21
    int32_t value = 0;
    int32_t grade = 0;     // its colour, 0 to 5
    int16_t isPercent = 0; // then the value is in hundredths
    auto wire() { return std::tie(tipKind, SmallAttr, value, grade, isPercent); }
};

/** Reply 2011: all about one piece or stack that somebody owns. It has no status. */
struct CGoodsDetailInfo : DataStore<CGoodsDetailInfo>, GoodsNumbers {
    int32_t ItemID = 0;
    int32_t bindState = 0; // not 0: bound
    int32_t progress = 0;  // a soul's experience; the uses that a hero card has left
    std::string name;
    std::string description;
    int32_t effectValue = 0; // how much an item gives; the stars on the card
    int32_t pictureId = 0;
    int32_t goodsTypeId = 0;          // its row in the table of goods
    int32_t remainSeconds = 0;        // above 0: it vanishes then
    int32_t FS_Exp = 0, fsExpMax = 0; // the bar on the card

    int32_t inlayGoodsId = 0; // 0: nothing is inlaid
    int16_t inlayCount = 0, inlayMax = 0;
    std::string inlayName;
    std::vector<CFightGhostLv> inlayLevels;

    std::vector<CGoodsAttriTipsInfo> attrTips; // only a soul's reply need have them

    void wire(auto& field) {
        field(ItemID, bindState, progress, name, numbers(), description);
        field(effectValue, pictureId, goodsTypeId, remainSeconds, FS_Exp, fsExpMax, inlayGoodsId);
        if (inlayGoodsId != 0) field(inlayCount, inlayMax, inlayName, inlayLevels);
        field(attrTips);
    }
};
