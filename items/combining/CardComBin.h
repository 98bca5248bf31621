#pragma once

#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "items/combining/SlotPage.h"

struct StatusMessage;

/** The player has two hero cards combined into a better one. That costs gold, and then takes a rest. */
class CardComBin : public SlotPage, CCTimerLabelDelegate {
public:
    bool init() override;
    void startGameAction() override;

private:
    void addTexts();
    void putIn(int slot, const CPackInfoDetail& goods) override;
    void start();
    void send(int mainId, int otherId);
    void stopGlowing();
    void combined(const StatusMessage& result);
    void timerEnd(CCTimerLabel*) override { startButton->setDisable(false); }

    Weak<CCButton> startButton;
    Weak<CCTimerLabel> countdown;
    Weak<Node> glow; // until the answer is there
};
