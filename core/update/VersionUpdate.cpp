/*
 * Brings the device's files up to what the server offers, one download at a time. Filtering
 * compares the offered files with the saved ones and fills a queue; a download takes the queue's
 * first entry, and its status call either records the file and goes on to the next or breaks the
 * run off. The downloader's existence is what counts as a run under way, so it lives from the
 * first download until the queue is empty, a file fails or the server's items are cleared. The
 * versions reached are written to the disk at each of those ends.
 */
#include "core/update/VersionUpdate.h"

#include "core/files/SavedFile.h"
#include "core/net/Transfer.h"
#include "core/net/downloadNotices.h"
#include "core/update/CCDownloadFiles.h"
#include "core/update/ResourceList.h"

#include <filesystem>

constexpr const char* VersionFile = "version.bin";

namespace {
struct FileVersion {
    std::string name;
    float version = 0;
    void wire(auto& field) { field(narrow(name), version); }
};
struct LocalVersions {
    float version = 0;
    std::vector<FileVersion> files;
    void wire(auto& field) { field(version, untailed<int32_t>(files)); }
};
} // namespace

VersionUpdate::VersionUpdate() {
    Transfer::startLibrary(); // this may be a static object with a download under way
}

// Placed here because the owning pointer can delete a `CCDownloadFiles` only where that type is
// complete.
VersionUpdate::~VersionUpdate() = default;

// --- What the server offers

void VersionUpdate::setNetVersionItem(const std::string& name, float version, std::optional<int64_t> size) {
    if (isResourceName(name) && size.value_or(0) >= 0) netItems[name] = {version, size};
}

void VersionUpdate::clearNetVersionItems() {
    if (isDownloading()) clearWhenDownloadingFailed();
    netItems.clear();
    queue.clear();
    downloadingCount = 0;
}

// --- What this device has

void VersionUpdate::setLocalVersion(float version) {
    localVersion = version;
    writeLocalVersionConfigureFile();
}

bool VersionUpdate::readLocalVersionConfigureFile() {
    localItems.clear();
    const auto saved = load<LocalVersions>(VersionFile);
    if (!saved) return false;
    localVersion = saved->version;
    for (const auto& [name, version] : saved->files)
        if (isResourceName(name)) localItems[name] = version;
    return true;
}

void VersionUpdate::writeLocalVersionConfigureFile() const {
    LocalVersions saved{localVersion};
    for (const auto& [name, version] : localItems) saved.files.push_back({name, version});
    save(VersionFile, saved);
}

// --- The update

void VersionUpdate::filterVersion() {
    // Reading the file now would lose the versions of files that came in this run, as they are not
    // yet saved.
    if (isDownloading()) return;
    if (needInitVersion()) writeLocalVersionConfigureFile();
    queue.clear();
    hasFailed = false;
    for (const auto& [name, item] : netItems) {
        const auto local = localItems.find(name);
        const bool isNewer = local == localItems.end() || local->second < item.version;
        // With 1.0 here and 1.2 on the server, a file at 1.1 is queued if offered at 1.2 and left
        // out if offered at 1.1. With equal overall versions nothing is queued, not even a missing
        // file.
        if (netVersion > localVersion && isNewer) queue[name] = item;
    }
    downloadingCount = int(queue.size());
}

void VersionUpdate::executeUpdaing() {
    if (!isDownloading() && !queue.empty()) downloadFirst();
}

void VersionUpdate::downloadFirst() {
    if (!downloader) downloader = std::make_unique<CCDownloadFiles>();
    const auto& [name, item] = *queue.begin();
    downloader->setDelegate(this);
    downloader->detachNewThreadForDownloadFileViaHttp(++jobCounter, resourceUrl(httpPath, name),
                                                      engine::Files::instance().writableFolder() + name,
                                                      item.size);
}

void VersionUpdate::executeNextUpdate() {
    if (queue.empty()) return;
    const auto finished = queue.extract(queue.begin());
    localItems[finished.key()] = finished.mapped().version;
    if (!queue.empty()) return downloadFirst();
    // If a file of this queue failed earlier, the old version stays, so that a later filter still
    // queues that file.
    setLocalVersion(hasFailed ? localVersion : netVersion);
    clearDownloadingFileHandle();
}

void VersionUpdate::clearWhenDownloadingFailed() {
    clearDownloadingFileHandle();
    writeLocalVersionConfigureFile();
}

void VersionUpdate::clearDownloadingFileHandle() { downloader.reset(); }

void VersionUpdate::downloadingProgress(int jobId, const std::string& path, double total, double now) {
    postDownloadProgress(jobId, std::filesystem::path(path).filename(), now, total);
}

void VersionUpdate::downloadStatus(int, const std::string&, _DL_Status status) {
    if (status == _DL_Status::finished) return executeNextUpdate();
    hasFailed = true;
    if (!queue.empty()) queue.erase(queue.begin());
    clearWhenDownloadingFailed();
}
