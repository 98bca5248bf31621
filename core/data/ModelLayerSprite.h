#pragma once

#include "core/game.h"

/** A building, a person or a marker of a scene, with what is shown around it. */
struct _ModelLayerSprite {
    Weak<Node> sprite;
    Weak<Node> namePlate, nameLabel;
    Weak<Node> decor1, decor2, decor3;
    Weak<Node> statusIcon, extra;
    int id = 0;
    int layerOrder = 0; // 2: the name stands at its foot
    int level = 0;
    Weak<Node> levelIcon, levelLabel;
    bool isBuilding = false; // only these are locked by the player's level (table 9041)
    bool unlocked = true;
    int unlockLevel = 0;
    int sceneValue = 0; // the scene's own, as a picture id

    /** Shows name and level of a building that is open. It is part of the scene base,
     * GameUIs/areas/ModelLayer. */
    void setNameAndLv(int level, bool unlocked);
};
