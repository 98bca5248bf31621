/*
 * Builds the mail and chat requests that need some work before they go out: a list of mail ids
 * becomes one comma-separated argument, and a chat message gets the session id added.
 */
#include "core/requests/SocialRequests.h"

#include "core/net/NetService.h"

namespace GameAction {

static Sent sendForAll(const Request<std::string>& request, const std::vector<std::string>& mailIds) {
    std::string ids;
    // The comma depends on what is already joined, so ids 7, 8 and 9 give "7,8,9".
    for (const auto& id : mailIds) ids += (ids.empty() ? "" : ",") + id;
    return mailIds.empty() ? Sent() : request(ids);
}

Sent Action2303(const std::vector<std::string>& mailIds) {
    return sendForAll("ActionId=2303&Guid=%s", mailIds);
}
Sent Action2304(const std::vector<std::string>& mailIds) {
    return sendForAll("ActionId=2304&Guid=%s", mailIds);
}

Sent Action30001(int userId, int channel, const Text& name, const Text& shown, const Text& typed,
                 int receiverId) {
    return send(
        {"ActionId=30001&SendUserID=%d&Channel=%d&Name=%s&Content=%s&Content1=%s&ReceiveUserID=%d&SID=%s",
         chat},
        userId, channel, name, shown, typed, receiverId, NetService::Instance()->getSessionID());
}

} // namespace GameAction
