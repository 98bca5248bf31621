#pragma once

#include "GameUIs/DisplayPiece.h"

/** Signposts at the lower edge: where the player can go straight from here. */
class CutScreenView : public DisplayPiece {
public:
    bool init() override;
};
