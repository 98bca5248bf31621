/*
 * Drags content inside a scroll view and checks where it comes to rest. The finger moves through
 * drag(), lift() and tap(), time passes through wait(), and top() reads the outcome. With 500
 * points of content in a view of 200, top() runs from 200, the start of the list, to 500, its end.
 */
#include "SkeletonFramework/UIWrapper/CCScrollLayerExt.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "tests/toolkit/TouchTest.h"

namespace {

/** A view of 300 x 200 at (100, 50) onto 500 points of content. */
class CCScrollLayerExtTest : public TouchTest {
protected:
    void SetUp() override {
        Stage::SetUp();
        view = CCScrollLayerExt::create({100, 50, 300, 200});
        view->setContentLayerSize({300, 500});
        view->setLockHorizontal(true);
        scene->addChild(view);
    }
    float top() { return view->getContentLayer()->position().y; }

    Ref<CCScrollLayerExt> view;
};

TEST_F(CCScrollLayerExtTest, ContentFollowsTheFingerAndSpringsBack) {
    drag({200, 100}, {250, 200});
    EXPECT_FLOAT_EQ(top(), 300);
    EXPECT_EQ(view->getContentLayer()->position().x, 150) << "one way is locked";
    lift();
    wait(1);
    EXPECT_FLOAT_EQ(top(), 300) << "in range it stays";

    // From 300 the finger goes 250 further, to 550. That is 50 past the end, which the spring
    // takes back.
    drag({200, 60}, {200, 310}, 2);
    lift();
    EXPECT_NEAR(top(), 550, 0.01);
    EXPECT_TRUE(view->getIsScrolling());
    wait(0.4);
    EXPECT_EQ(top(), 500);
    EXPECT_FALSE(view->getIsScrolling());

    view->setIsContentOffsetScroling(false);
    drag({200, 60}, {200, 160});
    lift();
    EXPECT_EQ(top(), 500) << "the owner wants no springing";
}

TEST_F(CCScrollLayerExtTest, FlickGlidesAsFarAsTheFingerWent) {
    view->setContentLayerSize({300, 2000});
    drag({200, 60}, {200, 210}, 0.1f);
    lift();
    EXPECT_FLOAT_EQ(top(), 350);
    wait(0.4);
    EXPECT_FLOAT_EQ(top(), 500);

    // The finger covers 130 points in 0.2 seconds but just 50 along the list. The whole way
    // decides that it is a flick, and the 50 decide how far it glides: 550 on lifting, then 600.
    drag({200, 60}, {320, 110}, 0.2f); // fast only with what goes across the list
    lift();
    wait(0.4);
    EXPECT_FLOAT_EQ(top(), 600);

    director.setTimeScale(10); // makes the game run faster, not the finger
    drag({200, 60}, {200, 160}, 0.3f);
    lift();
    wait(0.4);
    director.setTimeScale(1);
    EXPECT_FLOAT_EQ(top(), 700);
}

TEST_F(CCScrollLayerExtTest, DragTakesTheFingerFromAButton) {
    auto* button = CCButton::buttonWithFiles([this] { notes += "click "; }, 0);
    button->setContentSize({100, 40});
    button->setPosition(150, 50);
    view->addToContentLayer(button);
    // The button lies 150 from the left and 50 below the top of the content, so its middle is at
    // (100 + 150, 250 - 50).
    tap({250, 200}, {0, 10});
    EXPECT_EQ(take(), "click ");
    EXPECT_EQ(top(), 200);
    tap({250, 200}, {30, 0});
    EXPECT_EQ(take(), "click ") << "across the list is no drag";
    tap({250, 200}, {0, 19});
    EXPECT_EQ(take(), "");
    EXPECT_GT(top(), 200);
}

TEST_F(CCScrollLayerExtTest, NodesAreAddedFromTheTop) {
    const auto add = [this](float y) {
        Node* node = Node::create();
        node->setContentSize({100, 60});
        node->setPosition(10, y);
        view->addToContentLayer(node);
        return node;
    };
    Node *first = add(40), *second = add(500);
    // The y given to addToContentLayer is a distance from the top: 500 - 40 = 460.
    EXPECT_EQ(first->position(), Point(10, 460));
    EXPECT_EQ(second->position(), Point(10, 0));
    Node* third = add(620); // below the bottom
    EXPECT_EQ(view->getContentLayer()->contentSize(), Size(300, 620));
    EXPECT_EQ(first->position().y, 560);
    EXPECT_EQ(second->position().y, 500);
    EXPECT_EQ(third->position().y, 30);
}

} // namespace
