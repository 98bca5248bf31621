/*
 * Runs actions on one node and steps the director by chosen times, so that positions and the order
 * of calls can be foretold. note() makes an action that appends its text to notes, and take()
 * hands out what has gathered since it was last called. The last test works with pictures instead
 * and reads which frame a sprite shows.
 */
#include "tests/engine/PictureTest.h"
#include "tests/engine/Stage.h"

using namespace engine;

namespace {

class ActionTest : public Stage {
protected:
    void SetUp() override {
        Stage::SetUp();
        // The test keeps its own reference, so the node outlives its removal from the scene until
        // a test lets go of it.
        scene->addChild(node = Node::create());
    }
    Action* note(std::string text) {
        return call([this, text] { notes += text; });
    }
    Ref<Node> node;
};

TEST_F(ActionTest, EveryChangeGoesEvenlyToItsGoalAndBack) {
    struct Case {
        const char* name;
        Ref<Action> action;
        std::function<float()> value;
        float half, end, back;
    };
    const auto x = [&] { return node->position().x; };
    const auto y = [&] { return node->position().y; };
    const auto scale = [&] { return node->scaleY(); };
    const auto opacity = [&] { return float(node->opacity()); };
    // The actions are made before the node gets its start values, so they must read these when
    // they start: moveTo goes from 10 to 30 and is at 20 halfway. jumpTo is then at the top of its
    // one jump, 10 + 8 = 18; jumpBy is on the ground between two jumps, at 15. fadeIn starts from
    // 0 whatever the opacity was.
    const Case cases[] = {
        {"moveTo", moveTo(1, {30, 0}), x, 20, 30, 30},
        {"moveBy", moveBy(1, {30, 0}), x, 25, 40, 10},
        {"jumpTo", jumpTo(1, {30, 10}, 8, 1), y, 18, 10, 10},
        {"jumpBy", jumpBy(1, {30, 10}, 8, 2), y, 15, 20, 10},
        {"scaleTo", scaleTo(1, 4), scale, 3, 4, 4},
        {"scaleBy", scaleBy(1, 4), scale, 5, 8, 2},
        {"rotateBy", rotateBy(1, 90), [&] { return node->rotation(); }, 45, 90, 0},
        {"fadeIn", fadeIn(1), opacity, 128, 255, 0},
        {"fadeOut", fadeOut(1), opacity, 50, 0, 255},
        {"fadeTo", fadeTo(1, 200), opacity, 150, 200, 200},
        {"tintTo", tintTo(1, {55, 0, 0}), [&] { return float(node->color().r); }, 155, 55, 55},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        node->setPosition(10, 10);
        node->setScale(2);
        node->setRotation(0);
        node->setOpacity(100);
        node->setColor(White);
        // Reversed before it has run, an action knows only its own goal. The "By" kinds undo their
        // change, as in 8 / 4 = 2 for the scale; the "To" kinds stay at the goal, and a fade turns
        // into the opposite one.
        const Ref<Action> back = c.action->reversed();
        node->run(c.action);
        director.step(0.5f);
        EXPECT_FLOAT_EQ(c.value(), c.half);
        director.step(0.5f);
        EXPECT_FLOAT_EQ(c.value(), c.end);
        EXPECT_EQ(node->runningActions(), 0);
        node->run(back);
        director.step(1);
        EXPECT_FLOAT_EQ(c.value(), c.back);
    }
}

TEST_F(ActionTest, EasedActionsBendTheirTimeAndEndOnIt) {
    node->run(sequence({easeOut(sequence({moveBy(4, {40, 0}), moveBy(4, {40, 0}), note("a")})), note("b")}));
    director.step(1); // the cube root of an eighth is a half
    EXPECT_NEAR(node->position().x, 40, 0.01);
    // At 7.9 of 8 seconds the eased time is close to the end but not on it, so "a" must still
    // wait. The last tenth brings both notes in one step.
    director.step(6.9f);
    EXPECT_EQ(take(), "");
    director.step(0.1f);
    EXPECT_EQ(take(), "ab");
    EXPECT_FLOAT_EQ(node->position().x, 80);
}

TEST_F(ActionTest, TimeLeftOverGoesToTheNextStep) {
    // "a" comes at 0.1, the pair ends at 0.2, "b" comes at 0.25 and 0.3, and the three "c" take no
    // time. At 0.35 the last move is half done: 10 + 5 = 15.
    node->run(sequence({
        moveBy(0.1f, {10, 0}),
        note("a"),
        together({delay(0.05f), moveBy(0.1f, {0, 10})}),
        repeat(sequence({delay(0.05f), note("b")}), 2),
        repeat(note("c"), 3),
        moveBy(0.1f, {10, 0}),
        note("d"),
    }));
    director.step(0.35f);
    EXPECT_EQ(take(), "abbccc");
    EXPECT_NEAR(node->position().x, 15, 0.01);
    director.step(0.05f);
    EXPECT_EQ(take(), "d");
}

TEST_F(ActionTest, WhatRepeatsForEverKeepsTimeAndNeverHangs) {
    const Ref<Action> beat = node->run(repeatForever(sequence({delay(0.01f), note("."), delay(0.01f)})));
    for (int i = 0; i < 60; ++i) director.step();
    // A round takes 0.02 seconds, so fifty notes fill the second that sixty steps make. Some steps
    // must play more than one part of a round, and no time may be lost between rounds.
    EXPECT_EQ(take().size(), 50);
    node->stopAction(beat);
    // Three notes from frames(3) show that an endless repeat doesn't spin within a single call.
    node->run(repeatForever(sequence({note("x"), jumpTo(1, node->position(), 5)})));
    frames(3);
    EXPECT_EQ(take(), "xxx");
}

TEST_F(ActionTest, ActionsEndInsideTheirOwnCalls) {
    // The function runs two sequences deep, with a note waiting in each. If it stops the action,
    // neither level may go on.
    const auto after = [&](std::function<void()> function) {
        return sequence({sequence({call(function), note("never")}), note("never")});
    };
    node->run(after([&] { node->stopAllActions(); }))->withTag(3);
    EXPECT_TRUE(node->actionByTag(3));
    frames(2);
    EXPECT_FALSE(node->actionByTag(3));

    // Started anew by its own step, an action begins at the beginning.
    int rounds = 0;
    Ref<Action> again;
    // The lambda takes again by reference, as it is assigned only after the sequence is made. Two
    // rounds restart before their "2", the third goes on to it: "1112".
    again = sequence({note("1"), delay(0.1f), call([&] {
                          if (++rounds < 3) node->run(again);
                      }),
                      note("2")});
    node->run(again);
    for (int i = 0; i < 5; ++i) director.step(0.1f);
    EXPECT_EQ(take(), "1112");
    again = nullptr;

    const Weak<Node> gone = node.get();
    node->run(after([&] { gone->removeFromParent(); }));
    node->run(note("never"));
    // Now the scene alone holds the node, and its own action removes it. The weak pointer must be
    // empty once the running call is over.
    node = nullptr;
    frames(2);
    EXPECT_FALSE(gone);
    EXPECT_EQ(take(), "");
}

TEST_F(ActionTest, ActionsRunOnlyInTheSceneAndFromTheNextFrameOn) {
    // The move is started during a step and gets none of its time: x is 0 after the first half
    // second and 30 after the second. Out of the scene it waits, then goes on where it was, even
    // when invisible.
    node->run(call([&] { node->run(moveBy(1, {60, 0})); }));
    director.step(0.5f);
    EXPECT_EQ(node->position().x, 0);
    director.step(0.5f);
    EXPECT_EQ(node->position().x, 30);
    node->removeFromParent(false);
    director.step(0.5f);
    EXPECT_EQ(node->position().x, 30);
    scene->addChild(node);
    node->setVisible(false);
    director.step(0.5f);
    EXPECT_EQ(node->position().x, 60);
}

using AnimationTest = PictureTest;

TEST_F(AnimationTest, SpritesShowOneFrameAfterAnother) {
    Texture* picture = TextureCache::instance().texture("quarters.png");
    std::vector<Ref<Frame>> frames;
    for (int i = 0; i < 4; ++i) frames.push_back(Frame::create(picture, {float(i), 0, 1, 1}));
    auto* sprite = Sprite::create(frames[3]);
    scene->addChild(sprite);

    Action* there = animate(0.1f, {frames[0], frames[1], frames[2]}, true);
    sprite->run(sequence({there, there->reversed()}));
    std::string shown;
    for (int i = 0; i < 7; ++i) {
        // The first half step puts the samples in the middle of each 0.1 seconds. The frames go 0,
        // 1, 2 and back 2, 1, 0, then the one from before the animation, 3, returns.
        Director::instance().step(i == 0 ? 0.05f : 0.1f);
        const auto frame = std::ranges::find(frames, sprite->frame(), &Ref<Frame>::get);
        shown += std::to_string(frame - frames.begin());
    }
    EXPECT_EQ(shown, "0122103");
}

} // namespace
