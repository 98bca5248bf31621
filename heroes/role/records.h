#pragma once

#include "core/net/wire.h"

#include <array>

struct CTitleInfoDetail {
    int32_t skillId = 0; // titles are rows of the table of skills
    uint8_t isWorn = 0;
    auto wire() { return std::tie(skillId, isWorn); }
};

/** Reply 2503: a page of the role's titles. */
struct CTitleInfoData {
    int32_t listHead = 0;
    int32_t pageIndex = 0, pageCount = 0;
    std::vector<CTitleInfoDetail> titles;
    auto wire() { return std::tie(listHead, pageIndex, pageCount, titles); }
};

/** Replies 1007 and 2502 */
struct RoleChanged {
    uint8_t status = 0; // 1: done
    auto wire() { return std::tie(status); }
};

/** Reply 1401: the role's rating. */
struct CScoreInfoData {
    std::array<int32_t, 6> scores{}; // by the Type of request 1402, less one
    int32_t total = 0;
    std::string verdict;
    std::array<int32_t, 3> furtherScores{}; // cultivation, culture, suits
    auto wire() { return std::tie(scores, total, verdict, furtherScores); }
};

struct CScoreRoleDetail {
    std::string name;
    int32_t icon = 0; // 0: none
    int32_t value = 0;
    auto wire() { return std::tie(name, icon, value); }
};

/** Reply 1402: what one of those scores is made of. */
struct CScoreRoleData {
    std::vector<CScoreRoleDetail> rows;
    auto wire() { return std::tie(rows); }
};

struct CScoreHeroInfo {
    int32_t categoryId = 0;
    int32_t recordStage = 0;
    int16_t subId = 0;
    int32_t score = 0;
    int32_t record = 0; // the best that anybody has at that stage
    int32_t unread = 0;
    std::string recordNote;
    auto wire() { return std::tie(categoryId, recordStage, subId, score, record, unread, recordNote); }
};

/** Reply 1403: a hero's rating, by the sub-items of the table of scores. */
struct CScoreHeroData {
    std::vector<CScoreHeroInfo> rows;
    auto wire() { return std::tie(rows); }
};
