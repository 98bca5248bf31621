/*
 * Runs whole logins of a table sync against a sample server and compares the requests it makes
 * with those expected. Each login starts a new TableSync, pumps the network and the frames until
 * tablesLoaded is called, and saves. The next login therefore depends on the files in the
 * temporary folder and on the versions the test has set meanwhile. The fixture also listens to the
 * network itself, to write down each request and to slip in answers that nobody asked for.
 */
#include "core/tables/TableSync.h"

#include "core/data/HistoryData.h"
#include "core/files/CCFileManager.h"
#include "core/net/NetService.h"
#include "sample/server/Server.h"
#include "sample/world/tables.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"
#include "tests/core/bytes.h"

#include <fstream>
#include <unistd.h>

namespace {

/** Logs in to areas of the sample server, whose list of versions the test can change. */
class TableSyncTest : public testing::Test, protected CmdHandleDelegate, protected TableSyncListener {
protected:
    TableSyncTest() {
        Files::instance().setWritableFolder(folder.path);
        NetService::purgeInstance();
        net().setServerURL(server.address("game"));
        enterArea(12);
    }
    ~TableSyncTest() override {
        // Runs before the members are destroyed, so the network service is gone while the server
        // and the folder still exist.
        NetService::purgeInstance();
        HistoryData::freeInstance();
    }
    static NetService& net() { return *NetService::Instance(); }
    static void enterArea(int number) { HistoryData::instance()->MQuHao = number; }

    /** What the sync has asked for. */
    std::string login() {
        server.mishap(9000, {.body = replyOf(9000, versions)});
        asked.clear();
        statuses.clear();
        steps = 0;
        isOver = false;
        net().clearCmdVector();
        TableSync sync(*this);
        sync.start();
        IntoDealNetCommand(); // after the sync, and so hears each answer first
        strayAnswer(9001);
        // The limit turns a sync that never ends into a failed check instead of a hanging test.
        for (int frame = 0; !isOver && frame < 5000; ++frame) {
            net().handleLoop(0);
            Director::instance().step();
            // Sleeps one millisecond while a request is out, and not at all otherwise.
            std::this_thread::sleep_for(std::chrono::milliseconds(net().busy()));
        }
        LeaveNetCommand();
        EXPECT_TRUE(isOver);
        sync.saveToLocalBinData();
        return asked;
    }

    void cmdHandle(ByteArray* packet) override {
        // Stray packets carry no request. Without this line each would be noted and would push
        // another one.
        if (packet->request.empty()) return;
        // The sync hasn't seen this answer yet, so a request already under way would have been
        // sent too early.
        EXPECT_FALSE(net().busy()) << "one request at a time";
        const std::string page = valueOf(packet->request, "PageIndex");
        asked += valueOf(packet->request, "ActionId") + (page.empty() ? " " : "/" + page + " ");
        strayAnswer(9000);
    }
    /** Nobody waits for it. It comes before the next answer, and changes nothing. */
    static void strayAnswer(int action) {
        ByteArray stray;
        stray.write_int16(int16_t(action));
        stray.write_int16(0);
        stray.write_int(0);
        net().pushCmd(&stray);
    }
    void showStatus(const std::string& text) override { statuses.push_back(text); }
    void stepDone() override { ++steps; }
    void tipsLoaded() override { EXPECT_FALSE(CLoadingData::instance()->tips.empty()); }
    void tablesLoaded() override { isOver = true; }

    std::string file(const std::string& name) const {
        const auto data = CCFileManager::Instance()->readFileFromPath(folder.path + name);
        return data ? hexOf(data->written()) : "";
    }

    const AssetFolders assets{std::filesystem::absolute("assets")};
    TempFolder folder;
    sample::Server server;
    CVersiongCfgData versions;
    std::string asked;
    std::vector<std::string> statuses;
    int steps = 0;
    bool isOver = false;
};

/** The requests for all pages of a table, however far the sample world has grown. */
std::string pagesOf(int table, size_t rows, size_t rowsAPage) {
    std::string requests;
    // Pages count from 1, and a partly filled one counts too: 15 rows at 7 a page give pages 1, 2
    // and 3, while 14 give two and no rows give none.
    for (size_t page = 0; page * rowsAPage < rows; ++page)
        requests += std::to_string(table) + "/" + std::to_string(page + 1) + " ";
    return requests;
}
std::string skillPages() { return pagesOf(9009, sample::tables::skills.size(), 7); }
std::string goodsPages() { return pagesOf(9021, sample::tables::goods.size(), 25); }

TEST_F(TableSyncTest, TheFirstLoginOfAnAreaFetchesAllTables) {
    versions = sample::tables::versions({});
    std::string all = "9000 9050 ";
    for (int id = 9001; id <= 9052; ++id) {
        // 9034 is never asked for, and 9050 already stands at the front.
        if (id == 9034 || id == 9050) continue;
        all += id == 9009 ? skillPages() : id == 9021 ? goodsPages() : std::to_string(id) + " ";
    }
    EXPECT_EQ(login(), all);
    EXPECT_EQ(steps, 2 + 51);
    EXPECT_EQ(statuses[2], "载入小贴士");
    EXPECT_EQ(std::ranges::count(statuses, "载入技能2"), 1);
    EXPECT_EQ(file("12CNpcCfgInfoData.bin"), hexOf(replyOf(9001, sample::tables::npcs)));
    for (const char* name : {"12_1CSkillCfgData.bin", "12_2CSkillCfgData.bin", "12SignActiviteInfo.bin"})
        EXPECT_NE(file(name), "") << name;

    // The first round checks what came from the server and then logs in again, which asks only for
    // the list. The second round checks the same tables after that login.
    for (const char* requests : {"from the server", "9000 "}) {
        EXPECT_EQ(CNpcCfgInfoData::instance()->npcs.at(0).npcName, "铁匠老周") << requests;
        EXPECT_EQ(CSkillCfgData::instance()->skills.size(), sample::tables::skills.size()) << requests;
        EXPECT_EQ(CShopGoodsCfgInfo::instance()->goods.size(), sample::tables::goods.size()) << requests;
        EXPECT_EQ(SignRewardTypeInfo::instance()->activityRewards.at(3).points, 100) << requests;
        EXPECT_EQ(login(), "9000 ");
    }
    // File names begin with the area's number, so area 1 finds none of the files of area 12.
    enterArea(1);
    EXPECT_EQ(login(), all);
}

TEST_F(TableSyncTest, LaterLoginsFetchWhatIsNew) {
    versions.listVersion = 3;
    versions.entries = {{9001, 7}};
    EXPECT_EQ(login(), "9000 9001 ");
    // Numbers are stored low byte first. The list version 3 leads, and the end reads 1 entry, 29
    // 23 for table 9001 (0x2329), and its version 7.
    EXPECT_EQ(file("12ResConfig.bin"), "03 00 00 01 00 29 23 07 00");

    // 9001 is unchanged, and 9034 and 40000 are never fetched, so only the tips and 9002 are left.
    versions.entries = {{9001, 7}, {9034, 1}, {9002, 1}, {9050, 1}, {40000, 1}};
    EXPECT_EQ(login(), "9000 9050 9002 ");
    const struct {
        int entry, version;
        const char* asked;
    } cases[] = {
        {0, 7, "9000 "}, {0, 8, "9000 9050 9001 "}, // the tips come along with the first table
        {1, 2, "9000 "}, {2, 2, "9000 9002 "},      {3, 2, "9000 9050 "},
    };
    for (const auto& [entry, version, requests] : cases) {
        // Changes pile up from row to row, so each login differs from the one before in one entry
        // at most.
        versions.entries[entry].version = uint16_t(version);
        EXPECT_EQ(login(), requests) << entry;
    }
    // A new list version alone makes the sync fetch the listed tables again, though their own
    // versions are the same.
    versions.listVersion = 4;
    EXPECT_EQ(login(), "9000 9050 9001 9002 ");
    versions.entries.clear();
    EXPECT_EQ(login(), "9000 ");
}

TEST_F(TableSyncTest, WhatHasNoFileIsFetchedAgain) {
    versions.entries = {{9001, 1}, {9009, 1}};
    login();
    std::filesystem::remove(folder.path + "12_2CSkillCfgData.bin");
    // One missing page file is enough to fetch all pages of the table again, while 9001 keeps its
    // file.
    EXPECT_EQ(login(), "9000 " + skillPages());
    EXPECT_EQ(CSkillCfgData::instance()->skills.size(), sample::tables::skills.size());

    const std::string unfinished = folder.path + "12CNpcCfgInfoData.bin." + std::to_string(getpid()) + ".new";
    std::filesystem::create_symlink("/dev/full", unfinished); // the disk is full
    versions.entries[0].version = 2;
    EXPECT_EQ(login(), "9000 9001 ");
    // The save of version 2 failed, so it is asked for once more. This time it is saved, and the
    // login after that needs only the list.
    EXPECT_EQ(login(), "9000 9001 ");
    EXPECT_EQ(login(), "9000 ");
}

TEST_F(TableSyncTest, ADamagedFileCountsAsMissing) {
    versions.entries = {{9001, 1}, {9009, 0}};
    login();
    const size_t npcs = CNpcCfgInfoData::instance()->npcs.size();
    const struct {
        std::string file, asked;
    } cases[] = {
        {"12CNpcCfgInfoData.bin", "9000 9001 "},
        {"12_2CSkillCfgData.bin", "9000 " + skillPages()},
        {"12ResConfig.bin", "9000 9001 " + skillPages()},
    };
    const auto cutShort = [](const std::string& path, size_t size) {
        std::filesystem::resize_file(path, size - 1);
    };
    // Keeps the size, so the damage can't be noticed by the file's length.
    const auto onlyZeros = [](const std::string& path, size_t size) {
        std::ofstream(path, std::ios::binary) << std::string(size, '\0');
    };
    for (const auto& [name, requests] : cases)
        for (auto* damage : {+cutShort, +onlyZeros}) {
            const std::string path = folder.path + name;
            damage(path, std::filesystem::file_size(path));
            // This login also repairs the file, so the next damage starts from a whole one.
            EXPECT_EQ(login(), requests);
            EXPECT_EQ(CNpcCfgInfoData::instance()->npcs.size(), npcs);
            EXPECT_EQ(CSkillCfgData::instance()->skills.size(), sample::tables::skills.size());
        }
}

TEST_F(TableSyncTest, APageLikeTheOneBeforeEndsItsTable) {
    versions.entries = {{9009, 1}};
    // The server gives this one row for whatever page is asked. Page 2 equals page 1, so the sync
    // stops there and keeps the row once, also when a later login asks only for the list.
    server.mishap(9009, {.body = replyOf(9009, CSkillCfgData{.skills = {sample::tables::skills[0]}})});
    for (const char* requests : {"9000 9009/1 9009/2 ", "9000 "}) {
        EXPECT_EQ(login(), requests);
        EXPECT_EQ(CSkillCfgData::instance()->skills.size(), 1u);
    }
}

} // namespace
