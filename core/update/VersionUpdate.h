#pragma once

#include "core/update/CCDownloadFilesDelegate.h"

#include <map>
#include <memory>
#include <optional>

class CCDownloadFiles;

/** The update of all resources as one version, kept in "version.bin": `filterVersion`, then `executeUpdaing`.
 *  It stops at the first failure, and the server's version becomes the local one only when every file has come.
 *  Its progress goes out as notices (core/net/downloadNotices.h).
 *
 *  The game tells it what the server offers, and goes no further: files come one by one through
 *  `BackgroundDownloads`, which is the place to mend a download. */
class VersionUpdate : public CCDownloadFilesDelegate {
public:
    VersionUpdate();
    ~VersionUpdate() override;

    // --- What the server offers
    void setHttpPath(const std::string& url) { httpPath = url; }
    void setNetVersion(float version) { netVersion = version; }
    void setNetVersionItem(const std::string& name, float version, std::optional<int64_t> size = {});
    /** Forgets the server's files, and breaks off their download. */
    void clearNetVersionItems();

    // --- What this device has
    void setLocalVersion(float version);
    float getLocalVersion() const { return localVersion; }
    /** Reads "version.bin"; true when there is no whole one. */
    bool needInitVersion() { return !readLocalVersionConfigureFile(); }
    bool readLocalVersionConfigureFile();
    void writeLocalVersionConfigureFile() const;

    // --- The update
    /** Queues the files that are missing or older, if the server's version is above the local one. */
    void filterVersion();
    /** How many those were. */
    int getDownloadingCount() const { return downloadingCount; }
    bool isDownloading() const { return downloader != nullptr; }
    void executeUpdaing();
    /** The first file of the queue has come. */
    void executeNextUpdate();
    void clearWhenDownloadingFailed();
    void clearDownloadingFileHandle();

    void downloadingProgress(int jobId, const std::string& path, double total, double now) override;
    void downloadStatus(int jobId, const std::string& path, _DL_Status status) override;

private:
    struct Item {
        float version;
        std::optional<int64_t> size;
    };
    void downloadFirst();

    std::string httpPath;
    float netVersion = 0, localVersion = 0;
    std::map<std::string, Item> netItems, queue;
    std::map<std::string, float> localItems;
    int jobCounter = 0, downloadingCount = 0;
    bool hasFailed = false; // since the queue was filled
    std::unique_ptr<CCDownloadFiles> downloader;
};
