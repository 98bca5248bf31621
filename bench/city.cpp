/*
 * Times the city and its pages with a real client talking to a sample server in the same program.
 * enterCity prepares the player, connects, and steps the director until the network is idle;
 * compareCity then measures and takes everything down again.
 */
#include "bench/Benchmark.h"

#include "GameUIs/Registry.h"
#include "GameUIs/areas/MainSceneController.h"
#include "app/Game.h"
#include "core/GameApplication.h"
#include "core/net/NetService.h"
#include "sample/server/Server.h"
#include "sample/server/guilds.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"

#include <thread>

/** Brings a player into their city, where all is up to date and it has rained for a while. */
static void enterCity(const sample::Server& server) {
    NetService::Instance()->setServerURL(server.address("game"));
    NetService::Instance()->startSchedule();
    GameApplication::getGameApplication().IntoDealNetCommand(); // it closes the wait layer
    sample::Player& player = sample::enter("one");
    player.main.level = 60; // no page is locked
    // Level and guild are set before player.main is copied into CMainSceneInfo, since later
    // changes wouldn't reach that copy.
    sample::worldPart<sample::Guilds>().all.front().admit(player, sample::Post::Deputy);
    *CMainSceneInfo::instance() = player.main;
    sample::tables::load();
    setUpGame();
    Director::instance().replaceScene(Scene::create());
    Director::instance().step();
    MainSceneController::instance()->replaceMainScene(CMainSceneInfo::instance()->mainSceneId, false);
    const auto pass = [](int frames) {
        while (--frames >= 0) Director::instance().step();
    };
    // At least one frame runs before the check, so that requests can go out; the short sleep
    // leaves time for answers to arrive.
    do {
        pass(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    } while (NetService::Instance()->busy());
    pass(300);
}

void compareCity(const std::string& kind, SDL_Renderer* renderer) {
    TextureCache::instance().setRenderer(renderer);
    Files::instance().setSearchPath({ASSETS, ART "/iphone"});
    {
        // The block makes the server outlive the client: NetService is purged as its last step,
        // and only then does the server go.
        const sample::Server server;
        enterCity(server);
        compareScene("city-" + kind, renderer);
        comparePages(kind, renderer);
        MainSceneController::purgeInstance();
        Director::instance().end();
        NetService::purgeInstance();
    }
    AnyRegistry::clearAll();
    Object::deleteUnowned();
    TextureCache::instance().setRenderer(nullptr);
}
