/*
 * Runs a small table of guide rows against a window with two buttons. A call to guideAt picks a
 * row by the moment and by the guide state in CPublicData, then sets the step index, decides what
 * still answers a tap and may report or end the guide. The tests read the outcome from that state,
 * from the sent requests and from the notes that pressed buttons leave.
 */
#include "GameUIs/areas/GuideSteps.h"

#include "SkeletonFramework/UIWrapper/Floating.h"
#include "core/data/CPublicData.h"
#include "tests/toolkit/ServerStage.h"

namespace {

enum Moment { Listed, Forged, Refused, NotForged, Closed, Upgraded };
// Guide and moment choose a row together: Listed leads to step 2 for guide 16 but to step 5 for
// guide 47.
const GuideStep Steps[] = {
    {{16}, Listed, 2, Guide::Control},
    {{47}, Listed, 5, Guide::Control},
    {{16, 47}, Forged, Guide::NextStep, Guide::CloseButton, Guide::Report},
    {{16, 47}, Refused, Guide::SameStep, Guide::Nothing, Guide::End},
    {{16, 47}, NotForged, Guide::SameStep, Guide::Nothing, Guide::Unmark},
    {{16, 47}, Closed, 8, Guide::Handbook, Guide::End},
    {{Guide::TrackedBuilding}, Upgraded, 2, Guide::TappingHand, Guide::ReportTry | Guide::EndTracking},
};

class GuideStepsTest : public ServerStage {
protected:
    void SetUp() override {
        ServerStage::SetUp();
        window = CCModalLayer::create({400, 280});
        window->initBgImageAndCloseButton();
        window->show();
        window->addChild(page = Node::create());
        page->addChild(forge = button("forge"));
        page->addChild(other = button("other"));
        // Moved off forge's place, as otherwise one tap point would serve for both buttons.
        other->setPosition(100, 100);
        state.setGuideIndex(47);
        state.setIsBeginGuider(true);
    }
    /** Those of the page's buttons that answer a tap. */
    std::string free() {
        for (Node* each : {forge, other}) press(each);
        return take();
    }
    void press(Node* node) { tap(node->windowPoint(Rect({}, node->contentSize()).center())); }

    CPublicData& state = *CPublicData::instance();
    Ref<CCModalLayer> window;
    Node *page, *forge, *other;
};

} // namespace

TEST_F(GuideStepsTest, TheRunningGuideGoesThroughItsOwnRows) {
    EXPECT_TRUE(guideAt(page, Steps, Listed, forge));
    EXPECT_EQ(state.getGuideStepIndex(), 5);
    EXPECT_EQ(free(), "forge ");

    // NextStep counts on from the current index, here from 5 to 6, and CloseButton locks both page
    // buttons.
    guideAt(page, Steps, Forged);
    EXPECT_EQ(state.getGuideStepIndex(), 6);
    EXPECT_TRUE(sent({{"ActionId", "3102"}, {"ID", "1046"}}));
    EXPECT_EQ(free(), "");
    press(window->getCloseButton().get());
    EXPECT_FALSE(window->parent());
}

TEST_F(GuideStepsTest, NobodyStaysLockedIn) {
    // The control isn't there, the guide ends, there is no display with a handbook.
    for (const Moment moment : {Listed, Refused, Closed}) {
        // Refused and Closed end the guide, so it has to be started again for the next round.
        state.setIsBeginGuider(true);
        guideAt(page, Steps, Listed, forge);
        guideAt(page, Steps, moment);
        EXPECT_EQ(free(), "forge other ") << moment;
        EXPECT_EQ(state.getIsBeginGuider(), moment == Listed);
        EXPECT_EQ(state.getGuideStepIndex(), moment == Closed ? 8 : 5);
    }
}

TEST_F(GuideStepsTest, WhatIsRefusedOrLostIsMarkedAgainOnlyWhenAPageOpens) {
    for (const bool isLost : {false, true}) {
        SCOPED_TRACE(isLost);
        // Begins a page anew, because the round before leaves its unmarking and its lock behind.
        closeFloating(PageStarts);
        guideAt(page, Steps, Listed, forge);
        EXPECT_EQ(free(), "forge ");
        isLost ? Notifications::instance().post("ALERT_WILL_SHOW") : void(guideAt(page, Steps, NotForged));
        EXPECT_EQ(free(), "forge other ");
        // No page has opened since the mark went, so the row is found again but forge doesn't
        // become the sole free button.
        guideAt(page, Steps, Listed, forge);
        EXPECT_EQ(free(), "forge other ");
        EXPECT_TRUE(state.getIsBeginGuider());

        guideAt(page, Steps, Forged);
        EXPECT_EQ(free(), "") << "it has worked after all";
    }
}

TEST_F(GuideStepsTest, RowsWaitForTheirGuide) {
    state.setGuideIndex(31);
    EXPECT_FALSE(guideAt(page, Steps, Listed, forge));
    state.setGuideIndex(47);
    state.setIsBeginGuider(false);
    EXPECT_FALSE(guideAt(page, Steps, Listed, forge));
    // Tracking alone isn't enough: the Upgraded row matches once the task type is 5 as well.
    state.setGuideZhuiZong(true);
    EXPECT_FALSE(guideAt(page, Steps, Upgraded, forge)) << "another kind of task";
    // Still 0, since a call that finds no row leaves the step index untouched.
    EXPECT_EQ(state.getGuideStepIndex(), 0);

    state.setGuideTaskType(5);
    EXPECT_TRUE(guideAt(page, Steps, Upgraded, forge));
    EXPECT_TRUE(sent({{"ActionId", "3103"}, {"ID", "1046"}}));
    EXPECT_FALSE(state.getGuideZHuiZong());
    EXPECT_EQ(free(), "forge other ");
}
