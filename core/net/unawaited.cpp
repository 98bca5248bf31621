/*
 * Answers both questions about unawaited requests from one table, searched by action number.
 */
#include "core/net/unawaited.h"

#include "core/findBy.h"
#include "core/net/ByteArray.h"

namespace {

struct Unawaited {
    int actionId;
    bool mayGetLost = false;
};
constexpr Unawaited Requests[] = {{1005}, {2829}, {5001}, {8802}, {9001}, {9100}, {30000, true}};

} // namespace

bool nobodyWaitsFor(int actionId) { return findBy(Requests, &Unawaited::actionId, actionId); }

// If 30000 was asked, a packet with tag 30000 gives false and one with another tag true.
bool isLostPoll(const ByteArray& packet) {
    const int asked = std::atoi(valueOf(packet.request, "ActionId").c_str());
    const Unawaited* request = findBy(Requests, &Unawaited::actionId, asked);
    return request && request->mayGetLost && packet.tag != asked;
}
