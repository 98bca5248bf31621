#pragma once

#include "battle/teams/CCreateTeamData.h"
#include "battle/teams/CTeamGernalData.h"
#include "sample/world/players.h"

#include <list>

namespace sample {

/** What the founder of a team can choose from. */
CCreateTeamData teamChoices(const Request& request = {});

struct Team {
    /** A member and their heroes. The leader has the middle row. */
    struct Row {
        int userId = 0; // 0: free
        bool isReady = false;
        std::array<int, 3> heroIds{}; // from the front
    };
    int id = 0, storeyId = 0;
    int levelLimitId = 0, scoreLimitId = 0;
    std::array<Row, TeamPoint::Rows> rows{};

    int leaderId() const { return rows[TeamPoint::Middle].userId; }
};

/** `worldPart<Teams>()`. The people of the sample world have founded two pages of them. */
struct Teams {
    std::list<Team> all;
    void begin();
    /** Null for somebody who is in none. */
    Team* of(int userId);
};

/** `player.part<TeamRest>()` */
struct TeamRest {
    int64_t end = 0; // of the cool-down after a battle
};

} // namespace sample
