#pragma once

#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/TypingField.h"

class CCButton;
class CCHtmlFieldExt;

struct CCHtmlFieldExtDelegate : TypingDelegate<CCHtmlFieldExt> {};

/** The chat's input line: what the player types stands among faces and links to items and pets. The delete
 *  key takes away a whole face or link at once.
 *
 *  The engine's field is hidden and only lends the keyboard. It refuses what the line has taken, so it is
 *  mostly empty, and `notifyInputInvalid` is nothing unusual here. */
class CCHtmlFieldExt : public TypingField<CCHtmlFieldExt, CCHtmlFieldExtDelegate> {
public:
    static CCHtmlFieldExt* CCHtmlFieldExtWithConfigure(const Rect& rect, const std::string& fontName,
                                                       float fontSize, const std::string& placeholder,
                                                       Align alignment) {
        return make<CCHtmlFieldExt>(rect, fontName, fontSize, placeholder, alignment);
    }
    bool init(const Rect& rect, const std::string& fontName, float fontSize, const std::string& placeholder,
              Align alignment);

    /** How many characters the markup may have, tags included. Without a limit nothing can be typed. */
    PROPERTY(int, TextNumLimited, 0)

    /** Appends typed text, a face or a link; false when it is too long for the line. */
    bool appendUrlString(const std::string& markup);
    void setTextFieldString(const std::string& markup) { line->setUrlString(markup); }
    const std::string& getTextFieldString() const { return line->getUrlString(); }
    /** What can be read. */
    std::string getShowString() const { return line->getShowString(); }

    /** A delete key at the right end. Pictures by id, 0 for none. */
    void createDelButton(int picture, int pressedPicture, const std::string& title);

    Rect rect() const override;

protected:
    bool refusesInsert(TextField* field, const std::string& text) override;
    bool refusesDelete(TextField* field) override;
    void showCursor(bool on) override;

private:
    std::string composition() const;
    void showDraft(float = 0);

    Ref<CCLabelExtHTML> line;
    Weak<CCLabelExtHTML> draft; // stands in for the line while an input method puts characters together
    std::string hint;           // what the engine's field shows while it is empty
    Weak<CCButton> deleteKey;
};
