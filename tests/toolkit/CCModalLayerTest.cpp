/*
 * Opens and closes a modal window over a button that fills the stage, and compares the order of
 * what is told with a string. The window's notices, the clicks and the observed notifications all
 * go into notes, which take() hands over for comparison. The window is made in SetUp but enters
 * the scene when a test opens it.
 */
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "tests/engine/Stage.h"

namespace {

class CCModalLayerTest : public Stage, public CCModalLayerDelegate {
protected:
    void SetUp() override {
        Stage::SetUp();
        below = CCButton::buttonWithFiles([this] { notes += "below "; }, 0);
        below->setContentSize({480, 320});
        below->setPosition(240, 160);
        scene->addChild(below);
        window = CCModalLayer::create({200, 100});
        window->setDelegate(this);
    }
    void TearDown() override {
        // The observers capture this, so they have to go before the fixture does.
        Notifications::instance().stopAll(this);
        Stage::TearDown();
    }
    // The sign tells whether the window was in the tree at that moment: "+" with a parent, "-"
    // without.
    void note(const char* what) { notes += what + std::string(window->parent() ? "+ " : "- "); }
    void notifyCCModalLayerWillLayout(CCModalLayer*) override { note("will show"); }
    void notifyCCModalLayerDidLayout(CCModalLayer*) override { note("shown"); }
    void notifyCCModalLayerWillDimiss(CCModalLayer*) override { note("will close"); }
    void notifyCCModalLayerDidDimiss(CCModalLayer*) override { note("closed"); }

    void tap(Point place) {
        frames(20);
        director.touches().began(0, place);
        director.touches().ended(0, place);
    }

    Ref<CCButton> below;
    // Keeps the window alive while it is out of the tree, so a test can open it again after
    // closing it.
    Ref<CCModalLayer> window;
};

TEST_F(CCModalLayerTest, TellsWhenItOpensAndHasClosedWhenDimissReturns) {
    Notifications::instance().observe(this, "FORCE_KEYBOARD_HIDE", [this] { note("keyboard"); });
    window->show();
    EXPECT_EQ(take(), "will show- shown+ ");
    // A window of 200 x 100 in the middle of 480 x 320 starts at (140, 110).
    EXPECT_EQ(window->windowPoint({100, 50}), (Point{240, 160}));
    window->dimiss();
    EXPECT_EQ(take(), "keyboard+ will close+ closed- ");
    window->dimiss();
    EXPECT_EQ(take(), "");
}

TEST_F(CCModalLayerTest, AnimatedOnesTellAfterTheirTime) {
    // The half second ends between frame 20 and frame 40. The second round also proves that a
    // closed window can be opened again.
    for (const auto open : {&CCModalLayer::popOver, &CCModalLayer::fadeIn}) {
        (window->*open)(0.5f);
        frames(20);
        EXPECT_EQ(take(), "will show- ");
        frames(20);
        EXPECT_EQ(take(), "shown+ ");
        window->dimiss(0.1f);
        EXPECT_EQ(take(), "will close+ ");
        frames(10);
        EXPECT_EQ(take(), "closed- ");
    }
}

TEST_F(CCModalLayerTest, HoldsBackTouchesForAllButItsOwnContent) {
    auto* inside = CCButton::buttonWithFiles([this] { notes += "inside "; }, 0);
    inside->setContentSize({40, 20});
    inside->setPosition(100, 50);
    window->addChild(inside);
    window->show();
    take();
    tap({240, 160});
    tap({10, 10}); // beside the window
    EXPECT_EQ(take(), "inside ");
    window->setTouchDispatch(true);
    tap({10, 10});
    EXPECT_EQ(take(), "below ");
}

TEST_F(CCModalLayerTest, CrossClosesWithOneClick) {
    window->initBgImageAndCloseButton();
    window->getCloseButton()->setContentSize({28, 28});
    window->show();
    take();
    Notifications::instance().observe(this, "BUTTON_CLICK", [this] { notes += "click"; });
    tap(window->getCloseButton()->windowPoint({14, 14}));
    EXPECT_EQ(take(), "will close+ closed- click");
}

} // namespace
