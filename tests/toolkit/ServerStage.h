#pragma once

#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/net/NetService.h"
#include "engine/MemoryScreen.h"
#include "sample/server/Server.h"
#include "tests/AssetFolders.h"
#include "tests/engine/Stage.h"

#include <chrono>
#include <filesystem>
#include <thread>

/** A scene with the game's pictures, and a server that hears its requests. */
class ServerStage : public Stage {
protected:
    ServerStage() {
        NetService::purgeInstance();
        NetService::Instance()->setServerURL(server.address("game"));
        NetService::Instance()->setSessionID("s1");
    }
    ~ServerStage() override { NetService::purgeInstance(); }

    /** Whether such a request arrives within 5 seconds. */
    bool sent(const Pairs& pairs) {
        for (int i = 0; i < 5000; ++i) {
            if (server.sent(pairs)) return true;
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return false;
    }
    void tap(Point place) {
        frames(20); // hasty presses count as one
        director.touches().began(0, place);
        director.touches().ended(0, place);
        frames(1);
    }
    /** A button in the middle of the screen that notes its name. */
    CCButton* button(const std::string& name) {
        auto* button = textButton(name, [this, name] { notes += name + " "; });
        button->setPosition(240, 160);
        return button;
    }

    const AssetFolders assets{ArtFolder + "/iphone", std::filesystem::absolute("assets")};
    MemoryScreen screen;
    sample::Server server;
};
