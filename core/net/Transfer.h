#pragma once

#include <functional>
#include <string>

#include <curl/curl.h>

/** Fetches one URL after another on the calling thread, in a way that another thread can break off. */
class Transfer {
public:
    /** A static object that is finished after this call ends before the library does. */
    static void startLibrary();

    Transfer();
    Transfer(const Transfer&) = delete;
    ~Transfer();

    /** Sets up the next transfer, with milliseconds for its connection. The handle takes the caller's own
     *  options, such as when to give up; it is null when there is no memory for one. */
    CURL* prepare(const std::string& url, long connectTimeout);
    /** Returns a libcurl code when the transfer has ended, or when `isStopping` says so. */
    int perform(const std::function<bool()>& isStopping);
    /** From any thread: `perform` asks `isStopping` at once. */
    void wake();

private:
    CURL* handle;
    CURLM* waiter;
};
