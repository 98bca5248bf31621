#include "GameUIs/areas/startBattle.h"

#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/messages/ResultNotice.h"
#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/WayBack.h"
#include "core/data/CFightData.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "core/net/TypedValues.h"
#include "core/requests/BattleRequests.h"
#include "core/text/CCLocalizedString.h"

static void refuse(const char* title, const std::string& message = "") {
    auto* alert = CCAlertLayer::alert();
    alert->setAlertLayer(CCLocalizedString(title), resultText(false, message));
    alert->initSureBtn();
}

/** Null after telling the player why not. */
static std::shared_ptr<CFightData> readBattle(ByteArray& packet, const char* refusalTitle) {
    packet.write_int16(0); // the last round is whole without the length of its tail
    auto battle = std::make_shared<CFightData>(readReply<CFightData>(packet));
    const bool isCut = packet.ranPastEnd(); // what it lacks reads as zeros, and so as a victory
    if (battle->status == 1 && !isCut) return battle;
    refuse(refusalTitle, isCut ? "" : battle->title);
    return nullptr;
}

/** An id goes back to the server as it came. */
static bool isBattleId(const std::string& id) { return std::ranges::none_of(id, breaksQuery); }

void fetchBattle(Trackable* owner, const std::string& id,
                 std::function<void(std::shared_ptr<CFightData>)> done) {
    if (!isBattleId(id)) {
        refuse(BattleFlags().refusalTitle);
        return done(nullptr);
    }
    GameAction::Action8300(id)
        .then(owner, [done](ByteArray& packet) { done(readBattle(packet, BattleFlags().refusalTitle)); })
        .orElse(owner, [done] { done(nullptr); });
}

static void enterBattle(const std::vector<std::string>& ids, const std::shared_ptr<CFightData>& first,
                        const BattleFlags& flags) {
    HistoryData& history = *HistoryData::instance();
    history.battleTotal = int(ids.size());
    history.battleIdList = ids;
    history.fightList = {first};
    CFightData::setInstance(first);

    CPublicData& state = *CPublicData::instance();
    state.setIsJump(flags.skip);
    if (flags.challenge) state.setIsChallengeOthers(true);
    if (flags.report) state.setLookZhanKuang(true);
    state.setWindowsID(WindowId::None); // or a window that closes would bring another back, over the battle
    ModelUIView::closeAllModelUI();
    state.backToTower = false; // a battle of the tower sets it
    if (flags.then) flags.then();
    MainSceneController::instance()->replaceMainScene(SceneId::Battle, false);
}

void startBattle(std::vector<std::string> ids, BattleFlags flags) {
    std::erase(ids, "");
    if (ids.empty()) return flags.orElse();
    if (!isBattleId(ids.front())) {
        refuse(flags.refusalTitle);
        return flags.orElse();
    }
    static unsigned latest = 0;
    // The controller outlives the caller's page, but not a log-out.
    GameAction::Action8300(ids.front())
        .then(MainSceneController::instance(),
              [ids, flags, call = ++latest](ByteArray& packet) {
                  if (call != latest) return;
                  if (const auto first = readBattle(packet, flags.refusalTitle))
                      enterBattle(ids, first, flags);
                  else
                      flags.orElse();
              })
        .orElse(MainSceneController::instance(), flags.orElse);
}
