#pragma once

#include "core/game.h"

/** How a server stands, as its row tells it. */
struct ServerStatus {
    const char* key;
    Color color;
};

/** By the number in the list; a server with any other is new. */
inline ServerStatus serverStatus(size_t status) {
    constexpr ServerStatus Statuses[] = {{"FWQ_ZT2", {120, 120, 120}},
                                         {"FWQ_ZT3", {125, 125, 125}},
                                         {"FWQ_ZT4", {1, 254, 1}},
                                         {"FWQ_ZT5", {254, 254, 1}},
                                         {"FWQ_ZT6", {254, 1, 1}}};
    return status < std::size(Statuses) ? Statuses[status] : ServerStatus{"FWQ_ZT1", {0, 255, 0}};
}
