#pragma once

#include "core/game.h"
#include "core/net/ByteArray.h"
#include "world/npc/NpcScene.h"

/** Lets the player talk to an NPC in whatever area is on screen. It lies between the area and the dialog, and
 *  stays through a battle of the talk to take that up again. */
class NpcVisit : public Node, public NpcScene {
public:
    /** The dialog opens once the server has told the NPC's tasks. */
    static void open(int npcId);

    void reLoadBackGround(int picture) override;
    void update5001() override;

private:
    void greet(int npcId, ByteArray& packet);
    void arrive(float);

    static inline Weak<NpcVisit> current;
    Weak<Sprite> backdrop;
};
