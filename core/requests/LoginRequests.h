#pragma once

#include "core/requests/Request.h"

#include <functional>

/** From the choice of a server to the first step into the game, and what belongs to the account. */
namespace GameAction {

// --- Areas and servers; a line is a way into the network: 0 telecom, 1 unicom

/// The areas.
Sent Action21006(int line);
/// The servers of a partition; Type is the line.
inline constexpr Question<int, int> Action21005{"ActionID=21005&PartitionId=%d&Type=%d", noSession};

// --- Login

/// What 1003 leaves to the login screens, which fill it in at launch.
inline std::function<void(const std::string& account, int loginType, const std::string& password)> login =
    [](const std::string&, int, const std::string&) {};
/// Logs an account in; the login then sends 20004.
void Action1003(const std::string& account, const std::string& password, int loginType, int = 0);
/// The account with its password, which leaves enciphered.
Sent Action20004(const Text& account, const std::string& password, int loginType, int line);
/// Enters the game with one of the account's roles.
Sent Action20005(const Text& account, const std::string& password, int roleId, const Text& roleSession,
                 int loginType, int line);
/// The accounts that this device has used.
Sent Action20006();
/// Logs in with one of them.
Sent Action20007(const Text&, const Text& account);
/// Renews the login.
Sent Action20008();

// --- Registration

/// A proposal for the name of a new account.
Sent Action1001();
/// Registers an account with its password, which leaves enciphered.
Sent Action1002(const Text& account, const std::string& password);

// --- Role creation

/// The kinds of hero to start with.
inline constexpr Question<> Action1010{"ActionId=1010"};
/// Creates the role with the typed name (doType 0), or asks for a name (1). After a quick login the account
/// of that login is registered in place of the one given here.
Sent Action1004(const Text& name, uint8_t doType, int templateId, uint8_t quickRegister = 0,
                const Text& account = "", const Text& accountPassword = "");

// --- Binding a phone (type 0) or an e-mail address (1); doType is always 1

/// What the account is bound to.
inline constexpr Question<> Action3601{"ActionId=3601"};
/// Sends a code to the phone or address given.
inline Sent Action3602(int type, const Text& value, int doType) {
    return send("ActionId=3602&Type=%d&DoType=%d&Value=%s", type, doType, value);
}
/// Binds it with that code.
inline Sent Action3603(int type, const Text& code, int doType) {
    return send("ActionId=3603&Type=%d&DoType=%d&VC=%s", type, doType, code);
}
/// Sends a code to the bound phone or address, to unbind it.
inline Sent Action3604(int type, const Text&, int doType) {
    return send("ActionId=3604&Type=%d&DoType=%d", type, doType);
}
/// Unbinds it with that code.
inline Sent Action3605(int type, const Text& code, int doType) {
    return send("ActionId=3605&Type=%d&DoType=%d&VC=%s", type, doType, code);
}
/// Sends a code to the bound phone or address, for a new password.
inline Sent Action3606(int type, const Text&, int doType) {
    return send("ActionId=3606&Type=%d&DoType=%d", type, doType);
}
/// Sets the new password with that code.
Sent Action3607(int type, const Text& code, int doType, const std::string& newPassword);

// --- Others

/// Whether there are newer pictures.
Sent Action21000(int16_t, int16_t, const Text& version);
inline constexpr Request<> Action3900{"ActionId=3900"};
inline constexpr Request<Text> Action9101{"ActionId=9101&Description=%s"};

} // namespace GameAction
