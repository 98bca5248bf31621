#pragma once

#include "engine/Object.h"

/** Where a talk with an NPC takes place. */
struct NpcScene : virtual engine::Trackable {
    static constexpr int OwnBackground = -1;

    /** Shows the picture that a line of the talk names. */
    virtual void reLoadBackGround(int picture) = 0;
    /** Asks anew what the NPCs have for the player. */
    virtual void update5001() = 0;
};
