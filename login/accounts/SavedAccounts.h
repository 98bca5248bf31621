#pragma once

#include "core/net/DataStore.h"

#include <map>

/** The accounts that have been used on this device. "PassPort.bin" lists them; their passwords are in the
 *  platform's protected storage, and never in a file. */

struct PSPDetail {
    std::string passport;
    std::string password; // only in the files of earlier clients; see `rememberedPassword`
    int16_t remember = 0; // 1: the password is filled in
    void wire(auto& field) { field(narrow(passport), narrow(password), remember); }
};

struct LoginPsPData : DataStore<LoginPsPData> {
    int16_t rememberChoice = 1;      // the check box of the account form
    std::vector<PSPDetail> accounts; // the last one used comes first

    /** Takes in what the file holds, each account once. */
    static LoginPsPData* read();
    /** Writes the list as it is. */
    void write();

    /** These three start from the file, and write it. */
    static void saveFirst(const std::string& account, const std::string& password, bool remember);
    static void forgetPassword(const std::string& account);
    static void remove(const std::string& account);
};

/** So that passwords are remembered until the process ends even where the platform has no store. */
struct PasswordsOfThisRun : DataStore<PasswordsOfThisRun> {
    std::map<std::string, std::string> byAccount;
};

/** Empty when the player hasn't asked for it to be remembered, or when the platform has lost it. */
std::string rememberedPassword(const PSPDetail& saved);
