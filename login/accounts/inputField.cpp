/*
 * Builds the fields and captions of a form, and lifts a node while the keyboard is up.
 */
#include "login/accounts/inputField.h"

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"

constexpr int BoxPicture = 60148;
constexpr float TextMargin = 6;

CCTextFieldExt* addInputField(Node* parent, const Rect& box, const FieldRules& rules,
                              CCTextFieldExtDelegate* listener) {
    // The text keeps 6 clear on both sides: a box 130 wide at x 10 gives it 118, starting at 16.
    const Rect area{box.x + TextMargin, box.y, box.width - 2 * TextMargin, box.height};
    // An empty key means no placeholder, and isn't looked up.
    const std::string placeholder = *rules.placeholder ? CCLocalizedString(rules.placeholder) : "";
    auto* field = CCTextFieldExt::CCTextFieldExtWithConfigure(area, "Arial", 12, placeholder, Align::left);
    field->setBackgroundNode(DecoratedBox::decoratedBoxWithFile(BoxPicture, box.width, box.height));
    field->setTextNumLimited(rules.limit);
    field->setIsPassword(rules.isPassword);
    field->setTextFieldDelegate(listener);
    parent->addChild(field, 1);
    return field;
}

void addCaption(Node* parent, const char* key, float left, const Rect& box) {
    put(parent, CCLabelExt::create(CCLocalizedString(key)), {left, box.center().y}, 1)->setAnchor(0, 0.5f);
}

void hideKeyboard() { Notifications::instance().post("FORCE_KEYBOARD_HIDE"); }

// The old state is compared with the new one, so a second "show" in a row, as when the player goes
// from field to field, doesn't lift the node twice. With a rise of 100 it goes up by 100 once and
// down by 100 once.
void KeyboardLift::raise(bool up) {
    if (lifted && std::exchange(isUp, up) != up)
        lifted->setPosition(lifted->position() + Point{0, up ? rise : -rise});
}
