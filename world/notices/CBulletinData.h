#pragma once

#include "core/net/wire.h"

struct CBulletinDetail {
    std::string content; // with markup
    std::string title;
    auto wire() { return std::tie(content, title); }
};

/** Reply 5009: the notices of the game. */
struct CBulletinData {
    std::vector<CBulletinDetail> notices;
    auto wire() { return std::tie(notices); }
};
