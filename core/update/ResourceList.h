#pragma once

#include "core/net/wire.h"

struct ResourceFile {
    std::string name;
    int32_t size = 0;
    int32_t version = 0;
    auto wire() { return std::tie(name, size, version); }
};

/** Reply 21000: the files that the server offers beyond the app's own, and where they lie. */
struct ResourceList {
    int32_t version = 0;
    std::string baseUrl;
    std::vector<ResourceFile> files;
    void wire(auto& field) { field(version, baseUrl, counted<int32_t>(files)); }
};

/** Whether a download may be saved under this name: it stays in the writable folder, and overwrites nothing
 *  that the game keeps there. */
bool isResourceName(const std::string& name);
inline bool isDownloadable(const ResourceFile& file) { return file.size >= 0 && isResourceName(file.name); }

std::string resourceUrl(const std::string& baseUrl, const std::string& name);
