/*
 * Checks the first screen after a start: which address its lists are asked from, which tab and
 * line carry a tick, which server is marked, and what remains when files or answers are cut or
 * missing. Files have to be written before start() to be found by it, and a second start() in the
 * same test shows what was saved.
 */
#include "core/Settings.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "host/Screen.h"
#include "login/servers/PartitionSelectView.h"
#include "login/servers/ServerLists.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

#include <fstream>

namespace {

class FirstScreenTest : public GameTest {
protected:
    void write(const std::string& name, const std::string& content) {
        std::ofstream(folder.path + name, std::ios::binary) << content;
    }
    std::string read(const std::string& name) {
        std::ostringstream content;
        content << std::ifstream(folder.path + name, std::ios::binary).rdbuf();
        return content.str();
    }

    /** The names of all switches with a tick. */
    static std::string ticked(const Node& node = *Director::instance().runningScene()) {
        std::string names;
        const auto* button = dynamic_cast<const CSwitchButton*>(&node);
        for (const auto& child : node.children())
            names += button && button->getIsSelect() && !child->shownText().empty() ? child->shownText() + " "
                                                                                    : ticked(*child);
        return names;
    }
};

TEST_F(FirstScreenTest, TheConfigurationSaysWhichServerIsAskedOnWhichLine) {
    NetService::setCentralServer("");
    std::string config = "<plist version=\"1.0\"><dict><key>NetState</key><string>YES</string>"
                         "<key>SignSalt</key><string>" +
                         setting("SignSalt") + "</string>";
    // Each key gets an address named after itself, so the server= of a request tells which entry
    // was used.
    for (const char* key : {"LanUrl", "LanWtUrl", "WanUrl", "WanWtUrl"})
        config += std::string("<key>") + key + "</key><string>" + server.address(key) + "</string>";
    write("RetailConfig.plist", config + "</dict></plist>");
    Files::instance().setSearchPath(
        {folder.path, std::filesystem::absolute("assets"), ArtFolder + "/iphone"});

    start("one");
    play("settle");
    EXPECT_EQ(ticked(), "推荐 线路一 ");
    EXPECT_EQ(server.latest().pairs, (Pairs{{"ActionID", "21006"}, {"RetailID", "0000"}, {"Type", "0"}}));
    EXPECT_TRUE(server.sent({{"server", "LanUrl"}}));
    // The request found by the line above no longer counts, so anything found here would be a
    // second one.
    EXPECT_FALSE(server.sent({})) << "one request is enough";

    play("tap \"线路二\"\nsettle\nsent ActionID=21006 Type=1 server=LanWtUrl");
    // The chosen line is saved as a number of four bytes. The length has to be given because the
    // first zero would otherwise end the text.
    EXPECT_EQ(read("XianLu.bin"), std::string("\1\0\0\0", 4));
    start("one");
    play("settle\nsent ActionID=21006 Type=1 server=LanWtUrl\ntap \"水墨\"\nsent ActionID=21005 "
         "Type=1\nsettle");
    EXPECT_EQ(ticked(), "水墨 线路二 ");

    auto* screen =
        dynamic_cast<PartitionSelectView*>(Director::instance().runningScene()->children()[0].get());
    screen->childByTag(10000)->setVisible(true);
    screen->setNetState();
    play("expect \"内网\"\nsettle\nsent ActionID=21006 Type=1 server=WanWtUrl");
}

TEST_F(FirstScreenTest, TabAndServersChangeTogether) {
    start("one");
    server.mishap(21005, {.drop = true});
    play(R"(settle
            tap "水墨"
            expect "亲，您当前网络不给力哦"
            tap "忽 略"
            wait 0.5
            expect "十二区 点睛")");
    EXPECT_EQ(ticked(), "推荐 线路一 ");

    // This answer arrives after the return to 推荐 and must not replace the servers shown there.
    // Closing the wait layer lets the tab be tapped while the request is still under way.
    server.mishap(21005, {.delay = 0.3});
    play("tap \"水墨\"");
    waitLayer.close(); // as it does after a while
    play("tap \"推荐\"\nsettle\nexpect \"十二区 点睛\"\nrefuse \"水墨 听松\"");
    EXPECT_EQ(ticked(), "推荐 线路一 ");
    play("tap \"水墨\"\nsettle\nexpect \"水墨 听松\"\nrefuse \"十二区 点睛\"");
    EXPECT_EQ(ticked(), "水墨 线路一 ");
}

TEST_F(FirstScreenTest, OfMergedServersOnlyTheChosenOneIsMarked) {
    const auto marks = [] { return inReadingOrder(showsPicture(60239)); };
    const auto line = [](const char* name) { return reachTopmost(showsText(name)).value().y; };
    const auto offer = [this](std::vector<CServerInfo> servers) {
        CServerInfoList list;
        list.servers = std::move(servers);
        server.mishap(21005, {.body = replyOf(21005, list)});
    };
    // Both servers share address and number, so the name alone can tell which one was chosen.
    offer({{"甲", "u", 2}, {"乙", "u", 2}});
    start("one");
    play("settle\nopen servers 21\nsettle\ntap \"甲\"");
    ASSERT_EQ(marks().size(), 1u);
    EXPECT_EQ(marks()[0].y, line("甲"));

    // The chosen name is gone from this list. 丁 has the same address u and takes over the mark,
    // while 丙 shares just the number.
    offer({{"丙", "v", 2}, {"丁", "u", 2}});
    play("tap \"线路二\"\nsettle");
    ASSERT_EQ(marks().size(), 1u) << "under a new name";
    EXPECT_EQ(marks()[0].y, line("丁"));
}

TEST_F(FirstScreenTest, AFirstListThatStaysAwayIsAskedForAgain) {
    const std::string emptyMessage(6, '\0');
    server.mishap(21006, {.body = emptyMessage});
    start("one");
    play(R"(expect "操作失败"
            wait 4
            expect "没有收到服务器列表")");
    server.mishap(21006, {});
    // Tapping the line that is already chosen has to ask for the list again.
    play(R"(tap "线路一"
            settle
            refuse "没有收到服务器列表"
            expect "十二区 点睛")");
}

TEST_F(FirstScreenTest, CutFilesAndAnswersGiveWhatTheyHold) {
    // Two texts, each behind its length in bytes: 6 for 二区 and 3 for url, 13 bytes in all. Cut to
    // 5 below, it holds half the name, and the server must not be shown.
    const std::string lastServer("\x06\0二区\x03\0url", 13);
    write("QuHao.bin", lastServer);
    write("XianLu.bin", std::string("\1\0\0\0", 4));
    write("SoundConfig.bin", std::string("\0\0\1\0", 4));
    start("one");
    play("settle\nexpect \"二区\"");
    EXPECT_EQ(ticked(), "推荐 线路二 ");

    write("QuHao.bin", lastServer.substr(0, 5));
    // One byte instead of four must not pass for line two; the first line is ticked again.
    write("XianLu.bin", "\1");
    write("TextureQuilityConfig.bin", "x");
    // These 18 bytes hold the first server's name, which is shown, but without its address it
    // cannot be entered.
    server.mishap(21006, {.cut = 4 + 2 + 2 + 2 * 5}); // behind the first name, before its address
    start("one");
    play(R"(settle
            expect "一区 洗砚"
            refuse "二区"
            tap "进入"
            expect "请选择一个服务器!")");
    EXPECT_EQ(ticked(), "推荐 线路一 ");
    EXPECT_TRUE(HistoryData::instance()->textureQuality);
}

} // namespace
