/*
 * Runs a local HTTP server that plays several game servers. A request's target is parsed, noted in
 * a log, checked for signature and password and turned into a packet; a mishap set for its action
 * may then delay, cut, replace or drop what is sent. Log, mishaps and world are shared between
 * threads, so the handlers work under one lock and give it up while they wait out a delay.
 * Stopping sets a flag under that lock, which ends those waits before the listening thread is
 * joined.
 */
#include "sample/server/Server.h"

#include "core/Settings.h"
#include "core/net/TypedValues.h"
#include "core/net/md5.h"
#include "sample/server/accounts.h"
#include "sample/server/resources.h"
#include "sample/world/players.h"

#include <httplib.h>

namespace sample {

// --- Reading requests

static std::string decoded(const std::string& text, bool plusIsBlank) {
    std::string out;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '%' && i + 2 < text.size()) {
            out += char(std::strtol(text.substr(i + 1, 2).c_str(), nullptr, 16));
            i += 2;
        } else {
            out += text[i] == '+' && plusIsBlank ? ' ' : text[i];
        }
    }
    return out;
}

static bool isActionKey(const std::string& key) { return key == "ActionId" || key == "ActionID"; }

/** Splits a query as it stands in the URL; an empty item stays. */
static Pairs pairsOf(const std::string& query) {
    Pairs pairs;
    std::istringstream items(query);
    for (std::string item; std::getline(items, item, '&');) {
        // Without an equals sign the whole item is the key: "a=1&&b" gives a with 1, a pair of
        // empty strings, and b with an empty value.
        const size_t equals = std::min(item.find('='), item.size());
        pairs.emplace_back(item.substr(0, equals), item.substr(std::min(equals + 1, item.size())));
    }
    return pairs;
}

static std::string signatureOf(const Pairs& pairs) {
    std::vector<std::string> items;
    for (const auto& [key, value] : pairs) items.push_back(key.empty() ? "" : key + "=" + value);
    // Sorting makes the signature independent of the order of the pairs: b=2&a=1 is hashed as
    // a=1&b=2 with the salt behind it.
    std::ranges::sort(items);
    std::string text;
    for (const std::string& item : items) text += (&item == &items.front() ? "" : "&") + item;
    return md5(text + setting("SignSalt"));
}

Request Server::read(const std::string& target) const {
    const size_t query = std::min(target.find('?'), target.size());
    Request request;
    request.server = target.substr(1, target.find_first_of("/?", 1) - 1);
    request.host = host();
    request.pairs = pairsOf(target.substr(std::min(query + 1, target.size())));
    // A sign counts as the signature only in last place. It has to leave the pairs, because
    // signatureOf hashes what remains in them.
    if (!request.pairs.empty() && request.pairs.back().first == "sign") {
        request.signature = request.pairs.back().second;
        request.pairs.pop_back();
    }
    // The action must be known before values are decoded, since it decides which keys are typed.
    // If its key occurs twice, the last one wins.
    for (const auto& [key, value] : request.pairs)
        if (isActionKey(key)) request.action = std::atoi(value.c_str());
    // The signature is checked later over these same pairs, so typed values count in their decoded
    // form and the others as they were sent.
    for (auto& [key, value] : request.pairs)
        if (isTyped(request.action, key)) value = decoded(value, !isAccount(key));
    return request;
}

static void check(const Request& request) {
    if (request.signature != signatureOf(request.pairs)) throw Refusal{"签名错误"};
    const bool isLogin = request.action == 20004 || request.action == 20005;
    if (isLogin && !hasRightPassword(request)) throw Refusal{"密码错误"};
}

/** Whether the request has this pair; "server" and the action count too. */
static bool has(const Request& request, const Pairs::value_type& pair) {
    if (pair.first == "server") return request.server == pair.second;
    if (isActionKey(pair.first)) return request.action == std::atoi(pair.second.c_str());
    return std::ranges::find(request.pairs, pair) != request.pairs.end();
}

bool Server::sent(const Pairs& wanted) {
    const std::lock_guard guard(lock);
    const auto found = std::ranges::find_if(log, [&](const Request& request) {
        return std::ranges::all_of(wanted, [&](const auto& pair) { return has(request, pair); });
    });
    if (found == log.end()) return false;
    // What came before the match is forgotten too: with A, B, C in the log, finding B leaves C,
    // and asking for A then gives false. A miss changes nothing.
    log.erase(log.begin(), found + 1);
    return true;
}

Request Server::latest() {
    const std::lock_guard guard(lock);
    return log.empty() ? Request() : log.back();
}

// --- Answering

static ByteArray messagePacket(const std::string& message) {
    ByteArray packet;
    packet.write_int16(0);
    packet.write_int16(0);
    packet.write_wstring(message);
    return packet;
}

static ByteArray packetFor(const Request& request, int tail, Outline* outline = nullptr) {
    try {
        check(request);
        return Answer::to(request, tail, outline);
    } catch (const Refusal& refusal) {
        return messagePacket(refusal.message);
    }
}

std::string Server::answerAtOnce(const std::string& target, Outline& outline) {
    const std::lock_guard guard(lock);
    return std::string(packetFor(read(target), 0, &outline).written());
}

void Server::answer(const httplib::Request& http, httplib::Response& response) {
    std::unique_lock guard(lock);
    const Request request = read(http.target);
    log.push_back(request);
    // An action without an entry uses entry 0, which is created here without a mishap if nobody
    // has set it. The copy stays unchanged while the lock is released during the delay.
    const Mishap mishap = mishaps[mishaps.count(request.action) ? request.action : 0];
    // The answer is worked out before the delay, so the world may have changed even if the client
    // never receives the packet.
    const ByteArray packet = packetFor(request, mishap.tail);
    stopped.wait_for(guard, std::chrono::duration<double>(mishap.delay), [this] { return isStopping; });
    guard.unlock();
    std::string body(mishap.body.empty() ? packet.written() : mishap.body);
    if (mishap.cut >= 0) body.resize(std::min(body.size(), size_t(mishap.cut)));
    const char* const type = "application/octet-stream";
    auto closesAtOnce = [](size_t, size_t, httplib::DataSink&) { return false; };
    if (mishap.drop)
        response.set_content_provider(body.size(), type, closesAtOnce);
    else
        response.set_content(body, type);
}

void Server::mishap(int action, Mishap mishap) {
    const std::lock_guard guard(lock);
    mishaps[action] = mishap;
}

// --- Running

constexpr const char* Loopback = "127.0.0.1";

/** A proxy would look for this server on its own machine. What the user has exempted stays so. */
static void exemptFromProxy() {
    std::string exempt;
    for (const char* name : {"no_proxy", "NO_PROXY"})
        if (const char* value = std::getenv(name); value && exempt.empty()) exempt = value;
    const std::string first = Loopback + std::string(",");
    if (exempt != "*" && !exempt.starts_with(first)) setenv("no_proxy", (first + exempt).c_str(), 1);
}

Server::Server(int wantedPort) : http(std::make_unique<httplib::Server>()) {
    exemptFromProxy();
    forgetPlayers();
    http->set_keep_alive_max_count(1);
    http->set_socket_options([](int socket) { // by default it would share its port
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
    });
    http->Get("/sent", [this](const httplib::Request& request, httplib::Response& response) {
        response.set_content(sent(Pairs(request.params.begin(), request.params.end())) ? "yes" : "no",
                             "text/plain");
    });
    http->Get("/files/(.+)", [this](const httplib::Request& request, httplib::Response& response) {
        std::unique_lock guard(lock);
        const Delivery file = deliver(request.matches[1]);
        stopped.wait_for(guard, std::chrono::duration<double>(file.delay), [this] { return isStopping; });
        response.status = file.status;
        response.set_content(file.content, "application/octet-stream");
        if (!file.movedTo.empty()) response.set_redirect(file.movedTo);
    });
    // Handlers are tried in the order of their registration, so this pattern has to follow the two
    // narrower ones.
    http->Get(".*", [this](const httplib::Request& request, httplib::Response& response) {
        answer(request, response);
    });

    if (wantedPort == 0)
        port = std::max(0, http->bind_to_any_port(Loopback));
    else if (http->bind_to_port(Loopback, wantedPort))
        port = wantedPort;
    if (!port) return;
    thread = std::thread([this] { http->listen_after_bind(); });
    while (!http->is_running()) std::this_thread::yield();
}

Server::~Server() { stop(); }

void Server::stop() {
    {
        const std::lock_guard guard(lock);
        // Changed under the lock, so that a handler can't test the flag and then miss the wake-up.
        // The lock is released before the join, because waiting handlers need it to finish.
        isStopping = true;
        stopped.notify_all();
    }
    http->stop();
    if (thread.joinable()) thread.join();
}

} // namespace sample
