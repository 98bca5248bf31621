/*
 * Taps and drags a menu in its two layouts and lets a list drop down from one of its buttons.
 * show() builds the menu and puts the tag of a chosen button into notes; places() and top() read
 * the layout back. Tap points are stage coordinates, so they are the menu's corner (50, 100) plus
 * a place inside it.
 */
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "tests/toolkit/TouchTest.h"

namespace {

/** A menu at (50, 100) whose buttons are 80 x 30. */
class CCScrollMenuTest : public TouchTest {
protected:
    void show(CCScrollMenu::kCCScrollMenuLayoutType layout, Size size, int count,
              CCScrollMenu::kCCScrollMenuVerticalType from = CCScrollMenu::FromBottom) {
        menu = CCScrollMenu::CCScrollMenuWithFrame(layout, {{50, 100}, size}, false, from);
        for (int i = 0; i < count; ++i) menu->addMenuItems({button()});
        menu->setSelector([this](CCScrollButton* button) { notes += std::to_string(button->tag()) + " "; });
        scene->addChild(menu);
    }
    CCScrollButton* button() {
        auto* made = CCScrollButton::buttonWithFiles({}, 0);
        for (const int state : {CCScrollButton::Selected, CCScrollButton::Normal}) {
            Node* picture = Node::create();
            picture->setContentSize({80, 30});
            made->setImageForState(picture, state);
        }
        return made;
    }
    std::vector<float> places() {
        std::vector<float> all;
        // The index past the last button gives null, which ends the loop.
        for (int i = 0; CCScrollButton* item = menu->getMenuItemAtIndex(i); ++i)
            all.push_back(menu->getLayoutType() == CCScrollMenu::Horizontal ? item->position().x
                                                                            : item->position().y);
        return all;
    }
    float top() { return menu->getContentLayer()->position().y; }

    Ref<CCScrollMenu> menu;
};

using Places = std::vector<float>;

TEST_F(CCScrollMenuTest, TapChoosesOneButton) {
    show(CCScrollMenu::Horizontal, {300, 30}, 3);
    // Gaps of 6 surround buttons of 80: the first middle is at 6 + 40 = 46, and the next ones
    // follow at steps of 86. A column does the same with 30: 6 + 15 = 21, then steps of 36.
    EXPECT_EQ(places(), Places({46, 132, 218}));
    tap({182, 115}, {10, 0});
    tap({96, 115}, {20, 0});
    EXPECT_EQ(take(), "1 ") << "a finger that moves far doesn't tap";
    EXPECT_EQ(menu->getMenuItemSelected(), 1);
    EXPECT_EQ(menu->getContentLayer()->position().x, 150) << "a strip can't be dragged";

    tap({182, 115});
    EXPECT_EQ(take(), "");
    menu->setCanClickRepeat(true);
    tap({182, 115});
    EXPECT_EQ(take(), "1 ");

    // Choosing with false tells nobody, and 7 is no button, so it neither tells nor changes the
    // choice.
    menu->setMenuItemSelected(2, false);
    menu->setMenuItemSelected(7, true);
    menu->getMenuItemAtIndex(0)->setDisable(true);
    tap({96, 115});
    EXPECT_EQ(take(), "");
    EXPECT_EQ(menu->getMenuItemSelected(), 2);
}

TEST_F(CCScrollMenuTest, ColumnsGrowScrollAndShrink) {
    show(CCScrollMenu::Vertical, {100, 100}, 4);
    EXPECT_EQ(places(), Places({21, 57, 93, 129}));
    EXPECT_EQ(top(), 100) << "the last button is in sight";
    tap({100, 120}, {30, 40});
    EXPECT_EQ(top(), 140);
    EXPECT_EQ(menu->getContentLayer()->position().x, 50);

    EXPECT_TRUE(menu->swapMenuItem(0, 3));
    EXPECT_TRUE(menu->deleteMenuItem(1));
    EXPECT_FALSE(menu->deleteMenuItem(3));
    EXPECT_EQ(places(), Places({21, 57, 93}));
    // Tags are given anew by position. The button now at index 2 began as number 0, and without
    // this its tag wouldn't match its place.
    EXPECT_EQ(menu->getMenuItemAtIndex(2)->tag(), 2);
    EXPECT_EQ(menu->getContentLayer()->contentSize().height, 114);

    show(CCScrollMenu::Vertical, {100, 100}, 4, CCScrollMenu::FromTop);
    EXPECT_EQ(places(), Places({129, 93, 57, 21}));
    EXPECT_EQ(top(), 150) << "opens at its end";
}

TEST_F(CCScrollMenuTest, ListDropsDownUnderTheChosenButton) {
    show(CCScrollMenu::Horizontal, {300, 30}, 3);
    const std::vector<std::string> texts{"a", "b", "c", "d", "e", "f"};
    menu->setSelector([&](CCScrollButton*) { menu->addItemListView(texts); });
    menu->setListSelector([&](CCScrollButton* button) {
        notes += button->getTitle() + std::to_string(menu->getListItemSelected());
    });
    // Button 0 stays chosen between the taps below, and without this a repeated tap wouldn't reach
    // the selector that opens the list.
    menu->setCanClickRepeat(true);

    tap({96, 115});
    ASSERT_TRUE(menu->getIsShowList());
    const auto* list = menu->childByTag<ListView>(100);
    // The list starts at the left edge of button 0, 50 + 46 - 40 = 56, and its top touches the
    // bottom of the menu at 100.
    EXPECT_EQ(Rect(list->windowPoint({}), list->contentSize()), Rect(56, 70, 332, 30));
    // The page below the tabs gets its buttons later than the list opens.
    auto* late = CCButton::buttonWithFiles([this] { notes += "late "; }, 0);
    late->setContentSize({480, 40});
    late->setPosition(240, 85);
    scene->addChild(late, -1);
    tap({190, 85});
    // The late button lies under the tapped choice too, but must not hear of the tap.
    EXPECT_EQ(take(), "b1");
    EXPECT_FALSE(menu->getIsShowList());
    EXPECT_EQ(menu->getMenuItemAtIndex(0)->getTitle(), "b");

    tap({96, 115});
    EXPECT_TRUE(menu->getIsShowList());
    tap({96, 115}, {5, 0});
    EXPECT_FALSE(menu->getIsShowList()) << "a second tap closes it";
    tap({96, 115});
    tap({96, 115}, {20, 0});
    EXPECT_FALSE(menu->getIsShowList()) << "so does a drag";
    tap({96, 115});
    tap({20, 85});
    EXPECT_FALSE(menu->getIsShowList()) << "and a tap on the page";
    EXPECT_EQ(take(), "late ") << "which gets it all the same";

    tap({268, 115});
    // Button 2 has its left edge at 228. A list of 332 from there would end at 560, so it is moved
    // left until it ends at 480.
    EXPECT_EQ(menu->childByTag(100)->windowPoint({332, 0}).x, 480) << "no choice lies off the screen";
}

} // namespace
