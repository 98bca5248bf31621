#pragma once

#include "host/MemoryStage.h"
#include "sample/server/Server.h"
#include "sample/world/players.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"

/** The whole game beside its server. The test plays it with the steps of a script, and in between changes
 * what the server does:
 *
 *      start("one");
 *      server.mishap(20004, {.drop = true});
 *      play(R"(tap "进入"
 *              expect "亲，您当前网络不给力哦")");
 *
 *  A test of a window needs no way there:
 *
 *      sample::Player& player = enter("one");
 *      make<ModelUI>(2, 7);
 *      play("settle\ntap \"黑名单\"");
 */
class GameTest : public testing::Test {
protected:
    GameTest();
    ~GameTest() override;

    /** As often as the test wants; what the player has saved stays. */
    void start(const std::string& account);
    /** Puts the account's first role on an empty scene, logged in and with all that its windows read. */
    sample::Player& enter(const std::string& account);
    void end();

    /** They include what a script in tests/plays/ can: `include shared/login.play`. */
    void play(const std::string& steps);
    /** All screens do, as when the line is back after an earlier loss. */
    void lookAgain();

    const AssetFolders assets;
    TempFolder folder;
    sample::Server server;
    HostedGame game;
    MemoryStage stage;
};
