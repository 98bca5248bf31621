/*
 * Drives the director by hand and checks touches, scene changes, drawing order, timers and weak
 * handles. Probe nodes append their name to the fixture's `notes` when they are touched, ticked or
 * destroyed, so one comparison covers both what happened and in which order. `take` empties that
 * string, so an expectation sees just what came after the previous `take`. Time passes through
 * `director.step()`, which `frames` repeats; a removed node that nobody holds is destroyed there,
 * not at the moment of its removal.
 */
#include "tests/engine/Stage.h"

using namespace engine;

namespace {

using SceneTest = Stage;

struct Probe : Node {
    // Nobody owns the result yet: unless it is added to a parent or kept in a `Ref`, the next step
    // destroys it.
    static Probe* create(std::string* notes, std::string name, int priority = 0, bool swallow = true) {
        auto* probe = new Probe;
        probe->notes = notes;
        probe->name = name;
        probe->setContentSize({100, 100});
        probe->setTouch(TouchMode::single, priority, swallow);
        probe->setTouchEnabled(true);
        return probe;
    }
    // Writes through a plain pointer, so the string must outlive the node.
    ~Probe() override { *notes += "~" + name; }
    // A miss is declined without a note, so a name in the notes means that the touch lay inside
    // the box.
    bool touchBegan(const Touch& touch) override {
        if (!isTouchedAt(touch.position)) return false;
        *notes += name;
        if (onBegan) onBegan(touch);
        // Read after the handler, which may have removed this very probe; it must still exist at
        // this point.
        return claims;
    }
    void touchMoved(const Touch&) override { *notes += name + "m"; }
    void touchEnded(const Touch&) override { *notes += name + "e"; }
    void touchCancelled(const Touch&) override { *notes += name + "c"; }
    void tick(float) {
        *notes += name;
        if (onTick) onTick();
    }
    std::string* notes = nullptr;
    std::string name;
    bool claims = true;
    std::function<void(const Touch&)> onBegan;
    std::function<void()> onTick;
};

TEST_F(SceneTest, WindowSwallowsForItsSurroundingsButItsButtonIsAskedFirst) {
    Node* behind = Probe::create(&notes, "behind", -128);
    Node* window = Probe::create(&notes, "window", -128);
    Node* button = Probe::create(&notes, "button", -128);
    button->setContentSize({20, 20});
    window->addChild(button);
    scene->addChild(behind);
    scene->addChild(window);
    // The point lies in all three boxes and the priorities are equal. The child lies above its
    // parent and swallows, so the window is never asked. Moves and the end then follow the
    // claimant, even far outside its 20 by 20 box.
    director.touches().began(0, {10, 10});
    director.touches().moved(0, {300, 300});
    director.touches().ended(0, {300, 300});
    EXPECT_EQ(take(), "buttonbuttonmbuttone");
    // Misses the button, and the window stops the touch before it reaches `behind`.
    director.touches().began(0, {50, 50});
    director.touches().ended(0, {50, 50});
    EXPECT_EQ(take(), "windowwindowe");
    // Hiding the window takes its button out of the running as well.
    window->setVisible(false);
    director.touches().began(0, {10, 10});
    EXPECT_EQ(take(), "behind");
}

TEST_F(SceneTest, AmongEqualsTheOneDrawnOnTopIsAskedFirstHoweverOld) {
    const auto add = [&](Node* parent, const char* name, int z) {
        // Without swallowing, one touch passes through all the probes and the notes spell out the
        // whole order.
        Node* probe = Probe::create(&notes, name, 0, false);
        parent->addChild(probe, z);
        return probe;
    };
    Node* page = add(scene, "page ", 0);
    add(scene, "box ", 1);
    add(page, "button ", 5);
    // A negative depth puts a child behind its own parent, so it is asked after the page.
    add(page, "backdrop ", -1);
    director.touches().began(0, {1, 1});
    EXPECT_EQ(take(), "box button page backdrop ");
    // Changing the depth places a node after its new equals. The page, though older than the box,
    // is now drawn last and takes its children along.
    page->setZ(1);
    director.touches().began(1, {1, 1});
    EXPECT_EQ(take(), "button page backdrop box ");
}

TEST_F(SceneTest, NoTouchesDuringAFade) {
    scene = Scene::create();
    scene->addChild(Probe::create(&notes, "new"));
    director.replaceScene(scene, true);
    // The fade still runs after 25 frames; 31 are enough to finish it.
    frames(25);
    director.touches().began(0, {1, 1});
    director.touches().ended(0, {1, 1});
    EXPECT_EQ(take(), "");
    frames(6);
    director.touches().began(0, {1, 1});
    EXPECT_EQ(take(), "new");
}

TEST_F(SceneTest, PrioritiesClaimsAndSwallowing) {
    scene->addChild(Probe::create(&notes, "late", 5));
    auto* open = Probe::create(&notes, "open", -1, false);
    auto* shy = Probe::create(&notes, "shy", -2);
    shy->claims = false;
    scene->addChild(open);
    scene->addChild(shy);
    // Lower numbers go first: -2, -1, 5, whatever the order of adding. `shy` swallows by its
    // settings, but since it does not claim, the touch goes on.
    director.touches().began(0, {1, 1});
    director.touches().moved(0, {2, 2});
    EXPECT_EQ(take(), "shyopenlateopenmlatem");
    // Handing the touch to `shy` cancels it for both claimants, and the end reaches `shy` alone.
    director.touches().claim({0, {2, 2}, {2, 2}, {1, 1}}, shy);
    director.touches().ended(0, {2, 2});
    EXPECT_EQ(take(), "openclatecshye");
}

TEST_F(SceneTest, HandlersComeAndGoWhileATouchIsHandedOut) {
    auto* below = Probe::create(&notes, "below");
    auto* above = Probe::create(&notes, "above");
    above->claims = false;
    // Changes the scene in the middle of a handout: `below` is gone before its turn, and the new
    // probe comes too late for this touch. Removing `above` from its own handler works because its
    // destruction waits for the step.
    above->onBegan = [&, above](const Touch&) {
        below->removeFromParent();
        scene->addChild(Probe::create(&notes, "new"));
        above->removeFromParent();
    };
    scene->addChild(below);
    scene->addChild(above);
    director.touches().began(0, {1, 1});
    EXPECT_EQ(take(), "above");
    director.step();
    EXPECT_EQ(take(), "~below~above");
    director.touches().began(1, {1, 1});
    EXPECT_EQ(take(), "new");
}

TEST_F(SceneTest, LayerLiesAtItsCornerAndScalesAboutItsCentre) {
    Layer* page = Layer::create();
    page->setContentSize({425, 260});
    page->setPosition(5, 5);
    page->setScale(0.93f);
    // Unscaled, the box spans 5 to 430 with its centre at 217.5. At 0.93 it is 395.25 wide and
    // spans 19.875 to 415.125, which leaves 19.875 on both sides of a width of 435.
    const Rect box = page->box();
    EXPECT_NEAR(box.x - 0, 435 - box.right(), 0.01);
    EXPECT_NEAR(box.y - 0, 270 - box.top(), 0.01);
    // From here on the position means the centre, no longer the corner.
    page->setAnchorsPosition(true);
    EXPECT_NEAR(page->box().center().x, 5, 0.01);

    Node* turned = Node::create();
    turned->setContentSize({10, 20});
    turned->setPosition(100, 100);
    turned->setRotation(90); // clockwise: the top points right
    EXPECT_NEAR(turned->windowPoint({0, 20}).x, 120, 0.01);
    EXPECT_NEAR(turned->ownPoint({120, 100}).y, 20, 0.01);
}

TEST_F(SceneTest, ChildrenStandByDepthThenByOrderOfAdding) {
    Node* nodes[4];
    // Depth -1 comes first, then 0, then the two of depth 1 as they were added: 3, 1, 0, 2. The
    // tag 7 is shared, so the search by tag yields the first in this order.
    const int depths[] = {1, 0, 1, -1};
    for (int i = 0; i < 4; ++i) scene->addChild(nodes[i] = Node::create(), depths[i], 7);
    const auto order = [&] {
        std::string text;
        for (auto& child : scene->children())
            for (int i = 0; i < 4; ++i)
                if (child.get() == nodes[i]) text += std::to_string(i);
        return text;
    };
    EXPECT_EQ(order(), "3102");
    EXPECT_EQ(scene->childByTag(7), nodes[3]);
    nodes[1]->setZ(1);
    EXPECT_EQ(order(), "3021");
}

TEST_F(SceneTest, TimersFireAfterFullIntervalsAndEndWithTheirNode) {
    // The `Ref` keeps the node alive through the steps before it has a parent.
    Ref<Probe> node = Probe::create(&notes, "t");
    node->schedule(&Probe::tick, Director::FrameInterval);
    frames(2);
    EXPECT_EQ(take(), "") << "a node outside the scene waits";
    scene->addChild(node);
    node->setVisible(false);
    frames(3);
    EXPECT_EQ(take(), "ttt") << "an interval of one frame fires on every frame, hidden or not";
    // Scheduling the same method again replaces its timer; a leftover one would add a note on each
    // frame.
    node->schedule(&Probe::tick, 0.1f);
    frames(6);
    EXPECT_EQ(take(), "t");
    node->onTick = [&] { node->unschedule(&Probe::tick); };
    frames(12);
    EXPECT_EQ(take(), "t");
    node->schedule(&Probe::tick);
    Probe* last = node;
    // Holds a plain pointer, because a `Ref` stored in the node's own handler would keep the node
    // alive for good, and `node` itself is emptied on the next line.
    node->onTick = [last] { last->removeFromParent(); };
    node = nullptr;
    frames(2);
    EXPECT_EQ(take(), "t~t");
}

TEST_F(SceneTest, TimersOfOtherObjectsPauseAndTimeScale) {
    struct Clock : Trackable {
        int ticks = 0;
        void tick(float) { ++ticks; }
    };
    auto clock = std::make_unique<Clock>();
    director.scheduler().schedule(clock.get(), &Clock::tick, 0.5f, on(clock.get(), &Clock::tick));
    director.setTimeScale(2);
    // At double speed these frames must cover two full half seconds, but not a third.
    frames(30);
    EXPECT_EQ(clock->ticks, 2);
    director.pause();
    frames(30);
    EXPECT_EQ(clock->ticks, 2);
    director.resume();
    // The timer is still scheduled, so the callback from `on` has to notice that its receiver is
    // gone.
    clock.reset();
    frames(30); // the address checker would speak
}

TEST_F(SceneTest, ASceneReplacedByItsOwnButtonLivesUntilTheButtonReturns) {
    auto* button = Probe::create(&notes, "button");
    scene->addChild(button);
    const Weak<Scene> old = scene.get();
    // Without the fixture's reference, `old` shows how long the engine itself keeps the scene.
    scene = nullptr;
    button->onBegan = [&](const Touch&) {
        scene = Scene::create();
        director.replaceScene(scene, true);
        EXPECT_EQ(director.runningScene(), scene.get());
    };
    director.touches().began(0, {1, 1});
    // The director already names the new scene, yet the old one runs until the next step, so the
    // button outlives its own handler.
    EXPECT_TRUE(old && old->isRunning());
    director.step();
    // Stopped but not yet destroyed: the old scene lasts into the fade and is gone when that ends.
    EXPECT_FALSE(old->isRunning());
    EXPECT_TRUE(director.isChangingScene());
    frames(31);
    EXPECT_FALSE(old);
    EXPECT_FALSE(director.isChangingScene());
}

TEST_F(SceneTest, WeakHandlesAndCallbacksEndWithTheirReceiver) {
    auto* node = Probe::create(&notes, "x");
    const Weak<Probe> weak = node;
    const auto call = on(node, &Probe::tick);
    call(0);
    EXPECT_EQ(take(), "x");
    // The node was never added to a parent, and a `Weak` does not hold it, so this step destroys
    // it.
    director.step();
    EXPECT_EQ(take(), "~x");
    EXPECT_EQ(weak.get(), nullptr);
    call(0);
    EXPECT_EQ(take(), "");
}

} // namespace
