#include "login/LoginEvents.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/requests/GameAction.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "login/LoginReplies.h"
#include "login/loading/LoginProcessView.h"

static HistoryData& session() { return *HistoryData::instance(); }

LoginEvents* LoginEvents::instance() {
    if (!current) current = make<LoginEvents>();
    return current;
}

bool LoginEvents::init() {
    IntoDealNetCommand();
    return true;
}

void LoginEvents::freeInstance() {
    if (!current) return;
    current->LeaveNetCommand();
    current->roleList = nullptr;
    current = nullptr;
}

void LoginEvents::login(const std::string& account, int type, const std::string& password) {
    session().account = account;
    session().password = password;
    loginType = type;
    GameAction::Action20004(account, password, loginType, session().line);
}

void LoginEvents::cmdHandle(ByteArray* packet) {
    if (packet->tag == 20004) {
        const CLoginData& data = *CLoginData::fillFrom(*packet);
        session().secondToken = data.secondToken;
        session().refreshToken = data.refreshToken;
        chooseRole();
    } else if (packet->tag == 20005) {
        enterGame(readReply<RoleLogin>(*packet));
    }
}

void LoginEvents::chooseRole() {
    roleList = nullptr;
    const auto& roles = CLoginData::instance()->roles;
    if (roles.size() == 1) return btnSelected(nullptr, 0);
    if (roles.empty()) return;
    std::vector<std::string> titles;
    for (const CLoginRoleDetail& role : roles) titles.push_back(strFormat("%s.Lv%d", role.name, role.level));
    roleList = CSelectMenu::initCSelectMenu(titles);
    roleList->setDelegate(this);
    roleList->btnEvent();
}

void LoginEvents::btnSelected(CSelectMenu*, int index) {
    const CLoginData& data = *CLoginData::instance();
    if (index < 0 || index >= std::ssize(data.roles)) return;
    GameAction::Action20005(session().account, session().password, data.roles[index].roleId, data.loginToken,
                            loginType, 0);
}

// --- The role is logged in

/** Where the game goes on. */
static void keep(const RoleLogin& answer) {
    NetService::Instance()->setSessionID(answer.sessionId);
    session().MQuHao = answer.areaNumber;
    session().gameServerURL = answer.gameUrl;
    session().chatServerURL = answer.chatUrl;
    session().needCreateRole = answer.hasRole == 0;
}

void LoginEvents::enterGame(const RoleLogin& answer) {
    keep(answer);
    if (answer.result == 0) {
        notify(CCLocalizedString("S_DLSBQJCWL"));
        return;
    }
    NetService::Instance()->setServerURL(answer.gameUrl);
    if (answer.result != 1) return;
    Director::instance().replaceScene(LoginProcessView::scene());
    freeInstance();
}

void enterByOldLogin(ByteArray& packet) {
    const auto answer = readReply<OldRoleLogin>(packet);
    keep(answer);
    session().account = answer.account;
    NetService::Instance()->setServerURL(answer.gameUrl);
    if (answer.result == 1) Director::instance().replaceScene(LoginProcessView::scene());
}
