#include "GameUIs/messages/moveKnob.h"

#include "GameUIs/messages/CCAlertLayer.h"

/** Unheard: what the player has typed must stay, also beyond the slider's ends. */
static void dragTo(CCSlider& slider, float number) {
    if (number == std::floor(slider.getCurValue())) return; // it stays under a finger, between two numbers
    const float range = std::max(1.f, slider.getMaxValue() - slider.getMinValue());
    const float x = slider.contentSize().width * (number - slider.getMinValue()) / range;
    const Weak<CCSliderDelegate> listener = slider.getDelegate();
    slider.setDelegate(nullptr);
    slider.touchMoved({.position = slider.windowPoint({x, 0})});
    slider.setDelegate(listener);
}

void moveKnob(CCAlertLayer& alert) {
    for (const Ref<Node>& part : alert.getModalLayer()->children())
        if (auto* slider = dynamic_cast<CCSlider*>(part.get()))
            dragTo(*slider, float(std::atoll(alert.getText().c_str())));
}
