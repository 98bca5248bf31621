/*
 * Asks the server for the team's fight; the answer's battles start first, and a refusal is shown
 * after that, as both can come together.
 */
#include "battle/teams/startTeamBattle.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/messages/ResultNotice.h"
#include "core/requests/BattleRequests.h"

void startTeamBattle(Trackable* page, int storeyId, BattleFlags flags) {
    GameAction::Action8710(storeyId).then(page, [flags](const TeamBattles& answer) {
        std::vector<std::string> ids;
        for (const TeamBattles::Battle& battle : answer.battles) ids.push_back(battle.battleId);
        startBattle(ids, flags);
        if (answer.status != 1) notify(resultText(false, answer.message));
    });
}
