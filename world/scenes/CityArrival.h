#pragma once

#include "core/data/CPublicData.h"

/** What happens to a player who comes into their city, whether from a battle, from elsewhere or for the first
 *  time. */
struct CityArrival {
    /** A window that opens once. */
    enum class Welcome { none, guide, handbook, help, rewards, home } welcome = Welcome::none;
    /** The beginners' guide goes on as it was, or without the mark it has left on the screen; or it ends, and
     *  may still point at the button that leads to the next feature. */
    enum class Guide { stays, unmarks, ends, endsAtTask } guide = Guide::stays;
    std::optional<int> guideStep; // where it goes on
    /** The window opens again from which the player had left. */
    bool reopensWindow = false;

    bool operator==(const CityArrival&) const = default;
};

/** Decides that from nothing but what the server and the client state say. */
CityArrival cityArrival(const CMainSceneInfo& player, const CPublicData& state);
