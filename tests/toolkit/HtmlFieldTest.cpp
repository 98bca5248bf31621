/*
 * Types into a text field that mixes plain text with faces, which are kept as markup but shown as
 * pictures or numbers. Taps give a field the keyboard, and the Keyboard singleton then passes on
 * what is inserted, composed or deleted. A Writer notes the delegate calls in the order in which
 * they come, and each test compares that string with the field's text. The on-screen keyboard and
 * one without a screen area are told apart by keyboard.info.
 */
#include "SkeletonFramework/UIWrapper/CCHtmlFieldExt.h"
#include "engine/MemoryScreen.h"
#include "tests/AssetFolders.h"
#include "tests/engine/Stage.h"

namespace {

struct Writer : CCHtmlFieldExtDelegate {
    std::string heard;
    void notifyInputInvalid(CCHtmlFieldExt*) override { heard += "empty "; }
    void notifyDidInput(CCHtmlFieldExt*) override { heard += "done "; }
    void notifyKeyboardWillShow(CCHtmlFieldExt*, const KeyboardInfo&) override { heard += "show "; }
    void notifyKeyboardWillHide(CCHtmlFieldExt*, const KeyboardInfo&) override { heard += "hide "; }
    std::string take() { return std::exchange(heard, ""); }
};

class HtmlFieldTest : public Stage {
protected:
    void SetUp() override {
        Stage::SetUp();
        field = add(100, writer);
    }
    CCHtmlFieldExt* add(float y, Writer& listener) {
        auto* made =
            CCHtmlFieldExt::CCHtmlFieldExtWithConfigure({100, y, 200, 20}, "Arial", 12, "", Align::left);
        // The limit covers the markup too, not just what is seen of a face.
        made->setTextNumLimited(40);
        made->setTextFieldDelegate(&listener);
        scene->addChild(made);
        return made;
    }
    void tap(Point place) {
        director.touches().began(0, place);
        director.touches().ended(0, place);
        // One step follows the touches, so that whatever waits for the next frame has happened
        // before the checks.
        director.step();
    }

    const AssetFolders assets{ArtFolder + "/iphone"};
    MemoryScreen screen;
    Writer writer, other;
    Ref<CCHtmlFieldExt> field;
    Keyboard& keyboard = Keyboard::instance();
};

// This markup has 31 characters. One fits beside two typed characters within the limit of 40, but
// two would take 62.
const std::string Face = "<vuk><1>60215<1/><8>1<8/><vuk/>";

} // namespace

TEST_F(HtmlFieldTest, ShowsWhatAnInputMethodPutsTogether) {
    const auto seen = [this] {
        // The visible texts follow the typing with a frame, so they are read after a step.
        director.step();
        std::string text;
        for (const auto& child : field->children())
            if (child->isVisible()) text += child->shownText();
        return text;
    };
    tap({150, 110});
    keyboard.insert("你");
    keyboard.compose("hao");
    EXPECT_EQ(seen(), "你hao");
    EXPECT_EQ(field->getTextFieldString(), "你") << "it isn't sent";
    keyboard.insert("好");
    EXPECT_EQ(seen(), "你好");
    keyboard.compose("ma");
    EXPECT_EQ(seen(), "你好ma");
    // Hiding the keyboard drops the unfinished "ma" and keeps what was inserted.
    field->forceKeyboardHide();
    EXPECT_EQ(seen(), "你好");
}

TEST_F(HtmlFieldTest, MixesTypingAndFaces) {
    EXPECT_FALSE(field->getTextfieldTTF()->attach()) << "before the first tap";
    tap({150, 110});
    keyboard.insert("你好");
    EXPECT_TRUE(field->appendUrlString(Face));
    EXPECT_EQ(field->getTextFieldString(), "你好" + Face);
    EXPECT_EQ(field->getShowString(), "你好60215");
    EXPECT_FALSE(field->appendUrlString(Face)) << "too long";
    keyboard.insert("！");
    keyboard.deleteBackward();
    // The first deletion took the exclamation mark; this one removes the face with its whole
    // markup, not a single character of it.
    keyboard.deleteBackward();
    EXPECT_EQ(field->getTextFieldString(), "你好");
    // One deletion more than there are characters, to show that an empty field bears it.
    for (int i = 0; i < 3; ++i) keyboard.deleteBackward();
    EXPECT_EQ(field->getTextFieldString(), "");

    field->setIsDigitalOnly(true);
    // A piece with a letter in it is refused whole: the 5 isn't kept, so the result is 12 and not
    // 512.
    keyboard.insert("5a");
    keyboard.insert("12");
    EXPECT_EQ(field->getTextFieldString(), "12");
    EXPECT_EQ(writer.take(), "show ");
    keyboard.insert("\n");
    EXPECT_EQ(writer.take(), "empty done hide ");
    EXPECT_TRUE(field->getDidEnter());
    EXPECT_EQ(field->getTextFieldString(), "12");
}

TEST_F(HtmlFieldTest, AListenerHearsThatTheKeyboardGoesUnlessItsNextFieldGetsIt) {
    add(160, writer);
    add(200, other);
    tap({150, 110});
    tap({150, 170});
    // Both fields share one listener, so the change brings a second "show" without a "hide"
    // between them.
    EXPECT_EQ(writer.take(), "show empty done show ");
    tap({150, 210});
    EXPECT_EQ(writer.take(), "empty done hide ");
    EXPECT_EQ(other.take(), "show ");
    Notifications::instance().post("FORCE_KEYBOARD_HIDE");
    EXPECT_EQ(other.take(), "empty done hide ");
    EXPECT_EQ(keyboard.field(), nullptr);
}

TEST_F(HtmlFieldTest, DeleteKeyLiesBesideTheField) {
    field->createDelButton(60347, 0, "删 除");
    field->setTextFieldString("你好" + Face);
    const Point key{field->contentSize().width + 95, 110};
    tap(key);
    EXPECT_EQ(keyboard.field(), nullptr);
    // The key takes off the whole face at the end and works without giving the field the keyboard.
    EXPECT_EQ(field->getTextFieldString(), "你好");
}

TEST_F(HtmlFieldTest, WithKeysOnADeskAPressBesideItEndsTheTyping) {
    // An empty area means that the keys cover nothing of the screen. The former info is kept,
    // since the singleton is needed with it again below.
    const KeyboardInfo onTheScreen = std::exchange(keyboard.info, {.area = {}});
    field->createDelButton(60347, 0, "删 除");
    tap({150, 110});
    tap({field->contentSize().width + 95, 110}); // the delete key
    EXPECT_NE(keyboard.field(), nullptr);
    tap({150, 200});
    EXPECT_EQ(keyboard.field(), nullptr);
    EXPECT_EQ(writer.take(), "empty done ") << "no window has to make room";

    keyboard.info = onTheScreen;
    tap({150, 110});
    tap({150, 200});
    // With keys on the screen, a press beside the field leaves the keyboard where it is.
    EXPECT_NE(keyboard.field(), nullptr);
}
