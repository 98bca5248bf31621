/*
 * Drives one libcurl transfer at a time: prepare sets up the easy handle, the caller adds options,
 * and perform runs it on the multi handle, which keeps the connection for the next one. When
 * prepare returns null, perform must not follow.
 */
#include "core/net/Transfer.h"

constexpr const char* Protocols = "http,https"; // addresses come from the server

void Transfer::startLibrary() {
    [[maybe_unused]] static const CURLcode once = curl_global_init(CURL_GLOBAL_ALL);
}

Transfer::Transfer() {
    startLibrary();
    handle = curl_easy_init();
    waiter = curl_multi_init();
    if (waiter) curl_multi_setopt(waiter, CURLMOPT_MAXCONNECTS, 1L); // more would stay open for nothing
}

Transfer::~Transfer() {
    if (handle) curl_easy_cleanup(handle);
    if (waiter) curl_multi_cleanup(waiter);
}

CURL* Transfer::prepare(const std::string& url, long connectTimeout) {
    if (!handle || !waiter) return nullptr;
    // Wipes the caller's options as well, so they must be set for each transfer.
    curl_easy_reset(handle);
    curl_easy_setopt(handle, CURLOPT_URL, url.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, Protocols);
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, Protocols);
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT_MS, connectTimeout);
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L); // don't wait for a name that can't be resolved
    return handle;
}

/** Through the multi interface, because only its waits can be interrupted. */
int Transfer::perform(const std::function<bool()>& isStopping) {
    // Stays the result when the transfer is broken off.
    int code = CURLE_FAILED_INIT;
    curl_multi_add_handle(waiter, handle);
    int running = 1;
    while (running && !isStopping()) {
        if (curl_multi_perform(waiter, &running) != CURLM_OK) break;
        // A wake that comes just before this isn't lost: the poll then returns at once.
        if (running) curl_multi_poll(waiter, nullptr, 0, 1000, nullptr);
    }
    int left;
    while (CURLMsg* message = curl_multi_info_read(waiter, &left))
        if (message->msg == CURLMSG_DONE) code = message->data.result;
    // Only after the messages are read, as removal discards them.
    curl_multi_remove_handle(waiter, handle);
    return code;
}

void Transfer::wake() {
    if (waiter) curl_multi_wakeup(waiter);
}
