/*
 * Clears the lesson's state, puts the guide's mark on a closing button or on the handbook, and
 * ends a lesson that a touch shows to be over. `AreaHolder` does the last by checking the shared
 * state whenever a child is touched.
 */
#include "GameUIs/areas/endLesson.h"

#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/data/CPublicData.h"
#include "core/text/CCLocalizedString.h"

void endLesson() {
    CPublicData& state = *CPublicData::instance();
    state.setIsBeginGuider(false);
    state.setGuideZhuiZong(false);
    state.setGuideStoryType(0);
    state.setGuideBattleNeedContinue(false);
    BeginnersGuide::removeFlagAndArrow();
}

void pointAtClosing(Node* page) {
    BeginnersGuide& guide = *BeginnersGuide::instance();
    guide.setRectByButton(closeButtonAround(page));
    guide.setIsLesson();
    guide.setTips(CCLocalizedString("GUIDE_TIPS_WANCHEN"));
}

void pointAtReward() {
    DisplayPiece* handbook = UIViewControll::getTaskGuid();
    // Without a display, or without a handbook in it, nothing gets marked.
    if (!handbook) return;
    BeginnersGuide& guide = *BeginnersGuide::instance();
    guide.setRectTaskGuide(handbook->guideButton(0));
    guide.setIsLesson();
    guide.setTips(CCLocalizedString("GUIDE_WIN"));
}

bool AreaHolder::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Control, false);
    setTouchEnabled(true);
    return true;
}

/** The lesson goes on in a battle, and in the city that opens its window again afterwards. */
static bool isAwaited(const CPublicData& state) {
    return state.getIsInBattle() || state.getLastIsBattle() || state.getCreateRoleNeedBeginGuide();
}

bool AreaHolder::childTouched(const Touch&) {
    const BeginnersGuide* guide = BeginnersGuide::find();
    // Both must fail for the lesson to end: nothing awaits it, and the guide has no mark up. A
    // guide that doesn't exist counts as one without a mark.
    if (!isAwaited(*CPublicData::instance()) && !(guide && guide->mark())) endLesson();
    return false;
}
