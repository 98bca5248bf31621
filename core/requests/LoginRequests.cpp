/*
 * Sends the account requests that need more than their arguments, filling in the retail id, udid,
 * account or refresh token from the shared session data. Passwords given as plain strings pass
 * through DES_String first. Requests marked noSession go out without the session id, while role
 * creation and the new password carry no mark and go out with it.
 */
#include "core/requests/LoginRequests.h"

#include "core/data/HistoryData.h"
#include "core/net/PasswordCipher.h"

namespace GameAction {

// Looked up on each call, so a request carries the values that stand when it is sent.
static const HistoryData& session() { return *HistoryData::instance(); }

Sent Action1001() {
    return send({"ActionID=1001&ClientAppVersion=1.5.1&gametype=11&MobileType=4&RetailID=%s", noSession},
                session().retailId);
}

Sent Action1002(const Text& account, const std::string& password) {
    return send(
        {"ActionId=1002&MobileType=1&Pid=%s&Pwd=%s&ClientAppVersion=1&RetailID=3rd_vuk&Email=", noSession},
        account, DES_String(password));
}

// Sends nothing itself: the replaceable `login` function takes over, with the type before the
// password, and does nothing until it has been filled in.
void Action1003(const std::string& account, const std::string& password, int loginType, int) {
    login(account, loginType, password);
}

Sent Action1004(const Text& name, uint8_t doType, int templateId, uint8_t quickRegister, const Text& account,
                const Text& accountPassword) {
    // A quick login overrides the caller's flag too: quickRegister 0 still goes out as 1.
    const bool quick = session().getIsQuickLogin();
    return send(
        "ActionId=1004&Name=%s&EquipmentID=%s&DoType=%d&CardTypeID=%d&IsQuickRegister=%d&SPassportId=%s"
        "&SPassportPwd=%s",
        name, session().udid, doType, templateId, quick ? 1 : quickRegister,
        quick ? Text(session().account) : account, accountPassword);
}

Sent Action3607(int type, const Text& code, int doType, const std::string& newPassword) {
    // Values fill the placeholders by position, so doType must come before code here, unlike in
    // the parameters.
    return send("ActionId=3607&Type=%d&DoType=%d&VC=%s&Newpwd=%s", type, doType, code,
                DES_String(newPassword));
}

Sent Action20004(const Text& account, const std::string& password, int loginType, int line) {
    // Marked as a question, this is delivered as repeatable, whereas the registration in 1002 goes
    // out once.
    return send(
        {"ActionId=20004&MobileType=4&Pid=%s&Pwd=%s&AppVersion=1.5.1&RetailID=%s&LoginType=%d&NetType=%d"
         "&Udid=%s",
         noSession | question},
        account, DES_String(password), session().retailId, loginType, line, session().udid);
}

Sent Action20005(const Text& account, const std::string& password, int roleId, const Text& roleSession,
                 int loginType, int line) {
    return send(
        {"ActionId=20005&MobileType=4&Pid=%s&Pwd=%s&AppVersion=1.5.1&RetailID=%s&LoginType=%d&NetType=%d"
         "&RoleId=%d&RoleSession=%s",
         noSession | question},
        account, DES_String(password), session().retailId, loginType, line, roleId, roleSession);
}

Sent Action20006() { return send({"ActionId=20006&Udid=%s", noSession}, session().udid); }

Sent Action20007(const Text&, const Text& account) {
    return send({"ActionId=20007&Udid=%s&Pid=%s&AppVersion=1.5.1", noSession}, session().udid, account);
}

// The secondLogin mark sends this to the session's secondLoginURL.
Sent Action20008() { return send({"ActionId=20008&RefreshToken=%s", secondLogin}, session().refreshToken); }

Sent Action21000(int16_t, int16_t, const Text& version) {
    // 12 stands for pictures of double size, the only ones there are.
    return send({"ActionID=21000&MobileType=1&MobileSubType=12&ClientVersion=%s", noSession}, version);
}

Sent Action21006(int line) {
    return send({"ActionID=21006&Type=%d&RetailID=%s", noSession | question}, line, session().retailId);
}

} // namespace GameAction
