#pragma once

#include "core/net/ByteArray.h"

/** One of the tables that describe the game's world: the server sends them, the client keeps them as files,
 * and their rows are in a data store each for every screen to read. */
struct ConfigTable {
    int id; // also the request's
    /** Says what it is while it loads. */
    const char* textKey;
    /** Without area number and ".bin". */
    const char* fileName;
    /** Fills the store from a reply, or from a file that holds one. A later page joins the ones before it.
     *  False when there are more pages. */
    bool (*read)(ByteArray& packet, int page);
    bool isPaged = false;
};

extern const std::vector<ConfigTable> configTables;
