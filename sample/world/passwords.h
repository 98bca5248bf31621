#pragma once

#include "core/Settings.h"
#include "core/net/PasswordCipher.h"

#include <map>

namespace sample {

/** By account, in the form in which they travel. Whoever hasn't chosen one has the password of device logins.
 */
inline std::map<std::string, std::string> passwords;

inline std::string passwordOf(const std::string& account) {
    const auto chosen = passwords.find(account);
    return chosen != passwords.end() ? chosen->second : DES_String(setting("DevicePassword"));
}

} // namespace sample
