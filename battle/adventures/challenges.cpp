/*
 * Asks the server for a stage's battle and prepares the flags and the guide's number that go with
 * a challenge.
 */
#include "battle/adventures/challenges.h"

#include "GameUIs/areas/reportTry.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/messages/ResultNotice.h"
#include "core/data/CPublicData.h"
#include "core/requests/BattleRequests.h"
#include "core/tables/InterfaceTables.h"

void challengeStage(Trackable* page, int areaId, int stageId, BattleFlags flags) {
    // The flags are copied into the callback, because the answer comes after this function has
    // returned.
    GameAction::Action5005(areaId, stageId).then(page, [flags](const StageBattle& answer) {
        if (answer.status == 1)
            startBattle({answer.battleId}, flags);
        else
            notify(resultText(false, answer.message));
    });
}

BattleFlags challengeFlags(bool maySkip, bool tellsGuide) {
    // Captured by value, since the returned flags carry this callback beyond the call.
    const auto begins = [tellsGuide] {
        CPublicData::instance()->setTaskTargetId(0);
        if (tellsGuide) reportTry(currentGuideId());
    };
    return {.skip = maySkip, .challenge = true, .then = begins};
}

int currentGuideId() { return CPublicData::instance()->getGuideIndex() + FirstGuideId; }
