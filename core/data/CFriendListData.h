#pragma once

#include "core/net/DataStore.h"

struct CFriendDetailData {
    int32_t friendValue1 = 0;
    int32_t friendliness = 0; // grows when friends do something together
    int32_t portrait = 0;     // a picture
    int32_t level = 0;
    std::string name;
    int32_t friendValue2 = 0;
    int32_t userId = 0;
    auto wire() { return std::tie(friendValue1, friendliness, portrait, level, name, friendValue2, userId); }
};

/** Reply 4001: a page of the friends, or of the blacklist. */
struct CFriendListData : DataStore<CFriendListData> {
    int32_t friendValue = 0;
    int32_t pageCount = 0;
    int32_t pageIndex = 0; // from 0
    std::vector<CFriendDetailData> friends;
    auto wire() { return std::tie(friendValue, pageCount, pageIndex, friends); }
};
