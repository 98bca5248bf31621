#pragma once

#include "core/net/wire.h"

/** What is sold in the gold market, as its requests name it. */
enum class Money { Premium, Gold };

struct CGoldTradeDetail {
    int32_t spare = 0;
    int32_t premium = 0;
    int32_t averageGold = 0; // what so much has cost today
    auto wire() { return std::tie(spare, premium, averageGold); }
};

/** Reply 1504: the sums in which the premium currency is traded. */
struct CGoldTradeData {
    std::vector<CGoldTradeDetail> batches;
    auto wire() { return std::tie(batches); }
};

struct CGoldInfoDetail {
    std::string guid, name;
    int32_t pictureId = 0;
    int32_t amount = 0;
    int32_t price = 0; // in the other currency
    auto wire() { return std::tie(guid, name, pictureId, amount, price); }
};

struct CGoldFilter {
    int32_t premium = 0;
    auto wire() { return std::tie(premium); }
};

/** Reply 1501: a page of the offers of one currency. */
struct CGoldInfoData {
    int32_t spare = 0;
    int32_t pageCount = 0, pageIndex = 0;
    std::vector<CGoldInfoDetail> offers;
    std::vector<CGoldFilter> filters; // the first lets all through
    auto wire() { return std::tie(spare, pageCount, pageIndex, offers, filters); }
};
