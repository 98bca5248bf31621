#include "GameUIs/areas/endLesson.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/data/CPublicData.h"

void endLesson() {
    CPublicData& state = *CPublicData::instance();
    state.setIsBeginGuider(false);
    state.setGuideZhuiZong(false);
    state.setGuideStoryType(0);
    state.setGuideBattleNeedContinue(false);
    BeginnersGuide::removeFlagAndArrow();
}

bool AreaHolder::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    return true;
}

/** The lesson goes on in a battle, and in the city that opens its window again afterwards. */
static bool isAwaited(const CPublicData& state) {
    return state.getIsInBattle() || state.getLastIsBattle() || state.getCreateRoleNeedBeginGuide();
}

bool AreaHolder::childTouched(const Touch&) {
    const BeginnersGuide* guide = BeginnersGuide::find();
    if (!isAwaited(*CPublicData::instance()) && !(guide && guide->mark())) endLesson();
    return false;
}
