#pragma once

#include "core/net/wire.h"

/** Reply 1001: a name that a new account could have. */
struct AccountProposal {
    std::string account;
    auto wire() { return std::tie(account); }
};

/** Reply 1002. */
struct Registration {
    uint8_t result = 0; // 1 success
    auto wire() { return std::tie(result); }
};

/** What an account can be bound to, as requests name it. */
enum Channel { Phone, Email };

struct Binding {
    uint8_t isBound = 0;
    std::string address; // the number, for a phone
    int32_t rewardGoodsId = 0;
    std::string text; // of its row on the page
    auto wire() { return std::tie(isBound, address, rewardGoodsId); }
};

/** Reply 3601. The two texts come last, and the other way round. */
struct Bindings {
    Binding phone, email;
    auto wire() { return std::tie(phone, email, email.text, phone.text); }

    Binding& operator[](Channel channel) { return channel == Phone ? phone : email; }
};
