#pragma once

#include "core/game.h"

class PopUpGradeLayer;

/** Hears what the player does in the pop-up over a building. */
struct PopUpGradeDelegate : virtual Trackable {
    /** The building has a new level. */
    virtual void didUpGradeBuildDelegate(PopUpGradeLayer*, int buildId) {}
    virtual void didEnterBuildDelegate(PopUpGradeLayer*, int buildId) {}
};
