#pragma once

#include "GameUIs/windows/ModelView.h"
#include "login/accounts/BindingPopup.h"

/** The account's security: whether a phone and an e-mail address are bound to it, and what binding each one
 *  brings. Whoever has bound one can set a new password. */
class BingdingView : public ModelView {
public:
    /** In a window of its own. */
    static void open();
    bool init() override;
    void startGameAction() override;

private:
    struct Row {
        Weak<CCLabelExt> text;
        Weak<CCButton> button;
        Weak<Node> reward;
    };
    void initInfoLayer();
    void askForBindings();
    void reloadInfoLayer(Bindings told);

    /** Binds what isn't bound, and unbinds what is. */
    void initBingdingLayer(Channel channel);
    void initPswLayer();
    void openPopup(BindingPopup::Purpose purpose, const std::vector<Channel>& channels);
    void await(Sent request, bool confirms);
    void close();

    Bindings bindings;
    Row rows[2]; // by channel
    Weak<CCButton> passwordButton;
    Weak<BindingPopup> popup;
    std::vector<Channel> popupChannels;
};
