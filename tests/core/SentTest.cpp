#include "core/data/CFriendListData.h"
#include "core/net/CmdHandleDelegate.h"
#include "core/requests/SocialRequests.h"
#include "tests/GameTest.h"

namespace {

struct Asker : CmdHandleDelegate {
    explicit Asker(std::string& notes) : notes(notes) {}
    void ask(int relation) {
        GameAction::Action4001(20, 0, relation).then(this, &Asker::note).orElse(this, [this] {
            notes += "failed ";
        });
    }
    void note(const CFriendListData& list) { notes += std::to_string(list.friends.size()) + " "; }
    void cmdHandle(ByteArray* packet) override {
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
    EXPECT_EQ(others, "heard 2 heard ");
}

TEST_F(SentTest, WhoHasDiedOrLeftGetsNothing) {
    std::make_unique<Asker>(notes)->ask(0);
    asker.ask(0);
    asker.LeaveNetCommand();
    EXPECT_EQ(settled(), "");
}

TEST_F(SentTest, AMessageOrALostAnswerIsAFailure) {
    GameAction::send("ActionId=1").then(&asker, [this] { notes += "answered "; }).orElse(&asker, [this] {
        notes += "refused ";
    });
    EXPECT_EQ(settled(), "refused ");
    for (const sample::Mishap& mishap : {sample::Mishap{.cut = 0}, sample::Mishap{.drop = true}}) {
        server.mishap(4001, mishap);
        asker.ask(0);
        asker.notes.clear();
        play("wait 0.5");
        EXPECT_EQ(notes, "failed ");
    }
}
