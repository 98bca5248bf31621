/*
 * Carries a login through its requests: the account or the device's passport is sent, the roles
 * come back, one is chosen, and its login leads to the loading scene. Replies to these steps go
 * through await, which drops those of an earlier attempt, while passports and renewed tokens
 * arrive in cmdHandle by their tag. Account, password and tokens lie in the shared HistoryData,
 * the roles in CLoginData. The single instance is made on first use and released once the role is
 * in.
 */
#include "login/LoginEvents.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/data/HistoryData.h"
#include "core/files/SavedFile.h"
#include "core/findBy.h"
#include "core/net/NetService.h"
#include "core/requests/GameAction.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "login/LoginReplies.h"
#include "login/accounts/SavedAccounts.h"
#include "login/loading/LoginProcessView.h"

constexpr const char* PassportFile = "QuickLogin.bin";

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
    // Undoes the registration made in init, and must happen while the object still exists.
    // Clearing current may destroy it, so that comes last.
    current->LeaveNetCommand();
    current->roleList = nullptr;
    current = nullptr;
}

void LoginEvents::login(const std::string& account, int type, const std::string& password) {
    // Stored because btnSelected sends account and password again with the chosen role.
    session().account = account;
    session().password = password;
    loginType = type;
    quickLoginStarted = false;
    beginAttempt(GameAction::Action20004(account, password, loginType, session().line),
                 &LoginEvents::takeRoles);
}

void LoginEvents::beginAttempt(const Sent& sent, Step next) {
    // Counted up before await, which captures the number. An answer to attempt 1 that arrives
    // during attempt 2 then no longer matches and is ignored.
    ++attempt;
    roleList = nullptr;
    await(sent, next);
}

/** A late answer to an earlier attempt would enter this one's server with a role of another. */
void LoginEvents::await(const Sent& sent, Step next) {
    sent.then(this, [this, next, asked = attempt](ByteArray& packet) {
        if (asked == attempt) (this->*next)(packet);
    });
}

void LoginEvents::cmdHandle(ByteArray* packet) {
    if (packet->tag == 20006) takePassports(readReply<DevicePassports>(*packet));
    if (packet->tag == 20008)
        std::tie(session().secondToken, session().refreshToken, session().thirdToken) =
            readReply<RenewedTokens>(*packet).wire();
}

void LoginEvents::Action20008() { GameAction::Action20008(); }
void LoginEvents::Action30009(int money) { GameAction::Action30009(money); }

// --- The quick login

void LoginEvents::readPassportList() { LoginPsPData::read(); }
void LoginEvents::savePsport() { LoginPsPData::instance()->write(); }

void LoginEvents::quickLogin() {
    loginType = 0;
    // The quick login has no password, and one left from an earlier login would otherwise go out
    // with the role.
    session().password.clear();
    session().account = load<std::string>(PassportFile).value_or("");
    // A passport in the file is enough to enter at once. Otherwise the server is asked for one,
    // and takePassports carries on from there.
    if (!session().account.empty()) return enterQuickly();
    quickLoginStarted = true;
    GameAction::Action20006();
}

void LoginEvents::takePassports(const DevicePassports& answer) {
    readPassportList();
    auto& saved = LoginPsPData::instance()->accounts;
    // The default passport goes into the quick login's file, the others into the saved accounts
    // unless already there. Empty ones are skipped.
    for (const auto& [passport, isDefault] : answer.passports) {
        if (passport.empty()) continue;
        if (isDefault == 1) {
            save(PassportFile, passport);
            if (quickLoginStarted) session().account = passport;
        } else if (!findBy(saved, &PSPDetail::passport, passport)) {
            saved.push_back({passport});
        }
    }
    savePsport();
    // The lists are saved in either case, but the login goes on only if quickLogin was waiting for
    // this answer.
    if (!quickLoginStarted) return;
    // Still empty means that the answer named no default passport, so there is nothing to enter
    // with.
    if (session().account.empty())
        notify(CCLocalizedString("S_DLSBQJCWL"));
    else
        enterQuickly();
}

void LoginEvents::enterQuickly() {
    beginAttempt(GameAction::Action20007("", session().account), &LoginEvents::takeQuickRoles);
}

// --- The choice of a role

void LoginEvents::takeRoles(ByteArray& packet) {
    CLoginData::fillFrom(packet);
    // Copied to the session for later use. A quick login's reply has no such tokens, so
    // takeQuickRoles leaves the session's as they are.
    session().secondToken = CLoginData::instance()->secondToken;
    session().refreshToken = CLoginData::instance()->refreshToken;
    chooseRole();
}

void LoginEvents::takeQuickRoles(ByteArray& packet) {
    *CLoginData::forceInstance() = readReply<QuickLoginData>(packet).data;
    chooseRole();
}

void LoginEvents::chooseRole() {
    roleList = nullptr;
    const auto& roles = CLoginData::instance()->roles;
    // A single role is entered without asking, and with none nothing further happens. From two on
    // a list opens, in the order of the reply, so its index fits roles directly.
    if (roles.size() == 1) return btnSelected(nullptr, 0);
    if (roles.empty()) return;
    std::vector<std::string> titles;
    for (const CLoginRoleDetail& role : roles) titles.push_back(strFormat("%s.Lv%d", role.name, role.level));
    roleList = CSelectMenu::initCSelectMenu(titles);
    roleList->setDelegate(this);
    roleList->btnEvent();
}

void LoginEvents::btnSelected(CSelectMenu*, int index) {
    CLoginData& data = *CLoginData::instance();
    // With three roles, indexes 0 to 2 pass; others, such as -1, are ignored.
    if (index < 0 || index >= std::ssize(data.roles)) return;
    data.chosenRoleId = data.roles[index].roleId;
    // Uses await and not beginAttempt, because this is a further step of the same attempt. A newer
    // login still makes its answer void.
    await(GameAction::Action20005(session().account, session().password, data.chosenRoleId, data.loginToken,
                                  loginType, 0),
          &LoginEvents::enterGame);
}

// --- The role is logged in

/** Where the game goes on. */
static void keep(const RoleLogin& answer) {
    NetService::Instance()->setSessionID(answer.sessionId);
    session().MQuHao = answer.areaNumber;
    session().chatServerURL = answer.chatUrl;
    session().needCreateRole = answer.hasRole == 0;
}

void LoginEvents::enterGame(ByteArray& packet) {
    const auto answer = readReply<RoleLogin>(packet);
    // Session id, area and chat address are kept before the result is looked at, so even a failed
    // login replaces them.
    keep(answer);
    if (answer.result == 0) {
        notify(CCLocalizedString("S_DLSBQJCWL"));
        return;
    }
    NetService::Instance()->setServerURL(answer.gameUrl);
    // Results other than 0 and 1 set the game's address but go no further, and show no message.
    if (answer.result != 1) return;
    session().setIsQuickLogin(quickLoginStarted);
    Director::instance().replaceScene(LoginProcessView::scene());
    // Last, because it may destroy this object.
    freeInstance();
}

void enterByOldLogin(ByteArray& packet) {
    const auto answer = readReply<OldRoleLogin>(packet);
    keep(answer);
    // The account comes from the reply, as no login of ours has stored it.
    session().account = answer.account;
    CLoginData::instance()->chosenRoleId = 0; // whichever it is
    NetService::Instance()->setServerURL(answer.gameUrl);
    if (answer.result != 1) return;
    Director::instance().replaceScene(LoginProcessView::scene());
    // Does nothing if no LoginEvents exists, which is possible here since this path doesn't need
    // one.
    LoginEvents::freeInstance();
}
