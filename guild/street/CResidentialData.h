#pragma once

#include "core/net/wire.h"

struct CResidentDetail {
    int32_t userId = 0;
    std::string name;
    std::array<int16_t, 3> unread1{};
    int32_t unread2 = 0;
    int32_t slot = 0; // where the house stands, 1 to 12
    auto wire() { return std::tie(userId, name, unread1, unread2, slot); }
};

/** Reply 5002: a page of the players who live on a map. */
struct CResidentialData {
    int32_t unread = 0;
    int32_t pageCount = 0;
    int32_t pageIndex = 0; // from 0
    std::vector<CResidentDetail> residents;
    auto wire() { return std::tie(unread, pageCount, pageIndex, residents); }
};
