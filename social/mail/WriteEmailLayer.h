#pragma once

#include "GameUIs/Page.h"

struct MailForm;

/** A mail to write: whom it goes to, a second line, the text, and the button that sends it. The window rises
 *  for the keyboard while the text is typed. */
class WritingPage : public ModelView, public CCTextFieldExtDelegate {
protected:
    void build(const MailForm& form);
    void lookAgain() override {} // what is typed there stays
    /** Checks the fields, and sends the mail if they will do. */
    virtual void send() = 0;
    /** Tells the player what stands in the way. */
    static void refuse(const std::string& key, float seconds = 1);
    static void tell(const StatusMessage& result);
    /** For the next mail to the same recipient. */
    void emptyFields();

    Ref<CCTextFieldExt> recipient, second, body;

private:
    CCTextFieldExt* addField(const Rect& area, const char* placeholder, Align align, int limit);
    void notifyKeyboardWillShow(CCTextFieldExt* field, const KeyboardInfo&) override;
    void notifyKeyboardWillHide(CCTextFieldExt*, const KeyboardInfo&) override;
};

/** To a player, whose name may wait in `strExtern` or is chosen among the friends. The second line is gold. */
class WriteEmailLayer : public WritingPage {
public:
    static WriteEmailLayer* create() { return make<WriteEmailLayer>(); }
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    void send() override;
    void setFriendID(int userId, const std::string& name);
};

/** To the game masters. The second line is the theme. */
class GMWriteEmailLayer : public WritingPage {
public:
    static GMWriteEmailLayer* create() { return make<GMWriteEmailLayer>(); }
    bool init() override;

private:
    void send() override;
};
