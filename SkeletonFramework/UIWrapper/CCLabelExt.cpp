/*
 * Makes plain labels, and lets one label alternate between two names on a timer that `showTwoName`
 * starts and stops.
 */
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"

void CCLabelExt::setTwoName(const std::string& first, const std::string& second) {
    names[0] = first;
    names[1] = second;
    // The next flip turns this to true, so the first name comes first.
    firstShown = false;
}

void CCLabelExt::showTwoName(bool on) {
    // Cleared first, so repeated calls leave one timer.
    unschedule(&CCLabelExt::showNextName);
    if (!on) return;
    showNextName();
    schedule(&CCLabelExt::showNextName, 3);
}

void CCLabelExt::showNextName(float) {
    firstShown = !firstShown;
    setText(names[firstShown ? 0 : 1]);
}

Label* getLabel(const std::string& text, const std::string& fontFile, const std::string& fontName,
                float fontSize, Size dimensions, Align align) {
    if (!fontFile.empty() && Files::instance().exists(fontFile))
        return BitmapLabel::create(text, fontFile, fontSize);
    return CCLabelExt::create(text, dimensions, align, fontName, fontSize);
}
