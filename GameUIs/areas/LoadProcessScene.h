#pragma once

#include "core/game.h"
#include "core/net/ByteArray.h"

/** The way to a scene that the server is asked about first: the game's title, a tip and the spinner cover the
 *  screen, and nothing can be pressed. `MainSceneController::showLoadProcess` shows it. */
class LoadProcessScene : public Layer {
public:
    bool init() override;
    bool touchBegan(const Touch&) override { return true; }

private:
    void addScenery();
    void answered(ByteArray& packet);
    /** In place of an earlier plan. */
    void endAfter(float seconds, bool goesOn, const std::string& notice = "");
};
