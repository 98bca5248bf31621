/*
 * Fills a gallery page with buttons: on the left a grid of three kinds in three fixed states, on
 * the right five that react to clicks or have a look of their own. The handlers report through
 * `say` or change the button that was clicked.
 */
#include "SkeletonFramework/UIWrapper/CCScrollButton.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "tests/gallery/Gallery.h"

/** A column a state: normal, selected, disabled. */
static void addStates(Node* page) {
    float x = 60;
    for (const int state : {CCButton::Normal, CCButton::Selected, CCButton::Disabled}) {
        auto* tab = CCScrollButton::buttonWithFiles({}, 60169, 60170);
        tab->setTitle("背包");
        // Three classes of button share a base, so one loop can set state and place for the whole
        // column: y is 280, 240 and 200.
        ButtonFace* column[] = {textButton("A_QUEDING", {}), CCButton::buttonWithFiles({}, 60160), tab};
        float y = 280;
        for (ButtonFace* button : column) {
            button->setState(state);
            button->setPosition(x, y);
            page->addChild(button);
            y -= 40;
        }
        x += 80;
    }
}

static GalleryPage page("按钮", [](Node* page) {
    addStates(page);

    auto* plain = textButton("点击", [] { say("点了一次"); });
    // One handler serves the first click and the repeats while the button is held; `repeating`
    // tells them apart.
    auto* held =
        textButton("连点", [](CCButton* button) { say(button->repeating() ? "一直按着" : "点了一下"); });
    held->isClickContinue = true;
    auto* cooling = textButton("冷却", [](CCButton* button) { button->setCDTime(10); });
    auto* once = textButton("停用", [](CCButton* button) { button->setDisable(true); });
    // Set in advance, as the handler merely switches the state.
    once->setTitleForState("已停用", CCButton::Disabled);
    auto* coloured = textButton("彩色", {});
    coloured->setTitleColorForState({254, 200, 10}, CCButton::Normal);
    coloured->setBackgroundImageForState(getCCSpriteByID(60190), CCButton::Normal);

    float y = 280;
    for (CCButton* button : {plain, held, cooling, once, coloured}) {
        button->setPosition(350, y);
        page->addChild(button);
        y -= 40;
    }
});
