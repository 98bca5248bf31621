#include "core/requests/SocialRequests.h"

#include "core/net/NetService.h"

namespace GameAction {

static void sendForAll(const Request<std::string>& request, const std::vector<std::string>& mailIds) {
    std::string ids;
    for (const auto& id : mailIds) ids += (ids.empty() ? "" : ",") + id;
    if (!mailIds.empty()) request(ids);
}

void Action2303(const std::vector<std::string>& mailIds) { sendForAll("ActionId=2303&Guid=%s", mailIds); }
void Action2304(const std::vector<std::string>& mailIds) { sendForAll("ActionId=2304&Guid=%s", mailIds); }

void Action30001(int userId, int channel, const Text& name, const Text& shown, const Text& typed,
                 int receiverId) {
    send({"ActionId=30001&SendUserID=%d&Channel=%d&Name=%s&Content=%s&Content1=%s&ReceiveUserID=%d&SID=%s",
          chat},
         userId, channel, name, shown, typed, receiverId, NetService::Instance()->getSessionID());
}

} // namespace GameAction
