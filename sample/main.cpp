#include "core/game.h"
#include "sample/server/Server.h"

#include <csignal>
#include <cstring>
#include <iostream>

/** sample-server [--port PORT]: runs until it is ended, and says where it can be asked. */
int main(int argc, char** argv) {
    int port = 0;
    for (int i = 1; i < argc; i += 2) {
        if (std::strcmp(argv[i], "--port") != 0 || i + 1 == argc) {
            std::cerr << "sample-server [--port PORT]\n";
            return 2;
        }
        port = std::atoi(argv[i + 1]);
    }
    Files::instance().addSearchFolder(ASSETS);

    sigset_t ends; // blocked before the server's threads start, so that only `sigwait` gets them
    sigemptyset(&ends);
    for (int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&ends, signal);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);

    const sample::Server server(port);
    if (!server.isRunning()) {
        std::cerr << "Port " << port << " is taken.\n";
        return 1;
    }
    std::cout << server.address() << std::endl;
    int signal;
    sigwait(&ends, &signal);
}
