/*
 * Keeps the last server and the last line in two separate files, and turns a chosen server into a
 * login. On that path `turnTo` checks the choice and points the transport at its URL; only then is
 * the server stored and request 1003 sent.
 */
#include "login/servers/LastServer.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/JavaBridge.h"
#include "core/Settings.h"
#include "core/data/HistoryData.h"
#include "core/files/SavedFile.h"
#include "core/net/NetService.h"
#include "core/requests/LoginRequests.h"

constexpr const char *ServerFile = "QuHao.bin", *LineFile = "XianLu.bin";
constexpr int DeviceLogin = 1, PlatformLogin = 9;

void LastServer::wire(auto& field) { field(narrow(name), narrow(url)); }

std::optional<LastServer> lastServer() { return load<LastServer>(ServerFile); }
void saveLastServer(const LastServer& server) { save(ServerFile, server); }
std::optional<int> lastLine() { return load<int32_t>(LineFile); }
void saveLastLine(int line) { save<int32_t>(LineFile, line); }

bool turnTo(const LastServer& server) {
    if (server.isChosen())
        NetService::Instance()->setServerURL(server.url);
    else
        notify("请选择一个服务器!");
    return server.isChosen();
}

void enterServer(const LastServer& server) {
    if (!turnTo(server)) return;
    saveLastServer(server);
    HistoryData& session = *HistoryData::instance();
    const int loginType = session.platformAccount ? PlatformLogin : DeviceLogin;
    // A session without a platform account logs in as type 1 under the device's number. With one,
    // the account stands as it is and the type is 9.
    if (!session.platformAccount) session.account = getMNumber();
    GameAction::Action1003(session.account, setting("DevicePassword"), loginType, session.line);
}
