#pragma once

#include "core/net/wire.h"

struct CHeroGuid {
    int32_t resonanceId = 0;
    auto wire() { return std::tie(resonanceId); }
};

/** What a hero's card shows besides its kind, and what its tips button tells. Most replies that describe a
 *  hero carry it in one piece and in this order (1103, 1107, 2001, 2906, 5400); readers of the others fill
 *  it in. */
struct CardValues {
    std::vector<CHeroGuid> resonances;
    int16_t evolutionLv = 0;
    std::string starText; // a decimal number; each half of it is a star
    int32_t hp = 0;
    int32_t qualityLv = 0; // the badge's picture; 0: none
    int32_t proficiency = 0;
    int16_t heroLv = 0;
    auto wire() { return std::tie(resonances, evolutionLv, starText, hp, qualityLv, proficiency, heroLv); }
};
