#pragma once

#include "GameUIs/areas/ModelLayer.h"
#include "login/accounts/inputField.h"
#include "login/servers/LastServer.h"

/** What the forms for logging in and for registering share: a panel with the server, an account and a
 * password. */
class AccountForm : public ModelLayer, public KeyboardLift {
public:
    /** As the session tells where the player has come from, and is going. */
    enum Entry { NoForm = 0, LoginForm = 2, RegistrationForm = 4 };

    /** To partition selection. */
    void serversSelect();
    /** Opens the app's own page for a new password. */
    void organGame();

protected:
    struct Row {
        const char* caption;
        FieldRules field;
    };
    struct Plan {
        Entry entry;
        const char* title;
        Row account, password;
        float keyboardRise;
    };
    struct Credentials {
        std::string account, password;
    };
    static constexpr Rect ServerBox{181, 187, 155, 24}, AccountBox{181, 157, 155, 25},
        PasswordBox{181, 122, 155, 25};

    bool initForm(const Plan& plan);
    /** In a row at the foot of the panel. */
    void addButtons(const std::vector<CCButton*>& buttons);

    /** The account without blanks at its ends; the password as it is. */
    Credentials typed() const;
    void logIn(const Credentials& credentials);
    static void complain(const std::string& text);

    Weak<Node> form; // all but the backdrop
    Weak<CCTextFieldExt> accountField, passwordField;
    LastServer server;

private:
    void addPanel(const char* title);
    Entry entry = NoForm;
};
