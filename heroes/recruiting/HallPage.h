#pragma once

#include "GameUIs/windows/ModelView.h"

/** What both pages of the hero hall are built on. Each opens a window of its own and fills all of it, with
 *  the hall's name and the player's premium currency in its head. */
class HallPage : public ModelView, public CCModalLayerDelegate {
public:
    bool init() override;

protected:
    static constexpr Size WindowSize{435, 292};
    static constexpr Color Yellow{254, 254, 1};
    static constexpr int SummoningGuide = 46;

    void showPremium(int premium);

private:
    void notifyCCModalLayerWillDimiss(CCModalLayer*) override { endGameAction(); }

    Ref<Label> premiumLabel;
};

/** The name of goods in the colour of their quality, no wider than this. The table must have them. */
Label* goodsNameLabel(int goodsId, float fontSize, float width);
