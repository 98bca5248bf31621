/*
 * Checks that an effect ends with exactly one of two callbacks: the first when it has played out,
 * the second when its view is stopped early. Both write into one text, so a call too many or of
 * the wrong kind would show.
 */
#include "GameUIs/windows/playEffect.h"
#include "GameUIs/windows/ModelView.h"
#include "tests/GameTest.h"

using PlayEffectTest = GameTest;

TEST_F(PlayEffectTest, GoesOnOnceOrIsCutShort) {
    enter("one");
    auto *page = make<ModelView>(), *other = make<ModelView>();
    for (ModelView* each : {page, other}) Director::instance().runningScene()->addChild(each);
    std::string calls;
    const auto start = [&](const char* name) {
        playEffect(page, {.name = name}, [&] { calls += "then "; }, [&] { calls += "cut "; });
    };

    // An effect that cannot be found must not hold up what follows: the first callback has run by
    // the time the call returns.
    start("missing");
    EXPECT_EQ(std::exchange(calls, ""), "then ");

    start("8999240");
    // Stopping another view leaves this effect running.
    other->hideGameAction();
    play("wait 0.3");
    EXPECT_EQ(calls, "");
    play("wait 3");
    EXPECT_EQ(std::exchange(calls, ""), "then ");

    start("8999240");
    // Two stops in a row still report a single cut, and waiting on brings no late "then ".
    page->hideGameAction();
    page->endGameAction();
    play("wait 3");
    EXPECT_EQ(calls, "cut ");
    EXPECT_TRUE(page->children().empty());
}
