#pragma once

#include "core/net/CmdHandleDelegate.h"

/** The game as a whole: it starts everything, and stays behind all screens to hear what they leave to it. It
 *  tells of lost connections and of what the server has to say. */
class GameApplication : public CmdHandleDelegate {
public:
    static GameApplication& getGameApplication();

    /** Opens the first screen. Of an earlier start in the same process no session is left. */
    void launch();
    /** The player has left for another program, and has come back. The game stands still meanwhile; only its
     *  countdowns go by the clock. */
    void enterBackground();
    void enterForeground();

    /** Back to partition selection, with nothing left of the session. */
    void reLogin(bool fade = true);
    /** Tells of a lost connection: the player logs in again, or ignores it. */
    void showNetworkAlert(std::function<void()> onIgnore);

    void IntoDealNetCommand() override;
    void overtaken(ByteArray* packet) override;
    /** Tells the session of downloads that have ended. */
    void cmdHandle(ByteArray* packet) override;
    /** Posts "ALERT_WILL_SHOW" before its message, which no guide should point into. */
    int notifyResponseState(ByteArray* packet) override;

private:
    void readConfigure();
    std::optional<double> leftAt;   // when the player did
    Weak<Scene> partitionSelection; // to which the last re-login has led
};

/** The text that the server has sent in place of an answer (tag 0). */
std::string serverMessage(ByteArray& packet);
