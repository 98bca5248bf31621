/*
 * Carries out the rows by which pages take part in the beginners' guide. `guideAt` picks the row,
 * does its deeds if it is news, then swaps the mark on screen. Guide index and step live in
 * `CPublicData`, while `BeginnersGuide` remembers the row marked last.
 */
#include "GameUIs/areas/GuideSteps.h"

#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/areas/reportTry.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/TaskTab.h"
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "core/data/CPublicData.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/InterfaceTables.h"

constexpr int BuildingTask = 5;
constexpr int BeatingFramePicture = 60669;

bool isGuiding(const std::vector<int>& guides) {
    const CPublicData& state = *CPublicData::instance();
    return std::ranges::any_of(guides, [&](int guide) {
        // The guide's own flag and index play no part here, so a tracked building matches even
        // when no guide runs.
        if (guide == Guide::TrackedBuilding)
            return state.getGuideZHuiZong() && state.getGuideTaskType() == BuildingTask;
        return state.getIsBeginGuider() && state.getGuideIndex() == guide;
    });
}

Node* closeButtonAround(Node* page) {
    // The search starts at the page itself and goes outwards, so the nearest window wins.
    for (Node* node = page; node; node = node->parent())
        if (auto* window = dynamic_cast<CCModalLayer*>(node)) return window->getCloseButton().get();
    return nullptr;
}

static Node* handbookButton() {
    DisplayPiece* handbook = UIViewControll::getTaskGuid();
    return handbook ? handbook->guideButton(0) : nullptr;
}

static void mark(Guide::Target target, Node* page, Node* control, Node* secondControl, Node* reach) {
    BeginnersGuide& guide = *BeginnersGuide::instance();
    switch (target) {
    case Guide::Control:
        return guide.setRectByButton(control);
    case Guide::TwoControls:
        // Without the second control the first is dropped as well: a drag needs both ends.
        return guide.setRectByTwoNode(secondControl ? control : nullptr, secondControl, true, nullptr, reach);
    case Guide::CloseButton:
        return guide.setRectByButton(closeButtonAround(page));
    case Guide::BrightControl:
        return guide.setRectTaskGuide(control);
    case Guide::BrightCloseButton:
        return guide.setRectTaskGuide(closeButtonAround(page));
    case Guide::Handbook:
        return guide.setRectTaskGuide(handbookButton());
    case Guide::TappingHand:
        return TaskTab::instance()->setArrowByNode(control);
    case Guide::BeatingFrame:
        return TaskTab::instance()->setArrowByNode(control, BeatingFramePicture);
    default:
        return;
    }
}

bool guideAt(Node* page, std::span<const GuideStep> steps, int moment, Node* control, Node* secondControl,
             Node* reach) {
    const auto row = std::ranges::find_if(
        steps, [moment](const GuideStep& each) { return each.moment == moment && isGuiding(each.guides); });
    if (row == steps.end()) return false;
    BeginnersGuide& guide = *BeginnersGuide::instance();
    CPublicData& state = *CPublicData::instance();
    if (guide.isNews(&*row)) {
        // The step has to be set before `mayMark` reads it below.
        if (row->step != Guide::SameStep) state.setGuideStepIndex(row->step);
        const int guideId = state.getGuideIndex() + FirstGuideId;
        if (row->deeds & Guide::Report) GameAction::Action3102(guideId);
        if (row->deeds & Guide::ReportTry) reportTry(guideId);
        if (row->deeds & Guide::End) state.setIsBeginGuider(false);
        if (row->deeds & Guide::EndTracking) state.setGuideZhuiZong(false);
    } else if (guide.markedRow != &*row) {
        // An old row that isn't the marked one must not take the mark back. If `Listed` comes
        // again after `Chosen` was marked, the mark of `Chosen` stays.
        return true;
    }
    // Leaves `markedRow` alone too, so the earlier row can still renew its mark.
    if (row->target == Guide::SameMark) return true;
    // The row is remembered by its address, so a page's table must stay in place between calls. A
    // repeat of the marked row gets here too, and is marked afresh on the control passed this
    // time.
    guide.markedRow = &*row;
    guide.removeFlagAndArrow();
    if (row->deeds & Guide::Unmark) guide.refused();
    TaskTab::freeInstance();
    // The old mark is already gone here, so these cases leave the screen without one.
    if (row->target == Guide::Nothing || !guide.mayMark(state.getGuideStepIndex())) return true;
    mark(row->target, page, control, secondControl, reach);
    guide.setIsLesson();
    return true;
}
