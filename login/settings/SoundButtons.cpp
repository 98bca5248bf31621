/*
 * Makes two toggle buttons that differ in pictures, tag and the pair of SoundController methods
 * they read and write.
 */
#include "login/settings/SoundButtons.h"

#include "SkeletonFramework/UIWrapper/SoundController.h"

using Getter = bool (SoundController::*)() const;
using Setter = void (SoundController::*)(bool);

static CCButton* soundButton(int on, int off, int tag, Getter isOn, Setter set) {
    // The picture is set from the controller's answer, so it agrees with the sound from the start
    // and after each press.
    const auto show = [isOn](CCButton* button) {
        button->setState((SoundController::Instance()->*isOn)() ? CCButton::Normal : CCButton::Selected);
    };
    // Everything is captured by copy, because the handler outlives this call.
    const auto flip = [=](CCButton* button) {
        SoundController& sound = *SoundController::Instance();
        (sound.*set)(!(sound.*isOn)());
        show(button);
    };
    CCButton* button = CCButton::buttonWithFiles(flip, on, off);
    button->setIsToggle(true);
    button->setTag(tag);
    show(button);
    return button;
}

CCButton* musicButton() {
    return soundButton(60321, 60313, 11, &SoundController::getBgSound, &SoundController::setBgSound);
}

CCButton* effectsButton() {
    return soundButton(60319, 60312, 12, &SoundController::getEfSound, &SoundController::setEfSound);
}
