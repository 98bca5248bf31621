#pragma once

#include "core/net/wire.h"

/** Reply 1203: the player has turned to an NPC about a task, perhaps to hand it in. */
struct TaskTalk {
    int32_t talkId = 0; // the line of table 9015 that the talk begins with; 0: none
    std::string message;
    auto wire() { return std::tie(talkId, message); }
};
