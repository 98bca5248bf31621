#pragma once

#include "core/game.h"
#include "core/property.h"

#include <algorithm>

/** Hears how the player types into a field. */
template <class Field>
struct TypingDelegate : virtual Trackable {
    /** The player has typed or deleted something. */
    virtual void notifyTextChanged(Field* field) {}
    /** Typing has ended and left nothing in the field; `notifyDidInput` follows. */
    virtual void notifyInputInvalid(Field* field) {}
    virtual void notifyDidInput(Field* field) {}

    virtual void notifyKeyboardWillShow(Field* field, const KeyboardInfo& info) {}
    virtual void notifyKeyboardDidShow(Field* field, const KeyboardInfo& info) {}
    virtual void notifyKeyboardWillHide(Field* field, const KeyboardInfo& info) {}
    virtual void notifyKeyboardDidHide(Field* field, const KeyboardInfo& info) {}
};

/** What all fields that the player types into share: a tap opens the keyboard for them; the enter key, the
 *  notification "FORCE_KEYBOARD_HIDE" and the end of the page close it.
 *
 *  `Self` is the kind of field, `Delegate` its listener, a `TypingDelegate<Self>`. A kind with rules of its
 *  own for what may be typed overrides the engine's questions and asks this class first. */
template <class Self, class Delegate>
class TypingField : public Layer, public TextFieldListener {
public:
    PROPERTY_AS(Weak<Delegate>, getTextFieldDelegate, setTextFieldDelegate)
    /** On: touches pass through. */
    PROPERTY(bool, TouchDispatch, false)
    PROPERTY(bool, IsEditable, true)
    PROPERTY(bool, IsDigitalOnly, false)
    /** Whether the enter key or a forced end has closed the keyboard. */
    PROPERTY(bool, DidEnter, false)

    /** The engine's field, which gets what is typed. */
    TextField* getTextfieldTTF() const { return field; }

    bool getClipsToBounds() const { return clip().has_value(); }
    void setClipsToBounds(bool on) { setClip(on ? std::optional(Rect({}, contentSize())) : std::nullopt); }

    /** Lies behind the text, in the middle of the field. */
    void setBackgroundNode(Node* node) {
        if (background) background->removeFromParent();
        background = node;
        if (!node) return;
        node->setPosition(Rect({}, contentSize()).center());
        addChild(node, 100002);
    }
    Node* getBackgroundNode() const { return background.get(); }

    void forceKeyboardHide() {
        setDidEnter(true);
        field->detach();
    }

    /** Where a tap opens the keyboard. */
    virtual Rect rect() const { return {{}, contentSize()}; }

    bool touchBegan(const Touch& touch) override {
        if (!getIsEditable() || getTouchDispatch()) return false;
        if (isInside(touch)) return true;
        setDidEnter(false);
        return false;
    }
    void touchEnded(const Touch& touch) override {
        if (isInside(touch)) startTyping();
    }

protected:
    bool init(const Rect& area, const std::string& font, float size, const std::string& placeholder,
              Align align) {
        Layer::init();
        setPosition(area.origin());
        setContentSize(area.size());
        field = TextField::create(placeholder, {area.width, 0}, align, font, size);
        field->setPosition(area.width / 2, area.height / 2);
        field->setListener(this);
        addChild(field, 100004);
        setTouchEnabled(true);
        Notifications::instance().observe(this, "FORCE_KEYBOARD_HIDE", [this] { forceKeyboardHide(); });
        return true;
    }

    bool isInside(const Touch& touch) const {
        return rect().contains(ownPoint(touch.position)) && isShown() && isUnclippedAt(touch.position);
    }

    virtual void startTyping() {
        tapped = true;
        tappedLast = this;
        field->attach();
    }
    /** The keyboard has opened for this field, or goes. */
    virtual void showCursor(bool on) {}

    void tell(void (TypingDelegate<Self>::*notice)(Self*)) {
        if (Delegate* delegate = getTextFieldDelegate().get()) (delegate->*notice)(static_cast<Self*>(this));
    }

    // What the engine's field asks (true refuses) and tells.

    bool refusesAttach(TextField*) override {
        setDidEnter(false);
        return !tapped;
    }
    bool refusesDetach(TextField*) override {
        if (field->text().empty()) tell(&Delegate::notifyInputInvalid);
        tell(&Delegate::notifyDidInput);
        return false;
    }
    bool refusesInsert(TextField*, const std::string& text) override {
        if (text == "\n") return setDidEnter(true), false;
        return getIsDigitalOnly() && !std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
    }

    void textChanged(TextField*) override { tell(&Delegate::notifyTextChanged); }
    void keyboardWillShow(TextField*, const KeyboardInfo& info) override {
        showCursor(true);
        tell(&Delegate::notifyKeyboardWillShow, info);
    }
    void keyboardDidShow(TextField*, const KeyboardInfo& info) override {
        tell(&Delegate::notifyKeyboardDidShow, info);
    }
    void keyboardWillHide(TextField*, const KeyboardInfo& info) override {
        showCursor(false);
        tell(&Delegate::notifyKeyboardWillHide, info);
    }
    void keyboardDidHide(TextField*, const KeyboardInfo& info) override {
        tell(&Delegate::notifyKeyboardDidHide, info);
    }

private:
    /** Only of a keyboard on the screen, for a window makes room for it. When a tap takes it from one
     *  field of a listener to another, only the new one tells: so its window doesn't jump. */
    void tell(void (TypingDelegate<Self>::*notice)(Self*, const KeyboardInfo&), const KeyboardInfo& info) {
        Delegate* delegate = getTextFieldDelegate().get();
        const TypingField* last = tappedLast.get();
        const bool goesToNeighbour = last && last != this && last->getTextFieldDelegate() == delegate;
        if (delegate && !goesToNeighbour && Keyboard::instance().coversScreen())
            (delegate->*notice)(static_cast<Self*>(this), info);
    }

    static inline Weak<TypingField> tappedLast;
    Ref<TextField> field;
    Weak<Node> background;
    bool tapped = false;
};
