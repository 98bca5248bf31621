#pragma once

#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "world/city/CityReplies.h"

/** What an NPC exchanges. The player says how many times, and agrees to the bargain that the server names. */
class PopSelectMenu : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    PROPERTY(int, NpcID, 0)

private:
    void showOffers(const CGhostExchangeData& reply);
    void fillCell(const CGhostExchangeList& offer, ItemBoxLayer* cell);
    void choose(int offerId);
    void trade(int offerId, int times);

    Ref<PagedGrid> grid;
};
