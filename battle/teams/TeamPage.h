#pragma once

#include "GameUIs/Page.h"
#include "core/requests/Request.h"

/** What the two pages of teams have in common. Others come and go all the time, so a page keeps asking while
 *  it is shown; and it begins anew when the player has founded a team. */
class TeamPage : public ModelView {
public:
    void hideGameAction() override;
    void endGameAction() override;
    void cmdHandle(ByteArray* packet) override;

    /** Asks for what the page shows. */
    virtual void updateUI() = 0;

protected:
    /** Counted from now. */
    void pollEvery(float seconds);
    void stopPolling() { unschedule(&TeamPage::poll); }
    /** Sends what `updateUI` asks with. The player waits only for what they have wanted to see: where answers
     *  stay away, one poll after the other would never let them go. */
    template <class... Arguments>
    Sent ask(const GameAction::Request<Arguments...>& request, std::type_identity_t<Arguments>... arguments) {
        return isPolling ? request.quietly(arguments...) : request(arguments...);
    }

private:
    bool isPolling = false;
    void poll(float);
};
