/*
 * Decides what a page of battle stages offers, for Normal and for Elite. `init` picks the target
 * stage, `firstAnswer` takes over a waiting guide, and `stagesChanged` corrects the target or ends
 * the guide. `cellOf` gives each stage two buttons, which lead to `challenge`, `sweep` or `reset`;
 * these three call `setOut` first, to drop the task tab and give back the guide.
 */
#include "battle/adventures/AdentAreaModel.h"

#include "GameUIs/guide/TaskTab.h"
#include "GameUIs/messages/Exchange.h"
#include "battle/adventures/RaidsSystem.h"
#include "battle/adventures/challenges.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/CommerceRequests.h"

constexpr int TrackedStep = 1, GuidedStep = 2; // they choose the guide's tip

/** One that no page has taken yet. */
static bool isGuideWaiting() {
    const CPublicData& state = *CPublicData::instance();
    return state.getIsBeginGuider() || state.getGuideStoryType() == HeldGuide::NormalStory ||
           state.getGuideStoryType() == HeldGuide::EliteStory;
}

bool AdentAreaModel::init(Mode value) {
    AreaPage::init(value);
    CPublicData& state = *CPublicData::instance();
    target = isGuideWaiting() ? state.getGuidAdentData() : state.getTaskTargetId();
    // The task is used up here even if the guide's target went first, so that a page opened later
    // doesn't take it again.
    state.setIsTasking(false);
    state.setTaskTargetId(-1);
    state.setTaskingQuestId(-1);
    return true;
}

// --- the guide

int AdentAreaModel::guidedArea() const {
    // 0 means no guided area. A guide that still waits counts too, so the area is known before
    // `firstAnswer` takes it.
    return guide.leads() || isGuideWaiting() ? CPublicData::instance()->getGuideBattleAreasID() : 0;
}

void AdentAreaModel::firstAnswer() {
    guide = HeldGuide::take(true, {HeldGuide::NormalStory, HeldGuide::EliteStory});
    // A running guide goes before a tracked one and gives step 2, a merely tracked one step 1.
    // With neither, the index stays as it was.
    if (guide.runs || guide.tracks)
        CPublicData::instance()->setGuideStepIndex(guide.runs ? GuidedStep : TrackedStep);
    if (guide.runs) GameAction::Action3102(currentGuideId());
}

void AdentAreaModel::stagesChanged() {
    if ((guide.runs && mode == Normal) || guide.story) correctTarget();
    if (guide.leads() && mode == Elite && isPassed(stages, target)) {
        // In Elite the guide ends as soon as its target is passed. Emptying it keeps the next
        // change of stages from counting it again.
        guide = {};
        countAsLearnt();
    }
}

// --- the cells

bool AdentAreaModel::isLocked(size_t index) const {
    // Only Normal locks stages, and one that is passed stays unlocked whatever `isOpen` says.
    return mode == Normal && !stages[index].passed && !isOpen(stages, index);
}

_ItemBox AdentAreaModel::cellOf(size_t index) {
    const StageEntry& stage = stages[index];
    // Normal allows a fight whenever the stage is open, passed or not. Elsewhere a passed stage
    // can't be fought, and its second button offers the reset instead.
    const bool canFight = mode == Normal ? isOpen(stages, index) : !stage.passed;
    // The buttons keep the id by value, for `stage` refers into `stages`, which may have changed
    // by the time of a press.
    return {.extraLine = {.text = stage.name, .color = TextColor::Gold},
            .buttons = {cellButton("M_O_TZHAN", canFight, [this, id = stage.id] { challenge(id); }),
                        mode == Normal
                            ? cellButton("M_O_SDANG", stage.passed, [this, id = stage.id] { sweep(id); })
                            : cellButton("S_D_CZ", stage.passed, [this, id = stage.id] { reset(id); })}};
}

// --- what the player does

void AdentAreaModel::setOut() {
    TaskTab::freeInstance();
    guide.giveBack();
}

void AdentAreaModel::challenge(int stageId) {
    setOut();
    challengeStage(this, shownAreaId, stageId, challengeFlags(getIsAdentJump(stageId), guide.leads()));
}

void AdentAreaModel::sweep(int stageId) {
    setOut();
    RaidsSystem::open(shownAreaId, stageId);
}

void AdentAreaModel::reset(int stageId) {
    setOut();
    // A function instead of a finished request, because the phase is known only when the exchange
    // asks for it.
    exchange(
        this, [stageId](int phase) { return GameAction::Action5011(phase, stageId); },
        [this] { Action5004(); }, {.emptyQuestion = Exchange::Done, .result = Exchange::NotAtAll});
}
