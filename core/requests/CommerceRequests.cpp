#include "core/requests/CommerceRequests.h"

#include "core/data/CMainSceneInfo.h"
#include "core/data/HistoryData.h"

#include <charconv>

namespace GameAction {

void Action30009(int money) {
    send({"ActionId=30009&passportid=%s&gametype=11&quhao=%d&money=%d", pay},
         CMainSceneInfo::instance()->passportId, HistoryData::instance()->MQuHao, money);
}

void Action30100(const Text& userId, const Text& passportId, const std::string& platformAmount) {
    unsigned amount = 0;
    std::from_chars(platformAmount.data(), platformAmount.data() + platformAmount.size(), amount);
    send({"ActionId=30100&passportid=%s&GameId=11&quhaoid=%d&UserId=%s&PPamout=%s&amount=%s", pay},
         passportId, HistoryData::instance()->MQuHao, userId, platformAmount, std::to_string(10ull * amount));
}

void Action32101() {
    send({"ActionId=32101&passportid=%s&gametype=11&quhaoid=%d", pay}, CMainSceneInfo::instance()->passportId,
         HistoryData::instance()->MQuHao);
}

} // namespace GameAction
