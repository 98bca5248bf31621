/*
 * Puts the background picture at order 0 and the game title at order 1 of a screen, so the title
 * lies in front.
 */
#include "login/Backdrop.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"

constexpr int TitlePicture = 60762;
constexpr float TitleRise = 30; // so much of the picture, which is empty there, lies above the screen

void addBackdrop(Node* screen, Backdrop backdrop) {
    const Size window = Director::instance().size();
    Sprite* picture = getCCSprite(FIT_STR(std::to_string(int(backdrop)), "jpg"));
    // Width and height are scaled separately, so the picture may be stretched but leaves no
    // border.
    picture->setScale(window.width / picture->contentSize().width,
                      window.height / picture->contentSize().height);
    picture->setPosition(Rect({}, window).center());
    screen->addChild(picture, 0);
}

void addGameTitle(Node* screen) {
    const Size window = Director::instance().size();
    Sprite* title = getCCSpriteByID(TitlePicture);
    // In a window 320 high, a title 100 high is centred at 300 and its top 30 are cut off.
    title->setPosition(window.width / 2, window.height - title->contentSize().height / 2 + TitleRise);
    screen->addChild(title, 1);
}
