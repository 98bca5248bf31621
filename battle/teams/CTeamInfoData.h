#pragma once

#include "core/net/wire.h"

/** A member of a listed team. The list only counts them. */
struct CTemaMemberData {
    int32_t userId = 0;
    std::string name;
    int32_t unread1 = 0;
    int16_t unread2 = 0;
    int32_t unread3 = 0;
    uint8_t unread4 = 0;
    auto wire() { return std::tie(userId, name, unread1, unread2, unread3, unread4); }
};

struct CTeamInfoDetail {
    int32_t teamId = 0;
    std::string name;
    int32_t unread = 0;
    std::string lineA, lineB, lineC; // markup: under the name, under the count, at the right
    std::vector<CTemaMemberData> members;
    auto wire() { return std::tie(teamId, name, unread, lineA, lineB, lineC, members); }
};

/** Reply 8703: a page of the teams that look for members. */
struct CTeamInfoData {
    int32_t unread1 = 0;
    int32_t pageCount = 0;
    int32_t unread2 = 0;
    std::vector<CTeamInfoDetail> teams;
    auto wire() { return std::tie(unread1, pageCount, unread2, teams); }
};
