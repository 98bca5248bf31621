/*
 * Works through a queue of missing files, one download at a time. isNeedDownLoad adds a file,
 * startNext hands the front one to the shared downloader, and downloadStatus passes the outcome on
 * as a notice. The job counts as running until clearDownloadByJobID is called with its id, which
 * updates the version record and starts the next.
 */
#include "core/update/BackgroundDownloads.h"

#include "core/findBy.h"
#include "core/net/downloadNotices.h"
#include "core/update/CCDownloadFiles.h"
#include "core/update/RVersionData.h"
#include "engine/Files.h"

constexpr int FilesPerRecord = 10;

// The pointer leads into the record's map and holds only until that entry is erased.
static RVersionDetail* recordOf(const std::string& name) {
    auto& files = RVersionData::instance()->files;
    const auto found = files.find(name);
    return found == files.end() ? nullptr : &found->second;
}

BackgroundDownloads::~BackgroundDownloads() {
    if (downloader) downloader->stopThread();
}

void BackgroundDownloads::setIsDownLoadOpen(bool open) {
    isOpen = open;
    startNext();
}

bool BackgroundDownloads::isNeedDownLoad(const std::string& name) {
    const RVersionDetail* file = recordOf(name);
    if (!file || file->downloaded) return false;
    // The running job is still in the queue, so asking for its file again doesn't add it twice.
    if (!findBy(queue, &Job::name, name)) queue.push_back({file->id, name});
    startNext();
    return true;
}

void BackgroundDownloads::startNext() {
    if (isOpen && !running && !queue.empty()) startDownLoad(queue.front().id, queue.front().name);
}

void BackgroundDownloads::startDownLoad(int id, const std::string& name) {
    // Set before the record is looked up, so that clearDownloadByJobID also accepts the failure
    // reported below.
    running = Job{id, name};
    const RVersionData& record = *RVersionData::instance();
    const RVersionDetail* file = recordOf(name);
    if (!file) return downloadStatus(id, name, _DL_Status::failed);
    downloader = CCDownloadFiles::Instance();
    downloader->setDelegate(this);
    downloader->detachNewThreadForDownloadFileViaHttp(
        id, resourceUrl(record.baseUrl, name), engine::Files::instance().writableFolder() + name, file->size);
}

void BackgroundDownloads::downloadStatus(int jobId, const std::string& path, _DL_Status status) {
    if (status == _DL_Status::finished)
        postDownloadEnded(jobId, path);
    else
        postDownloadFailed(jobId, int(status));
}

void BackgroundDownloads::clearDownloadByJobID(int jobId, const std::string& file) {
    // Ignores an outcome that comes after stopDownLoads or belongs to another job.
    if (!running || running->id != jobId) return;
    const std::string name = std::exchange(running, {})->name;
    if (RVersionDetail* detail = recordOf(name); detail && !file.empty()) {
        detail->downloaded = true;
        fullNames.erase(name);
        ++unrecorded;
    }
    // The ended job is still queued here, so fewer than two means that none is left. The record is
    // thus written after every ten files and at the end of the queue.
    if (unrecorded >= FilesPerRecord || queue.size() < 2) writeRecord();
    std::erase_if(queue, [&](const Job& job) { return job.name == name; });
    startNext();
}

void BackgroundDownloads::stopDownLoads() {
    if (downloader) downloader->stopThread();
    writeRecord();
    isOpen = false;
    running.reset();
    queue.clear();
    fullNames.clear();
}

void BackgroundDownloads::writeRecord() {
    // Resets the count in the same step, and spares the write when nothing new has come.
    if (std::exchange(unrecorded, 0) > 0) RVersionData::instance()->write();
}
