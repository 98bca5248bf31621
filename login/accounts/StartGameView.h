#pragma once

#include "login/accounts/AccountForm.h"

struct PSPDetail;

/** The account form: the player logs in with an account and its password, typed or remembered. */
class StartGameView : public AccountForm {
public:
    static Scene* scene();
    static StartGameView* create() { return make<StartGameView>(); }
    bool init() override;

    /** Logs in. */
    void resgist();
    /** To the welcome screen. */
    void back();
    void registerAcount();
    void showMorePsp();
    void rmbPswClicked();
    /** Reads the saved accounts, and fills in the last one used. */
    void readLocalPassport();

    void cmdHandle(ByteArray* packet) override;

private:
    void addControls();
    void setPasptAndPaswd(float = 0);
    void menuSelecet(const PSPDetail& saved);
    void accountDeleted(const PSPDetail& saved);
    void setRemember(bool on);

    Weak<CCButton> rememberBox;
    bool remember = true;
    std::optional<Credentials> attempt; // saved once the server has accepted it
};
