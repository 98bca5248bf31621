/*
 * Keeps, finds and forgets passwords by account through libsecret's blocking calls, and hands out
 * the three functions as one PasswordStore. Errors go to a shared report and not to the caller,
 * for whom a failed lookup looks like an empty password.
 */
#include "host/Keyring.h"

#include "engine/Files.h"

#include <libsecret/secret.h>
#include <utility>

constexpr const char* Account = "account";
static const SecretSchema Schema = {
    "org.gameclient.Password", SECRET_SCHEMA_NONE, {{Account, SECRET_SCHEMA_ATTRIBUTE_STRING}}};

static void report(GError* error) {
    static bool isTold = false;
    if (!error) return;
    // std::exchange gives back the old value, which is false only the first time, so later errors
    // are freed without a word.
    if (!std::exchange(isTold, true))
        engine::log(std::string("No keyring, so passwords last until the game ends: ") + error->message);
    g_error_free(error);
}

static void keep(const std::string& account, const std::string& password) {
    GError* error = nullptr;
    secret_password_store_sync(&Schema, SECRET_COLLECTION_DEFAULT, ("游戏账号 " + account).c_str(),
                               password.c_str(), nullptr, &error, Account, account.c_str(), nullptr);
    report(error);
}

static std::string find(const std::string& account) {
    GError* error = nullptr;
    gchar* found = secret_password_lookup_sync(&Schema, nullptr, &error, Account, account.c_str(), nullptr);
    report(error);
    // Copied before the library's text is wiped and freed by secret_password_free, which accepts
    // null too.
    const std::string password = found ? found : "";
    secret_password_free(found);
    return password;
}

static void forget(const std::string& account) {
    GError* error = nullptr;
    secret_password_clear_sync(&Schema, nullptr, &error, Account, account.c_str(), nullptr);
    report(error);
}

PasswordStore desktopKeyring() { return {keep, find, forget}; }
