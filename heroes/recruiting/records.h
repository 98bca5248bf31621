#pragma once

#include "core/net/wire.h"

// --- The hero hall

/** Which hall a request or a tab means. */
enum HallType : int16_t { RegularHall, EventHall };

struct CRecuitHeroCardInfo {
    int32_t goodsId = 0;
    auto wire() { return std::tie(goodsId); }
};
using CRecuitEnterInfo = CRecuitHeroCardInfo;

/** Reply 3700: what can be summoned now. */
struct CRecuitEnterData {
    int16_t state = RegularHall; // or an event runs
    std::string eventText;
    int32_t refreshSeconds = 0; // of the regular hall
    int32_t premium = 0;
    std::vector<CRecuitEnterInfo> cards;
    auto wire() { return std::tie(state, eventText, refreshSeconds, premium, cards); }
};

/** A sacrifice. */
struct CRecuitGoodInfo {
    enum : int16_t { Gold = 1, Premium, Item }; // any other counts as gold
    int32_t sacrificeId = 0;
    int16_t kind = Gold;
    int32_t goodsId = 0; // of an item
    int32_t amount = 0;
    auto wire() { return std::tie(sacrificeId, kind, goodsId, amount); }
};

/** Reply 3701: one of the two halls. */
struct CRecuitMainData {
    int32_t seconds = 0; // until the regular hall refreshes, or until the event ends
    int32_t premium = 0;
    int32_t refreshCost = 0;
    std::vector<CRecuitHeroCardInfo> cards;
    std::vector<CRecuitGoodInfo> sacrifices;
    auto wire() { return std::tie(seconds, premium, refreshCost, cards, sacrifices); }
};

/** Reply 3702. A refusal may offer the sacrifice that is missing. */
struct SummonResult {
    enum : uint8_t { Refused, Granted };
    uint8_t status = Refused;
    std::string message;
    int32_t cardId = 0;  // the goods that were granted
    int32_t goodsId = 0; // 0: no offer
    int32_t unitPrice = 0;
    uint8_t priceType = 0;
    int32_t buyId = 0; // for request 3004
    auto wire() { return std::tie(status, message, cardId, goodsId, unitPrice, priceType, buyId); }
};

// --- The hero city

/** A kind of recruiting. */
struct CheroCityInfo {
    int32_t kindId = 0;
    std::string name;
    std::array<int32_t, 3> gifts{}; // goods; 0: none
    int32_t freeSeconds = 0;        // until the next free try
    int32_t price = 0;
    std::string note;
    int16_t timesLeft = 0, timesTotal = 0;
    int32_t pictureId = 0;
    auto wire() {
        return std::tie(kindId, name, gifts, freeSeconds, price, note, timesLeft, timesTotal, pictureId);
    }
};

/** Reply 5800. */
struct CHeroCityData {
    std::vector<CheroCityInfo> kinds;
    auto wire() { return std::tie(kinds); }
};

/** Reply 5801. */
struct RecruitResult {
    enum : uint8_t { Question, Recruited };
    uint8_t status = Question;
    uint8_t stage = 0; // anything but 1 makes it a refusal
    std::string message;
    int32_t lookId = 0, quality = 0; // the hero's portrait and card level
    auto wire() { return std::tie(status, stage, message, lookId, quality); }
};

struct TalentRange {
    int32_t least = 0, most = 0;
    auto wire() { return std::tie(least, most); }
};

/** A kind of hero whose cards the player holds. */
struct CheroAttributeInfo {
    static constexpr int CardsForAHero = 3;
    int32_t templateId = 0;
    int16_t quality = 0;
    std::string name;
    int32_t lookId = 0;
    std::array<TalentRange, 6> talents{};
    int16_t cardsHeld = 0;
    int32_t cardItemId = 0; // one of these cards, in the bag
    auto wire() { return std::tie(templateId, quality, name, lookId, talents, cardsHeld, cardItemId); }
};

/** Reply 5802: what a building can make. */
struct CheroAttributeData {
    std::vector<CheroAttributeInfo> templates;
    int32_t skillId = 0;
    auto wire() { return std::tie(templates, skillId); }
};

/** Reply 2002 as the hero city reads it: unlike the bag, it goes by the second byte. */
struct CityCardResult {
    uint8_t unused = 0;
    uint8_t status = 0;
    std::string message;
    auto wire() { return std::tie(unused, status, message); }
};
