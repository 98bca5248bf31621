#pragma once

#include "core/game.h"

#include <optional>

/** The server and the line that the player has chosen last. Both are kept for the next start. */

struct LastServer {
    std::string name, url;
    void wire(auto& field);

    bool isChosen() const { return !name.empty() && !url.empty(); }
};

std::optional<LastServer> lastServer();
void saveLastServer(const LastServer& server);
std::optional<int> lastLine();
void saveLastLine(int line);

/** Sends the next requests to this server. When it is none, the player is asked to choose one. */
bool turnTo(const LastServer& server);
/** Keeps the server as the last one, and logs in there with the device's number. */
void enterServer(const LastServer& server);
