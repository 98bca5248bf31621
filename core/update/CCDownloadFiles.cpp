/*
 * Fetches a file over HTTP into a hidden neighbour and renames it once it is complete. The main
 * thread sets the job and starts a thread that runs fetch, which leaves its byte counts and final
 * status in atomics. A scheduled report reads these, tells the delegate of progress, and joins the
 * thread before it tells the end. downloadFile runs the same fetch on the caller's thread. A new
 * job first stops the one under way.
 */
#include "core/update/CCDownloadFiles.h"

#include "core/game.h"
#include "core/net/Transfer.h"

#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;

constexpr long ConnectTimeout = 20000;             // milliseconds
constexpr long LeastSpeed = 10, MostSlowTime = 20; // bytes a second, and seconds; a file may take any time
constexpr long MostRedirects = 20, HttpOk = 200;

CCDownloadFiles* CCDownloadFiles::Instance() {
    static CCDownloadFiles downloader;
    return &downloader;
}

CCDownloadFiles::CCDownloadFiles() { initCurl(); }
CCDownloadFiles::~CCDownloadFiles() { stopThread(); }

void CCDownloadFiles::initCurl() {
    if (!transfer) transfer = std::make_unique<Transfer>();
}

void CCDownloadFiles::cleanupCurl() {
    // The thread uses the transfer, so it must have ended before that is destroyed.
    stopThread();
    transfer.reset();
}

// --- The main thread

void CCDownloadFiles::detachNewThreadForDownloadFileViaHttp(int jobId, const std::string& url,
                                                            const std::string& path, Bytes size) {
    stopThread();
    job = {jobId, url, path, size};
    startThread();
}

// Runs before the thread exists. With the status already at Running, the first report can't take
// the outcome of an earlier job for this one's end.
void CCDownloadFiles::begin() {
    initCurl();
    received = total = reported = 0;
    isStopping = false;
    status = Running;
}

void CCDownloadFiles::startThread() {
    // A thread that has finished but isn't joined yet counts as running too; its end has to be
    // reported first.
    if (thread.joinable() || job.path.empty()) return;
    begin();
    thread = std::thread([this] { status = fetch(); });
    Director::instance().scheduler().schedule(this, &CCDownloadFiles::report, 0, [this](float) { report(); });
}

// After the join the thread is no longer joinable, which makes the next report unschedule itself
// without a word to the delegate.
void CCDownloadFiles::stopThread() {
    if (!thread.joinable()) return;
    isStopping = true;
    transfer->wake();
    thread.join();
    // Has to follow the join, since the last thing the thread does is to store the result of fetch
    // here.
    status = Stopped;
}

bool CCDownloadFiles::downloadFile(int jobId, const std::string& url, const std::string& path, Bytes size) {
    stopThread();
    job = {jobId, url, path, size};
    begin();
    status = fetch();
    return status != Failed;
}

void CCDownloadFiles::downloadFileViaHttp(int jobId, const std::string& url, const std::string& path,
                                          Bytes size) {
    downloadFile(jobId, url, path, size);
    reportEnd();
}

void CCDownloadFiles::report() {
    if (!thread.joinable())
        return Director::instance().scheduler().unschedule(this, &CCDownloadFiles::report);
    // The thread stores its status after its last bytes, so once an end is seen here, the count
    // read next is final. If that count is new, this call tells only the progress, and the end
    // waits for the next one.
    const bool hasEnded = status != Running; // first, so that the last bytes are told before the end
    if (const int64_t now = received; now != reported) {
        reported = now;
        if (delegate) delegate->downloadingProgress(job.id, job.path, double(total), double(now));
    } else if (hasEnded) {
        // Joined first, so that the delegate can start another download from within
        // downloadStatus.
        thread.join();
        reportEnd();
    }
}

// Stopped is also what fetch returns for a whole file, hence it is told as finished.
void CCDownloadFiles::reportEnd() {
    const Job ended = job; // the delegate may start the next one
    if (status == Failed) log("Can't download " + ended.path);
    if (delegate)
        delegate->downloadStatus(ended.id, ended.path,
                                 status == Failed ? _DL_Status::failed : _DL_Status::finished);
}

// --- The download's thread

CCDownloadFiles::Status CCDownloadFiles::fetch() {
    // "a/b.png" is written as "a/.b.png". Being in the same folder, it can take the old file's
    // place by a mere rename, and until then the old one stays untouched.
    fs::path unfinished = job.path;
    unfinished.replace_filename("." + unfinished.filename().string()); // no resource has such a name
    std::ofstream file(unfinished, std::ios::binary);
    const bool isWhole = file && receive(file);
    // Closing writes out what is still buffered and may fail, so the stream is tested again before
    // the rename.
    file.close();
    std::error_code error;
    if (isWhole && file) fs::rename(unfinished, job.path, error);
    if (isWhole && file && !error) return Stopped;
    fs::remove(unfinished, error);
    return Failed;
}

bool CCDownloadFiles::receive(std::ostream& file) {
    CURL* handle = transfer->prepare(job.url, ConnectTimeout);
    if (!handle) return false;
    auto take = [&](const char* data, size_t count) {
        // Refuses bytes beyond the expected size: with 96 of 100 received, a block of 8 is turned
        // down. The callback then returns 0, which makes curl break off.
        if (job.size && received + int64_t(count) > *job.size) return false;
        curl_off_t announced = 0;
        curl_easy_getinfo(handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &announced);
        // curl gives -1 for an unknown length, which becomes 0. The total is stored before
        // `received`, so a report that sees new bytes finds it set.
        total = std::max<int64_t>(announced, 0);
        received += int64_t(count);
        return bool(file.write(data, std::streamsize(count)));
    };
    // curl takes a plain function pointer, so this lambda captures nothing and gets `take` through
    // WRITEDATA. `take` must therefore live until perform has returned.
    const curl_write_callback write = [](char* data, size_t, size_t count, void* taker) {
        return (*static_cast<decltype(take)*>(taker))(data, count) ? count : 0;
    };
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, write);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &take);
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, LeastSpeed);
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, MostSlowTime);
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, MostRedirects);
    curl_easy_setopt(handle, CURLOPT_AUTOREFERER, 1L);
    curl_easy_setopt(handle, CURLOPT_FILETIME, 1L);

    const int result = transfer->perform([this] { return isStopping.load(); });
    long answer = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &answer);
    // A transfer can succeed for curl and still bring an error page, hence the status. The size
    // catches a file that is too short.
    return result == CURLE_OK && answer == HttpOk && (!job.size || received == *job.size);
}
