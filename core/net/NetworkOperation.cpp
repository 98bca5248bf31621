#include "core/net/NetworkOperation.h"

#include "engine/Director.h"

constexpr long LongestIdle = 3; // seconds until a connection isn't used again

NetworkOperation::NetworkOperation() { thread = std::thread(&NetworkOperation::execute, this); }

NetworkOperation::~NetworkOperation() { stop(); }

void NetworkOperation::start(std::string newUrl, Pairs newRequest) {
    request = std::move(newRequest);
    const std::lock_guard guard(lock);
    url = std::move(newUrl);
    if (shortcut) {
        const std::optional<std::string> body = shortcut(url);
        result = body ? CURLE_OK : CURLE_COULDNT_CONNECT;
        response = body.value_or("");
        status = body ? Done : Failed;
        if (shortcutDelay > 0) arrival = engine::Director::instance().now() + shortcutDelay;
        return;
    }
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
    connection.wake();
    if (thread.joinable()) thread.join();
}

NetworkOperation::Status NetworkOperation::getStatus() const {
    const std::lock_guard guard(lock);
    return arrival && engine::Director::instance().now() < *arrival ? Busy : status;
}

std::string NetworkOperation::getUrl() const {
    const std::lock_guard guard(lock);
    return url;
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
    arrival.reset();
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

/** Anything but the number of bytes given ends the transfer. */
static size_t writeProxy(char* data, size_t size, size_t count, void* target) {
    std::string& body = *static_cast<std::string*>(target);
    if (body.size() + size * count > NetworkOperation::LongestAnswer) return 0;
    body.append(data, size * count);
    return size * count;
}

/** libcurl sends a request again by itself when the server closes a connection that it has kept from the one
 *  before. But a purchase may be done by then, and would be paid twice. */
static int sendOnce(void* hasLeft, char*, char*, int, int) {
    return std::exchange(*static_cast<bool*>(hasLeft), true) ? CURL_PREREQFUNC_ABORT : CURL_PREREQFUNC_OK;
}

int NetworkOperation::transfer(const std::string& target, std::string& body) {
    CURL* handle = connection.prepare(target, connectTimeout);
    if (!handle) return CURLE_FAILED_INIT;
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, totalTimeout);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, writeProxy);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &body);
    bool hasLeft = false;
    curl_easy_setopt(handle, CURLOPT_PREREQFUNCTION, sendOnce);
    curl_easy_setopt(handle, CURLOPT_PREREQDATA, &hasLeft);
    // Servers close what has been idle for some seconds, maybe just as the next request leaves.
    curl_easy_setopt(handle, CURLOPT_MAXAGE_CONN, LongestIdle);
    const int code = connection.perform([this] { return getStatus() == Stopping; });
    return code == CURLE_ABORTED_BY_CALLBACK ? CURLE_GOT_NOTHING : code;
}
