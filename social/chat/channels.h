#pragma once

#include "core/tables/InterfaceTables.h"

/** The chat's channels, and which of them the player listens to. Strip and window share this choice. */

constexpr int PrivateChannel = 1, AnnouncementChannel = 4;

/** Null where the table has none. */
const CChatCfgDetail* channelRow(int channelId);
/** Those that the player can choose, in the table's order. */
std::vector<CChatCfgDetail> shownChannels();

/** For a view that is being built: a player who has ticked none hears all. */
void beginListening();
/** With none ticked the poll keeps the channels that it had. */
void listenTo(std::vector<int32_t> ticked);
/** As a poll names them: "1,3,2". */
const std::string& polledChannels();
