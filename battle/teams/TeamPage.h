#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/messages/Polling.h"

/** What the two pages of teams have in common. Others come and go all the time, so a page keeps asking while
 *  it is shown; and it begins anew when the player has founded a team. */
class TeamPage : public ModelView {
public:
    void cmdHandle(ByteArray* packet) override;

protected:
    /** Asks for what the page shows. */
    virtual Sent updateUI(bool quietly) = 0;
    Polling polling{this, [this](bool quietly) { return updateUI(quietly); }};
};
