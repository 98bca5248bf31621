/*
 * Builds the pay requests that need shared state: MQuHao, and in two of them passportId, are read
 * at the call, so they must be set before.
 */
#include "core/requests/CommerceRequests.h"

#include "core/data/CMainSceneInfo.h"
#include "core/data/HistoryData.h"

#include <charconv>

namespace GameAction {

Sent Action30009(int money) {
    return send({"ActionId=30009&passportid=%s&gametype=11&quhao=%d&money=%d", pay},
                CMainSceneInfo::instance()->passportId, HistoryData::instance()->MQuHao, money);
}

Sent Action30100(const Text& userId, const Text& passportId, const std::string& platformAmount) {
    // Stays 0 if the text does not start with a digit.
    unsigned amount = 0;
    std::from_chars(platformAmount.data(), platformAmount.data() + platformAmount.size(), amount);
    // "6" goes out as PPamout=6 and amount=60; 10ull keeps the product from wrapping at 32 bits.
    return send({"ActionId=30100&passportid=%s&GameId=11&quhaoid=%d&UserId=%s&PPamout=%s&amount=%s", pay},
                passportId, HistoryData::instance()->MQuHao, userId, platformAmount,
                std::to_string(10ull * amount));
}

Sent Action32101() {
    return send({"ActionId=32101&passportid=%s&gametype=11&quhaoid=%d", pay},
                CMainSceneInfo::instance()->passportId, HistoryData::instance()->MQuHao);
}

} // namespace GameAction
