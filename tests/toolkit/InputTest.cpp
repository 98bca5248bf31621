/*
 * Drives a password field and a page indicator through taps and keyboard input. The fields wrap a
 * TextField that the Keyboard singleton writes to, so the tests compare the text on show with the
 * value behind it. For the pages they also follow the delegate, which hears of page changes, and
 * they check when the keyboard comes to the number and when it leaves.
 */
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "SkeletonFramework/UIWrapper/CCTextFieldExt.h"
#include "tests/toolkit/TouchTest.h"

namespace {

class InputTest : public TouchTest {
protected:
    Keyboard& keyboard = Keyboard::instance();
};

} // namespace

TEST_F(InputTest, PasswordKeepsTheRealText) {
    auto* field =
        CCTextFieldExt::CCTextFieldExtWithConfigure({100, 100, 100, 20}, "Arial", 12, "", Align::left);
    scene->addChild(field);
    const TextField& inner = *field->getTextfieldTTF();
    field->setTextFieldString("旧");
    field->setIsPassword(true);
    field->setTextNumLimited(6);
    EXPECT_EQ(inner.text(), "*");
    EXPECT_FALSE(field->getTextfieldTTF()->attach()) << "before the first tap";

    tap({150, 110});
    EXPECT_EQ(field->getTextFieldString(), "") << "typed anew";
    keyboard.insert("a");
    keyboard.insert("中");
    // Refused by the limit of 6, which counts as UTF-8 does: 1 for "a" and 3 for "中" make 4, and 3
    // more would be 7. "bc" fits later, as it brings the sum to exactly 6.
    keyboard.insert("文");
    EXPECT_EQ(inner.text(), "*中");
    // The newest character stays readable for a moment and is then masked as well.
    frames(50);
    EXPECT_EQ(inner.text(), "**");
    keyboard.insert("bc");
    keyboard.deleteBackward();
    EXPECT_EQ(inner.text(), "**b");
    EXPECT_EQ(field->getTextFieldString(), "a中b");
    keyboard.deleteBackward();
    keyboard.deleteBackward();
    // Deleting back to an older character doesn't uncover it again.
    EXPECT_EQ(inner.text(), "*");
    EXPECT_EQ(field->getTextFieldString(), "a");
}

TEST_F(InputTest, TheTextBlinksAgainAfterATapBesideTheFieldAndOneOnIt) {
    auto* field =
        CCTextFieldExt::CCTextFieldExtWithConfigure({100, 100, 100, 20}, "Arial", 12, "", Align::left);
    scene->addChild(field);
    // Counts the dimmed frames among 90, because the opacity of a single frame can't tell a
    // blinking text from a steady one.
    const auto blinks = [&] {
        int dimmed = 0;
        for (int frame = 0; frame < 90; ++frame)
            frames(1), dimmed += field->getTextfieldTTF()->opacity() < 255;
        return dimmed > 0;
    };
    tap({150, 110});
    EXPECT_TRUE(blinks());
    tap({150, 200});
    EXPECT_FALSE(blinks());
    tap({150, 110});
    EXPECT_TRUE(blinks());
}

TEST_F(InputTest, PagesGoRound) {
    struct Listener : CCPageIndicatorDelegate {
        std::string heard;
        void notifyIndicateToPage(CCPageIndicator*, int page) override { heard += std::to_string(page); }
    } listener;
    // Five pages with the fifth on show, so the tap at the right end goes round to 1.
    auto* pages = CCPageIndicator::CCPageIndicatorWithConfigure({100, 100, 120, 20}, true, 5, 5, 0);
    pages->setPageDelegate(&listener);
    scene->addChild(pages);
    int clicks = 0;
    Notifications::instance().observe(&listener, "BUTTON_CLICK", [&] { ++clicks; });

    tap({210, 110});
    EXPECT_EQ(clicks, 1);
    pages->backward();
    // Page 6 of 5 wraps to 1. Together with the tap to 1 and the step back to 5 this makes "151".
    pages->setCurPage(6, true);
    EXPECT_EQ(std::exchange(listener.heard, ""), "151");
    // Page 0 wraps to 5, and false keeps the delegate from hearing of it.
    pages->setCurPage(0, false);
    // A maximum of 0 is raised to 1, yet the number on show stays 5.
    pages->setMaxPage(0);
    EXPECT_EQ(pages->getMaxPage(), 1);
    EXPECT_EQ(pages->getTextfieldTTF()->text(), "5");
    EXPECT_EQ(listener.heard, "");

    tap({150, 110}, {6, 0});
    EXPECT_EQ(keyboard.field(), nullptr) << "it slipped";
    tap({150, 110}, {5, 0});
    EXPECT_EQ(keyboard.field(), pages->getTextfieldTTF());
    // The finger starts inside the field at 119 and lifts at 122, above its upper edge at 120.
    tap({150, 119}, {0, 3});
    EXPECT_EQ(keyboard.field(), nullptr) << "it ended beside the number";
}

TEST_F(InputTest, AnEmptiedPageNumberComesBackWhenAnotherFieldAsks) {
    auto* pages = CCPageIndicator::CCPageIndicatorWithConfigure({100, 100, 120, 20}, true, 5, 2, 0);
    scene->addChild(pages);
    tap({150, 110});
    keyboard.deleteBackward();
    keyboard.insert("4");
    // Leaves the number empty once more; the 4 was never confirmed, so page 2 remains the current
    // one.
    keyboard.deleteBackward();
    keyboard.insert("\n");
    EXPECT_EQ(keyboard.field(), pages->getTextfieldTTF()) << "enter wants a number";

    auto* box = CCModalLayer::create();
    auto* name =
        CCTextFieldExt::CCTextFieldExtWithConfigure({100, 200, 100, 20}, "Arial", 12, "", Align::left);
    box->addChild(name);
    box->show();
    // The other field takes the keyboard, which puts the 2 back and sends the next key to the
    // name.
    tap({150, 210});
    keyboard.insert("3");
    EXPECT_EQ(name->getTextFieldString(), "3");
    EXPECT_EQ(pages->getTextfieldTTF()->text(), "2");
    EXPECT_EQ(pages->getCurPage(), 2);
}
