#pragma once

#include "core/net/wire.h"

/** Reply 1204 */
struct TalkBattle {
    std::string battleId; // empty: there is none
    auto wire() { return std::tie(battleId); }
};
