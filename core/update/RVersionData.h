#pragma once

#include "core/net/DataStore.h"
#include "core/update/ResourceList.h"

#include <map>

struct RVersionDetail : ResourceFile {
    int32_t id = 0; // its place in the server's list
    bool downloaded = false;
    bool stale = false; // in the record, and not yet seen in the server's list
    int16_t extra = 0;

    void wire(auto& field) {
        uint8_t isThere = downloaded;
        field(name, size, version, isThere, extra);
        downloaded = isThere == 1;
    }
};

/** Which of the server's files this device has, and in which version. It is kept in "RVersionData.bin". */
struct RVersionData : DataStore<RVersionData> {
    std::string baseUrl;
    std::map<std::string, RVersionDetail> files;

    /** Without a whole record there are no files, as at the first check. */
    void read();
    void write() const;
    /** Takes over the server's list, and returns the files that are missing or have changed, in its order. */
    std::vector<RVersionDetail> compareWith(const ResourceList& list);
};
