#pragma once

#include "GameUIs/messages/CCAlertLayer.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"

struct ManorSysData;

/** The own manor: its level, its spirit energy and the time to its next level. From here the player reads
 *  what has happened lately, and the introduction. */
class ManorWindow : public CCAlertLayer, private CCAlertDelegate, private CCTimerLabelDelegate {
public:
    /** What it leaves to the panel. */
    struct Actions {
        std::function<void()> buySpirit, speedUp, upgraded;
    };
    bool init(const ManorSysData& manor, Actions actions);

private:
    Node* addLine(int line, const char* key, const std::string& value);
    void addCountdown(int seconds, Point place);

    void pressMid(CCAlertLayer*) override;
    void pressCancel(CCAlertLayer*) override;
    void addSpeed(CCTimerLabel*) override { actions.speedUp(); }
    void timerEnd(CCTimerLabel*) override { actions.upgraded(); }

    Actions actions;
};
