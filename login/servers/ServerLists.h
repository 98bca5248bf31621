#pragma once

#include "core/net/DataStore.h"

/** What the central server tells about the game's servers. */

/** A server that the player can enter. Its URL takes the login. */
struct CServerInfo {
    std::string name, url;
    uint8_t status = 0; // 0 to 4: closed, maintenance, quiet, busy, crowded; others: new
    auto wire() { return std::tie(name, url, status); }
};

/** A group of servers. */
struct CServerAreaFor {
    int16_t id = 0;
    std::string name;
    auto wire() { return std::tie(id, name); }
};

/** Reply 21006: the areas that the game recommends, and all partitions. */
struct CServerAreaList : DataStore<CServerAreaList> {
    std::vector<CServerInfo> areas;
    std::vector<CServerAreaFor> partitions;
    auto wire() { return std::tie(areas, partitions); }
};

/** Reply 21005: the servers of a partition. */
struct CServerInfoList : DataStore<CServerInfoList> {
    std::vector<CServerInfo> servers;
    auto wire() { return std::tie(servers); }
};
