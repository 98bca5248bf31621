/*
 * Builds the settings window and puts this layer inside it. init first makes the window, then
 * fills the layer, then starts to listen for a log-out notice. The two sound buttons come
 * ready-made and look after themselves, while the quality switch reports back to stateSwitch. The
 * platform buttons are made from a table and go through leaveToPlatform.
 */
#include "login/settings/GameConfig.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/messages/leaveToPlatform.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/GameApplication.h"
#include "core/data/HistoryData.h"
#include "core/data/TextureQuality.h"
#include "core/text/CCLocalizedString.h"
#include "login/settings/SoundButtons.h"

constexpr Size WindowSize{260, 200};
constexpr Point MusicPlace{53, 110}, EffectsPlace{203, 110}, QualityPlace{80, 90}, ReloadPlace{203, 110};
constexpr int ReloadPicture = 60338;
constexpr float CaptionDepth = 10; // below a button

// reloadUI turns each row into a text button, so a further page needs no more than a row here.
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
    setMainPop();
    reloadUI();
    Notifications::instance().observe(this, "LOG_OUT",
                                      [] { GameApplication::getGameApplication().reLogin(false); });
    return true;
}

void GameConfig::setMainPop() {
    // The layer enters the window by itself, so a caller has nothing to add to a scene.
    CCModalLayer* window = frame(WindowSize, "S_XTSZ");
    window->addChild(this, 1);
    window->show();
}

void GameConfig::reloadUI() {
    add(musicButton(), MusicPlace, "TPS_YY");
    add(effectsButton(), EffectsPlace, "TPS_YX");
    auto* quality = CSwitchButton::initSwitchButton(CCLocalizedString("S_GHZ"));
    // The kept value is set before the delegate, so stateSwitch is not called for it.
    quality->setIsSelect(HistoryData::instance()->textureQuality);
    quality->setDelegate(this);
    quality->setPosition(QualityPlace);
    addChild(quality);
    for (const auto& page : PlatformPages)
        add(textButton(page.title, [open = page.open] { leaveToPlatform(open); }), page.place);
    // Its place equals that of the effects button, {203, 110}, so showing it means moving one of
    // them.
    auto* reload = CCButton::buttonWithFiles(on(this, &GameConfig::backTips), ReloadPicture);
    reload->setVisible(false);
    add(reload, ReloadPlace, "TPS_ZX");
}

void GameConfig::add(CCButton* button, Point place, const char* caption) {
    button->setPosition(place);
    addChild(button);
    // A null caption leaves the button bare. Otherwise the label is a child of the button, so it
    // moves and hides with it.
    if (!caption) return;
    Label* label = getLabel(CCLocalizedString(caption), FIT_STR("content", "fnt"));
    label->setPosition(button->contentSize().width / 2, -CaptionDepth);
    button->addChild(label);
}

void GameConfig::stateSwitch(Object* sender) {
    chooseTextureQuality(dynamic_cast<CSwitchButton*>(sender)->getIsSelect());
}

// --- the way out

void GameConfig::backTips() {
    auto* alert = CCAlertLayer::alert();
    alert->setAlertLayer(CCLocalizedString("TPS_NOTICE"), CCLocalizedString("TPS_RELOAD"));
    alert->initSureBtnAndCanBtn();
    // The handler holds nothing of this window, so it works even after the window has closed.
    alert->setHandler([] {
        GameApplication::getGameApplication().reLogin();
        enterPlatform();
    });
}

void GameConfig::qarnBackTips() {
    ask(CCLocalizedString("您确定要注销游戏吗"), [] { GameApplication::getGameApplication().reLogin(); });
}
