#pragma once

#include "core/net/wire.h"

struct CRoleCreateInfo {
    int32_t templateId = 0; // a hero of table 9008
    auto wire() { return std::tie(templateId); }
};

/** Reply 1010: the heroes with whom a new role can begin. */
struct CRoleCreateData {
    std::vector<CRoleCreateInfo> templates;
    auto wire() { return std::tie(templates); }
};

/** Reply 1004, to a request for a name or for the new role. */
struct NameOrRole {
    uint8_t result = 0;  // 1 success, 0 refusal
    std::string message; // the proposed name, or why the role is refused
    int32_t guideId = 0; // the guide that the new role starts with
    auto wire() { return std::tie(result, message, guideId); }
};
