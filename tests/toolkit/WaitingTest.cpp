/*
 * Checks the layer that blocks the screen while an answer is awaited, and the bubbles and tips
 * that pass over the scene. Requests or direct calls put them up, frames() lets time go by at 60
 * frames a second, and the tests then count nodes by tag or tap to see whether a press gets
 * through.
 */
#include "GameUIs/messages/CTipsLayer.h"
#include "GameUIs/messages/ProcessLayer.h"
#include "GameUIs/messages/TipsWarnLayer.h"
#include "core/net/NetworkOperation.h"
#include "core/net/WaitLayer.h"
#include "core/requests/CommerceRequests.h"
#include "tests/toolkit/ServerStage.h"

namespace {

class WaitingTest : public ServerStage {
protected:
    WaitingTest() { ProcessLayer::showWithRequests(); }
    ~WaitingTest() override { waitLayer = {}; }
    int count(int tag) {
        // Looks at direct children only, so a layer that lies on an area of the scene isn't
        // counted until it moves to the scene itself.
        return std::ranges::count_if(scene->children(), [tag](auto& child) { return child->tag() == tag; });
    }
    bool waits() { return count(SceneTag::WaitLayer) > 0; }
};

TEST_F(WaitingTest, TwoRequestsShareOneWait) {
    GameAction::Action3102(1000);
    frames(10 * 60);
    GameAction::Action3102(1001);
    EXPECT_EQ(count(SceneTag::WaitLayer), 1);
    // totalTimeout is in milliseconds. The first request ran out 10 seconds before this point,
    // while the second is only now reaching its limit.
    frames(int(NetworkOperation::totalTimeout / 1000) * 60);
    EXPECT_TRUE(waits()) << "or the player could ask for it twice";
    frames(10 * 60);
    EXPECT_FALSE(waits());
}

TEST_F(WaitingTest, TheWaitGoesAlongToTheNextScene) {
    for (const bool whileItComes : {false, true}) {
        if (!whileItComes) GameAction::Action3102(1000);
        scene = Scene::create();
        scene->addChild(button("scene"));
        director.replaceScene(scene);
        // The new scene takes over with the next frame, so this request falls between the two
        // scenes.
        if (whileItComes) GameAction::Action3102(1000);
        frames(1);
        tap({240, 160});
        EXPECT_EQ(take(), "");

        ProcessLayer::freeInstance();
        tap({240, 160});
        EXPECT_EQ(take(), "scene ");
    }
}

TEST_F(WaitingTest, TheWaitOutlivesThePartOfTheSceneThatItLiesOn) {
    Node* area = Node::create();
    scene->addChild(area);
    ProcessLayer::instance(5, area);
    EXPECT_FALSE(waits());
    area->removeFromParent();
    EXPECT_TRUE(waits());
    frames(5 * 60 + 5);
    EXPECT_FALSE(waits());
}

TEST_F(WaitingTest, ThereIsOneWarningBubble) {
    Node* area = Node::create();
    scene->addChild(area);
    TipsWarnLayer::instance()->topShowDelay(area, 10, "first");
    area->removeFromParent();
    frames(1);
    for (const char* text : {"second", "third"}) {
        TipsWarnLayer::instance()->topShowDelay(nullptr, 1, text);
        // The second bubble has had 50 of its 60 frames when the third replaces it; 50 + 15 frames
        // then outlast the third.
        frames(50);
        EXPECT_EQ(count(SceneTag::WarningBubble), 1) << text;
    }
    frames(15);
    EXPECT_EQ(count(SceneTag::WarningBubble), 0);
}

TEST_F(WaitingTest, TipsRiseOneAfterAnother) {
    for (const char* text : {"a", "b", "c"}) CTipsLayer::initTipsLayer(text);
    std::string seen;
    frames(10);
    for (int halfSeconds = 1; halfSeconds < 12; ++halfSeconds) {
        frames(30);
        Node* tips = scene->childByTag(SceneTag::Tips);
        seen += tips ? std::to_string(tips->children().size()) : "-";
    }
    // Samples are taken from frame 40 to frame 340, and the last finds even the node that holds
    // the bars gone.
    EXPECT_EQ(seen, "1122122111-") << "bars in sight, every half second";
}

} // namespace
