/*
 * Shows a modal panel with a text and a start button, then replaces both with a picture animation
 * that runs twice. The whole exchange lives in one function: the button's handler holds the panel
 * and the text, and nothing outlasts the panel.
 */
#include "heroes/souls/HuntingGod.h"

#include "GameUIs/Page.h"
#include "heroes/animatePictures.h"

constexpr Size PanelSize{400, 300}, TextBox{PanelSize.width - 64, PanelSize.height - 96};
constexpr Point Middle{200, 150}, ButtonPlace{200, 64};
constexpr int ButtonPicture = 60002, PressedPicture = 60003, FirstFrame = 61301, LastFrame = 61314;
constexpr float FrameTime = 0.1f;

void HuntingGod::open() {
    CCModalLayer* panel = frame(PanelSize, "");
    Label* text =
        put(panel, CCLabelExt::create(CCLocalizedString("HUNTING_INTRO"), TextBox, Align::center), Middle);
    text->setAlign(Align::center, Label::VerticalAlign::center);
    const auto start = [panel, text](CCButton* button) {
        // The button goes together with the text, so this handler cannot be pressed again for a
        // text that has already been removed.
        text->removeFromParent();
        button->removeFromParent();
        put(panel, getCCSpriteByID(FirstFrame), Middle)
            ->run(repeat(animatePictures(FirstFrame, LastFrame, FrameTime), 2));
    };
    put(panel, CCButton::buttonWithFiles(start, ButtonPicture, PressedPicture), ButtonPlace)
        ->setTitleForState(CCLocalizedString("S_KSLS"), CCButton::Normal);
    panel->show();
}
