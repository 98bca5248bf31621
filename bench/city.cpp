#include "bench/Benchmark.h"

#include "GameUIs/Registry.h"
#include "GameUIs/areas/MainSceneController.h"
#include "core/net/NetService.h"
#include "sample/server/Server.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"
#include "world/World.h"

#include <thread>

/** Brings a player into their city, where all is up to date and it has rained for a while. */
static void enterCity(const sample::Server& server) {
    NetService::Instance()->setServerURL(server.address("game"));
    NetService::Instance()->startSchedule();
    *CMainSceneInfo::instance() = sample::enter("one").main;
    sample::tables::load();
    addWorld();
    Director::instance().replaceScene(Scene::create());
    Director::instance().step();
    MainSceneController::instance()->replaceMainScene(CMainSceneInfo::instance()->mainSceneId, false);
    const auto pass = [](int frames) {
        while (--frames >= 0) Director::instance().step();
    };
    do {
        pass(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    } while (NetService::Instance()->busy());
    pass(300);
}

void compareCity(const char* name, SDL_Renderer* renderer) {
    TextureCache::instance().setRenderer(renderer);
    Files::instance().setSearchPath({ASSETS, ART "/iphone"});
    {
        const sample::Server server;
        enterCity(server);
        compareScene(name, renderer);
        MainSceneController::purgeInstance();
        Director::instance().end();
        NetService::purgeInstance();
    }
    AnyRegistry::clearAll();
    Object::deleteUnowned();
    TextureCache::instance().setRenderer(nullptr);
}
