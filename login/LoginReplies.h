#pragma once

#include "core/net/DataStore.h"

struct CLoginRoleDetail {
    int32_t roleId = 0;
    std::string name;
    int32_t level = 0;
    int32_t value = 0;
    auto wire() { return std::tie(roleId, name, level, value); }
};

/** Reply 20004: the account is logged in, and may enter with one of its roles. */
struct CLoginData : DataStore<CLoginData> {
    uint8_t result = 0;
    std::string loginToken; // goes back with the choice of a role
    std::string secondToken, refreshToken;
    std::vector<CLoginRoleDetail> roles;
    int16_t trailer = 0;
    int32_t chosenRoleId = 0; // the player's choice, not sent
    auto wire() { return std::tie(result, loginToken, secondToken, refreshToken, roles, trailer); }
};

/** Reply 20007: the same without the two further tokens. */
struct QuickLoginData {
    CLoginData data;
    auto wire() { return std::tie(data.result, data.loginToken, data.roles, data.trailer); }
};

struct Passport {
    std::string passport;
    uint8_t isDefault = 0; // 1: the device's own, for the quick login
    auto wire() { return std::tie(passport, isDefault); }
};

/** Reply 20006: the accounts that this device has used. */
struct DevicePassports {
    std::vector<Passport> passports;
    void wire(auto& field) { field(untailed(passports)); }
};

/** Reply 20008. */
struct RenewedTokens {
    std::string secondToken, refreshToken, thirdToken;
    auto wire() { return std::tie(secondToken, refreshToken, thirdToken); }
};

/** Reply 20005: the role is in, and the game goes on at these servers. */
struct RoleLogin {
    uint8_t result = 0; // 1 success, 0 failure
    std::string sessionId;
    uint8_t hasRole = 0;    // 0: it has to be created first
    int32_t areaNumber = 0; // names the files of the configuration tables
    std::string gameUrl, chatUrl;
    auto wire() { return std::tie(result, sessionId, hasRole, areaNumber, gameUrl, chatUrl); }
};

/** Reply 1003: the same in an older form, with the account. */
struct OldRoleLogin : RoleLogin {
    std::string account;
    auto wire() { return std::tie(result, sessionId, hasRole, account, areaNumber, gameUrl, chatUrl); }
};
