#include "core/net/NetworkOperation.h"

#include <curl/curl.h>

NetworkOperation::NetworkOperation() : handle(curl_easy_init()), waiter(curl_multi_init()) {
    thread = std::thread(&NetworkOperation::execute, this);
}

NetworkOperation::~NetworkOperation() {
    stop();
    if (handle) curl_easy_cleanup(handle);
    if (waiter) curl_multi_cleanup(waiter);
}

void NetworkOperation::start(std::string newUrl, Pairs newRequest) {
    request = std::move(newRequest);
    const std::lock_guard guard(lock);
    url = std::move(newUrl);
    response.clear();
    status = Busy;
    wake.notify_one();
}

void NetworkOperation::stop() {
    {
        const std::lock_guard guard(lock);
        status = Stopping;
        wake.notify_one();
    }
    if (waiter) curl_multi_wakeup(waiter);
    if (thread.joinable()) thread.join();
}

NetworkOperation::Status NetworkOperation::getStatus() const {
    const std::lock_guard guard(lock);
    return status;
}

int NetworkOperation::getResult() const {
    const std::lock_guard guard(lock);
    return result;
}

std::string NetworkOperation::getResponse() const {
    const std::lock_guard guard(lock);
    return response;
}

void NetworkOperation::rest() {
    const std::lock_guard guard(lock);
    status = Idle;
}

void NetworkOperation::execute() {
    std::unique_lock guard(lock);
    while (true) {
        wake.wait(guard, [this] { return status == Busy || status == Stopping; });
        if (status == Stopping) return;
        const std::string target = url;
        guard.unlock();
        std::string body;
        const int code = transfer(target, body);
        guard.lock();
        if (status == Stopping) return;
        result = code;
        response = std::move(body);
        status = code == CURLE_OK ? Done : Failed;
    }
}

static size_t writeProxy(char* data, size_t size, size_t count, void* body) {
    static_cast<std::string*>(body)->append(data, size * count);
    return size * count;
}

int NetworkOperation::transfer(const std::string& target, std::string& body) {
    if (!handle || !waiter) return CURLE_FAILED_INIT;
    curl_easy_reset(handle);
    curl_easy_setopt(handle, CURLOPT_URL, target.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https"); // addresses come from the server
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, totalTimeout);
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT_MS, connectTimeout);
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L); // don't wait for a name that can't be resolved
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, writeProxy);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &body);

    // Through the multi interface, because only its waits can be interrupted.
    int code = CURLE_FAILED_INIT;
    curl_multi_add_handle(waiter, handle);
    int running = 1;
    while (running && getStatus() != Stopping) {
        if (curl_multi_perform(waiter, &running) != CURLM_OK) break;
        if (running) curl_multi_poll(waiter, nullptr, 0, 1000, nullptr);
    }
    int left;
    while (CURLMsg* message = curl_multi_info_read(waiter, &left))
        if (message->msg == CURLMSG_DONE) code = message->data.result;
    curl_multi_remove_handle(waiter, handle);
    return code;
}
