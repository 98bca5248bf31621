/*
 * Types through the shared keyboard into two text fields and checks both their text and what their
 * listeners were asked or told. Each listener writes one letter per event, and inserted text in
 * brackets, so a string such as "asS" gives the order of the calls. The letters in `refused`
 * select the questions it answers with a refusal. A field has to be in the scene before it can
 * attach, and the keyboard serves one field at a time.
 */
#include "tests/engine/Stage.h"

using namespace engine;

namespace {

/** Notes what it hears and refuses what it is told to. */
struct Listener : TextFieldListener {
    std::string heard, refused;
    std::function<void()> onDetach;

    bool note(char what) {
        heard += what;
        return refused.find(what) != refused.npos;
    }
    bool refusesAttach(TextField*) override { return note('a'); }
    bool refusesDetach(TextField*) override {
        // Runs before the letter is noted, so whatever the handler sets off stands in front of the
        // "d".
        if (onDetach) onDetach();
        return note('d');
    }
    bool refusesInsert(TextField*, const std::string& text) override {
        heard += '[' + text + ']';
        // Refuses a text that occurs anywhere in `refused`, so one string can hold letters and
        // texts together, as "李x" does.
        return refused.find(text) != refused.npos;
    }
    bool refusesDelete(TextField*) override { return note('x'); }
    void keyboardWillShow(TextField*, const KeyboardInfo&) override { heard += 's'; }
    void keyboardDidShow(TextField*, const KeyboardInfo&) override { heard += 'S'; }
    void keyboardWillHide(TextField*, const KeyboardInfo&) override { heard += 'h'; }
    void keyboardDidHide(TextField*, const KeyboardInfo&) override { heard += 'H'; }
    std::string take() { return std::exchange(heard, ""); }
};

class TextInputTest : public Stage {
protected:
    void SetUp() override {
        // Must come first, since `add` needs the scene made there.
        Stage::SetUp();
        first = add(listener);
        second = add(other);
    }

    TextField* add(Listener& hears) {
        auto* field = TextField::create("请输入", {100, 0});
        field->setListener(&hears);
        scene->addChild(field);
        return field;
    }

    // Declared before the fields, and so destroyed after them: the fields are given the addresses
    // of these listeners.
    Listener listener, other;
    Ref<TextField> first, second;
    Keyboard& keyboard = Keyboard::instance();
};

} // namespace

TEST_F(TextInputTest, WritesWhatNobodyRefuses) {
    // No field is attached yet, so this text goes nowhere.
    keyboard.insert("无人");
    EXPECT_TRUE(first->attach());
    EXPECT_EQ(listener.take(), "asS");
    EXPECT_EQ(first->shownText(), "请输入");
    // The listener is asked even though there is nothing to delete, hence the "x" in front of the
    // inserted text.
    keyboard.deleteBackward();
    keyboard.insert("张三a");
    // Each call removes a whole character, first "a" and then "三", not a single byte of it.
    keyboard.deleteBackward();
    keyboard.deleteBackward();
    EXPECT_EQ(first->text(), "张");
    EXPECT_EQ(listener.take(), "x[张三a]xx");

    listener.refused = "李x";
    keyboard.insert("李");
    keyboard.deleteBackward();
    EXPECT_EQ(first->text(), "张");
    listener.take();

    // Text being composed is shown but does not count as the field's text until it is inserted.
    keyboard.compose("wu");
    EXPECT_EQ(first->shownText(), "张wu");
    EXPECT_EQ(first->text(), "张");
    // The insertion replaces "wu". The line feed is asked about separately and ends the input, so
    // "六" is lost.
    keyboard.insert("五\n六");
    EXPECT_EQ(first->shownText(), "张五");
    EXPECT_EQ(listener.take(), "[五][\n]dhH");
    EXPECT_EQ(keyboard.field(), nullptr);
}

TEST_F(TextInputTest, ARefusedLineFeedIsNotTheEnd) {
    first->attach();
    listener.refused = "\n";
    // Refused, the line feed is neither written nor ends the input, and the rest still arrives.
    keyboard.insert("一\n二");
    EXPECT_EQ(first->text(), "一二");
    EXPECT_TRUE(first->isAttached());
}

TEST_F(TextInputTest, PassesFromFieldToField) {
    listener.refused = "a";
    EXPECT_FALSE(first->attach());
    listener.refused = "d";
    EXPECT_TRUE(first->attach());
    listener.take();
    // The second field gets the keyboard only if the first lets go. This refusal gives the first
    // "d" of "ddhH", the later consent the second.
    EXPECT_FALSE(second->attach());
    EXPECT_EQ(keyboard.field(), first);
    listener.refused = "";
    EXPECT_TRUE(second->attach());
    EXPECT_EQ(listener.take(), "ddhH");
    EXPECT_EQ(keyboard.field(), second);
    EXPECT_FALSE(first->detach());
    EXPECT_EQ(listener.take(), "");
}

TEST_F(TextInputTest, LeavingTheSceneDetachesAnyhow) {
    listener.refused = "d";
    first->attach();
    listener.take();
    // The listener is asked, but its refusal does not count once the field leaves the scene.
    first->removeFromParent();
    EXPECT_EQ(listener.take(), "dhH");
    EXPECT_EQ(keyboard.field(), nullptr);
    EXPECT_FALSE(first->attach());

    // A window that closes when its field's input ends.
    other.onDetach = [&] {
        second->detach();
        second->removeFromParent();
    };
    second->attach();
    other.take();
    // The handler detaches and removes the field while the keyboard is still asking. The notices
    // of hiding therefore come before "d", and neither question nor notices are repeated.
    keyboard.insert("\n");
    EXPECT_EQ(other.take(), "[\n]hHd");
    EXPECT_EQ(keyboard.field(), nullptr);
}
