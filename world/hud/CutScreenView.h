#pragma once

#include "GameUIs/areas/DisplayPiece.h"

/** Signposts at the lower edge: where the player can go straight from here. */
class CutScreenView : public DisplayPiece {
public:
    bool init() override;
    /** A sign has been pressed. */
    static void btnCallback(int sceneId);
};
