#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "heroes/souls/records.h"

class GodAltar;

/** The hunt for souls: the player prays at the altar, by its button or by shaking the phone. */
class HuntGodLayer : public ModelView, public CCTimerLabelDelegate {
public:
    static HuntGodLayer* create() { return make<HuntGodLayer>(); }
    bool init() override;
    void startGameAction() override;
    void hideGameAction() override;
    void endGameAction() override;

    /** Once it stands in its window: the guides that lead here point at the hunt button. */
    void pointGuide();

    void accelerated(float x, float y, float z) override;

private:
    CCButton* addButton(const std::string& title, Point place, Handler<CCButton> handler);

    void askForTerms();
    void showTerms(const HuntInfo& info);
    void showButtons();
    void timerEnd(CCTimerLabel*) override;
    void hunted(const HuntResult& result);
    void soulArrived();
    void endHunt();

    void hunt();
    void huntBatch(int16_t sort);
    void openBag();
    void clickEnd() override;

    HuntInfo terms;
    bool isHunting = false;   // from the press to the end of the show
    bool resultShown = false; // no shake counts until the next touch
    bool hasCaught = false;   // for the guide

    Weak<GodAltar> altar;
    Weak<CCButton> huntButton, firstBatchButton, secondBatchButton;
    Weak<Label> termsLabel, resultLabel;
    Weak<CCTimerLabel> countdown;
};
