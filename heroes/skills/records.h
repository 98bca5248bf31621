#pragma once

#include "core/net/wire.h"

struct CPetSkillNeedItem {
    int32_t goodsId = 0;
    int32_t needed = 0, owned = 0;
    auto wire() { return std::tie(goodsId, needed, owned); }
};

/** What a skill can become. */
struct CPetSkillNum {
    int32_t advanceId = 0;
    int32_t skillId = 0;
    std::vector<CPetSkillNeedItem> needs;
    auto wire() { return std::tie(advanceId, skillId, needs); }
};

/** Reply 8035: what upgrading a hero's skill takes. */
struct CpetSkillUpData {
    int32_t skillId = 0;
    std::vector<CPetSkillNum> targets;
    auto wire() { return std::tie(skillId, targets); }
};

struct CPetSkillSelectList {
    int32_t skillId = 0;
    auto wire() { return std::tie(skillId); }
};

/** Reply 8037: what washing a hero's skill takes, and what may come of it. */
struct CPetSkillClearData {
    int32_t skillId = 0;
    std::vector<CPetSkillNeedItem> needs;
    std::vector<CPetSkillSelectList> results;
    auto wire() { return std::tie(skillId, needs, results); }
};

struct CManSkillType {
    uint8_t group = 0; // 1 active, 2 passive, 3 of daily life
    auto wire() { return std::tie(group); }
};

struct CManSkillSet {
    int32_t skillId = 0;
    uint8_t equipped = 0;
    int32_t level = 0;
    auto wire() { return std::tie(skillId, equipped, level); }
};

/** Reply 7003: the groups in which a role has skills, and those of the group that was asked for. */
struct CManSkillData {
    std::vector<CManSkillType> groups;
    std::vector<CManSkillSet> skills;
    auto wire() { return std::tie(groups, skills); }
};
