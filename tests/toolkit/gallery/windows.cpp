/*
 * Shows two kinds of window and a sheet of stretched boxes in the gallery. The window pages ignore
 * the page they are given, because show() takes none; the gallery has already made its scene the
 * running one.
 */
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "tests/toolkit/gallery/Gallery.h"

static GalleryPage framed("framed window", [](Node*) {
    auto* window = frame({300, 200}, "TIPS");
    window->show();
    auto* sure = textButton("A_QUEDING", {});
    sure->setPosition(150, 20);
    window->addChild(sure, 1);
});

static GalleryPage standard("standard window", [](Node*) {
    auto* window = CCModalLayer::create({435, 292});
    window->initBgImageAndCloseButton();
    window->show();
});

/** Boxes of all the pictures that tile, and of sizes that don't hold whole tiles. */
static GalleryPage boxes("boxes", [](Node* page) {
    constexpr int Pictures[] = {60271, 60193, 60197, 60198, 60199, 60148,
                                60121, 60188, 60346, 60441, 60171, 60371};
    for (int i = 0; i < 12; ++i) {
        auto* box = DecoratedBox::decoratedBoxWithFile(Pictures[i], 105, 65);
        // Four boxes to a row: the sixth, i = 5, lies at (181, 165).
        box->setPosition(65.f + 116 * (i % 4), 270.f - 105 * (i / 4));
        page->addChild(box);
        auto* name = CCLabelExt::create(std::to_string(Pictures[i]));
        // Half of the box is 32.5 high, so 44 puts the name just below it.
        name->setPosition(box->position() - Point{0, 44});
        page->addChild(name);
    }
});
