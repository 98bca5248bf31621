#pragma once

#include "SkeletonFramework/UIWrapper/TypingField.h"

class CCTextFieldExt;

struct CCTextFieldExtDelegate : TypingDelegate<CCTextFieldExt> {};

/** The game's text field: names, passwords, amounts. Its text blinks while the player types. */
class CCTextFieldExt : public TypingField<CCTextFieldExt, CCTextFieldExtDelegate> {
public:
    static CCTextFieldExt* CCTextFieldExtWithConfigure(const Rect& rect, const std::string& fontName,
                                                       float fontSize, const std::string& placeholder,
                                                       Align alignment) {
        return make<CCTextFieldExt>(rect, fontName, fontSize, placeholder, alignment);
    }
    bool init(const Rect& rect, const std::string& fontName, float fontSize, const std::string& placeholder,
              Align alignment);

    /** How many bytes the text may have; 0 for any. A Chinese character has three. */
    PROPERTY(int, TextNumLimited, 0)
    /** With digits only: whoever types a higher number gets this one. 0 for none. */
    PROPERTY(int, MaxNum, 0)

    void setTextFieldString(const std::string& text);
    const std::string& getTextFieldString() const;

    /** A password shows stars, and a tap empties it, to be typed anew. */
    void setIsPassword(bool on);
    bool getIsPassword() const { return isPassword; }
    /** Turns what has just been typed into stars: now, after a moment, or not at all. */
    void setPasswordToStar(float = 0);
    void startSetPasswordToStarAction();
    void stopSetPasswordToStarAction();

    /** The blinking. */
    void startAnimation();
    void stopAnimation();

    bool touchBegan(const Touch& touch) override;

protected:
    void startTyping() override;
    void showCursor(bool on) override { on ? startAnimation() : stopAnimation(); }
    bool refusesInsert(TextField* field, const std::string& text) override;
    bool refusesDelete(TextField* field) override;

private:
    bool isPassword = false;
    std::string password; // in clear
};
