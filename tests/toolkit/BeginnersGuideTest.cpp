/*
 * Checks the guide that marks one control and keeps touches away from the rest of the screen until
 * the step ends. A test starts a step with one of the setRect methods, taps on and beside the
 * marked place, and counts the scene's children to see whether parts of the mark remain. The guide
 * is one shared instance and works with other shared data, such as CPublicData, which the fixture
 * and the tests fill beforehand. The later tests follow the requests that leave when a step is
 * skipped or finished.
 */
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/UnTouchedLayer.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "core/data/CPublicData.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/WorldTables.h"
#include "tests/toolkit/ServerStage.h"

namespace {

class BeginnersGuideTest : public ServerStage {
protected:
    BeginnersGuideTest() {
        // The same number, 1002, is expected as the ID of request 3102 when a lesson is skipped.
        CBeginGuidMessData::instance()->messages = {{1, 1002, 0, "tip"}};
        CPublicData::instance()->setGuideIndex(3);
    }
    BeginnersGuide& guide = *BeginnersGuide::instance();
};

TEST_F(BeginnersGuideTest, NothingRemainsOfAStepWhoseWindowGoes) {
    // The first round hands the window to the guide along with the target, the second hands it
    // nothing, so the clean-up is tried both ways.
    for (const bool onTheWindow : {true, false}) {
        const size_t before = scene->children().size();
        auto* window = CCModalLayer::create({200, 100});
        CCButton* target = button("target");
        target->setPosition(100, 50);
        window->addChild(target);
        window->show();
        CCButton* other = button("other");
        // The window's corner lies at (140, 110) on the screen, so this button is at (240, 120)
        // and the target at (240, 160), the two places tapped below.
        other->setPosition(100, 10);
        window->addChild(other);

        guide.setRectByButton(target, onTheWindow ? window : nullptr);
        tap({240, 120});
        EXPECT_EQ(take(), "") << "only the target can be pressed";
        tap({240, 160});
        EXPECT_EQ(take(), "target ");

        window->dimiss();
        // Comes after the window has gone, so the guide must not rely on the target still being
        // there.
        guide.removeFlagAndArrow();
        EXPECT_EQ(scene->children().size(), before);
        // A forgotten layer that swallows touches could block later windows, so a new box has to
        // be pressable as well.
        auto* alert = CCAlertLayer::alert();
        alert->initSureBtn();
        alert->setHandler([this] { notes += "sure "; });
        tap(alert->getSureBtn()->windowPoint({20, 10}));
        EXPECT_EQ(take(), "sure ");
    }
}

TEST_F(BeginnersGuideTest, WhatIsNotThereIsNotPointedAt) {
    CCButton* target = button("target");
    scene->addChild(target);
    guide.setRectByButton(target);
    // Counted while a mark is up. Neither a null node nor one that belongs to no parent may change
    // the number of children.
    const size_t shown = scene->children().size();
    guide.setRectByNode(nullptr);
    guide.setRectTaskGuide(Node::create());
    EXPECT_EQ(scene->children().size(), shown);
}

TEST_F(BeginnersGuideTest, WithoutAStepNothingIsBuilt) {
    CCButton* target = button("target");
    scene->addChild(target);
    guide.setRectByButton(target);
    // The step ends here, so the calls below, which add parts to a step, find none to work on and
    // must do nothing.
    guide.removeFlagAndArrow();
    guide.setLayerRect();
    guide.initRectBtn();
    guide.setArrow(false);
    guide.setTips("tip");
    // The one child is the target itself.
    EXPECT_EQ(scene->children().size(), 1u);
    EXPECT_EQ(guide.arrowCount, 1);
}

TEST_F(BeginnersGuideTest, TheHoleLiesOnTheTargetOfAScaledParent) {
    for (const float scale : {0.5f, 1.5f}) {
        SCOPED_TRACE(scale);
        Node* parent = Layer::create();
        parent->setScale(scale);
        scene->addChild(parent);
        CCButton *around = button("around"), *target = button("target");
        // Large enough to lie under all four taps, so a touch that slips past the guide beside the
        // hole is noted as "around".
        around->setContentSize({2000, 2000});
        target->setPosition(300, 200);
        parent->addChild(around);
        parent->addChild(target);
        guide.setRectByButton(target, parent);

        // The box is measured in window coordinates, so the parent's scale is already in it. Taps
        // 1 inside two opposite corners must reach the target, and taps 4 outside them must reach
        // nothing, which leaves the hole a small tolerance.
        const Rect box = target->toWindow().bounds({Point{}, target->contentSize()});
        const Point low = box.origin(), high{box.right(), box.top()};
        for (const Point place :
             {low + Point{1, 1}, high - Point{1, 1}, low - Point{4, 4}, high + Point{4, 4}})
            tap(place);
        EXPECT_EQ(take(), "target target ");
        parent->removeFromParent();
    }
}

TEST_F(BeginnersGuideTest, TheButtonOverTheHoleLeadsToTheMainNodeOnce) {
    CCButton *text = button("text"), *next = button("next");
    next->setPosition(400, 60);
    scene->addChild(text);
    scene->addChild(next);
    guide.setRectByNode(text);
    guide.initRectBtn();
    guide.setMainNode(next);
    // Nothing is noted by these two taps: the first falls outside the hole, and the second is
    // taken by the button over it, which moves the mark to the main node and forgets that node.
    tap(next->position());
    tap(text->position());
    EXPECT_EQ(take(), "");
    EXPECT_FALSE(guide.getMainNode());
    // Now the hole lies on the other button, so the text is covered and only the second tap is
    // noted.
    tap(text->position());
    tap(next->position());
    EXPECT_EQ(take(), "next ");

    guide.initRectBtn();
    // This tap is spent on the button over the hole. As no main node is left, it ends the step,
    // and the next tap reaches the text.
    tap(next->position());
    tap(text->position());
    EXPECT_EQ(take(), "text ") << "with nothing to lead to, the screen is free";
}

TEST_F(BeginnersGuideTest, OnlyTheGuideThatTheServerNamesIsChecked) {
    // The index 3 that the fixture gave to CPublicData is not enough for a match.
    EXPECT_FALSE(guide.checkGuideIndex(3, 1));
    CMainSceneInfo::instance()->guideIndex = 10;
    EXPECT_TRUE(guide.checkGuideIndex(10, 4));
    // The second argument equals the server's index here, yet only the first one counts for the
    // match.
    EXPECT_FALSE(guide.checkGuideIndex(9, 10));
}

TEST_F(BeginnersGuideTest, SkipTellsTheServer) {
    CCButton* target = button("target");
    scene->addChild(target);
    const size_t before = scene->children().size();
    // Both requests leave at once and may arrive in any order, so each press looks for one of them.
    for (const Pairs& request :
         {Pairs{{"ActionId", "3102"}, {"ID", "1002"}},
          Pairs{{"ActionId", "3100"}, {"PageSize", "5"}, {"PageIndex", "0"}, {"OptionType", "0"}}}) {
        // A skip clears this flag, so each round has to set it again for the check below to mean
        // something.
        CPublicData::instance()->setIsBeginGuider(true);
        guide.setRectByNode(target);
        guide.setIsLesson();
        // The skip button lies here while a mark is up.
        tap({50, 150});
        EXPECT_TRUE(sent(request));
        EXPECT_FALSE(CPublicData::instance()->getIsBeginGuider());
        EXPECT_EQ(scene->children().size(), before);
    }
}

TEST_F(BeginnersGuideTest, SkipEndsWhatTheMarkBelongsToAndReportsNothingElse) {
    CCButton* target = button("target");
    scene->addChild(target);
    CPublicData& state = *CPublicData::instance();
    state.setIsCanSkipGuideIndex(false); // the server wants it learnt
    // Skipping a lesson clears the flag and keeps the index 9. Skipping an ordinary step does the
    // reverse: the flag stays and the index returns to 0.
    for (const bool isLesson : {true, false}) {
        state.setIsBeginGuider(true);
        guide.setGuideIndex(9);
        guide.setRectByNode(target);
        if (isLesson) guide.setIsLesson();
        tap({50, 150});
        EXPECT_FALSE(guide.mark());
        EXPECT_EQ(state.getIsBeginGuider(), !isLesson);
        EXPECT_EQ(guide.getGuideIndex(), isLesson ? 9 : 0);
    }
    // Gives the test a request to wait for before it checks that no 3102 has turned up.
    GameAction::Action3100(1, 0, 0);
    EXPECT_TRUE(sent({{"ActionId", "3100"}}));
    EXPECT_FALSE(server.sent({{"ActionId", "3102"}}));
}

TEST_F(BeginnersGuideTest, AMarkIsSeenOnlyWhereSomethingCanBePressed) {
    Node* page = Layer::create();
    scene->addChild(page);
    CCButton* target = button("target");
    page->addChild(target);
    guide.setRectByButton(target);
    page->addChild(button("neighbour")); // a small control over it leaves room beside it
    const Size size = target->contentSize();
    // Called with true, each function puts its obstacle in place, and with false it takes it away
    // again, after which the mark has to come back by itself.
    const std::pair<const char*, std::function<void(bool)>> obstacles[] = {
        {"disabled", [&](bool on) { target->setDisable(on); }},
        {"hidden with its page", [&](bool on) { page->setVisible(!on); }},
        {"empty", [&](bool on) { target->setContentSize(on ? Size{} : size); }},
        {"below a popup of the page",
         [&, popup = Ref<Node>()](bool on) mutable {
             // The popup is kept in the mutable closure, so this call removes the very layer that
             // the earlier one added.
             if (!on) return popup->removeFromParent();
             // Covers the whole screen and so leaves no part of the target free, unlike the small
             // neighbour.
             popup = UnTouchedLayer::create(Rect({}, director.size()));
             popup->setTouchPriority(TouchPriority::Control);
             page->addChild(popup.get());
         }},
    };
    for (const auto& [name, set] : obstacles) {
        SCOPED_TRACE(name);
        set(true);
        frames(2);
        EXPECT_FALSE(guide.mark());
        set(false);
        frames(2);
        EXPECT_TRUE(guide.mark());
    }
}

TEST_F(BeginnersGuideTest, EndsWhenTheServerHasHeardOfIt) {
    CPublicData::instance()->setCurId(1001);
    CSmallSceneData::instance()->scenes = {
        {.sceneId = 1001}, {.sceneId = 1001, .sceneType = 2}, {.sceneId = 5}};
    ByteArray reply;
    reply.tag = 1205;
    // The same reply leaves index 21 alone and ends index 4, so what it does depends on the step
    // that is running.
    guide.setGuideIndex(21);
    guide.cmdHandle(&reply);
    EXPECT_EQ(guide.getGuideIndex(), 21);
    guide.setGuideIndex(4);
    guide.cmdHandle(&reply);
    EXPECT_EQ(guide.getGuideIndex(), 0);
    EXPECT_TRUE(sent({{"ActionId", "5001"}, {"TransmitID", "1001"}}));
    // Another request to wait for. The 5001 was already accounted for above, so finding one now
    // would mean that it had been sent twice.
    GameAction::Action3102(1);
    EXPECT_TRUE(sent({{"ActionId", "3102"}}));
    EXPECT_FALSE(server.sent({{"ActionId", "5001"}})) << "once";
}

} // namespace
