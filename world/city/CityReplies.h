#pragma once

#include "core/net/wire.h"

/** Reply 5701: a building, and what its next level takes. */
struct CBuildData {
    int32_t level = 0;
    std::string effectText;
    int32_t addedCoolDown = 0; // seconds
    int32_t cost = 0;          // gold
    int32_t coolDownLeft = 0;
    uint8_t upgradeOpen = 0; // 0: the cool-down has reached its limit
    auto wire() { return std::tie(level, effectText, addedCoolDown, cost, coolDownLeft, upgradeOpen); }
};

struct CGhostExchangeList {
    int32_t offerId = 0;
    int32_t goodsId = 0;
    int32_t offerValue = 0;
    int32_t secondGoodsId = 0, amount = 0; // the other side of the bargain
    auto wire() { return std::tie(offerId, goodsId, offerValue, secondGoodsId, amount); }
};

/** Reply 5301: what an NPC exchanges. */
struct CGhostExchangeData {
    std::vector<CGhostExchangeList> offers;
    auto wire() { return std::tie(offers); }
};

/** Reply 5302 */
struct GhostExchangeResult {
    int16_t phase = 0; // 0: the message is a question
    uint8_t status = 0;
    std::string message;
    auto wire() { return std::tie(phase, status, message); }
};

struct CMartialSkillDetail {
    int32_t skillId = 0;
    int16_t skillShort = 0;
    int32_t cost = 0; // gold
    int32_t skillValue = 0;
    auto wire() { return std::tie(skillId, skillShort, cost, skillValue); }
};

/** Reply 7001: what an NPC teaches. */
struct CMartialSkillData {
    std::vector<CMartialSkillDetail> skills;
    auto wire() { return std::tie(skills); }
};
