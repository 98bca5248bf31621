/*
 * Checks how NetService hands queued packets to registered handlers and how it picks the server's
 * address. Packets enter through pushCmd, and each handleLoop passes one on, newest handler first.
 * The handlers write their name and the packet's tag into one shared text, so a single comparison
 * shows who was called, in which order and with what.
 */
#include "core/net/NetService.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

namespace {

/** Notes who has heard what in `heard`, and then does what the test wants. */
struct Handler : CmdHandleDelegate {
    Handler(std::string name, std::string& heard) : name(std::move(name)), heard(heard) {}
    void cmdHandle(ByteArray* packet) override { note(packet->tag); }
    int notifyResponseState(ByteArray* packet) override {
        note(packet->tag);
        // Counts only for failures: true stops the packet here, so older handlers do not get it.
        return keeps;
    }
    void note(int tag) {
        heard += name + std::to_string(tag) + " ";
        if (then) then();
    }
    std::string name;
    std::string& heard;
    bool keeps = false;
    // Runs in the middle of the dispatch, which lets a test change the list of handlers while it
    // is being walked.
    std::function<void()> then;
};

class Dispatch : public testing::Test {
protected:
    // The service is a singleton, so handlers and packets of another test would otherwise still be
    // there.
    Dispatch() { NetService::purgeInstance(); }
    ~Dispatch() override { NetService::purgeInstance(); }

    std::string after(const std::string& packet) {
        heard.clear();
        const ByteArray data = packetOf(packet);
        net().pushCmd(&data);
        net().handleLoop(0);
        return heard;
    }
    static NetService& net() { return *NetService::Instance(); }

    // Declared before the handlers, which hold a reference to it.
    std::string heard;
    Handler a{"a", heard}, b{"b", heard}, c{"c", heard};
};

TEST_F(Dispatch, OnePacketATickNewestHandlerFirst) {
    // Registering a twice gives it neither a second call nor a newer place: b still comes first.
    for (Handler* each : {&a, &b, &a}) each->IntoDealNetCommand();
    // Each packet dies at the end of its turn, so pushCmd has to keep a copy. The empty one is not
    // queued, which leaves two.
    for (const char* bytes : {"EC 03 00 00 01", "ED 03 00 00", ""}) {
        const ByteArray packet = packetOf(bytes);
        net().pushCmd(&packet);
    }
    EXPECT_EQ(net().cmdVectorSize(), 2);
    EXPECT_TRUE(net().busy());
    net().handleLoop(0);
    EXPECT_EQ(heard, "b1004 a1004 ");
    net().handleLoop(0);
    // A tick with nothing queued calls nobody.
    net().handleLoop(0);
    EXPECT_EQ(heard, "b1004 a1004 b1005 a1005 ");
    EXPECT_FALSE(net().busy());
}

TEST_F(Dispatch, AFailureStopsAtTheFirstHandlerThatKeepsIt) {
    for (Handler* each : {&a, &b, &c}) each->IntoDealNetCommand();
    // FF FF is the tag -1, a failure.
    EXPECT_EQ(after("FF FF 07 00"), "c-1 b-1 a-1 ");
    b.keeps = true;
    EXPECT_EQ(after("FF FF 07 00"), "c-1 b-1 ");
    // F9 FF is -7, also a failure, but the handlers see the tag 0.
    EXPECT_EQ(after("F9 FF 07 00"), "c0 b0 ");
    // An ordinary packet reaches everybody, although b still keeps failures.
    EXPECT_EQ(after("EC 03 00 00"), "c1004 b1004 a1004 ");
}

TEST_F(Dispatch, HandlersComeAndGoMeanwhile) {
    auto last = std::make_unique<Handler>("x", heard);
    for (Handler* each : {last.get(), &a, &b}) each->IntoDealNetCommand();
    // b is the newest and hears the packet first. Then a leaves, x is destroyed and c joins:
    // neither a nor x may be called any more, and c has to wait for the next packet.
    b.then = [&] {
        b.then = nullptr;
        a.LeaveNetCommand();
        last.reset();
        c.IntoDealNetCommand();
    };
    EXPECT_EQ(after("01 00 00 00"), "b1 ");
    EXPECT_FALSE(a.isRegistered());
    EXPECT_EQ(after("02 00 00 00"), "c2 b2 ");

    // A log-out: everybody goes, and one comes back at once.
    c.then = [&] {
        c.then = nullptr;
        net().removeAllDelegates();
        a.IntoDealNetCommand();
    };
    EXPECT_EQ(after("04 00 00 00"), "c4 ");
    EXPECT_EQ(after("05 00 00 00"), "a5 ");
}

TEST(CentralServer, FollowsNetworkAndLine) {
    const std::pair<const char*, const char*> settings[] = {{"GAME_LANURL", "http://lan?"},
                                                            {"GAME_LANWTURL", "http://lanwt?"},
                                                            {"GAME_WANURL", "http://wan?"},
                                                            {"GAME_WANWTURL", "http://wanwt"}};
    for (auto [name, value] : settings) setenv(name, value, 1);
    const struct {
        const char* netState;
        int line;
        std::optional<bool> local;
        std::string chosen, url;
    } cases[] = {
        {"yes", 0, {}, "", "http://lan?"},
        {"YES", 1, {}, "", "http://lanwt?"},
        {"no", 0, {}, "", "http://wan?"},
        {"no", 1, {}, "", "http://wanwt?"},
        {"no", 0, true, "", "http://lan?"},
        {"yes", 1, false, "", "http://wanwt?"},
        {"no", 1, {}, "http://mine", "http://mine?"},
        {"yes", 0, true, "http://mine?", "http://mine?"},
        {"yes", 0, {}, "http://mine?v=1", "http://mine?v=1&"},
    };
    for (const auto& [netState, line, local, chosen, url] : cases) {
        setenv("GAME_NETSTATE", netState, 1);
        // Comes before selectLine, after which the address is read.
        NetService::setCentralServer(chosen);
        NetService::Instance()->selectLine(line, local);
        EXPECT_EQ(NetService::Instance()->getServerURL(), url);
    }
    for (auto [name, value] : settings) unsetenv(name);
    unsetenv("GAME_NETSTATE");
    NetService::setCentralServer("");
    NetService::purgeInstance();
}

} // namespace
