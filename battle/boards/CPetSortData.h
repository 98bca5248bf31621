#pragma once

#include "core/net/wire.h"

/** The leaderboards, as request 8010 names them. */
namespace BoardType {
enum Type { Levels = 1, Heroes, Tower, Fame };
}

struct CPetSortDetail {
    int32_t keptInt1 = 0;
    std::string name;
    int32_t keptInt2 = 0, keptInt3 = 0;
    std::string owner;    // of a hero
    int32_t portrait = 0; // 0: none of their own
    int32_t place = 0;
    std::string value, previousValue;
    int32_t rank = 0, previousRank = 0;
    auto wire() {
        return std::tie(keptInt1, name, keptInt2, keptInt3, owner, portrait, place, value, previousValue,
                        rank, previousRank);
    }
};

/** A page of a leaderboard: reply 8010. */
struct CPetSortData {
    int32_t keptInt1 = 0, pageCount = 0, keptInt2 = 0;
    std::vector<CPetSortDetail> rows;
    auto wire() { return std::tie(keptInt1, pageCount, keptInt2, rows); }
};
