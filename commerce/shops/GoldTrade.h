#pragma once

#include "GameUIs/windows/ModelView.h"

class GoldBuyPanel;
class GoldSellPanel;

/** The gold market, where players trade gold and the premium currency among themselves. On the left the
 *  player chooses to sell or to buy one of the two; the panel for that stands on the right. */
class GoldTrade : public ModelView {
public:
    static GoldTrade* create() { return make<GoldTrade>(); }
    bool init() override;
    void startGameAction() override;
    void touchEnded(const Touch& touch) override;

private:
    void chooseMode(size_t mode);

    Weak<GoldSellPanel> selling;
    Weak<GoldBuyPanel> buying;
};
