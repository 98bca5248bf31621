#pragma once

#include "sample/world/clock.h"
#include "world/boss/CWBossData.h"

#include <map>

namespace sample {

/** A day's fight against the bosses of one table. The people of the sample world have begun it. */
struct BossFight {
    struct Attacker {
        int damage = 0;
        int64_t revival = 0; // when they may attack again
        int powerUps = 0;
    };
    int day = 0;
    std::vector<CWBossDetail> bosses;
    std::map<int, Attacker> attackers; // by user id
};

/** Today's; 0 is the world's and 1 the guilds'. */
BossFight& bossFight(int kind);

} // namespace sample
