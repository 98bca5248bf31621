#pragma once

#include "GameUIs/Page.h"
#include "guild/hall/PeopleReplies.h"
#include "guild/hall/rows.h"

/** What has happened in the player's guild, one kind of events at a time. */
class GangBulletin : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void showEvents(const CGangEventData& page);
    void btnSelected(CSelectMenu*, int index) override;

    int kind = GuildLog::System;
    Ref<BareList> list;
};
