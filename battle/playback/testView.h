#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "core/data/CFightData.h"

class BattleField;

/** For those who draw skills: nine against nine, and a button that plays the next row of table 9026. No
 *  player gets here; a script does with `open battleTest`. */
class testView : public CCModalLayer {
public:
    bool init() override;

private:
    void playNextSkill();

    Weak<BattleField> field;
    FightGuoChengDetail cast;
    size_t played = 0;
};
