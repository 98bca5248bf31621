/*
 * Helpers shared by the screens before the game: one wraps a screen in a new scene and starts the
 * music, another swaps screens inside that scene without starting the music again.
 */
#include "login/StartScreens.h"

#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "login/settings/SoundButtons.h"

constexpr const char* Version = "1.5.2";
constexpr Point MusicPlace{450, 265}, EffectsPlace{450, 300};

Scene* startScene(ModelLayer* screen) {
    SoundController::Instance()->playStartSound();
    Scene* scene = Scene::create();
    scene->addChild(screen);
    return scene;
}

void replaceScreen(ModelLayer* old, ModelLayer* next) {
    if (!old->parent()) return; // two fingers have pressed two buttons
    old->parent()->addChild(next, 1);
    // Comes last, because removal takes away the parent that the line above still needs.
    old->removeFromParent();
}

Label* versionLabel() {
    auto* label = CCLabelExt::create(strFormat(CCLocalizedString("A_DQBBHAO"), Version), "Arial", 14);
    label->setOutline(Black);
    return label;
}

void addSoundButtons(Node* layer) {
    put(layer, musicButton(), MusicPlace, 2);
    put(layer, effectsButton(), EffectsPlace, 2);
}
