#pragma once

#include "core/data/CChatMsgInfo.h"
#include "core/data/SpeakerInfoData.h"

#include <set>

namespace sample {

/** `worldPart<ChatLog>()`: all that has been said and shouted, in every session. An index counts how much of
 *  it a client has heard. */
struct ChatLog {
    struct Line {
        CChatMsgDetail message;
        int receiverId = 0; // 0: the whole channel
    };
    std::vector<Line> lines;
    std::vector<SpeakerSysData> shouts;
    std::set<std::pair<int, int>> answered; // which of the people has answered which player

    void begin();
    void say(int senderId, int channel, const std::string& markup, int receiverId = 0);
};

} // namespace sample
