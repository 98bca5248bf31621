#pragma once

#include "core/data/DataStore.h"

struct CTaskGuidInfoDetail {
    int32_t guideId = 0; // as in table 9045
    int32_t state = 0;   // 1 the reward waits, 2 it is taken, others: not done yet
    auto wire() { return std::tie(guideId, state); }
};

/** Reply 3100: a page of the guided tasks in the hero handbook. */
struct CTaskGuidInfoData : DataStore<CTaskGuidInfoData> {
    int32_t keptInt = 0;
    int32_t pageCount = 0, pageIndex = 0;
    std::vector<CTaskGuidInfoDetail> tasks;
    auto wire() { return std::tie(keptInt, pageCount, pageIndex, tasks); }
};
