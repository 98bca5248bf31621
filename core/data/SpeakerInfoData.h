#pragma once

#include "core/net/DataStore.h"

struct SpeakerSysData {
    std::string extra;
    std::string sender;
    std::string content;
    uint8_t type = 0; // 1 for the loudspeaker, all others for the chat
    auto wire() { return std::tie(extra, sender, content, type); }
};

/** Reply 9100: what players shout to everybody. */
struct SpeakerInfoData : DataStore<SpeakerInfoData> {
    int32_t index = 0; // goes out with the next request
    std::vector<SpeakerSysData> messages;
    int shownIndex = 0; // the next one that the chat shows
    auto wire() { return std::tie(index, messages); }

    /** What the loudspeaker shows, the latest first. */
    std::vector<SpeakerSysData> speakerList() const {
        std::vector<SpeakerSysData> list = of(true);
        std::ranges::reverse(list);
        return list;
    }
    /** What the chat shows. */
    std::vector<SpeakerSysData> otherList() const { return of(false); }

private:
    std::vector<SpeakerSysData> of(bool loudspeaker) const {
        std::vector<SpeakerSysData> list;
        for (const SpeakerSysData& message : messages)
            if ((message.type == 1) == loudspeaker) list.push_back(message);
        return list;
    }
};
