/*
 * Runs the whole game on a memory stage against a sample server. The constructor directs files and
 * network to the test's own folder and server. After that, start goes through the game's normal
 * beginning, while enter skips the login and fills the singletons itself. Both call end first, so
 * a test can begin again as often as it likes, and play drives the stage with script steps.
 */
#include "tests/GameTest.h"

#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "app/Game.h"
#include "core/GameApplication.h"
#include "core/Platform.h"
#include "core/Screens.h"
#include "core/TimerManager.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"
#include "core/requests/WorldRequests.h"
#include "host/Script.h"
#include "host/ThisGame.h"
#include "login/LoginEvents.h"
#include "sample/world/tables.h"

GameTest::GameTest()
    : assets{std::filesystem::absolute("assets"), ArtFolder + "/iphone"}, game(thisGame()),
      stage{960, 640, game} {
    game.sent = [this](const Pairs& pairs) { return server.sent(pairs); };
    Files::instance().setWritableFolder(folder.path);
    NetService::setCentralServer(server.address());
}

GameTest::~GameTest() {
    end();
    NetService::setCentralServer("");
    // These are globals: an account that start has put there would otherwise reach the next test.
    platformAnswers = {};
    gameEvents = {};
    screens = {};
    waitLayer = {};
}

void GameTest::start(const std::string& account) {
    end();
    platformAnswers = {.account = account, .deviceId = "device"};
    setUpGame();
    gameEvents.start();
}

// player.main is copied once into CMainSceneInfo. What a test changes in the returned player later
// does not show there by itself.
sample::Player& GameTest::enter(const std::string& account) {
    end();
    setUpGame();
    GameApplication::getGameApplication().IntoDealNetCommand();
    NetService::Instance()->startSchedule();
    TimerManager::Instance()->startSchedule();
    NetService::Instance()->setServerURL(server.address("game"));
    sample::Player& player = sample::enter(account);
    *CMainSceneInfo::instance() = player.main;
    CPageData::instance()->pages = sample::tables::pages;
    Director::instance().replaceScene(Scene::create());
    // One frame is run so that the test begins on the new scene.
    Director::instance().step();
    return player;
}

void GameTest::end() {
    Director::instance().end();
    LoginEvents::freeInstance();
    MainSceneController::purgeInstance();
    UIViewControll::endSession(); // a test may have made the display without an area
    SoundController::purgeInstance();
    NetService::purgeInstance();
    HistoryData::freeInstance();
}

void GameTest::play(const std::string& steps) {
    std::istringstream script(steps);
    EXPECT_TRUE(playScript(script, stage, game, "tests/plays"));
}

void GameTest::lookAgain() {
    NetService::Instance()->secondLook.demand();
    GameAction::Action1005();
    // The second settle waits for what begins only after the first calm.
    play("settle\nwait 0.2\nsettle");
}
