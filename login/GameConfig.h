#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"

/** The system settings: sound and picture quality, which are kept, and the ways to the platform that
 * distributes the game. */
class GameConfig : public Layer, public CSwitchButtonDelegate {
public:
    /** Opens the window. It posts "SETTINGS_CLOSED" when the player closes it. */
    static GameConfig* initGameConfig() { return make<GameConfig>(); }
    bool init() override;

    /** Whether pictures are loaded with all their colours. */
    void stateSwitch(Object* sender) override;

private:
    void add(CCButton* button, Point place, const char* caption = nullptr);
};
