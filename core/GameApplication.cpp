/*
 * Takes the game from its launch through pauses and back to partition selection, and handles
 * packets that are left to it. The launch ends in reLogin, so the first start and every later
 * return take the same path. Lost connections and server messages become alerts, whose button can
 * lead to reLogin again. The time of leaving is kept between the two background calls, so that
 * countdowns can make up for it.
 */
#include "core/GameApplication.h"

#include "core/JavaBridge.h"
#include "core/Screens.h"
#include "core/Settings.h"
#include "core/TimerManager.h"
#include "core/data/CChatMsgInfo.h"
#include "core/data/CMainSceneInfo.h"
#include "core/data/HistoryData.h"
#include "core/data/TextureQuality.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "core/net/downloadNotices.h"
#include "core/text/CCLocalizedString.h"

#include <cmath>
#include <ctime>

// Two spellings of "login timed out". The server's text is compared as a whole, so any other
// wording gets an alert without the button to log in again.
constexpr const char* SessionIsOver[] = {"登陆超时", "登录超时"};

GameApplication& GameApplication::getGameApplication() {
    static GameApplication application;
    return application;
}

void GameApplication::launch() {
    // The object is static and outlives a start, so a time left from an earlier one would
    // otherwise be charged to the countdowns.
    leftAt.reset();
    NetService::Instance()->startSchedule();
    TimerManager::Instance()->startSchedule();
    readConfigure();
    reLogin(false);
}

void GameApplication::readConfigure() {
    HistoryData& session = *HistoryData::instance();
    const std::string retailId = setting("ChinaID"), network = setting("NetState");
    session.retailId = retailId.empty() ? "0000" : retailId;
    // Without the setting the flag keeps the value it has, while a missing retail id becomes
    // "0000".
    if (!network.empty()) session.lanFlag = saysYes(network);
    session.udid = getMDeviceID();
    restoreTextureQuality();
}

/** Seconds by a clock that goes on while the device sleeps. */
static double clockSeconds() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

void GameApplication::enterBackground() {
    // Only the first call counts; a second one before the return doesn't shorten the absence.
    if (!leftAt) leftAt = clockSeconds();
    Director::instance().pause();
    Audio::instance().pauseMusic();
}

void GameApplication::enterForeground() {
    // Whole seconds, rounded: left at 100.0 and back at 160.6 gives 61. This happens before the
    // director resumes, so the next frame already counts with the time left.
    if (leftAt) TimerManager::Instance()->catchUp(int(std::lround(clockSeconds() - *leftAt)));
    leftAt.reset();
    Director::instance().resume();
    Audio::instance().resumeMusic();
}

// --- Answers

void GameApplication::IntoDealNetCommand() {
    CChatMsgInfo::forceInstance();
    CmdHandleDelegate::IntoDealNetCommand();
}

void GameApplication::overtaken(ByteArray* packet) { keepNews(*packet); }

void GameApplication::cmdHandle(ByteArray* packet) {
    const DownloadNotice notice = downloadNoticeIn(*packet);
    if (notice != DownloadNotice::ended && notice != DownloadNotice::failed) return;
    packet->toPayload();
    // Read from left to right, in the order in which the packet holds them. The text behind them
    // is read only for a download that ended with result 0; with another result the session is
    // told nothing.
    const int result = packet->read_int(), jobId = packet->read_int();
    if (notice == DownloadNotice::failed)
        HistoryData::instance()->clearDownloadByJobID(jobId, "");
    else if (result == 0)
        HistoryData::instance()->clearDownloadByJobID(jobId, packet->read_wstring());
}

int GameApplication::notifyResponseState(ByteArray* packet) {
    // Once a second look has failed, a further lost connection (tag -1) raises no second alert.
    // The test stands before the post, so that "ALERT_WILL_SHOW" goes out only when an alert
    // follows.
    const bool isTold = isLookingAgain() && NetService::Instance()->secondLook.hasFailed();
    if (packet->tag == -1 && isTold) return 1;
    Notifications::instance().post("ALERT_WILL_SHOW");
    if (packet->tag == -1) {
        showNetworkAlert([] {
            screens.endLogin();
            NetService::Instance()->secondLook.noticeRead();
        });
        return 1;
    }
    const Screens::AlertButton again{"", on(this, [this] { reLogin(); })};
    const std::string message = serverMessage(*packet);
    const bool isOver = std::ranges::find(SessionIsOver, message) != std::end(SessionIsOver);
    screens.alert(message.empty() ? CCLocalizedString("A_CZSBAI") : message,
                  isOver ? std::vector{again} : std::vector<Screens::AlertButton>{});
    return 0;
}

void GameApplication::showNetworkAlert(std::function<void()> onIgnore) {
    screens.alert("亲，您当前网络不给力哦", {{CCLocalizedString("重 登"), on(this, [this] { reLogin(); })},
                                             {CCLocalizedString("忽 略"), std::move(onIgnore)}});
}

std::string serverMessage(ByteArray& packet) {
    packet.toPayload();
    // Skips the number in front of the text; without this the string would be read from the wrong
    // place.
    packet.read_int16();
    return packet.read_wstring();
}

// --- The way back

void GameApplication::reLogin(bool fade) {
    Director& director = Director::instance();
    // Drops a repeated call while the change to partition selection is still running. Once that is
    // over, a new call goes through.
    if (partitionSelection == director.runningScene() && director.isChangingScene()) return;
    NetService::Instance()->endSession();
    waitLayer.close();
    screens.dropSession();
    IntoDealNetCommand(); // before the new screen, so that it always hears answers last
    screens.endLogin();
    partitionSelection = screens.start();
    director.replaceScene(partitionSelection.get(), fade);
}
