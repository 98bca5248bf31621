#include "core/net/SecondLook.h"

#include "core/net/listens.h"

constexpr const char* Notice = "second look";
constexpr int EnoughHalves = 3;
constexpr int MaterialsOffer = 1901;

void onSecondLook(Trackable* screen, std::function<void()> look) {
    Notifications::instance().observe(screen, Notice, [screen, look = std::move(look)] {
        if (listens(screen)) look();
    });
}

void SecondLook::begin(Look look) {
    isDeedLost = isFailing = false;
    const LookScope scope(look);
    Notifications::instance().post(Notice);
}

void SecondLook::noticeRead() {
    if (isDeedLost) begin(Look::Brief);
}

/** Where the line works, and yet a question never gets its answer, that would keep all deeds back for ever. */
void SecondLook::endLook() {
    halves = isFailing && isHeard ? halves + 1 : 0;
    isLost &= halves < EnoughHalves;
    isFailing = isHeard = false;
}

/** Another action's answer doesn't tell either whether the deed is done. Only an offer of what it lacks does. */
static bool isReplaced(const Sent& request, const ByteArray& packet) {
    return request.isDeed() && request.isAwaited() && packet.tag >= 1 && packet.tag != MaterialsOffer &&
           packet.tag != actionOf(packet.request);
}

void SecondLook::answered(const Sent& request, const ByteArray& packet, bool others, bool playerWaits) {
    const bool hasCome = packet.tag >= 0;
    Look next = std::exchange(isDemanded, false) ? Look::Thorough : Look::None;
    if (request.look() != Look::None) {
        (hasCome ? isHeard : isFailing) = true;
        isLost = isFailing || (isLost && others);
        if (!others) endLook();
    } else if (!hasCome) {
        isDeedLost |= request.isDeed() && request.tells(Sent::Tells::Failures);
    } else if (isReplaced(request, packet)) {
        next = Look::Thorough;
    } else if (next == Look::None && isLost && !others && !playerWaits &&
               !valueOf(packet.request, "SessionID").empty()) {
        next = Look::Unnoticed;
    }
    if (next != Look::None) begin(next);
}
