/*
 * Presses the escape key at chosen times and checks that it first closes the keyboard, then warns,
 * and quits only when pressed again while the warning lasts.
 */
#include "window/EscapeKey.h"

#include "core/Platform.h"
#include "engine/TextInput.h"
#include "tests/GameTest.h"

using namespace std::chrono_literals;

using EscapeKeyTest = GameTest;

TEST_F(EscapeKeyTest, PutsTheKeyboardAwayAndQuitsOnlyWhenPressedTwice) {
    start("newcomer");
    play("tap \"进入\"\nexpect \"开始游戏\"\nsettle\ntap 235 279");
    ASSERT_TRUE(engine::Keyboard::instance().field());
    int quits = 0;
    platformAnswers.finishGame = [&] { ++quits; };
    EscapeKey escape;
    const EscapeKey::Time begin;

    escape.press(begin);
    EXPECT_FALSE(engine::Keyboard::instance().field());
    escape.press(begin + 1s);
    play("expect \"再按一次\"");
    // Four seconds after the warning is too late to quit, but this press warns anew, so the one a
    // second later counts.
    escape.press(begin + 5s);
    EXPECT_EQ(quits, 0) << "the first warning has run out";
    escape.press(begin + 6s);
    EXPECT_EQ(quits, 1);
    // The answer refers to the local counter and must go before the counter does.
    platformAnswers.finishGame = nullptr;
}
