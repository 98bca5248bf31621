/*
 * Covers the window with a picture, lets a sign grow over it from a tenth to 7.5 times its size,
 * then reports to the scene controller and removes itself.
 */
#include "GameUIs/areas/TranProcessScene.h"

#include "GameUIs/areas/MainSceneController.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "SkeletonFramework/UIWrapper/SoundController.h"

constexpr const char* Background = "2004900";
constexpr int SignPicture = 60327, BattleMusic = 6;
constexpr float FirstScale = 0.1f, LastScale = 7.5f, GrowingTime = 0.5f;

bool TranProcessScene::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Transition);
    setTouchEnabled(true);
    SoundController::Instance()->playBgSound(BattleMusic, true);

    const Size window = contentSize();
    Sprite* background = getCCSprite(FIT_STR(Background, "jpg"));
    const Size picture = background->contentSize();
    // Each axis has its own scale, so the picture fills the window exactly, even if that distorts
    // it.
    background->setScale(window.width / picture.width, window.height / picture.height);
    background->setPosition(Rect({}, window).center());
    addChild(background);

    Sprite* sign = getCCSpriteByID(SignPicture);
    sign->setPosition(background->position());
    sign->setScale(FirstScale);
    addChild(sign, 1);
    // The removal comes last, as it may free this layer, and `this` can't be used after that.
    const auto end = [this] {
        MainSceneController::instance()->popProcessScene();
        removeFromParent();
    };
    sign->run(sequence({scaleTo(GrowingTime, LastScale), call(end)}));
    return true;
}
