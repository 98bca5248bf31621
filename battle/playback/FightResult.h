#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

class BattleAreaScene;
struct CFightData;

/** How the current battle has ended: experience and rewards after a victory, some advice after a defeat. The
 *  player watches it again, or goes back to where they came from. */
class FightResult : public CCModalLayer {
public:
    /** It is open as soon as it is made. */
    static FightResult* initFightResult(BattleAreaScene* scene) { return make<FightResult>(scene); }
    bool init(BattleAreaScene* scene);
    void close() { dimiss(); }

private:
    void showExperience(const CFightData& battle);
    void showAdvice();
    void showRewards(const CFightData& battle);
    void confirm();
    void replay();

    Weak<BattleAreaScene> scene;
};
