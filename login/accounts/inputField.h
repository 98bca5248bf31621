#pragma once

#include "SkeletonFramework/UIWrapper/CCTextFieldExt.h"

struct FieldRules {
    const char* placeholder = ""; // its key
    int limit = 0;                // bytes
    bool isPassword = false;
};

/** A line to type in, in its sunken box on `parent`. */
CCTextFieldExt* addInputField(Node* parent, const Rect& box, const FieldRules& rules,
                              CCTextFieldExtDelegate* listener);
/** What stands left of such a box, in the middle of its height. */
void addCaption(Node* parent, const char* key, float left, const Rect& box);

void hideKeyboard();

/** Moves a node up while the player types into one of its fields. */
class KeyboardLift : public CCTextFieldExtDelegate {
protected:
    void liftWithKeyboard(Node* node, float height) { lifted = node, rise = height; }

private:
    void notifyKeyboardWillShow(CCTextFieldExt*, const KeyboardInfo&) override { raise(true); }
    void notifyKeyboardWillHide(CCTextFieldExt*, const KeyboardInfo&) override { raise(false); }
    void raise(bool up);

    Weak<Node> lifted;
    float rise = 0;
    bool isUp = false;
};
