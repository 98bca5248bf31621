/*
 * Opens a menu's window of choices by tap or by btnEvent and reads what the delegate was told. The
 * fixture is that delegate: it notes title and index of a choice and the closing, in the order
 * they come, and take() hands the notes over and empties them. The window is looked up among the
 * scene's children, not in the menu.
 */
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "tests/toolkit/TouchTest.h"

namespace {

class CSelectMenuTest : public TouchTest, public CSelectMenuDelegate {
protected:
    void btnSelected(CSelectMenu* menu, int index) override {
        // The title is read during the call, so a note of "c2" also shows that the menu took the
        // new title before telling its delegate.
        notes += menu->getTitle() + std::to_string(index) + " ";
    }
    void CSelectMenuCloseDelegate(CSelectMenu*) override { notes += "closed "; }

    CSelectMenu* make(const std::vector<std::string>& choices) {
        auto* menu = CSelectMenu::initCSelectMenu(choices);
        menu->setDelegate(this);
        return menu;
    }
    /** The window that is open, if any. */
    CCModalLayer* window() {
        for (const auto& child : scene->children())
            if (auto* layer = dynamic_cast<CCModalLayer*>(child.get())) return layer;
        return nullptr;
    }
    // Needs an open window, since window() gives null otherwise.
    float width() { return window()->contentSize().width; }
};

TEST_F(CSelectMenuTest, TapOpensTheChoicesAndPicksOne) {
    CSelectMenu* menu = make({"a", "b"});
    menu->addMenuBtn("c");
    menu->setPosition(20, 20);
    scene->addChild(menu);
    const Point title{118, 25}, third{240, 140};
    for (int i = 0; i < 2; ++i) { // opening it again finds the same choices
        tap(title);
        ASSERT_NE(window(), nullptr);
        tap(third);
        EXPECT_EQ(take(), "c2 closed ");
        EXPECT_EQ(window(), nullptr);
    }
    // Three choices end at index 2, so 3 changes nothing and tells nobody. setTitileByIndex does
    // change the title, but also without a call to the delegate.
    menu->setSelectIndex(3);
    EXPECT_EQ(menu->getTitle() + take(), "c");
    menu->setTitileByIndex(0);
    EXPECT_EQ(menu->getTitle() + take(), "a");
}

TEST_F(CSelectMenuTest, OpensWithoutASceneAndClosesWithItsOwnerOrTheScene) {
    Ref<CSelectMenu> menu = make({"a"});
    menu->btnEvent();
    menu->btnEvent();
    const CCModalLayer* first = window();
    ASSERT_NE(first, nullptr);
    // Closing once must be enough after two calls of btnEvent, and the delegate hears of it once.
    CSelectMenu::freeLayer();
    EXPECT_EQ(window(), nullptr) << "there was one";
    EXPECT_EQ(take(), "closed ");

    menu->btnEvent();
    menu = nullptr;
    frames(1);
    EXPECT_EQ(window(), nullptr);
    // Calling it with no window open has to be harmless.
    CSelectMenu::freeLayer();
}

TEST_F(CSelectMenuTest, WindowIsAsWideAsItsLongestChoice) {
    for (const auto& [bytes, wide] : {std::pair{27, 180}, {30, 220}, {60, 350}}) {
        Ref<CSelectMenu> menu = make({"a", std::string(bytes, 'x')});
        menu->btnEvent();
        EXPECT_EQ(width(), wide);
        // window() returns the first layer it finds, so one left open would be measured in the
        // next round.
        menu->close();
    }
}

} // namespace
