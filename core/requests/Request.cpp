/*
 * Turns a request's format and values into pairs of key and value and sends them through the
 * NetService. The marks decide the rest: which server is asked, whether the session id goes along,
 * whether delivery may be repeated, and whether the wait layer opens.
 */
#include "core/requests/Request.h"

#include "core/Settings.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"

#include <sstream>

namespace GameAction {

/** Splits the format before the values go in, so that a typed "&" stays in its value. */
static Pairs filledIn(const char* format, const std::vector<std::string>& values) {
    Pairs pairs;
    auto next = values.begin();
    std::istringstream items(format);
    for (std::string item; std::getline(items, item, '&');) {
        auto& [key, value] = pairs.emplace_back();
        std::istringstream pair(item);
        std::getline(pair, key, '=');
        std::getline(pair, value);
        // Each placeholder takes the next value in order, so there must be at least as many values
        // as placeholders. The doubled "&" of 2922 gives an empty pair and uses up no value.
        if (value.starts_with('%')) value = *next++;
    }
    return pairs;
}

static std::string otherServer(unsigned marks) {
    const HistoryData& session = *HistoryData::instance();
    if (marks & chat) return session.chatServerURL;
    if (marks & secondLogin) return session.secondLoginURL;
    return setting(session.lanFlag ? "PayHost" : "PayTestHost") + "/PayCenter/Service.aspx?";
}

Sent sendRequest(const char* format, unsigned marks, const std::vector<std::string>& values) {
    NetService& net = *NetService::Instance();
    const Pairs request = filledIn(format, values);
    const Delivery delivery = marks & question ? Delivery::Repeatable : Delivery::Once;
    const bool mayMislead = !(marks & (question | report | noSession | chat | secondLogin | pay));
    // Returns before anything is sent or the wait layer opens; questions and requests without a
    // session pass even while the second look is missing.
    if (mayMislead && net.secondLook.isMissing() && !isLookingAgain()) return net.keepBack(request);
    const Sent sent = marks & (chat | secondLogin | pay)
                          ? net.sendAction(request, delivery, otherServer(marks))
                      : marks & noSession ? net.sendAction(request, delivery)
                                          : net.sendSidAction(request, delivery);
    if (marks & question) sent.asQuestion();
    // Must come before the marks are read, or an unnoticed look without marks would open the wait
    // layer.
    if (currentLook == Look::Unnoticed) return sent.telling(Sent::Tells::Nothing);
    if (marks & unheard) return sent.telling(Sent::Tells::Nothing);
    if (marks & repeated) return sent.telling(Sent::Tells::Refusals);
    if (marks & quiet) return sent;
    waitLayer.open();
    return sent.keepWaiting();
}

} // namespace GameAction
