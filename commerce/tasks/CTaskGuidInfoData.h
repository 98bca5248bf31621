#pragma once

#include "core/net/wire.h"

struct CTaskGuidInfoDetail {
    enum State { Open, RewardWaits, RewardTaken, Unfinished };
    int32_t guideId = 0; // as in table 9045
    int32_t state = Open;
    auto wire() { return std::tie(guideId, state); }
};

/** Reply 3100: a page of the guided tasks in the hero handbook. */
struct CTaskGuidInfoData {
    int32_t keptInt = 0;
    int32_t pageCount = 0, pageIndex = 0;
    std::vector<CTaskGuidInfoDetail> tasks;
    auto wire() { return std::tie(keptInt, pageCount, pageIndex, tasks); }
};
