/*
 * Registers the areas and windows of the battle features. `addBattle` calls one function per
 * feature, and `addPlayback` adds the battle scene and a test window right here. `setUpGame` calls
 * `AnyRegistry::clearAll` before this, since it may run more than once in the same process.
 */
#include "battle/Battle.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "battle/adventures/Adventures.h"
#include "battle/boards/Boards.h"
#include "battle/campWar/CampWar.h"
#include "battle/crossServer/CrossServer.h"
#include "battle/escort/Escort.h"
#include "battle/fair/Fair.h"
#include "battle/playback/BattleAreaScene.h"
#include "battle/playback/testView.h"
#include "battle/ranking/Ranking.h"
#include "battle/ring/Ring.h"
#include "battle/teams/Teams.h"

static void addPlayback() {
    addAreas({
        {.id = SceneId::Battle,
         .create = make<BattleAreaScene>,
         .display = DisplayFlags{0, 0, 0, 0, 0, 0, 0, 1, 1}, // the chat alone
         .becomesCurrent = false},
    });
    // The number that comes with the request to open is ignored.
    addWindows({
        {"battleTest", [](int) { make<testView>(); }},
    });
}

void addBattle() {
    addAdventures();
    addBoards();
    addCampWar();
    addCrossServer();
    addEscort();
    addFair();
    addPlayback();
    addRanking();
    addRing();
    addTeams();
}
