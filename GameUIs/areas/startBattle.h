#pragma once

#include "engine/Object.h"

#include <memory>
#include <vector>

struct CFightData;

struct BattleFlags {
    /** It may be skipped at once. */
    bool skip = false;
    /** A challenge, or an old battle that is watched: afterwards the own city opens the window again. */
    bool challenge = false, report = false;
    /** The key of the title over a refusal. */
    const char* refusalTitle = "ERROR";
    /** Runs when the battle is sure to begin. The tabbed windows are closed by then; a popup closes here. */
    std::function<void()> then;
    /** Runs when none begins. The player has been told why, unless the id was empty. */
    std::function<void()> orElse = [] {};
};

/** The only road into a battle, or into a series of them. The server has fought them already, and has named
 *  them in its answer to a challenge:
 *
 *      startBattle({answer.battleId});
 *      startBattle(floor.battleIds, {.skip = isPassed, .challenge = true, .then = on(this, &Popup::close)});
 *
 *  It asks for the first record. When that has come, the series stands in `HistoryData`, the windows close
 *  and the battle scene opens; until then, and if it never comes, nothing changes. A later call takes the
 *  place of one that still waits. An empty id stands for a fight that hasn't taken place. */
void startBattle(std::vector<std::string> ids, BattleFlags flags = {});

/** For the battle scene, which asks for the further records of `HistoryData::battleIdList` one by one.
 *  `done` gets the whole record, or null when there is none: then the player has been told. It isn't called
 *  once the owner has died. */
void fetchBattle(engine::Trackable* owner, const std::string& id,
                 std::function<void(std::shared_ptr<CFightData>)> done);
