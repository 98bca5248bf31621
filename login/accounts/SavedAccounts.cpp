/*
 * Keeps the list of accounts in a file, and their passwords in a map in memory and in the
 * platform's store. A change reads the file, alters the list and ends in `write`, which takes the
 * passwords out of the list before it is saved. Entries saved in this way come back without one,
 * and `rememberedPassword` looks it up elsewhere.
 */
#include "login/accounts/SavedAccounts.h"

#include "core/Platform.h"
#include "core/data/HistoryData.h"
#include "core/files/SavedFile.h"
#include "core/findBy.h"

constexpr const char* AccountsFile = "PassPort.bin";

namespace {

struct AccountsRecord {
    std::vector<PSPDetail> accounts;
    void wire(auto& field) { field(untailed(accounts)); }
};

} // namespace

// --- Passwords

static void keep(const std::string& account, const std::string& password) {
    PasswordsOfThisRun::instance()->byAccount[account] = password;
    passwordStore.keep(account, password);
}

static void forget(const std::string& account) {
    PasswordsOfThisRun::instance()->byAccount.erase(account);
    passwordStore.forget(account);
}

// The entry's own password comes first, then the one of this run; the platform's store is asked
// last.
std::string rememberedPassword(const PSPDetail& saved) {
    if (saved.remember != 1) return {};
    if (!saved.password.empty()) return saved.password;
    const auto& known = PasswordsOfThisRun::instance()->byAccount;
    const auto found = known.find(saved.passport);
    return found != known.end() ? found->second : passwordStore.find(saved.passport);
}

// --- The file

LoginPsPData* LoginPsPData::read() {
    auto& accounts = instance()->accounts;
    // The shared list is emptied here, so the functions that start with `read` must not be given a
    // reference into one of its entries.
    accounts.clear();
    const auto file = HistoryData::instance()->getByteArrayByBinName(AccountsFile);
    // Record by record, so that a cut file still gives those that are whole.
    for (int left = file ? file->read_int16() : 0; left > 0; --left) {
        PSPDetail saved;
        readRecord(*file, saved);
        // With a count of 3 and bytes for two and a half records, two accounts are kept.
        if (file->ranPastEnd()) break;
        if (!saved.passport.empty() && !findBy(accounts, &PSPDetail::passport, saved.passport))
            accounts.push_back(saved);
    }
    return instance();
}

void LoginPsPData::write() {
    for (PSPDetail& saved : accounts) {
        // Entries read back from the file usually have an empty password; keeping that would
        // overwrite the stored one.
        if (saved.remember == 1 && !saved.password.empty()) keep(saved.passport, saved.password);
        saved.password.clear();
    }
    save(AccountsFile, AccountsRecord{accounts});
}

static void drop(std::vector<PSPDetail>& accounts, const std::string& account) {
    std::erase_if(accounts, [&](const PSPDetail& saved) { return saved.passport == account; });
}

void LoginPsPData::saveFirst(const std::string& account, const std::string& password, bool remember) {
    LoginPsPData& data = *read();
    drop(data.accounts, account);
    data.accounts.insert(data.accounts.begin(), {account, password, remember});
    // `write` keeps passwords but drops none, so an earlier one has to go here.
    if (!remember) forget(account);
    data.write();
}

void LoginPsPData::forgetPassword(const std::string& account) {
    LoginPsPData& data = *read();
    PSPDetail* saved = findBy(data.accounts, &PSPDetail::passport, account);
    if (!saved) return;
    saved->remember = 0;
    forget(account);
    data.write();
}

void LoginPsPData::remove(const std::string& account) {
    LoginPsPData& data = *read();
    drop(data.accounts, account);
    forget(account);
    data.write();
}
