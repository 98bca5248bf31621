#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** Opens the player's guild with all its tabs, or for one who has none the list of guilds. */
void openGuildWindow();

/** Leaves the window of a guild for that of a player, from which the way leads back. */
void leaveGuildFor(int userId);

/** A window with nothing but the members of one guild: `make<GangUIModel>()->showGangDetail(gangId)`. */
class GangUIModel : public ModelUIView {
public:
    bool init() override;

    /** Any guild. When this window closes, `openGuildWindow` follows. */
    void showGangDetail(int gangId);
    /** The player's own, after which nothing opens. */
    void showOwnGang();

    void notifyCCModalLayerDidDimiss(CCModalLayer* layer) override;

private:
    void showMembers(int gangId);
};
