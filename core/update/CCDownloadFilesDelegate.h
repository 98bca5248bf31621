#pragma once

#include "engine/Object.h"

#include <string>

enum class _DL_Status { finished = 0, failed = 2 };

/** Hears, on the main thread, how a download goes. */
struct CCDownloadFilesDelegate : virtual engine::Trackable {
    /** In bytes; `total` is 0 while the server hasn't told it. */
    virtual void downloadingProgress(int jobId, const std::string& path, double total, double now) {}
    /** The downloader is free again, and may be deleted. */
    virtual void downloadStatus(int jobId, const std::string& path, _DL_Status status) {}
};
