/*
 * Sends deeds and questions to a sample server that loses, empties or swaps the answers, and
 * counts how often a registered screen then looks again. A test sets a mishap, sends something,
 * and plays steps that tap the notice or refuse one. looksIn returns the count and clears it, so
 * each expectation covers only the time since the one before. The look sends a question itself,
 * which can be lost too, and a look that stays missing holds back later deeds.
 */
#include "GameUIs/messages/CCAlertLayer.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/net/NetworkOperation.h"
#include "core/requests/GameAction.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** A screen that shows the friends, and a deed that the sample server does at any time: it tidies the bag. */
class SecondLookTest : public GameTest {
protected:
    SecondLookTest() {
        enter("one");
        HistoryData::instance()->chatServerURL = server.address("chat");
        onSecondLook(&screen, [this] {
            ++looks;
            GameAction::Action4001(5, 0, 0);
        });
    }
    static Sent act() { return GameAction::Action2003(1); }
    // A call that finds the request also takes it off the server's record, so the next call tells
    // of a later deed.
    bool hasLeft() { return server.sent({{"ActionId", "2003"}}); }
    /** How often the screen has looked again meanwhile. */
    int looksIn(const std::string& steps) {
        play(steps + "\nsettle\nwait 0.5");
        return std::exchange(looks, 0);
    }
    // The timeout is static and outlives the test, so the 200 that one test sets must not reach
    // the next.
    ~SecondLookTest() override { NetworkOperation::briefTimeout = 10000; }
    void setLine(bool isDead) { server.mishap(0, {.drop = isDead}); }

    Trackable screen;
    int looks = 0;
};

constexpr const char *Ignore = "tap \"忽 略\"", *NoNotice = "refuse \"忽 略\"";

} // namespace

TEST_F(SecondLookTest, FollowsOnlyALostDeedAndItsNotice) {
    const std::string refusal = replyOf(0, std::string("不行")), another = replyOf(1006, std::string()),
                      offer = replyOf(1901, std::string());
    const auto ask = [] { GameAction::Action4001(5, 0, 0); };
    const auto onlyAsk = [] { act().asQuestion(); };
    const struct {
        const char* name;
        std::function<void()> send;
        sample::Mishap mishap;
        const char* notice;
        int looks, looksAtOnce = 0;
    } cases[] = {
        {"lost", act, {.drop = true}, Ignore, 1},
        {"empty", act, {.cut = 0}, Ignore, 1},
        {"refused", act, {.body = refusal}, NoNotice, 0},
        {"another answer", act, {.body = another}, NoNotice, 0, 1},
        {"an offer", act, {.body = offer}, NoNotice, 0},
        {"a lost question", ask, {.drop = true}, Ignore, 0},
        {"a deed's action that only asks", onlyAsk, {.drop = true}, Ignore, 0},
    };
    for (const auto& [name, send, mishap, notice, looks, looksAtOnce] : cases) {
        SCOPED_TRACE(name);
        server.mishap(0, mishap);
        // The mishap stays until the transfer is over and is lifted before looksIn plays on, so it
        // strikes this request and not the question that a look sends.
        send();
        while (NetService::Instance()->isTransferring()) std::this_thread::yield();
        server.mishap(0, {});
        EXPECT_EQ(looksIn(""), looksAtOnce);
        EXPECT_EQ(looksIn(notice), looks);
    }
}

TEST_F(SecondLookTest, AlsoFollowsALostQuestionThatADeedHasLedTo) {
    server.mishap(1005, {.drop = true});
    // The deed itself is answered. Only the question sent by its handler is lost, and that still
    // counts as the deed's affair.
    act().then(&screen, [] { GameAction::Action1005(); });
    EXPECT_EQ(looksIn(Ignore), 1);
}

TEST_F(SecondLookTest, NoDeedLeavesBeforeALostLookIsMadeGood) {
    // Leaves a look missing: the first tap starts one look, whose question is lost too, and the
    // second tap closes that notice without another look. The last call clears the lost deed from
    // the server's record, so that later checks don't find it.
    const auto loseLook = [this] {
        setLine(true);
        act();
        EXPECT_EQ(looksIn(Ignore), 1);
        EXPECT_EQ(looksIn(Ignore), 0) << "two taps are enough";
        EXPECT_EQ(looksIn(NoNotice), 0);
        setLine(false);
        hasLeft();
    };

    loseLook();
    std::string heard;
    // With the look missing, this deed ends as lost and the server never gets it. 30001 still goes
    // out. Once the look has succeeded, the next deed leaves.
    act().then(&screen, [&] { heard += "done"; }).orElse(&screen, [&] { heard += "lost"; });
    GameAction::Action30001(0, 1, "", "", "", 0);
    EXPECT_EQ(looksIn(NoNotice), 1);
    EXPECT_EQ(heard, "lost");
    EXPECT_FALSE(hasLeft());
    EXPECT_TRUE(server.sent({{"ActionId", "30001"}})) << "nobody is misled by what they say";
    act();
    EXPECT_EQ(looksIn(NoNotice), 0);
    EXPECT_TRUE(hasLeft());

    loseLook();
    GameAction::Action1005();
    EXPECT_EQ(looksIn(NoNotice), 1) << "the line is back";
    act();
    EXPECT_EQ(looksIn(NoNotice), 0);
    EXPECT_TRUE(hasLeft());

    loseLook();
    NetService::Instance()->endSession();
    EXPECT_FALSE(NetService::Instance()->secondLook.isMissing());
}

TEST_F(SecondLookTest, AQuestionThatIsNeverAnsweredLetsDeedsLeaveAfterAll) {
    Trackable display;
    onSecondLook(&display, [] { GameAction::Action1005(); });
    server.mishap(4001, {.drop = true});
    server.mishap(2003, {.drop = true});
    act();
    EXPECT_EQ(looksIn(Ignore), 1);
    server.mishap(2003, {});
    EXPECT_TRUE(hasLeft());
    // 4001 stays dropped, so the screen's look can't succeed. Two deeds are held back, and the
    // third leaves all the same.
    for (const bool leaves : {false, false, true}) {
        play(Ignore);
        act();
        looksIn("");
        EXPECT_EQ(hasLeft(), leaves);
    }
}

TEST_F(SecondLookTest, OnlyALookAfterANoticeGivesUpSoon) {
    NetworkOperation::briefTimeout = 200;
    Trackable page;
    int answers = 0;
    const auto ask = [&] { return GameAction::Action1005().then(&page, [&] { ++answers; }); };
    onSecondLook(&page, [&] { ask().orElse(&page, [&] { ask(); }); });
    server.mishap(2003, {.drop = true});
    // Answers held for 0.5 come too late for the brief timeout of a look after a notice. The later
    // look, which has no notice before it, waits for them, so answers goes from 0 to 1.
    server.mishap(0, {.delay = 0.5});
    act();
    EXPECT_EQ(looksIn(Ignore), 1);
    EXPECT_EQ(answers, 0);
    play(Ignore);
    act();
    EXPECT_EQ(looksIn(NoNotice), 1);
    EXPECT_EQ(answers, 1) << "else a slow line would hold deeds back for ever";
}

TEST_F(SecondLookTest, ANoticeUnderAnotherWindowComesToTheFront) {
    setLine(true);
    GameAction::Action1005();
    play("expect \"忽 略\"");
    ask("这时又开了一个窗口", {});
    act();
    play("settle");
    setLine(false);
    EXPECT_EQ(looksIn(Ignore), 1);
}

TEST_F(SecondLookTest, OneNoticeTellsOfAllThatALookHasLost) {
    Trackable display;
    onSecondLook(&display, [] { GameAction::Action1005(); });
    server.mishap(2003, {.drop = true});
    server.mishap(4001, {.drop = true});
    server.mishap(1005, {.delay = 0.5, .drop = true});
    act();
    play(std::string(Ignore) + "\n" + Ignore);
    EXPECT_TRUE(NetService::Instance()->busy()) << "the second answer is still to be lost";
    // The count still holds the look from the first tap. The late loss of 1005 adds neither a look
    // nor a notice.
    EXPECT_EQ(looksIn(std::string("settle\n") + NoNotice), 1);
}
