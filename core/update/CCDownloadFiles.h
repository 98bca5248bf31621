#pragma once

#include "core/update/CCDownloadFilesDelegate.h"

#include <atomic>
#include <memory>
#include <optional>
#include <thread>

class Transfer;

/** Downloads one file at a time, on a thread of its own.
 *
 *  A file takes the place of the old one only when it has come whole: with status 200, and with exactly the
 *  size that the caller expects. The thread only leaves numbers behind; the main thread looks at them in every
 *  frame and tells the delegate. */
class CCDownloadFiles : virtual public engine::Trackable {
public:
    using Bytes = std::optional<int64_t>; // nothing: any size will do
    enum Status { Running = 1, Stopped = 3, Failed = 4 };

    static CCDownloadFiles* Instance();
    CCDownloadFiles();
    ~CCDownloadFiles() override;

    void setDelegate(CCDownloadFilesDelegate* listener) { delegate = listener; }
    Status getStatus() const { return status; }

    /** In place of the download that is under way. */
    void detachNewThreadForDownloadFileViaHttp(int jobId, const std::string& url, const std::string& path,
                                               Bytes size = {});
    /** Starts the last job again, unless it runs. */
    void startThread();
    /** Breaks off at once. The delegate hears no more of this job. */
    void stopThread();

    /** The same on the calling thread; the second one tells the delegate how it has ended. */
    bool downloadFile(int jobId, const std::string& url, const std::string& path, Bytes size = {});
    void downloadFileViaHttp(int jobId, const std::string& url, const std::string& path, Bytes size = {});

    void initCurl();
    /** Closes the connection, which is else kept for the next file. */
    void cleanupCurl();

private:
    struct Job {
        int id = 0;
        std::string url, path;
        Bytes size;
    };
    void begin();
    Status fetch();
    bool receive(std::ostream& file);
    void report();
    void reportEnd();

    engine::Weak<CCDownloadFilesDelegate> delegate;
    int64_t reported = 0; // bytes of which the delegate knows
    // These two don't change while the thread runs.
    Job job;
    std::unique_ptr<Transfer> transfer;

    std::atomic<Status> status = Stopped;
    std::atomic<bool> isStopping = false;
    std::atomic<int64_t> received = 0, total = 0;
    std::thread thread;
};
