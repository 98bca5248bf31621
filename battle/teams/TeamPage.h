#pragma once

#include "GameUIs/Page.h"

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

private:
    void poll(float) { updateUI(); }
};
