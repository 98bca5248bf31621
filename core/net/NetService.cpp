#include "core/net/NetService.h"

#include "core/Settings.h"
#include "core/net/NetworkOperation.h"
#include "core/net/TypedValues.h"
#include "core/net/WaitLayer.h"
#include "core/net/downloadNotices.h"
#include "core/net/md5.h"

void CmdHandleDelegate::IntoDealNetCommand() { NetService::Instance()->addDelegate(this); }
void CmdHandleDelegate::LeaveNetCommand() { NetService::Instance()->removeDelegate(this); }

constexpr int RoleData = 1005; // many screens read it, whoever has asked

// --- The one service

static std::string centralServer; // when the player has named one

static std::unique_ptr<NetService>& theService() {
    Transfer::startLibrary(); // before the service, so that its transfers end before the library does
    static std::unique_ptr<NetService> service;
    return service;
}

NetService* NetService::Instance() {
    auto& service = theService();
    if (!service) service.reset(new NetService);
    return service.get();
}

void NetService::purgeInstance() { theService().reset(); }

NetService::NetService() { readConfigure(); }
NetService::~NetService() = default;

void NetService::setCentralServer(const std::string& url) { centralServer = url; }

/** What people write down as an address may lack the mark that a request follows. */
static std::string readyForQuery(const std::string& url) {
    if (url.empty() || url.ends_with('?') || url.ends_with('&')) return url;
    return url + (url.find('?') == std::string::npos ? '?' : '&');
}

void NetService::selectLine(int line, std::optional<bool> local) {
    if (!centralServer.empty()) return setServerURL(readyForQuery(centralServer));
    const std::string netState = setting("NetState");
    if (netState.empty()) return;
    const std::string network = local.value_or(saysYes(netState)) ? "Lan" : "Wan";
    setServerURL(readyForQuery(setting(network + (line == 1 ? "WtUrl" : "Url"))));
}

void NetService::readConfigure() {
    selectLine(0);
    const std::string netState = setting("NetState");
    if (!netState.empty()) setPayURL(setting(saysYes(netState) ? "LanPayUrl" : "WanPayUrl"));
}

// --- Requests

/** As it is signed and sent. */
static std::string itemOf(const Pairs::value_type& pair) {
    return pair.first.empty() && pair.second.empty() ? "" : pair.first + '=' + pair.second;
}

static std::string queryOf(const Pairs& pairs) {
    std::string query;
    for (const auto& pair : pairs) query += '&' + itemOf(pair);
    return query.substr(std::min<size_t>(query.size(), 1));
}

Sent NetService::sendSidAction(Pairs request, Delivery delivery) {
    request.emplace_back("SessionID", sessionID);
    return sendAction(std::move(request), delivery);
}

Sent NetService::sendAction(Pairs request, Delivery delivery) {
    return sendAction(std::move(request), delivery, serverURL);
}

Sent NetService::sendAction(Pairs request, Delivery delivery, const std::string& address) {
    const int actionId = actionOf(request);
    if (actionId < 0) return {};
    // The server sorts whole items, not keys: "Content1=" comes before "Content=".
    Pairs pairs = request;
    std::ranges::sort(pairs, {}, itemOf);
    const std::string typed = queryOf(pairs), salt = setting("SignSalt");
    if (typed.empty() || salt.empty()) return {};
    const std::string signature = md5(typed + salt);
    encodeTypedValues(actionId, pairs);

    auto idle = std::ranges::find(operations, NetworkOperation::Idle, &NetworkOperation::getStatus);
    if (idle == operations.end()) idle = operations.insert(idle, std::make_unique<NetworkOperation>());
    std::rotate(idle, idle + 1, operations.end());
    operations.back()->start(address + queryOf(pairs) + "&sign=" + signature, request, delivery,
                             currentLook == Look::Brief ? NetworkOperation::briefTimeout
                                                        : NetworkOperation::totalTimeout);
    return operations.back()->sender = Sent::leaving(std::move(request));
}

/** What comes in place of an answer that is lost. */
static ByteArray failure(Pairs request, int code) {
    ByteArray packet;
    packet.request = std::move(request);
    packet.write_int16(-1);
    packet.write_int16(int16_t(code));
    return packet;
}

Sent NetService::keepBack(Pairs request) {
    const Sent sent = Sent::keptBack(request);
    const ByteArray packet = failure(std::move(request), CURLE_COULDNT_CONNECT);
    pushCmd(&packet, sent);
    secondLook.demand();
    return sent;
}

// --- Answers

void NetService::startSchedule() {
    Director::instance().scheduler().schedule(this, &NetService::handleLoop, Director::FrameInterval,
                                              [this](float seconds) { handleLoop(seconds); });
}

void NetService::stopSchedule() {
    Director::instance().scheduler().unschedule(this, &NetService::handleLoop);
}

void NetService::handleLoop(float) {
    updateOperations();
    handleCommand();
}

bool NetService::busy() {
    return cmdVectorSize() > 0 || std::ranges::any_of(operations, [](auto& each) {
               return each->getStatus() != NetworkOperation::Idle;
           });
}

bool NetService::isTransferring() const {
    return std::ranges::find(operations, NetworkOperation::Busy, &NetworkOperation::getStatus) !=
           operations.end();
}

bool NetService::isOnItsWay(const std::function<bool(const Sent&)>& isIt) {
    const std::lock_guard guard(queueLock);
    return std::ranges::any_of(queue, isIt, &Arrival::sender) ||
           std::ranges::any_of(operations, isIt, [](const auto& each) { return each->sender; });
}

/** What may be shown of an address: neither a password in front of the host nor the request behind it, which
 *  follows at once where a server's answer has cut the address short. */
static std::string hostOf(const std::string& url) {
    const size_t scheme = url.find("://"), begin = scheme == std::string::npos ? 0 : scheme + 3;
    const std::string host = url.substr(begin, url.find_first_of("/?#&=", begin) - begin);
    return host.substr(host.rfind('@') + 1);
}

/** What may come in place of any answer: from older servers the logins and registrations of their time (1003,
 *  1009), and what the player has to see first, such as the materials that forging lacks (1901). */
constexpr int ComesInPlace[] = {1003, 1006, 1009, 1202, 1203, 1901, 2003, 5402, 8023, 8028, 9200};
constexpr int LowestMessage = -255;

/** An answer begins with the action that was asked for, or with a number below 1 and a message. The error page
 *  of a proxy and the login page of a hotel's network don't. */
static bool isAnswer(const std::string& body, const Pairs& request) {
    ByteArray packet(0);
    packet.copy(body.data(), int(body.size()));
    const int id = packet.read_int16();
    if (id >= 1) return id == actionOf(request) || std::ranges::count(ComesInPlace, id) > 0;
    packet.read_int16();
    packet.read_wstring();
    return id >= LowestMessage && !packet.ranPastEnd();
}

/** Why there is no answer, for the error output. */
static std::string reasonOf(const NetworkOperation& operation, int code) {
    constexpr long Fine = 200;
    const long status = operation.getHttpStatus();
    return curl_easy_strerror(CURLcode(code)) +
           (status == 0 || status == Fine ? "" : " (HTTP " + std::to_string(status) + ")");
}

void NetService::updateOperations() {
    for (auto& operation : operations) {
        const auto status = operation->getStatus();
        if (status != NetworkOperation::Done && status != NetworkOperation::Failed) continue;
        const Sent sender = std::exchange(operation->sender, {});
        const std::string body = operation->getResponse();
        const bool isDone = status == NetworkOperation::Done;
        if (isDone && isAnswer(body, operation->getRequest())) {
            ByteArray packet;
            packet.request = operation->getRequest();
            packet.copy(body.data(), int(body.size()));
            pushCmd(&packet, sender);
        } else {
            const int code = isDone ? CURLE_WEIRD_SERVER_REPLY : operation->getResult();
            const auto news = isDone && body.empty() ? Sent::Tells::EmptyAnswers : Sent::Tells::Failures;
            if (!sender.tells(news)) sender.telling(Sent::Tells::Nothing);
            logOnce(hostOf(operation->getUrl()) + ": " + reasonOf(*operation, code));
            const ByteArray packet = failure(operation->getRequest(), code);
            pushCmd(&packet, sender);
        }
        isDone ? operation->rest() : operation.reset();
    }
    std::erase(operations, nullptr);
}

void NetService::pushCmd(const ByteArray* data, Sent sender) {
    if (!data || data->length() == 0) return;
    auto packet = std::make_unique<ByteArray>(*data);
    const int id = packet->read_int16();
    packet->tag = id >= 1 ? id : id == -1 ? -1 : 0;
    packet->toPayload();
    const std::lock_guard guard(queueLock);
    const auto isProgress = [](const ByteArray& each) {
        return downloadNoticeIn(each) == DownloadNotice::progress;
    };
    if (isProgress(*packet))
        std::erase_if(queue, [&](const Arrival& each) { return isProgress(*each.packet); });
    queue.push_back({std::move(packet), std::move(sender)});
}

NetService::Arrival NetService::pop() {
    const std::lock_guard guard(queueLock);
    if (queue.empty()) return {};
    Arrival oldest = std::move(queue.front());
    queue.erase(queue.begin());
    return oldest;
}

void NetService::clearCmdVector() {
    const std::lock_guard guard(queueLock);
    queue.clear();
}

int NetService::cmdVectorSize() {
    const std::lock_guard guard(queueLock);
    return int(queue.size());
}

void NetService::handleCommand() {
    const Arrival oldest = pop();
    if (!oldest.packet) return;
    {
        const LookScope scope(oldest.sender.look());
        Sent::isDeedBeingAnswered = oldest.packet->tag >= 1 && oldest.sender.isDeed();
        updateDelegates(oldest.packet.get(), oldest.sender);
        Sent::isDeedBeingAnswered = false;
    }
    const bool looksOn = isOnItsWay([](const Sent& sender) { return sender.look() != Look::None; });
    secondLook.answered(oldest.sender, *oldest.packet, looksOn, isAwaited());
}

void NetService::updateDelegates(ByteArray* packet, const Sent& sender) {
    handleRemoveDelegates();
    if (packet->tag < 1 && !sender.tells(Sent::Tells::Refusals)) return sender.answer(*packet);
    // Before the handlers: what they then ask for makes the player wait again. It stays while another answer is
    // awaited, or a slow purchase could be made twice.
    if ((packet->tag < 1 || sender.isAwaited()) && !isAwaited()) waitLayer.close();
    callEach([&](CmdHandleDelegate& handler) {
        handler.beforHandle(packet->tag);
        return true;
    });
    if (packet->tag < 1) {
        callEach([&](CmdHandleDelegate& handler) { return handler.notifyResponseState(packet) == 0; });
        return sender.answer(*packet);
    }
    sender.answer(*packet);
    const bool isOvertaken = packet->tag == RoleData && sender.isOlderThan(latestRoleData);
    if (packet->tag == RoleData && !isOvertaken) latestRoleData = sender;
    callEach([&](CmdHandleDelegate& handler) {
        isOvertaken ? handler.overtaken(packet) : handler.cmdHandle(packet);
        return true;
    });
}

/** Newest first, until `call` returns false. Handlers may come, leave and die meanwhile. */
template <class Call>
void NetService::callEach(Call call) {
    const Handlers round = handlers;
    for (auto each = round.rbegin(); each != round.rend(); ++each) {
        const bool listens = each->get() && std::ranges::find(removed, *each) == removed.end();
        if (listens && !call(**each)) return;
    }
}

// --- Handlers

void NetService::addDelegate(CmdHandleDelegate* handler) {
    handler->registered = true;
    changes.push_back({handler, true});
}

void NetService::removeDelegate(CmdHandleDelegate* handler) {
    handler->registered = false;
    changes.push_back({handler, false});
    removed.push_back(handler);
}

void NetService::removeAllDelegates() {
    removed.insert(removed.end(), handlers.begin(), handlers.end());
    handlers.clear();
}

void NetService::endSession() {
    removeAllDelegates();
    operations.clear();
    sessionID.clear();
    secondLook = {};
    // Downloads outlast the session, and the next one waits for the notice of the last.
    const std::lock_guard guard(queueLock);
    std::erase_if(queue,
                  [](const Arrival& each) { return downloadNoticeIn(*each.packet) == DownloadNotice::none; });
}

void NetService::handleRemoveDelegates() {
    removed.clear();
    for (const auto& [handler, add] : changes) {
        if (!add)
            std::erase(handlers, handler);
        else if (std::ranges::find(handlers, handler) == handlers.end())
            handlers.push_back(handler);
    }
    changes.clear();
    std::erase(handlers, nullptr);
}
