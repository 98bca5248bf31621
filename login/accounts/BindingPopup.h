#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "core/net/Sent.h"
#include "login/accounts/AccountReplies.h"
#include "login/accounts/inputField.h"

/** What the binding page does with a verification code: bind, unbind, or set a new password. Each section of
 *  the popup has the server send a code to a phone or an address, and confirms with it.
 *
 *  It lies in its window, and goes with it. */
class BindingPopup : public Node, public KeyboardLift {
public:
    enum Purpose { Bind, Unbind, NewPassword };
    /** Gets each request as it leaves. One that `confirms` ends the matter when it succeeds. */
    using Listener = std::function<void(Sent request, bool confirms)>;

    /** With a section for each channel. */
    bool init(Purpose purpose, const std::vector<Channel>& channels, Bindings bindings, Listener listener);
    void close() { window->dimiss(); }

private:
    struct Section {
        Channel channel;
        Weak<CCTextFieldExt> address, code, password, repeat;
    };
    void addSection(Channel channel, const Binding& binding, float top);
    void addHints(Channel channel, float top);
    void askForCode(const Section& section);
    void confirm(const Section& section);

    Purpose purpose = Bind;
    Listener onSent;
    Weak<CCModalLayer> window;
};

/** The key of "绑定手机" and its three likes. */
const char* bindingTitle(Channel channel, bool unbinds);
/** The player's account behind its caption. */
Node* accountLine();
