/*
 * Checks when a button accepts a press, when it clicks and what its state and title look like
 * meanwhile. Clicks, refused touches and ended cool-downs are written to one string of notes in
 * the order they happen, and take() hands that string over and starts it afresh. Since a node
 * behind the button notes what the button lets through, a refused press can be told from one that
 * was swallowed. Time passes in frames, 60 to the second.
 */
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "tests/engine/Stage.h"

namespace {

/** A button of 40 x 20 at (100, 100), and behind it somebody who takes what it refuses. */
class CCButtonTest : public Stage, public CCButtonCDTimeDelegate {
protected:
    struct Behind : Node {
        // The comma operator writes the note first and then returns true, which claims the touch.
        bool touchBegan(const Touch&) override { return *notes += "behind ", true; }
        std::string* notes = nullptr;
    };

    void SetUp() override {
        Stage::SetUp();
        auto* behind = new Behind;
        behind->notes = &notes;
        behind->setTouchEnabled(true);
        scene->addChild(behind);

        page = Node::create();
        scene->addChild(page);
        button = CCButton::buttonWithFiles([this] { notes += "click "; }, 0);
        button->setContentSize({40, 20});
        button->setPosition(100, 100);
        page->addChild(button);
    }
    void buttonCDTimeEnd(CCButton* which, int) override { notes += which == button ? "cooled " : "?"; }

    void press(Point place = {100, 100}) { director.touches().began(0, place); }
    void release(Point place = {100, 100}) { director.touches().ended(0, place); }
    void click() {
        press();
        release();
    }
    // Rounded, as a product that falls just short of a whole number would otherwise lose a frame.
    void wait(double seconds) { frames(int(std::lround(seconds * 60))); }

    Ref<Node> page;
    Ref<CCButton> button;
};

TEST_F(CCButtonTest, TwoHastyPressesAreOne) {
    click();
    wait(0.15);
    click();
    // The hasty press is swallowed: it neither clicks nor reaches the node behind.
    EXPECT_EQ(take(), "click ");
    wait(0.3);
    click();
    EXPECT_EQ(take(), "click ");
    // The guard follows game time, whatever its scale.
    director.setTimeScale(10);
    wait(0.15);
    click();
    director.setTimeScale(1);
    EXPECT_EQ(take(), "");
}

TEST_F(CCButtonTest, OneClickAFrame) {
    press();
    wait(1);
    release();
    // No frame has passed since the click, so this press is refused and goes to the node behind,
    // although the first one began a second ago.
    press();
    EXPECT_EQ(take(), "click behind ");
}

TEST_F(CCButtonTest, RefusedPressesGoToWhatLiesBehind) {
    const std::pair<const char*, std::function<void()>> reasons[] = {
        {"beside it", [this] { button->setPosition(130, 100); }},
        {"hidden", [this] { page->setVisible(false); }},
        {"disabled", [this] { button->setDisable(true); }},
        {"cooling down", [this] { button->setCDTime(10); }},
        {"clipped away", [this] { page->setClip(Rect(0, 0, 50, 50)); }},
    };
    for (const auto& [name, refuse] : reasons) {
        // Each reason spoils the button or its page, so both are built anew. The functions reach
        // them through this and therefore work on the new ones.
        SetUp();
        refuse();
        click();
        EXPECT_EQ(take(), "behind ") << name;
    }
}

TEST_F(CCButtonTest, FingerMayLeaveAndReturn) {
    press();
    EXPECT_EQ(button->getState(), CCButton::Selected);
    EXPECT_FLOAT_EQ(button->scale(), 1.1f);
    director.touches().moved(0, {200, 100});
    EXPECT_EQ(button->getState(), CCButton::Normal);
    EXPECT_FLOAT_EQ(button->scale(), 1);
    // The finger comes up at (100, 100) again without a move being reported, so the place of
    // release alone decides that this is a click.
    release();
    EXPECT_EQ(take(), "click ");
    wait(1);
    press();
    release({200, 100});
    EXPECT_EQ(take(), "");
}

TEST_F(CCButtonTest, HeldButtonRepeats) {
    button->isClickContinue = true;
    struct Case {
        double held;
        std::vector<double> clicks;
    };
    // Let go before a full second, the button clicks once on release. Held for 1.5 seconds, it
    // clicks at 1 and then every 0.2 seconds, and the release adds nothing.
    for (const Case& c : {Case{0.5, {0.5}}, Case{0.9, {0.9}}, Case{1.5, {1, 1.2, 1.4}}}) {
        std::vector<double> clicks;
        // Keeps the guard against hasty presses from carrying over from the case before.
        wait(1);
        const double start = director.now();
        button->setHandler([&] { clicks.push_back(director.now() - start); });
        press();
        wait(c.held);
        release();
        ASSERT_EQ(clicks.size(), c.clicks.size()) << c.held;
        for (size_t i = 0; i < clicks.size(); ++i) EXPECT_NEAR(clicks[i], c.clicks[i], 0.04);
    }
}

TEST_F(CCButtonTest, DisabledInItsHandlerItStaysSo) {
    // The handler runs in the middle of a click, and finishing that click must not enable the
    // button again.
    button->setHandler([](CCButton* pressed) { pressed->setDisable(true); });
    click();
    wait(1);
    click();
    EXPECT_EQ(take(), "behind ");
    // Nor may the end of a cool-down enable a button that was disabled by hand.
    button->setCDTime(0.5);
    wait(1);
    click();
    EXPECT_EQ(take(), "behind ");
    button->setDisable(false);
    click();
    // The handler set above writes no note, so silence means that the button took the press.
    EXPECT_EQ(take(), "");
}

TEST_F(CCButtonTest, CoolDownEndsByTimeOrWhenHidden) {
    button->setDelegate(this);
    button->setCDTime(10);
    wait(9.9);
    EXPECT_EQ(take(), "");
    wait(0.2);
    click();
    EXPECT_EQ(take(), "cooled click ");

    button->setCDTime(10);
    // The fixture's own reference keeps the page and its button alive while they are out of the
    // scene.
    page->removeFromParent();
    scene->addChild(page); // goes on where it was
    wait(9.9);
    EXPECT_EQ(take(), "");
    button->setVisible(false);
    wait(0.1);
    EXPECT_EQ(take(), "cooled ");
}

TEST_F(CCButtonTest, TitleFollowsTheState) {
    button->setTitleForState("go", CCButton::Normal);
    button->setTitleForState("wait", CCButton::Disabled);
    button->setTitleColorForState(Red, CCButton::Disabled);
    // The first colour given to a state stays, so this one has no effect and the title turns red.
    button->setTitleColorForState(Blue, CCButton::Disabled);
    auto* title = dynamic_cast<CCLabelExt*>(button->children()[0].get());
    ASSERT_TRUE(title);
    EXPECT_EQ(title->text(), "go");
    EXPECT_EQ(title->color(), White);
    button->setDisable(true);
    EXPECT_EQ(title->text(), "wait");
    EXPECT_EQ(title->color(), Red);
}

} // namespace
