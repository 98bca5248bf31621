#pragma once

#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "core/net/CmdHandleDelegate.h"
#include "core/net/Sent.h"

struct DevicePassports;

/** Takes the player from a server's enter button into the game: logs the account in, lets the player choose
 *  among several roles, and logs the role in. It exists while that goes on. */
class LoginEvents : public Object, public CmdHandleDelegate, public CSelectMenuDelegate {
public:
    static LoginEvents* instance();
    /** An open list of roles closes too. */
    static void freeInstance();

    void login(const std::string& account, int loginType, const std::string& password);
    /** Logs in without a password, with the device's own passport. The first time it asks for that. */
    void quickLogin();
    /** Renews the login's tokens. */
    void Action20008();
    /** Reports a recharge to the pay centre. */
    void Action30009(int money);
    /** The saved accounts, from their file and into it. */
    void readPassportList();
    void savePsport();
    /** Enters with the role at this place of the reply. */
    void btnSelected(CSelectMenu* menu, int index) override;

    void cmdHandle(ByteArray* packet) override;

    bool init();

private:
    using Step = void (LoginEvents::*)(ByteArray& packet);
    /** The player wants to enter: what earlier attempts have asked for is answered to nobody. */
    void beginAttempt(const Sent& sent, Step next);
    void await(const Sent& sent, Step next);
    void takePassports(const DevicePassports& answer);
    void enterQuickly();
    void takeRoles(ByteArray& packet);
    void takeQuickRoles(ByteArray& packet);
    void chooseRole();
    void enterGame(ByteArray& packet);

    static inline Ref<LoginEvents> current;
    int attempt = 0, loginType = 0;
    bool quickLoginStarted = false; // and has had to ask for the passport
    Ref<CSelectMenu> roleList;
};

/** Reply 1003, which no request of ours brings: logs a role in as the last step of the login does. */
void enterByOldLogin(ByteArray& packet);
