/*
 * Proposes and registers accounts, checks their logins, hands out tokens, and binds addresses that
 * help to replace a password. A device asks for its passports and may then log in quickly, which
 * puts its own account among the guests whom action 20005 admits without a password. Binding,
 * unbinding and changing the password take two requests each: the first stores a code for the
 * account, and the action with the next number uses it up.
 */
#include "sample/server/accounts.h"

#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "core/net/md5.h"
#include "login/LoginReplies.h"
#include "login/accounts/AccountReplies.h"
#include "sample/server/mail.h"
#include "sample/world/passwords.h"

#include <set>

/** Accounts: registration, the passports of devices, and what an account is bound to. */
namespace sample {

namespace {

struct Devices {
    std::map<std::string, std::vector<Passport>> passports; // by device id
    std::set<std::string> guests;                           // whom the quick login has let in
};

struct Security {
    /** The code that was sent last. It is good once, and only for what it was asked for. */
    struct Code {
        int askedWith = 0;
        Channel channel = Phone;
        std::string digits, address;
    } code;
    int codesSent = 0;
    std::string addresses[2]; // by channel; empty: not bound
    bool rewarded[2] = {};
};
using Securities = std::map<std::string, Security>; // by account

} // namespace

// --- Logging in

constexpr int DeviceLogin = 1;

// Derived from the account alone, so it comes out the same at each login and needn't be stored.
std::string tokenOf(const std::string& account) { return md5("token of " + account); }

bool hasRightPassword(const Request& request) {
    const std::string account = request.text("Pid"), password = request.text("Pwd");
    if (request.number("LoginType") == DeviceLogin) return password == DES_String(setting("DevicePassword"));
    // Without a password, action 20005 admits just the accounts that quickLogin has put among the
    // guests; 20004 has no such exception.
    if (request.action == 20005 && password.empty()) return worldPart<Devices>().guests.contains(account);
    return password == passwordOf(account);
}

CLoginData accountLogin(const Request& request) {
    const std::string account = request.text("Pid");
    auto& known = worldPart<Devices>().passports[request.text("Udid")];
    if (!findBy(known, &Passport::passport, account)) known.push_back({account});

    CLoginData data = {.result = 1,
                       .loginToken = tokenOf(account),
                       .secondToken = md5("second token of " + account),
                       .refreshToken = md5("refresh token of " + account)};
    for (const Player& role : rolesOf(account))
        data.roles.push_back({role.main.userId, role.main.roleName, role.main.level});
    return data;
}

/** A device's own passport is made when it first asks. */
static DevicePassports passports(const Request& request) {
    auto& known = worldPart<Devices>().passports[request.text("Udid")];
    // The name comes from a hash of the device id, so the same device gets the same name in a new
    // world. Later calls find the passport marked 1 and add nothing.
    if (!findBy(known, &Passport::isDefault, 1))
        known.push_back({"guest" + md5(request.text("Udid")).substr(0, 6), 1});
    return {known};
}

/** The device may have its passport from an earlier run of this server. */
static QuickLoginData quickLogin(const Request& request) {
    const DevicePassports known = passports(request);
    // The result can't be null, because passports has just made sure of a default one.
    const std::string own = findBy(known.passports, &Passport::isDefault, 1)->passport;
    if (request.text("Pid") != own) throw Refusal{"这个账号不属于本机，请用密码登录"};
    worldPart<Devices>().guests.insert(own);
    return {accountLogin(request)};
}

static RenewedTokens renewTokens(const Request& request) {
    const std::string old = request.text("RefreshToken");
    if (old.empty()) throw Refusal{"登录超时"};
    return {md5("first after " + old), md5("second after " + old), md5("third after " + old)};
}

// --- Registration

static bool isFree(const std::string& account) {
    // Either mark makes an account taken: a password that was set for it, or a role that exists.
    return !passwords.contains(account) && !rolesOf(account).front().exists();
}

static AccountProposal proposeAccount(const Request&) {
    // Starts at xiake1001 and gives the first free name. Nothing is reserved, so the same proposal
    // comes again until someone registers it.
    for (int number = 1001;; ++number)
        if (const std::string account = "xiake" + std::to_string(number); isFree(account)) return {account};
}

static Registration registerAccount(const Request& request) {
    const std::string account = request.text("Pid"), password = request.text("Pwd");
    if (account.empty() || password.empty()) return {0};
    if (!isFree(account)) throw Refusal{"这个账号已经有人用了，换一个吧"};
    passwords[account] = password;
    return {1};
}

// --- Bindings

constexpr int Rewards[] = {40056, 40058}; // by channel
constexpr const char* Names[] = {"手机", "邮箱"};

static Security& securityOf(const Request& request) {
    // Keyed by the passport and not by the role, so roles with the same passport share bindings
    // and codes. The first access creates an empty entry.
    return worldPart<Securities>()[playerOf(request).main.passportId];
}
static Channel channelOf(const Request& request) { return request.number("Type") == 1 ? Email : Phone; }

static Bindings bindings(const Request& request) {
    const Security& security = securityOf(request);
    Bindings told;
    for (const Channel channel : {Phone, Email}) {
        const std::string &address = security.addresses[channel], name = Names[channel];
        // Depends on the reward and not on the binding: after unbinding, the promise of a gift
        // doesn't come back.
        const std::string gift = security.rewarded[channel] ? "" : "首次绑定还有好礼相赠。";
        told[channel] = {!address.empty(), address, Rewards[channel],
                         address.empty() ? "绑定" + name + "后，忘记密码也能找回。" + gift
                                         : "已绑定" + name + "：" + address};
    }
    return told;
}

/** Nothing can be sent from here, so the message tells the code. */
static StatusMessage sendCode(const Request& request, const std::string& address) {
    Security& security = securityOf(request);
    // Gives six digits, 100000 to 999999: the first code is 100000 + 372913 = 472913, the third
    // 100000 + 1118739 % 900000 = 318739.
    const std::string digits = std::to_string(100000 + ++security.codesSent * 372913 % 900000);
    // Replaces the account's earlier code, which then no longer works, even if it was for the
    // other channel.
    security.code = {request.action, channelOf(request), digits, address};
    return {1, "验证码已发往" + address + "：" + digits};
}

static StatusMessage codeForBinding(const Request& request) {
    const Channel channel = channelOf(request);
    const std::string address = request.text("Value");
    if (!securityOf(request).addresses[channel].empty()) return {0, "请先解除原有的绑定"};
    if (channel == Phone && address.size() != 11) return {0, "手机号码应为11位数字"};
    if (channel == Email && address.find('@') == std::string::npos) return {0, "邮箱地址的格式不正确"};
    return sendCode(request, address);
}

static StatusMessage codeToBound(const Request& request) {
    const std::string address = securityOf(request).addresses[channelOf(request)];
    if (address.empty()) return {0, std::string("尚未绑定") + Names[channelOf(request)]};
    return sendCode(request, address);
}

/** Uses the code up, and gives where it went. Each confirmation's action follows the one that asks for its
 *  code. */
static std::optional<std::string> takeCode(const Request& request) {
    Security::Code& code = securityOf(request).code;
    // Action 3603 needs a code that was asked for with 3602. A spent code has askedWith 0 and so
    // fits none of the three confirmations.
    const bool fits = code.askedWith == request.action - 1 && code.channel == channelOf(request);
    if (!fits || code.digits != request.text("VC")) return {};
    // Success resets the code, whereas a wrong attempt returns earlier and leaves it in place for
    // another try.
    return std::exchange(code, {}).address;
}

static const StatusMessage WrongCode = {0, "验证码不正确"};

static StatusMessage bindAddress(const Request& request) {
    const auto address = takeCode(request);
    if (!address) return WrongCode;
    const Channel channel = channelOf(request);
    Security& security = securityOf(request);
    // Binds the address that the code went to, not one named in this request.
    security.addresses[channel] = *address;
    // Sets the mark and looks at its earlier value in one step, so binding again after unbinding
    // brings no second gift.
    if (std::exchange(security.rewarded[channel], true)) return {1, "绑定成功"};
    deliver(playerOf(request), {.theme = "绑定有礼",
                                .content = "少侠的账号更安全了，一点心意，请收下。",
                                .gifts = {.goods = {{Rewards[channel]}}}});
    return {1, "绑定成功，奖励已通过邮件送出"};
}

static StatusMessage unbindAddress(const Request& request) {
    if (!takeCode(request)) return WrongCode;
    securityOf(request).addresses[channelOf(request)].clear();
    return {1, "已解除绑定"};
}

static StatusMessage newPassword(const Request& request) {
    // Checked before takeCode, so that an empty password doesn't use up the code.
    if (request.text("Newpwd").empty()) return {0, "密码不能为空"};
    if (!takeCode(request)) return WrongCode;
    passwords[playerOf(request).main.passportId] = request.text("Newpwd");
    return {1, "新密码已生效"};
}

// The pairs 3602 and 3603, 3604 and 3605, 3606 and 3607 must stay neighbours, since takeCode
// subtracts 1 from the action.
static const Answer answers[] = {
    {1001, proposeAccount}, {1002, registerAccount}, {20006, passports},     {20007, quickLogin},
    {20008, renewTokens},   {3601, bindings},        {3602, codeForBinding}, {3603, bindAddress},
    {3604, codeToBound},    {3605, unbindAddress},   {3606, codeToBound},    {3607, newPassword},
};

} // namespace sample
