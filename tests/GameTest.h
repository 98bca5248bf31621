#pragma once

#include "GameUIs/areas/MainSceneController.h"
#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "app/Game.h"
#include "core/GameApplication.h"
#include "core/Platform.h"
#include "core/Screens.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "host/MemoryStage.h"
#include "host/Script.h"
#include "login/LoginEvents.h"
#include "sample/server/Server.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"

#include <filesystem>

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
    GameTest() {
        Files::instance().setWritableFolder(folder.path);
        NetService::setCentralServer(server.address());
    }
    ~GameTest() override {
        end();
        NetService::setCentralServer("");
        platformAnswers = {};
        gameEvents = {};
        screens = {};
        waitLayer = {};
    }

    /** As often as the test wants; what the player has saved stays. */
    void start(const std::string& account) {
        end();
        platformAnswers = {.account = account, .deviceId = "device"};
        setUpGame();
        gameEvents.start(960, 640);
    }
    /** Puts the account's first role on an empty scene, logged in and with all that its windows read. */
    sample::Player& enter(const std::string& account) {
        end();
        setUpGame();
        GameApplication::getGameApplication().IntoDealNetCommand();
        NetService::Instance()->startSchedule();
        NetService::Instance()->setServerURL(server.address("game"));
        sample::Player& player = sample::enter(account);
        *CMainSceneInfo::instance() = player.main;
        CPageData::instance()->pages = sample::tables::pages;
        Director::instance().replaceScene(Scene::create());
        Director::instance().step();
        return player;
    }
    void end() {
        Director::instance().end();
        LoginEvents::freeInstance();
        MainSceneController::purgeInstance();
        SoundController::purgeInstance();
        NetService::purgeInstance();
        HistoryData::freeInstance();
    }

    void play(const std::string& steps) {
        std::istringstream script(steps);
        EXPECT_TRUE(playScript(script, stage, game));
    }

    const AssetFolders assets{std::filesystem::absolute("assets"), ART "/iphone"};
    TempFolder folder;
    sample::Server server;
    HostedGame game{.waiting = [] { return NetService::Instance()->isTransferring(); },
                    .busy = [] { return NetService::Instance()->busy() || waitLayer.isOpen(); },
                    .sent = [this](const Pairs& pairs) { return server.sent(pairs); }};
    MemoryStage stage{960, 640, game};
};
