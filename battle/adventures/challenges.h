#pragma once

#include "GameUIs/areas/startBattle.h"
#include "core/net/wire.h"

/** Reply 5005. */
struct StageBattle {
    uint8_t status = 0; // 1: it has been fought
    std::string message, battleId;
    void wire(auto& field) {
        field(status, message);
        if (status == 1) field(battleId);
    }
};

/** Has the server fight for a stage, and shows the battle or the refusal. */
void challengeStage(engine::Trackable* page, int areaId, int stageId, BattleFlags flags);

/** For a battle that the player has asked for on a page of stages: its window opens again afterwards, and no
 *  task's stage waits any more. With `tellsGuide` the server hears that the guide's battle is fought. */
BattleFlags challengeFlags(bool maySkip, bool tellsGuide = false);

/** The number under which the server knows the guide that runs. */
int currentGuideId();
