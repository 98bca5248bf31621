/*
 * Runs the timer manager frame by frame and checks in which frame an owner is called and with how
 * many seconds left. Countdown is a node that registers a timer on itself and notes its calls; the
 * fixture sets the shared frame number to 0, starts the schedule and purges the manager after the
 * test. Time comes from Director steps of a sixtieth of a second, from handleLoop or catchUp
 * called directly, or from the real clock while the application is in the background.
 */
#include "core/TimerManager.h"
#include "core/GameApplication.h"
#include "core/Screens.h"
#include "core/net/NetService.h"

#include <gtest/gtest.h>
#include <thread>

/** Notes the frame and the seconds left of every call. */
struct Countdown : Node {
    static constexpr int id = 7;
    using Calls = std::vector<std::pair<int, float>>;

    void start(float seconds, bool perSecond = true) {
        // Countdowns share one id, so it is the target that tells their timers apart. The field
        // takes the new timer even where the manager keeps an older one running for this target.
        timer = TimerStruct::CCTimerStruct(id, seconds, this, &Countdown::redraw, nullptr, perSecond);
        TimerManager::Instance()->addTimer(timer);
    }
    void stop() { TimerManager::Instance()->removeTimer(id, this); }
    void redraw(Node*, float* remaining) {
        // The value is noted before whenCalled runs, since that may stop the timer or change its
        // remaining time.
        calls.push_back({frame, *remaining});
        if (whenCalled) whenCalled();
    }

    inline static int frame = 0;
    Ref<TimerStruct> timer;
    Calls calls;
    std::function<void()> whenCalled;
};

class TimerManagerTest : public testing::Test {
protected:
    void SetUp() override {
        Countdown::frame = 0;
        TimerManager::Instance()->startSchedule();
    }
    void TearDown() override { TimerManager::purgeInstance(); }

    static void frames(int count) {
        while (count-- > 0) {
            // Counting before the step makes the first frame number 1. A call outside of any
            // frame, as from a direct handleLoop, is noted with the number of the last one.
            ++Countdown::frame;
            Director::instance().step();
        }
    }

    Ref<Countdown> countdown = new Countdown;
    using Calls = Countdown::Calls;
};

TEST_F(TimerManagerTest, CountsInWholeSecondsOrEveryFrame) {
    countdown->start(3);
    frames(240);
    // The calls come in the 61st, 121st and 181st frame. The remaining frames up to 240 show that
    // none follows the one with 0.
    EXPECT_EQ(countdown->calls, (Calls{{61, 2}, {121, 1}, {181, 0}}));

    Ref<Countdown> smooth = new Countdown;
    smooth->start(0.05f, false);
    frames(10);
    // Three sixtieths make up 0.05 seconds, so the calls fall in frames 241 to 243. The last gives
    // exactly 0, not a rounding remainder, and the seven frames after it bring nothing.
    ASSERT_EQ(smooth->calls.size(), 3u);
    EXPECT_NEAR(smooth->calls[0].second, 0.0333f, 0.0001f);
    EXPECT_EQ(smooth->calls[2], std::pair(243, 0.f));
}

TEST_F(TimerManagerTest, CatchesUpOneSecondAFrame) {
    countdown->start(10);
    // Two and a half seconds at once give one call now, noted in frame 0, and the second one in
    // frame 1. The half second left over is not enough for a third.
    TimerManager::Instance()->handleLoop(2.5f);
    frames(3);
    EXPECT_EQ(countdown->calls, (Calls{{0, 9}, {1, 8}}));
}

/** However long the player was away, each owner hears of it once. */
TEST_F(TimerManagerTest, CountsWhilePlayerIsAway) {
    Ref<Countdown> ended = new Countdown;
    countdown->start(7200);
    ended->start(600);
    frames(30);
    // Time caught up is handed out in the next frame, in one call per timer: 7200 - 3600 leaves
    // 3600, and 600 ends at 0 instead of going below. The half second run before is kept, so the
    // next call comes in frame 61 and not 91.
    TimerManager::Instance()->catchUp(3600);
    frames(2);
    EXPECT_EQ(countdown->calls, (Calls{{31, 3600}}));
    EXPECT_EQ(ended->calls, (Calls{{31, 0}}));
    frames(60);
    EXPECT_EQ(countdown->calls, (Calls{{31, 3600}, {61, 3599}}));

    GameApplication& application = GameApplication::getGameApplication();
    application.enterBackground();
    std::this_thread::sleep_for(std::chrono::seconds(1));
    // Frames in the background must not count, or these hundred would bring calls of their own.
    // The second slept is taken off on return: 3599 - 1 = 3598.
    frames(100);
    application.enterForeground();
    frames(1);
    EXPECT_EQ(countdown->calls.back().second, 3598);
    EXPECT_EQ(countdown->calls.size(), 3u);
}

/** On a phone the app may be closed while the player is away, and its process opens the next one. */
TEST_F(TimerManagerTest, TheNextStartOfTheGameCatchesUpWithNothing) {
    GameApplication& application = GameApplication::getGameApplication();
    application.enterBackground();
    // This second passes before the launch and must not reach the countdown started after it. The
    // later trip to the background takes next to no time, so a call in the one frame could only
    // stem from the old one.
    std::this_thread::sleep_for(std::chrono::seconds(1));
    screens.start = Scene::create;
    application.launch();
    countdown->start(7200);
    application.enterBackground();
    application.enterForeground();
    frames(1);
    EXPECT_EQ(countdown->calls, Calls());
    // The launch leaves a running scene, a network service and the start screen behind, all of
    // them global, so they are cleared for the tests that follow.
    Director::instance().end();
    NetService::purgeInstance();
    screens = {};
}

TEST_F(TimerManagerTest, RunsOnWhenStoppedAndStartedWithinAFrame) {
    countdown->start(10);
    frames(60);
    // The old timer's sixty frames are not passed on to the new one. That needs 61 of its own,
    // which gives frame 121 with 4 seconds left.
    countdown->stop();
    countdown->start(5);
    frames(61);
    EXPECT_EQ(countdown->calls, (Calls{{121, 4}}));

    // The same timer again, also from inside its own last call.
    countdown->calls.clear();
    countdown->stop();
    // A timer object can be added again after its removal, but it needs a new remaining time.
    countdown->timer->remaining = 1;
    countdown->whenCalled = [&] {
        countdown->whenCalled = nullptr;
        countdown->stop();
        countdown->timer->remaining = 1;
        TimerManager::Instance()->addTimer(countdown->timer);
    };
    TimerManager::Instance()->addTimer(countdown->timer);
    frames(180);
    // One call ends the first run and one the second, which was added during the first call. The
    // three seconds run leave room for a third call, which must not come.
    EXPECT_EQ(countdown->calls.size(), 2u);
}

TEST_F(TimerManagerTest, KeepsTheRunningTimerOfATarget) {
    countdown->start(10);
    frames(30);
    // A timer with this id and target is running, so the new one is refused. The call in frame 61
    // says 9, not 98.
    countdown->start(99);
    frames(31);
    EXPECT_EQ(countdown->calls, (Calls{{61, 9}}));
}

TEST_F(TimerManagerTest, TimersLeaveJoinAndDieDuringATick) {
    Ref<Countdown> other = new Countdown, late = new Countdown;
    countdown->start(10, false);
    other->start(10, false);
    // All three changes happen while the manager goes through its timers: the caller leaves,
    // another target loses its last reference, and a new timer joins.
    countdown->whenCalled = [&] {
        countdown->stop();
        other = nullptr;
        late->start(10, false);
    };
    Weak<Countdown> gone = other.get();
    frames(1);
    EXPECT_EQ(countdown->calls.size(), 1u);
    // A timer that joins during a tick waits for the next one, so it has two calls after three
    // frames.
    EXPECT_TRUE(late->calls.empty());
    frames(2);
    // The manager must not keep a target alive, nor call it once it is gone.
    EXPECT_FALSE(gone);
    EXPECT_EQ(countdown->calls.size(), 1u);
    EXPECT_EQ(late->calls.size(), 2u);
}
