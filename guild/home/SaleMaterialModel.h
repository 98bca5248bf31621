#pragma once

#include "GameUIs/windows/ModelView.h"
#include "guild/home/BarterPanel.h"
#include "guild/home/ConsignPanel.h"

/** The market on which players trade the materials of the four sects: they consign, or take what another has
 *  consigned. */
class SaleMaterialModel : public ModelView {
public:
    bool init() override;
    void lookAgain() override;
    bool touchBegan(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;

private:
    void showMode(size_t mode);

    Weak<ConsignPanel> consigning;
    Weak<BarterPanel> buying;
};
