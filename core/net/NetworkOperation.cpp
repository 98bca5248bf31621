#include "core/net/NetworkOperation.h"

#include "engine/Director.h"

constexpr long LongestIdle = 3; // seconds

NetworkOperation::NetworkOperation() { thread = std::thread(&NetworkOperation::execute, this); }

NetworkOperation::~NetworkOperation() { stop(); }

void NetworkOperation::start(std::string newUrl, Pairs newRequest, Delivery newDelivery, long newTimeout) {
    request = std::move(newRequest);
    const std::lock_guard guard(lock);
    url = std::move(newUrl);
    delivery = newDelivery;
    timeout = newTimeout;
    if (shortcut) {
        const std::optional<std::string> body = shortcut(url);
        outcome = {body ? CURLE_OK : CURLE_COULDNT_CONNECT, 0, body.value_or("")};
        status = body ? Done : Failed;
        if (shortcutDelay > 0) arrival = engine::Director::instance().now() + shortcutDelay;
        return;
    }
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
    return outcome.result;
}

long NetworkOperation::getHttpStatus() const {
    const std::lock_guard guard(lock);
    return outcome.httpStatus;
}

std::string NetworkOperation::getResponse() const {
    const std::lock_guard guard(lock);
    return outcome.body;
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
        const Delivery how = delivery;
        const long limit = timeout;
        guard.unlock();
        Outcome latest = transfer(target, how, limit);
        guard.lock();
        if (status == Stopping) return;
        outcome = std::move(latest);
        status = outcome.result == CURLE_OK ? Done : Failed;
    }
}

/** Anything but the number of bytes given ends the transfer. */
static size_t writeProxy(char* data, size_t size, size_t count, void* target) {
    std::string& body = *static_cast<std::string*>(target);
    if (body.size() + size * count > NetworkOperation::LongestAnswer) return 0;
    body.append(data, size * count);
    return size * count;
}

NetworkOperation::Outcome NetworkOperation::transfer(const std::string& target, Delivery how, long limit) {
    Outcome latest;
    CURL* handle = connection.prepare(target, connectTimeout);
    if (!handle) return {CURLE_FAILED_INIT};
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, limit);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, writeProxy);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &latest.body);
    // A connection that has idled may be dead without a word, after a change of network or behind a router that
    // forgets it, and a request on it would be lost only when its time is up.
    curl_easy_setopt(handle, CURLOPT_MAXAGE_CONN, LongestIdle);
    // libcurl sends a request again by itself when the server closes a connection that it has kept from the one
    // before, but never on a new one.
    if (how == Delivery::Once) curl_easy_setopt(handle, CURLOPT_FRESH_CONNECT, 1L);
    latest.result = connection.perform([this] { return getStatus() == Stopping; });
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &latest.httpStatus);
    return latest;
}
