#pragma once

#include "core/game.h"

/** The way into a battle: for half a second a sign grows until it fills the screen. Nothing can be pressed
 *  meanwhile. */
class TranProcessScene : public Layer {
public:
    bool init() override;
    bool touchBegan(const Touch&) override { return true; }
};
