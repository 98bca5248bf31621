#include "core/NetService.h"
#include "core/Platform.h"
#include "host/Host.h"
#include "host/Welcome.h"
#include "sample/server/Server.h"

/** The game on a desktop. Unless the player names a server, one with a small world of its own runs along. */
int main(int argc, char** argv) {
    std::unique_ptr<sample::Server> server;
    HostedGame game;
    game.start = [&](const Options& options) {
        if (options.server.empty()) server = std::make_unique<sample::Server>();
        NetService::setCentralServer(server ? server->address() : options.server);
        if (gameEvents.start)
            gameEvents.start(options.width, options.height);
        else
            Director::instance().replaceScene(welcomeScene());
    };
    game.waiting = [] { return NetService::Instance()->isTransferring(); };
    game.busy = [] { return NetService::Instance()->busy(); };
    game.sent = [&](const Pairs& pairs) { return server && server->sent(pairs); };
    return runHost(argc, argv, game);
}
