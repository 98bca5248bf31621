#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "core/JavaBridge.h"

/** The system settings: sound and picture quality, which are kept, and the ways to the platform that
 * distributes the game. */
class GameConfig : public Layer, public CSwitchButtonDelegate {
public:
    /** Opens the window. */
    static GameConfig* initGameConfig() { return make<GameConfig>(); }
    bool init() override;

    /** Whether pictures are loaded with all their colours. */
    void stateSwitch(Object* sender) override;

    // The ways out of the game. The button for them is hidden, so no player comes here; the notification
    // "LOG_OUT" logs out at once while the window is open.
    /** Asks whether to log in anew, and opens the platform's user centre with it. */
    void backTips();
    /** The same question for two of the platforms, without their user centre. */
    void qarnBackTips();
    void zurtBackTips() { qarnBackTips(); }
    void changePsw() { openPasswordUrl(); }

private:
    void setMainPop();
    void reloadUI();
    void add(CCButton* button, Point place, const char* caption = nullptr);
};
