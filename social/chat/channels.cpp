/*
 * Keeps the choice of channels in two forms, as ids in HistoryData and as the text that a poll
 * sends. listenTo writes both. The text starts empty, so beginListening has to come before the
 * first poll.
 */
#include "social/chat/channels.h"

#include "core/data/HistoryData.h"
#include "core/findBy.h"

namespace {
struct PolledChannels : DataStore<PolledChannels> {
    std::string text;
};
} // namespace

const CChatCfgDetail* channelRow(int channelId) {
    return findBy(CChatCfgInfo::instance()->channels, &CChatCfgDetail::channelId, channelId);
}

std::vector<CChatCfgDetail> shownChannels() {
    std::vector<CChatCfgDetail> channels = CChatCfgInfo::instance()->channels;
    std::erase_if(channels, [](const CChatCfgDetail& channel) { return !channel.channelShown; });
    return channels;
}

void beginListening() {
    std::vector<int32_t> ticked = HistoryData::instance()->chatChannels;
    // The full list is stored as well, so the settings then show these channels as ticked.
    if (ticked.empty())
        for (const CChatCfgDetail& channel : shownChannels()) ticked.push_back(channel.channelId);
    listenTo(std::move(ticked));
}

void listenTo(std::vector<int32_t> ticked) {
    std::string text;
    for (int id : ticked) text += (text.empty() ? "" : ",") + std::to_string(id);
    // With none ticked, the text stays but the stored choice becomes empty, so the next
    // beginListening ticks all shown channels.
    if (!ticked.empty()) PolledChannels::instance()->text = text;
    HistoryData::instance()->chatChannels = std::move(ticked);
}

const std::string& polledChannels() { return PolledChannels::instance()->text; }
