#include "core/net/Sent.h"

#include "core/net/listens.h"

Sent Sent::leaving() {
    Sent sent;
    sent.wishes = std::make_shared<Wishes>();
    return sent;
}

Sent Sent::whenAnswered(Trackable* owner, std::function<void(ByteArray&)> call) const {
    if (wishes) wishes->answered.push_back({owner, std::move(call)});
    return *this;
}

Sent Sent::orElse(Trackable* owner, std::function<void()> function) const {
    if (wishes) wishes->failed.push_back({owner, [function](ByteArray&) { function(); }});
    return *this;
}

void Sent::keepWaiting() const {
    if (wishes) wishes->isAwaited = true;
}

void Sent::answer(const ByteArray& packet) const {
    if (!wishes) return;
    const Wishes all = std::exchange(*wishes, {});
    for (const Wish& wish : packet.tag >= 1 ? all.answered : all.failed) {
        if (!listens(wish.owner.get())) continue;
        ByteArray copy = packet; // so that everybody finds it unread
        copy.toPayload();
        wish.call(copy);
    }
}
