#pragma once

#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "heroes/CCultureData.h"
#include "heroes/training/CarouselPage.h"

/** Culture: the player chooses a type and rolls a hero's four values anew, then saves the roll or cancels it.
 *  Until then it waits on the server. */
class CulTureView : public CarouselPage, private CSwitchButtonDelegate {
public:
    static CulTureView* create() { return make<CulTureView>(); }
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    Sent askAbout(int heroId) override;
    void rolled(const CCultureResult& result, bool isRepeat);
    void showValues(bool isPending);
    void showTypes();
    void pointOnwards();

    void heroTurned() override { cultureType = 1; }
    void stateSwitch(Object* sender) override;
    void roll(bool isRepeat);
    enum Decision { Save, Cancel };
    void decide(Decision decision);

    CCultureData culture;
    int cultureType = 1; // its place in the list, from 1
    bool hasLearnt = false;

    Ref<Node> values, types;
    Ref<CCButton> rollButton, saveButton, cancelButton;
};
