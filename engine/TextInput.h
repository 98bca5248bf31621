#pragma once

#include "engine/Label.h"

#include <SDL_rect.h>

namespace engine {

class TextField;

/** What a keyboard on the screen covers, in points of the window; empty where the keys are on a desk. */
struct KeyboardInfo {
    Rect area{0, 0, 480, 160};
};

/** Hears what happens to a text field. The first four are asked before it happens and answer true to refuse
 * it. */
class TextFieldListener : virtual public Trackable {
public:
    virtual bool refusesAttach(TextField* field) { return false; }
    virtual bool refusesDetach(TextField* field) { return false; }
    /** `text` holds one or more characters, or a single line feed for the enter key. */
    virtual bool refusesInsert(TextField* field, const std::string& text) { return false; }
    /** Asked on an empty field too. */
    virtual bool refusesDelete(TextField* field) { return false; }

    /** Typing or deleting has left another text in the field. */
    virtual void textChanged(TextField* field) {}
    virtual void keyboardWillShow(TextField* field, const KeyboardInfo& info) {}
    virtual void keyboardDidShow(TextField* field, const KeyboardInfo& info) {}
    virtual void keyboardWillHide(TextField* field, const KeyboardInfo& info) {}
    virtual void keyboardDidHide(TextField* field, const KeyboardInfo& info) {}
};

/** A text that the player types. It takes what is typed while it is attached to the keyboard; a tap doesn't
 * attach it by itself. While it is empty it shows its placeholder. */
class TextField : public Label {
public:
    static TextField* create(const std::string& placeholder, Size dimensions, Align align = Align::left,
                             const std::string& font = "Arial", float size = 12) {
        return make<TextField>(placeholder, dimensions, align, font, size);
    }
    bool init(const std::string& placeholder, Size dimensions, Align align, const std::string& font,
              float size);

    void setListener(TextFieldListener* value) { listener = value; }

    /** Opens the keyboard for this field and takes it from the one that has it. False when somebody refuses,
     * or when the field isn't in the scene. */
    bool attach();
    /** False when the listener refuses, or when there is nothing to detach. */
    bool detach() { return detach(false); }
    bool isAttached() const;

    /** As if typed. */
    void insert(const std::string& text);
    void deleteBackward();
    /** What an input method is still putting together: shown underlined behind the text. */
    void compose(const std::string& text);

    std::string shownText() const override;
    void leave() override;

protected:
    void draw(Canvas& canvas) override;
    Color inkColor() const override;

private:
    bool detach(bool whateverTheListenerSays);
    std::string placeholder, composition;
    Weak<TextFieldListener> listener;
    bool detaching = false;
};

/** The keyboard, whatever it is made of. The host hands on what is typed, and the attached field gets it. */
class Keyboard {
public:
    static Keyboard& instance();

    /** The field being written in, or null. */
    TextField* field() const { return current.get(); }
    /** The enter key is a line feed. */
    void insert(const std::string& text);
    void deleteBackward();
    void compose(const std::string& text);
    /** A host whose keys are on a desk empties this. */
    KeyboardInfo info;
    bool coversScreen() const { return info.area.width > 0; }
    /** Keys on a desk can't be put away, so a press beside the field takes them from it. */
    void pressedAt(Point window);

private:
    friend class TextField;
    void open(TextField* field);
    void close();
    /** Tells the input method where its candidates belong. */
    void follow(const Rect& windowArea);
    Weak<TextField> current;
    SDL_Rect followed{};
};

} // namespace engine
