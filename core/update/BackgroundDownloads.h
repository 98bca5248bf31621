#pragma once

#include "core/update/CCDownloadFilesDelegate.h"

#include <deque>
#include <map>
#include <optional>

/** The session's queue of files that `RVersionData` lacks. Once the player has agreed, they come one by one
 *  while the game goes on. A file that fails is left for the next check. */
class BackgroundDownloads : public CCDownloadFilesDelegate {
public:
    ~BackgroundDownloads() override;

    void setIsDownLoadOpen(bool open);
    bool getIsDownLoadOpen() const { return isOpen; }
    bool isDownLoading() const { return running.has_value(); }

    /** Whether the file is still to come. If so, it is in the queue afterwards. */
    bool isNeedDownLoad(const std::string& name);
    void startDownLoad(int id, const std::string& name);
    /** A download has ended; without a file it has failed. The next one starts. */
    void clearDownloadByJobID(int jobId, const std::string& file);
    /** Switches off and empties the queue. What has come so far is on record. */
    void stopDownLoads();

    void downloadStatus(int jobId, const std::string& path, _DL_Status status) override;

protected:
    /** Where files have been found, until an update changes it. */
    std::map<std::string, std::string> fullNames;

private:
    struct Job {
        int id;
        std::string name;
    };
    void startNext();
    void writeRecord();

    std::deque<Job> queue; // with the one that runs
    std::optional<Job> running;
    engine::Weak<class CCDownloadFiles> downloader;
    int unrecorded = 0; // files that have come since the record was written
    bool isOpen = false;
};
