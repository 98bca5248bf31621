/*
 * Builds the settings window: sound buttons, a switch for picture quality and a row of links to
 * the platform. The layer puts itself into a modal frame, fills itself and then shows the frame.
 * Closing is announced by a notification, so the opener needs no pointer to the window.
 */
#include "login/GameConfig.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/CCLocalizedString.h"
#include "core/HistoryData.h"
#include "core/JavaBridge.h"
#include "core/TextureQuality.h"
#include "login/SoundButtons.h"

constexpr Size WindowSize{260, 200};
constexpr Point MusicPlace{53, 110}, EffectsPlace{203, 110}, QualityPlace{80, 90};
constexpr float CaptionDepth = 10; ///< below a button

constexpr struct {
    const char* title;
    Point place;
    void (*open)();
} PlatformPages[] = {
    {"S_FK", {53, 30}, BackAddvent},
    {"A_KLBBS", {128, 30}, klEnterAppBBS},
    {"S_GRZX", {203, 30}, enterPlatform},
};

bool GameConfig::init() {
    Layer::init();
    CCModalLayer* window =
        frame(WindowSize, "S_XTSZ", [] { Notifications::instance().post("SETTINGS_CLOSED"); });
    window->addChild(this, 1);

    add(musicButton(), MusicPlace, "TPS_YY");
    add(effectsButton(), EffectsPlace, "TPS_YX");
    auto* quality = CSwitchButton::initSwitchButton(CCLocalizedString("S_GHZ"));
    // The stored choice is set before the delegate, so that showing it cannot count as a change by
    // the player.
    quality->setIsSelect(HistoryData::instance()->textureQuality);
    quality->setDelegate(this);
    quality->setPosition(QualityPlace);
    addChild(quality);
    for (const auto& page : PlatformPages) add(textButton(page.title, page.open), page.place);

    window->show();
    return true;
}

void GameConfig::add(CCButton* button, Point place, const char* caption) {
    button->setPosition(place);
    addChild(button);
    if (!caption) return;
    Label* label = getLabel(CCLocalizedString(caption), FIT_STR("content", "fnt"));
    // Measured from the button's lower edge: a button 40 high at y 110 has its caption at 80.
    label->setPosition(place - Point{0, button->contentSize().height / 2 + CaptionDepth});
    addChild(label);
}

void GameConfig::stateSwitch(Object* sender) {
    // The cast result is used unchecked, so this may be the delegate of CSwitchButton objects
    // alone.
    chooseTextureQuality(dynamic_cast<CSwitchButton*>(sender)->getIsSelect());
}
