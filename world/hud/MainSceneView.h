#pragma once

#include "GameUIs/areas/DisplayPiece.h"
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"

/** The side menu: a column of buttons along the right edge, which open the player's own windows. The button
 * at its head slides it away and back. */
class MainSceneView : public DisplayPiece {
public:
    bool init() override;

    /** Shows the menu at once, or slides it away. */
    void checkShowScrolMenu(bool show) override;
    /** The bag, the heroes, the smithy or the tasks, scrolled to the upper end; null for any other number. */
    CCScrollButton* getScrollBtn(int which);
    CCScrollMenu* getScrollMenu() const { return menu.get(); }
    Node* guideButton(int which) override {
        checkShowScrolMenu(true);
        return getScrollBtn(which);
    }

private:
    void addMenu(float height);
    void showScrollMenu();
    void comeBackAfterLesson();

    Weak<Node> strip; // what slides
    Weak<CCScrollMenu> menu;
    Weak<CCButton> toggle;
    bool menuOpen = true;
};
