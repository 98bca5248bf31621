#pragma once

#include "login/accounts/AccountForm.h"

struct AccountProposal;

/** The registration form: the player takes the proposed account or types another, chooses a password, and is
 *  logged in with both. */
class ResgisterView : public AccountForm {
public:
    static Scene* scene();
    static ResgisterView* create() { return make<ResgisterView>(); }
    bool init() override;

    /** Registers. */
    void resgist();
    /** To the screen that the player has come from. */
    void back();
    /** To the account form. */
    void startGame();

    /** The player has read that the account is registered. */
    void pressSure(CCAlertLayer*) override { logIn(wanted); }
    void cmdHandle(ByteArray* packet) override;

private:
    void propose(const AccountProposal& proposal);
    void registered();

    Credentials wanted; // as they were sent
};
