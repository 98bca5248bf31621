/*
 * Checks who gets the answer to a request when answers come late, out of order, empty or not at
 * all. An Asker writes down what its own handlers and its listener get, and settled plays until
 * the game is quiet, then returns those notes and clears them. To change the order of answers,
 * late and arrives wait until the server holds one request before the test sends the next.
 */
#include "core/data/CFriendListData.h"
#include "core/data/CPublicData.h"
#include "core/net/CmdHandleDelegate.h"
#include "core/requests/SocialRequests.h"
#include "core/requests/WorldRequests.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

/** What stands in place of an answer. */
struct MessageOnly {
    std::string text;
    auto wire() { return std::tie(text); }
};

struct Asker : CmdHandleDelegate {
    explicit Asker(std::string& notes) : notes(notes) {}
    void ask(int relation) {
        GameAction::Action4001(20, 0, relation).then(this, &Asker::note).orElse(this, [this] {
            notes += "failed ";
        });
    }
    void note(const CFriendListData& list) { notes += std::to_string(list.friends.size()) + " "; }
    void cmdHandle(ByteArray* packet) override {
        // A listener should get the packet with just its first four bytes read. Any other position
        // means that an earlier reader has moved it.
        notes += packet->rd_ptr() == packet->base() + 4 ? "heard " : "read ";
    }
    std::string& notes;
};

class SentTest : public GameTest {
protected:
    SentTest() { enter("one"); }
    std::string settled() {
        play("settle");
        return std::exchange(notes, "");
    }
    /** Until the server has got this, so that it answers what comes next later. */
    void arrives(int action, const std::function<void()>& ask) {
        // A match is taken off the server's record, so the first loop drops older requests of this
        // kind and the last one waits for the request that ask sends.
        const Pairs request = {{"ActionId", std::to_string(action)}};
        while (server.sent(request)) continue;
        ask();
        while (!server.sent(request)) std::this_thread::yield();
    }
    /** The answer comes only after those to the next requests. */
    void late(int action, const std::function<void()>& ask, const std::string& body = "") {
        server.mishap(action, {.delay = 0.3, .body = body});
        arrives(action, ask);
        // Safe to reset only now that the request has arrived: it keeps its delay, while later
        // ones are answered promptly.
        server.mishap(action, {});
    }
    std::string notes;
    Asker asker{notes};
};

} // namespace

TEST_F(SentTest, EachGetsItsOwnAnswerAndListenersHearAllUnread) {
    std::string others;
    Asker other(others);
    other.IntoDealNetCommand();
    asker.ask(0);
    EXPECT_EQ(settled(), "13 ");
    other.ask(1);
    EXPECT_EQ(settled(), "");
    // The first "heard" is for asker's question. Then other gets its own answer, a list of 2,
    // before it hears the same packet as a listener, still unread.
    EXPECT_EQ(others, "heard 2 heard ");
}

TEST_F(SentTest, WhoHasDiedOrLeftGetsNothing) {
    // The Asker dies at the end of this statement, while its question is still under way. The
    // notes outlive it.
    std::make_unique<Asker>(notes)->ask(0);
    asker.ask(0);
    asker.LeaveNetCommand();
    EXPECT_EQ(settled(), "");
}

TEST_F(SentTest, AMessageOrALostAnswerIsAFailure) {
    const auto ask = [this] {
        GameAction::Action4001(20, 0, 0)
            .then(&asker, [this] { notes += "answered "; })
            .orElse(&asker, [this](Sent::Failure failure) {
                notes += failure == Sent::Failure::Lost ? "lost " : "refused ";
            });
        return settled();
    };
    const std::string message = replyOf(0, MessageOnly{"人满了"}), otherAnswer = replyOf(1006, MessageOnly{});
    // A message under action 0 is a refusal. An answer under 1006 isn't one to 4001, so it counts
    // as lost, just like an empty or dropped one.
    for (const auto& [mishap, heard] : {std::pair{sample::Mishap{.cut = 0}, "lost "},
                                        {{.drop = true}, "lost "},
                                        {{.body = message}, "refused "},
                                        {{.body = otherAnswer}, "lost "}}) {
        server.mishap(4001, mishap);
        EXPECT_EQ(ask(), heard);
        play("wait 0.5"); // an alert opens
    }
}

TEST_F(SentTest, TheNewestQuestionCounts) {
    late(4001, [this] { asker.ask(0); });
    asker.ask(1);
    EXPECT_EQ(settled(), "2 ") << "the page shows the other list by now";
    // Both ask for the same list, and the newer answer comes first. The older one is then ignored,
    // so 13 is noted once.
    late(4001, [this] { asker.ask(0); });
    asker.ask(0);
    EXPECT_EQ(settled(), "13 ") << "the older answer has come last";
    // Here the answers keep the order of their questions, so both are noted, although a newer
    // question was already out when the first was answered.
    arrives(4001, [this] { asker.ask(0); });
    late(4001, [this] { asker.ask(0); });
    EXPECT_EQ(settled(), "13 13 ") << "else a slow poll would never show anything";
}

TEST_F(SentTest, LateRoleDataBringOnlyTheirNews) {
    CMainSceneInfo old = *CMainSceneInfo::instance();
    old.messages = {{"洛阳城外出现山贼。"}};
    std::string heard;
    Asker other(heard);
    other.IntoDealNetCommand();
    late(1005, [] { GameAction::Action1005(); }, replyOf(1005, old));
    GameAction::Action1005();
    play("settle");
    // Two answers to 1005 arrive, but listeners hear one. The late one still hands over its
    // message, which is the single entry in the list.
    EXPECT_EQ(heard, "heard ");
    ASSERT_EQ(CPublicData::instance()->getMainSceneList().size(), 1u);
}

TEST_F(SentTest, OnlyWhatThePlayerWaitsForIsMissedWhenEmpty) {
    constexpr const char* Alert = "\"亲，您当前网络不给力哦\"";
    const struct {
        std::function<Sent()> ask;
        sample::Mishap mishap;
        bool isTold;
    } cases[] = {
        {[] { return GameAction::Action1005(); }, {.cut = 0}, false},
        {[] { return GameAction::Action4001.quietly(20, 0, 0); }, {.drop = true}, false},
        {[] { return GameAction::Action1005(); }, {.drop = true}, true},
        {[] { return GameAction::Action1005().keepWaiting(); }, {.cut = 0}, true},
        {[] { return GameAction::Action4001(20, 0, 0); }, {.cut = 0}, true},
    };
    for (const auto& [ask, mishap, isTold] : cases) {
        server.mishap(0, mishap);
        ask().orElse(&asker, [this] { notes += "lost "; });
        play(std::string("settle\n") + (isTold ? "expect " : "refuse ") + Alert);
        EXPECT_EQ(std::exchange(notes, ""), "lost ");
        // An alert left open would satisfy the next row's "expect" whether or not that row brought
        // its own.
        if (isTold) play("tap \"忽 略\"\nwait 1");
    }
}
