/*
 * Lays out buttons in a grid for the gallery: three kinds in three states, then a row with a
 * cooling button and a recoloured one.
 */
#include "SkeletonFramework/UIWrapper/CCScrollButton.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "tests/toolkit/gallery/Gallery.h"

/** A row a kind of button, a column a state: normal, selected, disabled. */
static GalleryPage page("buttons", [](Node* page) {
    const auto place = [page](Node* button, int column, int row) {
        // Column 2 of row 1, for instance, lies at (280, 240).
        button->setPosition(80.f + 100 * column, 280.f - 40 * row);
        page->addChild(button);
    };
    int column = 0;
    for (const int state : {CCButton::Normal, CCButton::Selected, CCButton::Disabled}) {
        auto* button = textButton("A_QUEDING", {});
        button->setState(state);
        place(button, column, 0);

        auto* cross = CCButton::buttonWithFiles({}, 60160);
        cross->setState(state);
        place(cross, column, 1);

        auto* tab = CCScrollButton::buttonWithFiles({}, 60169, 60170);
        tab->setTitle("背包");
        tab->setState(state);
        // The column advances only here, after all three kinds have been placed in it.
        place(tab, column++, 2);
    }

    auto* cooling = textButton("A_QUXIAO", {});
    // The gallery draws one step after building, so the picture shows the countdown at its start.
    cooling->setCDTime(10);
    place(cooling, 0, 3);

    auto* coloured = textButton("A_QUEDING", {});
    coloured->setTitleColorForState({254, 200, 10}, CCButton::Normal);
    coloured->setBackgroundImageForState(getCCSpriteByID(60271), CCButton::Normal);
    place(coloured, 1, 3);
});
