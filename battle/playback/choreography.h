#pragma once

#include "battle/playback/Cues.h"

class BattleField;
struct FightBuZouDetail;
struct FightGuoChengDetail;

/** Turns the pieces of a battle's record into what is seen, and when. Each is asked for when its turn has
 *  come, and the field and the record have to outlive it. Ids that nobody on the field has are passed over. */

/** A step begins: the figures get their statuses, and these hurt or heal. */
Cues statusReset(BattleField* field, const FightBuZouDetail& step);
Cues perform(BattleField* field, const FightGuoChengDetail& action);
/** A step ends: the figures get their SP. */
Cues closeStep(BattleField* field, const FightBuZouDetail& step);
