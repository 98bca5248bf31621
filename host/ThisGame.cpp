/*
 * Answers a host's questions about network activity and opens windows by name.
 */
#include "host/ThisGame.h"

#include "GameUIs/windows/Windows.h"
#include "core/net/NetService.h"
#include "core/net/WaitLayer.h"

HostedGame thisGame() {
    // `open` is false for an unknown name; the comma drops whatever openWindow itself returns.
    return {
        .waiting = [] { return NetService::Instance()->isTransferring(); },
        .busy = [] { return NetService::Instance()->busy() || waitLayer.isOpen(); },
        .open = [](const std::string& name,
                   int value) { return hasWindow(name) && (openWindow(name, value), true); },
    };
}
