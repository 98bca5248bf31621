/*
 * Pushes SDL events into a window stage that draws to SDL's dummy driver, and checks what reaches
 * the scene. An event waits in SDL's queue until the stage runs a frame; notes() runs one and
 * takes what the board has written since. The stage has to exist before the Director gets its
 * scene, and the Director has to end before the stage goes, which is the order of the constructor
 * and destructor here.
 */
#include "window/WindowStage.h"

#include "core/Platform.h"
#include "engine/TextInput.h"
#include "tests/window/Board.h"

#include <gtest/gtest.h>

/** The whole screen of a phone. SDL's driver without a screen shows it to nobody. */
class PhoneTest : public testing::Test {
protected:
    PhoneTest() {
        // SDL reads this when its video part starts, so it has to be set before the stage is made.
        setenv("SDL_VIDEODRIVER", "dummy", 1);
        stage.emplace();
        Scene* scene = Scene::create();
        scene->addChild(Board::create());
        Director::instance().replaceScene(scene);
        // One frame with the new scene, so that anything noted at the start is cleared before a
        // test begins.
        stage->frame();
        Board::notes.clear();
    }
    ~PhoneTest() override {
        Director::instance().end();
        stage.reset();
        // The tests put handlers here that refer to their own locals; none may outlast its test.
        gameEvents = {};
        unsetenv("SDL_VIDEODRIVER");
    }

    static void push(SDL_Event event) { SDL_PushEvent(&event); }
    static void finger(Uint32 type, SDL_FingerID id, float x, float y) {
        SDL_Event event{.type = type};
        event.tfinger.fingerId = id;
        event.tfinger.x = x;
        event.tfinger.y = y;
        push(event);
    }
    static void key(SDL_Keycode code) {
        SDL_Event event{.type = SDL_KEYDOWN};
        event.key.keysym.sym = code;
        push(event);
    }
    static void shake(float x, float y, float z) {
        SDL_Event event{.type = SDL_SENSORUPDATE};
        event.sensor.data[0] = x;
        event.sensor.data[1] = y;
        event.sensor.data[2] = z;
        push(event);
    }
    std::string notes() {
        EXPECT_TRUE(stage->frame());
        return std::exchange(Board::notes, "");
    }

    std::optional<WindowStage> stage;
};

// The second finger takes the touch over: the first is cancelled where it went down, and its later
// move and lift leave no note. SDL gives fractions counted from the top, the game points counted
// from the bottom, so (1, 0) becomes 480,320.
TEST_F(PhoneTest, TheNewestFingerCounts) {
    finger(SDL_FINGERDOWN, 0, 0.25f, 0.5f); // a thumb at rest
    finger(SDL_FINGERDOWN, 1, 1, 0);
    finger(SDL_FINGERMOTION, 0, 0.3f, 0.5f);
    finger(SDL_FINGERUP, 1, 1, 0);
    finger(SDL_FINGERUP, 0, 0.25f, 0.5f);
    EXPECT_EQ(notes(), "down 120,160 lost 120,160 down 480,320 up 480,320 ");
}

TEST_F(PhoneTest, KeysAndShakingArriveAtOnce) {
    key(SDLK_AC_BACK);
    key(SDLK_MENU);
    shake(0, 0, 9.8f);
    shake(-25, 0, 0);
    shake(25, 0, 0);
    EXPECT_EQ(notes(), "back menu rest rest shake ");
}

TEST_F(PhoneTest, AFieldLosesTheKeyboardThatThePlayerPutsAway) {
    TextField* field = TextField::create("", {100, 20});
    Director::instance().runningScene()->addChild(field);
    Keyboard::instance().info = {};
    ASSERT_TRUE(field->attach());
    stage->frame();
    EXPECT_TRUE(field->isAttached());
    // Text input that stops in SDL without the field asking for it stands for the player closing
    // the keyboard; the next frame has to notice.
    SDL_StopTextInput();
    stage->frame();
    EXPECT_FALSE(field->isAttached());
}

TEST_F(PhoneTest, TheGameRestsWhileThePlayerIsAway) {
    std::string heard;
    gameEvents.background = [&] { heard += "left "; };
    gameEvents.foreground = [&] { heard += "back "; };
    const double before = Director::instance().now();
    for (const Uint32 type : {SDL_APP_DIDENTERBACKGROUND, SDL_APP_DIDENTERFOREGROUND}) {
        push({.type = type});
        stage->frame();
        // The second frame shows that a handler is called once for its event, and that the clock
        // keeps still for as long as the game is away.
        stage->frame();
        if (type == SDL_APP_DIDENTERBACKGROUND) EXPECT_EQ(Director::instance().now(), before);
    }
    EXPECT_GT(Director::instance().now(), before);
    EXPECT_EQ(heard, "left back ");
}

TEST_F(PhoneTest, WhoeverLeavesWhileThePicturesAreLostIsHeardByTheNextWindow) {
    // SDL counts the users of a subsystem. This one keeps the event queue alive while the stage is
    // torn down, or the waiting quit would vanish with it.
    const Subsystem events(SDL_INIT_EVENTS);
    push({.type = SDL_RENDER_DEVICE_RESET});
    push({.type = SDL_QUIT});
    EXPECT_FALSE(stage->frame());
    EXPECT_TRUE(stage->hasLostPictures());
    Director::instance().end();
    stage.reset();
    stage.emplace();
    EXPECT_FALSE(stage->frame());
    EXPECT_FALSE(stage->hasLostPictures());
}
