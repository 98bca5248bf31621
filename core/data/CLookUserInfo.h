#pragma once

#include "core/net/DataStore.h"

struct CLookEquipDetail {
    std::string text1, text2;
    int32_t value1 = 0, value2 = 0;
    auto wire() { return std::tie(text1, text2, value1, value2); }
};

struct CLookPetDetail {
    std::string text1, text2;
    int16_t value1 = 0;
    int32_t value2 = 0;
    auto wire() { return std::tie(text1, text2, value1, value2); }
};

/** Reply 1008: somebody met in the world. No screen shows the numbered values and the two lists. */
struct CLookUserInfo : DataStore<CLookUserInfo> {
    int32_t userId = 0;
    std::string name;
    int32_t portrait = 0; // a picture
    int32_t value4 = 0;
    int16_t value5 = 0;
    int16_t level = 0;
    int32_t value7 = 0, value8 = 0;
    int16_t value9 = 0, value10 = 0;
    int32_t value11 = 0;
    std::string text12;
    int32_t value13 = 0;
    std::string text14;
    int32_t value15 = 0;
    std::vector<CLookEquipDetail> equipment;
    std::vector<CLookPetDetail> pets;
    uint8_t hasHome = 0; // 1: it can be visited
    auto wire() {
        return std::tie(userId, name, portrait, value4, value5, level, value7, value8, value9, value10,
                        value11, text12, value13, text14, value15, equipment, pets, hasHome);
    }
};
