/*
 * Checks how resource files are offered, fetched, verified and recorded, and how notices about
 * downloads reach the game. check() starts the game and opens the update screen; after a yes,
 * playUntil keeps running frames while the files come in. What arrived whole is remembered in
 * RVersionData.bin, so the next check asks for the rest. The last two tests turn to
 * GameResManager, which keeps its own version.bin, and to CCDownloadFiles used directly.
 */
#include "GameUIs/windows/Windows.h"
#include "core/GameApplication.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "core/net/downloadNotices.h"
#include "core/update/CCDownloadFiles.h"
#include "core/update/GameResManager.h"
#include "core/update/RVersionData.h"
#include "login/update/UpdatingScene.h"
#include "sample/server/resources.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

#include <fstream>

using Names = std::vector<std::string>;
using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

class UpdateTest : public GameTest {
protected:
    /** Starts the game anew and opens the screen. The welcome screen only counts its visits. */
    void check() {
        enter("one");
        // The welcome window is replaced by one that counts and then shows an empty scene, so a
        // visit leads no further into the game.
        clearWindows();
        addWindows({{"welcome", [this](int) {
                         ++welcomes;
                         Director::instance().replaceScene(Scene::create());
                     }}});
        // Emptied after the login and before the screen opens, so that it holds just what this
        // check fetches.
        offer.asked.clear();
        Director::instance().replaceScene(UpdatingScene::scene());
        play("settle");
    }
    void downloadAll() {
        play("tap \"确定\"");
        playUntil([] { return !session().isDownLoading(); });
    }
    /** Downloads go by the clock, not by the game's time. */
    void playUntil(const std::function<bool()>& isDone) {
        // Real time passes between the frames, a millisecond or more at a time. The assertion
        // leaves just this function, so a test that ran out of time still goes on to its own
        // checks.
        for (const auto end = Clock::now() + 60s; !isDone(); std::this_thread::sleep_for(1ms)) {
            ASSERT_LT(Clock::now(), end);
            stage.frame();
        }
    }

    static HistoryData& session() { return *HistoryData::instance(); }
    std::string saved(const std::string& name) {
        return Files::instance().read(folder.path + name).value_or("none");
    }
    void write(const std::string& name, std::string_view content) {
        // The temporary stream closes at the end of the statement, so the content is written out
        // before the game reads it.
        std::ofstream(folder.path + name) << content;
    }
    std::set<std::string> savedNames() {
        std::set<std::string> names;
        for (const auto& file : std::filesystem::directory_iterator(folder.path))
            names.insert(file.path().filename());
        return names;
    }

    sample::Resources& offer = sample::worldPart<sample::Resources>();
    int welcomes = 0;
};

TEST_F(UpdateTest, FilesComeAfterAYesAndTheNextCheckAsksForWhatHasChanged) {
    check();
    play(R"(sent ActionID=21000 ClientVersion=1.5.1
            expect "2.50M"
            tap "取消"
            wait 1)");
    EXPECT_EQ(welcomes, 1);
    EXPECT_FALSE(session().isDownLoading());
    EXPECT_EQ(offer.asked, Names{});

    check();
    downloadAll();
    EXPECT_EQ(welcomes, 2);
    EXPECT_EQ(offer.asked, (Names{"landscapes.pack", "portraits.pack", "melodies.pack"}));
    for (const ResourceFile& file : offer.files) EXPECT_TRUE(saved(file.name) == sample::contentOf(file));

    check();
    EXPECT_EQ(welcomes, 3) << "nothing to ask";

    // Index 2 is melodies.pack, which moves to index 1 once the first file is erased. The screen
    // then asks for its 512000 / 1024 = 500kb alone, as portraits.pack is unchanged.
    ++offer.files[2].version;
    offer.files.erase(offer.files.begin());
    check();
    play("expect \"(500kb)\"");
    downloadAll();
    EXPECT_EQ(offer.asked, Names{"melodies.pack"});
    EXPECT_TRUE(saved("melodies.pack") == sample::contentOf(offer.files[1]));
    EXPECT_FALSE(RVersionData::instance()->files.contains("landscapes.pack"));
}

TEST_F(UpdateTest, OnlyAWholeFileTakesThePlaceOfTheOldOne) {
    // Four bytes, exactly the size announced for "local", so that the size can't be what turns
    // this redirect down. The bodies sent with 404 and 500 have four bytes too, which leaves the
    // status to decide.
    write("secret", "1234");
    offer.files = {{"山 水#1", 4, 1}, {"moved", 4, 1}};
    offer.mishaps = {{"missing", {.status = 404, .content = "1234"}},
                     {"broken", {.status = 500, .content = "1234"}},
                     {"short", {.content = "123"}},
                     {"long", {.content = "12345"}},
                     {"local", {.movedTo = "file://" + folder.path + "secret"}}};
    Names failing;
    for (const auto& [name, mishap] : offer.mishaps) {
        offer.files.push_back({name, 4, 1});
        failing.push_back(name);
        write(name, "old");
    }
    // Added after the loop, so that these two don't land among the failing names.
    offer.mishaps["moved"] = {.movedTo = "/files/elsewhere"};
    offer.mishaps["elsewhere"] = {.content = "here"};
    check();
    downloadAll();
    for (const std::string& name : failing) EXPECT_EQ(saved(name), "old") << name;
    EXPECT_EQ(saved("moved"), "here");
    // A download grows under its name with a dot in front, and none of these may remain.
    for (const std::string& name : savedNames()) EXPECT_NE(name[0], '.') << "left behind: " << name;

    offer.mishaps.clear();
    check();
    downloadAll();
    EXPECT_EQ(offer.asked, failing);
}

TEST_F(UpdateTest, NoNameLeadsOutOfTheFolderOrToTheGamesOwnFiles) {
    // The first entry of a name wins: its 2048 bytes make the 2kb on the screen. The second
    // "fine", the negative size and the names below must add nothing to it.
    offer.files = {{"fine", 2048, 1}, {"fine", 9999, 2}, {"negative", -1, 1}};
    for (const char* name : {"", "../up", "/root", "a\\b", ".hidden", "a\tb", "QuickLogin.bin",
                             "12ResConfig.BIN", "version.bin.77.new", "Device.txt"})
        offer.files.push_back({name, 2048, 1});
    check();
    play("expect \"(2kb)\"");
    downloadAll();
    EXPECT_EQ(offer.asked, Names{"fine"});
}

TEST_F(UpdateTest, TheListAndTheRecordHaveTheirLayouts) {
    // The first entry ends with two extra bytes, which the reader has to step over to find the
    // second one.
    ByteArray reply = packetOf("07 00 00 00  02 00 75 00  02 00 00 00"
                               "  02 00 61 00  05 00 00 00  03 00 00 00  02 00 EE EE"
                               "  02 00 62 00  06 00 00 00  04 00 00 00  00 00");
    ResourceList list;
    readRecord(reply, list);
    EXPECT_EQ(list.version, 7);
    EXPECT_EQ(list.baseUrl, "u");

    // substr(11) drops "02 00 61 00", the length and the name of a, so that up has the same values
    // under the name "..".
    const std::string a = "02 00 61 00 05 00 00 00 03 00 00 00 01 09 00",
                      up = "04 00 2E 00 2E 00" + a.substr(11);
    const std::string record(packetOf("02 00 00 00 " + a + " " + up).written());
    RVersionData& data = *RVersionData::instance();
    write("RVersionData.bin", record.substr(0, record.size() - 1));
    data.read();
    EXPECT_EQ(data.compareWith(list).size(), 2u) << "a cut record is none";

    write("RVersionData.bin", record);
    data.read();
    EXPECT_EQ(data.files.size(), 1u);
    // The entry a matches the list, so b alone is needed. After the comparison b stands in the
    // record as well, which is why write saves two entries although read kept one.
    EXPECT_EQ(data.compareWith(list).size(), 1u);
    data.write();
    EXPECT_EQ(hexOf(saved("RVersionData.bin")),
              "02 00 00 00 " + a + " 02 00 62 00 06 00 00 00 04 00 00 00 00 00 00");
}

TEST_F(UpdateTest, AfterAFailedCheckATouchGoesOn) {
    server.mishap(21000, {.cut = 30});
    check();
    play("expect \"未能检测更新\"\ntap 240 160");
    EXPECT_EQ(welcomes, 1);

    server.mishap(21000, {.drop = true});
    check();
    // Closing the alert doesn't lead on by itself; that takes a touch on the screen.
    play("tap \"忽 略\"\nwait 1");
    EXPECT_EQ(welcomes, 1);
    play("tap 240 160");
    EXPECT_EQ(welcomes, 2);
}

TEST_F(UpdateTest, TheGameEndsWithoutWaitingForASlowFileAndKeepsEveryTenth) {
    offer.files.clear();
    for (int i = 0; i < 14; ++i) offer.files.push_back({"file" + std::to_string(i), 1024, 1});
    // file0 to file10 arrive before this one blocks. The record is saved after ten files, so
    // file10 is asked for again with the last three: 4 * 1024 bytes make the (4kb) below.
    offer.mishaps["file11"] = {.delay = 600};
    check();
    play("tap \"确定\"");
    playUntil([&] { return savedNames().contains(".file11"); });
    const auto before = Clock::now();
    end();
    EXPECT_LT(Clock::now() - before, 10s) << "the transfer would give up after 20";
    EXPECT_FALSE(savedNames().contains(".file11"));

    check();
    play("expect \"(4kb)\"");
}

TEST_F(UpdateTest, NoticesCloseNoWaitLayerOutlastAReLoginAndCannotBeForged) {
    offer.files = {{"slow", 4, 1}, {"next", 4, 1}};
    offer.mishaps["slow"] = {.delay = 600};
    check();
    play("tap \"确定\"");
    NetService& net = *NetService::Instance();
    int closings = 0;
    // The lambda refers to a local variable, so an empty one has to take its place before the test
    // ends.
    waitLayer.close = [&] { ++closings; };

    const ByteArray forged = packetOf("03 00 03 00  00 00 00 00  00 00 00 00  02 00 61 00");
    // This has the form of a progress notice but arrives as a packet from the server would, and
    // must not be queued: the size of 2 below comes from the two posted notices alone.
    net.pushCmd(&forged);
    for (int bytes : {1, 2}) postDownloadProgress(9, "a", bytes, 4);
    ASSERT_EQ(net.cmdVectorSize(), 2);
    // Handles one notice, the one with 1 of 4 bytes. The other stays in the queue, and its last
    // eight bytes are the floats 2 and 4.
    net.handleLoop(0);
    EXPECT_EQ(hexOf(net.popCmd()->written()),
              "03 00 03 00 00 00 00 00 09 00 00 00 01 00 61 00 00 00 40 00 00 80 40");
    postDownloadProgress(9, "a", 3, 4);
    net.handleLoop(0);
    EXPECT_EQ(closings, 0);
    EXPECT_TRUE(session().isNeedDownLoad("slow"));

    postDownloadFailed(0, 2);
    GameApplication::getGameApplication().reLogin(false);
    // The failure posted just before reLogin is still queued. The download goes on too, past the
    // slow file to the next.
    EXPECT_EQ(net.cmdVectorSize(), 1);
    playUntil([] { return !session().isDownLoading(); });
    EXPECT_EQ(saved("next"), "1 ne");
    waitLayer.close = [] {};
}

TEST_F(UpdateTest, APictureHasAStandInUntilItIsThere) {
    offer.files = {{"70001.png", 4, 1}};
    check();
    session().replaceList = {{60000, 79999, "5"}};
    session().resourceRanges = {{"70100_70199", 70100, 70199}};
    const std::pair<const char*, const char*> names[] = {{"70001.png", "5.png"},
                                                         {"70002.png", "5.png"},
                                                         {"70100.png", "70100.png"},
                                                         {"60242@2x.png", "60242@2x.png"}};
    for (auto [name, found] : names) EXPECT_EQ(session().getFullPathName(name), found);
    EXPECT_FALSE(session().isDownLoading());

    downloadAll();
    EXPECT_EQ(offer.asked, Names{"70001.png"});
    EXPECT_FALSE(session().isNeedDownLoad("70001.png"));
    EXPECT_EQ(session().getFullPathName("70001.png"), folder.path + "70001.png");
}

TEST_F(UpdateTest, TheVersionAsAWholeIsTakenOverOnlyWhenEveryFileHasCome) {
    offer.files = {{"a", 4, 1}, {"b", 4, 2}, {"c", 4, 2}, {"d", 4, 1}};
    offer.mishaps["c"] = {.content = "too long"};
    write("version.bin",
          packetOf("00 00 80 3F  02 00 00 00  01 00 61 00 00 80 3F  01 00 62 00 00 80 3F").written());
    check();
    GameResManager& manager = *GameResManager::Instance();
    const auto update = [&] {
        // Runs one round and empties the list of requests on the way out, so that a result names
        // the files of its own round.
        manager.executeUpdaing();
        playUntil([&] { return !manager.isDownloading(); });
        return std::exchange(offer.asked, {});
    };
    manager.filterVersion();
    EXPECT_EQ(manager.getDownloadingCount(), 3);
    // The files of version 2 go first, and d with version 1 follows in a second round. c comes too
    // long, so the local version stays at 1 although b and d have arrived.
    EXPECT_EQ(update(), (Names{"b", "c"}));
    EXPECT_EQ(update(), Names{"d"});
    EXPECT_EQ(manager.getLocalVersion(), 1);

    offer.mishaps.clear();
    manager.filterVersion();
    EXPECT_EQ(update(), Names{"c"});
    EXPECT_EQ(saved("c"), "2 c\n");
    EXPECT_EQ(hexOf(saved("version.bin")),
              "00 00 00 40 04 00 00 00 01 00 61 00 00 80 3F 01 00 62 00 00 00 40 "
              "01 00 63 00 00 00 40 01 00 64 00 00 80 3F");
    manager.setNetVersionItem("e", 1);
    manager.filterVersion();
    EXPECT_EQ(manager.getDownloadingCount(), 0) << "the server's version is no higher";
}

TEST_F(UpdateTest, ADownloadOnTheCallingThreadTakesFilesFromTheWebOnly) {
    CCDownloadFiles downloader;
    EXPECT_TRUE(
        downloader.downloadFile(1, "http://" + server.host() + "/files/melodies.pack", folder.path + "a"));
    EXPECT_EQ(saved("a").size(), 512000u);
    // The source exists, as the line before shows, so it is the scheme that has to be refused, and
    // no file b may appear.
    EXPECT_FALSE(downloader.downloadFile(2, "file://" + folder.path + "a", folder.path + "b"));
    EXPECT_EQ(savedNames(), std::set<std::string>{"a"});
}
