/*
 * Shows windows and their frames on one gallery page: two buttons open a standard and a framed
 * window, and a grid of boxes is drawn from different frame pictures, each with its picture number
 * below.
 */
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "tests/gallery/Gallery.h"

static GalleryPage page("窗口", [](Node* page) {
    auto* standard = textButton("标准", [] {
        auto* window = CCModalLayer::create({435, 292});
        window->initBgImageAndCloseButton();
        window->show();
    });
    standard->setPosition(40, 20);
    page->addChild(standard);

    auto* framed = textButton("边框", [] {
        auto* window = frame({300, 200}, "TIPS", [] { say("关了窗口"); });
        // The button closes the window it belongs to, so it captures the pointer and becomes the
        // window's own child.
        auto* sure = textButton("A_QUEDING", [window] { window->dimiss(); });
        sure->setPosition(150, 20);
        window->addChild(sure, 1);
        window->show();
    });
    framed->setPosition(440, 20);
    page->addChild(framed);

    // A size that doesn't hold whole tiles of every picture.
    int place = 0;
    for (const int picture : {60271, 60193, 60197, 60198, 60199, 60148, 60441, 60371}) {
        auto* box = DecoratedBox::decoratedBoxWithFile(picture, 105, 65);
        // Four boxes go in a row: place 5 is column 1 of row 1, so x = 65 + 116 = 181 and y = 270
        // - 105 = 165.
        box->setPosition(65.f + 116 * (place % 4), 270.f - 105 * (place / 4));
        page->addChild(box);
        auto* name = CCLabelExt::create(std::to_string(picture));
        name->setPosition(box->position() - Point{0, 44});
        page->addChild(name);
        ++place;
    }
});
