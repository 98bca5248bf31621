#include "app/Game.h"
#include "core/Platform.h"
#include "core/net/NetService.h"
#include "host/ThisGame.h"
#include "sample/server/Server.h"

#include <filesystem>

/** Whether assets that the player has named say which server to ask. */
static bool haveConfiguration(const std::vector<std::string>& assets) {
    return std::ranges::any_of(assets, [](const std::string& folder) {
        return std::filesystem::exists(folder + "/RetailConfig.plist") ||
               std::filesystem::exists(folder + "/iphone/RetailConfig.plist");
    });
}

/** The game on a desktop. Unless the player names a server, one with a small world of its own runs along. */
int main(int argc, char** argv) {
    std::unique_ptr<sample::Server> server;
    HostedGame game = thisGame();
    game.start = [&](const Options& options) {
        if (!options.server.empty()) {
            NetService::setCentralServer(options.server);
        } else if (!haveConfiguration(options.assets)) {
            sample::Server::endsWithTheGame = true;
            server = std::make_unique<sample::Server>();
            NetService::setCentralServer(server->address());
        }
        gameEvents.start();
    };
    game.sent = [&](const Pairs& pairs) { return server && server->sent(pairs); };
    setUpGame();
    return runHost(argc, argv, game);
}
