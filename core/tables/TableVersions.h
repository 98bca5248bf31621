#pragma once

#include "core/net/DataStore.h"

struct TableVersion {
    uint16_t tableId = 0, version = 0;
    auto wire() { return std::tie(tableId, version); }
};

struct TableVersions {
    uint8_t listVersion = 0; // a new one means that every table is new
    std::string text;
    std::vector<TableVersion> entries;
};

/** Reply 9000: the tables that the server has, in the order in which they are loaded. */
struct CVersiongCfgData : TableVersions, DataStore<CVersiongCfgData> {
    auto wire() { return std::tie(listVersion, text, entries); }
};

/** "ResConfig.bin": the tables that this client has. No header, and no tails. */
struct CLocalResConfigData : TableVersions, DataStore<CLocalResConfigData> {
    void wire(auto& field) { field(listVersion, text, untailed(entries)); }
};
