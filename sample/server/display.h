#pragma once

#include "core/data/SpeakerInfoData.h"
#include "sample/world/clock.h"

namespace sample {

/** How often a player has bought stamina today. */
struct StaminaPurchases {
    int count = 0;
    int day = today();
};

/** What has been shouted to everybody, the oldest first. */
struct News {
    std::vector<SpeakerSysData> all = {
        {"", "朱掌柜", "集雅街新到一批好纸，先到先得。", 1},
        {"", "铁匠老周", "炉火正旺，要打兵器的赶早。", 1},
        {"", "小山茶", "有人一起去听竹林吗？", 2},
    };
};

} // namespace sample
