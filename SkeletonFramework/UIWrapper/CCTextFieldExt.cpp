/*
 * Adds passwords, limits and blinking to the typing field. For a password the field shows stars
 * while the clear text is kept beside it, and both must change together: setTextFieldString writes
 * both, and the two refuse methods follow what is typed and deleted. A typed character stays
 * readable until a timer turns it into a star.
 */
#include "SkeletonFramework/UIWrapper/CCTextFieldExt.h"

#include "SkeletonFramework/UIWrapper/SceneOrder.h"

constexpr int CursorTag = 100000;
constexpr float ClearTime = 0.8f; // for so long a typed character of a password can be read

bool CCTextFieldExt::init(const Rect& rect, const std::string& fontName, float fontSize,
                          const std::string& placeholder, Align alignment) {
    setTouch(TouchMode::single, TouchPriority::Control, false);
    return TypingField::init(rect, fontName, fontSize, placeholder, alignment);
}

// --- the text

static std::string stars(const std::string& text) { return std::string(characterCount(text), '*'); }

void CCTextFieldExt::setTextFieldString(const std::string& text) {
    if (isPassword) password = text;
    getTextfieldTTF()->setText(isPassword ? stars(text) : text);
}

const std::string& CCTextFieldExt::getTextFieldString() const {
    return isPassword ? password : getTextfieldTTF()->text();
}

void CCTextFieldExt::setIsPassword(bool on) {
    // Read before the flag changes, because the flag decides where the text comes from.
    const std::string text = getTextFieldString();
    isPassword = on;
    setTextFieldString(text);
}

void CCTextFieldExt::setPasswordToStar(float) {
    stopSetPasswordToStarAction();
    setTextFieldString(password);
}

void CCTextFieldExt::startSetPasswordToStarAction() {
    // Restarts the wait, so quick typing keeps putting off the timer.
    stopSetPasswordToStarAction();
    scheduleOnce(&CCTextFieldExt::setPasswordToStar, ClearTime);
}

void CCTextFieldExt::stopSetPasswordToStarAction() { unschedule(&CCTextFieldExt::setPasswordToStar); }

// --- typing

bool CCTextFieldExt::touchBegan(const Touch& touch) {
    const bool mine = TypingField::touchBegan(touch);
    if (!mine) stopAnimation();
    return mine;
}

void CCTextFieldExt::startTyping() {
    if (isPassword) setTextFieldString("");
    TypingField::startTyping();
    if (getTextfieldTTF()->isAttached()) startAnimation(); // a tap beside it has ended the blinking
}

bool CCTextFieldExt::refusesInsert(TextField* field, const std::string& text) {
    if (TypingField::refusesInsert(field, text)) return true;
    // A line break is let through without counting towards the limits.
    if (text == "\n") return false;
    startAnimation();
    const std::string whole = getTextFieldString() + text;
    if (getTextNumLimited() > 0 && int(whole.size()) > getTextNumLimited()) return true;
    // With a highest number of 500, typing 7 after 50 would make 507: the field is set to 500 and
    // the 7 refused, so it isn't appended as well.
    if (getIsDigitalOnly() && getMaxNum() && std::strtoll(whole.c_str(), nullptr, 10) > getMaxNum()) {
        setTextFieldString(std::to_string(getMaxNum()));
        return true;
    }
    if (isPassword) {
        setPasswordToStar(); // all but the new text, which the engine's field appends in clear
        // Must follow the line above, which shows stars for the old password only. Typing c after
        // ab shows **c, and *** once the timer has run.
        password = whole;
        startSetPasswordToStarAction();
    }
    return false;
}

bool CCTextFieldExt::refusesDelete(TextField*) {
    // The engine's field deletes only what it shows, so the clear text has to lose its character
    // here.
    dropLastCharacter(password);
    return false;
}

void CCTextFieldExt::startAnimation() {
    if (getTextfieldTTF()->actionByTag(CursorTag)) return;
    const auto blink = sequence({fadeOut(0.25f), fadeIn(0.25f), delay(1)});
    getTextfieldTTF()->run(repeatForever(blink)->withTag(CursorTag));
}

void CCTextFieldExt::stopAnimation() {
    getTextfieldTTF()->stopActionByTag(CursorTag);
    // The blinking may be stopped in the middle of a fade, which would leave the text pale.
    getTextfieldTTF()->setOpacity(255);
}
