#pragma once

#include "core/CPublicData.h"
#include "core/NetService.h"
#include "core/TypedValues.h"
#include "host/MemoryStage.h"
#include "host/Script.h"
#include "sample/server/Server.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <sstream>

/** A player of the sample world who stands on an empty scene. The test opens a window there and plays it with
 * the steps of a script (host/Script.h); in between it changes what the player owns.
 *
 *      make<RelationUIModel>();
 *      play(R"(settle
 *              tap "黑名单"
 *              sent ActionId=4001 Relation=1)");
 */
class PlayTest : public testing::Test, public CmdHandleDelegate {
protected:
    void SetUp() override {
        Files::instance().setSearchPath({ART "/iphone", std::filesystem::absolute("assets")});
        CPublicData::freeInstance();
        CPageData::instance()->pages = sample::tables::pages;
        *CMainSceneInfo::instance() = player.main;
        NetService::Instance()->setServerURL(server.address("game"));
        NetService::Instance()->setUrlDelegate(this);
        NetService::Instance()->startSchedule();
        Director::instance().replaceScene(Scene::create());
        Director::instance().step();
    }
    void TearDown() override {
        Director::instance().end();
        NetService::purgeInstance();
    }
    void handURLCoding(int actionId, Pairs& pairs) override { encodeTypedValues(actionId, pairs); }

    void play(const std::string& steps) {
        std::istringstream script(steps);
        EXPECT_TRUE(playScript(script, stage, game));
    }

    sample::Server server;
    sample::Player& player = sample::enter("one");
    HostedGame game{.waiting = [] { return NetService::Instance()->isTransferring(); },
                    .busy = [] { return NetService::Instance()->busy(); },
                    .sent = [this](const Pairs& pairs) { return server.sent(pairs); }};
    MemoryStage stage{960, 640, game};
};
