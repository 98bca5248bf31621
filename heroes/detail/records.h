#pragma once

#include "core/net/wire.h"

struct CAutoAddDotdetail {
    int32_t planId = 0;
    std::string name;
    auto wire() { return std::tie(planId, name); }
};

/** Reply 3800: the plans by which a hero's points can be spent as they come. */
struct CAutoAddDotData {
    std::vector<CAutoAddDotdetail> plans;
    auto wire() { return std::tie(plans); }
};

struct CPetProficiencyDetail {
    std::array<int16_t, 3> values{};
    auto wire() { return std::tie(values); }
};

/** Reply 8028. What the player reads about potential comes from its table. */
struct CPetProficiencyData {
    std::vector<CPetProficiencyDetail> rows;
    auto wire() { return std::tie(rows); }
};

/** Replies 8003, 8004 and 8005. */
struct HeroChanged {
    uint8_t status = 0; // 0: refused
    auto wire() { return std::tie(status); }
};

struct CPetMapSysDetail {
    enum Kind : uint8_t { Normal = 1, Elite, Boss }; // every other one is a boss too

    std::string name;
    int32_t unread1 = 0;
    int32_t animation = 0; // 0: none
    int16_t unread2 = 0;
    int32_t life = 0, physAttack = 0, magAttack = 0, physDefence = 0, magDefence = 0, speed = 0;
    uint8_t kind = 0;
    auto wire() {
        return std::tie(name, unread1, animation, unread2, life, physAttack, magAttack, physDefence,
                        magDefence, speed, kind);
    }
};

/** Reply 8008: a page of the handbook of creatures. */
struct CPetMapSysData {
    int32_t listHead1 = 0, pageCount = 0, listHead3 = 0;
    std::vector<CPetMapSysDetail> creatures;
    void wire(auto& field) { field(listHead1, pageCount, listHead3, counted<int32_t>(creatures)); }
};
