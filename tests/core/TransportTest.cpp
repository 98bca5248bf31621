/*
 * Sends real requests through NetService to servers in this same process and checks the packets
 * that come back. The fixture is the client's delegate: handleLoop, run by await, hands it what
 * has arrived, and both callbacks put a copy into packets. The sample server answers actions 4711
 * and 4712 from the table below, and a mishap makes it delay, break off or replace an answer.
 * HangingUp takes its place where a connection has to close at a certain point. A failure arrives
 * as a packet with tag -1 and a message with tag 0, so a request ends in a packet either way.
 */
#include "core/Settings.h"
#include "core/net/NetService.h"
#include "core/net/NetworkOperation.h"
#include "core/net/PasswordCipher.h"
#include "core/net/md5.h"
#include "sample/server/Server.h"
#include "tests/AssetFolders.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <httplib.h>

namespace {

using namespace std::literals;
using Clock = std::chrono::steady_clock;

struct Row {
    int32_t id = 0;
    std::string name;
    auto wire() { return std::tie(id, name); }
};
struct Rows {
    std::vector<Row> rows;
    auto wire() { return std::tie(rows); }
};
// For an answer that is a header and no fields.
struct Nothing {
    std::tuple<> wire() { return {}; }
};

// 4711 gives back the number and name it was asked with, so a test can see that they arrived. Its
// second row shows whether reading finds its place again after the first.
const sample::Answer answers[] = {
    {4711,
     [](const sample::Request& request) {
         return Rows{{{request.number("Num"), request.text("Name")}, {8, ""}}};
     }},
    {4712, [](const sample::Request&) { return Nothing(); }},
};

/** A client and a server of its own. */
class Transport : public testing::Test, protected CmdHandleDelegate {
protected:
    Transport() {
        // The client is shared by the whole process, so a new one is made before the address and
        // session are set. IntoDealNetCommand has to follow again whenever a test purges the
        // client or ends its session.
        NetService::purgeInstance();
        net().setServerURL(server.address("game"));
        net().setSessionID("s1");
        IntoDealNetCommand();
    }
    ~Transport() override {
        // This runs before the members are destroyed, so the client is gone while the server and
        // the packet list still exist. The time limit is static and would otherwise stay changed
        // for later tests.
        NetService::purgeInstance();
        NetworkOperation::totalTimeout = 60000;
    }
    static NetService& net() { return *NetService::Instance(); }

    void cmdHandle(ByteArray* packet) override { packets.push_back(*packet); }
    int notifyResponseState(ByteArray* packet) override {
        packets.push_back(*packet);
        return 1;
    }

    /** Runs frames until so many packets have come. A busy machine may take long, but the test gives up before the
     *  client does, or a hang would look like a failure that was reported. */
    const std::vector<ByteArray>& await(size_t count) {
        // Keep this below the client's limit of 60000 milliseconds.
        const auto end = Clock::now() + std::chrono::seconds(50);
        for (frames = 0; packets.size() < count && Clock::now() < end; ++frames) {
            net().handleLoop(0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_EQ(packets.size(), count);
        // After too few packets the list is filled up with empty ones, so callers may take the
        // first or second without a check.
        packets.resize(count);
        return packets;
    }
    /** The answer to one request, for which the player waits. */
    ByteArray answerTo(const Pairs& request, Delivery delivery = Delivery::Once) {
        // Packets of earlier requests would count towards the one awaited.
        packets.clear();
        net().sendSidAction(request, delivery).keepWaiting();
        return await(1).front();
    }

    /** The message that comes in place of an answer. */
    std::string messageTo(const Pairs& request) {
        ByteArray packet = answerTo(request);
        // Two bytes stand before the text. A packet that is no message gives an empty string,
        // which differs from every wording compared here.
        packet.read_int16();
        return packet.tag == 0 ? packet.read_wstring() : "";
    }

    // Built first and destroyed last, so the asset folder is set for the whole life of the server.
    const AssetFolders assets{std::filesystem::absolute("assets")};
    sample::Server server;
    std::vector<ByteArray> packets;
    int frames = 0;
};

TEST_F(Transport, ARequestGetsItsRecord) {
    // The tail puts bytes behind a record that Row doesn't know. The second row comes out right
    // only if they are skipped.
    server.mishap(4711, {.tail = 3});
    const Pairs request = {{"ActionID", "4711"}, {"Num", "7"}, {"", ""}, {"Name", "x"}};
    ByteArray packet = answerTo(request);
    EXPECT_EQ(packet.tag, 4711);
    EXPECT_EQ(valueOf(packet.request, "Num"), "7");
    const auto answer = readReply<Rows>(packet);
    ASSERT_EQ(answer.rows.size(), 2u);
    EXPECT_EQ(answer.rows[0].name, "x");
    EXPECT_EQ(answer.rows[1].id, 8);

    // The pairs given need to be just a part of the request, and a match is used up. So Num 8
    // finds nothing, the next line finds the request, and the last finds none although its pair
    // was sent.
    EXPECT_FALSE(server.sent({{"ActionId", "4711"}, {"Num", "8"}}));
    EXPECT_TRUE(server.sent({{"ActionId", "4711"}, {"Num", "7"}, {"SessionID", "s1"}, {"server", "game"}}));
    EXPECT_FALSE(server.sent({{"ActionId", "4711"}}));
}

TEST_F(Transport, SendsWholeItemsInOrder) {
    // The signature below is worked out with this same function, so the function is first held
    // against a known result.
    EXPECT_EQ(md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    answerTo({{"ActionId", "30001"}, {"b", "1"}, {"Content", "x y"}, {"Content1", "z"}, {"", ""}});
    const sample::Request request = server.latest();
    // Items are sorted as whole "key=value" texts by their bytes. Content1 comes before Content
    // because "1" is less than "=", and the small b follows the capitals.
    EXPECT_EQ(request.pairs, (Pairs{{"", ""},
                                    {"ActionId", "30001"},
                                    {"Content1", "z"},
                                    {"Content", "x y"},
                                    {"SessionID", "s1"},
                                    {"b", "1"}}));
    // The signature covers the sorted items before any encoding, with the space as it is, and the
    // salt behind them. The empty pair adds nothing to it.
    EXPECT_EQ(request.signature,
              md5("&ActionId=30001&Content1=z&Content=x y&SessionID=s1&b=1" + setting("SignSalt")));
}

TEST_F(Transport, TheServerChecksWhoAsks) {
    EXPECT_EQ(messageTo({{"ActionId", "4799"}}), "示例服务器没有请求4799");
    // FriendName is encoded on its way, so its signs arrive and the signature fits. The Name of
    // 4711 is sent as it stands, and a "#" ends the part of an address that goes to the server.
    const Pairs typed = {{"ActionId", "4002"}, {"FriendName", "a+b#c&d"}};
    EXPECT_NE(messageTo(typed), "签名错误");
    EXPECT_TRUE(server.sent(typed));
    EXPECT_EQ(messageTo({{"ActionId", "4711"}, {"Name", "#"}}), "签名错误") << "the rest is cut off";
    EXPECT_EQ(messageTo({{"ActionId", "20004"}, {"Pid", "p"}, {"Pwd", "x"}}), "密码错误");
    const std::string right = DES_String(setting("DevicePassword"));
    EXPECT_NE(messageTo({{"ActionId", "20004"}, {"Pid", "p"}, {"Pwd", right}}), "密码错误");
}

TEST_F(Transport, AHeldAnswerHoldsNothingElse) {
    server.mishap(4711, {.delay = 0.3});
    net().sendSidAction({{"ActionId", "4711"}});
    net().sendSidAction({{"ActionId", "4712"}});
    // The second request overtakes the first, which is held for 0.3 seconds.
    EXPECT_EQ(await(2)[0].tag, 4712);
    EXPECT_EQ(packets[1].tag, 4711);
    EXPECT_GT(frames, 5) << "the game goes on meanwhile";
    EXPECT_FALSE(net().busy());
}

// The four cases fail at different stages: in the middle of an answer, while waiting for one, on
// connecting, and before that because of the kind of address.
TEST_F(Transport, EveryFailureIsOnePacket) {
    server.mishap(4711, {.drop = true});
    server.mishap(4712, {.delay = 5});
    const struct {
        std::string url, action;
        int code;
    } cases[] = {
        {server.address("game"), "4711", CURLE_PARTIAL_FILE},
        {server.address("game"), "4712", CURLE_OPERATION_TIMEDOUT},
        {"http://127.0.0.1:1/?", "4711", CURLE_COULDNT_CONNECT},
        {"file:///etc/passwd?", "4711", CURLE_UNSUPPORTED_PROTOCOL},
    };
    for (const auto& [url, action, code] : cases) {
        // 200 milliseconds run out long before the 5 seconds of delay. The other cases keep the
        // long limit, or a slow machine could turn them into timeouts.
        NetworkOperation::totalTimeout = code == CURLE_OPERATION_TIMEDOUT ? 200 : 60000;
        net().setServerURL(url);
        ByteArray packet = answerTo({{"ActionId", action}});
        EXPECT_EQ(packet.tag, -1);
        EXPECT_EQ(packet.read_int(), code);
        // The packet carries the request along, so whoever gets it can tell what failed.
        EXPECT_EQ(valueOf(packet.request, "ActionId"), action);
        EXPECT_FALSE(net().busy());
    }
}

/** Answers some requests of each connection. Then it closes that without having said so, at once or when it has
 *  read the next request. */
class HangingUp : public httplib::Server {
public:
    HangingUp(int answers, bool readsOneMore) : answers(answers), readsOneMore(readsOneMore) {
        // The port is bound before the thread starts, because the client needs its number for the
        // address.
        const int port = bind_to_any_port("127.0.0.1");
        NetService::Instance()->setServerURL("http://127.0.0.1:" + std::to_string(port) + "/?");
        thread = std::thread([this] { listen_after_bind(); });
    }
    ~HangingUp() override {
        NetService::purgeInstance(); // or the server waits for the open connection
        // Stopping lets the thread's function return, which join waits for. A thread still
        // joinable when destroyed would end the whole program.
        stop();
        thread.join();
    }
    std::atomic<int> requests = 0;

private:
    // Replaces the library's own handling of a connection, which would announce the closing in its
    // answer.
    bool process_and_close_socket(socket_t socket) override {
        // The sv suffix keeps the two zero bytes, which a plain C string would lose. The body is
        // four bytes, and 67 12 read low byte first is 0x1267, or 4711.
        constexpr std::string_view Answer = "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\n\x67\x12\0\0"sv;
        char request[4096];
        // The flag counts as 1: with one answer and one more to read, two requests are taken and
        // the second gets no reply. A result of 0 means that the client has closed.
        for (int i = 0; i < answers + readsOneMore && recv(socket, request, sizeof request, 0) > 0; ++i) {
            ++requests;
            // Without the flag, writing to a connection the client has closed would raise a signal
            // that ends the process.
            if (i < answers) send(socket, Answer.data(), Answer.size(), MSG_NOSIGNAL);
        }
        return close(socket) == 0;
    }
    const int answers;
    const bool readsOneMore;
    std::thread thread;
};

TEST_F(Transport, ServersMayCloseTheirConnections) {
    const Pairs request = {{"ActionId", "4711"}};
    for (const Delivery delivery : {Delivery::Once, Delivery::Repeatable}) {
        // One answer per connection, so the next request may meet a connection that has just
        // closed. Ten requests must still give ten answers and reach the server ten times, for
        // both kinds of delivery.
        HangingUp own(1, false);
        IntoDealNetCommand();
        for (int i = 0; i < 10; ++i) EXPECT_EQ(answerTo(request, delivery).tag, 4711);
        EXPECT_EQ(own.requests, 10);
    }
    HangingUp own(1, true);
    IntoDealNetCommand();
    for (int i = 0; i < 3; ++i) EXPECT_EQ(answerTo(request, Delivery::Repeatable).tag, 4711);
    // A request read on an old connection and then dropped is sent again. If connections are
    // reused throughout, the three take 1 + 2 + 2 = 5 readings.
    EXPECT_GT(own.requests, 3) << "asked again on a new connection";
}

TEST_F(Transport, APurchaseLeavesOnce) {
    // The request is read and the connection closed without a byte in reply. Under Delivery::Once
    // this has to end as a failure and not in a second attempt.
    HangingUp own(0, true);
    ByteArray answer = answerTo({{"ActionId", "4711"}});
    EXPECT_EQ(answer.tag, -1);
    EXPECT_EQ(answer.read_int(), CURLE_GOT_NOTHING);
    EXPECT_EQ(own.requests, 1) << "the server may have done what was asked";
}

TEST_F(Transport, OnlyTheGamesServerAnswers) {
    const auto bytes = [](const char* hex) { return std::string(packetOf(hex).written()); };
    // The limit itself plus the four bytes of the header, so just above what is accepted.
    const std::string tooLong = bytes("67 12 00 00") + std::string(NetworkOperation::LongestAnswer, 'x');
    // An answer has to begin with the number of the action asked, low byte first, or with one of
    // the few others that are let through under their own tag. 68 12 is 4712, a valid action but
    // not the one asked, so it is refused like a web page or plain text.
    const struct {
        sample::Mishap mishap;
        int tag;
    } cases[] = {
        {{.cut = 0}, -1},
        {{.body = "<!DOCTYPE html><title>502 Bad Gateway</title>"}, -1},
        {{.body = "\xEF\xBB\xBF<html>酒店上网登录</html>"}, -1},
        {{.body = "酒店上网登录"}, -1},
        {{.body = bytes("1F 8B 08 00 00 00 00 00")}, -1}, // gzip
        {{.body = bytes("68 12 00 00")}, -1},
        {{.body = bytes("00 FF 00 00 02 00 41 00")}, -1},
        {{.body = tooLong}, -1},
        {{.body = bytes("67 12 00 00 00 00")}, 4711},
        {{.body = bytes("EB 03 00 00 01")}, 1003},
        {{.body = bytes("6D 07 00 00 01")}, 1901},
        {{.body = bytes("01 FF 00 00 02 00 41 00")}, 0},
        {{.body = bytes("F9 FF 00 00 02 00 41 00")}, 0},
    };
    for (const auto& [mishap, tag] : cases) {
        server.mishap(4711, mishap);
        EXPECT_EQ(answerTo({{"ActionId", "4711"}}).tag, tag) << mishap.body.substr(0, 20);
    }
    EXPECT_FALSE(net().busy());
}

TEST_F(Transport, TheSampleServerIsReachedWithoutTheProxy) {
    // Nothing is expected to listen on this port, so a request that went through the proxy would
    // fail.
    setenv("http_proxy", "http://127.0.0.1:1", 1);
    setenv("NO_PROXY", "example.org", 1);
    unsetenv("no_proxy");
    // Has to come after the variables are set: starting a server puts its address in front of what
    // NO_PROXY held and stores the result as no_proxy.
    const sample::Server own;
    net().setServerURL(own.address("game"));
    EXPECT_EQ(answerTo({{"ActionId", "4712"}}).tag, 4712);
    EXPECT_STREQ(std::getenv("no_proxy"), "127.0.0.1,example.org");
    for (const char* name : {"http_proxy", "NO_PROXY"}) unsetenv(name);
}

TEST_F(Transport, NoAnswerOutlivesItsSession) {
    net().sendSidAction({{"ActionId", "4711"}});
    // The first answer may already be on its way. If it were still delivered, await would find
    // 4711 in place of 4712, or one packet too many.
    net().endSession();
    EXPECT_FALSE(net().busy());
    IntoDealNetCommand();
    EXPECT_EQ(answerTo({{"ActionId", "4712"}}).tag, 4712);
}

TEST_F(Transport, EndsAtOnce) {
    // The test waits until the server has the request, so a transfer is really open when the clock
    // starts. Two seconds are well below the delay, so purging must break it off and not wait for
    // it.
    server.mishap(4711, {.delay = 5});
    net().sendSidAction({{"ActionId", "4711"}});
    while (!server.sent({{"ActionId", "4711"}})) std::this_thread::yield();
    const auto start = Clock::now();
    NetService::purgeInstance();
    EXPECT_LT(Clock::now() - start, std::chrono::seconds(2));
}

} // namespace
