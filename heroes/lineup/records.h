#pragma once

#include "core/net/wire.h"

struct CMatrixUIDetail {
    int32_t formationId = 0; // its row in the table, and so another one at every level
    uint8_t isInUse = 0;
    auto wire() { return std::tie(formationId, isInUse); }
};

/** Reply 1303: the player's formations. */
struct CMatrixUIData {
    std::vector<CMatrixUIDetail> formations;
    auto wire() { return std::tie(formations); }
};

/** Somebody who can be placed. */
struct CMatrixSysDetail {
    static constexpr uint8_t Hero = 2;
    uint8_t unitType = Hero;
    int32_t petId = 0;
    std::string name;
    int32_t picture = 0;
    auto wire() { return std::tie(unitType, petId, name, picture); }
};

/** Somebody who is. */
struct CMatrixPlayData {
    uint8_t unitType = CMatrixSysDetail::Hero;
    int32_t petId = 0;
    uint8_t place = 0; // 1 to 9
    int32_t picture = 0;
    std::string name;
    auto wire() { return std::tie(unitType, petId, place, picture, name); }
};

struct CMatrixPlayInfo {
    int32_t formationId = 0;
    uint8_t isInUse = 0;
    std::vector<CMatrixPlayData> placements;
    auto wire() { return std::tie(formationId, isInUse, placements); }
};

/** Reply 1301: who stands where. The formations come in the order of reply 1303. */
struct CMatrixSysData {
    std::vector<CMatrixSysDetail> heroes;
    std::vector<CMatrixPlayInfo> formations;
    int32_t rating = 0; // of the formation in use
    auto wire() { return std::tie(heroes, formations, rating); }
};

/** What request 1302 does to a formation. */
enum FormationDeed { UpgradeFormation = 1, EnableFormation = 2 };
